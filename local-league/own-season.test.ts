/*
 * Runs seasons through the requests that the app sends, and checks what admin, captain, scorer and
 * umpire then see. The helpers at the top turn each task into one or two calls on a single test
 * league, and hand back ids that later steps build on. Within the two long tests the order of
 * steps matters, since each finds what the earlier ones left behind. The short test between them
 * checks isNear on fixed times and sends nothing.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type {
  PlayerFixtureRecord,
  PlayerMatchGroupsRecord,
  ResultRecord,
  SchedulesReply,
  TeamAvailability,
} from '../src/app/records/matches.ts';
import type { LeagueStatusReply, SportApiReply } from '../src/app/records/replies.ts';
import type { UmpireMatchReportRecord } from '../src/app/records/reports.ts';
import type { LiveScoringSetupRecord, ScoringScheduleReply } from '../src/app/records/scoring.ts';
import type { PointsTableRecord, SeriesRecord } from '../src/app/records/series.ts';
import type { TeamPlayerRecord, TeamRecord } from '../src/app/records/teams.ts';
import { isNear } from './league/dates.ts';
import { testLeague } from './test-league.ts';

const CLUB = 8936;
const { ask, signIn } = testLeague();
/**
 * Signs in once and gives the keys that are spread into each request of that person.
 */
const keysOf = async (name: string, password: string) => ({
  clubId: CLUB,
  'X-Auth-Token': await signIn(name, password),
});
type Keys = Awaited<ReturnType<typeof keysOf>>;

const DAY = 24 * 60 * 60 * 1000;
/**
 * Days are counted from now, so the tests don't depend on the date on which they run. The text is
 * month/day/year in local time, as in "5/8/2027".
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY).toLocaleDateString('en-US');
/**
 * An id is the team's number times 100 plus the place in the squad: 10101 is the first player of
 * team 101, 10203 the third of team 102. The 10301 used below is the first of team 103.
 */
const [CAL, PIA] = [10101, 10203] as const;

/** What an admin does in the app, one request each. */
function office(admin: Keys) {
  // A refusal comes back as a reply with another STATUS, so a test can check isMade instead of
  // catching an error.
  const change = async <Data>(path: string, keys: object, body?: unknown) => {
    const reply = await ask<LeagueStatusReply<Data>>(`league/${path}.do`, { ...admin, ...keys }, body);
    return { ...reply, isMade: reply.STATUS === 'SUCCESS' };
  };
  const teams = async (leagueId: number) =>
    (await ask<SportApiReply<TeamRecord[]>>('sport/app/team/getTeams', { clubId: CLUB, leagueId })).data!;
  // With teamID 0 the name decides which team is meant; with an id, that team is renamed or joins
  // the series.
  const saveTeam = (leagueId: number, teamName: string, teamID = 0) =>
    change('createUpdateTeamApi', { teamID, teamName, leagueId }, '');
  return {
    change,
    teams,
    saveTeam,
    // The id is read back from the list by the exact name. A name typed in another case than the
    // stored one wouldn't be found, and the line would throw.
    addTeam: async (leagueId: number, teamName: string) => {
      await saveTeam(leagueId, teamName);
      return (await teams(leagueId)).find((team) => team.teamName === teamName)!.teamId;
    },
    // The 0 asks for a new series. A refused one has no DATA, so the test stops here and not at
    // some later step.
    saveSeries: async (facts: object) => {
      const { DATA } = await change<{ leagueId: number }>('createUpdateSeriesAPI', {}, { leagueId: 0, ...facts });
      return DATA!.leagueId;
    },
    // The temporary id ends with the length of the name, "Bo" giving 2 and "Ann" 3. Names in one
    // call must therefore differ in length.
    addPlayers: (teamId: number, playerIds: number[], ...names: string[]) => {
      const newPlayers = names.map((fName) => ({ tempId: `${teamId}${fName.length}`, fName, lName: 'Reed' }));
      return change('addPlayerToTeamApi', {}, { teamId, playerIds, newPlayers });
    },
    // The facts come last and win over the values before them: a fixtureId among them changes that
    // fixture instead of adding one.
    saveFixture: async (facts: object) => {
      const fixture = { fixtureId: 0, matchType: 'l', time: '6:00 pm', ...facts };
      return (await change<{ fixtureId: number }>('createUpdateFixtureAPI', {}, fixture)).DATA!.fixtureId;
    },
    // A result counts as complete unless the facts say otherwise, as they do when the figures are
    // emptied below.
    enter: (fixtureId: number, facts: object) =>
      change('saveLiveMatchInfoPhone', {}, { fixtureId, isMatchSummary: true, isComplete: 1, ...facts }),
  };
}

const squadOf = async (teamId: number) =>
  (await ask<SportApiReply<TeamPlayerRecord[]>>('sport/app/team/getTeamPlayers', { clubId: CLUB, teamId })).data!;
const schedule = (leagueId: number) =>
  ask<SchedulesReply>('league/getAllScheduleApi.do', { clubId: CLUB, league: leagueId, limit: 0 });
/**
 * A reply may lack a list; it then counts as empty.
 */
const ids = (fixtures: { fixtureId: number }[] = []) => fixtures.map(({ fixtureId }) => fixtureId);

// One series from its first team to its deletion. The fixtures early, late and missed and the
// match matchId are used again far below, so moving a step changes what the later ones find.
test('a season that an admin runs from nothing behaves as those that came with the league', async () => {
  const admin = await keysOf('asha', 'tea&cake#1+1');
  const { addTeam, addPlayers, saveFixture, enter, change } = office(admin);
  const bash = { name: 'Autumn Bash', seriesType: 'Ten10', maxOvers: '5' };
  const leagueId = await office(admin).saveSeries(bash);
  assert.equal(await office(admin).saveSeries(bash), leagueId, 'sent again, because the first reply was lost');
  // The teams are added one after the other, as the awaits in the array run in order.
  const [kites, lane] = [await addTeam(leagueId, 'Kites II'), await addTeam(leagueId, 'Lane II')];
  await addPlayers(kites, [CAL, PIA], 'Bo');
  await addPlayers(lane, [10301], 'Ann');

  // Fixtures of one day are sorted by time, whenever they were entered.
  const sides = { leagueId, teamOne: kites, teamTwo: lane };
  // The later match is entered first. Sorted as text, "1:30 pm" would stay before "9:05 am", so
  // the order expected below needs real times.
  const late = await saveFixture({ ...sides, date: inDays(0), time: '1:30 pm' });
  const early = await saveFixture({ ...sides, date: inDays(0), time: '9:05 am' });
  const missed = await saveFixture({ ...sides, date: inDays(-2) });
  assert.equal(await saveFixture({ ...sides, date: inDays(-2) }), missed, 'sent again');
  // The first list holds the fixtures to come, the second the past ones. A fixture of today stays
  // in the first at whatever hour the test runs, while one of two days ago is past even without a
  // result.
  const listed = async () => {
    const { upcomingFixtures, pastFixtures } = await schedule(leagueId);
    return [ids(upcomingFixtures), ids(pastFixtures)];
  };
  assert.deepEqual(await listed(), [[early, late], [missed]]);
  const [first] = await ask<SeriesRecord[]>('league/getSeries.do', { clubId: CLUB });
  assert.equal(first!.leagueId, leagueId, 'the app opens with the newest season that is played');

  // Nobody's answer is known until he gives one. The first player of the squad is captain.
  const captain = await keysOf('cal', 'heads-we-bat');
  // The reply groups the fixtures under keys that don't matter here, so the groups are joined
  // before the search.
  const inOwnSchedule = async (deviceToken = '') => {
    const keys = { ...captain, playerId: CAL, filterType: 'Weekly', deviceToken };
    const { DATA } = await ask<LeagueStatusReply<PlayerMatchGroupsRecord<PlayerFixtureRecord>>>(
      'league/getPlayerSchedules.do',
      keys,
    );
    return Object.values(DATA!)
      .flat()
      .find(({ fixtureId }) => fixtureId === early)!;
  };
  const ownFixture = async () => {
    const { statusDesc, countOfPlayerStatus } = await inOwnSchedule();
    return [statusDesc, countOfPlayerStatus.countOfAvailablePlayers];
  };
  assert.deepEqual(await ownFixture(), ['Decision Pending', 0]);
  const answer = { ...captain, fixtureId: early, playerId: CAL, playerAvailabilityStatus: 'A' };
  await ask('league/createUpdateplayerAvailableStatus.do', answer);
  assert.deepEqual(await ownFixture(), ['Available', 1]);
  // A reminder rings on the phone on which it was set.
  await ask('league/savePushSettings.do', { clubId: CLUB, fixtureId: early, deviceToken: 'his', wickets: 'true' }, '');
  const bells = [await inOwnSchedule('his'), await inOwnSchedule('hers')];
  assert.deepEqual(
    bells.map(({ isNotification }) => isNotification),
    [1, 0],
  );
  // The captain settles the side with his own keys. From here on the answers of the players are
  // closed, which Pia's attempt shows.
  const settled = await ask<LeagueStatusReply>('league/finalizePlayingXI.do', { ...captain, fixtureId: early }, [
    CAL,
    PIA,
  ]);
  assert.equal(settled.STATUS, 'SUCCESS');
  // Her keys must be spread after the answer, which still carries Cal's token. The other way round
  // the request would be sent in his name.
  const tooLate = { ...answer, ...(await keysOf('pia', 'cover-drive')), playerId: PIA, playerAvailabilityStatus: 'NA' };
  const refused = await ask<LeagueStatusReply>('league/createUpdateplayerAvailableStatus.do', tooLate);
  assert.match(refused.MESSAGE ?? '', /finalized already/);

  // The match is set up in the morning, with a player who was typed in at the ground. It is live from the toss on.
  const scorer = await keysOf('sol', 'maiden-over');
  const setUp = await ask<LiveScoringSetupRecord>('league/getSetupLiveScoringData.do', { ...scorer, fixtureId: early });
  // The setup starts from the two players whom the captain settled, with the first of the squad as
  // captain.
  assert.deepEqual([setUp.team1PlayingXI, setUp.team1Captain], [[CAL, PIA], CAL]);
  const matchId = await ask<number>(
    'league/saveSetupLiveScoringDataPhone.do',
    { ...scorer, fixtureId: early },
    {
      team1Players: [CAL, PIA],
      team2Players: [10301],
      team2NewPlayers: [{ newPlayerId: Date.now(), firstName: 'Tom', lastName: 'Newcome' }],
      overs: 5,
    },
  );
  const live = async () => {
    const matches = await ask<ResultRecord[]>('league/getClubAllLiveMatchesApi.do', { clubId: CLUB });
    return matches.some(({ matchID }) => matchID === matchId);
  };
  // Setting up gives the match an id but doesn't make it live, and the fixture stays among those
  // to come, even after the toss.
  assert.deepEqual([await live(), (await listed())[0]], [false, [early, late]]);
  await ask(
    'league/saveLiveMatchInfoPhone.do',
    { ...scorer },
    { matchID: matchId, tossWon: kites, battingFirst: lane },
  );
  assert.deepEqual([await live(), (await listed())[0]], [true, [early, late]]);
  // The reminder was set for the fixture and is found by the match that came out of it.
  const bell = await ask<LeagueStatusReply>('league/getPushSettings.do', { clubId: CLUB, matchId, deviceToken: 'his' });
  assert.deepEqual(bell.DATA, [{ notificationType: 'WICKETS' }]);
  assert.deepEqual(
    (await squadOf(lane)).map(({ firstName }) => firstName).filter((name) => ['Ann', 'Tom'].includes(name)),
    ['Ann', 'Tom'],
  );
  // A player whom the admin removes from the team stays out when the scorer sends the next change.
  const tom = (await squadOf(lane)).find(({ firstName }) => firstName === 'Tom')!;
  await change('deletePlayerFromTeamApi', { teamId: lane }, [tom.playerId]);
  await ask('league/saveLiveMatchInfoPhone.do', { ...scorer }, { matchID: matchId, tossWon: lane });
  assert.ok(!(await squadOf(lane)).some(({ playerId }) => playerId === tom.playerId));

  // A fixture that somebody added has an umpire too, who writes its report.
  const umpire = { clubId: CLUB, fixtureId: early, auth_token: await signIn('uma', 'not-out') };
  const report = await ask<SportApiReply<UmpireMatchReportRecord>>('sport/app/scorecard/getUmpireMatchReport', umpire);
  assert.equal(report.data!.umpire1Name, 'Uma Fairbrook');

  // Only the admin finds a fixture of the day before yesterday, to enter its result.
  const ready = async (keys: Keys) => {
    const { matchesReadyToStart } = await ask<ScoringScheduleReply>('league/getScoringSchedule.do', { ...keys });
    return ids(matchesReadyToStart).includes(missed);
  };
  assert.deepEqual([await ready(admin), await ready(scorer)], [true, false]);
  // Both sides have 3 wickets down after 30 balls, the full 5 overs of the series, so 60 against
  // 50 decides.
  const score = { t1_1total: 60, t1_1wickets: 3, t1_1balls: 30, t2_1total: 50, t2_1wickets: 3, t2_1balls: 30 };
  await enter(missed, { ...score, tossWon: kites, battingFirst: kites });
  assert.equal(await ready(admin), false);
  const played = async (keys: Keys) => {
    const { myMatches } = await ask<ScoringScheduleReply>('league/getScoringSchedule.do', { ...keys });
    return ids(myMatches).includes(missed);
  };
  assert.equal(await played(admin), true, 'to be corrected');

  const [table] = await ask<PointsTableRecord[]>('league/getPointsTable.do', { clubId: CLUB, league: leagueId });
  // The series was made without points of its own; a win brings 2, as in NEW_SERIES.
  assert.deepEqual(
    table!.teams.map(({ teamName, team }) => [teamName, team.points]),
    [
      ['Kites II', 2],
      ['Lane II', 0],
    ],
  );
  const champion = async () => {
    const series = await ask<SeriesRecord[]>('league/getSeries.do', { clubId: CLUB });
    return series.find((one) => one.leagueId === leagueId)!.winnerName;
  };
  // A won league match makes no champion; the name stays empty until the final has a result.
  assert.equal(await champion(), '');
  const final = await saveFixture({ ...sides, matchType: 'f', date: inDays(0) });
  // The figures are the same as before, and yet Lane II wins with 60 to 50 because toss and
  // batting order are turned round. So the t1 figures don't simply belong to teamOne.
  await enter(final, { ...score, tossWon: lane, battingFirst: lane });
  assert.equal(await champion(), 'Lane II');

  // A result that was entered for the wrong fixture can be taken back, and then the fixture can be deleted.
  const wrong = await saveFixture({ ...sides, date: inDays(0) });
  await enter(wrong, score);
  // Without a result the same request would count as sent again, as it did for the missed fixture.
  // Once the first match is played, it makes a new fixture.
  assert.notEqual(await saveFixture({ ...sides, date: inDays(0) }), wrong, 'the teams play a second match');
  assert.equal((await change('deleteFixtureAPI', { fixtureId: wrong })).isMade, false);
  // The match got its id when the result was entered, so it is looked up among the past fixtures
  // before the result can be taken back.
  const { matchID } = (await schedule(leagueId)).pastFixtures!.find(({ fixtureId }) => fixtureId === wrong)!;
  await enter(wrong, { matchID, winner: -2 });
  assert.equal((await change('deleteFixtureAPI', { fixtureId: wrong })).isMade, true);

  // Once all its figures are emptied, the match is still to come.
  const tomorrow = await saveFixture({ ...sides, date: inDays(1) });
  // Gives the match id under which tomorrow's fixture stands in each list. Undefined means that it
  // isn't in that list, 0 that it is there without a match: [0, undefined] is a fixture still to
  // come.
  const planned = async () => {
    const { upcomingFixtures = [], pastFixtures = [] } = await schedule(leagueId);
    return [upcomingFixtures, pastFixtures].map(
      (list) => list.find(({ fixtureId }) => fixtureId === tomorrow)?.matchID,
    );
  };
  // A result moves the fixture to the past ones although its day is still ahead.
  await enter(tomorrow, { ...score, tossWon: kites });
  const [, typed] = await planned();
  // Has the same keys as the score, each with an empty text, as from a form whose fields were
  // cleared.
  const nothing = Object.fromEntries(Object.keys(score).map((figure) => [figure, '']));
  assert.ok(typed);
  await enter(tomorrow, { ...nothing, matchID: typed, isComplete: 0 });
  assert.deepEqual(await planned(), [0, undefined]);
  // The match keeps its id through emptying and filling in again.
  await enter(tomorrow, { ...score, matchID: typed });
  assert.deepEqual(await planned(), [undefined, typed], 'it was right after all');

  // A match that was put off appears again at its new date, and can be set up then.
  await enter(late, { isAbandoned: 1, abandoneType: 'abandoned', winner: -2 });
  await saveFixture({ ...sides, fixtureId: late, date: inDays(3) });
  // Three days ahead is later than the other fixtures to come, so it has to be last.
  assert.equal((await listed())[0]!.at(-1), late);
  const squads = { team1Players: [CAL], team2Players: [10301] };
  const keys = { ...admin, fixtureId: late };
  // Setting up opens a scorer's session, and while that is open the fixture can't be deleted.
  const prepared = await ask<number>('league/saveSetupLiveScoringDataPhone.do', keys, squads);
  assert.equal((await change('deleteFixtureAPI', { fixtureId: late })).isMade, false, 'somebody is about to score it');
  await change('endScorerSession', { matchId: prepared }, '');
  assert.equal((await change('deleteFixtureAPI', { fixtureId: late })).isMade, true);

  // A scorer has set up a match before it was put off, and plays it at its new time.
  const rained = await saveFixture({ ...sides, date: inDays(0), time: '10:00 am' });
  // The scorer's phone keeps this match id while the fixture is abandoned and moved to 4:00 pm.
  // The ball is sent to the old id, and the fixture must be among those to come with that same
  // match.
  const packed = await ask<number>('league/saveSetupLiveScoringDataPhone.do', { ...scorer, fixtureId: rained }, squads);
  await enter(rained, { matchID: packed, isAbandoned: 1, abandoneType: 'abandoned', winner: -2 });
  await saveFixture({ ...sides, fixtureId: rained, date: inDays(0), time: '4:00 pm' });
  const ball = { clientId: Date.now() + 1, inningsNumber: 1, ball: 1, ballType: 'Good Ball', batsman: CAL };
  await ask('league/saveBallsDataPhone.do', { ...scorer, matchId: packed }, [ball]);
  assert.equal(
    (await schedule(leagueId)).upcomingFixtures!.find(({ fixtureId }) => fixtureId === rained)?.matchID,
    packed,
  );
  // Ends this session, so that the refusal to delete the series rests on the first match alone,
  // whose session is still open.
  await change('endScorerSession', { matchId: packed }, '');

  const deleteSeries = async () => (await change('deleteSeriesAPI', { leagueId })).isMade;
  assert.equal(await deleteSeries(), false, 'a match is being scored');
  await change('endScorerSession', { matchId }, '');
  assert.equal(await deleteSeries(), true);
  // Phones that still show the series find it empty.
  assert.deepEqual(await listed(), [[], []]);
});

test('a match is ready to score on its day, and near midnight a little before and after it', () => {
  // A date and time without a zone is read as local time, so the cases hold in every time zone.
  const isReady = (day: string, time: string, now: string) => isNear({ day, time }, new Date(now));
  // 12:15 am is 45 minutes ahead and 11:30 pm is 50 minutes ago, so both count across midnight.
  // 6:30 pm is almost six hours ago and doesn't. Without a time there is nothing to measure from,
  // and only the day itself counts.
  assert.deepEqual(
    [
      isReady('2027-05-08', '', '2027-05-08T09:00'),
      isReady('2027-05-08', '12:15 am', '2027-05-07T23:30'),
      isReady('2027-05-07', '11:30 pm', '2027-05-08T00:20'),
      isReady('2027-05-07', '6:30 pm', '2027-05-08T00:20'),
      isReady('2027-05-08', '', '2027-05-07T23:30'),
    ],
    [true, true, true, false, false],
  );
});

// Starts with three teams in two groups and follows A out of the series, then the players who are
// in two squads. The fixture fixtureId lasts to the end and is C against B by then.
test('a team leaves one series and the others keep their groups; it can join a second one', async () => {
  const { addTeam, addPlayers, change, saveFixture, saveSeries, saveTeam, teams } = office(
    await keysOf('asha', 'tea&cake#1+1'),
  );
  const leagueId = await saveSeries({ name: 'Groups', seriesType: 'Twenty20', groups: '2', teamLimit: '2' });
  // Teams take the groups in turn: A gets 1, B gets 2, and C gets 1 again.
  const [a, b, c] = [await addTeam(leagueId, 'A'), await addTeam(leagueId, 'B'), await addTeam(leagueId, 'C')];
  const other = await saveSeries({ name: 'Second', seriesType: 'Twenty20' });
  const groups = async (series: number) =>
    (await teams(series)).map(({ teamName, group }) => `${teamName}${group}`).join(' ');
  assert.equal(await groups(leagueId), 'A1 B2 C1');

  // In a series with a single group the teams show no number, hence the bare "A".
  assert.deepEqual([(await saveTeam(other, 'A', a)).isMade, await groups(other)], [true, 'A']);
  const next = { leagueId, teamOne: a, teamTwo: b, date: inDays(1), time: '' };
  const fixtureId = await saveFixture(next);
  assert.equal(await saveFixture(next), fixtureId, 'sent again');
  await saveFixture({ ...next, date: inDays(-1) });
  // A series id that is no number must be refused and leave the team where it is.
  assert.equal((await change('deleteTeamApi', { teamId: a, leagueId: 'undefined' })).isMade, false);
  await change('deleteTeamApi', { teamId: a, leagueId });
  // By their order alone the two would now be B1 and C2; they keep the groups they had.
  assert.deepEqual([await groups(leagueId), await groups(other)], ['B2 C1', 'A']);
  const { upcomingFixtures, pastFixtures } = await schedule(leagueId);
  const sides = [upcomingFixtures, pastFixtures].map((list) => list!.map((one) => [one.teamOneName, one.teamTwoName]));
  assert.deepEqual(sides, [[['TBD', 'B']], [['A', 'B']]], 'the result of the played match is still to be entered');
  // C takes the empty place in the same fixture, which the checks on players below rely on.
  assert.ok(await saveFixture({ fixtureId, leagueId, teamOne: c, teamTwo: b, date: inDays(1) }));

  // Case doesn't count when names are compared: "c" is the name of C, so B can't have it.
  assert.equal((await saveTeam(leagueId, 'c', b)).isMade, false, 'its name is taken');
  await change('deleteTeamApi', { teamId: a, leagueId: other });
  // The team has left both series by now and still exists, so its name brings back the old id.
  assert.equal(await addTeam(other, 'A'), a, 'the same team, with its players');
  await addTeam(leagueId, 'D');
  assert.equal(await groups(leagueId), 'B2 C1 D1');
  // Typing the name of a team from another series adds that team, with its name as it was written first.
  await saveTeam(other, 'd');
  // The groups are read before the second request, which is refused because D has already joined.
  assert.deepEqual([await groups(other), (await saveTeam(other, 'D')).isMade], ['A D', false]);

  // The series allows two players a team; a player may be in several teams.
  assert.deepEqual([(await addPlayers(b, [CAL, PIA])).isMade, (await addPlayers(b, [10301])).isMade], [true, false]);
  const captains = async () => (await teams(leagueId)).map(({ captainName }) => captainName);
  assert.deepEqual(await captains(), ['Cal Thornbury', '', '']);
  // When the captain leaves, the next in the squad takes over; a team without players has an empty
  // name there.
  await change('deletePlayerFromTeamApi', { teamId: b }, [CAL]);
  assert.deepEqual(await captains(), ['Pia Lindqvist', '', '']);

  // A player in two squads plays for one of them, and never for a team that he has left.
  await addPlayers(b, [CAL]);
  await addPlayers(c, [10301, PIA]);
  const { DATA: own } = await change<TeamAvailability>('getAvailabilityStatus', { fixtureId, playerId: PIA });
  const shown = own!.fixturePlayerStatus!.map(({ playerId }) => playerId);
  assert.deepEqual(shown, [PIA, CAL], 'the team that she leads');
  const settle = async (players: number[]) => (await change('finalizePlayingXI', { fixtureId }, players)).isMade;
  // The first call settles Pia for B, so C can't have her. Once she has left B, the same side for
  // C is accepted.
  assert.deepEqual([await settle([PIA, CAL]), await settle([10301, PIA])], [true, false]);
  await change('deletePlayerFromTeamApi', { teamId: b }, [PIA]);
  assert.equal(await settle([10301, PIA]), true);
  const { team1PlayingXI, team2PlayingXI } = await ask<LiveScoringSetupRecord>('league/getSetupLiveScoringData.do', {
    clubId: CLUB,
    fixtureId,
  });
  // C is the first team since it took A's place. Pia has gone from B's settled side as well, which
  // leaves Cal alone.
  assert.deepEqual([team1PlayingXI, team2PlayingXI], [[10301, PIA], [CAL]]);
});
