import { credits, isBowlersWicket, isCounted, type PlayerId, runsOffBowler } from './ball-record.ts';
import { ballRule, isDelivery } from './ball-types.ts';
import type { Innings } from './innings.ts';
import type { Scorebook } from './scorebook.ts';

export interface BowlingFigures {
  player: PlayerId;
  balls: number;
  maidens: number;
  runs: number;
  wickets: number;
  /** The number of wides, not their runs. */
  wides: number;
  noBalls: number;
}

/** All players who have bowled, in the order in which they began. */
export function bowling(innings: Innings, ballsPerOver: number): BowlingFigures[] {
  const bowlers = new Set(
    innings.filter((ball) => ball.bowler && isDelivery(ball.ballType)).map((ball) => ball.bowler),
  );
  return [...bowlers].map((bowler) => bowlingOf(innings, bowler, ballsPerOver));
}

export function bowlingOf(innings: Innings, player: PlayerId, ballsPerOver: number): BowlingFigures {
  const figures: BowlingFigures = { player, balls: 0, maidens: 0, runs: 0, wickets: 0, wides: 0, noBalls: 0 };
  const overs = new Map<number, { balls: number; runs: number }>();
  for (const ball of innings) {
    if (ball.bowler !== player) continue;
    const over = overs.get(ball.over) ?? { balls: 0, runs: 0 };
    overs.set(ball.over, over);

    const shares = credits(ball);
    over.runs += runsOffBowler(shares);
    if (isCounted(ball, ballsPerOver)) {
      figures.balls++;
      if (isDelivery(ball.ballType)) over.balls++;
    }
    if (isBowlersWicket(ball)) figures.wickets++;
    if (shares.wides) figures.wides++;
    if (ballRule(ball.ballType).noBall) figures.noBalls++;
  }
  for (const [number, over] of overs) {
    figures.runs += over.runs;
    if (over.balls === ballsPerOver && over.runs === 0 && !isShared(innings, number)) figures.maidens++;
  }
  return figures;
}

/** An over that two bowlers have shared is a maiden for neither. */
function isShared(innings: Innings, over: number): boolean {
  const balls = innings.filter((ball) => ball.over === over && isDelivery(ball.ballType));
  return balls.some((ball) => ball.bowler !== balls[0]!.bowler);
}

/**
 * Whether the bowler has bowled a fifth of the overs, the most that is allowed. The scorer may choose him all the same.
 */
export function hasBowledShare({ match, balls }: Scorebook, bowler: PlayerId): boolean {
  const bowled = balls.filter(
    (ball) => ball.bowler === bowler && isDelivery(ball.ballType) && ballRule(ball.ballType).inOver,
  );
  return Math.ceil(Number(match.overs) / 5) <= Math.floor(bowled.length / match.ballsPerOver);
}
