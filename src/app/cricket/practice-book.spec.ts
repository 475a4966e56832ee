/*
 * Checks practice sessions by playing short strings of taps and comparing the resulting book,
 * written as one line of figures, with an expected line. No entry changes a book in place, so the
 * tests branch freely from one session with two batsmen and two bowlers. The ids of the balls also
 * give their order in time, because a bowler's figures begin after a certain id. Some cases
 * rebuild a session from its balls and check what survives.
 */
import { describe, expect, it } from 'vitest';
import { clientIds } from './new-record.ts';
import { type PracticeBallType, practiceBatting } from './practice-balls.ts';
import {
  addBatsman,
  addBowler,
  addPracticeBall,
  bowlingTable,
  commentPracticeBall,
  facedBalls,
  openPractice,
  type PracticeBook,
  removeBatsman,
  removeBowler,
  takeBack,
  takeStrike,
} from './practice-book.ts';

const [ADA, BEN, CAL, DEE, ELI] = [7, 12, 21, 30, 41];
const NAMES: Partial<Record<number, string>> = { [ADA]: 'Ada', [BEN]: 'Ben', [CAL]: 'Cal', [DEE]: 'Dee', [ELI]: 'Eli' };
const newId = clientIds(() => 1);

const KEYS = { '.': 'dot', NB: 'noBall', WD: 'wide', W: 'wicket' } as const;

/** "4 . NB WD W -3": shots by their runs. */
function play(book: PracticeBook, taps: string): PracticeBook {
  return taps.split(' ').reduce((now, tap) => {
    // A tap that is no key gives undefined here and is read as the runs of a shot, so "-3" becomes
    // a shot with minus three runs.
    const ballType = KEYS[tap as keyof typeof KEYS] as (typeof KEYS)[keyof typeof KEYS] | undefined;
    return addPracticeBall(now, ballType ? { ballType } : { ballType: 'shot', runs: Number(tap) }, newId);
  }, book);
}

/**
 * "Ada* 4(2) Ben 0(0) | Cal 4-2-0-0-0 Dee* 0-0-0-0-0": a star marks who bats or bowls now; then runs, balls, no balls,
 * wides and wickets.
 */
function told(book: PracticeBook): string {
  const { balls, batsmen, striker, bowler } = book;
  const batting = batsmen.map((player) => {
    const { runs, balls: faced } = practiceBatting(balls, player);
    return player ? `${NAMES[player]}${player === striker ? '*' : ''} ${runs}(${faced})` : '-';
  });
  const bowling = bowlingTable(book).map(({ player, runs, balls, noBall, wide, wicket }) => {
    return `${NAMES[player]}${player === bowler ? '*' : ''} ${[runs, balls, noBall, wide, wicket].join('-')}`;
  });
  return `${batting.join(' ')} | ${bowling.join(' ')}`;
}

const undo = (book: PracticeBook) => takeBack(book, book.balls.at(-1)!.clientId);

describe('a practice session', () => {
  // Whoever is added last bowls next, so Dee bowls the first ball and Cal the second. Ada has the
  // strike for filling the first place.
  const nets = addBowler(addBowler(addBatsman(addBatsman(openPractice([]), ADA), BEN), CAL), DEE);

  it.each([
    ['4', 'Ada* 4(1) Ben 0(0) | Cal* 0-0-0-0-0 Dee 4-1-0-0-0'],
    ['4 . NB WD W', 'Ada* 4(4) Ben 0(0) | Cal* 0-2-0-1-0 Dee 4-3-1-0-1'],
    ['-3 14', 'Ada* 11(2) Ben 0(0) | Cal 14-1-0-0-0 Dee* -3-1-0-0-0'],
  ])('counts %s', (taps, figures) => {
    const book = play(nets, taps);
    expect(told(book)).toBe(figures);
    // A wide is added and taken back: its bowler must get the turn again, or the star would stand
    // at the wrong name.
    expect(told(undo(play(book, 'WD')))).toBe(figures);
  });

  it('goes on after the last ball, and counts nothing twice when it is read again', () => {
    const book = play(takeStrike(play(nets, '4 . WD'), BEN), 'W 1');
    expect(told(book)).toBe('Ada 4(2) Ben* 1(2) | Cal* 0-2-0-0-1 Dee 5-3-0-1-0');
    // The last ball sets the places: Ben, who faced it, now stands first, and Dee, who bowled it,
    // has the ball again although Cal was next.
    const again = openPractice(JSON.parse(JSON.stringify(book.balls)) as typeof book.balls);
    expect(told(again)).toBe('Ben* 1(2) Ada 4(2) | Dee* 5-3-0-1-0 Cal 0-2-0-0-1');
    expect(told(openPractice(again.balls, addBowler(again, ELI)))).toBe(`${told(again)} Eli 0-0-0-0-0`);
    expect(facedBalls(again).map(({ ballType }) => ballType)).toEqual(['wicket', 'shot']);
    // The copy still carries one run, which must not count either.
    const unknown = { ...again.balls.at(-1)!, ballType: 'deadBall' as PracticeBallType };
    expect(told(openPractice([...again.balls, unknown]))).toBe(told(again));
  });

  it('shows who has changed the bat for the ball, or the ball for the bat, once', () => {
    const swapped = addBatsman(removeBatsman(removeBowler(play(nets, '1 2'), CAL), BEN), CAL);
    const book = play(takeStrike(swapped, CAL), '6');
    // Cal bowled the ball that gave 2 runs, but faces the last one and so is not listed as a
    // bowler.
    expect(told(openPractice(book.balls))).toBe('Cal* 6(1) Ada 3(2) | Dee* 7-2-0-0-0');
    const [last] = book.balls.slice(-1);
    // Without a runner in the ball, the second place comes from the earlier book. That is Cal too,
    // so the place is emptied rather than filled twice.
    expect(openPractice([{ ...last!, runner: undefined }], book).batsmen).toEqual([CAL, 0]);
  });

  it('leaves the strike to who stays, until the first place is filled again', () => {
    expect(told(removeBatsman(nets, ADA))).toMatch(/^- Ben\* 0\(0\) /);
    expect(told(addBatsman(removeBatsman(nets, ADA), ELI))).toMatch(/^Eli\* 0\(0\) Ben 0\(0\) /);
    expect(told(removeBatsman(takeStrike(nets, BEN), BEN))).toMatch(/^Ada\* 0\(0\) - /);
    const [ball] = play(removeBatsman(nets, ADA), 'W').balls;
    expect(ball).toMatchObject({ batsman: BEN, runner: undefined, outPerson: BEN, wicketTaker1: DEE });
  });

  it.each([
    ['the next one', 1, 'Cal 0-0-0-0-0 Eli* 0-0-0-0-0'],
    ['the first after the last', 2, 'Cal* 0-0-0-0-0 Dee 0-0-0-0-0'],
  ])('passes the turn of a bowler who leaves to %s', (_, place, table) => {
    const three = addBowler(nets, ELI);
    const { player } = three.bowlers[place]!;
    // The turn wraps round at the end of the list: (2 + 1) % 3 is 0, so Cal follows Eli.
    expect(told(removeBowler({ ...three, bowler: player }, player))).toContain(`| ${table}`);
  });

  it('takes from a bowler who left and came back only what was counted since', () => {
    const back = addBowler(removeBowler(play(nets, '4 WD'), DEE), DEE);
    expect(told(undo(undo(back)))).toMatch(/Dee\* 0-0-0-0-0$/);
    // With one bowler left, the next in turn is the same player, which must end as nobody.
    expect(removeBowler(removeBowler(nets, CAL), DEE).bowler).toBe(0);
  });

  it('adds comments to the last ball, after the name of its shot', () => {
    const shot = addPracticeBall(nets, { ballType: 'shot', comment: 'COVER DRIVE' }, newId);
    const [ball] = commentPracticeBall(commentPracticeBall(shot, 'Beaten'), 'Well bowled').balls;
    expect(ball!.comment).toBe('COVER DRIVE;Beaten;Well bowled');
    expect(commentPracticeBall(nets, 'Beaten').balls).toEqual([]);
  });
});
