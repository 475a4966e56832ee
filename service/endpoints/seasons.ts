/*
 * Answers the reads about series, results and teams by turning what the league holds into the flat
 * records the app shows. Matches arrive from the league already in order, so the handlers just
 * filter, cut and map them. An id or limit that is missing from the address reads as 0, which here
 * means no restriction.
 */
import type { SeriesRecord } from '../../src/app/services/records/series.ts';
import type { TeamRecord } from '../../src/app/services/records/teams.ts';
import type { Call, Endpoints } from '../http/call.ts';
import { homeStats } from '../league/home.ts';
import { crestOf, resultRecord } from '../league/match-records.ts';

export const SEASONS: Endpoints = {
  getSeries: (call) => call.league.series(call.clubId).map(({ leagueId }) => seriesRecord(call, leagueId)),

  // The limit is applied after the team filter, so a limit of 5 gives the team's five newest
  // matches, not its share of the league's five newest.
  getAllResults: (call) => {
    const team = call.id('teamId');
    return call.league
      .matches(call.id('league'))
      .filter(({ teams }) => !team || teams.some(({ teamId }) => teamId === team))
      .slice(0, call.id('limit') || undefined)
      .map(resultRecord);
  },

  // A limit of 0 has to become undefined: slice(0, 0) would return nothing, slice(0, undefined)
  // returns the whole list.
  getResults: (call) =>
    call.league
      .clubMatches(call.clubId)
      .slice(0, call.id('limit') || undefined)
      .map(resultRecord),

  getClubAllLiveMatchesApi: (call) =>
    call.league
      .clubMatches(call.clubId)
      .filter((match) => !match.ended)
      .map(resultRecord),

  getHomePageStats: (call) => {
    const matches = call.league.matches(call.id('league'));
    return matches.length ? [homeStats(matches, call.league.roster)] : [];
  },

  'app/team/getTeams': (call) =>
    (call.league.findSeries(call.id('leagueId'))?.teams ?? []).map((teamId): TeamRecord => {
      // Throws if a series lists a team that the roster doesn't have.
      const team = call.league.roster.team(teamId)!;
      return {
        teamId,
        teamName: team.name,
        logoFilePath: crestOf(team),
        captain: String(team.captain),
        captainName: call.league.roster.fullName(team.captain),
        viceCaptain: '',
        viceCaptainName: '',
        group: '',
      };
    }),
};

function seriesRecord(call: Call, leagueId: number): SeriesRecord {
  const series = call.league.findSeries(leagueId)!;
  const { name, hideSeries, seriesType, overs, ballType, groups } = series;
  const { maximumPlayers, teamLimit, winPoints, bonusPoints } = series;
  // Fixtures come sorted by day, so the first one stands in for a missing start date. Without
  // fixtures it stays "".
  const startDate = series.startDate ?? call.league.fixtures(leagueId)[0]?.day ?? '';
  return {
    leagueId,
    name,
    hideSeries,
    seriesType,
    startDate,
    fixedFormatstartDate: startDate,
    ballType,
    category: 'Open',
    level: 'League',
    winnerName: '',
    info: '',
    groups,
    maxOvers: overs,
    maximumPlayers,
    teamLimit,
    winPoints,
    bonusPoints,
  };
}
