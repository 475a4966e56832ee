/*
 * Ranks the players of a series by batting, bowling, fielding or overall points. Each list goes
 * through `ranking`, which asks `playerFigures` for totals, drops players without the figure in
 * question, sorts and cuts to the limit. The endpoints then join the player's own fields with the
 * figures, under the names that the reply uses.
 */
import { type Call, type Endpoints, success } from '../http/call.ts';
import { performancePoints, type PlayerFigures, playerFigures } from '../league/player-figures.ts';
import { playerFields } from '../league/scorecards.ts';

export const STATISTICS: Endpoints = {
  getBattingRecords: (call) =>
    ranking(
      call,
      ({ innings }) => innings,
      ({ runs }) => runs,
    ).map((figures) => {
      const { matches, innings, notOuts, runs, ballsFaced, highestScore, hundreds, fifties, fours, sixes } = figures;
      const counts = { matches, innings, notOuts, ballsFaced, highestScore, hundreds, fifties, fours };
      return { ...fields(call, figures), ...counts, runsScored: runs, sixers: sixes };
    }),

  // Wickets decide, and runs given only break ties: 10 wickets for 250 runs give 9.9975, ahead of
  // 10 for 300 with 9.997. This holds while runs stay below 100,000.
  getBowlingRecords: (call) =>
    ranking(
      call,
      ({ ballsBowled }) => ballsBowled,
      ({ wickets, runsGiven }) => wickets - runsGiven / 100_000,
    ).map((figures) => {
      const { matches, ballsBowled, runsGiven, wickets, fourWickets, fiveWickets } = figures;
      const counts = { matches, wickets, fourWickets, fiveWickets };
      return { ...fields(call, figures), ...counts, balls: ballsBowled, runs: runsGiven };
    }),

  fieldingRecordsApi: (call) =>
    success(
      ranking(call, fieldingDismissals, fieldingDismissals).map((figures) => {
        const { matches, catches, keeperCatches, directRunOuts, indirectRunOuts, stumpings } = figures;
        return {
          ...fields(call, figures),
          totalMatches: matches,
          catches,
          wkcatches: keeperCatches,
          direct: directRunOuts,
          indirect: indirectRunOuts,
          stumpings,
          total: fieldingDismissals(figures),
        };
      }),
    ),

  // A total of zero or less leaves the player out of the ranking.
  getPlayerRankings: (call) => {
    const total = (figures: PlayerFigures) => performancePoints(figures).total;
    return ranking(call, total, total).map((figures) => ({ ...fields(call, figures), ...performancePoints(figures) }));
  },
};

/** The players of a series, or of one of its teams, who have such figures; the best first. */
function ranking(
  call: Call,
  has: (figures: PlayerFigures) => number,
  value: (figures: PlayerFigures) => number,
): PlayerFigures[] {
  // The limit comes last, so it counts only players who passed the filter. A limit of 0 becomes
  // undefined, which keeps the whole list.
  return playerFigures(call.league.matches(call.id('league')), call.id('teamId'))
    .filter((figures) => has(figures) > 0)
    .sort((a, b) => value(b) - value(a))
    .slice(0, call.id('limit') || undefined);
}

/**
 * Filter, order and the `total` in the reply share this sum: 3 catches, 1 stumping and 2 indirect
 * run-outs make 6.
 */
function fieldingDismissals({ catches, stumpings, directRunOuts, indirectRunOuts }: PlayerFigures): number {
  return catches + stumpings + directRunOuts + indirectRunOuts;
}

function fields(call: Call, { player }: PlayerFigures) {
  return playerFields(call.league.roster, player);
}
