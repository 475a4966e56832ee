import { describe, expect, it } from 'vitest';
import type { Match } from './match.ts';
import { type InningsInProgress, result, standing } from './result.ts';
import { startInnings, undo } from './scorebook.ts';
import { A, B, score, TWENTY20 } from './test-scoring.ts';

const ONE_OVER: Match = { ...TWENTY20, overs: 1 };
/** All out with the second wicket. */
const TEST: Match = { ...TWENTY20, seriesType: 'Test', overs: undefined, players: [3, 3] };

/** Innings by innings: the state, "tied" where a super over is due, and who won. */
function outcome(taps: string, match: Match, progress: Partial<InningsInProgress> = {}): string {
  const book = score(taps, match);
  const { state, superOver } = standing(match, book.balls, { ...book, ...progress });
  return [state, superOver ? 'tied' : '', result(match, book.balls)?.winner ?? ''].join(' ').trim();
}

describe('a match of limited overs', () => {
  const first = '4 1 0 0 1 0';

  it.each([
    ['4 1 0', 'FirstInning'],
    [first, 'FirstInningEnded'],
    ['0 WD endOver', 'FirstInningEnded'],
    [`${first} innings2 4 0 0`, 'SecondInning  1'],
    [`${first} innings2 4 0 0 1 0 1`, 'GameEnded tied'],
    [`${first} innings2 4 0 0 1 0 1 undo`, 'SecondInning  1'],
    [`${first} innings2 4 0 0 4`, 'GameEnded  2'],
    [`${first} innings2 4 0 0 0 0 1`, 'GameEnded  1'],
  ])('%s: %s', (taps, expected) => {
    expect(outcome(taps, ONE_OVER)).toBe(expected);
  });

  it.each([
    ['2 2 1', { target: 5 }, 'GameEnded  2'],
    ['2 2 0 0 0 0', { target: 5 }, 'GameEnded tied'],
    ['2 0 0', { target: 5, overs: 0.3 }, 'GameEnded  1'],
    ['1 0', { target: 0 }, 'SecondInning'],
  ])('a revised chase with %s of %o: %s', (chase, revised, expected) => {
    expect(outcome(`${first} innings2 ${chase}`, { ...ONE_OVER, revised })).toBe(expected);
  });

  it('ends all out, but not with a batsman who retired hurt', () => {
    const three: Match = { ...ONE_OVER, players: [3, 3] };
    expect(outcome('0 rt:A C b', three)).toBe('FirstInning');
    expect(outcome('b C b', three)).toBe('FirstInningEnded');
  });
});

it('a "2X" chase is won only when the innings is continued', () => {
  const twoX: Match = { ...ONE_OVER, seriesType: '2X' };
  expect(outcome('1 innings2 4', twoX)).toBe('SecondInning  2');
  expect(outcome('1 innings2 4', twoX, { continueInning: 2 })).toBe('GameEnded  2');
  expect(outcome('1 innings2 1 0 0 0 0 0', twoX)).toBe('GameEnded');
});

describe('a Test', () => {
  const allOut = 'b C b';
  const innings = (...runs: string[]) => runs.map((scored) => `${scored} ${allOut}`);

  /** Later innings are opened by hand, since only the second one has a tap of its own. */
  function test(inningsRuns: string[], match: Match = TEST): string {
    const book = innings(...inningsRuns).reduce(
      (played, taps, index) =>
        score(taps, match, {
          ...startInnings(played, (index + 1) as 1 | 2 | 3 | 4),
          crease: { batsman: A, runner: B, bowler: 21 },
        }),
      score('undo', match),
    );
    const { state } = standing(match, book.balls, book);
    const { winner, by } = result(match, book.balls) ?? {};
    return [state, winner ?? '', JSON.stringify(by ?? '')].join(' ');
  }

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
    expect(test(['6 6', '4', '4'], { ...TEST, followOn: true })).toBe('GameEnded 1 {"innings":1,"runs":4}');
  });

  it('ends an innings by hand until the scorer undoes a ball', () => {
    const declared = { ...score('4 0', TEST), inningsEnded: true };
    expect(standing(TEST, declared.balls, declared).state).toBe('FirstInningEnded');
    const { book } = undo(declared, TEST);
    expect(standing(TEST, book.balls, book).state).toBe('FirstInning');
  });
});
