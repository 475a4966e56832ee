import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { PlayerFixtureRecord, PlayerMatchGroupsRecord, TeamAvailability } from '../src/app/records/matches.ts';
import type { LeagueStatusReply, SportApiReply } from '../src/app/records/replies.ts';
import type { LiveScoringSetupRecord } from '../src/app/records/scoring.ts';
import type { PointsTableRecord, SeriesRecord } from '../src/app/records/series.ts';
import type { TeamPlayerRecord, TeamRecord } from '../src/app/records/teams.ts';
import { testLeague } from './test-league.ts';

const CLUB = 8936;
const { ask, signIn, restart } = testLeague();
const keysOf = async (name: string, password: string) => ({
  clubId: CLUB,
  'X-Auth-Token': await signIn(name, password),
});

test('an admin makes a series, its teams and their players, and all of it outlives a restart', async () => {
  const admin = await keysOf('asha', 'tea&cake#1+1');
  const facts = { leagueId: 0, name: 'Autumn Bash', startDate: '09/05/2027', maxOvers: '12', seriesType: 'Ten10' };
  const save = (keys: object, series: object) =>
    ask<LeagueStatusReply<{ leagueId: number }>>('league/createUpdateSeriesAPI.do', { ...keys }, series);
  assert.equal((await save(await keysOf('sol', 'maiden-over'), facts)).MESSAGE, 'Only Admin can delete Series');
  const { leagueId } = (await save(admin, facts)).DATA!;
  await save(admin, { leagueId, winPoints: '4' });

  const addTeam = (teamName: string) =>
    ask<LeagueStatusReply>('league/createUpdateTeamApi.do', { ...admin, teamID: 0, teamName, leagueId }, '');
  assert.deepEqual([(await addTeam('Ferry End')).STATUS, (await addTeam('ferry end')).STATUS], ['SUCCESS', 'FAILURE']);
  const teams = async () =>
    (await ask<SportApiReply<TeamRecord[]>>('sport/app/team/getTeams', { clubId: CLUB, leagueId })).data!;
  const { teamId } = (await teams())[0]!;
  const newPlayers = [{ tempId: 1, fName: 'Bo', lName: 'Reed', email: '' }];
  const add = { teamId, clubId: CLUB, leagueId, playerIds: [10101, 10102], newPlayers };
  for (let time = 0; time < 2; time++) await ask('league/addPlayerToTeamApi.do', admin, add);
  await ask('league/deletePlayerFromTeamApi.do', { ...admin, teamId }, [10102]);

  await restart();
  const all = await ask<SeriesRecord[]>('league/getSeries.do', { clubId: CLUB });
  const { name, fixedFormatstartDate, maxOvers, winPoints } = all.find((series) => series.leagueId === leagueId)!;
  assert.deepEqual([name, fixedFormatstartDate, maxOvers, winPoints], ['Autumn Bash', '2027-09-05', 12, 4]);
  const squad = await ask<SportApiReply<TeamPlayerRecord[]>>('sport/app/team/getTeamPlayers', { clubId: CLUB, teamId });
  assert.deepEqual(
    squad.data!.map(({ firstName }) => firstName),
    ['Cal', 'Bo'],
  );

  await ask('league/deleteTeamApi.do', { ...admin, teamId });
  assert.deepEqual(await teams(), []);
});

test('the table counts each match for both sides', async () => {
  const tables = await ask<PointsTableRecord[]>('league/getPointsTable.do', { clubId: CLUB, league: 704 });
  assert.deepEqual(
    tables.map(({ groupName, teams }) => [groupName, teams.length]),
    [
      ['Group A', 3],
      ['Group B', 3],
    ],
  );
  const rows = tables.flatMap(({ teams }) => teams.map(({ team }) => team));
  const sum = (value: (row: (typeof rows)[number]) => number) => rows.reduce((total, row) => total + value(row), 0);
  assert.deepEqual(
    [sum((row) => row.matches), sum((row) => row.won - row.lost), sum((row) => row.points)],
    [24, 0, 24],
  );
  for (const { teams } of tables) {
    const points = teams.map(({ team }) => team.points);
    assert.deepEqual(
      points,
      points.toSorted((a, b) => b - a),
    );
  }
});

test('players answer for a fixture; the captain settles his side, and the scorer gets it', async () => {
  const [captain, player] = [await keysOf('cal', 'heads-we-bat'), await keysOf('pia', 'cover-drive')];
  const schedule = await ask<PlayerMatchGroupsRecord<PlayerFixtureRecord>>('league/getPlayerSchedules.do', {
    playerId: 10101,
    filterType: 'Club',
  });
  const { fixtureId } = Object.values(schedule.DATA!)
    .flat()
    .find(({ leagueName }) => leagueName === 'Two-Day Cup')!;
  const answer = (keys: object, playerId: number) =>
    ask<LeagueStatusReply>('league/createUpdateplayerAvailableStatus.do', {
      ...keys,
      fixtureId,
      playerId,
      playerAvailabilityStatus: 'NS',
    });
  assert.deepEqual(
    [(await answer(player, 10103)).STATUS, (await answer(captain, 10103)).STATUS],
    ['FAILURE', 'SUCCESS'],
  );

  const eleven = Array.from({ length: 11 }, (_, index) => 10101 + index);
  const settle = async (keys: object) =>
    (await ask<LeagueStatusReply>('league/finalizePlayingXI.do', { ...keys, fixtureId }, eleven)).STATUS;
  assert.deepEqual([await settle(player), await settle(captain)], ['FAILURE', 'SUCCESS']);
  const status = await ask<LeagueStatusReply<Exclude<TeamAvailability, string>>>('league/getAvailabilityStatus.do', {
    ...captain,
    playerId: 10101,
    fixtureId,
  });
  const third = status.DATA!.fixturePlayerStatus![2]!;
  assert.deepEqual([status.DATA!.isCaptian, third.statusCode, third.playingXI], [true, 'NS', 1]);

  const setup = await ask<LiveScoringSetupRecord>('league/getSetupLiveScoringData.do', { clubId: CLUB, fixtureId });
  assert.deepEqual(
    [setup.team1PlayingXI, setup.team2PlayingXI].find((side) => side.length),
    eleven,
  );
});
