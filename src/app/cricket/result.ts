import { type BallRecord, type InningsNumber, runsOf } from './ball-record.ts';
import { ballsLeft } from './crease.ts';
import { type Innings, inningsOf, lastInnings, outPlayers } from './innings.ts';
import { battingSide, type MatchRules, type Side } from './match-rules.ts';
import { formulaOverToBalls } from './overs.ts';
import type { Played, Scorebook } from './scorebook.ts';

export type InningsState =
  | 'FirstInning'
  | 'FirstInningEnded'
  | 'SecondInning'
  | 'SecondInningEnded'
  | 'ThirdInning'
  | 'ThirdInningEnded'
  | 'FourthInning'
  | 'GameEnded';

export interface Standing {
  state: InningsState;
  /** Over with the scores level, where that calls for a super over. */
  superOver: boolean;
}

/** The crease doesn't matter for it. */
type InningsInProgress = Omit<Scorebook, 'over' | 'crease'>;

const RUNNING = ['FirstInning', 'SecondInning', 'ThirdInning', 'FourthInning'] as const;
const ENDED = ['FirstInningEnded', 'SecondInningEnded', 'ThirdInningEnded', 'GameEnded'] as const;

export function standing({ match, balls, inningsNumber, inningsEnded, continueInning }: InningsInProgress): Standing {
  const { seriesType, revised } = match;
  const innings = inningsOf(balls, inningsNumber);
  const allOut = isAllOut(match, innings, inningsNumber);
  const closed = allOut || inningsEnded || oversDone(match, innings, inningsNumber);
  const lead = leadOf(match, balls, inningsNumber);
  const state = (gameEnded: boolean) =>
    gameEnded ? 'GameEnded' : closed ? ENDED[inningsNumber - 1]! : RUNNING[inningsNumber - 1]!;

  if (inningsNumber < (seriesType === 'Test' ? 4 : 2)) {
    const beatenByAnInnings = inningsNumber === 3 && allOut && lead < 0;
    return { state: state(beatenByAnInnings), superOver: false };
  }
  if (seriesType === '2X' && continueInning !== 2) {
    return { state: closed && !revised ? 'GameEnded' : 'SecondInning', superOver: false };
  }
  const gameEnded = closed || lead > 0;
  return {
    state: state(gameEnded),
    superOver: gameEnded && lead === 0 && seriesType !== 'Test' && seriesType !== '2X',
  };
}

export interface Result {
  winner: Side;
  /** "won by an innings and 20 runs", "by 20 runs" or "by 6 wickets". */
  by: { innings?: 1; runs?: number; wickets?: number };
}

/** Who won; unset when the scores are level or nothing is decided, and somebody has to say. */
export function result({ match, balls }: Played): Result | undefined {
  const inningsNumber = lastInnings(balls);
  const isTest = match.seriesType === 'Test';
  const decided = isTest ? standing({ match, balls, inningsNumber }).state === 'GameEnded' : inningsNumber > 1;
  const lead = leadOf(match, balls, inningsNumber);
  if (!decided || !lead) return undefined;

  const batting = battingSide(inningsNumber, match.followOn);
  if (lead < 0) {
    return { winner: batting === 1 ? 2 : 1, by: { ...(inningsNumber === 3 && { innings: 1 as const }), runs: -lead } };
  }
  const wickets = Math.min(11, match.players[batting - 1]!) - 1 - outPlayers(inningsOf(balls, inningsNumber)).size;
  return { winner: batting, by: { wickets } };
}

function isAllOut(match: MatchRules, innings: Innings, inningsNumber: InningsNumber): boolean {
  const players = match.players[battingSide(inningsNumber, match.followOn) - 1]!;
  // A side without enough players isn't all out before its first ball: players can still be added.
  return outPlayers(innings).size >= Math.max(1, players - 1);
}

function oversDone(match: MatchRules, innings: Innings, inningsNumber: InningsNumber): boolean {
  const { seriesType, ballsPerOver, overs, revised } = match;
  if (seriesType === 'Test') return false;
  const limit = formulaOverToBalls((inningsNumber === 2 && revised?.overs) || overs, ballsPerOver);
  return limit > 0 && ballsDue(innings, ballsPerOver) >= limit;
}

/** How far the innings has come, whatever corrections have left of its earlier overs. */
function ballsDue(innings: Innings, ballsPerOver: number): number {
  const over = innings.at(-1)?.over ?? 0;
  return (over + 1) * ballsPerOver - ballsLeft(innings, over, ballsPerOver);
}

/**
 * How far the side in this innings is ahead, over all its innings. Against a revised target the first
 * innings doesn't count; as long as the target isn't known, neither does the lead (NaN).
 */
function leadOf({ followOn, revised }: MatchRules, balls: readonly BallRecord[], inningsNumber: InningsNumber): number {
  const side = battingSide(inningsNumber, followOn);
  let lead = revised && inningsNumber === 2 ? 1 - (revised.target || NaN) : 0;
  for (const ball of balls) {
    if (battingSide(ball.inningsNumber, followOn) === side) lead += runsOf(ball);
    else if (!revised) lead -= runsOf(ball);
  }
  return lead;
}
