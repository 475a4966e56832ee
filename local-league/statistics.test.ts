/*
 * Checks the statistics against their source: it adds up the scorecards of one league by player
 * and compares the sums with the tables that the service delivers. A second test removes a player
 * from a team and expects the team's table to stay the same.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ResultRecord } from '../src/app/records/matches.ts';
import type { LeagueStatusReply } from '../src/app/records/replies.ts';
import type { ScorecardBattingRecord, ScorecardBowlingRecord, ScorecardRecord } from '../src/app/records/scorecard.ts';
import type {
  BattingRecord,
  BowlingRecord,
  FieldingRecord,
  HomePageStatsRecord,
} from '../src/app/records/statistics.ts';
import { testLeague } from './test-league.ts';

const { ask, signIn } = testLeague();
const keys = { clubId: 8936, league: 704, limit: 0 };

test("the players' figures are those of the scorecards, added up", async () => {
  const results = await ask<ResultRecord[]>('league/getAllResults.do', keys);
  // The scorecards are the measure for all that follows, so they are fetched for every result in
  // the list.
  const cards = await Promise.all(
    results.map(({ matchID }) => ask<ScorecardRecord>('league/getScorecard.do', { ...keys, matchId: matchID })),
  );
  // A card may lack an innings, so a missing list counts as empty.
  const batting = sums(
    cards.flatMap(({ team1Batting = [], team2Batting = [] }) => [...team1Batting, ...team2Batting]),
    ({ runsScored, ballsFaced, fours, sixers }: ScorecardBattingRecord) => [runsScored, ballsFaced, fours, sixers],
  );
  const bowling = sums(
    cards.flatMap(({ team1Bowling = [], team2Bowling = [] }) => [...team1Bowling, ...team2Bowling]),
    ({ balls, runs, wickets }: ScorecardBowlingRecord) => [balls, runs, wickets],
  );

  const batsmen = await ask<BattingRecord[]>('league/getBattingRecords.do', keys);
  assert.equal(batsmen.length, 75);
  for (const { playerID, runsScored, ballsFaced, fours, sixers } of batsmen) {
    // A player who is on no card has no sum, and the comparison with `undefined` fails.
    assert.deepEqual([runsScored, ballsFaced, fours, sixers], batting.get(playerID));
  }
  const bowlers = await ask<BowlingRecord[]>('league/getBowlingRecords.do', keys);
  // The loop below checks only the rows that are there; this notices a bowler who is missing.
  assert.equal(bowlers.length, bowling.size);
  for (const { playerID, balls, runs, wickets } of bowlers) {
    assert.deepEqual([balls, runs, wickets], bowling.get(playerID));
  }

  // Counts dismissals by how their text begins.
  const dismissed = (how: string) =>
    cards
      .flatMap(({ team1Batting = [], team2Batting = [] }) => [...team1Batting, ...team2Batting])
      .filter(({ outStringNoLink }) => outStringNoLink.startsWith(how)).length;
  const fielders = await ask<LeagueStatusReply<FieldingRecord[]>>('league/fieldingRecordsApi.do', keys);
  const sum = (of: (row: FieldingRecord) => number) => fielders.DATA!.reduce((total, row) => total + of(row), 0);
  assert.equal(
    sum(({ catches }) => catches),
    dismissed('c '),
  );
  assert.ok(sum(({ wkcatches }) => wkcatches) > 0);

  // Some of these run outs name no fielder.
  const [home] = await ask<HomePageStatsRecord[]>('league/getHomePageStats.do', keys);
  // The total comes from the home page, since the fielders' rows cannot hold a run out without a
  // name.
  assert.equal(home!.seriesInNumbers.runOuts, dismissed('run out'));
});

test('a team keeps what a player has done for it when he leaves', async () => {
  const team = { ...keys, teamId: 106 };
  const batting = () => ask<BattingRecord[]>('league/getBattingRecords.do', team);
  const before = await batting();
  const admin = { ...team, 'X-Auth-Token': await signIn('asha', 'tea&cake#1+1') };
  // Takes the player of the first row, who surely has figures to lose. The body is a list of
  // player ids.
  await ask('league/deletePlayerFromTeamApi.do', admin, [before[0]!.playerID]);
  assert.deepEqual(await batting(), before);
});

/**
 * Adds the figures up by position for each player. Rows of `[30, 20]` and `['12', 10]` give `[42,
 * 30]`: `Number` keeps text from being joined instead of added.
 */
function sums<Row extends { playerID: number }>(rows: Row[], figures: (row: Row) => (number | string)[]) {
  const all = new Map<number, number[]>();
  for (const row of rows) {
    // A player's first row finds no list, and each of its figures is added to 0.
    const before = all.get(row.playerID) ?? [];
    all.set(
      row.playerID,
      figures(row).map((figure, index) => Number(figure) + (before[index] ?? 0)),
    );
  }
  return all;
}
