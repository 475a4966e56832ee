/*
 * Scores matches and writes down results through the API of a test league, and checks what the
 * league makes of them. `newMatch` sets up a series, two teams and a fixture, each `Step` then
 * does something to that match, and `told` reads the outcome back from several places as one line
 * of text. The steps share the `TestMatch` object and write its `matchID`, `book` and `ids`, so
 * they have to run one after another. `CASES` combines them in a table, and the tests after it
 * look at single rules. The last test works without the server, on a `Store` and a `League` of its
 * own.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { BallRecord } from '../src/app/cricket/ball-record.ts';
import { clientIds } from '../src/app/cricket/new-record.ts';
import { score, TWENTY20 } from '../src/app/cricket/scoring.testing.ts';
import type { ChartsDataRecord } from '../src/app/records/charts.ts';
import type { ResultRecord } from '../src/app/records/matches.ts';
import type { LeagueStatusReply, SportApiReply } from '../src/app/records/replies.ts';
import type { UmpireMatchReportRecord } from '../src/app/records/reports.ts';
import type { ScorecardRecord } from '../src/app/records/scorecard.ts';
import type { PointsTableRecord } from '../src/app/records/series.ts';
import type { TeamRecord } from '../src/app/records/teams.ts';
import { League } from './league/league.ts';
import { resultText } from './league/outcome.ts';
import { Store } from './store.ts';
import { testLeague } from './test-league.ts';

const CLUB = 8936;
const { address, ask, signIn } = testLeague();
/**
 * Ids are times of entry. The next ball gets a later time than the end of the match, however fast the league answers.
 */
const newId = clientIds(() => Date.now() + 1);
const keysOf = async (name: string, password: string) => ({
  clubId: CLUB,
  'X-Auth-Token': await signIn(name, password),
});

type TestMatch = Awaited<ReturnType<typeof newMatch>>;

async function send({ scorer, matchID, ids }: TestMatch, balls: readonly BallRecord[]): Promise<void> {
  // As on a phone, the id of a ball is the moment of its entry.
  const named = balls.map((ball) => {
    // A ball that was sent before keeps its id, so that sending it again corrects it and doesn't
    // add another one. Only a ball without an id gets a new one.
    const clientId = ids.get(ball.clientId) ?? newId();
    ids.set(ball.clientId, clientId);
    // The ids go into copies. The balls of the book keep the `clientId` by which `ids` finds them.
    return { ...ball, clientId };
  });
  await ask('league/saveBallsDataPhone.do', { ...scorer, matchId: matchID }, named);
}

function update({ matchID, fixtureId }: TestMatch, keys: object, facts: object): Promise<LeagueStatusReply> {
  // `keys` says who is asking: the scorer's and the admin's updates take the same path and differ
  // in their session and in `isMatchSummary`.
  return ask('league/saveLiveMatchInfoPhone.do', { ...keys }, { matchID, fixtureId, ...facts });
}

/** A match between "One", who bat first, and "Two", in a series of its own. */
async function newMatch({ matchType = 'l', seriesType = 'Twenty20', maximumPlayers = 11 } = {}) {
  const [scorer, admin] = [await keysOf('sol', 'maiden-over'), await keysOf('asha', 'tea&cake#1+1')];
  const create = async <Made>(path: string, facts: object) =>
    (await ask<LeagueStatusReply<Made>>(`league/${path}.do`, admin, facts)).DATA!;
  const series = { leagueId: 0, name: 'A series', maxOvers: '20', seriesType, maximumPlayers };
  const { leagueId } = await create<{ leagueId: number }>('createUpdateSeriesAPI', series);
  // The teams are created one by one, and their ids are then looked up by name in the list of the
  // series' teams.
  for (const teamName of ['One', 'Two']) {
    await ask('league/createUpdateTeamApi.do', { ...admin, teamID: 0, teamName, leagueId }, '');
  }
  const teams = await ask<SportApiReply<TeamRecord[]>>('sport/app/team/getTeams', { clubId: CLUB, leagueId });
  const [teamOne, teamTwo] = ['One', 'Two'].map(
    (name) => teams.data!.find(({ teamName }) => teamName === name)!.teamId,
  );
  // Today, with the month first, as in the other dates that this file sends.
  const date = new Date().toLocaleDateString('en-US');
  const fixture = { leagueId, teamOne, teamTwo, matchType, date };
  const { fixtureId } = await create<{ fixtureId: number }>('createUpdateFixtureAPI', fixture);
  // One ball bowled and taken back leaves a book without balls that already has the rules:
  // Twenty20, cut to one over.
  const book = score('0 undo', { ...TWENTY20, overs: 1 });
  const ids = new Map<number, number>();
  // `matchID` is 0 until a step makes the match. `ids` leads from a ball's id in the book to the
  // one that the league knows.
  return { scorer, admin, leagueId, fixtureId, one: teamOne!, two: teamTwo!, matchID: 0, book, ids };
}

/**
 * Most steps are made from their arguments when the table is read, long before there is a match;
 * they get it when they run.
 */
type Step = (match: TestMatch) => Promise<unknown>;

/** Sol scores a match of one over a side. */
const scored =
  (taps: string, players = 11): Step =>
  async (match) => {
    // Consecutive player ids: with three players the sides are 10101 to 10103 and 10201 to 10203.
    const squad = (first: number) => Array.from({ length: players }, (_, index) => first + index);
    const setup = { team1Players: squad(10101), team2Players: squad(10201), overs: 1 };
    const keys = { ...match.scorer, fixtureId: match.fixtureId };
    // The setup comes first because its reply is the match's id, which the toss and the balls are
    // sent with.
    match.matchID = await ask<number>('league/saveSetupLiveScoringDataPhone.do', keys, setup);
    await update(match, match.scorer, { tossWon: match.one, battingFirst: match.one });
    await goesOn(taps)(match);
  };

/** These balls are bowled while the phone has no network, and sent later. */
const bowled =
  (taps: string): Step =>
  async (match) => {
    // The book moves on at once, but nothing is sent before `arrived`.
    match.book = score(taps, match.book);
    // The ids are given out now and not on sending. What others enter in between is therefore
    // later than these balls, even though it reaches the league first.
    for (const { clientId } of match.book.balls) match.ids.set(clientId, match.ids.get(clientId) ?? newId());
    // Ids are moments. This waits until the moments of the ids that were given out have passed.
    await setTimeout(newId() - Date.now());
  };
/**
 * Sends the whole book, also the balls that the league already has; these go out under their old
 * ids.
 */
const arrived: Step = (match) => send(match, match.book.balls);

const goesOn =
  (taps: string): Step =>
  async (match) => {
    const known = match.book.balls;
    match.book = score(taps, match.book);
    // Only the new balls are sent. `includes` compares objects, so this relies on `score` handing
    // on the earlier balls themselves and not copies of them.
    await send(
      match,
      match.book.balls.filter((ball) => !known.includes(ball)),
    );
  };

/** 1 corrects the last ball, 2 the one before it. */
const corrected =
  (back: number, runs: number): Step =>
  (match) =>
    send(match, [{ ...match.book.balls.at(-back)!, runs }]);

const undone: Step = async (match) => {
  // The id has to be read first, because after the undo the last ball of the book is another one.
  const clientId = match.ids.get(match.book.balls.at(-1)!.clientId)!;
  await ask('league/deleteBallData.do', { ...match.scorer, clientId });
  match.book = score('undo', match.book);
};

/**
 * A number stands for an end without a winning team. In the cases below, 0 gives a tie or no
 * result with a point each, -1 no result without points, and -2 a match that will be rescheduled.
 */
type Winner = 'one' | 'two' | number;
const idOf = (match: TestMatch, winner: Winner) => (typeof winner === 'string' ? match[winner] : winner);

/** Sol taps "End Match". */
const ended =
  (winner: Winner): Step =>
  (match) =>
    update(match, match.scorer, { winner: idOf(match, winner), isComplete: 1 });

/**
 * Contradicts the toss that `scored` has sent. Balls belong to whoever bats first, so 6/0 and 1/0
 * stay in their places and the 6 become Two's. Typed figures belong to the teams, so 6/0 3/0 turns
 * into 3/0 6/0, and One wins as the side that chases.
 */
const tossedLate: Step = (match) => update(match, match.scorer, { tossWon: match.two, battingFirst: match.two });

/** The match in the list of results; it is the only one of its series. */
const listed = async ({ leagueId }: TestMatch) =>
  (await ask<ResultRecord[]>('league/getAllResults.do', { clubId: CLUB, league: leagueId }))[0]!;

/** Asha fills in the summary. */
const summary =
  (facts: object, winner?: Winner): Step =>
  async (match) => {
    // Without a winner the field is left out, so the summary says nothing about who has won.
    const said = winner === undefined ? {} : { winner: idOf(match, winner) };
    const reply = await update(match, match.admin, { isMatchSummary: true, ...facts, ...said });
    assert.equal(reply.STATUS, 'SUCCESS', reply.MESSAGE);
    // A result that was only typed gets its match through the summary itself, so the id is fetched
    // from the list afterwards. A scored match keeps the one it has.
    match.matchID ||= (await listed(match)).matchID;
  };

/** Asha mends a typo in the comment. The app sends the whole summary each time, and tells what she has changed. */
const commented: Step = async (match) => {
  // Reads the summary as the league shows it now, including figures that come from the balls, and
  // sends all of it back. With `changed`, only the comment may count as entered; otherwise those
  // figures would stand as typed ones and hide the balls that follow.
  const { matchInfo } = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId: match.matchID });
  const facts = { ...matchInfo, isMatchSummary: true, comment: 'A fine last over' };
  const { STATUS } = await update(match, { ...match.admin, changed: 'comment' }, facts);
  assert.equal(STATUS, 'SUCCESS');
};

/** The summary's fields from texts like "150/7 20": runs, wickets and overs of each innings. */
const typed = (...innings: string[]) =>
  Object.fromEntries(
    innings.flatMap((text, index): [string, string | number][] => {
      // "140/10 18.3" gives 140, 10, 18 and 3, that is 18 * 6 + 3 = 111 balls. "/ 0" gives an
      // empty total, empty wickets and 0 balls, which takes typed figures back.
      const [total, wickets, overs, balls = '0'] = text.split(/[/ .]/) as [string, string, string, string?];
      // The innings alternate between the teams: `t1_1`, `t2_1`, `t1_2`, `t2_2`.
      const name = `t${(index % 2) + 1}_${index > 1 ? 2 : 1}`;
      return [
        [`${name}total`, total],
        [`${name}wickets`, wickets],
        [`${name}balls`, Number(overs) * 6 + Number(balls)],
      ];
    }),
  );

/** Result, score and points. All places that show them must agree. */
async function told(match: TestMatch): Promise<string> {
  // The list comes first because it also supplies the match's id for the other requests.
  const inList = await listed(match);
  const matchId = inList.matchID;
  const { matchInfo } = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId });
  const page = await (await fetch(`${address()}/resource/viewScorecard.do?clubId=${CLUB}&matchId=${matchId}`)).text();
  const report = await ask<SportApiReply<UmpireMatchReportRecord>>('sport/app/scorecard/getUmpireMatchReport', {
    ...match.admin,
    auth_token: match.admin['X-Auth-Token'],
    fixtureId: match.fixtureId,
  });
  const [table] = await ask<PointsTableRecord[]>('league/getPointsTable.do', { clubId: CLUB, league: match.leagueId });
  // The table may have another order; here One always comes before Two, as in the expected texts.
  const rows = ['One', 'Two'].map((name) => table!.teams.find(({ teamName }) => teamName === name)!.team);

  // Covers the first innings of each side only.
  const scoreOf = ({ t1_1total, t1_1wickets, t2_1total, t2_1wickets }: Partial<ResultRecord>) =>
    `${t1_1total}/${t1_1wickets} ${t2_1total}/${t2_1wickets}`;
  const points = rows.map((row) => row.points).join(':');
  // LIVE is this function's own word for a match that isn't complete. It replaces whatever result
  // text the league sends meanwhile.
  const result = matchInfo.isComplete ? matchInfo.result : 'LIVE';
  assert.deepEqual([inList.isComplete ? inList.result : 'LIVE', scoreOf(inList)], [result, scoreOf(matchInfo)]);
  const keys = { clubId: CLUB, matchId };
  const { data: drawn } = await ask<SportApiReply<ChartsDataRecord>>('sport/app/scorecard/getChartsDataSets', keys);
  const { team1TotalRuns, team1TotalWickets, team2TotalRuns, team2TotalWickets } = drawn!;
  assert.equal(`${team1TotalRuns}/${team1TotalWickets} ${team2TotalRuns}/${team2TotalWickets}`, scoreOf(matchInfo));
  // The page is also the message, so a failure shows what was on it.
  assert.ok(page.includes(result === 'LIVE' ? 'The match goes on.' : result), page);
  const { teamOnePoints, teamTwoPoints, ...reported } = report.data!;
  // The report may leave out points, which then count as 0. Its result is compared with the
  // scorecard's own text, not with LIVE.
  assert.deepEqual([reported.result, `${teamOnePoints ?? 0}:${teamTwoPoints ?? 0}`], [matchInfo.result, points]);
  // For example "One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00": result, score, points and net run
  // rates, One's before Two's.
  return `${result}, ${scoreOf(matchInfo)}, ${points}, ${rows.map((row) => row.netRunRate.toFixed(2)).join(' ')}`;
}

/**
 * 4 + 1 + 1 = 6 runs from the six balls of the only over, so Two need 7 to win.
 */
const FIRST = '4 1 0 0 1 0';
/**
 * One run in a full over: One win by 5, and the run rates of 6 and 1 differ by 5.00.
 */
const LOST = `${FIRST} innings2 0 0 0 0 0 1`;
/**
 * 8 runs from three balls are 16 an over, against One's 6, hence the 10.00 in the table below.
 */
const WON = `${FIRST} innings2 4 0 4`;
/**
 * Two are all out after 18.3 overs, but their run rate is taken over the full 20: 150 / 20 - 140 /
 * 20 = 0.50.
 */
const TYPED = { ...typed('150/7 20', '140/10 18.3'), isComplete: 1 };

/**
 * Each row has the rest of the test's name, the steps in their order and what `told` must say.
 * Where the runs decide the match, they outweigh the winner that the scorer taps: 9/0 against 8/0
 * is One's win although "End Match" named Two. The winner in an admin's summary outweighs the
 * runs, and "End Match" doesn't change that later. New balls bring a match that was called off
 * back to life. Ties, abandoned matches and wins by par score leave the run rates at 0.00.
 */
const CASES: [string, Step[], string][] = [
  ['defended', [scored(LOST), ended('one')], 'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00'],
  ['chased', [scored(WON), ended('two')], 'Two won by 10 wickets, 6/0 8/0, 0:2, -10.00 10.00'],
  [
    'a ball corrected after the end',
    [scored(LOST), ended('one'), corrected(2, 6)],
    'Two won by 10 wickets, 6/0 7/0, 0:2, -1.00 1.00',
  ],
  [
    'whose toss arrives after its balls',
    [scored(LOST), tossedLate, ended('two')],
    'Two won by 5 runs, 6/0 1/0, 0:2, -5.00 5.00',
  ],
  ['the winning ball undone', [scored(WON), ended('two'), undone], 'LIVE, 6/0 4/0, 0:0, 0.00 0.00'],
  [
    'undone, and scored anew without another "End Match"',
    [scored(WON), ended('two'), undone, goesOn('0 0 0 1')],
    'One won by 1 run, 6/0 5/0, 2:0, 1.00 -1.00',
  ],
  [
    'undone, and the stream entered before it is scored anew',
    [scored(WON), ended('two'), undone, summary({ live_streaming_link: 'https://example.org' }), goesOn('3')],
    'Two won by 10 wickets, 6/0 7/0, 0:2, -8.00 8.00',
  ],
  [
    'undone, and commented before it is scored anew',
    [scored(WON), ended('two'), undone, commented, goesOn('3')],
    'Two won by 10 wickets, 6/0 7/0, 0:2, -8.00 8.00',
  ],
  [
    'corrected by form',
    [scored(LOST), ended('one'), summary({ t2_1total: '9' })],
    'Two won by 10 wickets, 6/0 9/0, 0:2, -3.00 3.00',
  ],
  [
    'the correction taken back',
    [scored(LOST), ended('one'), summary({ t2_1total: '9' }), summary({ t2_1total: '' })],
    'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00',
  ],
  [
    'the stream entered by one while another ends the match',
    [scored(LOST), ended('one'), summary({ live_streaming_link: 'https://example.org' })],
    'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00',
  ],
  [
    'one corrects the first innings while another scores the second',
    [scored(`${FIRST} innings2 4`), summary({ t1_1total: '7' }), goesOn('4'), ended('two')],
    'Two won by 10 wickets, 7/0 8/0, 0:2, -17.00 17.00',
  ],
  [
    'whose first innings was corrected before the scorer ends it',
    [scored(`${FIRST} innings2 4 0 0 0 0`), summary({ t1_1total: '9' }), goesOn('4'), ended('two')],
    'One won by 1 run, 9/0 8/0, 2:0, 1.00 -1.00',
  ],
  [
    'typed after the phone has died, which wakes up again',
    [scored(`${FIRST} innings2 1`), bowled('0 0'), summary({ ...typed('6/0 1', '3/0 1'), isComplete: 1 }), arrived],
    'One won by 3 runs, 6/0 3/0, 2:0, 3.00 -3.00',
  ],
  [
    'called off after its phone has died, which wakes up with the last balls',
    [scored(`${FIRST} innings2 1`), bowled('0 0 0 0 0'), summary({ isAbandoned: 1 }), arrived],
    'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00',
  ],
  [
    'corrected while it is scored, and rained off later',
    [scored(`${FIRST} innings2 1`), summary({ t2_1total: '2' }), goesOn('1 1'), ended(0)],
    'No result, 6/0 3/0, 1:1, 0.00 0.00',
  ],
  [
    'typed before its toss arrives',
    [scored('0 undo'), summary({ ...typed('6/0 1', '3/0 1'), isComplete: 1 }), tossedLate],
    'One won by 10 wickets, 3/0 6/0, 2:0, 3.00 -3.00',
  ],
  ['awarded to the others', [scored(LOST), ended('one'), summary({}, 'two')], 'Two won, 6/0 1/0, 0:2, 5.00 -5.00'],
  [
    'given to the others, and ended again by a scorer who has corrected a ball',
    [
      scored(LOST),
      ended('one'),
      summary({ isAbandoned: 1, abandoneType: 'forefeit' }, 'two'),
      corrected(1, 0),
      ended('one'),
    ],
    'Two won by forfeit, 6/0 0/0, 0:2, 0.00 0.00',
  ],
  [
    'awarded to the others, and ended again',
    [scored(LOST), ended('one'), summary({}, 'two'), ended('one')],
    'Two won, 6/0 1/0, 0:2, 5.00 -5.00',
  ],
  ['reopened on demand', [scored(LOST), ended('one'), summary({ isComplete: 0 })], 'LIVE, 6/0 1/0, 0:0, 0.00 0.00'],
  [
    'that ends because a hurt batsman is missing',
    [scored(`${FIRST} innings2 1 rt:A C b`, 3), ended('one')],
    'One won by 5 runs, 6/0 1/1, 2:0, 5.00 -5.00',
  ],
  ['tied', [scored(`${FIRST} innings2 4 1 0 0 1 0`), ended(0)], 'Match tied, 6/0 6/0, 1:1, 0.00 0.00'],
  [
    'tied, with a super over',
    [scored(`${FIRST} innings2 4 1 0 0 1 0`), ended('two')],
    'Match tied (Two won the super over), 6/0 6/0, 0:2, 0.00 0.00',
  ],
  ['a chase rained off', [scored(`${FIRST} innings2 1`), ended(0)], 'No result, 6/0 1/0, 1:1, 0.00 0.00'],
  [
    'a chase rained off, and won by par score',
    [scored(`${FIRST} innings2 4`), ended('two')],
    'Two won, 6/0 4/0, 0:2, 0.00 0.00',
  ],
  [
    'won by par score too early, and played out to a tie',
    [scored(`${FIRST} innings2 4`), ended('two'), goesOn('1 0 0 1 0')],
    'Match tied, 6/0 6/0, 1:1, 0.00 0.00',
  ],
  [
    'won by par score too early, played out to a tie, and commented',
    [scored(`${FIRST} innings2 4`), ended('two'), goesOn('1 0 0 1 0'), commented],
    'Match tied, 6/0 6/0, 1:1, 0.00 0.00',
  ],
  [
    'won by par score too early, played out to a tie, and won in the super over',
    [scored(`${FIRST} innings2 4`), ended('two'), goesOn('1 0 0 1 0'), summary({}, 'one')],
    'Match tied (One won the super over), 6/0 6/0, 2:0, 0.00 0.00',
  ],
  [
    'called off, and gone on with',
    [scored(`${FIRST} innings2 1`), ended(0), goesOn('1')],
    'LIVE, 6/0 2/0, 0:0, 0.00 0.00',
  ],
  [
    'called off, and gone on with before the phone has told that the overs are others',
    [
      scored(`${FIRST} innings2 1`),
      ended(0),
      bowled('1'),
      (match) => update(match, match.scorer, { overs: 1 }),
      arrived,
    ],
    'LIVE, 6/0 2/0, 0:0, 0.00 0.00',
  ],
  ['typed, and scored after all', [summary(TYPED), scored(FIRST)], 'LIVE, 6/0 0/0, 0:0, 0.00 0.00'],
  ['typed', [summary(TYPED)], 'One won by 10 runs, 150/7 140/10, 2:0, 0.50 -0.50'],
  [
    'typed, chased',
    [summary({ ...typed('150/5 20', '151/7 16'), isComplete: 1 })],
    'Two won by 3 wickets, 150/5 151/7, 0:2, -1.94 1.94',
  ],
  [
    'typed, and corrected',
    [summary({ ...typed('119/8 20', '116/7 20'), isComplete: 1 }), summary({ t2_1total: '126' })],
    'Two won by 3 wickets, 119/8 126/7, 0:2, -0.35 0.35',
  ],
  [
    'typed for a chase that stopped short',
    [summary({ ...typed('150/7 20', '12/0 3'), isComplete: 1 })],
    'No result, 150/7 12/0, 1:1, 0.00 0.00',
  ],
  [
    'abandoned',
    [summary({ ...typed('60/2 5'), isAbandoned: 1, abandoneType: 'abandoned', isComplete: 0 })],
    'Match abandoned, 60/2 0/0, 1:1, 0.00 0.00',
  ],
  [
    'abandoned and commented',
    [summary({ ...typed('60/2 5'), isAbandoned: 1, abandoneType: 'abandoned', isComplete: 0 }), commented],
    'Match abandoned, 60/2 0/0, 1:1, 0.00 0.00',
  ],
  [
    'abandoned while it is scored',
    [scored(`${FIRST} innings2 1`), summary({ isAbandoned: 1, abandoneType: 'abandoned' })],
    'Match abandoned, 6/0 1/0, 1:1, 0.00 0.00',
  ],
  [
    'that was not abandoned, but given away',
    [summary({ isAbandoned: 1, abandoneType: 'abandoned' }), summary({ abandoneType: 'forefeit' }, 'one')],
    'One won by forfeit, 0/0 0/0, 2:0, 0.00 0.00',
  ],
  [
    'abandoned too early, and played out',
    [scored(`${FIRST} innings2 1`), summary({ isAbandoned: 1, abandoneType: 'abandoned' }), goesOn('6')],
    'Two won by 10 wickets, 6/0 7/0, 0:2, -15.00 15.00',
  ],
  [
    'given away',
    [summary({ isAbandoned: 1, abandoneType: 'forefeit' }, 'two')],
    'Two won by forfeit, 0/0 0/0, 0:2, 0.00 0.00',
  ],
  ['without points', [summary(TYPED, -1)], 'No result, 150/7 140/10, 0:0, 0.00 0.00'],
  ['played again', [summary({}, -2)], 'Match will be rescheduled, 0/0 0/0, 0:0, 0.00 0.00'],
];

for (const [name, steps, expected] of CASES) {
  test(`a match ${name}`, async () => {
    // A series of its own for each case keeps its table and its list of results free of other
    // matches.
    const match = await newMatch();
    // One after another, as each step builds on what the last one left in `match` and in the
    // league.
    for (const step of steps) await step(match);
    assert.equal(await told(match), expected);
  });
}

test('a match that was called off keeps its balls and its day when it is played again', async () => {
  const match = await newMatch();
  await scored(FIRST)(match);
  // Calls the match off, to be rescheduled. Only this makes the next change of the day create
  // another fixture.
  await summary({}, -2)(match);
  const { leagueId, fixtureId, one: teamOne, two: teamTwo } = match;
  const moveTo = async (date: string) => {
    const plan = { fixtureId, leagueId, teamOne, teamTwo, date };
    return (await ask<LeagueStatusReply<{ fixtureId: number }>>('league/createUpdateFixtureAPI.do', match.admin, plan))
      .DATA!.fixtureId;
  };
  const before = await listed(match);
  const again = await moveTo('12/30/2099');
  assert.notEqual(again, fixtureId);
  // The new fixture has no match yet, so another day just moves it, and no third fixture appears.
  assert.equal(await moveTo('12/31/2099'), again, 'moved once more');
  // Neither move has touched the match that was called off, its day included.
  assert.deepEqual(await listed(match), before);
  assert.equal(await told(match), 'Match will be rescheduled, 6/0 0/0, 0:0, 0.00 0.00');

  // The new fixture has a match of its own. From then on, another day corrects that of the first match.
  await scored(LOST)({ ...match, fixtureId: again });
  assert.equal(await moveTo('12/29/2026'), fixtureId);
});

// In a Test a side's innings are added up: 100 + 120 is 30 short of 250, so Two needn't bat again.
// In the second row Two reach 301 against 300 with three wickets down, which leaves 7. The last
// side to bat falls short without being all out in the third row, and the match is drawn. In the
// fourth, One, who bat last after the follow-on, have 440 against 450.
test('two innings a side', async () => {
  const outcome = async (seriesType: string, innings: string[], facts = {}) => {
    const match = await newMatch({ seriesType });
    await summary({ ...typed(...innings), isComplete: 1, ...facts })(match);
    // Skips score and points, since `told` shows only the first innings in its score.
    const [result, , , runRates] = (await told(match)).split(', ');
    return `${result}, ${runRates}`;
  };
  // In the `2X` row the wickets run on through both innings. Two have lost 4 + 5 = 9, so they win
  // by 1 wicket. One have lost 3 + 7 = 10, so their 8 overs count as 10: 130 / 20 - 140 / 20 =
  // -0.50.
  assert.deepEqual(
    [
      await outcome('Test', ['100/10 40', '250/10 80', '120/10 40']),
      await outcome('Test', ['100/10 40', '150/10 50', '200/10 60', '151/3 40']),
      await outcome('Test', ['100/10 40', '150/10 50', '200/10 60', '90/3 40']),
      await outcome('Test', ['400/10 100', '150/10 50', '40/2 10', '300/10 60'], { isFollowon: 1 }),
      await outcome('2X', ['60/3 10', '50/4 10', '70/7 8', '90/5 10']),
    ],
    [
      'Two won by an innings and 30 runs, -0.38 0.38',
      'Two won by 7 wickets, -0.34 0.34',
      'Match drawn, 0.33 -0.33',
      'Match drawn, -0.09 0.09',
      'Two won by 1 wicket, -0.50 0.50',
    ],
  );
});

// With eight players, 85/7 is all out, so One win by 5 runs and both rates are taken over 20
// overs: 4.50 - 4.25 = 0.25. With eleven, the same figures would be a chase that stopped short.
test('a side of eight is all out with seven wickets, also when later matches have sides of eleven', async () => {
  const match = await newMatch({ maximumPlayers: 8 });
  await summary({ ...typed('90/7 14', '85/7 15.2'), isComplete: 1 })(match);
  // The series gets a larger and then a smaller side. The comment sends the whole summary again
  // each time, and the match must still be judged by the eight players it was played with.
  for (const maximumPlayers of [11, 6]) {
    await ask('league/createUpdateSeriesAPI.do', match.admin, { leagueId: match.leagueId, maximumPlayers });
    await commented(match);
    assert.equal(await told(match), 'One won by 5 runs, 90/7 85/7, 2:0, 0.25 -0.25');
  }
});

test('an innings that was only written down names nobody who did not bat', async () => {
  const match = await newMatch();
  await scored(FIRST)(match);
  // The first innings has balls, and the typed 6/0 agrees with them. The second one has only its
  // figures, so there are no batsmen to list, not even from the squad that was set up.
  await summary({ ...typed('6/0 1', '8/0 0.4'), isComplete: 1 })(match);
  const keys = { clubId: CLUB, matchId: match.matchID };
  const { team1Batting, team2Batting } = await ask<ScorecardRecord>('league/getScorecard.do', keys);
  assert.deepEqual([team1Batting!.length > 0, team2Batting!.length], [true, 0]);
});

test('a comment that arrives after the last ball leaves the result alone', async () => {
  const match = await newMatch();
  const [first = '', chase = ''] = LOST.split(' innings2 ');
  await scored(`${first} innings2 0`)(match);
  const { matchID } = match;
  // Keeps the summary as it was after one ball of the chase, for sending it much later.
  const { matchInfo } = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId: matchID });
  // `replace` with a text removes only the first "0 ", the ball that has been scored already. Five
  // balls remain.
  await goesOn(chase.replace('0 ', ''))(match);
  await ended('one')(match);
  // The old figures and `isComplete: 0` go along, as from a form that was opened before the end.
  // As `changed` names the comment alone, they must neither reopen the match nor bring back the
  // old score.
  const facts = { ...matchInfo, isMatchSummary: true, isComplete: 0, comment: 'A fine last over' };
  const { STATUS } = await update(match, { ...match.admin, changed: 'comment' }, facts);
  assert.deepEqual([STATUS, await told(match)], ['SUCCESS', 'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00']);
});

test('a result that was only written down stays with those who were in the teams then', async () => {
  const match = await newMatch();
  const joins = (player: number) =>
    ask('league/addPlayerToTeamApi.do', match.admin, { teamId: match.one, playerIds: [player] });
  // Hides the outer `listed` in this test: it asks whether the match is among a player's matches.
  // The comma at the end of the sought text keeps match 12 from being found in 123.
  const listed = async (playerId: number) => {
    const matches = await ask<LeagueStatusReply>('league/getPlayerMatches.do', { ...match.admin, playerId });
    return JSON.stringify(matches).includes(`"matchID":${match.matchID},`);
  };
  const [before, later] = [10101, 10102];
  // The first player is in the team only while the result is typed, the second one only
  // afterwards. There are no squads from a scorer, so the team of that moment has to be remembered
  // with the result.
  await joins(before);
  await summary({ ...typed('90/7 14', '85/7 15.2'), isComplete: 1 })(match);
  await ask('league/deletePlayerFromTeamApi.do', { ...match.admin, teamId: match.one }, [before]);
  await joins(later);
  assert.deepEqual([await listed(before), await listed(later)], [true, false]);
});

test('a match that was given away had no toss, unless somebody adds it', async () => {
  const match = await newMatch();
  const toss = async () => {
    const keys = { clubId: CLUB, matchId: match.matchID };
    return (await ask<ScorecardRecord>('league/getScorecard.do', keys)).matchInfo.tossWon;
  };
  // The toss comes in the same summary that gives the match away, and is dropped.
  await summary({ tossWon: match.one, isAbandoned: 1, abandoneType: 'forefeit' }, 'two')(match);
  assert.ok(!(await toss()));
  // Now the match has already been given away, so a toss that is sent on its own account is kept.
  await summary({ tossWon: match.two, abandoneType: 'forefeit' })(match);
  assert.equal(await toss(), match.two);
});

// The same figures bring 2:0 and 0.50 in a league match. In a final the result is told, but points
// and run rates stay at zero.
test('finals stand outside the table', async () => {
  const match = await newMatch({ matchType: 'f' });
  await summary(TYPED)(match);
  assert.equal(await told(match), 'One won by 10 runs, 150/7 140/10, 0:0, 0.00 0.00');
});

test('impossible figures are refused with a sentence, and change nothing', async () => {
  const match = await newMatch();
  await scored(LOST)(match);
  await ended('one')(match);
  // In turn: a negative total, more wickets than eleven players can lose, seven balls in a match
  // of one over, far too many overs, another batting order than the one that was scored, and a
  // winner who isn't in this match.
  const refusals = [
    { t1_1total: '-5', t1_1wickets: '1' },
    { t1_1wickets: '11' },
    { t2_1balls: 7, t2_1total: '3' },
    { overs: '200000' },
    { battingFirst: match.two },
    { winner: 101 },
  ];
  for (const facts of refusals) {
    const { STATUS, MESSAGE } = await update(match, match.admin, { isMatchSummary: true, ...facts });
    assert.deepEqual([STATUS, !!MESSAGE], ['FAILURE', true], JSON.stringify(facts));
  }
  // The summary comes from somebody who doesn't know that the match is being scored.
  const reply = await update({ ...match, matchID: 0 }, match.admin, { isMatchSummary: true, ...TYPED });
  assert.equal(reply.STATUS, 'FAILURE');
  // Nothing of the refused figures may have stuck, not even from a summary that was wrong in one
  // field only.
  assert.equal(await told(match), 'One won by 5 runs, 6/0 1/0, 2:0, 5.00 -5.00');
});

test('a result that two people write down at once is the first one’s', async () => {
  const match = await newMatch();
  // Both writers send `matchID` 0, since neither knows of a match yet. The figures decide: others
  // than the stored ones are refused, while the same ones count as a repeated request and succeed.
  const write = async (facts: object) =>
    (await update({ ...match, matchID: 0 }, match.admin, { isMatchSummary: true, ...facts })).STATUS;
  assert.equal(await write(TYPED), 'SUCCESS');
  assert.equal(await write({ ...TYPED, t2_1total: '160' }), 'FAILURE');
  assert.equal(await write(TYPED), 'SUCCESS', 'its first reply was lost');
  assert.equal(await told(match), 'One won by 10 runs, 150/7 140/10, 2:0, 0.50 -0.50');
});

test('a result that was taken back and typed again can’t be changed where it was taken back', async () => {
  const match = await newMatch();
  await summary(TYPED)(match);
  // Empty totals and wickets and no balls for both sides, which together with `isComplete: 0`
  // takes the result back.
  const emptied = typed('/ 0', '/ 0');
  await summary({ ...emptied, isComplete: 0 })(match);
  // A copy without the match's id, as from somebody who starts afresh. `match` itself keeps the
  // old id, and the next update tries to use it.
  await summary(TYPED)({ ...match, matchID: 0 });
  const { STATUS } = await update(match, match.admin, { isMatchSummary: true, ...TYPED, t2_1total: '160' });
  assert.equal(STATUS, 'FAILURE');
  assert.equal(await told(match), 'One won by 10 runs, 150/7 140/10, 2:0, 0.50 -0.50');
});

test('a series keeps the rules by which its matches were played', async () => {
  const { admin, leagueId, ...match } = await newMatch();
  const save = async (seriesType: string) =>
    (await ask<LeagueStatusReply>('league/createUpdateSeriesAPI.do', admin, { leagueId, seriesType })).STATUS;
  // As long as no match has been played, the series may change to two innings a side and back.
  assert.equal(await save('Test'), 'SUCCESS');
  assert.equal(await save('Twenty20'), 'SUCCESS');
  await summary(TYPED)({ admin, leagueId, ...match });
  // The stored result has one innings a side, which doesn't fit a Test. One Day has one as well,
  // so that change still goes through.
  assert.equal(await save('Test'), 'FAILURE');
  assert.equal(await save('One Day'), 'SUCCESS');
});

test('summaries that were stored whole, with what had been worked out', (context) => {
  const folder = mkdtempSync(join(tmpdir(), 'old-league-'));
  const store = new Store(join(folder, 'league.db'));
  context.after(() => {
    // The store is closed before its folder is removed, since some systems don't delete a file
    // that is still open.
    store.close();
    rmSync(folder, { recursive: true });
  });
  const league = new League(store);
  const fixture = league.fixtures(702).at(-1);
  const { fixtureId, teamOne, teamTwo } = fixture!;
  const names = [teamOne, teamTwo].map((teamId) => league.roster.team(teamId)!.name);
  // The part that the stored matches below have in common. Nobody is named in the sides, so a
  // result can come only from the summary.
  const place = { matchId: 1, fixtureId, teams: [teamOne, teamTwo], sides: [[], []], captains: [0, 0], overs: 20 };
  const outcome = (summary: object) => {
    // Writes past the league's own checks, straight into the collection. Each call replaces match
    // 1, and the league has to notice that when it is asked for the match again.
    store.collection('match').set(1, { ...place, tossWon: teamOne, followOn: false, scorer: 0, ...summary });
    const match = league.match(1)!;
    return [match.ended, resultText(match)];
  };
  const entered = { t1_1total: 119, t1_1balls: 120, t2_1total: 126, t2_1balls: 120 };
  // The figures outweigh the stored winner: 126 beats 119, so the second team has won. No wickets
  // were entered, which counts as none lost, hence the 10.
  assert.deepEqual(outcome({ ended: true, winner: teamOne, entered }), [true, `${names[1]} won by 10 wickets`]);
  // Without figures the stored winner stands, and the text has no margin.
  assert.deepEqual(outcome({ ended: true, winner: teamOne }), [true, `${names[0]} won`]);
  // An abandoned match has ended, even where the stored `ended` says no.
  assert.deepEqual(outcome({ ended: false, abandoned: 'abandoned' }), [true, 'Match abandoned']);
  // Figures alone don't end a match; until it ends, the result is an empty text.
  assert.deepEqual(outcome({ ended: false, entered }), [false, '']);
});
