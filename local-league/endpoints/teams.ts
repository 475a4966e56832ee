import type { TeamRecord } from '../../src/app/records/teams.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { groundsOf } from '../league/grounds.ts';
import { crestOf } from '../league/match-records.ts';
import { groupName, groupOf } from '../league/points-table.ts';
import type { Series } from '../league/series.ts';
import type { Team } from '../league/teams.ts';
import { typedPlayers } from './typed-players.ts';

const ADMIN_ONLY = 'You are not authorize to create/Update team in this league';

export const TEAMS: Endpoints = {
  'app/team/getTeams': (call) => {
    const series = call.league.findSeries(call.id('leagueId'));
    const teams = series?.teams.flatMap((teamId) => call.league.roster.team(teamId) ?? []) ?? [];
    return teams.map((team) => teamRecord(call, team, series));
  },

  'app/team/getTeam': (call) => teamRecord(call, findTeam(call)),
  getTeam: (call) => teamRecord(call, findTeam(call)),

  'app/team/getTeamPlayers': (call) =>
    findTeam(call).squad.flatMap((playerId) => {
      const player = call.league.roster.player(playerId);
      if (!player) return [];
      const { firstName, lastName, playingRole, photo } = player;
      return { playerId, firstName, lastName, playingRole, profilepicFilePath: photo };
    }),

  'POST createUpdateTeamApi': (call) => {
    call.admin(ADMIN_ONLY);
    const name = call.text('teamName').trim().slice(0, 100);
    if (!name) throw new Refusal('Please enter Team Name');
    const { roster } = call.league;
    if (call.id('teamID')) {
      const team = call.team(call.id('teamID'));
      roster.teams.save(team.teamId, { ...team, name });
      return success();
    }
    const series = call.series();
    if (series.teams.some((teamId) => roster.team(teamId)?.name.toLowerCase() === name.toLowerCase())) {
      throw new Refusal('This series has a team of this name.');
    }
    if (series.teamLimit && series.teams.length >= series.teamLimit) {
      throw new Refusal(`This series is for ${series.teamLimit} teams.`);
    }
    call.store.together(() => {
      const { teamId } = roster.addTeam(call.clubId, name);
      call.league.saveSeries({ ...series, teams: [...series.teams, teamId] });
    });
    return success();
  },

  /** The team leaves its series; the matches that it has played stay. */
  deleteTeamApi: (call) => {
    call.admin(ADMIN_ONLY);
    const { teamId } = call.team();
    call.store.together(() => {
      for (const series of call.league.series(call.clubId).filter(({ teams }) => teams.includes(teamId))) {
        call.league.saveSeries({ ...series, teams: series.teams.filter((team) => team !== teamId) });
      }
    });
    return success();
  },

  'POST addPlayerToTeamApi': (call) => {
    call.admin();
    const sent = call.posted();
    const team = call.team(sent.id('teamId'));
    const { roster } = call.league;
    call.store.together(() => {
      const chosen = sent.ids('playerIds').filter((playerId) => roster.player(playerId));
      const added = [...chosen, ...typedPlayers(call, sent.list('newPlayers')).values()];
      roster.addToSquad(team, added);
    });
    return success();
  },

  'POST deletePlayerFromTeamApi': (call) => {
    call.admin();
    const team = call.team();
    const leaving = call.postedIds();
    const captain = leaving.includes(team.captain) ? 0 : team.captain;
    const squad = team.squad.filter((playerId) => !leaving.includes(playerId));
    call.league.roster.teams.save(team.teamId, { ...team, captain, squad });
    return success();
  },

  'ground/get': (call) => groundsOf(call.clubId).map(({ groundId, name }) => ({ groundId, name })),
};

/** Of any club: everybody may look at it. */
function findTeam(call: Call): Team {
  const team = call.league.roster.team(call.id('teamId'));
  if (!team) throw new Refusal('There is no such team.');
  return team;
}

/** The captain's deputy is the first beside him. */
function viceCaptainOf({ captain, squad }: Team): number {
  return (captain && squad.find((playerId) => playerId !== captain)) || 0;
}

function teamRecord(call: Call, team: Team, series?: Series): TeamRecord {
  const group = series ? groupOf(series, team.teamId) : 0;
  const captain = call.league.roster.fullName(team.captain);
  const viceCaptain = call.league.roster.fullName(viceCaptainOf(team));
  return {
    teamId: team.teamId,
    teamName: team.name,
    logoFilePath: crestOf(team),
    captain,
    captainName: captain,
    viceCaptain,
    viceCaptainName: viceCaptain,
    group: String(group || ''),
    groupName: groupName(group),
  };
}
