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
  askEarlyForBalls: (matchId: Id) => ballsOf({ matchId, ...results() }).early(),

  getBallByBallScorecard: (matchId: Id) =>
    ballsOf({ matchId, ...results() }).deliver((card) => ofMatch(card && { ...NO_LISTS, ...card }), 'error'),

  getFullScorecards: (matchId: Id) =>
    leagueApi.get<ScorecardRecord>('getScorecard', { matchId, ...results() }).deliver(ofMatch, 'error'),

  getScorecardChartsData: (matchId: Id) =>
    sportApi.read<ChartsDataRecord>('app/scorecard/getChartsDataSets', { ...club(), matchId }),

  getMatchPictures: (matchId: Id) => sportApi.read<PhotoRecord[]>('app/media/getImages', { ...club(), matchId }),

  getMatchVideos: (matchId: Id) => sportApi.read<VideoRecord[]>('app/media/getVideos', { ...club(), matchId }),

  saveMatchSummary: async (summary: MatchSummaryRecord) => {
    const reply = await leagueApi
      .post<LeagueStatusReply>('saveLiveMatchInfoPhone', { ...club(), ...matchOf(summary), ...token() }, summary)
      .change(unlessPlainSuccess('error'));
    if (isMade(reply)) corrected();
    return reply;
  },
});

const ballsOf = (match: QueryKeys) => leagueApi.get<BallByBallRecord>('getBallByBall', match);

const NO_LISTS = { playersMap: {}, overMap: {} };

/** A card that doesn't say which match it is of is as good as none. */
const ofMatch = <Card extends { matchInfo: MatchInfo }>(card?: Card) => (card?.matchInfo ? card : nothing());
