import { isMade } from '../../records/given';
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

export const teamRequests = ({ club, results, corrected, token, alert }: SharedKeys) => ({
  getTeams: (leagueId: Id) => sportApi.read<TeamRecord[]>('app/team/getTeams', { ...results(), leagueId }),

  getTeamInfo: (teamId: Id) => sportApi.read<TeamRecord>('app/team/getTeam', { ...results(), teamId }),

  /** Not used by any page. */
  getTeamDetails: (teamId: Id) => leagueApi.get<TeamRecord>('getTeam', { teamId, ...club() }).record('error'),

  getTeamPlayers: (teamId: Id) => sportApi.read<TeamPlayerRecord[]>('app/team/getTeamPlayers', { ...club(), teamId }),

  setTeamData: ({ teamID, teamName, leagueId }: TeamFormResult) =>
    leagueApi.write('createUpdateTeamApi', { ...club(), ...token(), teamID, teamName, leagueId }),

  /** Takes the team out of this series, or out of all when there is no `leagueId`. */
  deleteTeam: (teamId: Id, leagueId?: Id) =>
    leagueApi
      .get<LeagueStatusReply>('deleteTeamApi', { ...club(), teamId, leagueId, ...token() })
      .change(unlessPlainOk(false)),

  setTeamPlayers: async (players: TeamPlayersSaveRecord) => {
    const reply = await leagueApi.write('addPlayerToTeamApi', { ...club(), ...token() }, players);
    // The team may have another captain now, so lists with captains load again.
    if (isMade(reply)) corrected();
    return reply;
  },

  removePlayerFromTeam: async (teamId: Id, players: Id[]) => {
    const reply = await leagueApi
      .post<LeagueStatusReply>('deletePlayerFromTeamApi', { ...club(), teamId, ...token() }, players)
      .change(unlessPlainOk(false));
    if (isMade(reply)) corrected();
    return reply;
  },

  getGroundsInfo: () =>
    sportApi
      .get<GroundRecord[]>('ground/get', club())
      .deliver(
        (reply) => (reply ? reply.data : false),
        alert('we are unable to load the Grounds Info, please try again', false),
      ),
});
