import { expect, it } from 'vitest';
import { matchFiles, readMatch } from '../../../tests/replay/real-match.ts';
import { replay } from '../../../tests/replay/replay.ts';

/** Each match is scored as at the ground. `node tests/replay.ts <folder>` does the same with other matches. */
it.each(matchFiles('local-league/matches'))(
  '%s comes out as in its scorecard',
  (file) => {
    expect(replay(readMatch(file)).differences).toEqual([]);
  },
  60_000,
);
