import { type PlayerId, whole } from './ball-record.ts';

export type PracticeBallType = 'shot' | 'dot' | 'noBall' | 'wide' | 'wicket';

/** A ball in the nets, under the service's names. There are no overs and no innings, and nobody runs. */
export interface PracticeBallRecord {
  ballId: number;
  inningsNumber: number;
  /** Of a shot alone; a coach may take some away for a bad one. */
  runs: number;
  ballType: PracticeBallType;
  batsman: PlayerId;
  /** Who waits for his turn, if anybody does. */
  runner?: PlayerId;
  bowler: PlayerId;
  direction?: string;
  /** The shot's name first, then what the coach had to say. */
  comment: string;
  /** A code of the ways to get out. */
  outMethod?: string;
  outPerson?: PlayerId;
  wicketTaker1?: PlayerId;
  isSaved: boolean;
  clientId: number;
  pitchMap?: string;
}

export interface PracticeBatting {
  runs: number;
  balls: number;
  dot: number;
  shot: number;
  wicket: number;
}

export interface PracticeBowling {
  runs: number;
  balls: number;
  noBall: number;
  wide: number;
  wicket: number;
}

/**
 * What a ball counts beside its runs, for who faced it and for who bowled it. There are no legal balls in the nets, and
 * a wicket is the bowler's however it fell.
 */
const COUNTS: Record<PracticeBallType, { batting: Partial<PracticeBatting>; bowling: Partial<PracticeBowling> }> = {
  shot: { batting: { balls: 1, shot: 1 }, bowling: { balls: 1 } },
  dot: { batting: { balls: 1, dot: 1 }, bowling: { balls: 1 } },
  noBall: { batting: { balls: 1 }, bowling: { balls: 1, noBall: 1 } },
  wide: { batting: {}, bowling: { balls: 1, wide: 1 } },
  wicket: { batting: { balls: 1, wicket: 1 }, bowling: { balls: 1, wicket: 1 } },
};

type Balls = readonly Pick<PracticeBallRecord, 'batsman' | 'bowler' | 'runs' | 'ballType'>[];

/** What the player has done with the bat in these balls. */
export function practiceBatting(balls: Balls, player: PlayerId): PracticeBatting {
  const sum: PracticeBatting = { runs: 0, balls: 0, dot: 0, shot: 0, wicket: 0 };
  for (const { batsman, runs, ballType } of balls) if (batsman === player) count(sum, runs, COUNTS[ballType].batting);
  return sum;
}

/** And with the ball. */
export function practiceBowling(balls: Balls, player: PlayerId): PracticeBowling {
  const sum: PracticeBowling = { runs: 0, balls: 0, noBall: 0, wide: 0, wicket: 0 };
  for (const { bowler, runs, ballType } of balls) if (bowler === player) count(sum, runs, COUNTS[ballType].bowling);
  return sum;
}

function count<Figures extends { runs: number }>(sum: Figures, runs: number, counts: Partial<Figures>) {
  sum.runs += runs;
  for (const key of Object.keys(counts) as (keyof Figures)[]) (sum[key] as number) += counts[key] as number;
}

/** The service may write ids and runs as texts. */
export function readPracticeBalls(balls: readonly PracticeBallRecord[]): PracticeBallRecord[] {
  return balls.map((ball) => ({
    ...ball,
    runs: whole(ball.runs),
    batsman: whole(ball.batsman),
    runner: whole(ball.runner) || undefined,
    bowler: whole(ball.bowler),
    clientId: whole(ball.clientId),
    isSaved: true,
  }));
}

/** The service's balls, with what only this phone knows: balls that are still to be sent, and those taken back. */
export function mergePracticeBalls(
  service: readonly PracticeBallRecord[],
  own: readonly PracticeBallRecord[],
  deleted: readonly PracticeBallRecord[],
): PracticeBallRecord[] {
  const unsent = new Map(own.filter(({ isSaved }) => !isSaved).map((ball) => [ball.clientId, ball]));
  const known = new Set(service.map(({ clientId }) => clientId));
  const gone = new Set(deleted.map(({ clientId }) => clientId));
  const added = [...unsent.values()].filter(({ clientId }) => !known.has(clientId));
  return [...service.map((ball) => unsent.get(ball.clientId) ?? ball), ...added].filter(
    ({ clientId }) => !gone.has(clientId),
  );
}
