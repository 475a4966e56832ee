import { type BallRecord, whole } from './ball-record.ts';
import { BALL_TYPES } from './ball-types.ts';

/** A record as it comes from the service or the device: ids may be texts, and empty fields missing. */
export type StoredBall = {
  [Field in keyof BallRecord]?: BallRecord[Field] | (BallRecord[Field] extends number ? string : never);
};

/**
 * Records fit for the scorebook, without the notes on who came in. A ball that was added to an earlier
 * over comes last from the service, and goes back into its over.
 */
export function readBalls(stored: readonly StoredBall[]): BallRecord[] {
  return stored
    .filter(({ ballType }) => ballType !== 'Auto Comment Ball' && ballType !== 'Auto Comment Ball Edit')
    .map((ball) => ({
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
    }))
    .sort((one, other) => one.inningsNumber - other.inningsNumber || one.over - other.over);
}

export function unsavedBalls(balls: readonly BallRecord[]): BallRecord[] {
  return balls.filter((ball) => !ball.isSaved);
}

/**
 * The service's records with what only the device knows: corrections replace, missing balls go where
 * they stood on the device, and balls deleted meanwhile don't come back.
 */
export function mergeDevice(
  service: readonly BallRecord[],
  device: readonly BallRecord[],
  deleted: readonly BallRecord[],
): BallRecord[] {
  const gone = new Set(deleted.map((ball) => ball.clientId));
  const merged = service.filter((ball) => !gone.has(ball.clientId));
  const find = (ball: BallRecord | undefined) => merged.findIndex((other) => other.clientId === ball?.clientId);
  const isKnown = (ball: BallRecord) => find(ball) >= 0;

  device.forEach((ball, index) => {
    if (ball.isSaved || gone.has(ball.clientId)) return;
    if (isKnown(ball)) {
      merged[find(ball)] = ball;
      return;
    }
    const before = find(device.slice(0, index).findLast(isKnown));
    const after = find(device.slice(index + 1).find(isKnown));
    const place = before >= 0 ? before + 1 : after >= 0 ? after : merged.length;
    merged.splice(place, 0, ball);
  });
  return merged;
}

/**
 * Takes the ids that the service gave to the records `sent`, in their order; an empty one was not saved.
 * A record changed while it was on its way learns its id, but has to be sent again.
 */
export function markSaved(
  balls: readonly BallRecord[],
  sent: readonly BallRecord[],
  ids: readonly (number | string | null | undefined)[],
): BallRecord[] {
  const saved = new Map(sent.map((ball, index) => [ball.clientId, { ball, ballId: whole(ids[index] ?? 0) }]));
  return balls.map((ball) => {
    const reply = saved.get(ball.clientId);
    if (!reply?.ballId) return ball;
    return { ...ball, ballId: reply.ballId, isSaved: JSON.stringify(ball) === JSON.stringify(reply.ball) };
  });
}
