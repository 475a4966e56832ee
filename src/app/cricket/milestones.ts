import { type BallRecord, credits, isBowlersWicket } from './ball-record.ts';
import type { LiveFigures } from './live-figures.ts';

export type Milestone = { kind: 'batsman50' | 'batsman100' } | { kind: 'bowlerWickets'; wickets: number };

/**
 * The milestone that the ball has reached, if any; a batsman's comes before a bowler's. `before` are the figures
 * without this ball.
 */
export function milestone(before: LiveFigures, ball: BallRecord): Milestone | undefined {
  const { runs } = before.batsman;
  const reaches = (mark: number) => runs < mark && runs + credits(ball).bat >= mark;
  if (reaches(50)) return { kind: 'batsman50' };
  if (reaches(100)) return { kind: 'batsman100' };
  const wickets = before.bowler.wickets + 1;
  return wickets > 2 && isBowlersWicket(ball) ? { kind: 'bowlerWickets', wickets } : undefined;
}
