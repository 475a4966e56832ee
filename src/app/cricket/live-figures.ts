import { credits, type PlayerId } from './ball-record.ts';
import { ballRule } from './ball-types.ts';
import { type BattingFigures, battingOf } from './batting.ts';
import { type BowlingFigures, bowlingOf } from './bowling.ts';
import { currentOver, lastBowler } from './crease.ts';
import { type Innings, type InningsTotal, inningsTotal } from './innings.ts';
import { currentInnings, type Scorebook } from './scorebook.ts';

/** The figures above the scorer's keys. */
export interface LiveFigures extends InningsTotal {
  /** Runs of the current over, without penalties. */
  overRuns: number;
  batsman: BattingFigures;
  runner: BattingFigures;
  bowler: BowlingFigures;
  previousBowler: BowlingFigures;
}

export function liveFigures(book: Scorebook): LiveFigures {
  const innings = currentInnings(book);
  const { crease, over, match } = book;
  const { ballsPerOver } = match;
  return {
    ...inningsTotal(innings, ballsPerOver),
    overRuns: currentOver(innings, over)
      .filter((ball) => ballRule(ball.ballType).runs !== 'penalties')
      .reduce((sum, ball) => sum + credits(ball).total, 0),
    batsman: battingOf(innings, crease.batsman),
    runner: battingOf(innings, crease.runner),
    bowler: bowlingOf(innings, crease.bowler, ballsPerOver),
    previousBowler: bowlingOf(innings, previousBowler(innings, crease.bowler), ballsPerOver),
  };
}

/** The bowler from the other end: the last one before `bowler`, who bowls now or bowled the last ball. */
export function previousBowler(innings: Innings, bowler: PlayerId): PlayerId {
  const current = bowler || lastBowler(innings);
  return innings.findLast((ball) => ball.bowler && ball.bowler !== current)?.bowler ?? 0;
}

/** The strike rate on the scoring screen: two decimals, or 0 without runs. */
export function liveStrikeRate(runs: number, balls: number): string | 0 {
  return runs && balls ? ((100 * runs) / balls).toFixed(2) : 0;
}

export function liveEconomy(runs: number, balls: number, ballsPerOver: number): string | 0 {
  return runs && balls ? ((runs * ballsPerOver) / balls).toFixed(2) : 0;
}
