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
import type {
  PracticePerformanceRecord,
  PracticeScorecardRecord,
  PracticeSessionInfoRecord,
  PracticeSessionRecord,
} from '../../records/practice';
import type { Id } from '../../records/replies';
import { theFailure } from '../request';
import { type SharedKeys, sportApi } from '../web-service';

export const academyRequests = ({ club, playerClub, token }: SharedKeys) => ({
  getLeagueOrAcademyDetails: () => sportApi.read<AcademyInfoRecord>('clubs/info', club()),
  getAcademyFacilities: () => sportApi.read<AcademyFacilityRecord[]>('app/facility/all', club()),
  getAcademyEventsList: () => sportApi.read<AcademyEventRecord[]>('app/event/all', club()),
  getAcademyCoachesAllList: () => sportApi.read<AcademyCoachRecord[]>('app/coach/all', club()),
  getAcademyCoachById: (coachId: Id) => sportApi.read<AcademyCoachRecord>('app/coach/id', { ...club(), coachId }),

  /** The texts come already encoded, and `message` contains the name of its key: they are sent unchanged. */
  contactAcademy: ({ name, email, phone, message }: AcademyContactForm) =>
    sportApi.read<string>(
      `app/contactus/admin?clubId=${club().clubId}&name=${name}&email=${email}&phone=${phone}&message=${message}&purpose=academy`,
    ),

  getAcademyPrograms: () => sportApi.read<AcademyProgram[]>('app/program/all', { ...club(), ...token() }),

  getAcademyPlayerPrograms: ({ clubId, userTypeId, userType }: AcademyUser) =>
    sportApi.read<AcademyProgram[]>('app/program/myprograms', { clubId, userTypeId, userType }),

  getAcademyProgramDetails: (programId: Id) =>
    sportApi.read<AcademyProgram>('app/program/id', { ...club(), programId }),

  getProgramPlayersAPI: (programId: Id, batchId: Id) =>
    sportApi.read<ProgramPlayer[]>('app/program/players', { ...club(), programId, batchId }),

  /** `present` has the ids of the players who came, with commas between them; `date` is like "2027-3-5". */
  sendAcademyProgramAttendance: (programId: Id, batchId: Id, present: string, date: string) =>
    sportApi.write('app/program/saveAttendance', { ...club(), programId, ...token(), batchId, date }, present),

  getAcademyPlayerAttendance: ({ clubId, userTypeId, programId, batchId, month, year }: AttendanceRequest) => {
    const keys = { clubId, playerId: userTypeId, programId, batchId, month, year };
    return sportApi.read<AttendanceMonthRecord>('app/player/aca/attendance', keys);
  },

  getAcademyPlayerInfo: ({ clubId, userTypeId, userType }: AcademyUser) => {
    const keys = { clubId, userTypeId, userType, ...token('auth_token') };
    return sportApi.read<AcademyUserRecord>('app/player/getAcaUser', keys);
  },

  updateAcademyPlayerPrifileAPI: (profile: Partial<AcademyUserRecord>, clubId: Id, userType: string) =>
    sportApi
      .post<string>('app/player/updateAcaUser', { clubId, ...token('auth_token'), userType }, profile)
      .reply(theFailure),

  /** Not used by any page. */
  uploadImageOrDocuments: ({ image, userTypeId, userType }: { image: string; userTypeId: Id; userType: string }) => {
    const keys = { ...club(), id: userTypeId, userType, ...token('auth_token') };
    return sportApi.write<UploadedFileReply>('app/media/savefile', keys, JSON.stringify(image));
  },

  /** Delivers the path of the document on the resource site. */
  saveAcademyDocument: ({ clubId, userTypeId, userType }: AcademyUser, document: File) =>
    sportApi.upload<string>(
      'app/media/aca/savefile',
      { clubId, id: userTypeId, userType, ...token('auth_token') },
      document,
    ),

  academyPlayerProgramContactAdmin: (message: unknown) =>
    sportApi.write(
      'app/player/aca/requestadmin',
      { ...playerClub(), ...token('auth_token') },
      JSON.stringify(message),
      { 'Content-Type': 'text/plain' },
    ),

  getPlayerPerformanceInfo: (clubId: Id, playerId: Id) => {
    const keys = { clubId, ...token('auth_token'), playerId };
    return sportApi.read<PracticePerformanceRecord>('app/player/aca/getplayerstats', keys);
  },

  getPracticeSessionsList: (programId: Id, status: 'inprogress' | 'all') => {
    const keys = { ...club(), programId, ...(status === 'inprogress' && { isComplete: 0 }) };
    return sportApi.read<PracticeSessionRecord[]>('app/program/sessions', keys);
  },

  /** Delivers the new session's id. */
  createPracticeSessionMatch: (session: { programId: Id; batchId?: Id; playerIds: Id[] }) =>
    sportApi.write<number>('app/programsession/createSession', { ...club(), ...token() }, session),

  getPracticeSessionMatch: (sessionId: Id, clubId: Id | undefined = club().clubId) =>
    sportApi.read<PracticeSessionInfoRecord>('app/programsession/getsessioninfo', {
      clubId,
      sessionId,
      ...token(),
    }),

  saveNonSessionPlayers: (sessionId: Id, players: { playerIds: Id[] }) => {
    const keys = { ...club(), sessionId, ...token('auth_token') };
    return sportApi.write('app/programsession/saveSessionPlayers', keys, players);
  },

  getPracticeSessionBalls: (sessionId: Id, clubId: Id | undefined = club().clubId) =>
    sportApi.read<{ ballsDto?: PracticeBallRecord[] }>('app/programsession/getPracticeSessionBalls', {
      clubId,
      sessionId,
    }),

  getPracticeSessionScorecardBalls: (sessionId: Id) =>
    sportApi.read<PracticeScorecardRecord>('app/programsession/getSessionBalls', { ...club(), sessionId }),

  endPracticeSession: (sessionId: Id) =>
    sportApi.read<string>('app/program/completeSession', { ...club(), sessionId, isComplete: 1, ...token() }),
});
