/*
 * Sums up a list of matches as season totals and short lists of the best batsmen and bowlers.
 * `homeStats` works out the players' figures once and uses them for both lists and for the totals.
 * `seriesInNumbers` also works alone, for example for one series. It takes some totals from the
 * innings, some from the bowling and some from the players' figures, according to where each is
 * complete.
 */
import type { SeriesNumbersRecord } from '../../src/app/records/series.ts';
import type { HomePageStatsRecord } from '../../src/app/records/statistics.ts';
import { figuresOf, type LeagueMatch } from './match.ts';
import { wasPlayed } from './outcome.ts';
import { type PlayerFigures, playerFigures } from './player-figures.ts';
import type { Roster } from './roster.ts';
import { playerFields } from './scorecards.ts';

const BEST = 5;

/** The counts of the season, and its best players. */
export function homeStats(matches: LeagueMatch[], roster: Roster): HomePageStatsRecord {
  const figures = playerFigures(matches);
  const batsmen = best(figures, (player) => player.runs);
  // Wickets decide, and runs given only separate equals: 10 wickets for 150 runs are worth 9.85,
  // and 10 for 200 are worth 9.8. Without a wicket the value is never above 0, so `best` leaves
  // that bowler out.
  const bowlers = best(figures, (player) => player.wickets - player.runsGiven / 1000);
  return {
    seriesInNumbers: seriesInNumbers(matches, figures),
    battingRecords: batsmen.map(({ player, matches, runs, ballsFaced }) => {
      return { ...playerFields(roster, player), matches, runsScored: runs, ballsFaced };
    }),
    bowlingRecords: bowlers.map(({ player, matches, wickets, runsGiven, ballsBowled }) => {
      return { ...playerFields(roster, player), matches, wickets, runs: runsGiven, balls: ballsBowled };
    }),
  };
}

/**
 * The filter makes a new array, so sorting doesn't disturb `figures`, which `homeStats` still
 * passes on. The list is shorter than `BEST` when too few players have a value above 0.
 */
function best(figures: PlayerFigures[], value: (player: PlayerFigures) => number): PlayerFigures[] {
  return figures
    .filter((player) => value(player) > 0)
    .sort((a, b) => value(b) - value(a))
    .slice(0, BEST);
}

export function seriesInNumbers(matches: LeagueMatch[], figures = playerFigures(matches)): SeriesNumbersRecord {
  const innings = matches.flatMap((match) => figuresOf(match).innings);
  const bowlers = innings.flatMap(({ bowling }) => bowling);
  // Counted by dismissal, because a substitute or an unnamed fielder has no figures, and a run out may have two fielders.
  const dismissed = (...ways: string[]) =>
    sum(innings, ({ balls }) => balls.filter(({ outMethod }) => ways.includes(outMethod)).length);
  // `value` must name a field that holds a number, as the values are added up.
  const players = (value: keyof PlayerFigures) => sum(figures, (player) => player[value]);
  // The app works out how many players a team has. When only the result was written down, they are unknown.
  const sides = matches.filter(wasPlayed).flatMap(({ teams, sides }) => teams.filter((_, side) => sides[side]!.length));
  // `matches` counts the whole list, but `teams` only sides with known players in matches that
  // were played, so the two needn't fit together.
  return {
    players: figures.length,
    teams: new Set(sides.map(({ teamId }) => teamId)).size,
    matches: matches.length,
    balls: sum(innings, ({ total }) => total.balls),
    runs: sum(innings, ({ total }) => total.runs),
    wickets: sum(innings, ({ total }) => total.wickets),
    fours: players('fours'),
    sixers: players('sixes'),
    wides: sum(bowlers, ({ wides }) => wides),
    noBalls: sum(bowlers, ({ noBalls }) => noBalls),
    centuries: players('hundreds'),
    halfCenturies: players('fifties'),
    fourWickets: players('fourWickets'),
    fiveWickets: players('fiveWickets'),
    catches: dismissed('ct', 'ctw'),
    runOuts: dismissed('ro'),
    maidens: players('maidens'),
    ducks: players('ducks'),
  };
}

/**
 * An empty list gives 0, so a season without matches shows zeros.
 */
function sum<Item>(list: Item[], value: (item: Item) => number): number {
  return list.reduce((total, item) => total + value(item), 0);
}
