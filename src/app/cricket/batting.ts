/*
 * Adds up batting figures from an innings' records. The full card takes one pass, and its Map
 * keeps the order in which players first appear; the figures of a single player leave `out` unset.
 * Both count through the same helper, so runs and balls agree.
 */
import { type BallRecord, credits, type PlayerId } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import type { Innings } from './innings.ts';
import { RETIRED } from './wickets.ts';

export interface BattingFigures {
  player: PlayerId;
  runs: number;
  balls: number;
  fours: number;
  sixes: number;
  /** The record on which he got out or retired; unset while he is in. */
  out?: BallRecord;
}

/** All players who have batted, in the order in which they came in. */
export function batting(innings: Innings): BattingFigures[] {
  const card = new Map<PlayerId, BattingFigures>();
  const atCrease = (player: PlayerId): BattingFigures => {
    const figures = card.get(player) ?? { player, runs: 0, balls: 0, fours: 0, sixes: 0 };
    card.set(player, figures);
    // A retired batsman who appears in a later record is batting again; other dismissals stay.
    if (figures.out?.outMethod === RETIRED) delete figures.out;
    return figures;
  };

  for (const ball of innings) {
    if (ball.batsman) countBall(atCrease(ball.batsman), ball);
    if (ball.runner) atCrease(ball.runner);
    // Must come last: atCrease would clear a retirement that this same record had just set.
    if (ball.outPerson) atCrease(ball.outPerson).out = ball;
  }
  return [...card.values()];
}

export function battingOf(innings: Innings, player: PlayerId): BattingFigures {
  const figures: BattingFigures = { player, runs: 0, balls: 0, fours: 0, sixes: 0 };
  for (const ball of innings) if (ball.batsman === player) countBall(figures, ball);
  return figures;
}

function countBall(figures: BattingFigures, ball: BallRecord): void {
  const { bat } = credits(ball);
  figures.runs += bat;
  if (ballRule(ball.ballType).faced) figures.balls++;
  // The flag alone isn't enough: without runs credited to the bat, no four is counted.
  if (ball.isFour && bat) figures.fours++;
  if (ball.isSix && bat) figures.sixes++;
}
