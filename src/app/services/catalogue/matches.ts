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
import type { Id, LeagueStatusReply } from '../../records/replies';
import { unlessPlainOk, unlessPlainSuccess } from '../request';
import { leagueApi, type SharedKeys } from '../web-service';

export const matchRequests = ({ club, results, team, user, device, token }: SharedKeys) => ({
  getResults: (league: Id, limit: number) =>
    leagueApi.get<ResultRecord[]>('getAllResults', { ...results(), league, limit, ...team() }).list('error'),

  getSchedules: (league: Id, limit: number) =>
    leagueApi.get<SchedulesReply>('getAllScheduleApi', { ...club(), league, limit, ...team() }).reply('error'),

  getLiveMatches: () => leagueApi.get<ResultRecord[]>('getClubAllLiveMatchesApi', results()).list('error'),

  getRecentMatches: () => leagueApi.get<ResultRecord[]>('getResults', { ...results(), limit: 20 }).reply('error'),

  getUpcomingMatches: () => leagueApi.get<FixtureRecord[]>('getSchedule', { ...club(), limit: 20 }).reply('error'),

  getMyMatches: (filterType: string, playerId: Id) =>
    leagueApi
      .get<PlayerMatchGroupsRecord<PlayerResultRecord>>('getPlayerMatches', { playerId, filterType })
      .record('error'),

  /** Each fixture says whether this device has push settings for it. */
  getMySchedules: async (filterType: string, playerId: Id) => {
    const keys = { playerId, filterType, ...(await device()) };
    return leagueApi.get<PlayerMatchGroupsRecord<PlayerFixtureRecord>>('getPlayerSchedules', keys).record('error');
  },

  setFixtureData: (fixture: FixtureSaveRecord) =>
    leagueApi.write('createUpdateFixtureAPI', { ...club(), ...token() }, fixture),

  deleteFixture: (fixtureId: Id) =>
    leagueApi
      .get<LeagueStatusReply>('deleteFixtureAPI', { ...club(), fixtureId, ...token() })
      .change(unlessPlainOk(false)),

  /** The ids of the fixtures for which this device has push settings. */
  getSchedulesWithNotification: async (leagueId: Id) => {
    const keys = { ...club(), leagueId, ...(await device()) };
    return leagueApi.get<LeagueStatusReply<number[]>>('getFixturesWithNotifications', keys).reply('error');
  },

  getNotificationData: async (fixtureId: Id, matchId: Id) => {
    const keys = { ...club(), fixtureId, ...user(), matchId, ...(await device()), ...team() };
    return leagueApi
      .get<LeagueStatusReply<StoredPushSetting[] | 'Invalid Request'>>('getPushSettings', keys)
      .reply('error');
  },

  setNotificationData: async (choice: PushSettingsRecord) => {
    const settings = { ...choice, ...(await device()) };
    const { fixtureId, matchId, milestones, overs, wickets, deviceToken } = settings;
    const keys = { ...club(), fixtureId, matchId, milestones, overs, wickets, deviceToken, ...user() };
    return leagueApi.write('savePushSettings', keys, settings);
  },

  getTeamPlayersAvailability: (playerId: Id, fixtureId: Id, clubId: Id) =>
    leagueApi
      .get<LeagueStatusReply<TeamAvailability>>('getAvailabilityStatus', { clubId, playerId, fixtureId, ...token() })
      .record('error'),

  setPlayerAvailability: (availability: AvailabilityUpdateRecord) => {
    const { clubId, fixtureId, playerId, playerAvailabilityStatus } = availability;
    const keys = { clubId, fixtureId, playerId, playerAvailabilityStatus, ...token() };
    return leagueApi
      .get<LeagueStatusReply>('createUpdateplayerAvailableStatus', keys)
      .change(unlessPlainSuccess('error'));
  },

  /** Sets who plays; `players` are their ids. */
  setTeamFinalizePlayers: (clubId: Id, fixtureId: Id, players: Id[]) =>
    leagueApi.write('finalizePlayingXI', { clubId, ...token(), fixtureId }, players),
});
