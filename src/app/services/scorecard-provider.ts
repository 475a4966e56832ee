import { inject, InjectionToken } from '@angular/core';
import {
  getBatsmanList,
  getBatsmanStats,
  getBowlersList,
  getBowlersStats,
  checkPlayerExists,
} from '../cricket/ball-tallies';
import { matchOf } from './catalogue/scoring';
import { MatchProvider } from './match-provider';
import type { ChartsDataRecord } from './records/charts';
import type { PhotoRecord, VideoRecord } from './records/media';
import type { Id, LeagueStatusReply } from './records/replies';
import type { BallByBallRecord, MatchInfo, ScorecardRecord } from './records/scorecard';
import type { MatchSummaryRecord } from './records/scoring';
import { nothing, unlessPlainSuccess } from './request';
import { leagueApi, sharedKeys, sportApi } from './web-service';

const requests = () => {
  const { club, token } = sharedKeys();
  const { getPlayerDetails, getManOfTheMatchInfo, saveMatchPictures, saveMatchVideo, deletePhotoOrVideo } =
    inject(MatchProvider);
  return {
    getBallByBallScorecard: (matchId: Id) =>
      leagueApi
        .get<BallByBallRecord>('getBallByBall', { matchId, ...club() })
        .deliver((card) => ofMatch(card && { ...NO_LISTS, ...card }), 'error'),

    getFullScorecards: (matchId: Id) =>
      leagueApi.get<ScorecardRecord>('getScorecard', { matchId, ...club() }).deliver(ofMatch, 'error'),

    getScorecardChartsData: (matchId: Id) =>
      sportApi.read<ChartsDataRecord>('app/scorecard/getChartsDataSets', { ...club(), matchId }),

    getMatchPictures: (matchId: Id) => sportApi.read<PhotoRecord[]>('app/media/getImages', { ...club(), matchId }),

    getMatchVideos: (matchId: Id) => sportApi.read<VideoRecord[]>('app/media/getVideos', { ...club(), matchId }),

    setMatchData: (summary: MatchSummaryRecord) =>
      leagueApi
        .post<LeagueStatusReply>('saveLiveMatchInfoPhone', { ...club(), ...matchOf(summary), ...token() }, summary)
        .change(unlessPlainSuccess('error')),

    getPlayerDetails,
    getManOfTheMatchInfo,
    saveMatchPictures,
    saveMatchVideo,
    deletePhotoOrVideo,

    getBatsmanList,
    getBowlersList,
    getBatsmanStats,
    getBowlersStats,
    checkPlayerExists,
  };
};

const NO_LISTS = { playersMap: {}, overMap: {} };

/** A card that doesn't say which match it is of is as good as none. */
const ofMatch = <Card extends { matchInfo: MatchInfo }>(card?: Card) => (card?.matchInfo ? card : nothing());

/** What the scorecard's pages ask of the service, as `MatchProvider` does for all others. */
export type ScorecardProvider = ReturnType<typeof requests>;
export const ScorecardProvider = new InjectionToken<ScorecardProvider>('ScorecardProvider', {
  providedIn: 'root',
  factory: requests,
});
