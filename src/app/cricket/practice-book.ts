import type { PlayerId } from './ball-record.ts';
import type { ClientIds } from './new-record.ts';
import { type PracticeBallRecord, practiceBowling } from './practice-balls.ts';

/**
 * A practice session as its coach scores it: its balls, and the players who take part now. Two batsmen share the net,
 * the bowlers take turns. Each entry gives a new book; every figure is read from the balls.
 */
export interface PracticeBook {
  readonly balls: readonly PracticeBallRecord[];
  /** 0 for an empty place. Who fills the first place goes on strike. */
  readonly batsmen: readonly [PlayerId, PlayerId];
  /** The batsman who faces the next ball; only the coach changes it. */
  readonly striker: PlayerId;
  /** The bowlers, in the order of their turns. */
  readonly bowlers: readonly NetBowler[];
  /** The bowler of the next ball; 0 for nobody. */
  readonly bowler: PlayerId;
}

/** Only balls later than `after` count for this bowler: a player who was taken out and comes back begins at 0. */
interface NetBowler {
  player: PlayerId;
  after: number;
}

/** What the coach enters for a ball. */
export type PracticeDelivery = Pick<PracticeBallRecord, 'ballType'> &
  Partial<Pick<PracticeBallRecord, 'runs' | 'direction' | 'comment' | 'outMethod' | 'pitchMap'>>;

const EMPTY: PracticeBook = { balls: [], batsmen: [0, 0], striker: 0, bowlers: [], bowler: 0 };

/** Goes on after the last ball. Players of `before` who are in no ball yet stay. */
export function openPractice(balls: readonly PracticeBallRecord[], before = EMPTY): PracticeBook {
  const last = balls.at(-1);
  const bowlers = before.bowlers.map(({ player }) => ({ player, after: 0 }));
  if (!last) return { ...before, balls, bowlers };
  const waiting = last.runner ?? before.batsmen[1];
  const batsmen = [last.batsman, waiting === last.batsman ? 0 : waiting] as const;
  for (const { bowler } of balls) {
    const isListed = bowlers.some(({ player }) => player === bowler);
    // A player who bats now no longer bowls.
    if (!isListed && !batsmen.includes(bowler)) bowlers.push({ player: bowler, after: 0 });
  }
  return { balls, batsmen, striker: last.batsman, bowlers, bowler: last.bowler };
}

/**
 * Takes the balls that were read again. The players stay as the coach has chosen them, unless somebody has scored
 * further balls meanwhile.
 */
export function renewPractice(book: PracticeBook, balls: readonly PracticeBallRecord[]): PracticeBook {
  const isSame = balls.at(-1)?.clientId === book.balls.at(-1)?.clientId;
  return isSame ? { ...book, balls } : openPractice(balls, book);
}

/** The new batsman takes the first empty place. */
export function addBatsman(book: PracticeBook, player: PlayerId): PracticeBook {
  const [first, second] = book.batsmen;
  return first ? { ...book, batsmen: [first, player] } : { ...book, batsmen: [player, second], striker: player };
}

/** The other batsman faces the balls until somebody is chosen for the empty place. */
export function removeBatsman(book: PracticeBook, player: PlayerId): PracticeBook {
  const [first, second] = book.batsmen;
  const batsmen = [first === player ? 0 : first, second === player ? 0 : second] as const;
  return { ...book, batsmen, striker: batsmen[0] || batsmen[1] };
}

export function takeStrike(book: PracticeBook, striker: PlayerId): PracticeBook {
  return { ...book, striker };
}

export function addBowler(book: PracticeBook, player: PlayerId): PracticeBook {
  const after = Math.max(0, ...book.balls.map(({ clientId }) => clientId));
  return { ...book, bowlers: [...book.bowlers, { player, after }], bowler: player };
}

/** When the player was to bowl the next ball, the next bowler takes his turn. */
export function removeBowler(book: PracticeBook, player: PlayerId): PracticeBook {
  const bowlers = book.bowlers.filter((bowler) => bowler.player !== player);
  const bowler = book.bowler === player ? nextBowler(book, player) : book.bowler;
  return { ...book, bowlers, bowler: bowler === player ? 0 : bowler };
}

export function takeBall(book: PracticeBook, bowler: PlayerId): PracticeBook {
  return { ...book, bowler };
}

export function addPracticeBall(book: PracticeBook, delivery: PracticeDelivery, newId: ClientIds): PracticeBook {
  const { ballType, runs = 0, direction, comment = '', outMethod, pitchMap } = delivery;
  const { batsmen, striker, bowler } = book;
  const isWicket = ballType === 'wicket';
  const ball: PracticeBallRecord = {
    ballId: 0,
    inningsNumber: 1,
    runs,
    ballType,
    batsman: striker,
    runner: batsmen.find((player) => player && player !== striker),
    bowler,
    direction,
    comment,
    outMethod,
    outPerson: isWicket ? striker : undefined,
    wicketTaker1: isWicket ? bowler : undefined,
    isSaved: false,
    clientId: newId(),
    pitchMap,
  };
  return { ...book, balls: [...book.balls, ball], bowler: nextBowler(book, bowler) };
}

/** Removes a ball; its bowler bowls again. */
export function takeBack(book: PracticeBook, clientId: number): PracticeBook {
  const ball = book.balls.find((ball) => ball.clientId === clientId);
  if (!ball) return book;
  const isListed = book.bowlers.some(({ player }) => player === ball.bowler);
  const balls = book.balls.filter((other) => other !== ball);
  return { ...book, balls, bowler: isListed ? ball.bowler : book.bowler };
}

/** Adds a comment to those of the last ball. */
export function commentPracticeBall(book: PracticeBook, comment: string): PracticeBook {
  const last = book.balls.at(-1);
  if (!last) return book;
  const told = last.comment ? `${last.comment};${comment}` : comment;
  return { ...book, balls: [...book.balls.slice(0, -1), { ...last, comment: told, isSaved: false }] };
}

export function bowlingTable({ balls, bowlers }: PracticeBook) {
  return bowlers.map(({ player, after }) => {
    const counted = balls.filter(({ clientId }) => clientId > after);
    return { player, ...practiceBowling(counted, player) };
  });
}

/** All balls that the batsman on strike has faced. */
export function facedBalls({ balls, striker }: PracticeBook): readonly PracticeBallRecord[] {
  return balls.filter(({ batsman }) => batsman === striker);
}

function nextBowler({ bowlers }: PracticeBook, bowler: PlayerId): PlayerId {
  const turn = bowlers.findIndex(({ player }) => player === bowler);
  return turn < 0 ? bowler : bowlers[(turn + 1) % bowlers.length]!.player;
}
