import type { BallRecord, PlayerId } from './ball-record.ts';
import { type Crease, lastBall, lastBowler, NOBODY } from './crease.ts';
import { type ClientIds, newRecord } from './new-record.ts';
import { currentInnings, type Scorebook } from './scorebook.ts';

/** Adds the comment to the innings' last ball; without a ball it becomes a comment on the match. */
export function commentBall(book: Scorebook, comment: string, newId: ClientIds): Scorebook {
  const last = currentInnings(book).at(-1);
  if (!last) return commentMatch(book, comment, newId);
  return { ...book, balls: book.balls.map((ball) => (ball === last ? { ...ball, comment, isSaved: false } : ball)) };
}

export function commentMatch(book: Scorebook, comment: string, newId: ClientIds): Scorebook {
  const last = currentInnings(book).at(-1);
  const record = newRecord(book, newId, {
    ball: last?.over === book.over ? last.ball : 0,
    bowler: book.crease.bowler || lastBowler(book.balls),
    comment,
    ballRequestFrom: 'MatchlevelCommentApp',
  });
  return { ...book, balls: [...book.balls, record] };
}

type CreasePlace = keyof Crease;

/** Tells the service, and so the spectators, which player comes in. The note is sent, but not kept on the device. */
export function arrivalNote(book: Scorebook, place: CreasePlace, name: string, newId: ClientIds): BallRecord {
  const ball = place === 'bowler' || book.balls.length === 0 ? 0 : lastBall(currentInnings(book), book.over);
  return note(book, place, book.crease[place], name, newId, { ball, previousPlayerId: 0 });
}

/** A player who was entered by mistake, and the right one. */
export interface Replacement {
  place: CreasePlace;
  wrong: PlayerId;
  right: PlayerId;
  name: string;
  /** For a bowler: which overs are corrected. */
  overs?: 'currentOver' | 'allOvers';
}

/**
 * The notes that correct a wrongly entered player: one where the batsman came in, or one for each over of the bowler.
 * `before` is the book with the wrong player still in it.
 */
export function replacementNotes(
  before: Scorebook,
  { place, wrong, right, name, overs = 'allOvers' }: Replacement,
  newId: ClientIds,
): BallRecord[] {
  const innings = currentInnings(before);
  const theirs = innings.filter((ball) => ball[place] === wrong && (overs === 'allOvers' || ball.over === before.over));
  const arrivals = theirs.filter((ball, index) => ball.over !== theirs[index - 1]?.over);
  const now = { over: before.over, ball: lastBall(innings, before.over) };
  const replaced = place === 'bowler' && arrivals.length ? arrivals : [arrivals[0] ?? now];
  return replaced.map(({ over, ball }) =>
    note(before, place, right, name, newId, {
      over,
      ball: place === 'bowler' ? 0 : Math.max(0, ball - 1),
      ballType: 'Auto Comment Ball Edit',
      previousPlayerId: wrong,
    }),
  );
}

function note(
  book: Scorebook,
  place: CreasePlace,
  player: PlayerId,
  name: string,
  newId: ClientIds,
  fields: Partial<BallRecord>,
): BallRecord {
  return newRecord({ ...book, crease: { ...NOBODY, [place]: player } }, newId, {
    ballType: 'Auto Comment Ball',
    comment: `${name}, ${place === 'bowler' ? 'comes into the attack' : 'comes to the crease.'}`,
    ballRequestFrom: 'PlayerDetailsApp',
    ...fields,
  });
}
