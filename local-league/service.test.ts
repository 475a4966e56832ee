/*
 * Tests the league service end to end: requests go over HTTP, and the replies are checked for
 * sessions, fixtures, permissions, pictures, addresses and files. All tests but the last use the
 * one league from `testLeague`, so what a test writes is still there for the next. That is why the
 * fixture test counts from what it finds, and why it and the picture test delete what they made.
 * The last test starts processes of its own on a separate data file, because it has to kill them.
 */
import assert from 'node:assert/strict';
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { test } from 'node:test';
import type { SchedulesReply } from '../src/app/records/matches.ts';
import type { PhotoRecord } from '../src/app/records/media.ts';
import type { ClubRecord } from '../src/app/records/users.ts';
import { ENDPOINTS } from './endpoints/catalogue.ts';
import { testLeague } from './test-league.ts';

/**
 * Both styles of reply in one type: the tests read `responseState` and `data` from `sport/app`
 * requests, and `STATUS` from `league` ones. Nothing checks at run time that a field is there.
 */
interface Reply {
  responseState: 0 | 1;
  errorMessage: string;
  data: { token: string; userName: string };
  STATUS: string;
  MESSAGE: string;
}

const { folder, address, ask, signIn, restart } = testLeague();

test('a session outlives renewals and restarts, and belongs to one user, whatever name is sent with it', async () => {
  const refused = await ask<Reply>('sport/app/user/login', { username: 'asha', password: 'tea' }, '');
  assert.equal(refused.responseState, 0);

  const token = await signIn('asha', 'tea&cake#1+1');
  // After this the token can only be found through its hash in the data file.
  await restart();
  // Renewed twice, because the app does so when it starts. A renewal that gave out a new token
  // would fail here.
  for (const username of ['asha', 'asha']) {
    const renewed = await ask<Reply>('sport/app/user/login', { username, 'X-Auth-Token': token }, '');
    assert.equal(renewed.data.token, token);
  }
  // The name and the token disagree, and the token decides: the reply is about asha, not sol.
  const stolen = await ask<Reply>('sport/app/user/login', { username: 'sol', 'X-Auth-Token': token }, '');
  assert.equal(stolen.data.userName, 'asha');
});

test('whoever guesses passwords has to wait; a long message arrives', async () => {
  const login = (username: string, password: string) => ask<Reply>('sport/app/user/login', { username, password }, '');
  const email = 'cal@larkmoor.example';
  // Each round makes two attempts, one by signing in and one by registering with the same e-mail
  // address. Five rounds thus reach the limit of ten, and the login after the loop is the
  // eleventh.
  for (let guess = 0; guess < 10; guess += 2) {
    await login(email, `guess ${guess}`);
    const cal = { firstName: 'Cal', lastName: 'Thornbury', email, password: `guess ${guess + 1}` };
    await ask('sport/app/player/createplayer', { clubId: 8936 }, cal);
  }
  assert.match((await login(email, 'heads-we-bat')).errorMessage, /five minutes/);
  // Attempts are counted by sender and user name together, so another user at the same address is
  // not held up.
  assert.equal((await login('uma', 'not-out')).responseState, 1);
  // 15,000 characters of three bytes are 45,000 bytes in UTF-8, or 135,000 characters when
  // percent-encoded.
  const { message } = await ask<{ message: string }>('league/getContactUs.do', { message: 'ऐ'.repeat(15_000) });
  assert.match(message, /Thank you/);
});

test("only the club's own admin changes its fixtures, and the schedule shows it", async () => {
  const fixture = { leagueId: 703, teamOne: 101, teamTwo: 104, date: '12/31/2099', time: '1:05 pm', groundId: 4 };
  const save = async (token: string, clubId: number, facts: object = fixture) =>
    await ask<Reply>('league/createUpdateFixtureAPI.do', { clubId, 'X-Auth-Token': token }, facts);
  // Reads the schedule anew at each call. The fixture is dated 2099 so that it comes last and
  // `at(-1)` finds it.
  const ahead = async () => {
    const keys = { clubId: 8936, league: 703, limit: 0 };
    return (await ask<SchedulesReply>('league/getAllScheduleApi.do', keys)).upcomingFixtures!;
  };
  const before = (await ahead()).length;
  const admin = await signIn('asha', 'tea&cake#1+1');
  // No token, the word that a script sends for a missing one, and a real session of a user who is
  // not an admin here.
  for (const token of ['', 'undefined', await signIn('sol', 'maiden-over')]) {
    assert.equal((await save(token, 8936)).MESSAGE, 'Only Admin can create Fixtures');
  }
  // The same admin and the same facts, but another club: the role counts for one club only.
  assert.equal((await save(admin, 11707)).STATUS, 'FAILURE');
  assert.equal((await save(admin, 8936)).STATUS, 'SUCCESS');

  const created = (await ahead()).at(-1)!;
  assert.deepEqual(
    [created.fixedFormatDate, created.time, created.location],
    ['2099-12-31', '1:05 pm', 'Saltmarsh Oval'],
  );
  // Each case replaces one fact of the valid fixture, so the refusal can only come from that fact.
  // The second lets team 101 play against itself.
  for (const wrong of [{ date: '13/32/2099' }, { teamTwo: 101 }, { teamTwo: 201 }, { leagueId: 802 }]) {
    assert.equal((await save(admin, 8936, { ...fixture, ...wrong })).STATUS, 'FAILURE');
  }
  // With a `fixtureId` the request changes that fixture and adds none, so the count stays at
  // `before + 1`.
  await save(admin, 8936, { ...fixture, fixtureId: created.fixtureId, time: '2:00 pm' });
  assert.equal((await ahead()).at(-1)!.time, '2:00 pm');
  assert.equal((await ahead()).length, before + 1);

  const keys = { clubId: 8936, fixtureId: created.fixtureId };
  // The first attempt carries no token and must fail. The second differs only in the admin's
  // token, and then the count is back at `before`.
  assert.equal((await ask<Reply>('league/deleteFixtureAPI.do', keys)).STATUS, 'FAILURE');
  await ask('league/deleteFixtureAPI.do', { ...keys, 'X-Auth-Token': admin });
  assert.equal((await ahead()).length, before);
});

test('a refusal gives its reason wherever pages look for it', async () => {
  // No session has this token. The keys serve both requests, whose replies differ in one name:
  // `DATA` for `league`, `data` for `sport`.
  const keys = { clubId: 8936, 'X-Auth-Token': 'ended', imageId: 1 };
  const league = await ask<Record<string, string>>('league/deleteFixtureAPI.do', keys);
  assert.deepEqual([league.MESSAGE, league.DATA, league.errorMessage], Array(3).fill('Please Login'));
  const sport = await ask<Record<string, string>>('sport/app/media/deleteImage', keys);
  assert.deepEqual([sport.MESSAGE, sport.data, sport.errorMessage], Array(3).fill('Please Login'));
});

/** What everybody may send: it is about himself, or he has no session yet. */
const EVERYBODYS = /media|login|(create|search)player|requestadmin|Fav|ClubInfo|Push|ProfilePhoto|payment|verification/;
/** Requests without a body that change something, or tell what not everybody may know. */
const OTHERS = `
  app/program/myprograms app/program/players app/program/completeSession app/player/aca/attendance
  app/player/aca/getplayerstats app/player/getAcaUser app/player/getProfileClaims app/player/approveProfileClaim
  app/player/rejectProfileClaim app/scorecard/getCaptainMatchReport app/scorecard/getUmpireMatchReport
  getUnApprovedPlayer getAvailabilityStatus getPlayerSchedules createUpdateplayerAvailableStatus deleteBallData
  deleteFixtureAPI deleteSeriesAPI deleteTeamApi createYouTubeLiveStream matchOverlayConfig updateManOfTheMatchAPI
  updateRevisedDlDetails dlTargetInning1`;

test('a player can do nothing that is for admins, scorers, coaches or other players', async () => {
  const token = await signIn('pia', 'cover-drive');
  // The token goes out under three names, so it does not matter which of them an endpoint reads.
  const session = { 'X-Auth-Token': token, auth_token: token, token };
  const ids = { matchId: 170205, matchID: 170205, fixtureId: 70201, playerId: 10101, leagueId: 702, teamId: 101 };
  const ada = { programId: 1, batchId: 11, userTypeId: 601, userType: 'player' };
  // The list comes from the catalogue, so a new POST endpoint is tested without a change here,
  // unless its name matches `EVERYBODYS`. That pattern heeds upper and lower case.
  const posts = Object.keys(ENDPOINTS).filter((name) => name.startsWith('POST ') && !EVERYBODYS.test(name));
  for (const name of [...posts, ...OTHERS.trim().split(/\s+/)]) {
    // Names from `OTHERS` have no prefix and stay as they are. `app/player/getAcaUser` becomes
    // `sport/app/player/getAcaUser`, and `deleteTeamApi` becomes `league/deleteTeamApi.do`.
    const path = name.replace('POST ', '');
    const url = path.startsWith('app/') ? `sport/${path}` : `league/${path}.do`;
    const keys = { clubId: 8936, ...session, ...ids, ...ada, playerAvailabilityStatus: 'A' };
    // `path === name` holds for the names from `OTHERS`, which are sent without a body.
    const { errorMessage } = await ask<Reply>(url, keys, path === name ? undefined : ids);
    // The reason must be one about permission: a complaint about missing or wrong input would not
    // match. The name is the message of the assertion and tells which endpoint failed.
    assert.match(errorMessage, /^(Only|You are not authorize|This is not your)/, name);
  }
  const { data } = await ask<{ data: { sessionId: number }[] }>('sport/app/program/sessions', {
    clubId: 8936,
    programId: 1,
  });
  // Practice has a rule of its own, so the refusal must name the coach. The session id is taken
  // from the service's own list.
  const practice = { clubId: 8936, ...session, sessionId: data[0]!.sessionId, isPractice: 'true' };
  for (const path of ['league/saveBallsDataPhone.do', 'sport/app/scorecard/deleteBallsByCids']) {
    assert.match((await ask<Reply>(path, practice, [])).errorMessage, /^Only a coach/, path);
  }
});

test('a match that has begun keeps its teams and its fixture', async () => {
  const admin = { clubId: 8936, 'X-Auth-Token': await signIn('asha', 'tea&cake#1+1') };
  const played = { fixtureId: 70201, leagueId: 702, teamOne: 101, teamTwo: 108, date: '12/1/2026', time: '2:00 pm' };
  const save = async (facts: object) =>
    (await ask<Reply>('league/createUpdateFixtureAPI.do', admin, { ...played, ...facts })).STATUS;
  const scorecard = () => ask<{ matchInfo?: { startTime: string } }>('league/getScorecard.do', { matchId: 170201 });

  // The saves run in this order: another opponent is refused, then the same teams with a date and
  // time are accepted.
  assert.deepEqual([await save({ teamTwo: 104 }), await save({})], ['FAILURE', 'SUCCESS']);
  assert.equal((await scorecard()).matchInfo!.startTime, '2:00 pm');
  // Even the admin is refused here, and the scorecard must still have its match afterwards.
  assert.equal((await ask<Reply>('league/deleteFixtureAPI.do', { ...admin, fixtureId: 70201 })).STATUS, 'FAILURE');
  assert.ok((await scorecard()).matchInfo);
});

test('a picture is stored as what it is, whatever its sender calls it', async () => {
  const token = await signIn('pia', 'cover-drive');
  // `latin1` makes one byte of each character, so `\xff\xd8\xff` becomes the three bytes with
  // which a JPEG begins. The data URL claims to be a JPEG in both calls; only the bytes differ.
  const send = async (bytes: string) => {
    const data = `data:image/jpeg;base64,${Buffer.from(bytes, 'latin1').toString('base64')}`;
    const keys = { clubId: 8936, token, matchId: 170218, teamId: 104, ballNum: 3, overNum: 0 };
    return await ask<Reply>('sport/app/media/saveImage', keys, { data, title: 'Late cut' });
  };
  assert.equal((await send('<script>alert(1)</script>')).responseState, 0);
  assert.equal((await send('\xff\xd8\xffpicture')).responseState, 1);

  const keys = { clubId: 8936, matchId: 170218 };
  const { data } = await ask<{ data: PhotoRecord[] }>('sport/app/media/getImages', keys);
  // One picture, so the refused one left no record; it belongs to user 5 and to ball 3, as sent.
  assert.deepEqual([data.length, data[0]!.uploadedBy, data[0]!.ballNum], [1, 5, 3]);
  // Both ends of a range count: bytes 3 to 5 are the three after the JPEG signature, `pic`, and
  // the status is 206 for a part.
  const picture = await fetch(`${address()}/resource${data[0]!.path}`, { headers: { Range: 'bytes=3-5' } });
  assert.deepEqual(
    [picture.status, picture.headers.get('content-type'), await picture.text()],
    [206, 'image/jpeg', 'pic'],
  );

  const remove = async (by = '') =>
    (await ask<Reply>('sport/app/media/deleteImage', { clubId: 8936, imageId: data[0]!.id, token: by })).responseState;
  // Nobody, another user, then the uploader. The order matters, because the last call really
  // deletes the picture.
  assert.deepEqual([await remove(), await remove(await signIn('sol', 'maiden-over')), await remove(token)], [0, 0, 1]);
  assert.equal((await fetch(`${address()}/resource${data[0]!.path}`)).status, 404);
});

test('whole addresses are those that the app reaches the service by, behind a proxy too', async () => {
  // What a proxy adds to tell by which scheme and host the app called it. Without these headers
  // the logo has the address of the service itself.
  const proxied = { 'X-Forwarded-Proto': 'https', 'X-Forwarded-Host': 'larkmoor.example' };
  const logo = async (headers: Record<string, string>) => {
    const reply = await fetch(`${address()}/league/getSearchClubLite.do?clubId=8936`, { headers });
    return ((await reply.json()) as ClubRecord[])[0]!.logoURL;
  };
  assert.equal(await logo({}), `${address()}/resource/clubs/8936.svg`);
  assert.equal(await logo(proxied), 'https://larkmoor.example/resource/clubs/8936.svg');
});

// `fetch` sends `..%2f` as it stands, since only a whole segment of dots is resolved beforehand,
// so the service has to deal with it.
test("the app's files: a page's address opens the app, nothing outside its folder is served", async () => {
  for (const [path, status] of Object.entries({
    '/news-info': 200,
    '/..%2fsecret.txt': 404,
    '/%2e%2e/secret.txt': 404,
  })) {
    const response = await fetch(address() + path);
    assert.deepEqual([path, response.status], [path, status]);
  }
});

test('what was answered is there after the service was killed in the middle of writing', async () => {
  const dataFile = join(folder, 'killed.db');
  const start = async (): Promise<[ChildProcess, string]> => {
    // Port 0 lets the system choose a free one, so the address has to be read from what the
    // process prints first.
    const env = { ...process.env, PORT: '0', DATA: dataFile };
    const child = spawn(process.execPath, [join(import.meta.dirname, 'main.ts')], { env });
    const [output] = (await once(child.stdout, 'data')) as [Buffer];
    return [child, /http:\S+/.exec(output.toString())![0]];
  };
  const isDone = async (address: string, request: string, body: object = {}) => {
    const response = await fetch(`${address}/sport/app/${request}`, { method: 'POST', body: JSON.stringify(body) });
    return ((await response.json()) as { responseState: number }).responseState === 1;
  };
  const register = (address: string, email: string) =>
    isDone(address, 'player/createplayer?clubId=8936', { firstName: 'Bo', lastName: 'Reed', email, password: 'new' });

  // All rounds use the same file. Each has its own device and e-mail addresses, so that nothing
  // from an earlier round can pass for its own.
  for (let round = 1; round <= 3; round++) {
    const [child, address] = await start();
    const answered: number[] = [];
    const write = async (fixtureId: number) => {
      const keys = `deviceToken=phone${round}&wickets=true&overs=5&fixtureId=${fixtureId}`;
      const response = await fetch(`${address}/league/savePushSettings.do?${keys}`, { method: 'POST' });
      // Counted only when the reply has arrived: this is the promise that the service must keep.
      if (((await response.json()) as Reply).STATUS === 'SUCCESS') answered.push(fixtureId);
    };
    const writes = Array.from({ length: 27 }, (_, index) => write(70201 + index));
    // Waits for any one of the writes from index 5, 10 or 15 on, so the kill comes at a different
    // point in each round.
    await Promise.race(writes.slice(5 * round));
    const people = [1, 2, 3, 4, 5].map((number) => `${round}${number}@club.example`);
    const registrations = people.map((email) => register(address, email));
    // This write is answered when the registrations have begun, but before a password is hashed.
    await write(70299);
    // SIGKILL cannot be caught, so the service has no chance to close its store.
    child.kill('SIGKILL');
    // Requests cut off by the kill reject, which is expected here. After this `answered` no longer
    // grows.
    await Promise.allSettled([...writes, ...registrations]);

    const [again, newAddress] = await start();
    const response = await fetch(
      `${newAddress}/league/getFixturesWithNotifications.do?leagueId=702&deviceToken=phone${round}`,
    );
    const { DATA } = (await response.json()) as { DATA: number[] };
    // Registers only if signing in fails. An account stored without its password would fail at
    // both.
    const isLockedOut = async (email: string) =>
      !(await isDone(newAddress, `user/login?username=${email}&password=new`)) && !(await register(newAddress, email));
    const lockedOut = await Promise.all(people.map(isLockedOut));
    again.kill();
    // The file is locked while this process lives, so the next round has to wait for its end.
    await once(again, 'exit');
    assert.ok(answered.length > 0);
    assert.deepEqual(lockedOut, [false, false, false, false, false], 'who registers signs in, or registers again');
    // Lists the answered writes that are lost. A write that was stored but not answered is no
    // error.
    assert.deepEqual(
      answered.filter((fixtureId) => !DATA.includes(fixtureId)),
      [],
    );
  }
});
