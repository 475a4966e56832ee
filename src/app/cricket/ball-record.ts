import { ballRule, type BallType } from './ball-types.ts';
import type { SeriesType } from './series.ts';
import { RETIRED, WICKETS, type WicketType } from './wickets.ts';

/** 0 stands for nobody, -1 for a substitute fielder. */
export type PlayerId = number;

export type InningsNumber = 1 | 2 | 3 | 4;

/**
 * One delivery or scoring event. A match is the list of them in order of entry, and every figure
 * comes from that list. The service stores and returns records under these names.
 */
export interface BallRecord {
  /** The service's id, 0 until it has given one. */
  ballId: number;
  inningsNumber: InningsNumber;
  /** Counted from 0. */
  over: number;
  /** Counted from 1; a ball bowled again has the same number. */
  ball: number;
  /** All runs of the ball, extras included; a text when it comes from a run button. */
  runs: number | string;
  ballType: BallType;
  /** The batsman who faces the ball. */
  batsman: PlayerId;
  /** The non-striker. */
  runner: PlayerId;
  bowler: PlayerId;
  comment: string;
  outMethod: WicketType | typeof RETIRED | '';
  outPerson: PlayerId;
  wicketTaker1: PlayerId;
  wicketTaker2: PlayerId;
  direction: string;
  isFour: boolean;
  isSix: boolean;
  isSaved: boolean;
  /** The record's name on the device and at the service; no two records have the same one. Other apps may give none. */
  clientId: number;
  ballRequestFrom: string;
  seriesType: SeriesType;
  subtPlyrName?: string;
  pitchMap?: string;
  /** How many runs a no ball counted when this one was bowled. */
  noBallCustomRuns?: number | string;
  previousPlayerId?: PlayerId;
}

/** How the runs of a ball are shared out. */
export interface Credits {
  total: number;
  bat: number;
  byes: number;
  legByes: number;
  wides: number;
  noBalls: number;
  penalties: number;
}

/** Reads a count or an id, which may be a number or a text; 0 when it is neither. */
export function whole(value: number | string | undefined): number {
  return (typeof value === 'number' ? Math.trunc(value) : Number.parseInt(value ?? '', 10)) || 0;
}

/** Tells a record from all others, also one without a `clientId`. */
export function keyOf({ clientId, ballId }: Pick<BallRecord, 'clientId' | 'ballId'>): number {
  return clientId || -ballId;
}

/** How much the ball adds to the side's total. */
export function runsOf({ runs, ballType }: BallRecord): number {
  return ballType === 'Remove Penalties' ? -whole(runs) : whole(runs);
}

export function credits(ball: BallRecord): Credits {
  const rule = ballRule(ball.ballType);
  const runs = runsOf(ball);
  const shares: Credits = { total: runs, bat: 0, byes: 0, legByes: 0, wides: 0, noBalls: 0, penalties: 0 };
  if (rule.noBall) shares.noBalls = noBallRuns(ball);
  if (rule.runs) shares[rule.runs] += runs - shares.noBalls;
  return shares;
}

export function noBallRuns({ noBallCustomRuns }: Pick<BallRecord, 'noBallCustomRuns'>): number {
  return whole(noBallCustomRuns) || 1;
}

/** Byes and penalties are not the bowler's fault. */
export function runsOffBowler({ bat, wides, noBalls }: Credits): number {
  return bat + wides + noBalls;
}

/** Whether the ball is one of the over's balls. A ball that was added to a complete over doesn't count. */
export function isCounted(ball: BallRecord, ballsPerOver: number): boolean {
  return ballRule(ball.ballType).inOver && ball.ball <= ballsPerOver;
}

/** Whether the record only tells which player came in. */
export function isNote({ ballType }: Partial<Pick<BallRecord, 'ballType'>>): boolean {
  return ballType === 'Auto Comment Ball' || ballType === 'Auto Comment Ball Edit';
}

export function isWicket(ball: BallRecord): boolean {
  return ball.outPerson !== 0 && ball.outMethod !== RETIRED;
}

/** An unknown kind of dismissal counts as the bowler's wicket, as most kinds do. */
export function isBowlersWicket(ball: BallRecord): boolean {
  const wickets: Partial<Record<string, { bowlers: boolean }>> = WICKETS;
  return isWicket(ball) && (wickets[ball.outMethod]?.bowlers ?? true);
}

/** Where a ball names a player. */
export const PLACES = ['batsman', 'runner', 'bowler', 'outPerson', 'wicketTaker1', 'wicketTaker2'] as const;

/** Everybody whom these balls name: they can't leave the match. */
export const playersIn = (balls: readonly BallRecord[]) =>
  new Set(balls.flatMap((ball) => PLACES.map((place) => ball[place])));
