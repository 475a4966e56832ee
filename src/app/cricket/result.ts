import { type InningsNumber, runsOf } from './ball-record.ts';
import { ballsLeft } from './crease.ts';
import { type Innings, inningsOf, inningsTotal, outPlayers, splitInnings } from './innings.ts';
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
  /** True when the match ended with level scores and needs a super over. */
  superOver: boolean;
}

/** The players at the crease don't matter for the result. */
type InningsInProgress = Omit<Scorebook, 'over' | 'crease'>;

const RUNNING = ['FirstInning', 'SecondInning', 'ThirdInning', 'FourthInning'] as const;
const ENDED = ['FirstInningEnded', 'SecondInningEnded', 'ThirdInningEnded', 'GameEnded'] as const;

export function standing({ match, balls, inningsNumber, inningsEnded, continueInning }: InningsInProgress): Standing {
  const { seriesType, revised } = match;
  const innings = inningsOf(balls, inningsNumber);
  const allOut = isAllOut(match, innings, inningsNumber);
  const closed = allOut || inningsEnded || oversDone(match, innings, inningsNumber);
  const runs = balls.map((ball) => ({ number: ball.inningsNumber, runs: runsOf(ball) }));
  const lead = leadOf(match, runs, inningsNumber);
  const isLast = inningsNumber >= lastInningsOf(match);
  if (seriesType === '2X' && isLast && continueInning !== 2) {
    return { state: closed && !revised ? 'GameEnded' : 'SecondInning', superOver: false };
  }
  // A third innings that was declared doesn't end the match.
  if (!isDecided(match, inningsNumber, isLast ? closed : allOut, lead)) {
    return { state: (closed ? ENDED : RUNNING)[inningsNumber - 1]!, superOver: false };
  }
  return { state: 'GameEnded', superOver: lead === 0 && seriesType !== 'Test' && seriesType !== '2X' };
}

const lastInningsOf = ({ seriesType }: MatchRules): InningsNumber => (seriesType === 'Test' ? 4 : 2);

/** Whether the match is over with this innings: the last one, or the third of a side that is still behind. */
function isDecided(match: MatchRules, inningsNumber: InningsNumber, closed: boolean, lead: number): boolean {
  return inningsNumber >= lastInningsOf(match) ? closed || lead > 0 : inningsNumber === 3 && closed && lead < 0;
}

export interface Result {
  winner: Side;
  /** "won by an innings and 20 runs", "by 20 runs" or "by 6 wickets". */
  by: { innings?: 1; runs?: number; wickets?: number };
}

/** The score of an innings, whether it was counted from balls or typed in by somebody. */
export interface InningsScore {
  number: InningsNumber;
  runs: number;
  wickets: number;
  /** True when nobody is left to bat, or all overs have been bowled. */
  closed: boolean;
}

/** The winner; unset when the scores are level or nothing is decided. */
export function result({ match, balls, continueInning }: Played & Partial<Scorebook>): Result | undefined {
  const scores = inningsScores({ match, balls });
  // In "2X" the second innings goes on when the first is over, also when its balls don't show that.
  const decided = decision(
    match,
    continueInning === 2 ? [{ ...scores[0]!, closed: true }, ...scores.slice(1)] : scores,
  );
  return decided === 'level' ? undefined : decided;
}

/** The result of the innings so far. Unset while another ball could change it, and for a draw. */
export function decision(match: MatchRules, scores: readonly InningsScore[]): Result | 'level' | undefined {
  const last = scores.at(-1);
  if (!last) return undefined;
  const { number, closed, wickets } = last;
  const batting = battingSide(number, match.followOn);
  const lead = leadOf(match, scores, number);
  // In "2X" the side that batted first may still go on.
  const mayGoOn = match.seriesType === '2X' && !scores[0]!.closed && !closed;
  if (mayGoOn || !isDecided(match, number, closed, lead) || Number.isNaN(lead)) return undefined;
  if (!lead) return 'level';
  if (lead > 0) return { winner: batting, by: { wickets: wicketsOf(match, batting) - wickets } };
  return { winner: batting === 1 ? 2 : 1, by: { ...(number === 3 && { innings: 1 as const }), runs: -lead } };
}

export function inningsScores({ match, balls }: Played): InningsScore[] {
  return splitInnings(balls).flatMap((innings, index) => {
    const number = (index + 1) as InningsNumber;
    if (!innings.length) return [];
    const closed = isAllOut(match, innings, number) || oversDone(match, innings, number);
    const runs = innings.reduce((sum, ball) => sum + runsOf(ball), 0);
    return { number, runs, wickets: outPlayers(innings).size, closed };
  });
}

/** How many wickets a side has to lose in a result that was written down. A twelfth man didn't bat. */
export function wicketsOf({ players }: Pick<MatchRules, 'players'>, side: Side): number {
  return Math.max(1, Math.min(11, players[side - 1]!) - 1);
}

/** How many balls an innings has, unless wickets end it early; 0 without a limit. */
export function inningsLength({ seriesType, ballsPerOver, overs, revised }: MatchRules, number: InningsNumber): number {
  if (seriesType === 'Test') return 0;
  return formulaOverToBalls((number === 2 && revised?.overs) || overs, ballsPerOver);
}

function isAllOut(match: MatchRules, innings: Innings, inningsNumber: InningsNumber): boolean {
  const players = match.players[battingSide(inningsNumber, match.followOn) - 1]!;
  // While a match is scored, everybody in the side may bat, also a twelfth man. A side with too few players isn't all out
  // before its first ball, since players can still be added.
  return outPlayers(innings).size >= Math.max(1, players - 1);
}

function oversDone(match: MatchRules, innings: Innings, inningsNumber: InningsNumber): boolean {
  const limit = inningsLength(match, inningsNumber);
  return limit > 0 && ballsDue(innings, match.ballsPerOver) >= limit;
}

/** The balls of the innings by its over and ball number, also when corrections have left gaps in earlier overs. */
function ballsDue(innings: Innings, ballsPerOver: number): number {
  const over = innings.at(-1)?.over ?? 0;
  return (over + 1) * ballsPerOver - ballsLeft(innings, over, ballsPerOver);
}

/**
 * The lead of the side that bats in this innings, over all its innings. With a revised target the first innings doesn't
 * count; the lead is NaN while that target isn't known.
 */
function leadOf(
  { followOn, revised }: MatchRules,
  innings: readonly Pick<InningsScore, 'number' | 'runs'>[],
  inningsNumber: InningsNumber,
): number {
  const side = battingSide(inningsNumber, followOn);
  let lead = revised && inningsNumber === 2 ? 1 - (revised.target || NaN) : 0;
  for (const { number, runs } of innings) {
    if (battingSide(number, followOn) === side) lead += runs;
    else if (!revised) lead -= runs;
  }
  return lead;
}

/** Whether the side that batted second is behind after its first innings: then it may have to bat again at once. */
export function mayFollowOn({ match, balls }: Played): boolean {
  const runs = (number: 1 | 2) => inningsTotal(inningsOf(balls, number), match.ballsPerOver).runs;
  return runs(1) > runs(2);
}
