import { noBallRuns, whole } from './ball-record.ts';
import type { BallType } from './ball-types.ts';
import type { OverSummaryRecord } from './over-summary.ts';
import { ballsToOvers } from './overs.ts';

/** What the match viewer needs of a ball; the service lists them newest first. */
export interface ShownBall {
  over: number;
  ballType: BallType;
  runs: number | string;
  runsDisplay?: string;
  noBallCustomRuns?: number | string;
}

export type Badge = 'wicket' | 'four' | 'six' | 'wide' | 'noball' | 'penalty' | 'dot' | 'one' | 'two' | 'three';

/** The coloured circle beside a ball, by the first rule that fits; some balls have none. */
export function ballBadge({ ballType, runs, runsDisplay = '' }: ShownBall): Badge | undefined {
  if (runsDisplay === 'W') return 'wicket';
  if (isComment(ballType)) return undefined;
  if (runsDisplay === '4') return 'four';
  if (runsDisplay === '6') return 'six';
  if (runsDisplay.includes('wd')) return 'wide';
  if (runsDisplay.includes('nb')) return 'noball';
  if (runsDisplay.includes('P')) return 'penalty';
  return (['dot', 'one', 'two', 'three'] as const)[Number(runs)];
}

/** The runs off the bat. For a no ball: the runs beyond the no ball itself. */
export function runsHit(ball: Pick<ShownBall, 'ballType' | 'runs' | 'noBallCustomRuns'>): number {
  return whole(ball.runs) - (ball.ballType.endsWith('No Ball of Bat') ? noBallRuns(ball) : 0);
}

/** "W", "4" or "6" for a highlight; any other text means that the ball is none. */
export function highlight(ball: ShownBall): string {
  const { ballType, runsDisplay = '' } = ball;
  return ballType.endsWith('No Ball of Bat') && runsDisplay !== 'W' ? String(runsHit(ball)) : runsDisplay;
}

/** An over as the match viewer shows it. */
export interface OverCard<Ball> {
  /** Counted from 1. */
  number: number;
  /**
   * The number of balls in the innings before this over. Lists use it as the over's key, since it stays the same when
   * new overs arrive.
   */
  before: number;
  /** The balls of the over, newest first. */
  logData: Ball[];
  /** Unset when the service has no summary of the over. */
  totalData?: OverSummaryRecord;
}

/** The overs of an innings, newest first. The service keeps their summaries under "<innings>-<over>". */
export function overCards<Ball extends { over: number }>(
  innings: number,
  balls: readonly Ball[],
  overMap: Readonly<Record<string, OverSummaryRecord | undefined>>,
): OverCard<Ball>[] {
  let before = balls.length;
  return overGroups(balls).map((logData) => {
    const { over } = logData[0]!;
    before -= logData.length;
    return { number: whole(over) + 1, before, logData, totalData: overMap[`${innings}-${over}`] };
  });
}

/** The ids of the bowlers, the latest one first. */
export function bowlersOf(balls: readonly { bowler: number | string }[]): number[] {
  return [...new Set(balls.map(({ bowler }) => Number(bowler)))].filter((bowler) => bowler > 0);
}

/** "4.2-0-25-1": the bowler's figures after his latest over. */
export function bowlerFigures(bowler: number, overs: readonly OverCard<unknown>[], ballsPerOver: number): string {
  const latest = overs.find(({ totalData }) => Number(totalData?.bowler1) === bowler)?.totalData;
  if (!latest) return '0-0-0-0';
  const { bowler1Balls, bowler1maidens, bowler1Runs, bowler1Wickets } = latest;
  return [Number(ballsToOvers(bowler1Balls, ballsPerOver)), bowler1maidens, bowler1Runs, bowler1Wickets].join('-');
}

/** Groups neighbouring balls of the same over. When that over appears again later, it gets a group of its own. */
function overGroups<Ball extends { over: number }>(balls: readonly Ball[]): Ball[][] {
  const groups: Ball[][] = [];
  for (const ball of balls) {
    const group = groups.at(-1);
    if (group?.[0]?.over === ball.over) group.push(ball);
    else groups.push([ball]);
  }
  return groups;
}

/** Runs and balls since the last wicket; wides and no balls count as balls. */
export function currentPartnership(newestFirst: readonly ShownBall[]): { runs: number; balls: number } {
  const lastWicket = newestFirst.findIndex((ball) => ball.runsDisplay === 'W');
  const together = newestFirst
    .slice(0, lastWicket < 0 ? undefined : lastWicket)
    .filter((ball) => ball.ballType !== 'Auto Comment Ball');
  const runs = together.reduce((sum, ball) => sum + whole(ball.runs), 0);
  return { runs, balls: together.length };
}

/** Comments are listed without a ball number, unless a wicket belongs to them. */
export function isComment(ballType: BallType): boolean {
  return ballType === 'No Count Ball' || ballType === 'Auto Comment Ball';
}
