import type { BallRecord } from '../../cricket/ball-record';
import type { PracticeBallRecord } from '../../cricket/practice-balls';
import type { StoredBall } from '../../cricket/saving';
import { given, RequestFailure, unlessEmpty } from '../../records/given';
import type { Id } from '../../records/ids';
import type { ClubPlayerRecord } from '../../records/players';
import type { PerformerRecord } from '../../records/scorecard';
import type {
  DLInterruption,
  LiveMatchInfoRecord,
  LiveMatchUpdate,
  LiveScoringSetupRecord,
  MatchSetup,
  ParScoreRow,
  PracticeMatchSetup,
  ScoringScheduleReply,
} from '../../records/scoring';
import type { UserSearchRecord } from '../../records/users';
import { refusal, unlessRefused } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

/** In milliseconds: balls are sent again when the service hasn't answered within this time. */
const SENDING_TIME = 12_000;

export const scoringRequests = ({ club, token, telling }: SharedKeys) => ({
  getScoringMatches: (clubId = club().clubId) =>
    leagueApi.get('getScoringSchedule', { clubId, ...token() }).read<ScoringScheduleReply>(),

  getSetupLiveScoringTeams: (fixtureId: Id, clubId = club().clubId) =>
    leagueApi.get('getSetupLiveScoringData', { clubId, fixtureId }).read<LiveScoringSetupRecord>(),

  setLiveScoringTeams: (setup: MatchSetup, fixtureId: Id) =>
    leagueApi.post('saveSetupLiveScoringDataPhone', { ...club(), ...token(), fixtureId }, setup).change(),

  setLiveScoringTeamsPracticeMatch: (setup: PracticeMatchSetup) =>
    leagueApi.post('saveSetupLiveScoringDataPhonePractice', { ...club(), ...token() }, setup).change(),

  getAllPlayersFromClub: () =>
    leagueApi
      .get('getAllPlayerByClub', club())
      .read<ClubPlayerRecord[]>()
      .then(telling('we are unable to load Players, please try again')),

  /** A reply that doesn't name the teams is no match. */
  getLiveScoringTeamsData: (matchId: Id, clubId = club().clubId) =>
    leagueApi
      .get('getLiveMatchInfo', { matchId, clubId })
      .read<LiveMatchInfoRecord>()
      .then((reply) => (given(reply) && !reply.teamOne ? undefined : reply)),

  setMatchData: (update: LiveMatchUpdate, clubId = club().clubId) =>
    leagueApi.post('saveLiveMatchInfoPhone', { clubId, ...matchOf(update), ...token() }, update).deliver(unlessRefused),

  /**
   * A failure or a refusal must not look like a match without balls: the scorer would begin it again. Only an empty reply
   * and an empty list mean that there are none.
   */
  getBallsData: (matchId: Id, clubId = club().clubId) =>
    leagueApi
      .get('getBallsInfo', { matchId, clubId, ...token() })
      .deliver((reply) => (Array.isArray(reply) ? (reply as StoredBall[]) : unlessEmpty(reply) ? refusal(reply) : [])),

  /** Delivers an id for each ball, in the order sent. */
  setBallsData: (
    balls: readonly (BallRecord | PracticeBallRecord)[],
    id: Id,
    mode: 'regularScoring' | 'practiceSession',
    clubId = club().clubId,
  ) =>
    leagueApi
      .post(
        'saveBallsDataPhone',
        { clubId, [mode === 'practiceSession' ? 'sessionId' : 'matchId']: id, ...token() },
        balls,
        SENDING_TIME,
      )
      .deliver((reply) => (Array.isArray(reply) ? (reply as (Id | null)[]) : refusal(reply))),

  /** Not used by any page. */
  deleteBallsData: (clientId: Id) => leagueApi.get('deleteBallData', { ...club(), clientId, ...token() }).change(),

  /** `clientIds` is one id, or several with commas between them. */
  deleteBallsDataList: (clientIds: Id, isPractice: boolean, clubId = club().clubId) =>
    sportApi
      .post(
        'app/scorecard/deleteBallsByCids',
        { clubId, deleteBy: 'clientId', ...token('token'), isPractice },
        String(clientIds),
      )
      .change(),

  setDLIntruption: (interruption: DLInterruption) =>
    leagueApi.post('saveDLIntruption', { ...club(), ...token() }, interruption).deliver(unlessRefused),

  getDLTargetInning1: (t1FinalScore: number, matchId: Id) =>
    leagueApi.get('dlTargetInning1', { ...club(), ...token(), t1FinalScore, matchId }).deliver(unlessRefused),

  setDLTargetRuns: (matchId: Id, revisedTarget: number | string, revisedOvers: number | string) =>
    leagueApi
      .get('updateRevisedDlDetails', {
        ...club(),
        matchId,
        revisedTarget,
        revisedOvers,
        ...token(),
      })
      .deliver(unlessRefused),

  getDLParScore: (matchId: Id) =>
    leagueApi
      .get('dlParScoreBallByBall', { ...club(), matchId, ...token() })
      .read<number | string>()
      .then(telling('we are unable to load LiveScoring Teams, please try again')),

  getDLSChart: (matchId: Id) =>
    sportApi
      .get('app/scorecard/getParScoreData', { matchId, ...club(), ...token('token') })
      .read<{ balls: ParScoreRow[] }>(),

  getScorers: (searchStr: string) =>
    leagueApi
      .get('getSearchUsers', { ...club(), searchStr })
      .read<UserSearchRecord[]>()
      .then(telling('we are unable to get Scorers, please try again')),

  /** The service answers "Success"; any other text is the reason of a refusal. */
  setScorer: (scorer: Id, matchId: Id) =>
    leagueApi
      .post('saveChangeScorer', { scorer, matchId, ...club(), ...token() })
      .deliver(
        (reply) => reply === 'Success' || (typeof reply === 'string' ? new RequestFailure(reply) : refusal(reply)),
      ),

  setEndScorerSession: (matchId: Id) => leagueApi.post('endScorerSession', { ...club(), ...token(), matchId }).change(),

  /** The best players first. For an unknown match the service sends a text, not a list. */
  getManOfTheMatchInfo: (matchId: Id) =>
    leagueApi.get('getManOfTheMatchInfoAPI', { ...club(), matchId }).read<PerformerRecord[]>(),

  setManOfTheMatchInfo: (matchId: Id, playerId: Id) =>
    leagueApi.get('updateManOfTheMatchAPI', { ...club(), ...token(), matchId, playerId }).deliver(unlessRefused),

  getLumacastAPI: (fixtureId: Id, deviceId: string) =>
    leagueApi.get('createYouTubeLiveStream', { ...club(), fixtureId, deviceId, ...token() }).change(),

  updateOverlayControls: (viewId: number, matchId: Id) =>
    leagueApi.get('matchOverlayConfig', { ...club(), matchId, viewId, ...token() }).deliver(unlessRefused),
});

/** When a match is being scored, its updates name no fixture. */
export const matchOf = ({ matchID, fixtureId }: { matchID: Id; fixtureId?: Id }) => ({ matchId: matchID, fixtureId });
