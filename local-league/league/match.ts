import type { BallRecord, InningsNumber } from '../../src/app/cricket/ball-record.ts';
import { batting, type BattingFigures } from '../../src/app/cricket/batting.ts';
import { bowling, type BowlingFigures } from '../../src/app/cricket/bowling.ts';
import { type Innings, inningsTotal, type InningsTotal, splitInnings } from '../../src/app/cricket/innings.ts';
import { battingSide, type MatchRules, type Side } from '../../src/app/cricket/match-rules.ts';
import { decision, type InningsScore, inningsScores, type Result } from '../../src/app/cricket/result.ts';
import { dayFromToday, isoDay } from './dates.ts';
import type { Fixture } from './programme.ts';
import type { Roster } from './roster.ts';
import type { Said } from './scored-matches.ts';
import type { Series } from './series.ts';
import type { Team } from './teams.ts';

/** A match with its balls, as far as they have been bowled. */
export interface LeagueMatch {
  matchId: number;
  fixture: Fixture;
  series: Series;
  /** The side that bats first comes first, here and in `sides`. */
  teams: [Team, Team];
  /** The ids of the players on each side. */
  sides: [number[], number[]];
  /** Unset until the toss. */
  tossWon?: Team;
  rules: MatchRules;
  balls: readonly BallRecord[];
  /** The balls together with the scorer's notes on new players; unset when there are no notes. */
  log?: readonly BallRecord[];
  /** When the newest ball was bowled, while the match goes on. */
  lastBall?: number;
  ended: boolean;
  said: Said;
  comment?: string;
  stream?: string;
  /** The id of the user who scores it; 0 when nobody does. */
  scorer: number;
  /** Has the names of all players. */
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
  scores: InningsScore[];
  /** The result by the balls; unset as long as further balls could change it. */
  decision?: Result | 'level';
}

const known = new WeakMap<readonly BallRecord[], { conditions: string; figures: MatchFigures }>();

/** The figures are kept, and worked out again after each ball and when the conditions change. */
export function figuresOf(match: Pick<LeagueMatch, 'balls' | 'rules'>): MatchFigures {
  const conditions = JSON.stringify(match.rules);
  let last = known.get(match.balls);
  if (last?.conditions !== conditions) {
    last = { conditions, figures: computeFigures(match) };
    known.set(match.balls, last);
  }
  return last.figures;
}

function computeFigures({ balls, rules }: Pick<LeagueMatch, 'balls' | 'rules'>): MatchFigures {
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
  const scores = inningsScores({ match: rules, balls });
  return { innings, scores, decision: decision(rules, scores) };
}

/**
 * A match begins with the toss; one that is only set up has not begun. Without a scorer the toss alone doesn't count: it
 * is left over from a result that somebody has taken back.
 */
export function hasBegun({ tossWon, scorer, balls, said, ended }: LeagueMatch): boolean {
  return (!!tossWon && !!scorer) || balls.length > 0 || Object.keys(said.figures ?? {}).length > 0 || ended;
}

/**
 * Whether a match that has begun is still being played. When nobody has ended it, it counts as over after three days
 * without a ball; a Test may go on at the next weekend. It is live again with its next ball.
 */
export function isLive({ ended, lastBall, fixture, series }: LeagueMatch): boolean {
  const since = dayFromToday(series.seriesType === 'Test' ? -10 : -3);
  return !ended && (fixture.day >= since || (!!lastBall && isoDay(new Date(lastBall)) >= since));
}
