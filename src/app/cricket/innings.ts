/*
 * Cuts the flat list of ball records into innings and adds up what one innings has brought. The
 * split and the totals are worked out from the records on every call and nothing is kept, so a
 * changed list needs a new call. An InningsTotal can go straight into scoreText.
 */
import {
  type BallRecord,
  credits,
  type Credits,
  type InningsNumber,
  isCounted,
  isWicket,
  type PlayerId,
} from './ball-record.ts';
import { ballsToOvers } from './overs.ts';

/** The records of one innings, in order of entry. */
export type Innings = readonly BallRecord[];

export interface InningsTotal {
  runs: number;
  wickets: number;
  balls: number;
  extras: Omit<Credits, 'bat'>;
}

/**
 * The total isn't in this list: it is found by subtraction, and adding it here as well would count
 * it twice.
 */
const EXTRAS = ['byes', 'legByes', 'wides', 'noBalls', 'penalties'] as const;

export function splitInnings(balls: readonly BallRecord[]): [Innings, Innings, Innings, Innings] {
  return [inningsOf(balls, 1), inningsOf(balls, 2), inningsOf(balls, 3), inningsOf(balls, 4)];
}

export function inningsOf(balls: readonly BallRecord[], number: InningsNumber): Innings {
  return balls.filter((ball) => ball.inningsNumber === number);
}

/** The number of the newest innings that has begun. */
export function lastInnings(balls: readonly BallRecord[]): InningsNumber {
  // Starting at 1 means that a match without balls is in its first innings. The highest number
  // counts, wherever its record stands.
  return balls.reduce<InningsNumber>((last, { inningsNumber }) => (inningsNumber > last ? inningsNumber : last), 1);
}

export function inningsTotal(innings: Innings, ballsPerOver: number): InningsTotal {
  const extras = { total: 0, byes: 0, legByes: 0, wides: 0, noBalls: 0, penalties: 0 };
  const sum: InningsTotal = { runs: 0, wickets: 0, balls: 0, extras };
  for (const ball of innings) {
    const shares = credits(ball);
    sum.runs += shares.total;
    // Whatever wasn't credited to the bat is an extra: 5 runs with 4 off the bat add 1.
    extras.total += shares.total - shares.bat;
    for (const kind of EXTRAS) extras[kind] += shares[kind];
    if (isWicket(ball)) sum.wickets++;
    if (isCounted(ball, ballsPerOver)) sum.balls++;
  }
  return sum;
}

/** "145/7 (20.0/20)", without the last part when no number of overs is set. */
export function scoreText(
  { runs, wickets, balls }: InningsTotal,
  ballsPerOver: number,
  overs?: number | string,
): string {
  return `${runs}/${wickets} (${ballsToOvers(balls, ballsPerOver)}${overs === undefined ? '' : `/${overs}`})`;
}

/** The players who can't bat again in this innings. */
export function outPlayers(innings: Innings): Set<PlayerId> {
  return new Set(innings.filter(isWicket).map((ball) => ball.outPerson));
}
