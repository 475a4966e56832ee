/*
 * Checks how sidesOf turns a flat match record into two sides: scores, overs, innings numbers and
 * the loser. Each test spreads one of two base records and changes just the fields it is about.
 */
import type { ResultRecord } from '../../records/matches';
import { sidesOf } from './result-sides';

const twenty20 = {
  seriesType: 'Twenty20',
  overs: 20,
  teamOne: 1,
  teamTwo: 2,
  isComplete: true,
  winner: 1,
  t1total: 164,
  t1wickets: 6,
  t1balls: 118,
  t2total: 0,
  t2wickets: 0,
  t2balls: 0,
} as ResultRecord;

/**
 * Team one has no second innings here; tests that need one add t1_2total.
 */
const test4 = {
  ...twenty20,
  seriesType: 'Test',
  t1_1total: 307,
  t1_1wickets: 10,
  t2_1total: 120,
  t2_1wickets: 10,
  t2_2total: 217,
  t2_2wickets: 10,
} as ResultRecord;

describe('Both sides of a result', () => {
  it('have their score and overs', () => {
    const [one, two] = sidesOf(twenty20);
    // 118 balls at six an over are 19 overs and 4 balls, hence "19.4", followed by the limit of
    // 20.
    expect([one.scores[0]!.score, one.overs]).toEqual(['164/6', '19.4/20 ov']);
    expect([two.scores, two.overs], 'not before it bats').toEqual([[], undefined]);
    // Three balls without a run or wicket are enough to count as batting, and without a limit the
    // "/20" is dropped.
    const [, hasBatted] = sidesOf({ ...twenty20, t2balls: 3, overs: undefined as unknown as number });
    expect([hasBatted.scores[0]!.score, hasBatted.overs]).toEqual(['0/0', '0.3 ov']);
  });

  it.each([
    {
      isFollowon: false,
      innings: [
        ['I1- ', 'I3- '],
        ['I2- ', 'I4- '],
      ],
    },
    {
      isFollowon: true,
      innings: [
        ['I1- ', 'I4- '],
        ['I2- ', 'I3- '],
      ],
    },
  ] as const)(
    'number the innings of a test as they were played (follow-on: $isFollowon)',
    ({ isFollowon, innings }) => {
      // All four innings now exist, so the follow-on flag alone decides who gets I3 and who gets
      // I4.
      const sides = sidesOf({ ...test4, isFollowon, t1_2total: 34, t1_2wickets: 1 });
      expect(sides.map(({ scores }) => scores.map((one) => one.innings))).toEqual(innings);
    },
  );

  it('leave out an innings that never began', () => {
    // A missing total, not a total of 0, marks an innings as not begun.
    expect(sidesOf({ ...test4, isFollowon: true })[0].scores).toHaveLength(1);
  });

  // Winner 0 matches neither team, so nobody has lost; an unfinished match has no loser even with
  // a winner set.
  it.each([
    { winner: 1, isComplete: true, lost: [false, true] },
    { winner: 2, isComplete: true, lost: [true, false] },
    { winner: 0, isComplete: true, lost: [false, false] },
    { winner: 1, isComplete: false, lost: [false, false] },
  ])('mark the loser: winner $winner, complete $isComplete', ({ lost, ...match }) => {
    expect(sidesOf({ ...twenty20, ...match }).map((side) => side.lost)).toEqual(lost);
  });
});
