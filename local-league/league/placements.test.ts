/*
 * Turns three recorded matches into ball records and checks each delivery's stored marks: both
 * points must lie in the cells that the pitch map names, and the direction must be readable where
 * one is required.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ARRIVAL_CELLS, PITCH_CELLS } from '../../src/app/components/placement/cells.ts';
import { isDelivery } from '../../src/app/cricket/ball-types.ts';
import { readDirection } from '../../src/app/cricket/direction.ts';
import { type Point, readPitchMap } from '../../src/app/cricket/pitch-map.ts';
import { ballRecords, readMatchRecord } from './match-files.ts';

test('every delivery has its marks, in the cells that they name', () => {
  const side = (team: number) => Array.from({ length: 11 }, (_, index) => team * 100 + index + 1);
  const balls = ['t20-01', 't20-02', 'odi-01'].flatMap((name, matchId) =>
    ballRecords(readMatchRecord(name), { seriesType: 'Twenty20', sides: [side(101), side(102)], matchId }),
  );
  for (const ball of balls.filter(({ ballType }) => isDelivery(ballType))) {
    // Cell numbers in a pitch map count from 1, so each lookup in the cell tables subtracts 1.
    const map = readPitchMap(ball.pitchMap)!;
    assert.ok(isInside(PITCH_CELLS[map.pitchCell! - 1]!, map.pitch), ball.pitchMap);
    assert.ok(isInside(ARRIVAL_CELLS[map.arrivalCell! - 1]!, map.arrival), ball.pitchMap);
    // Only a good ball without a dismissal must have a direction.
    assert.ok(readDirection(ball.direction) || ball.outMethod || ball.ballType !== 'Good Ball');
  }
});

/** The corners are listed clockwise, so a point inside lies to the right of each side. */
function isInside(corners: string, { x, y }: Point): boolean {
  const points = corners.split(' ').map((corner) => corner.split(',').map(Number) as [number, number]);
  // The modulo closes the outline from the last corner to the first. With y growing downwards, the
  // side (0,0) to (10,0) gives 50 for the point (5,5); 0 means on the edge and passes.
  return points.every(([x1, y1], index) => {
    const [x2, y2] = points[(index + 1) % points.length]!;
    return (x2 - x1) * (y - y1) - (y2 - y1) * (x - x1) >= 0;
  });
}
