import { type BallRecord, isWicket, noBallRuns, type PlayerId, whole } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import type { Innings } from './innings.ts';
import type { MatchRules } from './match-rules.ts';

/** The players at the crease; 0 where a player is still to be chosen. */
export interface Crease {
  readonly batsman: PlayerId;
  readonly runner: PlayerId;
  readonly bowler: PlayerId;
}

export const NOBODY: Crease = { batsman: 0, runner: 0, bowler: 0 };

export function currentOver(innings: Innings, over: number): Innings {
  return innings.filter((ball) => ball.over === over);
}

/**
 * The number of the next ball. After a wide or a no ball the same number comes again. When a correction has left a gap
 * in the over, the last balls share one number, so that only a ball added to a complete over has a higher one.
 */
export function nextBall(innings: Innings, over: number, ballsPerOver: number): number {
  const last = currentOver(innings, over).findLast((ball) => ball.ballType !== 'No Count Ball');
  if (!last) return 1;
  const next = last.ball + (ballRule(last.ballType).inOver ? 1 : 0);
  return overComplete(innings, over, ballsPerOver) ? next : Math.min(next, ballsPerOver);
}

/** The number of the over's newest ball, for records of what happens between two balls. */
export function lastBall(innings: Innings, over: number): number {
  return currentOver(innings, over).findLast((ball) => ball.ballType !== 'No Count Ball')?.ball ?? 1;
}

/**
 * The bowler of the last ball. The record of a batsman who retired between two overs has no bowler, so it is skipped.
 */
export function lastBowler(innings: Innings): PlayerId {
  return innings.findLast((ball) => ball.bowler)?.bowler ?? 0;
}

export function overComplete(innings: Innings, over: number, ballsPerOver: number): boolean {
  return ballsLeft(innings, over, ballsPerOver) === 0;
}

export function ballsLeft(innings: Innings, over: number, ballsPerOver: number): number {
  const bowled = currentOver(innings, over).filter((ball) => ballRule(ball.ballType).inOver).length;
  return Math.max(0, ballsPerOver - bowled);
}

/** The crease after the last record. A match opens with it, and goes on with it after each ball. */
export function creaseAfter(innings: Innings, match: MatchRules): Crease {
  const last = innings.at(-1);
  if (!last) return NOBODY;
  const crease = without(last.outPerson, {
    batsman: last.batsman,
    runner: last.runner,
    bowler: overComplete(innings, last.over, match.ballsPerOver) ? 0 : last.bowler,
  });
  return changesEnds(last, match) ? swapEnds(crease) : crease;
}

export function swapEnds({ batsman, runner, bowler }: Crease): Crease {
  return { batsman: runner, runner: batsman, bowler };
}

export function without(player: PlayerId, { batsman, runner, bowler }: Crease): Crease {
  return { batsman: batsman === player ? 0 : batsman, runner: runner === player ? 0 : runner, bowler };
}

/** After a run out the runs don't show who is on strike, so the scorer is asked. */
function changesEnds(ball: BallRecord, match: MatchRules): boolean {
  const run = runsRun(ball, match);
  return run > 0 && run % 2 === 1 && !(isWicket(ball) && ball.outMethod === 'ro');
}

function runsRun(ball: BallRecord, { runsForWide = 1 }: MatchRules): number {
  const { runs, noBall } = ballRule(ball.ballType);
  if (runs === 'penalties') return 0;
  if (noBall) return whole(ball.runs) - noBallRuns(ball);
  return whole(ball.runs) - (runs === 'wides' ? runsForWide : 0);
}
