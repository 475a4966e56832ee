/*
 * Tests how the balls of one match stay right while the service and several phones each hold a
 * copy, and how corrections change them. `score` turns a text of taps into a scorebook, going on
 * from an earlier book when one is given, and `saved` derives the service's copies from its balls.
 * The tests pass such lists to the merging, marking and correcting functions. Many compare whole
 * records, so that a wrong id or `isSaved` shows up as well as wrong runs.
 */
import { describe, expect, it } from 'vitest';
import { type BallRecord, isBowlersWicket } from './ball-record.ts';
import {
  changeBowler,
  editBall,
  insertBall,
  recountOvers,
  replaceBalls,
  replaceBatsman,
  replaceBowler,
  swapPlayers,
} from './corrections.ts';
import { inningsTotal } from './innings.ts';
import { standing } from './result.ts';
import { markSaved, mergeDevice, othersHaveAll, readBalls, takeEdited, unsavedBalls } from './saving.ts';
import type { Scorebook } from './scorebook.ts';
import { A, B, C, D, F, score, TWENTY20, X, Y } from './scoring.testing.ts';

/**
 * Ids count from 1 by position and `clientId` is kept. The balls passed in stay as they were, so a
 * test can use the unsent and the saved form of the same ball.
 */
const saved = (balls: readonly BallRecord[]) =>
  balls.map((ball, index) => ({ ...ball, ballId: index + 1, isSaved: true }));
const runs = (balls: readonly BallRecord[]) => balls.map((ball) => Number(ball.runs));

describe('merging the device with the service', () => {
  const all = score('1 2 4').balls;
  const [first, second, third] = saved(all) as [BallRecord, BallRecord, BallRecord];

  it('counts a saved ball corrected offline once', () => {
    const corrected = { ...second, bowler: Y, isSaved: false };
    // Both copies have the same key. The one on the device isn't saved yet, so it wins, and the
    // service's copy must not appear beside it.
    expect(mergeDevice([first, second], [first, corrected], [])).toEqual([first, corrected]);
  });

  it('puts missing balls where they stood', () => {
    // The device doesn't know `first`, and no ball of its own came before it at the service, so it
    // is filed under 0 and put in front.
    expect(mergeDevice([first], all.slice(1), [])).toEqual([first, ...all.slice(1)]);
    expect(mergeDevice([first, third], [first, all[1]!, third], [])).toEqual([first, all[1], third]);
    expect(mergeDevice([third], [all[0]!, third], [])).toEqual([all[0], third]);
  });

  it('adds what another scorer has recorded, before the balls that only the device knows', () => {
    // `second` comes after `first` at the service, so it is placed right behind `first` and pushes
    // the device's unsent ball back.
    expect(mergeDevice([first, second], [first, all[2]!], [])).toEqual([first, second, all[2]]);
    expect(mergeDevice([first, second], [], [])).toEqual([first, second]);
  });

  it('drops balls whose deletion the service has not confirmed', () => {
    // Here the device has already dropped the ball, so the service's copy looks like one from
    // another scorer. Only the list of deleted balls keeps it out.
    expect(mergeDevice([first, second, third], [first, second], [third])).toEqual([first, second]);
    expect(mergeDevice([first, second, third], [first, second, third], [third])).toEqual([first, second]);
  });

  // In the third row the two wides have the same number and one of them is still unsent. The other
  // phone has only one such wide against two here, so it doesn't have all.
  it.each([
    ['0 WD 4', 0, '0 WD 4', true],
    ['0 WD 4', 0, '0 WD 1', false],
    ['0 WD WD', 2, '0 WD', false],
    ['0 1 4', 1, '0 endOver', false],
  ])('compares %s, of which %i are sent, with %s of another phone', (own, sent, elsewhere, hasAll) => {
    const device = score(own).balls.map((ball, index) => ({ ...ball, isSaved: index < sent }));
    // The service holds the part that this phone has sent, followed by the other phone's records
    // of the same play.
    const service = [...device.slice(0, sent), ...saved(score(elsewhere).balls)];
    expect(othersHaveAll(mergeDevice(service, device, []), device)).toBe(hasAll);
  });

  it('reads them in the order of play, however they reached the service', () => {
    const [dot, wide, four] = saved(score('0 WD 4').balls) as [BallRecord, BallRecord, BallRecord];
    expect(runs(readBalls([dot, four, wide]))).toEqual([0, 1, 4]);
    // It has the number of the four and a later `clientId`, so sorting alone would give 0, 1, 4,
    // 3. Balls from "AddBallApp" are inserted after the sorting, which puts the 3 before the four.
    const missed = { ...dot, runs: 3, ball: 2, clientId: four.clientId + 50, ballRequestFrom: 'AddBallApp' };
    expect(runs(readBalls([dot, wide, four, missed]))).toEqual([0, 1, 3, 4]);
  });

  it('takes ids in texts and codes that it has never seen, and leaves out the notes on who came in', () => {
    const text = { ...first, batsman: String(A), outPerson: undefined, isSaved: true };
    expect(readBalls([text, { ...text, ballType: 'Auto Comment Ball' }])).toEqual([first]);
    // The casts let in values outside the types, as stored records may have them. An unknown kind
    // of ball becomes "No Count Ball", and an unknown way of getting out still counts for the
    // bowler.
    const [unknown] = readBalls([{ ...first, outPerson: A, outMethod: 'abc' as 'b', ballType: 'Odd' as 'Bye' }]);
    expect([isBowlersWicket(unknown!), unknown!.ballType]).toEqual([true, 'No Count Ball']);
  });
});

it('a ball that was added later is read in its place', () => {
  const { balls } = score('0 0 0 0 0 0 Y 1 2');
  expect(readBalls([...balls.slice(1), balls[0]!])).toEqual(balls);
});

describe('marking what was saved', () => {
  const sent = score('1 2 4').balls;

  it('goes by the places of the reply', () => {
    // The 0 in second place means that this ball wasn't saved, so it stays unsent; the text '503'
    // becomes a number.
    const marked = markSaved(sent, sent, [501, 0, '503']);
    expect(marked.map(({ ballId, isSaved }) => [ballId, isSaved])).toEqual([
      [501, true],
      [0, false],
      [503, true],
    ]);
  });

  it('sends a ball again that was changed on its way, and knows a copy', () => {
    // The unchanged balls are clones on purpose: `markSaved` must compare contents, because the
    // same ball may be another object by the time the reply comes.
    const changed = sent.map((ball, index) => (index === 1 ? { ...ball, comment: 'Dropped' } : structuredClone(ball)));
    const marked = markSaved(changed, sent, [501, 502, 503]);
    expect(unsavedBalls(marked)).toEqual([{ ...changed[1], ballId: 502 }]);
  });

  it('tells records of other apps apart, which have no name of their own', () => {
    // With `clientId` 0 in all three, the balls still need different keys, or they would overwrite
    // each other in the maps used for merging and marking.
    const balls = saved(sent).map((ball) => ({ ...ball, clientId: 0 }));
    const edited = takeEdited(balls, balls, [balls[0]!, swapPlayers(balls[1]!), balls[2]!], []);
    expect(unsavedBalls(edited).map(({ ballId }) => ballId)).toEqual([2]);
    expect(markSaved(edited, unsavedBalls(edited), [2])).toEqual([balls[0], { ...edited[1], isSaved: true }, balls[2]]);
  });
});

it('an edited ball changes no other, though another phone has changed some since the editing began', () => {
  const [one, two, three, four, five] = saved(score('1 2 3 4 5').balls) as [BallRecord, ...BallRecord[]];
  const before = [one, two!, three!, four!];
  // Meanwhile another phone has changed `two`, removed `three` and added `five`. The scorer left
  // `two` and `three` untouched, so the book decides about them: `two` keeps its 6 runs and
  // `three` stays away.
  const now = [one, { ...two!, runs: 6 }, four!, five!];
  const edited = [swapPlayers(one), two!, three!];
  expect(takeEdited(now, before, edited, [four!])).toEqual([swapPlayers(one), { ...two, runs: 6 }, five]);
});

describe('corrections', () => {
  it('change runs, ends and kind of a ball', () => {
    const book = score('1 0 4 WD 2');
    const [first, second, third, wide, last] = book.balls as [
      BallRecord,
      BallRecord,
      BallRecord,
      BallRecord,
      BallRecord,
    ];
    const edited = [
      first,
      swapPlayers(second),
      editBall(third, { ballType: 'Leg Bye', runs: 4 }, TWENTY20),
      editBall(wide, { ballType: 'Wide', runs: 2 }, TWENTY20),
      last,
    ];
    const corrected = replaceBalls(book, edited);
    // 1 + 0 + 4 leg byes + 2 for the wide + 2 make 9 runs. The wide isn't counted as a ball, which
    // leaves 4.
    expect(inningsTotal(corrected.balls, 6)).toMatchObject({ runs: 9, balls: 4 });
    expect(corrected.balls.map((ball) => ball.ballRequestFrom)).toEqual([
      'ScoringApp',
      'SwapPlayersApp',
      'EditBallApp',
      'EditBallApp',
      'ScoringApp',
    ]);
    expect(corrected.balls[2]).toMatchObject({ isFour: false, isSaved: false });
  });

  it('keep what the scorer has set since, unless the last ball changes', () => {
    const book = score('1 1 swap');
    const [first, last] = book.balls as [BallRecord, BallRecord];
    const four = { ballType: 'Good Ball', runs: 4 } as const;
    expect(replaceBalls(book, [editBall(first, four, TWENTY20), last]).crease).toEqual(book.crease);
    // Changing the last ball works out the crease anew. B faced it and a four keeps him on strike;
    // with the earlier swap applied on top, A would be there.
    expect(replaceBalls(book, [first, editBall(last, four, TWENTY20)]).crease.batsman).toBe(B);
  });

  it('leave no over without its sixth ball, and no innings without its end', () => {
    const twoOvers = { ...TWENTY20, overs: 2 };
    const edit = (book: Scorebook, index: number) =>
      replaceBalls(
        book,
        book.balls.toSpliced(index, 1, editBall(book.balls[index]!, { ballType: 'Wide', runs: 1 }, twoOvers)),
      );
    // The wide leaves two counted balls, so four more fill the over. Bowler 0 means that nobody is
    // set for the next one.
    const inPlay = score('0 0 0 0', edit(score('0 0 0', twoOvers), 1));
    expect([inningsTotal(inPlay.balls, 6).balls, inPlay.crease.bowler]).toEqual([6, 0]);

    const late = score('0 0 0 0 0', edit(score('0 0 0 0 0 0 Y 0', twoOvers), 2));
    // The first over now has five counted balls and the second has six, 11 in all. The innings
    // still ends, since its length goes by over and ball number: two overs of 6 reach the limit of
    // 12.
    expect([inningsTotal(late.balls, 6).balls, standing(late).state]).toEqual([11, 'FirstInningEnded']);
  });

  it('leave as many balls in an over as it has, also when it was ended early or had one more', () => {
    const wide = { ballType: 'Wide', runs: 1 } as const;
    const count = (balls: readonly BallRecord[]) => inningsTotal(recountOvers(balls, 6), 6).balls;
    const short = score('0 0 0 0 0 endOver Y 0').balls;
    // The over that was ended after five balls takes in a sixth: 6 + 1 in the next over make 7.
    expect(count(insertBall(short, { ...short[0]!, ball: 6 }))).toBe(7);
    const long = score('0 0 0 0 0 0 +1Ball 0 Y 0').balls;
    expect(count(long)).toBe(7);
    expect(count(long.with(2, editBall(long[2]!, wide, TWENTY20)))).toBe(7);
  });

  it('put a missed ball in its place', () => {
    const { balls } = score('0 0 WD 0 0 0 0 Y 1');
    const added = (over: number, ball: number) => ({ ...balls[0]!, over, ball, runs: 9 });
    // The missed ball goes behind the wide, which has the same number 3, and before the ball that
    // was number 3 until now.
    expect(runs(insertBall(balls, added(0, 3)))).toEqual([0, 0, 1, 9, 0, 0, 0, 0, 1]);
    expect(runs(insertBall(balls.slice(0, -2).concat(balls.slice(-1)), added(0, 6)))).toEqual([0, 0, 1, 0, 0, 0, 9, 1]);
    expect(runs(insertBall(balls.slice(1), added(0, 1)))).toEqual([9, 0, 1, 0, 0, 0, 0, 1]);
    // No ball of the second innings exists yet, so the new one goes to the end, as the very same
    // object.
    const second = { ...added(0, 1), inningsNumber: 2 } as const;
    expect(insertBall(balls, second).at(-1)).toBe(second);
  });

  it('give a batsman or bowler entered wrongly to the right one, in this innings only', () => {
    const first = score('1 ct C ro:C:0 D');
    const book = replaceBowler(first, X, Y, 'allOvers');
    expect(book.crease.bowler).toBe(Y);
    expect(book.balls.map(({ bowler, wicketTaker1 }) => [bowler, wicketTaker1])).toEqual([
      [Y, 0],
      [Y, Y],
      [Y, F],
    ]);
    const [, caught, runOut] = first.balls as [BallRecord, BallRecord, BallRecord];
    expect(changeBowler({ ...caught, wicketTaker2: X }, Y)).toMatchObject({ wicketTaker1: Y, wicketTaker2: Y });
    // X took part in the run out as a fielder, not as the bowler, so only `bowler` changes.
    expect(changeBowler({ ...runOut, wicketTaker1: X }, Y)).toMatchObject({ bowler: Y, wicketTaker1: X });
    // Whoever faced the ball was caught, but after a later ball he is still in.
    const swapped = [swapPlayers(caught, true), swapPlayers(caught), swapPlayers(runOut, true)];
    expect(swapped.map(({ outPerson }) => outPerson)).toEqual([A, B, C]);
    const second = score('innings2 1', first);
    // A batted in both innings, but the book is in the second, so only the last ball goes to D.
    expect(replaceBatsman(second, A, D).balls.map(({ batsman }) => batsman)).toEqual([A, B, C, D]);
  });
});
