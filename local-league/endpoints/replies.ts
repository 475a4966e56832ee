/*
 * Ties the name of each endpoint to the type of its answer. Nothing here runs: the imports are
 * types too, so the module leaves no trace at run time. The records come from the app's own
 * modules, so a field changed there changes the reply type here as well. Names stand without the
 * `POST ` that a handler's key may carry: `POST saveClubInfo` is found as `saveClubInfo`. Where an
 * answer is wrapped in `LeagueStatusReply`, the type argument is the payload, and without an
 * argument the status is what counts.
 */
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { PracticeBallRecord } from '../../src/app/cricket/practice-balls.ts';
import type {
  AcademyCoachRecord,
  AcademyEventRecord,
  AcademyFacilityRecord,
  AcademyInfoRecord,
  AcademyProgram,
  AcademyUserRecord,
  AttendanceMonthRecord,
  ProgramPlayer,
  UploadedFileReply,
} from '../../src/app/records/academy.ts';
import type { ChartsDataRecord } from '../../src/app/records/charts.ts';
import type {
  FixtureRecord,
  PlayerFixtureRecord,
  PlayerMatchGroupsRecord,
  PlayerResultRecord,
  ResultRecord,
  SchedulesReply,
  StoredPushSetting,
  TeamAvailability,
} from '../../src/app/records/matches.ts';
import type {
  AdvertsReply,
  ArticleRecord,
  NewsRecord,
  PhotoAlbumRecord,
  PhotoAlbumReply,
  PhotoRecord,
  ProfilePhotoReply,
  VideoRecord,
} from '../../src/app/records/media.ts';
import type {
  ClubPlayerRecord,
  CricketCountryRecord,
  FoundPlayerRecord,
  PendingPlayerRecord,
  PlayerChartsRecord,
  PlayerClubRecord,
  PlayerDetailsRecord,
  PlayerProfileRecord,
  ProfileClaimRecord,
} from '../../src/app/records/players.ts';
import type {
  PracticePerformanceRecord,
  PracticeScorecardRecord,
  PracticeSessionInfoRecord,
  PracticeSessionRecord,
} from '../../src/app/records/practice.ts';
import type { ConfirmedCodeReply, LocationRecord, SentCodeReply } from '../../src/app/records/registration.ts';
import type { LeagueStatusReply } from '../../src/app/records/replies.ts';
import type { CaptainMatchReportRecord, UmpireMatchReportRecord } from '../../src/app/records/reports.ts';
import type { BallByBallRecord, PerformerRecord, ScorecardRecord } from '../../src/app/records/scorecard.ts';
import type {
  LiveMatchInfoRecord,
  LiveScoringSetupRecord,
  ParScoreRow,
  ScoringScheduleReply,
} from '../../src/app/records/scoring.ts';
import type {
  PointsTableRecord,
  SeriesNumbersRecord,
  SeriesRecord,
  SponsorRecord,
} from '../../src/app/records/series.ts';
import type {
  BattingRecord,
  BowlingRecord,
  FieldingRecord,
  HomePageStatsRecord,
  PlayerRankingRecord,
} from '../../src/app/records/statistics.ts';
import type { GroundRecord, TeamPlayerRecord, TeamRecord } from '../../src/app/records/teams.ts';
import type { ClubRecord, UserRecord, UserSearchRecord } from '../../src/app/records/users.ts';

/**
 * An object without any property: `{}` fits and an object with a known key doesn't. It stands in
 * unions for "nothing found", so a reader has to test for a property of the record before using
 * it.
 */
type Empty = Record<string, never>;

/**
 * The answers of all endpoints, as the app's records: for the league API the whole reply, for the sport API its `data`.
 */
export interface Replies {
  // The league API
  addPlayerToTeamApi: LeagueStatusReply;
  /**
   * The bare status also covers the place in the wanted team, which the handler gives the player
   * in the same step as the approval.
   */
  approvePlayerApi: LeagueStatusReply;
  createUpdateFixtureAPI: LeagueStatusReply<{ fixtureId: number }>;
  createUpdateplayerAvailableStatus: LeagueStatusReply;
  createUpdateSeriesAPI: LeagueStatusReply<{ leagueId: number }>;
  createUpdateTeamApi: LeagueStatusReply;
  createYouTubeLiveStream: LeagueStatusReply;
  deleteBallData: LeagueStatusReply;
  deleteFixtureAPI: LeagueStatusReply;
  /**
   * A player who was approved in the meantime leads to a refusal, which this type doesn't show.
   */
  deletePlayerApi: LeagueStatusReply;
  deletePlayerFromTeamApi: LeagueStatusReply;
  deleteSeriesAPI: LeagueStatusReply;
  deleteTeamApi: LeagueStatusReply;
  /**
   * The par score for the balls and wickets of the second innings so far. Without a target the
   * handler refuses instead of sending 0.
   */
  dlParScoreBallByBall: LeagueStatusReply<number>;
  /**
   * The target that was worked out isn't in the reply. It is saved with the match, and
   * `getLiveMatchInfo` delivers it as `t2Target`.
   */
  dlTargetInning1: LeagueStatusReply;
  endScorerSession: LeagueStatusReply;
  fieldingRecordsApi: LeagueStatusReply<FieldingRecord[]>;
  finalizePlayingXI: LeagueStatusReply;
  getAdForMobileByClub: AdvertsReply;
  getAllPlayerByClub: ClubPlayerRecord[];
  getAllResults: ResultRecord[];
  getAllScheduleApi: SchedulesReply;
  /**
   * The payload may be a plain text in place of the record, so compare it with 'Invalid Request'
   * before reading a field.
   */
  getAvailabilityStatus: LeagueStatusReply<TeamAvailability | 'Invalid Request'>;
  getBallByBall: BallByBallRecord | Empty;
  /**
   * A bare list without a status. An unknown match gives `[]`, just like a match without balls, so
   * the two can't be told apart here.
   */
  getBallsInfo: BallRecord[];
  getBattingRecords: BattingRecord[];
  getBowlingRecords: BowlingRecord[];
  getClubAllLiveMatchesApi: ResultRecord[];
  getClubPlayers: ClubPlayerRecord[];
  getContactUs: { message: string };
  getFixturesWithNotifications: LeagueStatusReply<number[]>;
  getForgotPassword: { message: string };
  getHomePageStats: HomePageStatsRecord[];
  /**
   * `{}` if the id leads to no match; the handler doesn't refuse in that case.
   */
  getLiveMatchInfo: LiveMatchInfoRecord | Empty;
  /**
   * Either a list or a text, both under a successful type; `Array.isArray` tells them apart.
   */
  getManOfTheMatchInfoAPI: LeagueStatusReply<PerformerRecord[] | string>;
  getPhotoAlbum: PhotoAlbumReply;
  getPhotoAlbums: PhotoAlbumRecord[];
  getPlayerClubInfoByPlayerId: LeagueStatusReply<PlayerClubRecord[]>;
  getPlayerMatches: LeagueStatusReply<PlayerMatchGroupsRecord<PlayerResultRecord>>;
  getPlayerNew: PlayerDetailsRecord;
  getPlayerRankings: PlayerRankingRecord[];
  getPlayerSchedules: LeagueStatusReply<PlayerMatchGroupsRecord<PlayerFixtureRecord>>;
  getPointsTable: PointsTableRecord[];
  getPushSettings: LeagueStatusReply<StoredPushSetting[]>;
  getResults: ResultRecord[];
  getSchedule: FixtureRecord[];
  getScorecard: ScorecardRecord | Empty;
  /**
   * A user who may not score gets an object with just a message, without the three lists, so the
   * lists can't be taken for granted.
   */
  getScoringSchedule: ScoringScheduleReply;
  getSearchClubLite: ClubRecord[];
  getSearchUsers: UserSearchRecord[];
  getSeries: SeriesRecord[];
  /**
   * There is no empty form: a fixture with an undecided team is refused.
   */
  getSetupLiveScoringData: LiveScoringSetupRecord;
  getSponsors: SponsorRecord[];
  getTeam: TeamRecord;
  /**
   * The list sits in an object under `newPlayers`, not directly in the payload. A player without
   * an email has '' there.
   */
  getUnApprovedPlayer: LeagueStatusReply<{ newPlayers: PendingPlayerRecord[] }>;
  getUserPlayerProfile: LeagueStatusReply<PlayerProfileRecord>;
  matchOverlayConfig: LeagueStatusReply;
  /** The id of each ball, in the order sent. */
  saveBallsDataPhone: number[];
  /**
   * The exact word, capital and all. The handlers for reports and profile claims answer 'SUCCESS'
   * instead, so the two spellings can't be swapped.
   */
  saveChangeScorer: 'Success';
  saveClubInfo: LeagueStatusReply;
  saveDLIntruption: LeagueStatusReply;
  /**
   * The status alone, even if the call has just created the match of a fixture; the new match's id
   * has to be read elsewhere.
   */
  saveLiveMatchInfoPhone: LeagueStatusReply;
  savePlayerProfilePhoto: ProfilePhotoReply;
  /**
   * The same answer for a first registration and for one sent again after a lost reply.
   */
  savePracticeClubInfo: LeagueStatusReply;
  savePushSettings: LeagueStatusReply;
  /** The match's id. */
  saveSetupLiveScoringDataPhone: number;
  /**
   * The match's id here too. A set-up sent again before the first ball gets the id of the match
   * that it created the first time.
   */
  saveSetupLiveScoringDataPhonePractice: number;
  updateManOfTheMatchAPI: LeagueStatusReply;
  updateRevisedDlDetails: LeagueStatusReply;
  updateUserPlayerProfile: LeagueStatusReply;

  // The sport API
  'app/coach/all': AcademyCoachRecord[];
  'app/coach/id': AcademyCoachRecord;
  'app/contactus/admin': string;
  'app/event/all': AcademyEventRecord[];
  'app/facility/all': AcademyFacilityRecord[];
  'app/media/aca/savefile': string;
  'app/media/deleteImage': string;
  'app/media/getArticles': ArticleRecord[];
  'app/media/getImages': PhotoRecord[];
  'app/media/getNews': NewsRecord[];
  'app/media/getVideos': VideoRecord[];
  'app/media/savefile': UploadedFileReply;
  'app/media/saveImage': string;
  'app/media/saveVideo': string;
  'app/player/aca/attendance': AttendanceMonthRecord;
  'app/player/aca/getplayerstats': PracticePerformanceRecord;
  'app/player/aca/requestadmin': string;
  'app/player/approveProfileClaim': string;
  'app/player/createplayer': { playerId: number };
  'app/player/getAcaUser': AcademyUserRecord;
  'app/player/getPlayerChart': PlayerChartsRecord;
  'app/player/getProfileClaims': ProfileClaimRecord[];
  'app/player/rejectProfileClaim': string;
  'app/player/searchplayer': FoundPlayerRecord[];
  'app/player/updateAcaUser': string;
  'app/program/all': AcademyProgram[];
  'app/program/completeSession': string;
  'app/program/id': AcademyProgram;
  'app/program/myprograms': AcademyProgram[];
  'app/program/players': ProgramPlayer[];
  'app/program/saveAttendance': string;
  'app/program/sessions': PracticeSessionRecord[];
  /** The session's id. */
  'app/programsession/createSession': number;
  'app/programsession/getPracticeSessionBalls': { ballsDto?: PracticeBallRecord[] };
  'app/programsession/getSessionBalls': PracticeScorecardRecord;
  'app/programsession/getsessioninfo': PracticeSessionInfoRecord;
  'app/programsession/saveSessionPlayers': string;
  'app/scorecard/deleteBallsByCids': string;
  'app/scorecard/getCaptainMatchReport': CaptainMatchReportRecord | null;
  'app/scorecard/getChartsDataSets': ChartsDataRecord;
  'app/scorecard/getParScoreData': { balls: ParScoreRow[] };
  'app/scorecard/getUmpireMatchReport': UmpireMatchReportRecord;
  'app/scorecard/saveCaptainMatchReport': string;
  'app/scorecard/saveUmpireMatchReport': string;
  'app/series/numbers': SeriesNumbersRecord;
  'app/team/getTeam': TeamRecord;
  'app/team/getTeamPlayers': TeamPlayerRecord[];
  'app/team/getTeams': TeamRecord[];
  'app/user/getCricketCountries': CricketCountryRecord[];
  'app/user/getUserFavCountries': CricketCountryRecord[];
  'app/user/login': UserRecord;
  'app/user/resetpwd': string;
  'app/user/saveUserFavCountries': string;
  'clubs/info': AcademyInfoRecord;
  'ground/get': GroundRecord[];

  // Other sites
  'geolocation/json/': LocationRecord;
  'payment/payments/createTransaction': { sKey: string; pKey: string };
  'verification/confirm': ConfirmedCodeReply;
  'verification/send': SentCodeReply;
}
