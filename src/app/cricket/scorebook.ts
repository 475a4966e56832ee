import type { BallRecord, InningsNumber } from './ball-record.ts';
import { creaseAfter, lastBall, nextBall, NOBODY } from './crease.ts';
import type { Delivery } from './delivery.ts';
import { type Innings, inningsOf, lastInnings } from './innings.ts';
import type { MatchRules } from './match-rules.ts';
import { type ClientIds, type Cursor, newRecord } from './new-record.ts';

/**
 * A match as its scorer keeps it: all records, and what no record tells yet, such as the players who were just chosen.
 * Each entry makes a new book; the old one stays as it was.
 */
export interface Scorebook extends Cursor {
  readonly balls: readonly BallRecord[];
  /** True when the innings was declared, or ended for another reason that the records don't show. */
  readonly inningsEnded?: boolean;
  /** "2X": the innings that goes on after an interruption. */
  readonly continueInning?: 1 | 2;
}

/** A match without its present moment: enough to open a book, or to find the winner. */
export type Played = Pick<Scorebook, 'match' | 'balls'>;

export function openScorebook(balls: readonly BallRecord[], match: MatchRules): Scorebook {
  const continued = match.seriesType === '2X' && continuedInnings(balls);
  return continued ? continueInnings({ balls, match }, continued) : resumeInnings({ balls, match }, lastInnings(balls));
}

/** "2X": the innings that goes on after an interruption. It has later balls than the beginning of the other innings. */
function continuedInnings(balls: readonly BallRecord[]): 1 | 2 | undefined {
  const scored = balls.filter(({ clientId, ballRequestFrom }) => clientId && ballRequestFrom !== 'AddBallApp');
  const [first, second] = ([1, 2] as const).map((number) => inningsOf(scored, number).map((ball) => ball.clientId));
  const latest = Math.max(...first!);
  if (latest < Math.min(...second!)) return undefined;
  return latest > Math.max(...second!) ? 1 : 2;
}

/** Opens an innings after its last record. */
export function resumeInnings({ balls, match }: Played, inningsNumber: InningsNumber): Scorebook {
  const innings = inningsOf(balls, inningsNumber);
  return { match, balls, inningsNumber, over: innings.at(-1)?.over ?? 0, crease: creaseAfter(innings, match) };
}

/** "2X": goes on with an innings that was interrupted for the other side's. */
export function continueInnings(book: Played, continueInning: 1 | 2): Scorebook {
  return { ...resumeInnings(book, continueInning), continueInning };
}

export function startInnings({ match, balls }: Scorebook, inningsNumber: InningsNumber): Scorebook {
  return { match, balls, inningsNumber, over: 0, crease: NOBODY };
}

/** For an innings that was begun by mistake: goes on with the one before. */
export function leaveInnings(book: Scorebook): Scorebook {
  return resumeInnings(book, (book.inningsNumber - 1) as InningsNumber);
}

export function currentInnings({ balls, inningsNumber }: Scorebook): Innings {
  return inningsOf(balls, inningsNumber);
}

export function addBall(book: Scorebook, delivery: Delivery, newId: ClientIds): Scorebook {
  const { wicket, pitchMap = '', ...entered } = delivery;
  const innings = currentInnings(book);
  const isBowled = delivery.ballType !== 'No Count Ball';
  const record = newRecord(book, newId, {
    ball: isBowled ? nextBall(innings, book.over, book.match.ballsPerOver) : lastBall(innings, book.over),
    ...entered,
    ...wicket,
    pitchMap,
    noBallCustomRuns: book.match.runsForNoBall ?? 1,
  });
  return { ...book, balls: [...book.balls, record], crease: creaseAfter([...innings, record], book.match) };
}
