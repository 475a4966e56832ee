/*
 * Brings two scorecards of an innings into one form and tells their differences in words. The
 * app's balls are summed up into the fields of the real cards, while the real card is changed by
 * the rules in which the league departs from the Laws. The comparison then goes through the totals
 * and every player of either card. A figure that can't be foretold is set to NaN, which the
 * comparison accepts as equal to anything.
 */
import { type BallRecord, isWicket } from '../../src/app/cricket/ball-record.ts';
import { batting } from '../../src/app/cricket/batting.ts';
import { bowling } from '../../src/app/cricket/bowling.ts';
import { type Innings, inningsTotal } from '../../src/app/cricket/innings.ts';
import { isFair, type RealDelivery, type RealInnings, type Scorecard } from './real-match.ts';

/**
 * Where Velmora intentionally counts differently from the Laws of cricket. Each rule changes a scorecard by the Laws
 * into the league's, and returns how often that was needed. Nothing else may differ.
 */
export const HOUSE_RULES: Record<string, (card: Scorecard, innings: RealInnings, ballsPerOver: number) => number> = {
  "A ball beyond the over's length counts in nobody's overs": (card, innings, ballsPerOver) => {
    // An over of seven fair balls with a length of six has one beyond it, the seventh. Wides and
    // no balls are left out before counting.
    const beyond = oversOf(innings).flatMap((over) => over.filter(isFair).slice(ballsPerOver));
    for (const { bowler } of beyond) addBalls(card, bowler, -1);
    return beyond.length;
  },
  'An over called too early counts in full, but is no maiden': (card, innings, ballsPerOver) => {
    // The last over is left out, since an innings may end in the middle of it.
    const short = oversOf(innings)
      .slice(0, -1)
      .filter((over) => over.filter(isFair).length < ballsPerOver);
    for (const over of short) {
      // The missing balls go to whoever bowled last in the over. With five fair balls out of six,
      // one is added.
      const { bowler } = over.at(-1)!;
      addBalls(card, bowler, ballsPerOver - over.filter(isFair).length);
      const row = card.bowling.find(({ player }) => player === bowler)!;
      // By the Laws' card such an over may or may not have been taken for a maiden. NaN turns off
      // the check of this bowler's maidens for the innings.
      if (over.every((ball) => ball.bowler === bowler && !ball.runs && isFair(ball))) row.maidens = NaN;
    }
    return short.length;
  },
  'A four or six run off a no ball counts as a boundary': (card, innings) => {
    // The mark for runs that were run is looked at for no balls alone; other such deliveries stay
    // as the card has them.
    const run = innings.deliveries.filter(({ noballs, ran }) => noballs && ran);
    for (const { striker, runs } of run) {
      const row = card.batting.find(({ player }) => player === striker)!;
      // A run of 4 goes to the fours and the rest to the sixes.
      row[runs === 4 ? 'fours' : 'sixes']++;
    }
    return run.length;
  },
  "Handled ball and hit ball twice are the bowler's wickets": (card, innings) => {
    // A delivery counts once, however many wickets it has.
    const theirs = innings.deliveries.filter(({ wickets }) =>
      wickets?.some(({ kind }) => kind === 'handled the ball' || kind === 'hit the ball twice'),
    );
    for (const { bowler } of theirs) card.bowling.find(({ player }) => player === bowler)!.wickets++;
    return theirs.length;
  },
};

/**
 * The innings and the bowler must change together, or the sum of the bowlers' balls would no
 * longer fit the total. The bowler must have a row.
 */
function addBalls(card: Scorecard, bowler: number, balls: number): void {
  card.balls += balls;
  card.bowling.find(({ player }) => player === bowler)!.balls += balls;
}

function oversOf({ deliveries }: RealInnings): RealDelivery[][] {
  const overs: RealDelivery[][] = [];
  // The number of the over is the index, so a number that is skipped leaves a hole, which is
  // removed below.
  for (const ball of deliveries) (overs[ball.over] ??= []).push(ball);
  return overs.filter(Boolean);
}

/**
 * The app's codes in the words of the match files. Two codes mean caught, as the files don't tell
 * them apart.
 */
const OUT: Partial<Record<BallRecord['outMethod'], string>> = {
  b: 'bowled',
  ct: 'caught',
  ctw: 'caught',
  lbw: 'lbw',
  st: 'stumped',
  ro: 'run out',
  ht: 'hit wicket',
  hdb: 'handled the ball',
  hbt: 'hit the ball twice',
  obf: 'obstructing the field',
  to: 'timed out',
  rto: 'retired out',
};

/** Velmora's figures in the format of the real scorecards. */
export function scorecardOf(innings: Innings, ballsPerOver: number): Scorecard {
  const { runs, wickets, balls } = inningsTotal(innings, ballsPerOver);
  return {
    total: runs,
    wickets,
    balls,
    batting: batting(innings).map(({ out, ...figures }) => ({ ...figures, out: out && howOut(out) })),
    bowling: bowling(innings, ballsPerOver).map(({ noBalls, ...figures }) => ({ ...figures, noballs: noBalls })),
  };
}

function howOut(ball: BallRecord): string | undefined {
  // A batsman can have left without a wicket. He then has no way of being out, and the comparison
  // lets that pass against "retired hurt".
  if (!isWicket(ball)) return undefined;
  // The files have their own word for a catch by the bowler, so it is told by the catcher being
  // the bowler of the ball.
  return ball.outMethod === 'ct' && ball.wicketTaker2 === ball.bowler ? 'caught and bowled' : OUT[ball.outMethod];
}

export function differences(found: Scorecard, expected: Scorecard): string[] {
  const sum = (['total', 'wickets', 'balls'] as const).flatMap((field) => differ(field, found[field], expected[field]));
  return [
    ...sum,
    ...rowDifferences('batsman', found.batting, expected.batting),
    ...rowDifferences('bowler', found.bowling, expected.bowling),
  ];
}

/** Players without any figure may be missing on either side. Players who retired hurt aren't out. */
function rowDifferences(role: string, found: readonly Row[], expected: readonly Row[]): string[] {
  // Players of both cards are gathered, so that one who is missing on either side is noticed.
  const players = new Set([...found, ...expected].map(({ player }) => player));
  return [...players].flatMap((player) => {
    const one = found.find((row) => row.player === player) ?? { player };
    const other = expected.find((row) => row.player === player) ?? { player };
    const fields = new Set([...Object.keys(one), ...Object.keys(other)]);
    // A missing field counts as 0. A player with no row thus equals one with zeros, but 5 runs
    // against no row give "runs is 5, not 0".
    return [...fields].flatMap((field) => differ(`${role} ${player} ${field}`, one[field] ?? 0, other[field] ?? 0));
  });
}

type Row = { player: number } & Partial<Record<string, number | string>>;

function differ(what: string, found: number | string, expected: number | string): string[] {
  // The retired are let pass only if the app has no way of being out for them. If it has "bowled",
  // the difference is reported.
  const isSame =
    found === expected || Number.isNaN(expected) || (!found && /^retired (hurt|not out)$/.test(`${expected}`));
  return isSame ? [] : [`${what} is ${found}, not ${expected}`];
}
