/*
 * Checks the running of a club over a season: series, teams and squads, points tables, and
 * players' availability for fixtures. The tests send requests as an admin, a captain, a scorer or
 * a plain player and read the outcome back through other endpoints. Where figures are concerned,
 * they are worked out again from results and scorecards instead of being compared with fixed
 * lists. All tests share one league, which the first of them restarts midway.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type {
  PlayerFixtureRecord,
  PlayerMatchGroupsRecord,
  ResultRecord,
  TeamAvailability,
} from '../src/app/records/matches.ts';
import type { LeagueStatusReply, SportApiReply } from '../src/app/records/replies.ts';
import type { ScorecardRecord } from '../src/app/records/scorecard.ts';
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
  // Only the points are sent. Name, start date and overs must stay as they were, which the check
  // after the restart shows.
  await save(admin, { leagueId, winPoints: '4' });

  const addTeam = (teamName: string) =>
    ask<LeagueStatusReply>('league/createUpdateTeamApi.do', { ...admin, teamID: 0, teamName, leagueId }, '');
  // The entries are awaited one after the other, so the first team exists when the second is
  // tried. Names that differ only in case count as the same.
  assert.deepEqual([(await addTeam('Ferry End')).STATUS, (await addTeam('ferry end')).STATUS], ['SUCCESS', 'FAILURE']);
  const teams = async () =>
    (await ask<SportApiReply<TeamRecord[]>>('sport/app/team/getTeams', { clubId: CLUB, leagueId })).data!;
  const { teamId } = (await teams())[0]!;
  const newPlayers = [{ tempId: 1, fName: 'Bo', lName: 'Reed', email: '' }];
  const add = { teamId, clubId: CLUB, leagueId, playerIds: [10101, 10102], newPlayers };
  // The second round stands for a repeated request and must add nobody twice, not even the new
  // player, who has only a temporary id. Once 10102 is taken out, Cal and Bo remain.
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

  // The token was issued before the restart and has to hold after it, or the team would still be
  // listed.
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
  // Each match appears in two rows, so 24 stands for 12 matches. A win on one side is a loss on
  // the other, which brings the difference to 0, and two points per match make 24.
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

test('the run rates of every series follow from its scorecards', async () => {
  const all = await ask<SeriesRecord[]>('league/getSeries.do', { clubId: CLUB });
  let checked = 0;
  for (const { leagueId } of all) {
    const results = await ask<ResultRecord[]>('league/getAllResults.do', { clubId: CLUB, league: leagueId });
    // Runs and overs per team, kept as pairs: what it made while batting and what it conceded
    // while bowling.
    const sums = new Map<number, { made: [number, number]; conceded: [number, number] }>();
    for (const { matchID } of results.filter(({ isComplete }) => isComplete)) {
      const { matchInfo } = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId: matchID });
      const perOver = matchInfo.seriesType === '100b' ? 5 : 6;
      for (const innings of ['t1_1', 't2_1', 't1_2', 't2_2'] as const) {
        const [runs, wickets, balls] = [
          matchInfo[`${innings}total`],
          matchInfo[`${innings}wickets`],
          matchInfo[`${innings}balls`],
        ];
        // An innings that wasn't played has no balls and adds nothing to either side.
        if (!balls) continue;
        const length = innings === 't2_1' && matchInfo.isDls ? matchInfo.t2RevisedOvers : matchInfo.overs * perOver;
        // A side that is all out is charged its full overs. Out after 90 balls of a 20-over match,
        // it counts 120 / 6 = 20 overs; with wickets in hand it would be 90 / 6 = 15.
        const overs = ((wickets === 10 && length) || balls) / perOver;
        const { teamOne, teamTwo } = matchInfo;
        const [batting, bowling] = innings.startsWith('t1') ? [teamOne, teamTwo] : [teamTwo, teamOne];
        for (const [team, kind] of [
          [batting, 'made'],
          [bowling, 'conceded'],
        ] as const) {
          const sum = sums.get(team) ?? { made: [0, 0], conceded: [0, 0] };
          sums.set(team, { ...sum, [kind]: [sum[kind][0] + runs!, sum[kind][1] + overs] });
        }
      }
    }
    const tables = await ask<PointsTableRecord[]>('league/getPointsTable.do', { clubId: CLUB, league: leagueId });
    for (const { teamID, team } of tables.flatMap(({ teams }) => teams)) {
      // A team without a finished match gets 0 runs in 1 over, which gives a rate of 0 instead of
      // dividing 0 by 0.
      const { made, conceded } = sums.get(teamID) ?? { made: [0, 1], conceded: [0, 1] };
      // Six decimals absorb the rounding that comes from adding the overs in another order.
      assert.equal(team.netRunRate.toFixed(6), (made[0] / made[1] - conceded[0] / conceded[1]).toFixed(6));
      checked += team.matches;
    }
  }
  // Keeps the test from passing on empty tables. Each match counts twice here, once per team.
  assert.ok(checked > 50);
});

test('players answer for a fixture; the captain settles his side, and the scorer gets it', async () => {
  const [captain, player] = [await keysOf('cal', 'heads-we-bat'), await keysOf('pia', 'cover-drive')];
  const schedule = await ask<LeagueStatusReply<PlayerMatchGroupsRecord<PlayerFixtureRecord>>>(
    'league/getPlayerSchedules.do',
    { ...captain, playerId: 10101, filterType: 'Club' },
  );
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
  // Both answer for player 10103: a plain player may not do that, the captain may.
  assert.deepEqual(
    [(await answer(player, 10103)).STATUS, (await answer(captain, 10103)).STATUS],
    ['FAILURE', 'SUCCESS'],
  );

  const eleven = Array.from({ length: 11 }, (_, index) => 10101 + index);
  const settle = async (keys: object) =>
    (await ask<LeagueStatusReply>('league/finalizePlayingXI.do', { ...keys, fixtureId }, eleven)).STATUS;
  assert.deepEqual([await settle(player), await settle(captain)], ['FAILURE', 'SUCCESS']);
  const answers = (keys: object) =>
    ask<LeagueStatusReply<TeamAvailability>>('league/getAvailabilityStatus.do', {
      ...keys,
      playerId: 10101,
      fixtureId,
    });
  assert.equal((await answers(player)).STATUS, 'FAILURE', 'she plays for another team');
  const status = await answers(captain);
  // The third in the list is player 10103. Settling the eleven must keep the answer given for him
  // and mark him as playing.
  const third = status.DATA!.fixturePlayerStatus![2]!;
  assert.deepEqual([status.DATA!.isCaptian, third.statusCode, third.playingXI], [true, 'NS', 1]);

  const setup = await ask<LiveScoringSetupRecord>('league/getSetupLiveScoringData.do', { clubId: CLUB, fixtureId });
  // The captain's side can be either team of the fixture, so the one with a settled eleven is
  // looked up; the other has none.
  assert.deepEqual(
    [setup.team1PlayingXI, setup.team2PlayingXI].find((side) => side.length),
    eleven,
  );
});
