import { type BallRecord, isBowlersWicket, type PlayerId } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import { type Crease, overComplete } from './crease.ts';
import { type ExtrasResult, extrasDelivery } from './delivery.ts';
import type { Innings } from './innings.ts';
import type { ExtrasWorth } from './match-rules.ts';
import { type ClientIds, newRecord, type Place } from './new-record.ts';
import { currentInnings, resumeInnings, type Scorebook } from './scorebook.ts';
import { RETIRED } from './wickets.ts';

/**
 * Removes the innings' newest record, and the fillers after it when the over was ended early. It removes nothing when
 * an innings was ended by hand or a batsman retired after that record: then it takes back only this.
 */
export function undo(book: Scorebook): { book: Scorebook; removed: Innings } {
  if (book.inningsEnded) return { book: { ...book, inningsEnded: false }, removed: [] };
  const innings = currentInnings(book);
  const last = innings.at(-1);
  // A retirement that has a record of its own is removed with it, like a ball.
  const isOwnRecord = last?.ballType === 'No Count Ball' && !last.comment;
  if (last?.outMethod === RETIRED && !isOwnRecord) {
    const { batsman, runner, outPerson } = last;
    const partner = outPerson === batsman ? runner : batsman;
    const place = book.crease.batsman === partner ? 'runner' : 'batsman';
    const stayed = { ...last, outPerson: 0, outMethod: '', isSaved: false } as const;
    const balls = book.balls.map((ball) => (ball === last ? stayed : ball));
    return { book: { ...book, balls, crease: { ...book.crease, [place]: outPerson } }, removed: [] };
  }

  let newest = innings.length - 1;
  while (newest > 0 && innings[newest]!.ballType === 'Bowler Count Ball') newest--;
  const removed = innings.slice(newest);
  const [undone] = removed;
  if (!undone) return { book, removed };

  const balls = book.balls.filter((ball) => !removed.includes(ball));
  const isComment = undone.ballType === 'No Count Ball' && !undone.outPerson;
  if (isComment && removed.length === 1) return { book: { ...book, balls }, removed };

  const { over, batsman, runner } = undone;
  const bowler = overComplete(innings.slice(0, newest), over, book.match.ballsPerOver) ? 0 : undone.bowler;
  return { book: { ...book, balls, over, crease: { batsman, runner, bowler } }, removed };
}

/** Changes the kind and the runs of a ball. Players, wicket, comment and placement stay. */
export function editBall(ball: BallRecord, entered: ExtrasResult, match: ExtrasWorth): BallRecord {
  const noBallCustomRuns = match.runsForNoBall ?? 1;
  return changed(ball, { ...extrasDelivery(entered, match), noBallCustomRuns, ballRequestFrom: 'EditBallApp' });
}

/**
 * Whoever faced the ball was bowled or caught, too, as long as it is the newest one: after a later ball the other batsman
 * has stayed in.
 */
export function swapPlayers(ball: BallRecord, isNewest = false): BallRecord {
  const { batsman, runner } = ball;
  const outPerson = isNewest && isBowlersWicket(ball) && ball.outPerson === batsman ? runner : ball.outPerson;
  return changed(ball, { batsman: runner, runner: batsman, outPerson, ballRequestFrom: 'SwapPlayersApp' });
}

export function changeBowler(ball: BallRecord, bowler: PlayerId): BallRecord {
  return changed(withBowler(ball, bowler), { ballRequestFrom: 'ChangeBowlerApp' });
}

/** A ball that the scorer forgot to enter; `cursor` tells its over and players. */
export function missedBall(
  cursor: Place & { match: ExtrasWorth },
  ball: number,
  entered: ExtrasResult,
  newId: ClientIds,
): BallRecord {
  return newRecord(cursor, newId, {
    ...extrasDelivery(entered, cursor.match),
    ball,
    noBallCustomRuns: cursor.match.runsForNoBall ?? 1,
    ballRequestFrom: 'AddBallApp',
  });
}

/**
 * Inserts the ball before the last record with the same number, or where its number belongs. The numbers of the other
 * balls stay.
 */
export function insertBall(balls: readonly BallRecord[], added: BallRecord): BallRecord[] {
  const inInnings = (ball: BallRecord) => ball.inningsNumber === added.inningsNumber;
  const lead = (ball: BallRecord) => ball.over - added.over || ball.ball - added.ball;

  const same = balls.findLastIndex((ball) => inInnings(ball) && lead(ball) === 0);
  const earlier = balls.findLastIndex((ball) => inInnings(ball) && lead(ball) < 0);
  const first = balls.findIndex(inInnings);
  const place = same >= 0 ? same : earlier >= 0 ? earlier + 1 : first >= 0 ? first : balls.length;
  return balls.toSpliced(place, 0, added);
}

/**
 * Counts the balls of each over again, since a correction may have changed how many it has: as many as belong to the
 * over get numbers within it, and those beyond get higher ones. Fillers stay only where a ball is still missing.
 */
export function recountOvers(balls: readonly BallRecord[], ballsPerOver: number): BallRecord[] {
  const counts = new Map<string, number>();
  return balls.flatMap((record) => {
    const { inningsNumber, over, ballType } = record;
    const { inOver } = ballRule(ballType);
    const key = `${inningsNumber}-${over}`;
    const place = (counts.get(key) ?? 0) + 1;
    const isBeyond = place > ballsPerOver;
    if (isBeyond && ballType === 'Bowler Count Ball') return [];
    if (inOver) counts.set(key, place);
    if (isBeyond && !inOver) return record;
    const ball = isBeyond ? Math.max(record.ball, ballsPerOver + 1) : Math.min(record.ball, ballsPerOver);
    return ball === record.ball ? record : changed(record, { ball });
  });
}

/** The fillers that went when `before` became `after`. */
export function droppedFillers(before: readonly BallRecord[], after: readonly BallRecord[]): BallRecord[] {
  return before.filter((record) => record.ballType === 'Bowler Count Ball' && !after.includes(record));
}

/** Adds where the ball pitched and where it was hit, when the scorer enters this after the ball. */
export function placeBall(
  book: Scorebook,
  clientId: number,
  placement: Pick<BallRecord, 'direction' | 'pitchMap'>,
): Scorebook {
  const balls = book.balls.map((ball) => (ball.clientId === clientId ? changed(ball, placement) : ball));
  return { ...book, balls };
}

/**
 * Takes the edited records into the book. The players at the crease stay as the scorer has chosen them, unless the
 * edited records end with other players.
 */
export function replaceBalls(book: Scorebook, balls: readonly BallRecord[]): Scorebook {
  const was = resumeInnings(book, book.inningsNumber);
  const { over, crease } = resumeInnings({ ...book, balls }, book.inningsNumber);
  const unmoved = over === was.over && isSameCrease(crease, was.crease);
  return { ...book, balls, ...(!unmoved && { over, crease }) };
}

/** Corrects a wrongly entered batsman: everything that he did in this innings now belongs to the right one. */
export function replaceBatsman(book: Scorebook, wrong: PlayerId, right: PlayerId): Scorebook {
  const corrected = (player: PlayerId) => (player === wrong ? right : player);
  const places = <Place extends { batsman: PlayerId; runner: PlayerId }>(place: Place) => ({
    ...place,
    batsman: corrected(place.batsman),
    runner: corrected(place.runner),
  });
  const balls = correct(
    book,
    (ball) => [ball.batsman, ball.runner, ball.outPerson].includes(wrong),
    (ball) => changed(places(ball), { outPerson: corrected(ball.outPerson) }),
  );
  return { ...book, balls, crease: places(book.crease) };
}

/** Corrects a wrongly entered bowler, in the current over or in the whole innings. */
export function replaceBowler(
  book: Scorebook,
  wrong: PlayerId,
  right: PlayerId,
  overs: 'currentOver' | 'allOvers',
): Scorebook {
  const balls = correct(
    book,
    (ball) => ball.bowler === wrong && (overs === 'allOvers' || ball.over === book.over),
    (ball) => changed(withBowler(ball, right), {}),
  );
  const bowler = book.crease.bowler === wrong ? right : book.crease.bowler;
  return { ...book, balls, crease: { ...book.crease, bowler } };
}

/**
 * A wicket that belonged to the wrong bowler now belongs to the right one, also as the catcher in "caught and bowled".
 * In a run out the record names only fielders, who stay.
 */
function withBowler(ball: BallRecord, bowler: PlayerId): BallRecord {
  if (ball.outMethod === 'ro') return { ...ball, bowler };
  const corrected = (taker: PlayerId) => (taker && taker === ball.bowler ? bowler : taker);
  const { wicketTaker1, wicketTaker2 } = ball;
  return { ...ball, bowler, wicketTaker1: corrected(wicketTaker1), wicketTaker2: corrected(wicketTaker2) };
}

/** Changes this innings only: the side's other innings has the same players and over numbers. */
function correct(
  book: Scorebook,
  isWrong: (ball: BallRecord) => boolean,
  fix: (ball: BallRecord) => BallRecord,
): BallRecord[] {
  return book.balls.map((ball) => (ball.inningsNumber === book.inningsNumber && isWrong(ball) ? fix(ball) : ball));
}

function changed(ball: BallRecord, change: Partial<BallRecord>): BallRecord {
  return { ...ball, ...change, isSaved: false };
}

function isSameCrease(one: Crease, other: Crease): boolean {
  return one.batsman === other.batsman && one.runner === other.runner && one.bowler === other.bowler;
}
