import { type BallRecord, isNote, keyOf, whole } from './ball-record.ts';
import { BALL_TYPES, ballRule } from './ball-types.ts';
import { insertBall } from './corrections.ts';

/** The fields of a ball, in a match or in the nets, that matter for sending it. */
type Sendable = Pick<BallRecord, 'ballId' | 'clientId' | 'isSaved'>;

/** A record as the service or the device has it: ids may be texts, and empty fields may be missing. */
export type StoredBall = {
  [Field in keyof BallRecord]?: BallRecord[Field] | (BallRecord[Field] extends number ? string : never);
};

/**
 * Reads the service's records for the scorebook, without the notes on new players. The service lists balls as they
 * arrived: a ball that was sent twice stands too late there, so the balls are sorted.
 */
export function readBalls(stored: readonly StoredBall[]): BallRecord[] {
  return inPlayOrder(stored.filter((ball) => !isNote(ball)).map(readBall));
}

export function inPlayOrder(records: readonly BallRecord[]): BallRecord[] {
  const balls = records.toSorted(byPlace);
  const isAdded = ({ ballRequestFrom }: BallRecord) => ballRequestFrom === 'AddBallApp';
  const scored = balls.filter((ball) => !isAdded(ball));
  return balls.filter(isAdded).reduce(insertBall, scored);
}

/** A wide and the ball that is bowled again have the same number. The time in `clientId` tells which came first. */
function byPlace(one: BallRecord, other: BallRecord): number {
  return (
    one.inningsNumber - other.inningsNumber ||
    one.over - other.over ||
    one.ball - other.ball ||
    one.clientId - other.clientId
  );
}

function readBall(ball: StoredBall): BallRecord {
  return {
    ...(ball as BallRecord),
    ballType: ball.ballType && Object.hasOwn(BALL_TYPES, ball.ballType) ? ball.ballType : 'No Count Ball',
    ballId: whole(ball.ballId),
    inningsNumber: (whole(ball.inningsNumber) || 1) as BallRecord['inningsNumber'],
    over: whole(ball.over),
    ball: whole(ball.ball),
    batsman: whole(ball.batsman),
    runner: whole(ball.runner),
    bowler: whole(ball.bowler),
    outMethod: ball.outMethod ?? '',
    outPerson: whole(ball.outPerson),
    wicketTaker1: whole(ball.wicketTaker1),
    wicketTaker2: whole(ball.wicketTaker2),
    clientId: whole(ball.clientId),
    isSaved: Boolean(ball.isSaved),
  };
}

export function unsavedBalls<Ball extends Sendable>(balls: readonly Ball[]): Ball[] {
  return balls.filter((ball) => !ball.isSaved);
}

/**
 * Joins the service's records with what only the device knows: corrections, unsaved balls and their order. Balls that
 * this scorer has deleted stay away, and a ball that another scorer added comes after the ball it followed.
 */
export function mergeDevice(
  service: readonly StoredBall[],
  device: readonly StoredBall[],
  deleted: readonly BallRecord[],
): BallRecord[] {
  const own = device.map(readBall);
  const isOwn = new Set(own.map(keyOf));
  const saved = new Map<number, BallRecord>();
  const added = new Map<number, BallRecord[]>();
  let last = 0;
  for (const ball of readBalls(service)) {
    if (isOwn.has(keyOf(ball))) saved.set((last = keyOf(ball)), ball);
    else if (added.has(last)) added.get(last)!.push(ball);
    else added.set(last, [ball]);
  }

  const gone = new Set(deleted.map(keyOf));
  const newest = (ball: BallRecord) => (ball.isSaved ? saved.get(keyOf(ball)) : ball) ?? [];
  const addedAfter = (name: number) => added.get(name) ?? [];
  return [addedAfter(0), ...own.flatMap((ball) => [newest(ball), addedAfter(keyOf(ball))])]
    .flat()
    .filter((ball) => !gone.has(keyOf(ball)));
}

/**
 * Takes what the scorer has edited and deleted into the book's `balls`. `before` are those with which he began. All
 * others stay as they are in the book: meanwhile the service may have saved some, and another phone may have corrected
 * some.
 */
export function takeEdited(
  balls: readonly BallRecord[],
  before: readonly BallRecord[],
  edited: readonly BallRecord[],
  deleted: readonly BallRecord[],
): BallRecord[] {
  const untouched = new Set(before);
  const own = edited.map((ball) => (untouched.has(ball) ? { ...ball, isSaved: true } : ball));
  return mergeDevice(balls, own, deleted);
}

/**
 * This phone's balls, `device`, that another one has scored as well, so that they are in `merged` twice. A wide doesn't
 * tell, since the ball that is bowled again has the same number; nor does a forgotten ball that was added later.
 */
export function scoredTwice(merged: readonly BallRecord[], device: readonly StoredBall[]): BallRecord[] {
  const isOwn = ownOf(device);
  const counted = merged.filter((ball) => ballRule(ball.ballType).inOver && ball.ballRequestFrom !== 'AddBallApp');
  const others = new Set(counted.filter((ball) => !isOwn(ball)).map(placeOf));
  return counted.filter((ball) => isOwn(ball) && others.has(placeOf(ball)));
}

/**
 * Whether other phones have scored each unsent ball of this one, too, and with the same result. When two wides have the
 * same number here, they need two as well.
 */
export function othersHaveAll(merged: readonly BallRecord[], device: readonly StoredBall[]): boolean {
  const isOwn = ownOf(device);
  const kinds = (balls: BallRecord[]) =>
    balls.map((ball) => [placeOf(ball), ball.ballType, ball.outMethod, whole(ball.runs)].join());
  const own = kinds(merged.filter(isOwn));
  const others = kinds(merged.filter((ball) => !isOwn(ball)));
  const count = (list: string[], kind: string) => list.filter((other) => other === kind).length;
  const unsent = kinds(unsavedBalls(merged));
  return unsent.length > 0 && unsent.every((kind) => count(others, kind) >= count(own, kind));
}

function ownOf(device: readonly StoredBall[]) {
  const keys = new Set(device.map((ball) => keyOf(readBall(ball))));
  return (ball: BallRecord) => keys.has(keyOf(ball));
}

const placeOf = ({ inningsNumber, over, ball }: BallRecord) => [inningsNumber, over, ball].join();

/**
 * Writes the service's `ids` into the records `sent`, in the same order; an empty id means "not saved". A record that
 * was changed while it was on its way gets its id, but is sent again.
 */
export function markSaved<Ball extends Sendable>(
  balls: readonly Ball[],
  sent: readonly Ball[],
  ids: readonly (number | string | null | undefined)[],
): Ball[] {
  const saved = new Map(sent.map((ball, index) => [keyOf(ball), { ball, ballId: whole(ids[index] ?? 0) }]));
  return balls.map((ball) => {
    const reply = saved.get(keyOf(ball));
    if (!reply?.ballId) return ball;
    return { ...ball, ballId: reply.ballId, isSaved: JSON.stringify(ball) === JSON.stringify(reply.ball) };
  });
}
