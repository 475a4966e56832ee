/*
 * Answers requests about one match: its scorecard, ball-by-ball record, charts and player of the
 * match. The reading handlers look the match up by `matchId`, and the league modules build the
 * reply. A choice saved by the update handler goes to a store collection that `manOfTheMatch`
 * consults before it computes anybody from the figures.
 */
import type { PerformerRecord } from '../../src/app/records/scorecard.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { charts } from '../league/charts.ts';
import type { LeagueMatch } from '../league/match.ts';
import { hasResult, winnerOf } from '../league/outcome.ts';
import { performers, type PlayerFigures } from '../league/player-figures.ts';
import type { Roster } from '../league/roster.ts';
import { ballByBall, playerFields, scorecard } from '../league/scorecards.ts';

export const MATCHES: Endpoints = {
  getScorecard: (call) => {
    const match = call.league.match(call.id('matchId'));
    return match ? scorecard(match, manOfTheMatch(call, match)) : {};
  },

  getBallByBall: (call) => {
    const match = call.league.match(call.id('matchId'));
    return match ? ballByBall(match, manOfTheMatch(call, match)) : {};
  },

  'app/scorecard/getChartsDataSets': (call) => {
    const match = call.league.match(call.id('matchId'));
    if (!match) throw new Refusal('There is no such match.');
    return charts(match);
  },

  getManOfTheMatchInfoAPI: (call) => {
    const match = call.league.match(call.id('matchId'));
    if (!match) return { STATUS: 'FAILURE', DATA: 'Invalid Request' };
    // Only a stored choice is marked here. Until somebody has chosen, this is undefined and no row
    // is flagged, though the scorecard may already show a computed player.
    const now = chosen(call).get(match.matchId);
    return success(
      performers(match).map((figures) => ({
        ...performerRecord(match.roster, figures),
        isManOfTheMatch: figures.player === now,
      })),
    );
  },

  updateManOfTheMatchAPI: (call) => {
    call.scorer();
    const match = call.match();
    const playerId = call.id('playerId');
    if (!match.sides.flat().includes(playerId)) throw new Refusal("This player isn't in the match.");
    chosen(call).set(match.matchId, playerId);
    return success();
  },
};

/** The player whom somebody chose, else the best one of the winners. A match that was called off has none by itself. */
function manOfTheMatch(call: Call, match: LeagueMatch): number {
  const said = chosen(call).get(match.matchId);
  // The scorer may have taken him out of the side since then.
  if (said && match.sides.flat().includes(said)) return said;
  const winner = winnerOf(match);
  if (!winner && !hasResult(match)) return 0;
  // `sides` and `teams` run in the same order, so the index of the winner finds its players. A
  // result without a winner leaves this list empty.
  const winners = winner ? match.sides[match.teams.indexOf(winner)]! : [];
  const best = performers(match);
  // The order of `performers` decides. If it lists 7, 12, 9 and the winners are 12 and 9, the
  // answer is 12; without a winner it is 7, and for an empty list 0.
  return (best.find(({ player }) => winners.includes(player)) ?? best[0])?.player ?? 0;
}

/**
 * Maps a match id to a player id.
 */
function chosen(call: Call) {
  return call.store.collection<number>('player of the match');
}

function performerRecord(roster: Roster, figures: PlayerFigures & { points: number }): PerformerRecord {
  const { playerID, firstName, lastName, profilepic_file_path } = playerFields(roster, figures.player);
  return {
    playerId: playerID,
    fName: firstName,
    lName: lastName,
    profilePicURL: profilepic_file_path,
    runsScored: figures.runs,
    ballsFaced: figures.ballsFaced,
    runsGiven: figures.runsGiven,
    ballsBowled: figures.ballsBowled,
    wickets: figures.wickets,
    catches: figures.catches,
    totalPoints: figures.points,
  };
}
