/*
 * Checks how shotsMapFigures groups balls by length and by kind of shot.
 */
import { describe, expect, it } from 'vitest';
import { readPitchMap } from './pitch-map.ts';
import { shotsMapFigures } from './pitch-map-figures.ts';

describe('the figures of a shots map', () => {
  // The kind of shot depends on `hit`, the strike rate on `runs`; they differ for a no ball.
  const ball = (cell: number | string, runs: number, hit = runs) => ({
    runs,
    hit,
    map: readPitchMap(`undefined-${cell}-150;350-150;350`)!,
  });

  it('tell what the balls of each length brought', () => {
    const lengths = [ball(3, 4), ball(4, 1), ball(7, 4), ball(8, 4), ball(9, 1), ball(9, 0), ball(12, 0), ball(13, 6)];
    // Cell 16 is beyond the last length, so it counts as direct: 5 runs from 2 balls make 250.0.
    const direct = [ball('undefined', 5, 4), ball(16, 0)];
    expect(shotsMapFigures([...lengths, ...direct])).toEqual({
      counts: { dot: 3, runs: 2, boundary: 5 },
      strikeRates: {
        direct: '250.0',
        yorker: '400.0',
        full: '100.0',
        good: '225.0',
        short: '0.00',
        veryShort: '600.0',
      },
    });
  });
});
