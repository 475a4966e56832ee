import type { BallRecord, PlayerId } from './ball-record.ts';
import type { Crease } from './crease.ts';
import { type ExtrasResult, extrasDelivery } from './delivery.ts';
import type { Match } from './match.ts';
import { resumeInnings, type Scorebook } from './scorebook.ts';

/** Another kind of ball or other runs. Players, wicket, comment and placement stay. */
export function editBall(ball: BallRecord, entered: ExtrasResult, match: Match): BallRecord {
  const noBallCustomRuns = match.runsForNoBall ?? 1;
  return changed(ball, { ...extrasDelivery(entered, match), noBallCustomRuns, ballRequestFrom: 'EditBallApp' });
}

export function swapPlayers(ball: BallRecord): BallRecord {
  return changed(ball, { batsman: ball.runner, runner: ball.batsman, ballRequestFrom: 'SwapPlayersApp' });
}

export function changeBowler(ball: BallRecord, bowler: PlayerId): BallRecord {
  return changed(withBowler(ball, bowler), { ballRequestFrom: 'ChangeBowlerApp' });
}

/**
 * Puts a missed ball in its place: before the last record of its number, else where its over has got to.
 * The others keep their numbers.
 */
export function insertBall(balls: readonly BallRecord[], added: BallRecord): BallRecord[] {
  const isOfInnings = (ball: BallRecord) => ball.inningsNumber === added.inningsNumber;
  const isEarlier = (ball: BallRecord) =>
    ball.over < added.over || (ball.over === added.over && ball.ball <= added.ball);

  const sameNumber = balls.findLastIndex(
    (ball) => isOfInnings(ball) && ball.over === added.over && ball.ball === added.ball,
  );
  const before = balls.findLastIndex((ball) => isOfInnings(ball) && isEarlier(ball));
  const after = balls.findIndex(isOfInnings);
  const place = [sameNumber, before + 1 || -1, after, balls.length].find((index) => index >= 0)!;
  return balls.toSpliced(place, 0, added);
}

/** Takes edited records over. Unless they tell another story of the crease, what the scorer has set since stands. */
export function replaceBalls(book: Scorebook, balls: readonly BallRecord[], match: Match): Scorebook {
  const was = resumeInnings(book.balls, book.inningsNumber, match);
  const { over, crease } = resumeInnings(balls, book.inningsNumber, match);
  const unmoved = over === was.over && isSameCrease(crease, was.crease);
  return { ...book, balls, ...(!unmoved && { over, crease }) };
}

/** A batsman was entered wrongly: all he did in this innings is the other's. */
export function replaceBatsman(book: Scorebook, wrong: PlayerId, right: PlayerId): Scorebook {
  const corrected = (player: PlayerId) => (player === wrong ? right : player);
  const places = <Place extends { batsman: PlayerId; runner: PlayerId }>(place: Place) => ({
    ...place,
    batsman: corrected(place.batsman),
    runner: corrected(place.runner),
  });
  const balls = correct(
    book,
    (ball) => ball.batsman === wrong || ball.runner === wrong,
    (ball) => changed(places(ball), { outPerson: corrected(ball.outPerson) }),
  );
  return { ...book, balls, crease: places(book.crease) };
}

/** A bowler was entered wrongly, in the current over or ever since this innings began. */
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

/** Wickets and catches go with the ball; a run out stays with its fielders. */
function withBowler(ball: BallRecord, bowler: PlayerId): BallRecord {
  const taker = (player: PlayerId) => (player && player === ball.bowler && ball.outMethod !== 'ro' ? bowler : player);
  return { ...ball, bowler, wicketTaker1: taker(ball.wicketTaker1), wicketTaker2: taker(ball.wicketTaker2) };
}

/** Only this innings: its players and overs come up again in another one of the same side. */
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
