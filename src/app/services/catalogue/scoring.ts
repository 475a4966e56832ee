import type { BallRecord } from '../../cricket/ball-record';
import type { PracticeBallRecord } from '../../cricket/practice-balls';
import type { StoredBall } from '../../cricket/saving';
import { given } from '../../records/given';
import type { ClubPlayerRecord } from '../../records/players';
import type { Id, LeagueStatusReply } from '../../records/replies';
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
import { nothing, type RequestFailure, unlessOffline, unlessPlainOk, unlessPlainSuccess } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

/** In milliseconds: balls are sent again when the service hasn't answered within this time. */
const PATIENCE = 12_000;

export const scoringRequests = ({ club, token, alert }: SharedKeys) => ({
  getScoringMatches: () =>
    leagueApi.get<ScoringScheduleReply>('getScoringSchedule', { ...club(), ...token() }).reply('error'),

  getSetupLiveScoringTeams: (fixtureId: Id) =>
    leagueApi.get<LiveScoringSetupRecord>('getSetupLiveScoringData', { ...club(), fixtureId }).record('error'),

  setLiveScoringTeams: (setup: MatchSetup, fixtureId: Id) =>
    leagueApi
      .post<Id | LeagueStatusReply>('saveSetupLiveScoringDataPhone', { ...club(), ...token(), fixtureId }, setup)
      .deliver(asNewMatch, {}),

  setLiveScoringTeamsPracticeMatch: (setup: PracticeMatchSetup) =>
    leagueApi
      .post<Id | LeagueStatusReply>('saveSetupLiveScoringDataPhonePractice', { ...club(), ...token() }, setup)
      .deliver(asNewMatch, {}),

  getAllPlayersFromClub: () =>
    leagueApi
      .get<ClubPlayerRecord[]>('getAllPlayerByClub', club())
      .record(alert('we are unable to load Players, please try again', 'told')),

  /** A reply that doesn't name the teams is no match. */
  getLiveScoringTeamsData: (matchId: Id, clubId = club().clubId) =>
    leagueApi
      .get<LiveMatchInfoRecord>('getLiveMatchInfo', { matchId, clubId })
      .deliver((reply) => (reply?.teamOne ? reply : nothing()), {}),

  setMatchData: (update: LiveMatchUpdate, clubId = club().clubId) =>
    leagueApi
      .post<LeagueStatusReply>('saveLiveMatchInfoPhone', { clubId, ...matchOf(update), ...token() }, update)
      .change(unlessOffline(unlessPlainSuccess('error'))),

  /**
   * A failure or a refusal must not look like a match without balls: the scorer would begin it again. Only an empty reply
   * and an empty list mean that there are none.
   */
  getBallsData: (matchId: Id, clubId = club().clubId) =>
    leagueApi
      .get<StoredBall[]>('getBallsInfo', { matchId, clubId, ...token() })
      .deliver((reply) => (Array.isArray(reply) ? reply : given(reply) ? 'error' : nothing()), 'error'),

  /** Delivers an id for each ball, in the order sent. */
  setBallsData: (
    balls: readonly (BallRecord | PracticeBallRecord)[],
    id: Id,
    mode: 'regularScoring' | 'practiceSession',
    clubId = club().clubId,
  ) =>
    leagueApi
      .post<(Id | null)[] | { errorMessage: string }>(
        'saveBallsDataPhone',
        { clubId, [mode === 'practiceSession' ? 'sessionId' : 'matchId']: id, ...token() },
        balls,
        PATIENCE,
      )
      .reply(false),

  /** Not used by any page. */
  deleteBallsData: (clientId: Id) =>
    leagueApi
      .get<LeagueStatusReply>('deleteBallData', { ...club(), clientId, ...token() })
      .change(unlessPlainOk(false)),

  /** `clientIds` is one id, or several with commas between them. */
  deleteBallsDataList: (clientIds: Id, isPractice: boolean, clubId = club().clubId) =>
    sportApi.write(
      'app/scorecard/deleteBallsByCids',
      { clubId, deleteBy: 'clientId', ...token('token'), isPractice },
      String(clientIds),
    ),

  setDLIntruption: (interruption: DLInterruption) =>
    leagueApi
      .post<LeagueStatusReply>('saveDLIntruption', { ...club(), ...token() }, interruption)
      .change(unlessOffline(unlessPlainSuccess(false))),

  getDLTargetInning1: (t1FinalScore: number, matchId: Id) =>
    leagueApi.get<LeagueStatusReply>('dlTargetInning1', { ...club(), ...token(), t1FinalScore, matchId }).reply(false),

  setDLTargetRuns: (matchId: Id, revisedTarget: number | string, revisedOvers: number | string) =>
    leagueApi
      .get<LeagueStatusReply>('updateRevisedDlDetails', {
        ...club(),
        matchId,
        revisedTarget,
        revisedOvers,
        ...token(),
      })
      .change(unlessPlainSuccess(false)),

  getDLParScore: (matchId: Id) =>
    leagueApi
      .get<LeagueStatusReply<number | string>>('dlParScoreBallByBall', { ...club(), matchId, ...token() })
      .record(alert('we are unable to load LiveScoring Teams, please try again')),

  getDLSChart: (matchId: Id) =>
    sportApi.read<{ balls: ParScoreRow[] }>('app/scorecard/getParScoreData', {
      matchId,
      ...club(),
      ...token('token'),
    }),

  getScorers: (searchStr: string) =>
    leagueApi
      .get<UserSearchRecord[]>('getSearchUsers', { ...club(), searchStr })
      .record(alert('we are unable to get Scorers, please try again')),

  /** The service answers "Success"; any other text is the reason of a refusal. */
  setScorer: (scorer: Id, matchId: Id) =>
    leagueApi
      .post<LeagueStatusReply>('saveChangeScorer', { scorer, matchId, ...club(), ...token() })
      .change(({ status, error: { text = '' } }: RequestFailure): LeagueStatusReply => {
        if (status !== 200 || text.trimStart().startsWith('<')) return {};
        return text === 'Success' ? { STATUS: 'SUCCESS' } : { STATUS: 'FAILURE', MESSAGE: text };
      }),

  setEndScorerSession: (matchId: Id) => leagueApi.write('endScorerSession', { ...club(), ...token(), matchId }),

  /** The best players first. For an unknown match the service sends a text, not a list. */
  getManOfTheMatchInfo: (matchId: Id) =>
    leagueApi
      .get<LeagueStatusReply<PerformerRecord[] | string>>('getManOfTheMatchInfoAPI', { ...club(), matchId })
      .deliver(
        (reply) => (!reply || typeof reply.DATA === 'string' ? nothing() : reply.DATA),
        alert('we are unable to load Player Of The Match, please try again', 'told'),
      ),

  setManOfTheMatchInfo: (matchId: Id, playerId: Id) =>
    leagueApi
      .get<LeagueStatusReply>('updateManOfTheMatchAPI', { ...club(), ...token(), matchId, playerId })
      .change(unlessPlainSuccess()),

  getLumacastAPI: (fixtureId: Id, deviceId: string) =>
    leagueApi
      .get<LeagueStatusReply<string>>('createYouTubeLiveStream', { ...club(), fixtureId, deviceId })
      .record(alert('we are unable to load Lumacast API, please try again')),

  updateOverlayControls: (viewId: number, matchId: Id) =>
    leagueApi.get<LeagueStatusReply>('matchOverlayConfig', { ...club(), matchId, viewId }).change(unlessPlainSuccess()),
});

/** When a match is being scored, its updates name no fixture. */
export const matchOf = ({ matchID, fixtureId }: { matchID: Id; fixtureId?: Id }) => ({ matchId: matchID, fixtureId });

/** The reply is only the id of the new match, or a refusal. */
function asNewMatch(reply?: Id | LeagueStatusReply | null): LeagueStatusReply {
  if (!reply) return {};
  return typeof reply === 'object' ? reply : { STATUS: 'SUCCESS', DATA: reply };
}
