/*
 * Checks the cricket calculations against match files that carry their own scorecards. Each JSON
 * file in the folder becomes one test: its match record is turned into ball records, these are
 * split into innings, and the total, batting and bowling figures worked out from them must equal
 * the scorecard stored in the same file.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { batting } from '../../src/app/cricket/batting.ts';
import { bowling } from '../../src/app/cricket/bowling.ts';
import { inningsTotal, splitInnings } from '../../src/app/cricket/innings.ts';
import { ballRecords, readMatchRecord } from './records.ts';

interface Scorecard {
  total: number;
  wickets: number;
  balls: number;
  batting: { player: number; runs: number; balls: number; fours: number; sixes: number }[];
  bowling: { player: number; balls: number; runs: number; wickets: number; wides: number; noballs: number }[];
}

const folder = join(import.meta.dirname, '..', 'matches');
const names = readdirSync(folder).filter((name) => name.endsWith('.json'));

/** The one batting first has the players 101 to 111, the other one 201 to 211. */
const sides = [100, 200].map((side) => Array.from({ length: 11 }, (_, index) => side + index + 1)) as [
  number[],
  number[],
];

for (const name of names) {
  test(`${name}: the ball records give the scorecard of the match`, () => {
    const { ballsPerOver, innings } = JSON.parse(readFileSync(join(folder, name), 'utf8')) as {
      ballsPerOver: number;
      innings: { scorecard: Scorecard }[];
    };
    // The file gives the balls per over but no series type, so 5 selects '100b' and any other
    // number 'Twenty20'.
    const seriesType = ballsPerOver === 5 ? '100b' : 'Twenty20';
    const balls = ballRecords(readMatchRecord(name.replace('.json', '')), { seriesType, sides, matchId: 1 });
    innings.forEach(({ scorecard }, index) => {
      // Innings are paired by position, so the split must give them in the order of the file.
      const records = splitInnings(balls)[index]!;
      const { runs: total, wickets, balls: bowled } = inningsTotal(records, ballsPerOver);
      assert.deepEqual([total, wickets, bowled], [scorecard.total, scorecard.wickets, scorecard.balls]);
      // A scorecard numbers players within their side: 203 % 100 gives 3. The order of the rows
      // counts too.
      assert.deepEqual(
        batting(records).map(({ player, runs, balls, fours, sixes }) => [player % 100, runs, balls, fours, sixes]),
        scorecard.batting.map(({ player, runs, balls, fours, sixes }) => [player, runs, balls, fours, sixes]),
      );
      assert.deepEqual(
        bowling(records, ballsPerOver).map((b) => [b.player % 100, b.balls, b.runs, b.wickets, b.wides, b.noBalls]),
        scorecard.bowling.map((b) => [b.player, b.balls, b.runs, b.wickets, b.wides, b.noballs]),
      );
    });
  });
}
