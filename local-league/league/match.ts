import type { BallRecord, InningsNumber } from '../../src/app/cricket/ball-record.ts';
import { batting, type BattingFigures } from '../../src/app/cricket/batting.ts';
import { bowling, type BowlingFigures } from '../../src/app/cricket/bowling.ts';
import { type Innings, inningsTotal, type InningsTotal, splitInnings } from '../../src/app/cricket/innings.ts';
import { battingSide, type MatchRules, type Side } from '../../src/app/cricket/match-rules.ts';
import { result, type Result, standing } from '../../src/app/cricket/result.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import type { Fixture } from './programme.ts';
import type { Roster } from './roster.ts';
import type { EnteredScores } from './scored-matches.ts';
import type { Series } from './series.ts';
import type { Team } from './teams.ts';

/** A match with its balls, as far as they have been bowled. */
export interface LeagueMatch {
  matchId: number;
  fixture: Fixture;
  series: Series;
  /** The side batting first stands first, here and in `sides`. */
  teams: [Team, Team];
  /** The ids of those who play. */
  sides: [number[], number[]];
  /** Unset until the toss. */
  tossWon?: Team;
  rules: MatchRules;
  balls: readonly BallRecord[];
  /** The balls with the scorer's notes on who came in, where he made some. */
  log?: readonly BallRecord[];
  /** When the newest ball was bowled, while the match goes on. */
  lastBall?: number;
  ended: boolean;
  /** Whom the scorer gave the match to; unset while the balls tell. */
  winner?: number;
  entered?: EnteredScores;
  abandoned?: AbandonType;
  comment?: string;
  stream?: string;
  /** The user who keeps its score, 0 for nobody. */
  scorer: number;
  /** Knows everybody's name. */
  roster: Roster;
}

export interface InningsFigures {
  number: InningsNumber;
  side: Side;
  balls: Innings;
  total: InningsTotal;
  batting: BattingFigures[];
  bowling: BowlingFigures[];
}

export interface MatchFigures {
  /** The innings that have begun. */
  innings: InningsFigures[];
  /** What the balls say of a match that is over. Unset for a tie and a draw. */
  result?: Result;
}

const known = new WeakMap<readonly BallRecord[], { conditions: string; figures: MatchFigures }>();

/** Worked out once for each ball, and again when the match's conditions change. */
export function figuresOf(match: LeagueMatch): MatchFigures {
  const conditions = JSON.stringify([match.rules, match.ended]);
  let last = known.get(match.balls);
  if (last?.conditions !== conditions) {
    last = { conditions, figures: computeFigures(match) };
    known.set(match.balls, last);
  }
  return last.figures;
}

function computeFigures({ balls, rules, ended }: LeagueMatch): MatchFigures {
  const innings = splitInnings(balls).flatMap((list, index): InningsFigures[] => {
    if (!list.length) return [];
    const number = (index + 1) as InningsNumber;
    return [
      {
        number,
        side: battingSide(number, rules.followOn),
        balls: list,
        total: inningsTotal(list, rules.ballsPerOver),
        batting: batting(list),
        bowling: bowling(list, rules.ballsPerOver),
      },
    ];
  });
  return { innings, result: ended ? result({ match: rules, balls }) : undefined };
}

/** A match begins with the toss. Until then one that has been set up is still to come. */
export function hasBegun({ tossWon, balls, entered, ended }: LeagueMatch): boolean {
  return !!tossWon || balls.length > 0 || !!entered || ended;
}

/**
 * What the scorer said comes first: only he knows of a super over or of rain. Balls decide no match that was abandoned.
 */
export function winnerOf(match: LeagueMatch): Team | undefined {
  if (!match.ended) return undefined;
  if (match.winner !== undefined || match.abandoned) return match.teams.find(({ teamId }) => teamId === match.winner);
  const { result } = figuresOf(match);
  return result && match.teams[result.winner - 1];
}

/** "Mill Lane won by 6 wickets" */
export function resultText(match: LeagueMatch): string {
  if (!match.ended) return '';
  const { result, innings: played } = figuresOf(match);
  const winner = winnerOf(match);
  if (match.winner === -2) return 'Match will be rescheduled';
  if (match.abandoned === 'abandoned' && !winner) return 'Match abandoned';
  if (!winner && match.series.seriesType === 'Test') return 'Match drawn';
  // A tie needs two innings: when rain ended the match before the second one, it has no result.
  if (!winner) return result || played.length < 2 ? 'No result' : 'Match tied';
  const isTied = () => standing({ match: match.rules, balls: match.balls, inningsNumber: 2 }).superOver;
  if (!result && !match.entered && isTied()) return `Match tied (${winner.name} won the super over)`;
  // The margin is worked out from the balls, unless somebody has corrected the figures.
  if (!result || match.entered || match.teams[result.winner - 1] !== winner) return `${winner.name} won`;
  const { innings, runs, wickets } = result.by;
  const by = wickets === undefined ? count(runs ?? 0, 'run') : count(wickets, 'wicket');
  const how = innings ? `an innings and ${by}` : by;
  const target = match.rules.revised?.target;
  const revised = target && target !== figuresOf(match).innings[0]!.total.runs + 1;
  return `${winner.name} won by ${how}${revised ? ' (revised target)' : ''}`;
}

function count(number: number, noun: string): string {
  return `${number} ${noun}${number === 1 ? '' : 's'}`;
}
