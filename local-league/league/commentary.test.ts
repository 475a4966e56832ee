/*
 * Checks the commentary and the charts against a league made for the tests. The first test
 * compares whole lines of commentary, the second makes sure that a described shot agrees with the
 * angle the scorer marked, and the third adds up the chart data and compares it with the innings
 * totals. All three share the one league.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import { newRecord } from '../../src/app/cricket/new-record.ts';
import { Store } from '../store.ts';
import { charts } from './charts.ts';
import { commentary } from './commentary.ts';
import { League } from './league.ts';
import { figuresOf } from './match.ts';

const league = new League(new Store(':memory:'));
/**
 * These ids must belong to players of the new league, since `name` relies on finding them.
 */
const [batsman, runner, bowler, fielder] = [10101, 10102, 10201, 10202] as const;
const name = (player: number) => league.roster.player(player)!.lastName;
const full = (player: number) => league.roster.fullName(player);

test('the commentary tells what happened, and nothing that did not', () => {
  // What the wickets have in common. A case can override any of it, as the run out does with the
  // runner and the fielder.
  const out = { ballType: 'Good Ball', outPerson: batsman, wicketTaker1: bowler } as const;
  const bowled = `${name(bowler)} to ${name(batsman)}`;
  // Each case pairs the fields that matter with the whole line expected. For the no ball with 5
  // runs, one belongs to the no ball itself, which leaves 4 byes.
  const cases: [Partial<BallRecord>, string][] = [
    [{ ballType: 'No Count Ball', comment: 'Drinks <b>break' }, 'Drinks &lt;b>break'],
    [{ ballType: 'Auto Comment Ball', batsman, comment: 'Bo, comes to the crease.' }, 'Bo, comes to the crease.'],
    [{ ballType: 'Add Penalties', runs: 5 }, '5 runs in penalties'],
    [{ ballType: 'No Ball Bye', runs: 5 }, `${bowled}, no ball, 4 byes`],
    [{ ...out, outMethod: 'ht' }, `${bowled}, <b>OUT</b>, ${full(batsman)} hit wicket b ${name(bowler)}`],
    [{ ...out, outMethod: 'obf' }, `${bowled}, <b>OUT</b>, ${full(batsman)} obstructing the field`],
    [{ ...out, ballType: 'No Count Ball', outMethod: 'to' }, `<b>OUT</b>, ${full(batsman)} timed out`],
    [{ ...out, ballType: 'No Count Ball', outMethod: 'rt' }, `${full(batsman)} retired not out`],
    [
      { ...out, outMethod: 'ct', wicketTaker2: -1, subtPlyrName: 'Bo & Co' },
      `${bowled}, <b>OUT</b>, ${full(batsman)} c sub (Bo &amp; Co) b ${name(bowler)}`,
    ],
    [
      { ...out, outMethod: 'ro', outPerson: runner, wicketTaker1: fielder, runs: 1 },
      `${bowled}, <b>OUT</b>, ${full(runner)} run out (${name(fielder)}), 1 run`,
    ],
  ];
  const moment = {
    match: { seriesType: 'Twenty20' },
    inningsNumber: 1,
    over: 0,
    crease: { batsman, runner, bowler },
  } as const;
  for (const [ball, text] of cases) {
    assert.equal(
      commentary(
        newRecord(moment, () => 1, ball),
        league.roster,
      ),
      text,
    );
  }
});

test('the commentary tells of no other place than the scorer', () => {
  const crease = { batsman, runner, bowler };
  const moment = { match: { seriesType: 'Twenty20' }, inningsNumber: 1, over: 0, crease } as const;
  // Five is left out because it has no list of phrases: `shot` just says how many they ran.
  const hits = [0, 1, 2, 3, 4, 6].map((runs) => ({ runs, isFour: runs === 4, isSix: runs === 6 }));
  // Each angle comes with words for places too far from it. At 60 degrees "behind square" may
  // appear, since it stands for 72, but "cover" may not.
  for (const [angle, others] of [
    [215, /square|fine|third man|point|wicket|-on\b/],
    [60, /cover|-off\b|third man|point|-on\b|bowler/],
    [325, /fine|square|wicket|-on\b|-off\b|cover|bowler|straight/],
  ] as const) {
    // Only the number before the first semicolon matters to `shot`.
    const direction = `${angle};708;70-1500.00,400.00`;
    const balls = hits.map((hit) => newRecord(moment, () => 1, { ballType: 'Good Ball', direction, ...hit }));
    for (const ball of balls) {
      // The id goes into the choice of a phrase, so running through 29 of them tries many lines
      // for the same hit.
      for (let ballId = 1; ballId < 30; ballId++) {
        assert.doesNotMatch(commentary({ ...ball, ballId }, league.roster), others);
      }
    }
  }
});

test('the charts add up to the scorecard', () => {
  const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);
  // 20 overs, 50 overs, 100 balls and the first innings of a Test.
  for (const matchId of [170220, 170501, 170603, 170302]) {
    const match = league.match(matchId)!;
    const data = charts(match);
    // Only two innings are compared, because `charts` draws no more, even for a Test.
    figuresOf(match)
      .innings.slice(0, 2)
      .forEach(({ total }, index) => {
        const side = `team${index + 1}` as 'team1' | 'team2';
        // The value for over 0 is 0 and doesn't disturb the sum.
        assert.equal(sum(data[`${side}RunsChartData`]), total.runs);
        assert.equal(sum(Object.values(data.typeOfRuns[side])), total.runs);
        assert.equal(data.overAndWorm?.[side]?.at(-1)?.totalRuns, total.runs);
        // Counts the bars that have a height. This works only because a wicket in an over without
        // runs gets 0.1 instead of 0.
        assert.equal(data[`${side}WicketRunsData`].flat().filter(Boolean).length, total.wickets);
        assert.equal(sum(data.partnershipResponse[`${side}Partnership`].map((pair) => pair.total)), total.runs);
      });
  }
});
