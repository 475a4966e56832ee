/*
 * Checks scoring from the tap on the scoring screen to the figures that come out. The score helper
 * turns a string of taps into a Scorebook, and told and records flatten that book into one line,
 * so that a whole match situation fits in a table row. Books are never changed in place, so a test
 * can score on from one book in several directions and still compare with the original. The later
 * groups cover undo, retirements, ended overs and reopening a book from its records.
 */
import { describe, expect, it } from 'vitest';
import { batting } from './batting.ts';
import { bowling } from './bowling.ts';
import { inningsTotal, scoreText } from './innings.ts';
import { liveEconomy, liveFigures, liveStrikeRate } from './live-figures.ts';
import { milestone } from './milestones.ts';
import { ballsToOvers } from './overs.ts';
import { fallOfWickets, partnerships } from './partnerships.ts';
import { retireBowler } from './players.ts';
import { currentInnings, openScorebook, type Scorebook } from './scorebook.ts';
import { A, B, C, D, F, score, TWENTY20, X, Y } from './scoring.testing.ts';

/**
 * Holds just the players that told has to print. Anyone else, such as D, would come out as
 * "undefined" in the line.
 */
const NAMES: Partial<Record<number, string>> = { [A]: 'A', [B]: 'B', [C]: 'C', [X]: 'X', [Y]: 'Y' };

/** Ends with the batsman on strike: "15/0 (1.0) +1 | A 1(2) B 13(4) | X 1.0-0-15-0 | A". */
function told(book: Scorebook): string {
  // Looks at the current innings only, whereas records below lists the balls of all innings in the
  // book.
  const innings = currentInnings(book);
  const total = inningsTotal(innings, 6);
  const batsmen = batting(innings).map(({ player, runs, balls }) => `${NAMES[player]} ${runs}(${balls})`);
  const bowlers = bowling(innings, 6).map(
    ({ player, balls, maidens, runs, wickets }) =>
      `${NAMES[player]} ${ballsToOvers(balls, 6)}-${maidens}-${runs}-${wickets}`,
  );
  // This local score hides the imported helper of the same name inside told. The number after the
  // plus is the extras, which the total before it already includes.
  const score = `${scoreText(total, 6)} +${total.extras.total}`;
  return [score, batsmen.join(' '), bowlers.join(' '), NAMES[book.crease.batsman]].join(' | ');
}

function records(book: Scorebook): string {
  return book.balls.map(({ over, ball, ballType, runs }) => `${over}.${ball} ${ballType} ${runs}`).join(', ');
}

describe('scoring', () => {
  // In the first row A makes 1 from two balls and B makes 4, 2, 6 and 1. The wide adds a run to
  // the total and to X, but no ball to B, hence 15/0 with 13(4). The single leaves A on strike,
  // and only choosing Y changes the ends, so the second row finishes with B. Byes, leg byes and
  // penalties aren't charged to the bowler, and run outs give him no wicket.
  it.each([
    ['0 1 4 WD 2 6 1', '15/0 (1.0) +1 | A 1(2) B 13(4) | X 1.0-0-15-0 | A'],
    ['0 1 4 WD 2 6 1 Y', '15/0 (1.0) +1 | A 1(2) B 13(4) | X 1.0-0-15-0 | B'],
    ['0 0 NB 0 0 0 0', '1/0 (1.0) +1 | A 0(7) B 0(0) | X 1.0-0-1-0 | A'],
    ['0 0 b1 0 lb4 0', '5/0 (1.0) +5 | A 0(3) B 0(3) | X 1.0-1-0-0 | B'],
    ['NB+4 NBb1 NBlb2 WD+1', '12/0 (0.0) +8 | A 4(2) B 0(1) | X 0.0-0-9-0 | A'],
    ['goodNB goodNB+2 0 0 0 0 Y', '4/0 (1.0) +2 | A 2(5) B 0(0) | X 1.0-0-4-0 | B'],
    ['1 ctw C', '1/1 (0.2) +0 | A 1(1) B 0(1) | X 0.2-0-1-1 | C'],
    ['1 1 1 0 0 ct C Y', '3/1 (1.0) +0 | A 2(2) B 1(4) | X 1.0-0-3-1 | A'],
    ['st:wd C 0', '1/1 (0.1) +1 | A 0(0) B 0(0) C 0(1) | X 0.1-0-1-1 | C'],
    ['1 ro:A:1 C', '2/1 (0.2) +0 | A 1(1) B 1(1) | X 0.2-0-2-0 | B'],
    ['0 mk C 1', '1/1 (0.2) +0 | A 1(2) B 0(0) C 0(0) | X 0.2-0-1-0 | C'],
    ['1 rt:A C 1 b A 0', '2/1 (0.4) +0 | A 1(2) B 1(1) C 0(1) | X 0.4-0-2-1 | A'],
    ['0 0 0 0 0 1 +1Ball 1 Y 0', '2/0 (1.1) +0 | A 1(6) B 1(2) | X 1.0-0-2-0 Y 0.1-0-0-0 | B'],
    ['0 0 0 0 0 1 Y retireBowler +1Ball 1 Y 0', '2/0 (1.1) +0 | A 1(6) B 1(2) | X 1.0-0-2-0 Y 0.1-0-0-0 | B'],
    ['0 0 WD endOver', '1/0 (1.0) +1 | A 0(2) B 0(0) | X 1.0-0-1-0 | A'],
    ['0 0 WD endOver Y', '1/0 (1.0) +1 | A 0(2) B 0(0) | X 1.0-0-1-0 | B'],
    ['1 +P5 -P5 -1 2', '2/0 (0.3) +0 | A 1(1) B 1(2) | X 0.3-0-2-0 | B'],
  ])('%s gives %s', (taps, expected) => {
    expect(told(score(taps))).toBe(expected);
  });

  it('numbers the balls, and bowls a wide again under its number', () => {
    // A wide takes the number of the ball due, 0.4, but doesn't use it up, so the good ball after
    // it is 0.4 again.
    expect(records(score('0 1 4 WD 2 6 1'))).toBe(
      '0.1 Good Ball 0, 0.2 Good Ball 1, 0.3 Good Ball 4, 0.4 Wide 1, 0.4 Good Ball 2, 0.5 Good Ball 6, 0.6 Good Ball 1',
    );
    // An over that was lengthened goes on to 0.7. The next over starts at 1.1 once Y has been
    // chosen.
    expect(records(score('0 0 0 0 0 WD 1 +1Ball WD +1Ball 1 Y 0'))).toMatch(
      /0\.6 Wide 1, 0\.6 Good Ball 1, 0\.7 Wide 1, 0\.7 Good Ball 1, 1\.1 Good Ball 0$/,
    );
    // Two good balls were bowled, so four fillers without runs take the numbers 0.3 to 0.6. They
    // make the over count as complete.
    expect(records(score('0 0 WD endOver'))).toMatch(/0\.3 Wide 1(, 0\.[3456] Bowler Count Ball 0){4}$/);
    // Adding a ball to an over that was just ended takes the fillers away again, and the next ball
    // gets the number 0.2.
    expect(records(score('0 WD endOver +1Ball 0'))).toBe('0.1 Good Ball 0, 0.2 Wide 1, 0.2 Good Ball 0');
    // Penalties carry the number of the ball that is due and leave it free. The correction of -1
    // does use up 0.2, so the 2 is ball 0.3.
    expect(records(score('1 +P5 -P5 -1 2'))).toBe(
      '0.1 Good Ball 1, 0.2 Add Penalties 5, 0.2 Remove Penalties 5, 0.2 Good Ball -1, 0.3 Good Ball 2',
    );
  });

  it('sends records in the form that the service knows', () => {
    const [ball] = score('0').balls;
    // The trip through JSON compares what would be sent, without keys whose value is undefined.
    // The clientId is compared with the ball's own, so its value isn't fixed here.
    expect(JSON.parse(JSON.stringify(ball))).toEqual({
      ballId: 0,
      inningsNumber: 1,
      over: 0,
      ball: 1,
      runs: '0',
      ballType: 'Good Ball',
      batsman: A,
      runner: B,
      bowler: X,
      comment: '',
      outMethod: '',
      outPerson: 0,
      wicketTaker1: 0,
      wicketTaker2: 0,
      direction: 'undefined;undefined;undefined',
      isFour: false,
      isSix: false,
      isSaved: false,
      clientId: ball!.clientId,
      ballRequestFrom: 'ScoringApp',
      seriesType: 'Twenty20',
      pitchMap: '',
      noBallCustomRuns: 1,
    });
    // With no name after "ct" the striker is out. The bowler takes the first place among the
    // wicket takers, and the catcher moves to the second.
    expect(score('ct').balls[0]).toMatchObject({ outMethod: 'ct', outPerson: A, wicketTaker1: X, wicketTaker2: F });
  });

  it('books a wide and a no ball at what the league makes them worth, and old ones at what they were', () => {
    const dear = { ...TWENTY20, runsForWide: 2, runsForNoBall: 2 };
    const book = score('NB+4 WD+1 WD st:wd', dear);
    // Each sum includes the extra at its price of 2: 2 + 4, 2 + 1, 2 and 2. The first is still a
    // four, although its runs are 6.
    expect(book.balls.map(({ runs, isFour }) => [runs, isFour])).toEqual([
      [6, true],
      [3, false],
      [2, false],
      [2, false],
    ]);
    // The old 13 runs stay and the new no ball adds 1 + 4, which makes 18. A keeps 4 because his
    // record stores the price of 2; taking off today's 1 would give him 5.
    expect(told(score('C NB+4', { ...book, match: TWENTY20 }))).toMatch(/^18.*A 4\(1\).*C 4\(1\)/);
  });

  it('tells partnerships and fallen wickets, also when both batsmen go after one ball', () => {
    // B is bowled and A retires before the next ball. C comes in first and so takes the striker's
    // end, then D the other.
    const innings = score('1 4 b rt:A C D 2').balls;
    expect(partnerships(innings)).toMatchObject([
      {
        partners: [
          { player: A, runs: 1 },
          { player: B, runs: 4 },
        ],
        runs: 5,
        balls: 3,
      },
      { partners: [{ player: C, runs: 2 }, { player: D }], runs: 2, balls: 1 },
    ]);
    // The retirement adds no entry: the match on the array also demands its length of one.
    expect(fallOfWickets(innings)).toMatchObject([{ total: 5, wickets: 1, end: { outPerson: B } }]);
  });

  it('shows the figures of the moment', () => {
    const book = score('0 1 4 WD 2 6 1 Y 1');
    const live = liveFigures(book);
    expect(live).toMatchObject({
      runs: 16,
      overRuns: 1,
      bowler: { player: Y },
      previousBowler: { player: X, runs: 15 },
    });
    // A strike rate without runs is the number 0, not a text with decimals.
    expect([liveStrikeRate(13, 4), liveStrikeRate(2, 3), liveStrikeRate(0, 3), liveEconomy(15, 6, 6)]).toEqual([
      '325.00',
      '66.67',
      0,
      '15.00',
    ]);
  });
});

// A milestone belongs to the ball that crosses the line: 48 + 2 reaches fifty, but a batsman
// already on 50 gets nothing for his next four. Off the no ball, 4 of the 5 runs are the batsman's
// and take him from 96 to 100, while four byes leave him at 96.
it.each([
  ['48', '2', { kind: 'batsman50' }],
  ['50', '4', undefined],
  ['96', 'NB+4', { kind: 'batsman100' }],
  ['96', 'b4', undefined],
  ['b C b D', 'b', { kind: 'bowlerWickets', wickets: 3 }],
  ['b C b D', 'ro', undefined],
])('after %s, %s is the milestone %o', (taps, tap, expected) => {
  const book = score(taps);
  // Taken before the tap, because milestone compares the figures so far with the ball that
  // follows.
  const before = liveFigures(book);
  expect(milestone(before, score(tap, book).balls.at(-1)!)).toEqual(expected);
});

describe('taking back and ending', () => {
  it('undoes a ball with the fillers after it, and brings the batsman back', () => {
    // The fillers of endOver go together with the wicket, so one undo leaves just the single.
    const book = score('1 ct C endOver undo');
    expect(book.balls).toHaveLength(1);
    expect(book.crease).toEqual({ batsman: B, runner: A, bowler: X });
  });

  it('lets a batsman who retired by mistake go on, and loses no ball', () => {
    const book = score('1 0');
    expect(score('rt:B C undo', book)).toMatchObject({ crease: book.crease, balls: book.balls });
    // The first undo takes back the retirement alone; only the second one reaches a ball.
    expect(score('rt:B C undo undo', book).balls).toEqual([book.balls[0]]);
    expect(score('b C rt:C undo', book).crease).toEqual({ batsman: C, runner: A, bowler: X });
  });

  it("leaves the first innings alone when the second one's first ball is undone or a batsman retires before it", () => {
    const first = score('1 ct C 2');
    // The second undo finds no ball in this innings and must not reach back into the first.
    const undone = score('innings2 1 undo undo', first);
    expect(undone.balls).toEqual(first.balls);
    expect(undone.crease).toEqual({ batsman: A, runner: B, bowler: X });
    expect(score('innings2 rt:A C 4', first).balls.slice(0, 3)).toEqual(first.balls);
  });

  it('only asks for another bowler when an over is ended before its first ball', () => {
    // No fillers are added here, and the ends don't change a second time: B faces 1.1 from X.
    const book = score('0 0 0 0 0 0 Y endOver X 1');
    expect(told(book)).toBe('1/0 (1.1) +0 | A 0(6) B 1(1) | X 1.1-1-1-0 | A');
  });

  it('forgets an added ball once the over is ended', () => {
    expect(records(score('0 0 0 0 0 0 +1Ball endOver Y 0'))).toMatch(/0\.6 Good Ball 0, 1\.1 Good Ball 0$/);
  });

  it('lets a bowler who retires be replaced in mid-over, without a change of ends', () => {
    // B faces both the ball before the change and the one after it. A change of ends would have
    // brought A on strike.
    const replaced = score('Y 0', retireBowler(score('0 1 0')));
    expect(told(replaced)).toBe('1/0 (0.4) +0 | A 1(2) B 0(2) | X 0.3-0-1-0 Y 0.1-0-0-0 | B');
    // Y bowls six balls without a run and still gets no maiden, since X's wide belongs to the same
    // over.
    expect(told(score('Y 0 0 0 0 0 0', retireBowler(score('WD'))))).toMatch('Y 1.0-0-0-0');
  });

  it('opens again where the records end, whatever the scorer has been asked since', () => {
    // No record tells that Y was chosen. The book therefore reopens in over 0 with no bowler, and
    // with B on strike after the single, before any change of ends.
    expect(openScorebook(score('0 0 0 0 0 1 Y').balls, TWENTY20)).toMatchObject({
      over: 0,
      crease: { batsman: B, runner: A, bowler: 0 },
    });
  });
});
