import type { Id, LeagueStatusReply } from '../../records/replies';
import type {
  PointsTableRecord,
  SeriesNumbersRecord,
  SeriesRecord,
  SeriesSaveRecord,
  SponsorRecord,
} from '../../records/series';
import type {
  BattingRecord,
  BowlingRecord,
  FieldingRecord,
  HomePageStatsRecord,
  PlayerRankingRecord,
} from '../../records/statistics';
import { unlessPlainOk, unlessPlainSuccess } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const seriesRequests = ({ club, results, team, token }: SharedKeys) => ({
  getLeagues: () => leagueApi.get<SeriesRecord[]>('getSeries', club()).list('error'),

  getSeriesInfo: (seriesId: Id) => sportApi.read<SeriesNumbersRecord>('app/series/numbers', { ...club(), seriesId }),

  getHomePageInfo: (league: Id) =>
    leagueApi.get<HomePageStatsRecord[]>('getHomePageStats', { ...club(), league }).list('error'),

  getSponsorsInfo: (league: Id) => leagueApi.get<SponsorRecord[]>('getSponsors', { ...club(), league }).list(false),

  getPointsTable: (league: Id) =>
    leagueApi.get<PointsTableRecord[]>('getPointsTable', { ...results(), league, ...team() }).list('error'),

  getBattingInfo: (league: Id, limit: number) =>
    leagueApi.get<BattingRecord[]>('getBattingRecords', { ...club(), league, limit, ...team() }).list('error'),

  getBowlingInfo: (league: Id, limit: number) =>
    leagueApi.get<BowlingRecord[]>('getBowlingRecords', { ...club(), league, limit, ...team() }).list('error'),

  getFieldingInfo: (league: Id) =>
    leagueApi
      .get<LeagueStatusReply<FieldingRecord[]>>('fieldingRecordsApi', { ...club(), league, ...team() })
      .reply('error'),

  getPlayerRankings: (league: Id) =>
    leagueApi.get<PlayerRankingRecord[]>('getPlayerRankings', { ...club(), league, ...team() }).list('error'),

  setSeriesData: (series: SeriesSaveRecord) =>
    leagueApi
      .post<LeagueStatusReply>('createUpdateSeriesAPI', { ...club(), ...token() }, series)
      .change(unlessPlainSuccess('error')),

  deleteSeries: (leagueId: Id) =>
    leagueApi
      .get<LeagueStatusReply>('deleteSeriesAPI', { ...club(), leagueId, ...token() })
      .change(unlessPlainOk('error')),
});
