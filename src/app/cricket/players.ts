import type { PlayerId } from './ball-record.ts';
import { isDelivery } from './ball-types.ts';
import { ballsLeft, currentOver, lastBall, lastBowler, nextBall, overComplete, swapEnds, without } from './crease.ts';
import { outPlayers } from './innings.ts';
import { previousBowler } from './live-figures.ts';
import { type ClientIds, newRecord } from './new-record.ts';
import { currentInnings, type Scorebook } from './scorebook.ts';
import { RETIRED } from './wickets.ts';

/** The players who can come in. Retired players, who may come back, stand last. */
export function mayBat(book: Scorebook, side: readonly PlayerId[]): PlayerId[] {
  const innings = currentInnings(book);
  const out = outPlayers(innings);
  const retired = new Set(innings.filter((ball) => ball.outMethod === RETIRED).map((ball) => ball.outPerson));
  const { batsman, runner } = book.crease;
  const left = side.filter((player) => !out.has(player) && player !== batsman && player !== runner);
  return [...left.filter((player) => !retired.has(player)), ...left.filter((player) => retired.has(player))];
}

/**
 * The players who may be the right one in place of `wrong`: nobody who has batted together with him. Otherwise the runs of
 * the two could never be told apart again.
 */
export function mayReplace(book: Scorebook, side: readonly PlayerId[], wrong: PlayerId): PlayerId[] {
  const together = currentInnings(book).filter(({ batsman, runner }) => batsman === wrong || runner === wrong);
  return mayBat(book, side).filter((player) =>
    together.every(({ batsman, runner }) => batsman !== player && runner !== player),
  );
}

/**
 * The players who can bowl, the bowler from the other end first. Only in "100b" may the bowler of the last over go on.
 */
export function mayBowl(book: Scorebook, side: readonly PlayerId[]): PlayerId[] {
  const innings = currentInnings(book);
  const last = lastBowler(innings);
  const previous = previousBowler(innings, book.crease.bowler);
  const first = side.filter((player) => player === previous && player !== last);
  const others = side.filter((player) => player !== last || book.match.seriesType === '100b');
  return [...new Set([...first, ...others])];
}

export function chooseBatsman(book: Scorebook, place: 'batsman' | 'runner', player: PlayerId): Scorebook {
  return { ...book, crease: { ...book.crease, [place]: player } };
}

/**
 * After a complete over this begins the next one, with the batsmen at the other ends. When a bowler retired during an
 * over, only the bowler changes.
 */
export function chooseBowler(book: Scorebook, bowler: PlayerId): Scorebook {
  const finished = overComplete(currentInnings(book), book.over, book.match.ballsPerOver);
  const crease = finished ? swapEnds(book.crease) : book.crease;
  return { ...book, over: book.over + (finished ? 1 : 0), crease: { ...crease, bowler } };
}

export function swapBatsmen(book: Scorebook): Scorebook {
  return { ...book, crease: swapEnds(book.crease) };
}

/**
 * For "+1 Ball", when the umpire has miscounted the over: the same bowler goes on. When the next over has been begun too
 * early, this leads back to the one before. An over that was ended early goes on where it was, without its fillers.
 */
export function addBallToOver(book: Scorebook): Scorebook {
  const innings = currentInnings(book);
  const over = innings.at(-1)?.over ?? book.over;
  const fillers = currentOver(innings, over).filter(({ ballType }) => ballType === 'Bowler Count Ball');
  // Without fillers the list stays the same one, which tells that no ball has changed.
  const balls = fillers.length ? book.balls.filter((ball) => !fillers.includes(ball)) : book.balls;
  const crease = { ...book.crease, bowler: lastBowler(innings) };
  return { ...book, balls, over, crease: over < book.over ? swapEnds(crease) : crease };
}

/** Ends the over early. Fillers take the place of its missing balls, unless the over has no ball at all. */
export function endOver(book: Scorebook, newId: ClientIds): Scorebook {
  const innings = currentInnings(book);
  const { over, match } = book;
  const begun = currentOver(innings, over).some((ball) => isDelivery(ball.ballType));
  const next = nextBall(innings, over, match.ballsPerOver);
  const fillers = Array.from({ length: begun ? ballsLeft(innings, over, match.ballsPerOver) : 0 }, (_, index) =>
    newRecord(book, newId, {
      ball: Math.min(next + index, match.ballsPerOver),
      ballType: 'Bowler Count Ball',
      bowler: book.crease.bowler || lastBowler(innings),
      ballRequestFrom: 'BowlerCountBallsApp',
    }),
  );
  return { ...book, balls: [...book.balls, ...fillers], crease: { ...book.crease, bowler: 0 } };
}

export function retireBowler(book: Scorebook): Scorebook {
  return { ...book, crease: { ...book.crease, bowler: 0 } };
}

/**
 * Writes on the innings' last record that the player retired. When there is no record, or it has a wicket, this makes a
 * new one.
 */
export function retireBatsman(book: Scorebook, player: PlayerId, newId: ClientIds): Scorebook {
  const innings = currentInnings(book);
  const last = innings.at(-1);
  const retired = { outPerson: player, outMethod: RETIRED, isSaved: false } as const;
  const balls =
    last && !last.outPerson
      ? book.balls.map((ball) => (ball === last ? { ...ball, ...retired } : ball))
      : [...book.balls, newRecord(book, newId, { ball: lastBall(innings, book.over), ...retired })];
  return { ...book, balls, crease: without(player, book.crease) };
}
