/*
 * Turns an innings into one record per over. The innings is first cut at the ends of its overs,
 * and each piece also keeps the innings up to that point. The over's own balls give its runs and
 * texts, while the longer list gives the players' figures, which therefore grow from over to over.
 */
import { type BallRecord, credits, isWicket, type PlayerId } from './ball-record.ts';
import { battingOf } from './batting.ts';
import { bowlingOf } from './bowling.ts';
import type { Innings } from './innings.ts';
import { getRunsDisplay } from './runs-text.ts';

/** An over in the match viewer: its runs, and the figures of the players after it. */
export interface OverSummaryRecord {
  /** Counted from 0. */
  overNumber: number;
  runs: number;
  balls: string[];
  /**
   * Runs of this innings so far: the sum starts at 0 with each call and is carried from over to
   * over.
   */
  matchTotal: number;
  matchWickets: number;
  batsman1: PlayerId;
  batsman1Runs: number;
  batsman1Balls: number;
  batsman2: PlayerId;
  batsman2Runs: number;
  batsman2Balls: number;
  bowler1: PlayerId;
  bowler1Balls: number;
  bowler1maidens: number;
  bowler1Runs: number;
  bowler1Wickets: number;
}

export function overSummaries(innings: Innings, ballsPerOver: number): OverSummaryRecord[] {
  let matchTotal = 0;
  let matchWickets = 0;
  return splitOvers(innings).map(({ over, balls, soFar }) => {
    const runs = balls.reduce((sum, ball) => sum + credits(ball).total, 0);
    matchTotal += runs;
    matchWickets += balls.filter(isWicket).length;

    // The last record that isn't a plain comment names the players. An over of comments alone
    // falls back to its first record, which exists because splitOvers returns no empty over.
    const { batsman, runner, bowler } = balls.findLast((ball) => ball.ballType !== 'No Count Ball') ?? balls[0]!;
    const batsman1 = battingOf(soFar, batsman);
    const batsman2 = battingOf(soFar, runner);
    const bowler1 = bowlingOf(soFar, bowler, ballsPerOver);
    return {
      overNumber: over,
      runs,
      balls: balls.map(getRunsDisplay),
      matchTotal,
      matchWickets,
      batsman1: batsman,
      batsman1Runs: batsman1.runs,
      batsman1Balls: batsman1.balls,
      batsman2: runner,
      batsman2Runs: batsman2.runs,
      batsman2Balls: batsman2.balls,
      bowler1: bowler,
      bowler1Balls: bowler1.balls,
      bowler1maidens: bowler1.maidens,
      bowler1Runs: bowler1.runs,
      bowler1Wickets: bowler1.wickets,
    };
  });
}

/** The overs in order, each with all balls of the innings up to its end. */
function splitOvers(innings: Innings): { over: number; balls: BallRecord[]; soFar: Innings }[] {
  return innings.flatMap((ball, index) => {
    // An over ends where the next record has another number. After the last record there is no
    // next one, so an unfinished over is returned too.
    if (innings[index + 1]?.over === ball.over) return [];
    const soFar = innings.slice(0, index + 1);
    return { over: ball.over, balls: soFar.filter(({ over }) => over === ball.over), soFar };
  });
}
