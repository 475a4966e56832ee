/*
 * Checks how the match page turns the service's counters and ball lists into text. The same base
 * score, INFO, goes through the innings cards, the choice of innings, the toss and the chase, with
 * a few fields changed for each case. The last tests use lists of balls, newest first, for
 * partnerships, badges, boundaries and bowlers. Ids and counts appear both as numbers and as
 * strings, and the expected results are the same for both.
 */
import { describe, expect, it } from 'vitest';
import {
  ballBadge,
  bowlerFigures,
  bowlersOf,
  currentPartnership,
  highlight,
  overCards,
  runsHit,
} from './over-cards.ts';
import { chase, inningsBeingPlayed, inningsCards, inningsToOpen, projectedScore, type ScoreInfo } from './scorecard.ts';
import { getTossText } from './toss.ts';

/**
 * Team two is in the middle of its chase: 100/4 after 90 of 120 balls, with 146 to win. Wides and
 * no balls stand under the side that bowled them, so t2Wides belongs to team one's innings.
 */
const INFO: ScoreInfo = {
  seriesType: 'Twenty20',
  teamOneName: 'Mill Lane',
  teamTwoName: 'Quarry',
  overs: '20',
  t1total: 145,
  t1wickets: 6,
  t1balls: 120,
  t1byes: 2,
  t1lbyes: 1,
  t1penalty: 5,
  t2Wides: 3,
  t2noballs: 1,
  t2total: 100,
  t2wickets: 4,
  t2balls: 90,
};

describe('innings cards', () => {
  it('tell the score, with the wides and no balls of the other side', () => {
    const [first, second] = inningsCards(INFO);
    expect(first).toMatchObject({ title: 'Mill Lane', score: '145/6', overs: '20.0/20', runRate: '7.3', begun: true });
    // The sum is 2 + 1 + 3 + 1 plus 5 penalty runs, which count in the 12 but aren't listed
    // between the brackets.
    expect(first!.extras).toBe('12 (b2, lb1, w3, nb1)');
    expect(second).toMatchObject({ title: 'Quarry', score: '100/4', batting: 'team2Batting' });
  });

  it('change the order of the last two when a side follows on', () => {
    const test = { ...INFO, seriesType: 'Test', t2_2total: 80, t2_2wickets: 3, t2_2balls: 92, t1_2noballs: 4 };
    expect(inningsCards({ ...test, isFollowon: false })[3]).toMatchObject({
      title: 'Quarry - 2',
      batting: 'team2_2Batting',
    });
    // Team two's second innings moves up to third place but keeps its own keys: 92 balls are 15.2
    // overs, and the no balls come from t1_2.
    expect(inningsCards({ ...test, isFollowon: true })[2]).toMatchObject({
      title: 'Quarry - 2',
      score: '80/3',
      overs: '15.2 Overs',
      extras: '4 (b0, lb0, w0, nb4)',
      bowling: 'team1_2Bowling',
    });
  });
});

// The result is a place in the order of play, so a follow-on swaps 3 and 4. Team 9 plays for
// neither side and has no innings.
it.each([
  ['Twenty20', false, 1, 7, 1],
  ['Twenty20', false, '1', '8', 2],
  ['Test', false, 2, 7, 3],
  ['Test', true, 2, 7, 4],
  ['Test', true, 2, 8, 3],
  ['Test', false, 2, 9, undefined],
])('in a %s match (follow-on: %o) turn %o of team %o is innings %o', (seriesType, isFollowon, innings, teamId, n) => {
  expect(inningsBeingPlayed({ seriesType, isFollowon, teamOne: '7', teamTwo: 8 }, { innings, teamId })).toBe(n);
});

// The second row has begun through its wicket alone, before any ball or run. Without runs, wickets
// and balls the first innings opens instead, and an unfinished match gives nothing to open.
it.each([
  [{ ...INFO, isComplete: true }, 2],
  [{ ...INFO, isComplete: true, t2total: 0, t2wickets: 1, t2balls: 0 }, 2],
  [{ ...INFO, isComplete: true, t2total: 0, t2wickets: 0, t2balls: 0 }, 1],
  [INFO, undefined],
  [{ seriesType: 'Test', isComplete: true, t1_1total: 90, t2_1total: 210, t1_2total: 80 }, 3],
])('of %o innings %o is open when nobody bats', (info, innings) => expect(inningsToOpen(info)).toBe(innings));

// Without a side batting first, team two as winner still reads as having chosen to bowl. A winner
// of 0, undefined or an unknown id gives an empty text.
it.each([
  [7, '7', 'Mill Lane won the Toss and elected to Bat'],
  ['8', 7, 'Quarry won the Toss and elected to Bowl'],
  [8, undefined, 'Quarry won the Toss and elected to Bowl'],
  [0, 0, ''],
  [undefined, 7, ''],
  [9, 9, ''],
])('a toss won by %o with %o batting first reads "%s"', (tossWon, battingFirst, text) => {
  expect(getTossText({ ...INFO, teamOne: 7, teamTwo: 8, tossWon, battingFirst })).toBe(text);
});

describe('the chase', () => {
  // The target is 145 + 1, so 46 are missing from 30 balls: 46 / 30 * 6 = 9.2. Nine players leave
  // 8 - 4 = 4 wickets instead of 6. The revised chase takes its target as it is, 140 - 100 = 40,
  // from 102 - 90 = 12 balls. In "100b" an over has five balls, so the 10 that are left make 2.0
  // overs.
  it.each([
    [{}, '46 runs in 5.0 overs 6 wkts', '9.2'],
    [{ players2: Array(9) }, '46 runs in 5.0 overs 4 wkts', '9.2'],
    [{ isDls: true, t2Target: 140, t2RevisedOvers: 102 }, '40 runs in 2.0 overs 6 wkts', '20.0'],
    [{ seriesType: '100b' }, '46 runs in 2.0 overs 6 wkts', '23.0'],
  ])('with %o needs %s', (change, target, requiredRate) => {
    expect(chase({ ...INFO, ...change })).toEqual({ target, requiredRate });
  });

  // In turn the target is passed, the balls are used up, and ten of eleven players are out.
  it.each([{ t2total: 149 }, { t2balls: 120 }, { t2wickets: 10 }])('has no target any more with %o', (change) => {
    expect(chase({ ...INFO, ...change })).toBeUndefined();
  });

  it('is projected from whole runs an over', () => {
    // 50 from 42 balls is 7.1 an over, cut to 7, and 13 overs are left: 50 + 7 * 13 = 141.
    expect(projectedScore({ ...INFO, t1total: 50, t1balls: 42 })).toBe(141);
    // The rate is rounded to one decimal before it is cut: 6.96 becomes 7.0 and counts as 7, not
    // 6.
    expect(projectedScore({ ...INFO, t1total: 87, t1balls: 75 })).toBe(138);
  });
});

it('a partnership goes back to the last wicket and counts wides, not arrivals', () => {
  const ball = { over: 3, ballType: 'Good Ball', runs: 1, runsDisplay: '1' } as const;
  const newestFirst = [
    { ...ball, runs: '4', runsDisplay: '4' },
    { ...ball, ballType: 'Wide', runsDisplay: 'wd' } as const,
    { ...ball, ballType: 'Auto Comment Ball', runs: 0, runsDisplay: '' } as const,
    { ...ball, runs: 0, runsDisplay: 'W' },
    ball,
  ];
  // Counting stops at the "W": 4 and the wide's 1 make 5 runs, and the wide is one of the two
  // balls. The arrival adds to neither.
  expect(currentPartnership(newestFirst)).toEqual({ runs: 5, balls: 2 });
  expect(currentPartnership(newestFirst.slice(3)), 'right after the wicket').toEqual({ runs: 0, balls: 0 });
  expect(newestFirst.map(ballBadge)).toEqual(['four', 'wide', undefined, 'wicket', 'one']);
  expect(ballBadge({ over: 1, ballType: 'Good Ball', runs: 2 }), 'without its short form').toBe('two');
});

it('a boundary is one off a no ball, too', () => {
  const ball = { over: 3, ballType: 'No Ball of Bat', runs: 5, runsDisplay: 'nb+4' } as const;
  const byes = { ...ball, ballType: 'No Ball Bye' } as const;
  const runOut = { ...ball, runsDisplay: 'W' };
  const four = { ...ball, ballType: 'Good Ball', runs: '4', runsDisplay: '4' } as const;
  // The no ball's own run is taken off before the 4 is recognised. Byes and a wicket keep their
  // short form, since no batsman's boundary is to be shown.
  expect([ball, byes, runOut, four].map(highlight)).toEqual(['4', 'nb+4', 'W', '4']);
  expect([ball, { ...ball, runs: 7 }, four].map(runsHit)).toEqual([4, 6, 4]);
  const countsTwo = { ...ball, noBallCustomRuns: 2 };
  // With a no ball worth 2, the same 5 runs hold only 3 off the bat, and it takes 6 to make a
  // four.
  expect([countsTwo, { ...countsTwo, runs: 6 }].map(highlight), 'where a no ball counts 2').toEqual(['3', '4']);
});

it("a bowler's figures are those of the latest over that tells of him", () => {
  const balls = [
    { over: 8, bowler: '31' },
    { over: 7, bowler: 30 },
    { over: 6, bowler: 31 },
    { over: 6, bowler: 0 },
  ];
  const summary = { bowler1: 30, bowler1Balls: 24, bowler1maidens: 0, bowler1Runs: 20, bowler1Wickets: 0 };
  // The keys are innings and over. The entry for over 8 tells of bowler 32, although 31 bowled
  // that over, so the search for 31 has to go on to over 6.
  const overMap = {
    '2-8': { ...summary, bowler1: 32 },
    '2-7': summary,
    '2-6': { ...summary, bowler1: 31, bowler1Balls: 26, bowler1Wickets: 3 },
  } as unknown as Parameters<typeof overCards>[2];
  const overs = overCards(2, balls, overMap);
  // The string '31' and the number 31 are one bowler, listed where he bowled last, and the id 0 is
  // left out.
  expect(bowlersOf(balls)).toEqual([31, 30]);
  // 26 balls read as 4.2 and full overs without a decimal. A bowler whom no over mentions gets
  // zeros.
  expect([30, 31, 33].map((bowler) => bowlerFigures(bowler, overs, 6))).toEqual(['4-0-20-0', '4.2-0-20-3', '0-0-0-0']);
});
