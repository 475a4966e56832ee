/*
 * Fetches a club's series with their tables, statistics, rankings and sponsors, and saves or
 * deletes a series. The lookups pass the reply on as it is read; the record type given to `read`
 * exists only for the compiler and checks nothing at run time. The points table and the player
 * statistics also carry the keys of `team()`, while the home page, sponsors and series numbers
 * don't.
 */
import type { Id } from '../../records/ids';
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
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const seriesRequests = ({ club, results, team, token }: SharedKeys) => ({
  getLeagues: () => leagueApi.get('getSeries', club()).read<SeriesRecord[]>(),

  getSeriesInfo: (seriesId: Id) =>
    sportApi.get('app/series/numbers', { ...club(), seriesId }).read<SeriesNumbersRecord>(),

  getHomePageInfo: (league: Id) =>
    leagueApi.get('getHomePageStats', { ...club(), league }).read<HomePageStatsRecord[]>(),

  getSponsorsInfo: (league: Id) => leagueApi.get('getSponsors', { ...club(), league }).read<SponsorRecord[]>(),

  // Starts from `results()`, where the other lookups here start from `club()`.
  getPointsTable: (league: Id) =>
    leagueApi.get('getPointsTable', { ...results(), league, ...team() }).read<PointsTableRecord[]>(),

  getBattingInfo: (league: Id, limit: number) =>
    leagueApi.get('getBattingRecords', { ...club(), league, limit, ...team() }).read<BattingRecord[]>(),

  getBowlingInfo: (league: Id, limit: number) =>
    leagueApi.get('getBowlingRecords', { ...club(), league, limit, ...team() }).read<BowlingRecord[]>(),

  getFieldingInfo: (league: Id) =>
    leagueApi.get('fieldingRecordsApi', { ...club(), league, ...team() }).read<FieldingRecord[]>(),

  getPlayerRankings: (league: Id) =>
    leagueApi.get('getPlayerRankings', { ...club(), league, ...team() }).read<PlayerRankingRecord[]>(),

  setSeriesData: (series: SeriesSaveRecord) =>
    leagueApi.post('createUpdateSeriesAPI', { ...club(), ...token() }, series).change(),

  // The series is named by `leagueId` here, but by `league` or `seriesId` in the lookups above;
  // the key has to match the endpoint.
  deleteSeries: (leagueId: Id) => leagueApi.get('deleteSeriesAPI', { ...club(), leagueId, ...token() }).change(),
});
