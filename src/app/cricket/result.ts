import type { BallRecord, InningsNumber } from './ball-record.ts';
import { type Innings, type InningsTotal, inningsTotal, outPlayers, splitInnings } from './innings.ts';
import { battingSide, type Match, type Side } from './match.ts';
import { formulaOverToBalls } from './overs.ts';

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

/** What only the scorer knows of the innings in progress. */
export interface InningsInProgress {
  readonly inningsNumber: InningsNumber;
  /** Declared, or ended for another reason that the records don't show. */
  readonly inningsEnded?: boolean;
  /** "2X": the innings being continued. */
  readonly continueInning?: 1 | 2;
}

const RUNNING = ['FirstInning', 'SecondInning', 'ThirdInning', 'FourthInning'] as const;
const ENDED = ['FirstInningEnded', 'SecondInningEnded', 'ThirdInningEnded', 'GameEnded'] as const;

export function standing(match: Match, balls: readonly BallRecord[], progress: InningsInProgress): Standing {
  const { inningsNumber, inningsEnded } = progress;
  const all = splitInnings(balls);
  const innings = all[inningsNumber - 1]!;
  const total = inningsTotal(innings, match.ballsPerOver);
  const allOut = isAllOut(match, innings, inningsNumber);
  const running = RUNNING[inningsNumber - 1]!;
  const ended = ENDED[inningsNumber - 1]!;
  const over = (done: boolean, state: InningsState = ended): Standing => ({
    state: done ? state : running,
    superOver: false,
  });

  if (match.seriesType === 'Test') {
    const lead = leadOf(match, all, inningsNumber);
    if (inningsNumber === 3 && allOut && lead < 0) return over(true, 'GameEnded');
    return over(allOut || Boolean(inningsEnded) || (inningsNumber === 4 && lead > 0));
  }
  if (inningsNumber === 1) return over(allOut || Boolean(inningsEnded) || oversDone(match, total, match.overs));

  const revised = match.revised;
  const target = revised ? revised.target : inningsTotal(all[0], match.ballsPerOver).runs + 1;
  const reached = target > 0 && total.runs >= target;
  const done = allOut || oversDone(match, total, revised?.overs || match.overs);
  if (match.seriesType === '2X') {
    const lastPart = progress.continueInning === 2;
    return over(revised ? lastPart && (done || reached) : done || (lastPart && reached));
  }
  return { ...over(done || reached, 'GameEnded'), superOver: done && target > 0 && total.runs === target - 1 };
}

export interface Result {
  winner: Side;
  /** "won by an innings and 20 runs", "by 20 runs" or "by 6 wickets". */
  by: { innings?: 1; runs?: number; wickets?: number };
}

/** Who won; unset when the scores are level or nothing is decided, and somebody has to say. */
export function result(match: Match, balls: readonly BallRecord[]): Result | undefined {
  const all = splitInnings(balls);
  const last = lastInnings(all);
  const chasing = battingSide(last, match.followOn);
  const innings = all[last - 1]!;

  if (match.seriesType === 'Test') {
    if (standing(match, balls, { inningsNumber: last }).state !== 'GameEnded') return undefined;
  } else if (last === 1) return undefined;

  const lead = match.seriesType === 'Test' ? leadOf(match, all, last) : leadOfChase(match, all);
  if (lead === 0) return undefined;
  if (lead < 0) return { winner: other(chasing), by: { ...(last === 3 && { innings: 1 as const }), runs: -lead } };
  return { winner: chasing, by: { wickets: match.players[chasing - 1]! - 1 - outPlayers(innings).size } };
}

/** The newest innings that has begun. */
export function lastInnings(all: readonly Innings[]): InningsNumber {
  return Math.max(1, all.findLastIndex((innings) => innings.length > 0) + 1) as InningsNumber;
}

function isAllOut(match: Match, innings: Innings, inningsNumber: InningsNumber): boolean {
  return outPlayers(innings).size >= match.players[battingSide(inningsNumber, match.followOn) - 1]! - 1;
}

function oversDone({ ballsPerOver }: Match, { balls }: InningsTotal, overs: number | string | undefined): boolean {
  const limit = formulaOverToBalls(overs, ballsPerOver);
  return limit > 0 && balls >= limit;
}

/** How far the side batting in this innings is ahead, over all its innings. */
function leadOf({ ballsPerOver, followOn }: Match, all: readonly Innings[], inningsNumber: InningsNumber): number {
  const side = battingSide(inningsNumber, followOn);
  return all
    .slice(0, inningsNumber)
    .map((innings, index) => {
      const { runs } = inningsTotal(innings, ballsPerOver);
      return battingSide((index + 1) as InningsNumber, followOn) === side ? runs : -runs;
    })
    .reduce((sum, runs) => sum + runs, 0);
}

/** The same for a chase, where a revised target stands for the first innings. */
function leadOfChase({ ballsPerOver, revised }: Match, [first, second]: readonly Innings[]): number {
  const par = revised?.target ? revised.target - 1 : inningsTotal(first!, ballsPerOver).runs;
  return inningsTotal(second!, ballsPerOver).runs - par;
}

function other(side: Side): Side {
  return side === 1 ? 2 : 1;
}
