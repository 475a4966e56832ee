/*
 * Answers the calls about the academy: its programs, coaches, events, attendance, profiles and
 * uploads. Programs and coaches are fixed data from the league's modules, while lists, profiles,
 * messages and files that people send go into `call.store`. A handler returns the data of the
 * reply or throws a `Refusal` with a text for the user. Lists are empty for any other club than
 * `ACADEMY`, and calls about a single program are refused there. Personal data is given out only
 * after a check of who is signed in, so that check has to stay ahead of the reading.
 */
import { randomBytes } from 'node:crypto';
import type { AcademyProgram, AcademyUserRecord } from '../../src/app/records/academy.ts';
import { type Call, type Endpoints, Refusal } from '../http/call.ts';
import { documentFrom, pictureFrom } from '../http/uploads.ts';
import { academyEvents, COACHES, FACILITIES, PROFILES } from '../league/academy-life.ts';
import { academyInfo, attendance, lessons, type Program, PROGRAMS } from '../league/academy.ts';
import { ACADEMY } from '../league/clubs.ts';
import { isoDay, plainDate } from '../league/dates.ts';
import { playerFields } from '../league/scorecards.ts';
import type { StoredFile } from '../store.ts';

/**
 * The position is the month as `Date` counts it, so 'march' is 2.
 */
const MONTHS = [
  ...['january', 'february', 'march', 'april', 'may', 'june'],
  ...['july', 'august', 'september', 'october', 'november', 'december'],
];
/**
 * `saveFile` puts this before a document's name, and `isDocument` takes it off again, so both must
 * use the same text.
 */
const DOCUMENTS = '/documents/';

/** The fields that people may change themselves. Only the academy changes their names. */
const TEXTS = ['dateOfBirth', 'contactNo', 'email', 'primaryName', 'primaryRelation', 'primaryPhone'] as const;
/**
 * These hold paths. Unlike the texts, they are taken over only when they lead to a document in the
 * store.
 */
const FILES = ['idProofPath', 'addressProofPath', 'profilepic_file_path'] as const;

export const ACADEMIES: Endpoints = {
  'clubs/info': (call) => {
    const club = call.league.clubs.get(call.academyId);
    if (!club) throw new Refusal('There is no such club.');
    return academyInfo(club);
  },
  'app/facility/all': (call) => (call.academyId === ACADEMY ? FACILITIES : []),
  'app/event/all': (call) => (call.academyId === ACADEMY ? academyEvents() : []),
  'app/coach/all': (call) => (call.academyId === ACADEMY ? COACHES : []),
  'app/coach/id': (call) => {
    const coach = COACHES.find(({ id }) => id === call.id('coachId'));
    if (!coach) throw new Refusal('There is no such coach.');
    return coach;
  },

  'app/contactus/admin': (call) => keepMessage(call, call.text('message')),
  'POST app/player/aca/requestadmin': (call) => {
    // The name comes from the session and not from the request. An empty body isn't valid JSON, so
    // it is read as an empty message.
    const { userName } = call.signedIn();
    return keepMessage(call, call.request.body.length ? String(call.json()) : '', userName);
  },

  'app/program/all': (call) => (call.academyId === ACADEMY ? PROGRAMS.map(programRecord) : []),
  'app/program/myprograms': (call) => {
    const [id, type] = [call.id('userTypeId'), call.text('userType')];
    if (call.academyId !== ACADEMY) return [];
    if (type === 'staff') return PROGRAMS.map(programRecord);
    if (type === 'coach') return PROGRAMS.filter(({ coachId }) => coachId === id).map(programRecord);
    // A player sees his own batches only, and nobody else sees when he is there.
    if (id) own(call, id, type);
    // Programs without a batch of this player drop out, because `flatMap` removes the empty
    // arrays. The others are copied with fewer batches, since `PROGRAMS` is shared by all calls
    // and must stay whole.
    return PROGRAMS.flatMap((program) => {
      const batches = program.batches.filter(({ players }) => players.includes(id));
      return batches.length ? programRecord({ ...program, batches }) : [];
    });
  },
  'app/program/id': (call) => programRecord(findProgram(call)),
  /** For coaches only, since many players are children. Sorted by first name: that is what a coach calls out. */
  'app/program/players': (call) => {
    // Called only for its check: it has to come before any names are read.
    call.coach();
    return playersOf(findProgram(call), call.id('batchId'))
      .map((player) => playerFields(call.league.roster, player))
      .sort((one, other) => one.firstName.localeCompare(other.firstName));
  },

  /**
   * Takes the ids of those whom the coach has seen. His next list of the day replaces this one, but not those of other
   * coaches: who is in none of them was absent.
   */
  'POST app/program/saveAttendance': (call) => {
    const { userId } = call.coach();
    // `2020-3-5` becomes 2020, 3 and 5, and `Date` counts months from 0. Missing parts become NaN,
    // which makes the date invalid, so it is refused below. Noon keeps the day clear of clock
    // changes around midnight.
    const [year, month, day] = call.text('date').split('-').map(Number);
    const date = new Date(year ?? NaN, (month ?? NaN) - 1, day ?? NaN, 12);
    if (Number.isNaN(date.getTime())) throw new Refusal('Please choose a date.');
    const batch = playersOf(findProgram(call), call.id('batchId'));
    // Ids from outside the batch are dropped below. An empty body becomes `[0]`, so an empty list
    // is saved. That is not the same as no list: it makes the players absent on that day.
    const present = call.request.body.toString().split(',').map(Number);
    // The coach comes last in the key, so that `wasPresent` finds the lists of all coaches by the
    // part before it.
    attendance(call.store).set(
      [call.id('programId'), call.id('batchId'), isoDay(date), userId].join(),
      batch.filter((player) => present.includes(player)),
    );
    return 'SUCCESS';
  },

  'app/player/aca/attendance': (call) => {
    const program = findProgram(call);
    const player = call.academyPlayer();
    const month = MONTHS.indexOf(call.text('month').toLowerCase());
    // Makes 31 dates for any month. In April the last one rolls over to 1 May, and the filter
    // below removes it. An unknown month is -1, which no date's `getMonth` equals, so the result
    // has no days.
    const days = Array.from({ length: 31 }, (_, index) => new Date(call.id('year'), month, index + 1, 12));
    const attendanceDays = days
      .filter((date) => date.getMonth() === month)
      .flatMap((date) => {
        // Days without a list are left out, so they count neither as present nor as absent.
        const isPresent = wasPresent(call, program, date, player);
        return isPresent === undefined ? [] : { dayNumber: date.getDate(), status: isPresent ? 'Y' : 'N' };
      });
    const totalPresents = attendanceDays.filter(({ status }) => status === 'Y').length;
    return { totalPresents, totalAbsents: attendanceDays.length - totalPresents, attendanceDays };
  },

  'app/player/getAcaUser': (call) => {
    own(call, call.id('userTypeId'), call.text('userType'));
    return academyUser(call, call.id('userTypeId'), call.text('userType'));
  },

  /** Fields that aren't sent keep their values. */
  'POST app/player/updateAcaUser': (call) => {
    const sent = call.posted();
    const [id, type] = [sent.id('playerID'), call.text('userType')];
    own(call, id, type);
    const before = academyUser(call, id, type);
    const after: AcademyUserRecord = { ...before };
    // `has` tells an empty text from a missing one: an empty `contactNo` clears the number, a
    // missing one leaves it as it was.
    for (const key of TEXTS) if (sent.has(key)) after[key] = sent.text(key).slice(0, 200);
    // Any other path is ignored without a refusal. A phone may therefore send the first picture,
    // like `/players/601.svg`, back with the form: it is no document, but the copy of `before`
    // still has it.
    for (const key of FILES) if (isDocument(call, sent.text(key))) after[key] = sent.text(key);
    profiles(call).set(`${type} ${id}`, after);
    return 'SUCCESS';
  },

  /** A picture, as base64 text. */
  'POST app/media/savefile': (call) => {
    return { status: 'success' as const, path: saveFile(call, pictureFrom(String(call.json()))) };
  },

  'POST app/media/aca/savefile': async (call) => {
    const { body, contentType } = call.request;
    // `Response` serves as the parser for the multipart body. It needs the content type as it was
    // sent, because the boundary is in there. A body that can't be parsed ends as `undefined` and
    // is refused like a missing file.
    const form = await new Response(body, { headers: { 'Content-Type': contentType } })
      .formData()
      .catch(() => undefined);
    const file = form?.get('file');
    // `get` returns a string when the field was sent as text, and null when it is missing. Neither
    // is a file.
    return saveFile(call, file instanceof File ? documentFrom(new Uint8Array(await file.arrayBuffer())) : undefined);
  },
};

function saveFile(call: Call, file: StoredFile | undefined): string {
  call.signedIn();
  if (!file) throw new Refusal('Please choose a picture or a PDF document.');
  // A document opens in a window of its own, without a session: only its address, which can't be guessed, protects it.
  const name = randomBytes(24).toString('hex');
  // Maps the random name to the number of the stored file. Only the name goes out, since numbers
  // follow each other and could be counted through.
  call.store.together(() => call.store.collection<number>('document').set(name, call.store.addFile(file)));
  return DOCUMENTS + name;
}

/**
 * The right beginning isn't enough: the name after it must also be known in the store.
 */
function isDocument(call: Call, path: string): boolean {
  return path.startsWith(DOCUMENTS) && !!call.store.collection<number>('document').get(path.slice(DOCUMENTS.length));
}

/**
 * The default is used when nobody is signed in. The random key keeps messages of the same sender
 * apart.
 */
function keepMessage(call: Call, message: string, name = call.text('name')): string {
  const [email, phone] = [call.text('email'), call.text('phone')];
  const sent = { name, email, phone, message, purpose: 'academy', sent: new Date().toISOString() };
  call.store.collection<object>('message').set(crypto.randomUUID(), sent);
  return 'success';
}

/**
 * Refuses an unknown program as well as another club, so callers can use the result without a
 * check.
 */
function findProgram(call: Call): Program {
  const program = PROGRAMS.find(({ id }) => id === call.id('programId'));
  if (!program || call.academyId !== ACADEMY) throw new Refusal('There is no such program.');
  return program;
}

/** The players of one batch, or of all when `batchId` is 0. */
function playersOf({ batches }: Program, batchId: number): number[] {
  const chosen = batches.filter((batch) => !batchId || batch.batchId === batchId);
  // A player in two batches of a program is listed once.
  return [...new Set(chosen.flatMap(({ players }) => players))];
}

function programRecord(program: Program): AcademyProgram {
  const { id, name, categoryName, scene, startTime, endTime, price, discount, details, description } = program;
  const coach = COACHES.find((candidate) => candidate.id === program.coachId);
  // The first and last lesson give the dates, and the one in the middle ends the enrolment: with
  // 10 lessons that is index 5, the sixth. A program needs at least one lesson, or there is no
  // date to format.
  const days = lessons(program);
  return {
    ...{ id, name, categoryName, startTime, endTime, price, details, description },
    coachName: coach ? `${coach.fName} ${coach.lName}` : '',
    coverPhotoPath: `/scenes/${scene}.svg`,
    startDate: plainDate(days[0]!),
    endDate: plainDate(days.at(-1)!),
    enrollLastDate: plainDate(days[Math.floor(days.length / 2)]!),
    duration: program.weeks * 7,
    discountPercent: discount,
    currency: '£',
    programBatches: program.batches.map(({ batchId, batchName }) => ({ batchId, batchName })),
  };
}

/** Unset on a day without a list. */
function wasPresent(call: Call, program: Program, date: Date, player: number): boolean | undefined {
  const day = isoDay(date);
  const lists = attendance(call.store);
  // One coach's list is enough: when Cody has 602 and Stan has 601, both were present, and 603,
  // who is in neither list, was absent.
  const ofDay = lists.keys().filter((key) => key.startsWith([program.id, call.id('batchId'), day].join()));
  return ofDay.length ? ofDay.some((key) => lists.get(key)!.includes(player)) : undefined;
}

/**
 * Compares the type too, since a coach and a player may have the same number. An id of 0 is
 * refused even if the user's own is 0.
 */
function own(call: Call, id: number, type: string): void {
  const user = call.signedIn();
  if (!id || user.userTypeId !== id || user.userType !== type) throw new Refusal('This is not your profile.');
}

/**
 * The keys are type and id, like `player 601`.
 */
function profiles(call: Call) {
  return call.store.collection<AcademyUserRecord>('academy profile');
}

/**
 * A saved profile is returned as it is. Otherwise one is put together from the session, with the
 * fields of `PROFILES` over it. The names are those of the signed-in user, so callers must have
 * checked with `own` that the id is his.
 */
function academyUser(call: Call, id: number, type: string): AcademyUserRecord {
  const { fName, lName, email } = call.signedIn();
  const picture = type === 'coach' ? `/coaches/${id}.svg` : type === 'player' ? `/players/${id}.svg` : '';
  const first = { playerID: id, firstName: fName, lastName: lName, email, profilepic_file_path: picture };
  return profiles(call).get(`${type} ${id}`) ?? { ...first, ...PROFILES[`${type} ${id}`] };
}
