import { isMade } from '../../records/given';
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
import type { Id, LeagueStatusReply } from '../../records/replies';
import type { PasswordChange } from '../../records/users';
import { type QueryKeys, theFailure } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const playerRequests = ({ club, results, corrected, token, alert }: SharedKeys) => {
  const searchClub = (keys: QueryKeys) =>
    leagueApi
      .get<ClubPlayerRecord[] | { errorMessage: string }>('getClubPlayers', { ...club(), ...keys })
      .record(alert('we are unable to load the Club Players, please try again'));

  return {
    getPlayerDetails: (playerId: Id, clubId?: Id) =>
      leagueApi
        .get<PlayerDetailsRecord>('getPlayerNew', { ...results(), clubId, playerId, ...token() })
        .record(alert('we are unable to load Player Details, please try again')),

    getPlayerProfileDetails: (clubId: Id | undefined, playerId: Id) =>
      leagueApi
        .get<LeagueStatusReply<PlayerProfileRecord>>('getUserPlayerProfile', { clubId, playerId, ...token() })
        .record('error'),

    updateUserPlayerProfile: async (profile: ProfileUpdateRecord, clubId: Id) => {
      const keys = { clubId, playerId: profile.playerID, ...token() };
      const reply = await leagueApi.write('updateUserPlayerProfile', keys, profile);
      if (isMade(reply)) corrected();
      return reply;
    },

    getPlayerClubs: (playerId: Id) =>
      leagueApi.get<LeagueStatusReply<PlayerClubRecord[]>>('getPlayerClubInfoByPlayerId', { playerId }).record('error'),

    getPlayerChartDetails: (playerId: Id, clubId: Id) =>
      sportApi.read<PlayerChartsRecord>('app/player/getPlayerChart', { clubId, playerId }),

    getSearchPlayers: (query: PlayerSearchQueryRecord) =>
      sportApi.write<FoundPlayerRecord[]>('app/player/searchplayer', club(), query),

    getClubPlayers: (teamId: Id, searchStr: string) => searchClub({ teamId, searchStr }),
    /** Not used by any page. */
    getAllClubPlayers: (searchStr: string) => searchClub({ searchStr }),

    registerPlayer: (player: PlayerRegistrationRecord) =>
      sportApi.write<{ playerId: number }>('app/player/createplayer', { ...club(), ...token('token') }, player),

    getUnApprovedPlayers: () =>
      leagueApi
        .get<LeagueStatusReply<{ newPlayers: PendingPlayerRecord[] }>>('getUnApprovedPlayer', { ...club(), ...token() })
        .record('error'),

    setApprovePlayer: (playerId: Id) => leagueApi.write('approvePlayerApi', { ...club(), ...token(), playerId }),

    removePlayer: (playerId: Id) => leagueApi.write('deletePlayerApi', { ...club(), ...token(), playerId }),

    getPlayerProfileClaims: () =>
      sportApi.read<ProfileClaimRecord[]>('app/player/getProfileClaims', { ...club(), ...token() }),

    setPlayerProfileClaim: (playerId: Id) =>
      sportApi.read('app/player/approveProfileClaim', { ...club(), ...token('auth_token'), playerId }),

    rejectPlayerProfile: (playerId: Id) =>
      sportApi.read('app/player/rejectProfileClaim', { ...club(), playerId, ...token('auth_token') }),

    changePasswordAPI: ({ clubId, userId, oldPwd, newPwd, userName }: PasswordChange) => {
      // After this the service ends all other sessions of the user.
      const keys = { clubId, userId, oldpassword: oldPwd, newpassword: newPwd, username: userName, ...token('token') };
      return sportApi.get<string>('app/user/resetpwd', keys).reply(theFailure);
    },

    getCricketCountries: () =>
      sportApi.read<CricketCountryRecord[]>('app/user/getCricketCountries', { ...club(), ...token('token') }),

    getUserFavouriteCountries: () =>
      sportApi.read<CricketCountryRecord[]>('app/user/getUserFavCountries', { ...club(), ...token('token') }),

    /** The countries' ids, with commas between them: the service expects them as one JSON text. */
    saveUserFavouriteCountries: (countries: string) =>
      sportApi.write<string>(
        'app/user/saveUserFavCountries',
        { ...club(), ...token('token') },
        JSON.stringify(countries),
      ),
  };
};
