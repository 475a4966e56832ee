/*
 * Looks up players and changes their profiles, registrations, claims, passwords and favourite
 * countries. The methods build keys from the shared functions, send them through `leagueApi` or
 * `sportApi`, and mostly hand back the reply as it is read. Some lookups add `telling` with a
 * message of their own to the chain. Two writes do more with the reply: a profile update calls
 * `corrected` after success, and a password change turns one error code into its own message.
 */
import { failed, fieldsOf, RequestFailure } from '../../records/given';
import type { Id } from '../../records/ids';
import type {
  ClubPlayerRecord,
  CricketCountryRecord,
  FoundPlayerRecord,
  PendingPlayerRecord,
  PlayerChartsRecord,
  PlayerClubRecord,
  PlayerDetailsRecord,
  PlayerProfileRecord,
  PlayerRegistrationRecord,
  PlayerSearchQueryRecord,
  ProfileClaimRecord,
  ProfileUpdateRecord,
} from '../../records/players';
import type { SportApiReply } from '../../records/replies';
import type { PasswordChange } from '../../records/users';
import { madeBy, type QueryKeys } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const playerRequests = ({ club, results, corrected, token, telling }: SharedKeys) => {
  // The club's keys come first and the caller's after them. Since `telling` is chained with
  // `then`, callers receive what it returns, not the bare reply.
  const searchClub = (keys: QueryKeys) =>
    leagueApi
      .get('getClubPlayers', { ...club(), ...keys })
      .read<ClubPlayerRecord[]>()
      .then(telling('we are unable to load the Club Players, please try again'));

  return {
    getPlayerDetails: (playerId: Id, clubId?: Id) =>
      leagueApi
        .get('getPlayerNew', { ...results(), clubId, playerId, ...token() })
        .read<PlayerDetailsRecord>()
        .then(telling('we are unable to load Player Details, please try again')),

    getPlayerProfileDetails: (clubId: Id | undefined, playerId: Id) =>
      leagueApi.get('getUserPlayerProfile', { clubId, playerId, ...token() }).read<PlayerProfileRecord>(),

    updateUserPlayerProfile: async (profile: ProfileUpdateRecord, clubId: Id) => {
      // The record spells the id `playerID`, but the key must be `playerId`.
      const keys = { clubId, playerId: profile.playerID, ...token() };
      const reply = await leagueApi.post('updateUserPlayerProfile', keys, profile).change();
      // `corrected()` runs only for a reply that isn't a failure. The reply is returned in both
      // cases, so the caller still has to check it; if the request rejects, neither line is
      // reached.
      if (!failed(reply)) corrected();
      return reply;
    },

    getPlayerClubs: (playerId: Id) =>
      leagueApi.get('getPlayerClubInfoByPlayerId', { playerId }).read<PlayerClubRecord[]>(),

    getPlayerChartDetails: (playerId: Id, clubId: Id) =>
      sportApi.get('app/player/getPlayerChart', { clubId, playerId }).read<PlayerChartsRecord>(),

    getSearchPlayers: (query: PlayerSearchQueryRecord) =>
      sportApi.post('app/player/searchplayer', club(), query).read<FoundPlayerRecord[]>(),

    // Differs from `getAllClubPlayers` just by the `teamId` key, which narrows the search to one
    // team.
    getClubPlayers: (teamId: Id, searchStr: string) => searchClub({ teamId, searchStr }),
    /** Not used by any page. */
    getAllClubPlayers: (searchStr: string) => searchClub({ searchStr }),

    registerPlayer: (player: PlayerRegistrationRecord) =>
      sportApi.post('app/player/createplayer', { ...club(), ...token('token') }, player).change<{ playerId: number }>(),

    getUnApprovedPlayers: () =>
      leagueApi.get('getUnApprovedPlayer', { ...club(), ...token() }).read<{ newPlayers: PendingPlayerRecord[] }>(),

    setApprovePlayer: (playerId: Id) =>
      leagueApi.post('approvePlayerApi', { ...club(), ...token(), playerId }).change(),

    removePlayer: (playerId: Id) => leagueApi.post('deletePlayerApi', { ...club(), ...token(), playerId }).change(),

    getPlayerProfileClaims: () =>
      sportApi.get('app/player/getProfileClaims', { ...club(), ...token() }).read<ProfileClaimRecord[]>(),

    // The list of claims is fetched with `token()`, but approving and rejecting pass 'auth_token'.
    // The argument belongs to the endpoint, so it can't be copied from one claim request to
    // another.
    setPlayerProfileClaim: (playerId: Id) =>
      sportApi.get('app/player/approveProfileClaim', { ...club(), ...token('auth_token'), playerId }).change(),

    rejectPlayerProfile: (playerId: Id) =>
      sportApi.get('app/player/rejectProfileClaim', { ...club(), playerId, ...token('auth_token') }).change(),

    changePasswordAPI: ({ clubId, userId, oldPwd, newPwd, userName }: PasswordChange) => {
      // After this the service ends all other sessions of the user.
      const keys = { clubId, userId, oldpassword: oldPwd, newpassword: newPwd, username: userName, ...token('token') };
      // `deliver` is used here because the reply must be looked into before it is judged: one code
      // gets a message about the old password, and the rest is left to `madeBy`.
      return sportApi.get('app/user/resetpwd', keys).deliver((reply) => {
        // The cast allows for an undefined reply, so `errorCode` may be missing too; the
        // comparison then fails and `madeBy` decides.
        const { errorCode } = fieldsOf(reply as SportApiReply | undefined);
        return errorCode === 'UNF403' ? new RequestFailure('Please check the Old Password you entered') : madeBy(reply);
      });
    },

    getCricketCountries: () =>
      sportApi.get('app/user/getCricketCountries', { ...club(), ...token('token') }).read<CricketCountryRecord[]>(),

    getUserFavouriteCountries: () =>
      sportApi.get('app/user/getUserFavCountries', { ...club(), ...token('token') }).read<CricketCountryRecord[]>(),

    /** The countries' ids, with commas between them: the service expects them as one JSON text. */
    saveUserFavouriteCountries: (countries: string) =>
      sportApi
        .post('app/user/saveUserFavCountries', { ...club(), ...token('token') }, JSON.stringify(countries))
        .change<string>(),
  };
};
