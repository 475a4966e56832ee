/*
 * Turns a scorebook and its live figures into the short texts of the score cards and of the chase.
 * The functions keep no state and change nothing they are given, so the board can call them again
 * after every ball. Overs are counted with the match's own balls per over, and a revised target
 * takes the place of the first innings' total.
 */
import { inningsOf, inningsTotal, scoreText } from '../../../cricket/innings';
import type { LiveFigures } from '../../../cricket/live-figures';
import { battingSide } from '../../../cricket/match-rules';
import { ballsToOvers, formulaOverToBalls } from '../../../cricket/overs';
import type { Standing } from '../../../cricket/result';
import type { Scorebook } from '../../../cricket/scorebook';

/** What the two score cards tell: of each side the innings it has behind it, and of the one batting where it stands. */
export interface ScoreLines {
  /** "I2: " in a Test. */
  prefix: string;
  score: string;
  /** "(14.5 /20 )" */
  overs: string;
  batting: string[];
  fielding: string[];
}

export function scoreLines(book: Scorebook, figures: LiveFigures, { state }: Standing): ScoreLines {
  const { match, inningsNumber } = book;
  const { ballsPerOver, revised } = match;
  const isTest = match.seriesType === 'Test';
  // A Test has no limit. Revised overs count only from the second innings: the first keeps the
  // overs it was played with.
  const limit = isTest ? undefined : revised && inningsNumber === 2 ? revised.overs : match.overs;
  const lines: ScoreLines = {
    prefix: isTest ? `I${inningsNumber}: ` : '',
    score: `${figures.runs}/${figures.wickets}`,
    overs: `(${ballsToOvers(figures.balls, ballsPerOver)} ${limit === undefined ? '' : `/${limit} `})`,
    batting: [],
    fielding: [],
  };

  // During a break no other innings is listed, but a revised target still is.
  const isBreak = state.endsWith('InningEnded');
  for (const number of isBreak ? [] : ([1, 2, 3, 4] as const)) {
    const innings = inningsOf(book.balls, number);
    if (number === inningsNumber || !innings.length) continue;
    const text = scoreText(
      inningsTotal(innings, ballsPerOver),
      ballsPerOver,
      isTest || number > 1 ? undefined : match.overs,
    );
    // Sides are compared instead of odd and even numbers, because after a follow-on the side of
    // the second innings also bats the third.
    const own = battingSide(number, match.followOn) === battingSide(inningsNumber, match.followOn);
    lines[own ? 'batting' : 'fielding'].push(isTest ? `I${number}: ${text}` : text);
  }
  if (revised?.target) lines.fielding.push(`Target: ${revised.target}`);
  return lines;
}

/** "12 more runs in 30 balls(5.0-Ov)", or against a revised target "45 run(s) in 5.2/7". */
export function runsNeeded(book: Scorebook, figures: LiveFigures): string {
  const { ballsPerOver, revised, overs, players } = book.match;
  if (revised) {
    if (!revised.target) return '';
    const left = formulaOverToBalls(revised.overs, ballsPerOver) - figures.balls;
    // A side has one wicket less than its players, and ten at most: with 11 players and 3 wickets
    // down, 7 are left.
    const wickets = Math.min(11, players[1]) - 1 - figures.wickets;
    return `${revised.target - figures.runs} run(s) in ${ballsToOvers(Math.max(0, left), ballsPerOver)}/${wickets}`;
  }
  const first = inningsTotal(inningsOf(book.balls, 1), ballsPerOver).runs;
  // One run more than the first innings wins: 150 against 139 so far needs 12. With 20 overs of
  // six and 90 balls bowled, 30 balls are left.
  const needed = first ? first - figures.runs + 1 : 0;
  if (needed < 1) return '';
  const left = Math.max(0, Math.trunc(Number(overs)) * ballsPerOver - figures.balls);
  const remaining = `in ${left} balls(${ballsToOvers(left, ballsPerOver)}-Ov)`;
  return `${needed === 1 ? '1 more run' : `${needed} more runs`} ${remaining}`;
}

/** A par score tells something once two fifths of the chase are over. */
export function hasParChart({ match }: Scorebook, { balls }: LiveFigures): boolean {
  // For 20 overs the limit is 8, which is reached after 48 balls in overs of six.
  return Number(ballsToOvers(balls, match.ballsPerOver)) >= 0.4 * Math.trunc(Number(match.overs));
}
