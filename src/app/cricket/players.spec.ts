/*
 * Plays matches from short codes and checks what follows from their records: who may bat or bowl
 * next, where comments go, and how a ball is put into words. A book that score returns can be
 * passed to it again, so a test can go on with a match it has already checked. The notes and
 * comments made here share one source of ids.
 */
import { describe, expect, it } from 'vitest';
import { hasBowledShare } from './bowling.ts';
import { arrivalNote, commentBall, commentMatch, replacementNotes } from './comments.ts';
import { undo } from './corrections.ts';
import { clientIds } from './new-record.ts';
import { mayBat, mayBowl, mayReplace } from './players.ts';
import { getRunsText } from './runs-text.ts';
import { readBalls } from './saving.ts';
import { A, B, C, D, F, G, score, TWENTY20, X, Y } from './scoring.testing.ts';

/**
 * The clock stands still, so without an `after` the ids grow by the step of 5 in clientIds:
 * 1000000, 1000005 and so on.
 */
const newId = clientIds(() => 1_000_000);

describe('who may come in', () => {
  it('is everybody who is neither out nor at the crease, last who has retired', () => {
    // A is out and B is still in. C has retired and may come back, but only after D, who hasn't
    // batted.
    expect(mayBat(score('b C rt:C'), [A, B, C, D])).toEqual([D, C]);
    // A has batted with B, so B can't have been A all the time.
    expect(mayReplace(score('1 rt:A C 1'), [A, B, C, D], B)).toEqual([D]);
  });

  it('to bowl is not who bowled last, and first the one from the other end', () => {
    const dot = '0 0 0 0 0 0';
    const book = score(`${dot} G ${dot}`);
    expect(mayBowl(book, [F, G, X, Y])).toEqual([X, F, Y]);
    // A batsman who is timed out between two overs has no bowler in his record.
    expect(mayBowl(score('to', book), [F, G, X, Y])).toEqual([X, F, Y]);
    // Five dots and a wicket complete the over. B's retirement after it doesn't hide that X bowled
    // last, so X stays excluded.
    expect(mayBowl(score(`${dot.slice(2)} b rt:B`), [F, X])).toEqual([F]);
    const hundred = { ...book, match: { ...TWENTY20, seriesType: '100b' } } as const;
    // In this type of series the bowler of the last balls may go on, so G is in the list too,
    // after X and F.
    expect(mayBowl(hundred, [F, G, X, Y])).toEqual([X, F, G, Y]);
    // Y was chosen by mistake, and the bowler of the last over should go on.
    expect(mayBowl(score('Y', hundred), [F, G, X, Y])).toEqual([F, G, X, Y]);
  });

  it('is asked about after a fifth of the overs, not counting fillers', () => {
    // X has bowled 6 + 5 = 11 balls here, which isn't enough yet; the next one makes 12. The over
    // of Y between them has one real ball, and endOver fills up the rest.
    const first = score('0 0 0 0 0 0 Y 0 endOver X 0 0 0 0 0', { ...TWENTY20, overs: '6' });
    expect(hasBowledShare(first, X)).toBe(false);
    expect(hasBowledShare(score('0', first), X)).toBe(true);
  });
});

describe('comments', () => {
  it('go with the last ball of this innings, or stand alone before it', () => {
    const book = score('1 innings2');
    const early = commentBall(book, 'The chase begins', newId);
    // toBe asks for the same object: a comment in the second innings must leave the last ball of
    // the first alone.
    expect(early.balls[0]).toBe(book.balls[0]);
    expect(early.balls[1]).toMatchObject({
      ballType: 'No Count Ball',
      inningsNumber: 2,
      ball: 0,
      comment: 'The chase begins',
    });
    expect(commentBall(score('1 2'), 'Dropped', newId).balls.map(({ comment }) => comment)).toEqual(['', 'Dropped']);
  });

  it("don't count as balls", () => {
    const rain = commentMatch(score('0 WD'), 'Rain', newId);
    // The wide and the comment carry the number of the ball still to be bowled, so the next good
    // ball is number 2 as well.
    expect(score('0', rain).balls.map(({ ball }) => ball)).toEqual([1, 2, 2, 2]);
  });

  it('are taken back with the fillers of an over ended after them, and the over goes on', () => {
    const badLight = commentMatch(score('0 0 0'), 'Bad light', newId);
    const undone = undo(score('endOver Y', badLight)).book;
    expect(undone).toMatchObject({ over: 0, crease: { batsman: A, runner: B, bowler: X } });
    // Only the three dots are left: one undo has removed the comment along with the fillers and
    // the change of bowler.
    expect(undone.balls).toHaveLength(3);
  });

  it('keep their place when the match is read again', () => {
    const { balls } = commentMatch(score('0 0 0 0 0 WD'), 'Rain', newId);
    expect(readBalls(balls).at(-1)!.comment).toBe('Rain');
    // Once Y has been chosen, the comment belongs to the new over and has ball 0, before its first
    // ball.
    expect(commentMatch(score('0 0 0 0 0 0 Y'), 'Rain', newId).balls.at(-1)).toMatchObject({ over: 1, ball: 0 });
  });

  it('tell the service who came in, and who really bowled which over', () => {
    const book = score('0 0 0 0 0 0 Y 0 endOver X 0');
    expect(arrivalNote(book, 'bowler', 'Ned Cole', newId)).toMatchObject({
      ballType: 'Auto Comment Ball',
      comment: 'Ned Cole, comes into the attack',
      over: 2,
      ball: 0,
      bowler: X,
      batsman: 0,
    });
    // X bowled the overs 0 and 2, so each gets a note that names F and keeps X as the previous
    // player. Over 1 was bowled by Y and gets none.
    const notes = replacementNotes(book, { place: 'bowler', wrong: X, right: F, name: 'Ian Marsh' }, newId);
    expect(notes.map(({ over, bowler, previousPlayerId }) => [over, bowler, previousPlayerId])).toEqual([
      [0, F, X],
      [2, F, X],
    ]);
  });
});

it('a ball has a short text', () => {
  const book = score('4 b2 lb1 WD WD+2 NB NB+4 NBlb2 +P5 -P5 b C ro:A:1');
  expect(book.balls.map(getRunsText)).toEqual([
    '4',
    'b2',
    'lb1',
    'wd',
    'wd2',
    'nb',
    'rn4',
    'nb lb2',
    '+p5',
    '-p5',
    'W',
    'W,1',
  ]);
  // When a wicket falls on a wide, the text has both, the wicket first.
  expect(getRunsText({ ballType: 'Wide', runs: 2, outMethod: 'ro' })).toBe('W,wd2');
});
