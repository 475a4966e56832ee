/*
 * Turns questions and changes about teams, their players and the grounds into requests at the web
 * service. The shared key functions are called when a request is made, not when this object is
 * built, so it carries the keys of that moment. Reads end in `read`, changes in `change`.
 */
import { failed } from '../../records/given';
import type { Id } from '../../records/ids';
import type {
  GroundRecord,
  TeamFormResult,
  TeamPlayerRecord,
  TeamPlayersSaveRecord,
  TeamRecord,
} from '../../records/teams';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const teamRequests = ({ club, results, corrected, token, telling }: SharedKeys) => ({
  getTeams: (leagueId: Id) => sportApi.get('app/team/getTeams', { ...results(), leagueId }).read<TeamRecord[]>(),

  getTeamInfo: (teamId: Id) => sportApi.get('app/team/getTeam', { ...results(), teamId }).read<TeamRecord>(),

  /** Not used by any page. */
  getTeamDetails: (teamId: Id) => leagueApi.get('getTeam', { teamId, ...club() }).read<TeamRecord>(),

  getTeamPlayers: (teamId: Id) =>
    sportApi.get('app/team/getTeamPlayers', { ...club(), teamId }).read<TeamPlayerRecord[]>(),

  // Takes only these three fields from the form's result. The id is spelled `teamID` here, unlike
  // the `teamId` of the other requests.
  setTeamData: ({ teamID, teamName, leagueId }: TeamFormResult) =>
    leagueApi.post('createUpdateTeamApi', { ...club(), ...token(), teamID, teamName, leagueId }).change(),

  /** The key `leagueId` is the local league's own: there the team leaves this series only. */
  deleteTeam: (teamId: Id, leagueId: Id | undefined) =>
    leagueApi.get('deleteTeamApi', { ...club(), teamId, leagueId, ...token() }).change(),

  setTeamPlayers: async (players: TeamPlayersSaveRecord) => {
    const reply = await leagueApi.post('addPlayerToTeamApi', { ...club(), ...token() }, players).change();
    // The team may have another captain now, so lists with captains load again.
    if (!failed(reply)) corrected();
    return reply;
  },

  removePlayerFromTeam: async (teamId: Id, players: Id[]) => {
    const reply = await leagueApi.post('deletePlayerFromTeamApi', { ...club(), teamId, ...token() }, players).change();
    // Waits for the reply, since lists that load sooner could still contain these players. A
    // failed reply skips this step but is delivered all the same.
    if (!failed(reply)) corrected();
    return reply;
  },

  getGroundsInfo: () =>
    sportApi
      .get('ground/get', club())
      .read<GroundRecord[]>()
      .then(telling('we are unable to load the Grounds Info, please try again')),
});
