/*
 * Builds the requests about matches, fixtures, push settings and availability from key functions
 * shared with the other catalogues. A method calls those functions when it runs, spreads what they
 * return into one key object with its own arguments, and hands that to `leagueApi`, ending in
 * `read` for lookups or `change` for writes. Replies that hold results also pass through `scored`.
 * Where device keys are needed they are awaited first, so the request is made only once they are
 * there.
 */
import type { Id } from '../../records/ids';
import type {
  AvailabilityUpdateRecord,
  FixtureRecord,
  FixtureSaveRecord,
  PlayerFixtureRecord,
  PlayerMatchGroupsRecord,
  PlayerResultRecord,
  PushSettingsRecord,
  ResultRecord,
  SchedulesReply,
  StoredPushSetting,
  TeamAvailability,
} from '../../records/matches';
import { leagueApi, type SharedKeys } from '../web-service';

export const matchRequests = ({ club, results, team, user, device, token, scored }: SharedKeys) => ({
  getResults: (league: Id, limit: number) =>
    scored(leagueApi.get('getAllResults', { ...results(), league, limit, ...team() }).read<ResultRecord[]>()),

  /** Those of the chosen team, unless `filter` says otherwise. */
  getSchedules: (league: Id, limit: number, filter: { teamId?: Id } = team()) =>
    leagueApi.get('getAllScheduleApi', { ...club(), league, limit, ...filter }).read<SchedulesReply>(),

  getLiveMatches: () => scored(leagueApi.get('getClubAllLiveMatchesApi', results()).read<ResultRecord[]>()),

  getRecentMatches: () => scored(leagueApi.get('getResults', { ...results(), limit: 20 }).read<ResultRecord[]>()),

  getUpcomingMatches: () => leagueApi.get('getSchedule', { ...club(), limit: 20 }).read<FixtureRecord[]>(),

  getMyMatches: (filterType: string, playerId: Id) =>
    scored(
      leagueApi.get('getPlayerMatches', { playerId, filterType }).read<PlayerMatchGroupsRecord<PlayerResultRecord>>(),
    ),

  /** Each fixture says whether this device has push settings for it. */
  getMySchedules: async (filterType: string, playerId: Id) => {
    // If `device()` rejects, the method rejects here and no request is made.
    const keys = { playerId, filterType, ...token(), ...(await device()) };
    return leagueApi.get('getPlayerSchedules', keys).read<PlayerMatchGroupsRecord<PlayerFixtureRecord>>();
  },

  setFixtureData: (fixture: FixtureSaveRecord) =>
    leagueApi.post('createUpdateFixtureAPI', { ...club(), ...token() }, fixture).change(),

  deleteFixture: (fixtureId: Id) => leagueApi.get('deleteFixtureAPI', { ...club(), fixtureId, ...token() }).change(),

  /** The ids of the fixtures for which this device has push settings. */
  getSchedulesWithNotification: async (leagueId: Id) => {
    const keys = { ...club(), leagueId, ...(await device()) };
    return leagueApi.get('getFixturesWithNotifications', keys).read<number[]>();
  },

  // A default parameter is worked out anew at each call, so leaving out `clubId` takes the club of
  // that moment. Passing null doesn't trigger the default.
  getNotificationData: async (fixtureId: Id, matchId: Id, clubId = club().clubId) => {
    const keys = { clubId, fixtureId, ...user(), matchId, ...(await device()), ...team() };
    return leagueApi.get('getPushSettings', keys).read<StoredPushSetting[]>();
  },

  setNotificationData: async (choice: PushSettingsRecord, clubId = club().clubId) => {
    // The device's keys are spread last, so they win over fields of the same name in `choice`. The
    // merged object is then used twice: a few of its fields go into the keys, and the whole of it
    // is the body.
    const settings = { ...choice, ...(await device()) };
    const { fixtureId, matchId, milestones, overs, wickets, deviceToken } = settings;
    const keys = { clubId, fixtureId, matchId, milestones, overs, wickets, deviceToken, ...user() };
    return leagueApi.post('savePushSettings', keys, settings).change();
  },

  getTeamPlayersAvailability: (playerId: Id, fixtureId: Id, clubId: Id) =>
    leagueApi.get('getAvailabilityStatus', { clubId, playerId, fixtureId, ...token() }).read<TeamAvailability>(),

  // Everything goes in the keys, without a body. A field added to the record isn't sent until it
  // is also picked out here.
  setPlayerAvailability: (availability: AvailabilityUpdateRecord) => {
    const { clubId, fixtureId, playerId, playerAvailabilityStatus } = availability;
    const keys = { clubId, fixtureId, playerId, playerAvailabilityStatus, ...token() };
    return leagueApi.get('createUpdateplayerAvailableStatus', keys).change();
  },

  /** Sets who plays; `players` are their ids. */
  setTeamFinalizePlayers: (clubId: Id, fixtureId: Id, players: Id[]) =>
    leagueApi.post('finalizePlayingXI', { clubId, ...token(), fixtureId }, players).change(),
});
