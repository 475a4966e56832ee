import type { ChartsDataRecord } from '../../records/charts';
import { type Delivered, failed, given } from '../../records/given';
import type { Id } from '../../records/ids';
import type { PhotoRecord, VideoRecord } from '../../records/media';
import type { BallByBallRecord, MatchInfo, ScorecardRecord } from '../../records/scorecard';
import type { MatchSummaryRecord } from '../../records/scoring';
import { type QueryKeys, unlessRefused } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';
import { matchOf } from './scoring';

export const scorecardRequests = ({ club, results, corrected, scored, token }: SharedKeys) => ({
  /** Asks for what the first page of a match shows, before that page is open. */
  askEarlyForMatch: (matchId: Id) => {
    ballsOf({ matchId, ...results() }).early();
    picturesOf({ ...club(), matchId }).early();
    videosOf({ ...club(), matchId }).early();
  },

  getBallByBallScorecard: (matchId: Id) =>
    scored(
      ballsOf({ matchId, ...results() })
        .read<BallByBallRecord>()
        .then(ofMatch)
        .then((card) => (given(card) ? { ...NO_LISTS, ...card } : card)),
    ),

  getFullScorecards: (matchId: Id) =>
    scored(
      leagueApi
        .get('getScorecard', { matchId, ...results() })
        .read<ScorecardRecord>()
        .then(ofMatch),
    ),

  getScorecardChartsData: (matchId: Id) =>
    sportApi.get('app/scorecard/getChartsDataSets', { ...club(), matchId }).read<ChartsDataRecord>(),

  getMatchPictures: (matchId: Id) => picturesOf({ ...club(), matchId }).read<PhotoRecord[]>(),

  getMatchVideos: (matchId: Id) => videosOf({ ...club(), matchId }).read<VideoRecord[]>(),

  /**
   * Sends the whole record. The key `changed` is the local league's own: there only these fields count, since the match
   * may have gone on after the others were read.
   */
  saveMatchSummary: async (summary: MatchSummaryRecord, changed?: readonly string[]) => {
    const keys = { ...club(), ...matchOf(summary), ...token(), ...(changed && { changed: changed.join() }) };
    const reply = await leagueApi.post('saveLiveMatchInfoPhone', keys, summary).deliver(unlessRefused);
    if (!failed(reply)) corrected();
    return reply;
  },
});

const ballsOf = (match: QueryKeys) => leagueApi.get('getBallByBall', match);
const picturesOf = (match: QueryKeys) => sportApi.get('app/media/getImages', match);
const videosOf = (match: QueryKeys) => sportApi.get('app/media/getVideos', match);

const NO_LISTS = { playersMap: {}, overMap: {} };

/** A scorecard that doesn't name its match counts as none. */
const ofMatch = <Card extends { matchInfo: MatchInfo }>(card: Delivered<Card>) =>
  given(card) && !('matchInfo' in card) ? undefined : card;
