/*
 * Sums up a list of matches for the home page: totals for the season and the leading batsmen and
 * bowlers. The players' figures are worked out once and feed both the rankings and part of the
 * totals. The other totals come from the innings of the matches.
 */
import { figuresOf, type LeagueMatch } from './match.ts';
import { playerFields } from './scorecards.ts';
import { type PlayerFigures, playerFigures } from './player-figures.ts';
import { findPlayer } from './teams.ts';

const BEST = 5;

/** The season in numbers, and who is in form. */
export function homeStats(matches: LeagueMatch[]): Record<string, unknown> {
  const figures = playerFigures(matches);
  return {
    seriesInNumbers: seriesInNumbers(matches, figures),
    battingRecords: best(figures, (player) => player.runs).map(({ player, matches, runs, ballsFaced }) => ({
      ...playerFields(findPlayer(player)),
      matches,
      runsScored: runs,
      ballsFaced,
    })),
    bowlingRecords: best(figures, (player) => player.wickets - player.runsGiven / 1000).map(
      ({ player, matches, wickets, runsGiven, ballsBowled }) => ({
        ...playerFields(findPlayer(player)),
        matches,
        wickets,
        runs: runsGiven,
        balls: ballsBowled,
      }),
    ),
  };
}

/**
 * Ranks by one number and leaves out whoever scores 0 or less. For bowlers that number is wickets
 * less a thousandth of the runs given: 3 for 20 makes 2.98 and beats 3 for 45 with 2.955, while no
 * wickets can't get above 0. The filter makes a new array, so sorting doesn't disturb the figures
 * that the totals use too.
 */
function best(figures: PlayerFigures[], value: (player: PlayerFigures) => number): PlayerFigures[] {
  return figures
    .filter((player) => value(player) > 0)
    .sort((a, b) => value(b) - value(a))
    .slice(0, BEST);
}

function seriesInNumbers(matches: LeagueMatch[], figures: PlayerFigures[]): Record<string, number> {
  const innings = matches.flatMap((match) => figuresOf(match).innings);
  // An empty list adds up to 0.
  const sum = <T>(list: T[], value: (item: T) => number) => list.reduce((total, item) => total + value(item), 0);
  // The key must name a numeric field.
  const players = (value: keyof PlayerFigures) => sum(figures, (player) => player[value]);
  const bowlers = innings.flatMap(({ bowling }) => bowling);
  // Runs come from the innings totals and so needn't equal the batsmen's runs added up. Wides and
  // no balls are taken from the bowlers' figures.
  return {
    players: figures.length,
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
    catches: players('catches'),
    runOuts: players('runOuts'),
    maidens: players('maidens'),
    ducks: players('ducks'),
  };
}
