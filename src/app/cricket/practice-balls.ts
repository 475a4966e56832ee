import { type PlayerId, whole } from './ball-record.ts';

export type PracticeBallType = 'shot' | 'dot' | 'noBall' | 'wide' | 'wicket';

/** A ball in the nets, under the service's names. Here are no overs and no innings, and nobody runs. */
export interface PracticeBallRecord {
  ballId: number;
  inningsNumber: number;
  /** Only shots have runs; the coach may give a bad one minus runs. */
  runs: number;
  ballType: PracticeBallType;
  batsman: PlayerId;
  /** The batsman who waits for his turn, if there is one. */
  runner?: PlayerId;
  bowler: PlayerId;
  direction?: string;
  /** The name of the shot, then the coach's comments. */
  comment: string;
  /** The code of a kind of dismissal. */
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

interface Counts {
  batting: Partial<PracticeBatting>;
  bowling: Partial<PracticeBowling>;
}

/**
 * What a ball adds beside its runs to the figures of its batsman and its bowler. In the nets every ball counts, and
 * every wicket is the bowler's. A ball of an unknown kind counts as nothing.
 */
const COUNTS: Partial<Record<string, Counts>> = {
  shot: { batting: { balls: 1, shot: 1 }, bowling: { balls: 1 } },
  dot: { batting: { balls: 1, dot: 1 }, bowling: { balls: 1 } },
  noBall: { batting: { balls: 1 }, bowling: { balls: 1, noBall: 1 } },
  wide: { batting: {}, bowling: { balls: 1, wide: 1 } },
  wicket: { batting: { balls: 1, wicket: 1 }, bowling: { balls: 1, wicket: 1 } },
} satisfies Record<PracticeBallType, Counts>;

type Balls = readonly Pick<PracticeBallRecord, 'batsman' | 'bowler' | 'runs' | 'ballType'>[];

/** The player's batting figures in these balls. */
export function practiceBatting(balls: Balls, player: PlayerId): PracticeBatting {
  const sum: PracticeBatting = { runs: 0, balls: 0, dot: 0, shot: 0, wicket: 0 };
  for (const { batsman, runs, ballType } of balls) if (batsman === player) count(sum, runs, COUNTS[ballType]?.batting);
  return sum;
}

/** The player's bowling figures in these balls. */
export function practiceBowling(balls: Balls, player: PlayerId): PracticeBowling {
  const sum: PracticeBowling = { runs: 0, balls: 0, noBall: 0, wide: 0, wicket: 0 };
  for (const { bowler, runs, ballType } of balls) if (bowler === player) count(sum, runs, COUNTS[ballType]?.bowling);
  return sum;
}

function count<Figures extends { runs: number }>(sum: Figures, runs: number, counts: Partial<Figures> | undefined) {
  if (!counts) return;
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

/** The service's balls, joined with what only this phone knows: unsent balls are added, deleted ones left out. */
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
