import type { Endpoint, Endpoints } from '../http/call.ts';
import { homeStats } from '../league/home.ts';
import { figuresOf } from '../league/match.ts';
import { resultRecord } from '../league/match-records.ts';
import { findTeam } from '../league/teams.ts';

export const SEASONS_LEAGUE: Endpoints = {
  getSeries: (call) =>
    call.league
      .series(call.clubId)
      .map(({ leagueId, name, hideSeries, seriesType }) => ({ leagueId, name, hideSeries, seriesType })),

  getAllResults: (call) => {
    const team = call.id('teamId');
    const results = call.league
      .matches(call.id('league'))
      .filter(({ teams }) => !team || teams.some(({ teamId }) => teamId === team));
    return results.slice(0, call.id('limit') || results.length).map(resultRecord);
  },

  getResults: (call) =>
    call.league
      .clubMatches(call.clubId)
      .slice(0, call.id('limit') || 20)
      .map(resultRecord),

  getClubAllLiveMatchesApi: (call) =>
    call.league
      .clubMatches(call.clubId)
      .filter((match) => !figuresOf(match).complete)
      .map(resultRecord),

  getHomePageStats: (call) => {
    const matches = call.league.matches(call.id('league'));
    return matches.length ? [homeStats(matches)] : [];
  },
};

const getTeams: Endpoint = (call) =>
  (call.league.findSeries(call.id('leagueId'))?.teams ?? []).flatMap((teamId) => {
    const team = findTeam(teamId);
    return team ? { teamId, teamName: team.name } : [];
  });

export const SEASONS_SPORT: Endpoints = { 'app/team/getTeams': getTeams };
