/*
 * Builds the requests with which the app reads and changes an academy's data: its programs,
 * attendance, people and practice sessions. The keys for the club and the session come from
 * functions that run at each request, so a change of club or a new login counts from the next
 * request on. Requests that read end in `read`, those that change something in `change`, whichever
 * HTTP method they use. A practice session starts with `createPracticeSessionMatch`, whose id the
 * later requests for its players, balls and end take.
 */
import type { PracticeBallRecord } from '../../cricket/practice-balls';
import type {
  AcademyCoachRecord,
  AcademyContactForm,
  AcademyEventRecord,
  AcademyFacilityRecord,
  AcademyInfoRecord,
  AcademyProgram,
  AcademyUser,
  AcademyUserRecord,
  AttendanceMonthRecord,
  AttendanceRequest,
  ProgramPlayer,
  UploadedFileReply,
} from '../../records/academy';
import { failed } from '../../records/given';
import type { Id } from '../../records/ids';
import type {
  PracticePerformanceRecord,
  PracticeScorecardRecord,
  PracticeSessionInfoRecord,
  PracticeSessionRecord,
} from '../../records/practice';
import { type SharedKeys, sportApi } from '../web-service';

/**
 * Call `club`, `playerClub` and `token` inside the methods only. Called out here, they would fix
 * the values of the moment in which this object is made.
 */
export const academyRequests = ({ club, playerClub, token }: SharedKeys) => ({
  getLeagueOrAcademyDetails: () => sportApi.get('clubs/info', club()).read<AcademyInfoRecord>(),
  getAcademyFacilities: () => sportApi.get('app/facility/all', club()).read<AcademyFacilityRecord[]>(),
  getAcademyEventsList: () => sportApi.get('app/event/all', club()).read<AcademyEventRecord[]>(),
  getAcademyCoachesAllList: () => sportApi.get('app/coach/all', club()).read<AcademyCoachRecord[]>(),
  getAcademyCoachById: (coachId: Id) => sportApi.get('app/coach/id', { ...club(), coachId }).read<AcademyCoachRecord>(),

  /** The texts come already encoded, and `message` contains the name of its key: they are sent unchanged. */
  contactAcademy: ({ name, email, phone, message }: AcademyContactForm) =>
    sportApi
      .get(
        `app/contactus/admin?clubId=${club().clubId}&name=${name}&email=${email}&phone=${phone}&message=${message}&purpose=academy`,
      )
      .read<string>(),

  getAcademyPrograms: () => sportApi.get('app/program/all', { ...club(), ...token() }).read<AcademyProgram[]>(),

  // The club comes from the argument and not from `club()`, so the result doesn't depend on the
  // club that is being looked at.
  getAcademyPlayerPrograms: ({ clubId, userTypeId, userType }: AcademyUser) =>
    sportApi.get('app/program/myprograms', { clubId, userTypeId, userType, ...token() }).read<AcademyProgram[]>(),

  getAcademyProgramDetails: (programId: Id) =>
    sportApi.get('app/program/id', { ...club(), programId }).read<AcademyProgram>(),

  getProgramPlayersAPI: (programId: Id, batchId: Id) =>
    sportApi.get('app/program/players', { ...club(), programId, batchId, ...token() }).read<ProgramPlayer[]>(),

  /** `present` has the ids of the players who came, with commas between them; `date` is like "2027-3-5". */
  sendAcademyProgramAttendance: (programId: Id, batchId: Id, present: string, date: string) =>
    sportApi.post('app/program/saveAttendance', { ...club(), programId, ...token(), batchId, date }, present).change(),

  getAcademyPlayerAttendance: ({ clubId, userTypeId, programId, batchId, month, year }: AttendanceRequest) => {
    // The person's `userTypeId` goes out as `playerId`. `token` has an argument here and in
    // several methods below, but none in others: keep the form that belongs to the address when
    // copying a method.
    const keys = { clubId, playerId: userTypeId, programId, batchId, month, year, ...token('auth_token') };
    return sportApi.get('app/player/aca/attendance', keys).read<AttendanceMonthRecord>();
  },

  getAcademyPlayerInfo: ({ clubId, userTypeId, userType }: AcademyUser) => {
    const keys = { clubId, userTypeId, userType, ...token('auth_token') };
    return sportApi.get('app/player/getAcaUser', keys).read<AcademyUserRecord>();
  },

  // The profile may hold just some of the fields, and is sent as the body. The club, the token and
  // the user type go into the address.
  updateAcademyPlayerPrifileAPI: (profile: Partial<AcademyUserRecord>, clubId: Id, userType: string) =>
    sportApi.post('app/player/updateAcaUser', { clubId, ...token('auth_token'), userType }, profile).change(),

  /** Not used by any page. */
  uploadImageOrDocuments: ({ image, userTypeId, userType }: { image: string; userTypeId: Id; userType: string }) => {
    const keys = { ...club(), id: userTypeId, userType, ...token('auth_token') };
    // `JSON.stringify` puts the string in quotes and escapes it, so the body is a JSON string and
    // not the bare text.
    return sportApi.post('app/media/savefile', keys, JSON.stringify(image)).change<UploadedFileReply>();
  },

  /** Delivers the path of the document on the resource site. */
  saveAcademyDocument: ({ clubId, userTypeId, userType }: AcademyUser, document: File) =>
    sportApi
      .upload('app/media/aca/savefile', { clubId, id: userTypeId, userType, ...token('auth_token') }, document)
      .read<string>(),

  // The only request here that goes to `playerClub()`, the user's own club, instead of the current
  // one. The message is JSON, though it is sent as plain text.
  academyPlayerProgramContactAdmin: (message: unknown) =>
    sportApi
      .post('app/player/aca/requestadmin', { ...playerClub(), ...token('auth_token') }, JSON.stringify(message), {
        'Content-Type': 'text/plain',
      })
      .change(),

  getPlayerPerformanceInfo: (clubId: Id, playerId: Id) => {
    const keys = { clubId, ...token('auth_token'), playerId };
    return sportApi.get('app/player/aca/getplayerstats', keys).read<PracticePerformanceRecord>();
  },

  getPracticeSessionsList: (programId: Id, status: 'inprogress' | 'all') => {
    // For "inprogress" the keys get `isComplete: 0`. For "all" the spread of `false` adds nothing,
    // so the key is left out and the service gets no filter.
    const keys = { ...club(), programId, ...(status === 'inprogress' && { isComplete: 0 }) };
    return sportApi.get('app/program/sessions', keys).read<PracticeSessionRecord[]>();
  },

  /** Delivers the new session's id. */
  createPracticeSessionMatch: (session: { programId: Id; batchId?: Id; playerIds: Id[] }) =>
    sportApi.post('app/programsession/createSession', { ...club(), ...token() }, session).change<number>(),

  // The default is worked out at each call, so leaving out `clubId`, or passing undefined, means
  // the club that is current then.
  getPracticeSessionMatch: (sessionId: Id, clubId: Id | undefined = club().clubId) =>
    sportApi
      .get('app/programsession/getsessioninfo', { clubId, sessionId, ...token() })
      .read<PracticeSessionInfoRecord>(),

  // The body is the whole object, such as `{"playerIds":[4,9]}`, not the bare list.
  saveNonSessionPlayers: (sessionId: Id, players: { playerIds: Id[] }) => {
    const keys = { ...club(), sessionId, ...token('auth_token') };
    return sportApi.post('app/programsession/saveSessionPlayers', keys, players).change();
  },

  /** Before the first ball, the service may leave out the list. */
  getPracticeSessionBalls: (sessionId: Id, clubId: Id | undefined = club().clubId) =>
    sportApi
      .get('app/programsession/getPracticeSessionBalls', { clubId, sessionId })
      .read<{ ballsDto?: PracticeBallRecord[] }>()
      .then((reply) => (failed(reply) ? reply : (reply?.ballsDto ?? []))),

  // Takes no club, unlike `getPracticeSessionBalls`: the session is looked up in the current one.
  // The reply is passed on as it comes, so a caller has to handle a failed one.
  getPracticeSessionScorecardBalls: (sessionId: Id) =>
    sportApi.get('app/programsession/getSessionBalls', { ...club(), sessionId }).read<PracticeScorecardRecord>(),

  // A GET that changes data, hence `change`. `isComplete` 1 is the opposite of the 0 with which
  // `getPracticeSessionsList` asks for the sessions in progress.
  endPracticeSession: (sessionId: Id) =>
    sportApi.get('app/program/completeSession', { ...club(), sessionId, isComplete: 1, ...token() }).change(),
});
