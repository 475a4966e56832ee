/*
 * Turns each match file into ball records, works out the scorecard from them and compares it with
 * the one in the file. A file added to the folder gets its own test.
 */
import assert from 'node:assert/strict';
import { basename, join } from 'node:path';
import { test } from 'node:test';
import { splitInnings } from '../../src/app/cricket/innings.ts';
import { matchFiles, readMatch } from '../../tests/replay/real-match.ts';
import { differences, scorecardOf } from '../../tests/replay/scorecards.ts';
import { ballRecords, readMatchRecord } from './match-files.ts';

/**
 * Ids that tell the sides apart: side 1 has 101 to 111, side 2 has 201 to 211, so a player put on
 * the wrong side shows.
 */
const players = (side: number) => Array.from({ length: 11 }, (_, index) => side * 100 + index + 1);

for (const file of matchFiles(join(import.meta.dirname, '..', 'matches'))) {
  const name = basename(file, '.json');
  test(`${name}: the ball records give the scorecard of the match`, () => {
    const { ballsPerOver, innings } = readMatch(file);
    const balls = ballRecords(readMatchRecord(name), {
      seriesType: ballsPerOver === 5 ? '100b' : 'Twenty20',
      sides: innings[0]!.batting === 1 ? [players(1), players(2)] : [players(2), players(1)],
      matchId: 1,
    });
    innings.forEach(({ scorecard }, index) => {
      const found = scorecardOf(splitInnings(balls)[index]!, ballsPerOver);
      assert.deepEqual(differences(found, scorecard), []);
    });
  });
}
