/*
 * Calls a test league's API as guests, players and an admin would, and checks who may register,
 * sign in, find and change players. The second argument of `ask` carries the club, the session and
 * other keys, the third one the facts that are sent. The tests share one `testLeague()`, and
 * several of them write to it: they add users, move Pia to another team and change Uma's password.
 * A test that signs in as one of them has to use the password that holds by then.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type {
  FoundPlayerRecord,
  PendingPlayerRecord,
  PlayerChartsRecord,
  PlayerDetailsRecord,
  PlayerProfileRecord,
  ProfileClaimRecord,
} from '../src/app/records/players.ts';
import type { LeagueStatusReply, SportApiReply } from '../src/app/records/replies.ts';
import type { SeriesRecord } from '../src/app/records/series.ts';
import type { BattingRecord } from '../src/app/records/statistics.ts';
import type { TeamPlayerRecord } from '../src/app/records/teams.ts';
import type { UserRecord } from '../src/app/records/users.ts';
import { testLeague } from './test-league.ts';

const CLUB = 8936;
const { ask, signIn } = testLeague();
const keysOf = async (name: string, password: string) => {
  const token = await signIn(name, password);
  return { clubId: CLUB, 'X-Auth-Token': token };
};
/**
 * A function, so that the sign-in happens inside a test and not while the file loads. The password
 * has `&`, `#` and `+`, which mean something else in a URL's query unless they are encoded.
 */
const asha = () => keysOf('asha', 'tea&cake#1+1');

test('who registers can sign in, and plays once the admin has approved him', async () => {
  const facts = {
    playerId: 0,
    firstName: 'Bo',
    lastName: 'Reed',
    gender: 'M',
    email: 'Bo@club.example',
    password: 'new',
    teamId: 101,
  };
  // Called without arguments, it repeats exactly the same registration as a guest. `changes`
  // alters the facts, `keys` adds to the club id.
  const register = (changes = {}, keys = {}) =>
    ask<SportApiReply<{ playerId: number }>>(
      'sport/app/player/createplayer',
      { clubId: CLUB, ...keys },
      { ...facts, ...changes },
    );
  // A token without a live session is refused, not treated as if there were none. This comes
  // before the first successful call, so the address can't be the reason.
  assert.equal((await register({}, { token: 'ended' })).errorMessage, 'Please Login', 'an admin is no guest');
  const { playerId } = (await register()).data!;
  assert.deepEqual((await register()).data, { playerId }, 'the first reply may have been lost');
  // Only an exact repeat counts as the same registration. With another password or another name,
  // the same address belongs to somebody else.
  for (const other of [{ password: 'old' }, { firstName: 'Jo' }]) {
    assert.equal((await register(other)).errorMessage, 'There is a user with this Email already.');
  }
  assert.ok(await signIn('bo@club.example', 'new'));

  const admin = await asha();
  // By default the whole name is sought through `firstName`, in small letters.
  const find = async (wanted: object = { firstName: 'bo reed' }) =>
    (await ask<SportApiReply<FoundPlayerRecord[]>>('sport/app/player/searchplayer', admin, wanted)).data!;
  const waiting = async () => {
    const reply = await ask<LeagueStatusReply<{ newPlayers: PendingPlayerRecord[] }>>(
      'league/getUnApprovedPlayer.do',
      admin,
    );
    return reply.DATA!.newPlayers.map(({ playerID }) => playerID);
  };
  const isInTeam = async () => {
    const team = { clubId: CLUB, teamId: 101 };
    const { data } = await ask<SportApiReply<TeamPlayerRecord[]>>('sport/app/team/getTeamPlayers', team);
    return data!.some((player) => player.playerId === playerId);
  };
  // Until the approval he is on the waiting list only: no search finds him, and team 101, which he
  // asked for, doesn't show him.
  assert.deepEqual([(await waiting()).includes(playerId), (await find()).length, await isInTeam()], [true, 0, false]);
  await ask('league/approvePlayerApi.do', { ...admin, playerId }, '');
  assert.deepEqual([(await waiting()).includes(playerId), (await find()).length, await isInTeam()], [false, 1, true]);

  // Another admin rejects him on a list that he has opened before.
  const { STATUS } = await ask<LeagueStatusReply>('league/deletePlayerApi.do', { ...admin, playerId }, '');
  // Once approved, he can't be rejected any more; he stays in the team and keeps his login.
  assert.deepEqual([STATUS, await isInTeam()], ['FAILURE', true]);
  assert.ok(await signIn('bo@club.example', 'new'));

  // Bo has left the list, so the first one on it is another newcomer, for whom a rejection still
  // works.
  const [stranger] = await waiting();
  await ask('league/deletePlayerApi.do', { ...admin, playerId: stranger! }, '');
  assert.deepEqual([(await waiting()).includes(stranger!), await find({ playerID: stranger })], [false, []]);
});

test('who was rejected by mistake registers again; nobody takes an address that another user has', async () => {
  const register = async (email: string) => {
    const facts = { firstName: 'Di', lastName: 'Roe', email, password: 'googly' };
    return (await ask<SportApiReply<{ playerId: number }>>('sport/app/player/createplayer', { clubId: CLUB }, facts))
      .data?.playerId;
  };
  const first = await register('di@club.example');
  await ask('league/deletePlayerApi.do', { ...(await asha()), playerId: first! }, '');
  // The rejection removes the login as well, which leaves the address free for the next
  // registration.
  assert.ok(!(await signIn('di@club.example', 'googly')));
  assert.ok(await register('di@club.example'));
  assert.equal(await register('Asha@larkmoor.example'), undefined);

  // Pia signs in by address here and by user name elsewhere. As both work, neither of them may
  // equal another user's address. The profile is her own, so the refusals below are about the
  // address.
  const keys = { ...(await keysOf('pia@larkmoor.example', 'cover-drive')), playerId: 10203 };
  for (const change of [{ email: 'asha@larkmoor.example' }, { userName: 'Asha@larkmoor.example' }]) {
    assert.equal((await ask<LeagueStatusReply>('league/updateUserPlayerProfile.do', keys, change)).STATUS, 'FAILURE');
  }
});

test('players are found in every club that they play for, and by a whole address only', async () => {
  await ask('league/addPlayerToTeamApi.do', await asha(), { teamId: 105, playerIds: [10203], newPlayers: [] });
  const login = { username: 'pia', password: 'cover-drive' };
  const { data } = await ask<SportApiReply<UserRecord>>('sport/app/user/login', login, '');
  // The keys are club ids. Both clubs must be there although she has no roles in either.
  assert.deepEqual(data!.rolesMapping, { 8936: [], 9300: [] });

  const find = async (clubId: number, wanted: object) =>
    (await ask<SportApiReply<FoundPlayerRecord[]>>('sport/app/player/searchplayer', { clubId }, wanted)).data!.length;
  assert.ok(await find(9300, {}));
  // The beginning of an address finds nobody, so nobody can piece one together by searching.
  assert.deepEqual(
    [await find(CLUB, { email: 'cal@larkmoor' }), await find(CLUB, { email: 'cal@larkmoor.example' })],
    [0, 1],
  );
  const inTeam = (teamName: string) => find(CLUB, { firstName: 'Pia', teamName });
  assert.deepEqual([await inTeam('Mill Lane'), await inTeam('Copper Beech')], [1, 1]);
});

test('a profile is changed by its owner, who gives himself no roles, and shown to nobody else in full', async () => {
  const [pia, sol] = [await keysOf('pia', 'cover-drive'), await keysOf('sol', 'maiden-over')];
  const playerId = 10203;
  const change = async (keys: object, more?: object) => {
    // `roles` goes along with each change, so that the profile read later can show that it was
    // ignored. The date has the month first and comes back as `1999-05-31`.
    const facts = { lastName: 'Lind', dateOfBirth: '5/31/1999', roles: [1], ...more };
    return (await ask<LeagueStatusReply>('league/updateUserPlayerProfile.do', { ...keys, playerId }, facts)).STATUS;
  };
  assert.deepEqual([await change(sol), await change(pia)], ['FAILURE', 'SUCCESS']);
  // An admin who sends a new password for another user is refused.
  assert.equal(await change(await asha(), { password: 'mine now' }), 'FAILURE', 'also for the admin');
  assert.equal(await change(pia, { firstName: '  ' }), 'FAILURE');

  const profile = async (keys: object) =>
    (await ask<LeagueStatusReply<PlayerProfileRecord>>('league/getUserPlayerProfile.do', { ...keys, playerId })).DATA!;
  const { User, Player } = await profile(pia);
  assert.deepEqual([User!.roles, User!.userName, Player!.lastName], [[], 'pia', 'Lind']);
  assert.equal(Player!.dateOfBirth, '1999-05-31');
  // A guest and another signed-in player see the same: the name, but neither the user's account
  // nor the date of birth.
  for (const other of [{ clubId: CLUB }, sol]) {
    const { User, Player } = await profile(other);
    assert.deepEqual([User, Player!.lastName, Player!.dateOfBirth], [undefined, 'Lind', undefined]);
  }
  // An empty text clears the date.
  await change(pia, { dateOfBirth: '' });
  assert.ok(!(await profile(pia)).Player!.dateOfBirth);

  const details = (keys: object) => ask<PlayerDetailsRecord>('league/getPlayerNew.do', { ...keys, playerId });
  const { player, playerBatting } = await details(sol);
  assert.deepEqual([player!.email, playerBatting!.length > 0], [undefined, true]);
  assert.equal((await details(pia)).player!.email, 'pia@larkmoor.example');
});

test("a player's career adds up what the series' tables and his charts say of him", async () => {
  const player = { clubId: CLUB, playerId: 10603 };
  const { playerBatting = [] } = await ask<PlayerDetailsRecord>('league/getPlayerNew.do', player);
  const { data } = await ask<SportApiReply<PlayerChartsRecord>>('sport/app/player/getPlayerChart', player);
  let runs = 0;
  for (const { leagueId } of await ask<SeriesRecord[]>('league/getSeries.do', { clubId: CLUB })) {
    const keys = { clubId: CLUB, league: leagueId, limit: 0 };
    const table = await ask<BattingRecord[]>('league/getBattingRecords.do', keys);
    // Somebody without a row in a series' table adds 0 to the sum.
    runs += table.find(({ playerID }) => playerID === player.playerId)?.runsScored ?? 0;
  }
  const sum = (figures: number[]) => figures.reduce((sum, figure) => sum + figure, 0);
  // Without this, three empty answers would agree with each other.
  assert.ok(runs > 0);
  assert.equal(sum(playerBatting.map(({ runsScored }) => runsScored)), runs);
  assert.equal(sum(data!.runsChart!.map(({ runs }) => runs)), runs);
});

test('a password is changed by whoever knows the old one, and signs out all phones but this one', async () => {
  const [token, lostPhone] = [await signIn('uma', 'not-out'), await signIn('uma', 'not-out')];
  const change = (oldpassword: string) => {
    const keys = { userId: 3, username: 'uma', oldpassword, newpassword: 'howzat', token };
    return ask<SportApiReply>('sport/app/user/resetpwd', keys);
  };
  // The wrong password has to be tried first, because after the second call `not-out` is no longer
  // the old one.
  assert.deepEqual([(await change('no ball')).errorCode, (await change('not-out')).data], ['UNF403', 'SUCCESS']);
  assert.ok(await signIn('uma', 'howzat'));
  const isSignedIn = async (session: string) => {
    const keys = { username: 'uma', 'X-Auth-Token': session };
    // A login with a token in place of a password tells whether that session is still alive. The
    // token that was sent with the change survives; the other one doesn't.
    return !!(await ask<SportApiReply<object>>('sport/app/user/login', keys, '')).responseState;
  };
  assert.deepEqual([await isSignedIn(token), await isSignedIn(lostPhone)], [true, false]);

  const admin = await asha();
  const claims = async () =>
    (await ask<SportApiReply<ProfileClaimRecord[]>>('sport/app/player/getProfileClaims', admin)).data!;
  // There has to be a claim in the list. As the list is empty after one approval, it held just
  // this one, and Uma's next login carries its player.
  const [{ playerId }] = (await claims()) as [ProfileClaimRecord];
  await ask('sport/app/player/approveProfileClaim', { ...admin, playerId });
  const login = await ask<SportApiReply<{ playerId: number }>>(
    'sport/app/user/login',
    { username: 'uma', password: 'howzat' },
    '',
  );
  assert.deepEqual([login.data!.playerId, await claims()], [playerId, []]);
});
