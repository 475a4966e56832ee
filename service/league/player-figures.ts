/*
 * Tallies batting, bowling and fielding from the figures of a match, then either adds the tallies
 * over many matches or ranks them by points within one. Both ways go through `figuresInMatch`,
 * which keeps its finished array for as long as the match figures live. Those kept objects are
 * shared between calls, so `playerFigures` and `performers` hand out copies.
 */
import type { PlayerId } from '../../src/app/cricket/ball-record.ts';
import { figuresOf, type LeagueMatch, type MatchFigures } from './match.ts';

/** What a player has done in some matches. */
export interface PlayerFigures {
  player: PlayerId;
  /**
   * Each record of a single match starts with 1 here, so adding records also counts matches.
   */
  matches: number;
  runs: number;
  ballsFaced: number;
  fours: number;
  sixes: number;
  /**
   * Scores from 50 to 99; a hundred is not counted here as well.
   */
  fifties: number;
  hundreds: number;
  ducks: number;
  wickets: number;
  ballsBowled: number;
  runsGiven: number;
  maidens: number;
  /**
   * Exactly four wickets in an innings; five or more go to `fiveWickets` alone.
   */
  fourWickets: number;
  fiveWickets: number;
  catches: number;
  runOuts: number;
  stumpings: number;
}

/**
 * Keyed weakly by the match figures: a new array of balls brings new figures, and the old entry
 * can then be collected.
 */
const cache = new WeakMap<MatchFigures, { sides: LeagueMatch['sides']; figures: PlayerFigures[] }>();

export function playerFigures(matches: LeagueMatch[]): PlayerFigures[] {
  const sum = new Map<PlayerId, PlayerFigures>();
  // The id is taken out so that `figures` holds nothing but numbers that can be added.
  for (const { player, ...figures } of matches.flatMap(figuresInMatch)) {
    const total = sum.get(player);
    // The spread makes a new object. Storing the cached one would let the additions below change
    // the kept figures of that match.
    if (!total) sum.set(player, { player, ...figures });
    else for (const [name, count] of Object.entries(figures)) total[name as keyof typeof figures] += count;
  }
  return [...sum.values()];
}

/** Of everybody who played, also of those who neither batted nor bowled. */
function figuresInMatch(match: LeagueMatch): PlayerFigures[] {
  const matchFigures = figuresOf(match);
  const known = cache.get(matchFigures);
  // Compares the arrays by identity, so a changed side is noticed only when `sides` is replaced,
  // not when it is edited in place.
  if (known?.sides === match.sides) return known.figures;

  const all = new Map(match.sides.flat().map((playerId) => [playerId, newFigures(playerId)]));
  const of = (player: PlayerId) => all.get(player) ?? newFigures(player);
  for (const innings of matchFigures.innings) {
    for (const { player, runs, balls, fours, sixes, out } of innings.batting) {
      const figures = of(player);
      figures.runs += runs;
      figures.ballsFaced += balls;
      figures.fours += fours;
      figures.sixes += sixes;
      if (runs >= 100) figures.hundreds++;
      else if (runs >= 50) figures.fifties++;
      // A batsman left not out on 0 has no duck.
      if (runs === 0 && out) figures.ducks++;
    }
    for (const { player, wickets, balls, runs, maidens } of innings.bowling) {
      const figures = of(player);
      figures.wickets += wickets;
      figures.ballsBowled += balls;
      figures.runsGiven += runs;
      figures.maidens += maidens;
      if (wickets >= 5) figures.fiveWickets++;
      else if (wickets === 4) figures.fourWickets++;
    }
    for (const { outMethod, wicketTaker1, wicketTaker2 } of innings.balls) {
      if (outMethod === 'ct' || outMethod === 'ctw') of(wicketTaker2).catches++;
      if (outMethod === 'st') of(wicketTaker2).stumpings++;
      if (outMethod === 'ro') of(wicketTaker1).runOuts++;
    }
  }
  const figures = [...all.values()];
  cache.set(matchFigures, { sides: match.sides, figures });
  return figures;
}

/** The best of a match first. A run is worth a point, a wicket twenty, a catch or another dismissal ten. */
export function performers(match: LeagueMatch): (PlayerFigures & { points: number })[] {
  return figuresInMatch(match)
    .map((figures) => {
      const { runs, wickets, maidens, catches, stumpings, runOuts } = figures;
      // 30 runs, 2 wickets, a maiden and a catch make 30 + 40 + 8 + 10 = 88 points.
      return { ...figures, points: runs + 20 * wickets + 8 * maidens + 10 * (catches + stumpings + runOuts) };
    })
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points);
}

/**
 * Builds fresh objects on each call, since the counts are raised in place.
 */
function newFigures(player: PlayerId): PlayerFigures {
  const batting = { runs: 0, ballsFaced: 0, fours: 0, sixes: 0, fifties: 0, hundreds: 0, ducks: 0 };
  const bowling = { wickets: 0, ballsBowled: 0, runsGiven: 0, maidens: 0, fourWickets: 0, fiveWickets: 0 };
  return { player, matches: 1, ...batting, ...bowling, catches: 0, runOuts: 0, stumpings: 0 };
}
