import type { BallRecord, InningsNumber } from '../../src/app/cricket/ball-record.ts';
import { batting, type BattingFigures } from '../../src/app/cricket/batting.ts';
import { bowling, type BowlingFigures } from '../../src/app/cricket/bowling.ts';
import {
  type Innings,
  inningsTotal,
  type InningsTotal,
  lastInnings,
  splitInnings,
} from '../../src/app/cricket/innings.ts';
import { battingSide, type MatchRules, type Side } from '../../src/app/cricket/match-rules.ts';
import { result, type Result, standing } from '../../src/app/cricket/result.ts';
import type { Fixture } from './programme.ts';
import type { Series } from './series.ts';
import type { Player, Team } from './teams.ts';

/** A match with its balls, as far as they have been bowled. */
export interface LeagueMatch {
  matchId: number;
  fixture: Fixture;
  series: Series;
  /** The side batting first stands first, here and in `sides`. */
  teams: [Team, Team];
  sides: [Player[], Player[]];
  tossWon: Team;
  rules: MatchRules;
  balls: readonly BallRecord[];
  /** When the newest ball was bowled, while the match goes on. */
  lastBall?: number;
  /** Nothing more will be bowled, whatever the balls say: drawn, or cut short. */
  ended: boolean;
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
  complete: boolean;
  /** Unset for a tie, a draw, and while nothing is decided. */
  result?: Result;
}

const known = new WeakMap<readonly BallRecord[], MatchFigures>();

export function figuresOf(match: LeagueMatch): MatchFigures {
  const figures = known.get(match.balls) ?? computeFigures(match);
  known.set(match.balls, figures);
  return figures;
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
  const inningsNumber = lastInnings(balls);
  const complete = ended || standing({ match: rules, balls, inningsNumber }).state === 'GameEnded';
  return { innings, complete, result: complete ? result({ match: rules, balls }) : undefined };
}

export function winnerOf(match: LeagueMatch): Team | undefined {
  const { result } = figuresOf(match);
  return result && match.teams[result.winner - 1];
}

/** "Mill Lane won by 6 wickets" */
export function resultText(match: LeagueMatch): string {
  const { complete, result } = figuresOf(match);
  if (!complete) return '';
  if (!result) return match.series.seriesType === 'Test' ? 'Match drawn' : 'Match tied';
  const { innings, runs, wickets } = result.by;
  const by = wickets === undefined ? count(runs ?? 0, 'run') : count(wickets, 'wicket');
  const how = innings ? `an innings and ${by}` : by;
  const target = match.rules.revised?.target;
  const revised = target && target !== figuresOf(match).innings[0]!.total.runs + 1;
  return `${match.teams[result.winner - 1]!.name} won by ${how}${revised ? ' (revised target)' : ''}`;
}

function count(number: number, noun: string): string {
  return `${number} ${noun}${number === 1 ? '' : 's'}`;
}
