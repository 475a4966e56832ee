/*
 * Builds the texts of the score cards and of the runs still needed in a chase. The present innings
 * comes from the live figures, while earlier ones are totalled again from the book's balls.
 * Nothing is stored, so the figures and the standing must belong to the same book.
 */
import { leftOfChase, parScoreTells } from './chase.ts';
import { inningsOf, inningsTotal, scoreText } from './innings.ts';
import type { LiveFigures } from './live-figures.ts';
import { battingSide } from './match-rules.ts';
import { ballsToOvers, formulaOverToBalls } from './overs.ts';
import type { Standing } from './result.ts';
import type { Scorebook } from './scorebook.ts';

/** The texts of the two score cards: each side's finished innings, and the present score of the side that bats. */
export interface ScoreLines {
  /** "I2: " in a Test. */
  prefix: string;
  score: string;
  /** "(14.5/20)" */
  overs: string;
  /**
   * Earlier innings of the side that bats now; the present one is in `score`.
   */
  batting: string[];
  fielding: string[];
}

export function scoreLines(book: Scorebook, figures: LiveFigures, { state }: Standing): ScoreLines {
  const { match, inningsNumber } = book;
  const { ballsPerOver, revised } = match;
  const isTest = match.seriesType === 'Test';
  // Revised overs apply to the second innings only; the first keeps those of the match.
  const limit = isTest ? undefined : revised && inningsNumber === 2 ? revised.overs : match.overs;
  const lines: ScoreLines = {
    prefix: isTest ? `I${inningsNumber}: ` : '',
    score: `${figures.runs}/${figures.wickets}`,
    overs: `(${ballsToOvers(figures.balls, ballsPerOver)}${limit === undefined ? '' : `/${limit}`})`,
    batting: [],
    fielding: [],
  };

  // In "2X" the other side goes on from its score after the break.
  const isBreak = state.endsWith('InningEnded') && !book.continueInning;
  // "GameEnded" doesn't count as a break, so a finished match still lists its innings.
  for (const number of isBreak ? [] : ([1, 2, 3, 4] as const)) {
    const innings = inningsOf(book.balls, number);
    if (number === inningsNumber || !innings.length) continue;
    const text = scoreText(
      inningsTotal(innings, ballsPerOver),
      ballsPerOver,
      isTest || number > 1 ? undefined : match.overs,
    );
    // Innings 3 belongs to the side of innings 2 after a follow-on, otherwise to that of innings
    // 1.
    const own = battingSide(number, match.followOn) === battingSide(inningsNumber, match.followOn);
    lines[own ? 'batting' : 'fielding'].push(isTest ? `I${number}: ${text}` : text);
  }
  if (revised?.target) lines.fielding.push(`Target: ${revised.target}`);
  return lines;
}

/** "12 more runs in 30 balls (5.0 ov)", or against a revised target "45 run(s) in 5.2/7". */
export function runsNeeded({ balls, match }: Scorebook, figures: LiveFigures): string {
  const { ballsPerOver, revised, overs, players } = match;
  const first = inningsTotal(inningsOf(balls, 1), ballsPerOver).runs;
  // After 6 runs the target is 7; it stays 0 while the first innings has no runs.
  const target = revised ? revised.target : first && first + 1;
  const length = formulaOverToBalls(revised ? revised.overs : Math.trunc(Number(overs)), ballsPerOver);
  const left = leftOfChase({ ...figures, target, length, players: players[1] });
  const leftOvers = ballsToOvers(left.balls, ballsPerOver);
  // The number after the slash is wickets left, not overs.
  if (revised) return target ? `${left.runs} run(s) in ${leftOvers}/${left.wickets}` : '';
  if (!left.runs) return '';
  return `${left.runs === 1 ? '1 more run' : `${left.runs} more runs`} in ${left.balls} balls (${leftOvers} ov)`;
}

export function hasParChart({ match }: Scorebook, { balls }: LiveFigures): boolean {
  // Goes by the overs of the match, even when they were revised.
  return parScoreTells(balls, Math.trunc(Number(match.overs)), match.ballsPerOver);
}
