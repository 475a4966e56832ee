/*
 * Adds up what players did, match by match, for totals over many matches and for the ranking
 * within one. Both start from `figuresInMatch`, which gives each member of the sides a record,
 * fills it from the innings and keeps the result in a cache. Those cached records are shared
 * between calls, so the callers here copy them before changing or extending anything.
 */
import { isBowlersWicket, type PlayerId } from '../../src/app/cricket/ball-record.ts';
import { isDelivery } from '../../src/app/cricket/ball-types.ts';
import type { Innings } from '../../src/app/cricket/innings.ts';
import { RETIRED } from '../../src/app/cricket/wickets.ts';
import { figuresOf, type LeagueMatch, type MatchFigures } from './match.ts';
import { wasPlayed } from './outcome.ts';

/**
 * These names make both the type and the zeros in `newFigures`. `playerFigures` adds up each of
 * them except `highestScore`, so another name that isn't a plain sum needs the same exception
 * there.
 */
const COUNTS = [
  ...(['matches', 'innings', 'notOuts', 'highestScore', 'runs', 'ballsFaced', 'fours', 'sixes', 'ducks'] as const),
  // A score counts for one of these, but one from 75 to 99 counts as a fifty too.
  ...(['twentyFives', 'fifties', 'hundreds', 'seventyFives'] as const),
  ...(['inningsBowled', 'ballsBowled', 'maidens', 'runsGiven', 'wides', 'noBalls'] as const),
  ...(['wickets', 'fourWickets', 'fiveWickets', 'hattricks'] as const),
  // `catches` include those of a wicket-keeper. A run out counts once for each player who took part in it.
  ...(['catches', 'keeperCatches', 'stumpings', 'directRunOuts', 'indirectRunOuts'] as const),
] as const;

/** What a player has done in some matches. */
export type PlayerFigures = { player: PlayerId } & Record<(typeof COUNTS)[number], number>;

/**
 * Keyed by the object that `figuresOf` returns, so an entry can go once nothing else holds that
 * object.
 */
const cache = new WeakMap<MatchFigures, { sides: LeagueMatch['sides']; figures: PlayerFigures[] }>();

/** The figures of all players, or of those who played for `teamId`, former players included. */
export function playerFigures(matches: LeagueMatch[], teamId = 0): PlayerFigures[] {
  const sum = new Map<PlayerId, PlayerFigures>();
  const inMatch = (match: LeagueMatch) => {
    if (!teamId) return figuresInMatch(match);
    // `sides` and `teams` share their order. A team that isn't in the match gives index -1, hence
    // no side and no players.
    const side = match.sides[match.teams.findIndex((team) => team.teamId === teamId)];
    return figuresInMatch(match).filter(({ player }) => side?.includes(player));
  };
  for (const { player, ...figures } of matches.filter(wasPlayed).flatMap(inMatch)) {
    const total = sum.get(player);
    // Stores a new object, since the additions below would otherwise change the cached record.
    if (!total) sum.set(player, { player, ...figures });
    else {
      // Worked out before the loop, which adds this field too: 40 and 60 would become 100, and the
      // line after the loop puts back 60.
      const highestScore = Math.max(total.highestScore, figures.highestScore);
      for (const [name, count] of Object.entries(figures)) total[name as keyof typeof figures] += count;
      total.highestScore = highestScore;
    }
  }
  return [...sum.values()];
}

/** Includes players who neither batted nor bowled. */
function figuresInMatch(match: LeagueMatch): PlayerFigures[] {
  const matchFigures = figuresOf(match);
  const known = cache.get(matchFigures);
  // The sides can change while the balls stay the same, so a hit also needs the very same `sides`
  // array.
  if (known?.sides === match.sides) return known.figures;

  const all = new Map(match.sides.flat().map((playerId) => [playerId, newFigures(playerId)]));
  // Someone who is in neither side gets a throwaway record, so his counts are dropped instead of
  // causing an error.
  const of = (player: PlayerId) => all.get(player) ?? newFigures(player);
  for (const innings of matchFigures.innings) {
    for (const { player, runs, balls, fours, sixes, out } of innings.batting) {
      const figures = of(player);
      figures.innings++;
      if (!out || out.outMethod === RETIRED) figures.notOuts++;
      figures.highestScore = Math.max(figures.highestScore, runs);
      figures.runs += runs;
      figures.ballsFaced += balls;
      figures.fours += fours;
      figures.sixes += sixes;
      // Only the highest band counts: 80 is a fifty and, below, a seventy-five; 120 is just a
      // hundred.
      if (runs >= 100) figures.hundreds++;
      else if (runs >= 50) figures.fifties++;
      else if (runs >= 25) figures.twentyFives++;
      if (runs >= 75 && runs < 100) figures.seventyFives++;
      // Balls faced don't matter: a batsman run out before facing one has a duck too.
      if (runs === 0 && out && out.outMethod !== RETIRED) figures.ducks++;
    }
    for (const { player, wickets, balls, runs, maidens, wides, noBalls } of innings.bowling) {
      const figures = of(player);
      figures.inningsBowled++;
      figures.wides += wides;
      figures.noBalls += noBalls;
      figures.hattricks += hattricks(innings.balls, player);
      figures.wickets += wickets;
      figures.ballsBowled += balls;
      figures.runsGiven += runs;
      figures.maidens += maidens;
      if (wickets >= 5) figures.fiveWickets++;
      else if (wickets === 4) figures.fourWickets++;
    }
    for (const { outMethod, wicketTaker1, wicketTaker2 } of innings.balls) {
      // `wicketTaker2` holds the catcher or stumper. A `ctw` raises both `catches` and
      // `keeperCatches`.
      if (outMethod === 'ct' || outMethod === 'ctw') of(wicketTaker2).catches++;
      if (outMethod === 'ctw') of(wicketTaker2).keeperCatches++;
      if (outMethod === 'st') of(wicketTaker2).stumpings++;
      if (outMethod !== 'ro') continue;
      // A run out with no second name is a direct one for `wicketTaker1`; otherwise both players
      // get an indirect one.
      if (!wicketTaker2) of(wicketTaker1).directRunOuts++;
      else for (const fielder of [wicketTaker1, wicketTaker2]) of(fielder).indirectRunOuts++;
    }
  }
  const figures = [...all.values()];
  cache.set(matchFigures, { sides: match.sides, figures });
  return figures;
}

/** A run is worth a point, a wicket twenty, a maiden eight, a catch or another dismissal ten. */
export function performancePoints(figures: PlayerFigures) {
  const battingPoints = figures.runs;
  const bowlingPoints = 20 * figures.wickets + 8 * figures.maidens;
  const fielding = fieldingPoints(figures);
  // For example, 30 runs, two wickets, a maiden and a catch give 30 + 48 + 10 = 88.
  const total = battingPoints + bowlingPoints + fielding;
  return { battingPoints, bowlingPoints, fieldingPoints: fielding, otherPoints: 0, total };
}

/**
 * `keeperCatches` stays out of the sum because `catches` already includes them.
 */
function fieldingPoints({ catches, stumpings, directRunOuts, indirectRunOuts }: PlayerFigures): number {
  return 10 * (catches + stumpings + directRunOuts + indirectRunOuts);
}

/** The best of a match first. */
export function performers(match: LeagueMatch): (PlayerFigures & { points: number })[] {
  // The spread makes new objects, so `points` never gets into the cached records. Players with
  // equal points keep the order of the sides.
  return figuresInMatch(match)
    .map((figures) => ({ ...figures, points: performancePoints(figures).total }))
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points);
}

/** Three wickets with three balls in a row. */
function hattricks(innings: Innings, bowler: PlayerId): number {
  let row = 0;
  let count = 0;
  for (const ball of innings) {
    // Other bowlers' balls are skipped without ending the row, so it can run on into the bowler's
    // next over.
    if (ball.bowler !== bowler || !isDelivery(ball.ballType)) continue;
    row = isBowlersWicket(ball) ? row + 1 : 0;
    // Four wickets in a row count once and six count twice. The check of `row` itself keeps 0 from
    // counting.
    if (row % 3 === 0 && row) count++;
  }
  return count;
}

function newFigures(player: PlayerId): PlayerFigures {
  const counts = Object.fromEntries(COUNTS.map((name) => [name, 0])) as Record<(typeof COUNTS)[number], number>;
  // `matches` comes after the spread to replace its zero: each record stands for one match until
  // they are summed.
  return { player, ...counts, matches: 1 };
}
