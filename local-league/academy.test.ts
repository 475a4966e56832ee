/*
 * Plays the academy, practice and match report calls through over HTTP, signed in as players,
 * coaches, umpires and captains. Most tests save something, read it back with the same or another
 * person's token, and check who is refused. `ask` gives the whole reply, for checks of
 * `responseState`, where 0 means refused; `read` gives only its data. The steps within a test
 * build on each other, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type {
  AcademyProgram,
  AcademyUserRecord,
  AttendanceMonthRecord,
  ProgramPlayer,
} from '../src/app/records/academy.ts';
import type {
  PracticePerformanceRecord,
  PracticeScorecardRecord,
  PracticeSessionRecord,
} from '../src/app/records/practice.ts';
import type { SportApiReply } from '../src/app/records/replies.ts';
import type { UmpireMatchReportRecord } from '../src/app/records/reports.ts';
import { testLeague } from './test-league.ts';

/**
 * The academy's own club number. Some calls below use the league's number, 8936, instead and must
 * reach the same academy.
 */
const ACADEMY = { clubId: 9120 };
const { address, ask, signIn } = testLeague();
/**
 * The `!` is for the compiler only. The data of a refused call is its message, so a test can
 * compare it with a text like 'Please Login', and a report that doesn't exist yet comes back as
 * null.
 */
const read = async <Data>(path: string, keys: Record<string, string | number>, body?: unknown) =>
  (await ask<SportApiReply<Data>>(`sport/app/${path}`, keys, body)).data!;

// After all lists are saved, Cody's last one holds 602 and Stan's holds 601. So 601 and 602 were
// present and 603 and 604 absent, which gives the absences 0, 1, 1 for 602 to 604.
test('a coach keeps the attendance, and the players see theirs', async () => {
  const token = await signIn('cody', 'nets-at-six');
  const program = { ...ACADEMY, programId: 1, batchId: 11 };
  const players = await read<ProgramPlayer[]>('program/players', { ...program, 'X-Auth-Token': token });
  assert.equal(await read('program/players', program), 'Please Login', 'guests see no names of children');
  assert.deepEqual([players.length, players.find(({ playerID }) => playerID === 601)?.lastName], [31, 'Quill']);

  // The body is plain text, the ids joined by commas, and the date has no leading zeros. `by` is
  // the token of whoever saves.
  const save = (by: string, present: string) =>
    ask<SportApiReply>(
      'sport/app/program/saveAttendance',
      { ...program, 'X-Auth-Token': by, date: '2020-3-5' },
      present,
    );
  // A player can't mark herself as present. If this were saved, the lists below would no longer
  // show who added 601.
  assert.equal((await save(await signIn('ada', 'late-cut'), '601')).responseState, 0);
  await save(token, '602,604');
  // Another coach adds a latecomer, and the first one corrects his list.
  await save(await signIn('stan', 'tea-urn'), '601');
  // Replaces Cody's own `602,604`, so 604 becomes absent, and leaves Stan's 601 alone.
  await save(token, '602');
  const month = (playerId: number, by = token) =>
    read<AttendanceMonthRecord>('player/aca/attendance', {
      ...program,
      playerId,
      month: 'march',
      year: 2020,
      auth_token: by,
    });
  const ada = await signIn('ada', 'late-cut');
  // Only 5 March has lists, so the month has a single entry. Days without a list are neither
  // present nor absent.
  assert.deepEqual((await month(601, ada)).attendanceDays, [{ dayNumber: 5, status: 'Y' }]);
  assert.equal((await month(602, ada)).attendanceDays, undefined, 'only a coach sees those of others');
  const absent = await Promise.all([602, 603, 604].map(async (player) => (await month(player)).totalAbsents));
  assert.deepEqual(absent, [0, 1, 1]);
});

test('the league’s own app finds the academy under the league’s number, a player only his batches', async () => {
  const ada = { userTypeId: 601, userType: 'player', 'X-Auth-Token': await signIn('ada', 'late-cut') };
  const programs = await read<AcademyProgram[]>('program/myprograms', { clubId: 8936, ...ada });
  // Keeps one array for each program, so the check also shows that a program comes with Ada's
  // batch alone and without its others.
  const batches = programs.map(({ programBatches = [] }) => programBatches.map(({ batchName }) => batchName));
  assert.deepEqual(batches, [['Under 13'], ['Wrist Spin']]);
  // Another club gets an empty list and no refusal.
  assert.equal((await read<AcademyProgram[]>('program/all', { clubId: 9411 })).length, 0);
});

// Four balls are sent and the dot is deleted again, so three remain. The batsman has faced two of
// them, since a wide doesn't count as faced, for 4 runs and one wicket. The bowler's count of 3
// includes the wide.
test('a practice session counts its balls, each once, and apart from those of matches', async () => {
  const token = await signIn('cody', 'nets-at-six');
  const keys = { ...ACADEMY, 'X-Auth-Token': token };
  const sessionId = await read<number>('programsession/createSession', keys, { programId: 1, playerIds: [601, 672] });
  // The balls share one pitch map, so the three that remain are counted alike, as good length.
  const ball = { batsman: 601, bowler: 672, runs: 0, comment: '', pitchMap: '5-8-150;350-146;150' };
  const balls = [
    { ...ball, clientId: 1, ballType: 'shot', runs: 4, comment: '<b>Shot!' },
    { ...ball, clientId: 2, ballType: 'wide' },
    { ...ball, clientId: 3, ballType: 'wicket', outMethod: 'b' },
    { ...ball, clientId: 4, ballType: 'dot' },
  ];
  // The same list goes out twice, the second time after the first reply. Equal ids in both replies
  // show that the server knows a ball again by its `clientId` and doesn't add it a second time.
  const save = () => ask<number[]>('league/saveBallsDataPhone.do', { ...keys, sessionId }, balls);
  assert.deepEqual(await save(), await save());
  // `isPractice` sends the ids to the practice balls. Without it the call would look for balls of
  // a match.
  await ask('sport/app/scorecard/deleteBallsByCids', { ...ACADEMY, token, isPractice: 'true' }, '4');

  const card = await read<PracticeScorecardRecord>('programsession/getSessionBalls', { ...ACADEMY, sessionId });
  const { runs, balls: faced, wicket, ballRecors } = card.playerBattingsInfo[601]!;
  // The typed comment is the last part of the commentary, after the final '. '. Its `<` must come
  // back escaped, since it is shown as HTML on the shared page too.
  assert.deepEqual([runs, faced, wicket, ballRecors[0]!.commentary.split('. ').pop()], [4, 2, 1, '&lt;b>Shot!']);
  // Fetched without a token, as somebody would who was only sent the address. The `s` flag lets
  // `.*` run across line breaks.
  const shared = await fetch(`${address()}/academy/viewScorecard.do?&sessionId=${sessionId}&clubId=8936`);
  assert.match(await shared.text(), /<h1>Winter Nets<\/h1>.*<b>Ada Quill<\/b><span>4 \(2\)/s);
  const stats = await read<PracticePerformanceRecord>('player/aca/getplayerstats', {
    ...ACADEMY,
    auth_token: token,
    playerId: 672,
  });
  const { balls: bowled, wide, goodLength } = stats.bowlingStats![672]!;
  assert.deepEqual([stats.bowlingSessions, bowled, wide, goodLength], [1, 3, 1, 3]);
  const { name, balls: none } = stats.battingStats![672]!;
  assert.deepEqual([name !== '', none], [true, 0], 'a bowler who has not batted has a name all the same');

  // Compared with the count before, so the test doesn't depend on how many other sessions are
  // running.
  const running = () => read<PracticeSessionRecord[]>('program/sessions', { ...ACADEMY, programId: 1, isComplete: 0 });
  const before = (await running()).length;
  await read('program/completeSession', { ...keys, sessionId, isComplete: 1 });
  assert.equal((await running()).length, before - 1);
});

test('an academy profile and its documents are their owner’s', async () => {
  const token = await signIn('ada', 'late-cut');
  const keys = { ...ACADEMY, auth_token: token, userType: 'player', userTypeId: 601 };
  const form = new FormData();
  form.append('file', new File(['%PDF-1.7 Ada'], 'id.pdf'));
  // `fetch` writes the multipart content type with its boundary from the form, so none is set
  // here.
  const sent = await fetch(`${address()}/sport/app/media/aca/savefile?auth_token=${token}`, {
    method: 'POST',
    body: form,
  });
  const idProofPath = ((await sent.json()) as SportApiReply<string>).data!;
  // Sends one path that the server gave out and one from elsewhere. The profile must take the
  // first and ignore the second without refusing the whole update.
  const update = (by: string, playerID: number) => {
    const sent = { playerID, idProofPath, addressProofPath: 'https://elsewhere.example/x', contactNo: '' };
    return ask<SportApiReply>('sport/app/player/updateAcaUser', { ...keys, auth_token: by }, sent);
  };
  // Refused are a guest, and Ada when she names another player in the body.
  assert.deepEqual([(await update('', 601)).responseState, (await update(token, 602)).responseState], [0, 0]);
  await update(token, 601);

  const profile = await read<AcademyUserRecord>('player/getAcaUser', keys);
  assert.deepEqual([profile.lastName, profile.idProofPath], ['Quill', idProofPath]);
  // An empty text that was sent is kept as empty, and `primaryName`, which wasn't sent, still has
  // its first value.
  assert.deepEqual([profile.contactNo, profile.addressProofPath, profile.primaryName], ['', undefined, 'Maud Quill']);
  // Even a coach can't read a player's profile.
  const cody = await signIn('cody', 'nets-at-six');
  assert.equal(
    (await ask<SportApiReply>('sport/app/player/getAcaUser', { ...keys, auth_token: cody })).responseState,
    0,
  );
  const headerOf = async (path: string, name: string) =>
    (await fetch(`${address()}/resource${path}`)).headers.get(name);
  const typeOf = (path: string) => headerOf(path, 'content-type');
  assert.equal(await typeOf(idProofPath), 'application/pdf');
  assert.equal(await headerOf(idProofPath, 'cache-control'), 'private, no-store');

  // A picture's address ends with its number. The number before it is the document's, and opens nothing.
  const photo = { clubId: 8936, token: await signIn('asha', 'tea&cake#1+1'), playerId: 10101 };
  // `latin1` makes one byte of \x89, as a PNG begins; UTF-8 would make two.
  const png = Buffer.from('\x89PNG\r\n', 'latin1').toString('base64');
  const { path } = await ask<{ path: string }>('league/savePlayerProfilePhoto.do', photo, png);
  const last = Number(path.split('/').pop());
  const types = await Promise.all([3, 2, 1, 0].map((before) => typeOf(`/files/${last - before}`)));
  assert.deepEqual(types, [null, null, null, 'image/png']);
});

// What the match itself knows, such as division and names, can't be changed by a report. Only the
// answers are saved, and each kind of report is open to its own people.
test('umpires and captains report on their own matches', async () => {
  const league = { clubId: 8936 };
  const [uma, cal, pia] = [
    await signIn('uma', 'not-out'),
    await signIn('cal', 'heads-we-bat'),
    await signIn('pia', 'cover-drive'),
  ];
  const umpire = { ...league, matchId: 170201, auth_token: uma };
  const facts = await read<UmpireMatchReportRecord>('scorecard/getUmpireMatchReport', umpire);
  assert.deepEqual(
    [facts.division, facts.umpire1Name, facts.asses],
    ['Twenty20 (16-25 overs)', 'Uma Fairbrook', undefined],
  );
  assert.equal(facts.scorerName, 'Sol Pennington');
  // `division` is sent along to show that it is ignored: the next read still has the match's own
  // value.
  await ask('sport/app/scorecard/saveUmpireMatchReport', umpire, { asses: '2', division: 'Mine', interval1: [{}] });
  const { asses, division, interval1 } = await read<UmpireMatchReportRecord>('scorecard/getUmpireMatchReport', umpire);
  assert.deepEqual([asses, division, interval1], ['2', 'Twenty20 (16-25 overs)', [{}]]);
  assert.equal(
    await read('scorecard/getUmpireMatchReport', { ...umpire, auth_token: cal }),
    'Only the umpires of this match can do this.',
  );

  const captain = { ...league, matchId: 170201, token: cal };
  assert.equal(await read('scorecard/getCaptainMatchReport', captain), null);
  // The number 4 comes back as the text '4', while the list and the unknown field `umpire` are
  // dropped. The filter below leaves out the empty answers, so only what was kept is compared.
  await ask('sport/app/scorecard/saveCaptainMatchReport', captain, { u1Asses: 4, u2Asses: ['5'], umpire: 'Uma' });
  const report = await read<object>('scorecard/getCaptainMatchReport', captain);
  assert.deepEqual(
    Object.entries(report).filter(([, answer]) => answer),
    [
      ['matchId', 170201],
      ['u1Asses', '4'],
    ],
  );
  // Pia is signed in, but she is no captain in this match, so a valid token alone isn't enough.
  const stranger = await ask<SportApiReply>('sport/app/scorecard/getCaptainMatchReport', { ...captain, token: pia });
  assert.equal(stranger.responseState, 0);
});
