import type { ChartsDataRecord } from '../../records/charts';
import { isMade } from '../../records/given';
import type { PhotoRecord, VideoRecord } from '../../records/media';
import type { Id, LeagueStatusReply } from '../../records/replies';
import type { BallByBallRecord, MatchInfo, ScorecardRecord } from '../../records/scorecard';
import type { MatchSummaryRecord } from '../../records/scoring';
import { nothing, type QueryKeys, unlessPlainSuccess } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';
import { matchOf } from './scoring';

export const scorecardRequests = ({ club, results, corrected, token }: SharedKeys) => ({
  /** Asks for what the first page of a match shows, before that page is open. */
  askEarlyForMatch: (matchId: Id) => {
    ballsOf({ matchId, ...results() }).early();
    picturesOf({ ...club(), matchId }).early();
    videosOf({ ...club(), matchId }).early();
  },

  getBallByBallScorecard: (matchId: Id) =>
    ballsOf({ matchId, ...results() }).deliver((card) => ofMatch(card && { ...NO_LISTS, ...card }), 'error'),

  getFullScorecards: (matchId: Id) =>
    leagueApi.get<ScorecardRecord>('getScorecard', { matchId, ...results() }).deliver(ofMatch, 'error'),

  getScorecardChartsData: (matchId: Id) =>
    sportApi.read<ChartsDataRecord>('app/scorecard/getChartsDataSets', { ...club(), matchId }),

  getMatchPictures: (matchId: Id) => picturesOf({ ...club(), matchId }).reply('error'),

  getMatchVideos: (matchId: Id) => videosOf({ ...club(), matchId }).reply('error'),

  saveMatchSummary: async (summary: MatchSummaryRecord) => {
    const reply = await leagueApi
      .post<LeagueStatusReply>('saveLiveMatchInfoPhone', { ...club(), ...matchOf(summary), ...token() }, summary)
      .change(unlessPlainSuccess('error'));
    if (isMade(reply)) corrected();
    return reply;
  },
});

const ballsOf = (match: QueryKeys) => leagueApi.get<BallByBallRecord>('getBallByBall', match);
const picturesOf = (match: QueryKeys) => sportApi.get<PhotoRecord[]>('app/media/getImages', match);
const videosOf = (match: QueryKeys) => sportApi.get<VideoRecord[]>('app/media/getVideos', match);

const NO_LISTS = { playersMap: {}, overMap: {} };

/** A scorecard that doesn't name its match counts as none. */
const ofMatch = <Card extends { matchInfo: MatchInfo }>(card?: Card) => (card?.matchInfo ? card : nothing());
