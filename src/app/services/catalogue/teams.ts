import type { Id, LeagueStatusReply } from '../../records/replies';
import type {
  GroundRecord,
  TeamFormResult,
  TeamPlayerRecord,
  TeamPlayersSaveRecord,
  TeamRecord,
} from '../../records/teams';
import { unlessPlainOk } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const teamRequests = ({ club, token, alert }: SharedKeys) => ({
  getTeams: (leagueId: Id) => sportApi.read<TeamRecord[]>('app/team/getTeams', { ...club(), leagueId }),

  getTeamInfo: (teamId: Id) => sportApi.read<TeamRecord>('app/team/getTeam', { ...club(), teamId }),

  /** No page asks for it. */
  getTeamDetails: (teamId: Id) => leagueApi.get<TeamRecord>('getTeam', { teamId, ...club() }).record('error'),

  getTeamPlayers: (teamId: Id) => sportApi.read<TeamPlayerRecord[]>('app/team/getTeamPlayers', { ...club(), teamId }),

  setTeamData: ({ teamID, teamName, leagueId }: TeamFormResult) =>
    leagueApi.write('createUpdateTeamApi', { ...club(), ...token(), teamID, teamName, leagueId }),

  /** Takes it out of this series; without one, out of all. */
  deleteTeam: (teamId: Id, leagueId?: Id) =>
    leagueApi
      .get<LeagueStatusReply>('deleteTeamApi', { ...club(), teamId, leagueId, ...token() })
      .change(unlessPlainOk(false)),

  setTeamPlayers: (players: TeamPlayersSaveRecord) =>
    leagueApi.write('addPlayerToTeamApi', { ...club(), ...token() }, players),

  removePlayerFromTeam: (teamId: Id, players: Id[]) =>
    leagueApi
      .post<LeagueStatusReply>('deletePlayerFromTeamApi', { ...club(), teamId, ...token() }, players)
      .change(unlessPlainOk(false)),

  getGroundsInfo: () =>
    sportApi
      .get<GroundRecord[]>('ground/get', club())
      .deliver(
        (reply) => (reply ? reply.data : false),
        alert('we are unable to load the Grounds Info, please try again', false),
      ),
});
