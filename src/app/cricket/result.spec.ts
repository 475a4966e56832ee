/*
 * Scores short matches from strings of taps and checks how they stand: which innings is open or
 * over, whether a super over is due, who has won and by how much. The taps build a scorebook, and
 * both the state and the winner are read from that same book. Small rules keep the cases short:
 * one over for a limited match, three players for a side in a Test.
 */
import { describe, expect, it } from 'vitest';
import { undo } from './corrections.ts';
import type { MatchRules } from './match-rules.ts';
import { result, standing } from './result.ts';
import { continueInnings, openScorebook, type Scorebook } from './scorebook.ts';
import { score, TWENTY20 } from './scoring.testing.ts';

const ONE_OVER: MatchRules = { ...TWENTY20, overs: 1 };
/** A side of three is all out with the second wicket. */
const TEST: MatchRules = { ...TWENTY20, seriesType: 'Test', overs: undefined, players: [3, 3] };

/** After each innings: the state of the match, "tied" when a super over is due, and the winner. */
function outcome(taps: string, match: MatchRules, progress: Partial<Scorebook> = {}): string {
  const book = { ...score(taps, match), ...progress };
  const { state, superOver } = standing(book);
  // The gaps of empty parts stay inside the text, which is why a win without a tie has two spaces:
  // "GameEnded  2".
  return [state, superOver ? 'tied' : '', result(book)?.winner ?? ''].join(' ').trim();
}

describe('a match of limited overs', () => {
  // Six balls for 6 runs: a chase is level at 6 and won above it.
  const first = '4 1 0 0 1 0';

  it.each([
    ['4 1 0', 'FirstInning'],
    [first, 'FirstInningEnded'],
    ['0 WD endOver', 'FirstInningEnded'],
    [`${first} innings2 4 0 0`, 'SecondInning'],
    [`${first} innings2 4 0 0 1 0 1`, 'GameEnded tied'],
    [`${first} innings2 4 0 0 1 0 1 undo`, 'SecondInning'],
    [`${first} innings2 4 0 0 4`, 'GameEnded  2'],
    [`${first} innings2 4 0 0 0 0 1`, 'GameEnded  1'],
  ])('%s: %s', (taps, expected) => {
    expect(outcome(taps, ONE_OVER)).toBe(expected);
  });

  // With a target of 5, four runs are a tie and five win. A target of 0 does not win at once: the
  // chase goes on after its first run.
  it.each([
    ['2 2 1', { target: 5 }, 'GameEnded  2'],
    ['2 2 0 0 0 0', { target: 5 }, 'GameEnded tied'],
    ['2 0 0', { target: 5, overs: 0.3 }, 'GameEnded  1'],
    ['1 0', { target: 0 }, 'SecondInning'],
  ])('a revised chase with %s of %o: %s', (chase, revised, expected) => {
    expect(outcome(`${first} innings2 ${chase}`, { ...ONE_OVER, revised })).toBe(expected);
  });

  it('keeps all overs of the first innings when the second one is shortened', () => {
    expect(outcome('4 1 0', { ...ONE_OVER, revised: { target: 5, overs: 0.3 } })).toBe('FirstInning');
  });

  it('ends all out, but not with a batsman who retired hurt', () => {
    const three: MatchRules = { ...ONE_OVER, players: [3, 3] };
    // Only one of the two batsmen who left is a wicket, so the innings stays open.
    expect(outcome('0 rt:A C b', three)).toBe('FirstInning');
    expect(outcome('b C b', three)).toBe('FirstInningEnded');
    // A list of one player must not count as all out before a wicket falls.
    expect(outcome('0', { ...ONE_OVER, players: [1, 3] })).toBe('FirstInning');
  });
});

it('a "2X" chase is won only when the innings is continued', () => {
  const twoX: MatchRules = { ...ONE_OVER, seriesType: '2X' };
  expect(outcome('1 innings2 4', twoX)).toBe('SecondInning');
  expect(outcome('1 innings2 4', twoX, { continueInning: 2 })).toBe('GameEnded  2');
  expect(outcome('1 innings2 1 0 0 0 0 0', twoX)).toBe('GameEnded');
});

it('a "2X" match opens again in the innings that is being continued', () => {
  const twoX: MatchRules = { ...TWENTY20, seriesType: '2X' };
  const first = score('1 innings2 4', twoX);
  const second = score('6', continueInnings(first, 1));
  const third = score('4', continueInnings(second, 2));
  for (const [book, continued] of [
    [first, undefined],
    [second, 1],
    [third, 2],
  ] as const) {
    // Sorted by innings, the last ball belongs to innings 2 in all three books, so the end of the
    // list alone cannot tell which innings goes on.
    const listed = book.balls.toSorted((one, other) => one.inningsNumber - other.inningsNumber);
    const { continueInning, inningsNumber } = openScorebook(listed, twoX);
    expect([continueInning, inningsNumber]).toEqual([continued, book.inningsNumber]);
  }
});

describe('a Test', () => {
  /** A Test in which each innings ends all out: two wickets fall after its runs. */
  function test(runs: string[], match: MatchRules = TEST): string {
    const taps = runs.map((scored, index) => `${index ? `innings${index + 1} ` : ''}${scored} b C b`);
    const book = score(taps.join(' '), match);
    const { winner, by } = result(book) ?? {};
    return [standing(book).state, winner ?? '', JSON.stringify(by ?? '')].join(' ');
  }

  // In the third case 4 + 4 = 8 against 12 ends the match after three innings. In the last one
  // both sides have 10, so there is no winner.
  it.each([
    [['4'], 'FirstInningEnded  ""'],
    [['4', '6', '6'], 'ThirdInningEnded  ""'],
    [['4', '6 6', '4'], 'GameEnded 2 {"innings":1,"runs":4}'],
    [['4', '6', '6', '2'], 'GameEnded 1 {"runs":2}'],
    [['4', '6', '6', '4'], 'GameEnded  ""'],
  ])('of %s: %s', (runs, expected) => {
    expect(test(runs)).toBe(expected);
  });

  it('with a follow-on is won by the side that batted first, an innings ahead', () => {
    // The side that batted second bats again at once, and its 4 + 4 stays 4 short of 12.
    expect(test(['6 6', '4', '4'], { ...TEST, followOn: true })).toBe('GameEnded 1 {"innings":1,"runs":4}');
  });

  it('ends an innings by hand until the scorer undoes a ball', () => {
    const declared = { ...score('4 0', TEST), inningsEnded: true };
    expect(standing(declared).state).toBe('FirstInningEnded');
    expect(standing(undo(declared).book).state).toBe('FirstInning');
  });
});
