/*
 * Plays whole matches against a league service through its endpoints and checks what spectators
 * and other scorers read back. Most tests let `begin` create a fixture, set the match up and hand
 * over a local scorebook; balls are added to that book without any request and reach the service
 * only through `save`. Match facts such as toss, winner and hand-entered totals travel separately
 * through `update`. The expected values come from cricket arithmetic, from the local book or from
 * a match the service already holds. All tests in here share one league and one generator of
 * client ids, so a test finds its own match by id or fixture, not by its place in a list.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BallRecord } from '../src/app/cricket/ball-record.ts';
import { arrivalNote } from '../src/app/cricket/comments.ts';
import { wicketDelivery } from '../src/app/cricket/delivery.ts';
import { clientIds } from '../src/app/cricket/new-record.ts';
import { chooseBatsman, chooseBowler } from '../src/app/cricket/players.ts';
import { addBall, openScorebook, type Scorebook, startInnings } from '../src/app/cricket/scorebook.ts';
import type { ResultRecord } from '../src/app/records/matches.ts';
import type { UmpireMatchReportRecord } from '../src/app/records/reports.ts';
import type { BallByBallRecord, ScorecardRecord } from '../src/app/records/scorecard.ts';
import type { LiveMatchInfoRecord, LiveScoringSetupRecord, ScoringScheduleReply } from '../src/app/records/scoring.ts';
import type { PointsTableRecord } from '../src/app/records/series.ts';
import { dayAndTime } from './league/dates.ts';
import { testLeague } from './test-league.ts';

const CLUB = 8936;
const { ask, signIn } = testLeague();
/**
 * A client id marks a ball, a note or a typed-in player before the service has given it an id of
 * its own. It also carries the time: the test of the abandoned matches reads a ball's id back as
 * the time the match ended.
 */
const newId = clientIds(Date.now);

interface Keys {
  clubId: number;
  'X-Auth-Token': string;
}

/**
 * Signs in anew on each call. The result is meant to be spread into the parameters of a request,
 * and a test overrides single keys there to act for another club or with a token that doesn't
 * hold.
 */
async function keysOf(name: string, password: string): Promise<Keys> {
  return { clubId: CLUB, 'X-Auth-Token': await signIn(name, password) };
}
const sol = () => keysOf('sol', 'maiden-over');
const asha = () => keysOf('asha', 'tea&cake#1+1');

const schedule = (scorer: Keys) => ask<ScoringScheduleReply>('league/getScoringSchedule.do', { ...scorer });
const liveInfo = (matchId: number) => ask<LiveMatchInfoRecord>('league/getLiveMatchInfo.do', { clubId: CLUB, matchId });
/**
 * Series 702 is also the one `newFixture` adds to, so matches begun by these tests turn up in this
 * list.
 */
const results = () => ask<ResultRecord[]>('league/getAllResults.do', { clubId: CLUB, league: 702, limit: 0 });
const ballsOf = (matchId: number) => ask<BallRecord[]>('league/getBallsInfo.do', { clubId: CLUB, matchId });
/**
 * Resolves to one list of ids for the balls sent, and sending the same balls again must give the
 * same ids. A refusal doesn't throw: the reply is then an object with `errorMessage`, whatever the
 * type says, and callers test for it with `in`.
 */
const save = (scorer: Keys, matchId: number, balls: readonly object[]) =>
  ask<number[]>('league/saveBallsDataPhone.do', { ...scorer, matchId }, balls);
/**
 * The match id goes in the body here, spelled `matchID`. With 0 the match is found or made from
 * the `fixtureId` among the facts, which is how a result is entered for a fixture nobody has set
 * up.
 */
const update = (scorer: Keys, matchID: number, facts: object) =>
  ask<{ STATUS: string }>('league/saveLiveMatchInfoPhone.do', { ...scorer }, { matchID, ...facts });

/** Adds a fixture of today that no one scores yet, or changes the teams of one. */
async function newFixture({ teamOne, teamTwo } = { teamOne: 101, teamTwo: 104 }, fixtureId = 0): Promise<number> {
  // Id 0 asks for a new fixture, another id changes that one. The date goes out as month/day/year,
  // so 5 September 2027 is 9/5/2027.
  const fixture = { fixtureId, leagueId: 702, teamOne, teamTwo, date: new Date().toLocaleDateString('en-US') };
  const { DATA } = await ask<{ DATA: { fixtureId: number } }>(
    'league/createUpdateFixtureAPI.do',
    { ...(await asha()) },
    fixture,
  );
  return DATA.fixtureId;
}

/** Sets a match up, with eleven a side, and lets the away side bat. */
async function begin(scorer: Keys): Promise<{ matchId: number; book: Scorebook; info: LiveMatchInfoRecord }> {
  const fixtureId = await newFixture();
  const setup = await setUp(scorer, fixtureId);
  const matchId = await ask<number>('league/saveSetupLiveScoringDataPhone.do', { ...scorer, fixtureId }, setup);
  // This has to come before the live info is read. The service names the side that bats first as
  // team one, so after this toss `players1` belongs to 104 and `teamTwo` is 101, although the
  // fixture has them the other way round.
  await update(scorer, matchId, { tossWon: 101, battingFirst: 104 });
  const info = await liveInfo(matchId);
  // Object keys are strings, while the scorebook works with numbers. Small whole-number keys are
  // listed in ascending order, so the picks below are the same on every run.
  const [batsmen, fielders] = [info.players1, info.players2].map((side) => Object.keys(side).map(Number));
  const match = { seriesType: 'Twenty20', ballsPerOver: 6, overs: 20, players: [11, 11] } as const;
  const empty = openScorebook([], match);
  // Batsman and runner are chosen one after the other, each call working on the book the previous
  // one returned. The bowler is the eleventh of the other side, which needs the full eleven that
  // `setUp` sends.
  const openers = chooseBatsman(chooseBatsman(empty, 'batsman', batsmen![0]!), 'runner', batsmen![1]!);
  return { matchId, info, book: chooseBowler(openers, fielders![10]!) };
}

/**
 * Answers the service's set-up form the way a scorer would who accepts what it suggests. It is
 * kept apart from `begin` so that a test can change the fixture between reading the form and
 * sending it.
 */
async function setUp(scorer: Keys, fixtureId: number) {
  const data = await ask<LiveScoringSetupRecord>('league/getSetupLiveScoringData.do', { ...scorer, fixtureId });
  // An eleven the captain has already settled wins; an empty list means nothing is settled, and
  // the first eleven of the squad play.
  const players = (squad: object, settled: number[]) => (settled.length ? settled : Object.keys(squad).slice(0, 11));
  return {
    team1Id: data.team1,
    team2Id: data.team2,
    team1Players: players(data.team1Players, data.team1PlayingXI),
    team2Players: players(data.team2Players, data.team2PlayingXI),
    team1Captain: data.team1Captain,
    overs: '20',
    team1NewPlayers: [],
    team2NewPlayers: [],
  };
}

/**
 * Gives back a new book and leaves the one passed in usable; the test of the arrivals goes on with
 * `book` as it was before the first ball. Only a four is flagged as a boundary.
 */
const run = (book: Scorebook, runs: number) =>
  addBall(book, { runs: String(runs), ballType: 'Good Ball', isFour: runs === 4 }, newId);

test('spectators see a match as it is scored, corrected, gone on with by somebody else, and ended', async (t) => {
  const [first, second] = [await sol(), await asha()];
  const { matchId, info, book } = await begin(first);
  // Gives a pair: whether the match is among the scorer's own, and whether it is among the others
  // in progress. Whoever set it up sees [true, false], a colleague [false, true].
  const inHub = async (scorer: Keys) => {
    const { myMatches, otherInprogressMatches } = await schedule(scorer);
    return [myMatches, otherInprogressMatches].map((list) => list!.some(({ matchID }) => matchID === matchId));
  };
  assert.deepEqual(
    [await inHub(first), await inHub(second)],
    [
      [true, false],
      [false, true],
    ],
  );

  const { batsman, runner, bowler } = book.crease;
  // The single changes the ends, so the 4 and the 1 belong to `batsman` and the 2 to `runner`.
  let played = run(run(run(book, 4), 1), 2);
  const ids = await save(first, matchId, played.balls);
  // A phone that got no reply sends the same balls again. They must be recognised by their client
  // ids and not counted twice.
  assert.deepEqual(await save(first, matchId, played.balls), ids, 'the reply was lost');

  // The last ball is undone while a copy of it is still on its way to the service.
  const undone = played.balls[2]!;
  await ask(
    'sport/app/scorecard/deleteBallsByCids',
    { clubId: CLUB, token: first['X-Auth-Token'] },
    `${undone.clientId}`,
  );
  // The late copy arrives after the deletion. The service has to remember the deleted client id,
  // or the 2 would come back and the list would read 4, 1, 2.
  await save(first, matchId, [undone]);
  assert.deepEqual(
    (await ballsOf(matchId)).map(({ runs }) => runs),
    [4, 1],
  );

  // Asha takes over the match as the service has it, corrects the second ball and takes a wicket.
  await save(second, matchId, [{ ...(await ballsOf(matchId))[1]!, runs: 3 }]);
  // The book is rebuilt from the service's balls because the local one still holds the undone ball
  // and the old single. With 4 and 3 the batsman has 7, and the odd 3 brings the runner on strike,
  // so the wicket that follows is his, for 0.
  played = openScorebook(await ballsOf(matchId), book.match);
  played = addBall(played, wicketDelivery({ wicketType: 'b', outPerson: 0, runs: 0 }, played), newId);
  await save(second, matchId, [played.balls.at(-1)!]);

  const card = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId });
  const score = card.team1Batting!.slice(0, 2).map((row) => [row.playerID, row.runsScored, row.isOut]);
  assert.deepEqual(score, [
    [batsman, 7, '0'],
    [runner, 0, '1'],
  ]);
  assert.deepEqual([card.team2Bowling![0]!.playerID, card.team2Bowling![0]!.wickets], [bowler, 1]);

  // A third phone doesn't know yet who has come in, and has another toss.
  await update(first, matchId, { players1: [], players2: [] });
  await update(first, matchId, { tossWon: info.teamTwo, battingFirst: info.teamTwo });
  const { teamOne, players1, players2 } = await liveInfo(matchId);
  assert.deepEqual(
    [teamOne, ...[players1, players2].map((side) => Object.keys(side).map(Number))],
    [info.teamOne, [batsman, runner], [bowler]],
  );

  const shown = async () => {
    const { isComplete, t1total, result } = (await results()).find(({ matchID }) => matchID === matchId)!;
    return [isComplete, t1total, result];
  };
  assert.deepEqual(await shown(), [0, 7, '']);
  // Nobody ends it for days. Then it is no longer live, but its scorer still finds it.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 4 * 24 * 60 * 60_000 });
  assert.deepEqual(
    [await shown(), await inHub(first)],
    [
      [1, 7, 'Result not entered'],
      [true, false],
    ],
  );
  t.mock.timers.reset();

  // A winner entered late replaces the "Result not entered" text, and the 7 runs stay as they
  // were.
  await update(second, matchId, { winner: info.teamTwo, isComplete: 1 });
  assert.deepEqual(await shown(), [1, 7, `${info.teamTwoName} won`]);
});

test('spectators read of a new player only when he has really come in', async () => {
  const scorer = await sol();
  const { matchId, info, book } = await begin(scorer);
  const [, , third, fourth] = Object.keys(info.players1).map(Number);
  const arrival = (at: Scorebook, place: 'batsman' | 'bowler', name: string) => arrivalNote(at, place, name, newId);
  // Takes the name in front of ", comes" from each commentary; entries without it yield an empty
  // list, which `flatMap` drops. The feed runs from newest to oldest, hence the `reverse`.
  const told = async () => {
    const { team1Balls } = await ask<BallByBallRecord>('league/getBallByBall.do', { clubId: CLUB, matchId });
    return team1Balls!.flatMap(({ commentary }) => /^(.*), comes/.exec(commentary)?.[1] ?? []).reverse();
  };

  const one = run(book, 4);
  // The notes are made in a different order from the one they belong in: this one stands after the
  // first ball, the next ones before it. Their place must therefore come from the book they were
  // made with.
  const mistaken = arrival(chooseBatsman(one, 'batsman', third!), 'batsman', 'Taken Back');
  const opener = arrival(book, 'batsman', 'Al');
  const early = arrival(chooseBatsman(book, 'batsman', third!), 'batsman', 'Taken Back');
  const bowlers = ['Chosen Twice', 'Bo'].map((name) => arrival(book, 'bowler', name));
  // The first ball shows who really opened. It was faced by the opener, so the early note about
  // the third player is dropped, and of the two bowler notes for the same moment only the later
  // one, Bo, stays.
  await save(scorer, matchId, [opener, early, ...bowlers, ...one.balls]);
  // No ball follows this note yet, so nothing contradicts it and it is shown for now.
  await save(scorer, matchId, [mistaken]);
  assert.deepEqual(await told(), ['Al', 'Bo', 'Taken Back'], 'as long as no ball is bowled');

  // The opener faces this ball as well, which proves that the third player never came in. His note
  // has to vanish once the ball arrives.
  const two = run(one, 0);
  const wicket = addBall(two, wicketDelivery({ wicketType: 'b', outPerson: 0, runs: 0 }, two), newId);
  const next = chooseBatsman(wicket, 'batsman', fourth!);
  // The first ball is already with the service, so `slice(1)` leaves it out. The ball after the
  // wicket is faced by the fourth player and confirms Di's note.
  await save(scorer, matchId, [...wicket.balls.slice(1), arrival(next, 'batsman', 'Di'), run(next, 1).balls.at(-1)!]);
  assert.deepEqual(await told(), ['Al', 'Bo', 'Di']);
});

test('scores that are level make a tie, whoever wins the super over', async () => {
  const scorer = await sol();
  const { matchId, info, book } = await begin(scorer);
  await update(scorer, matchId, { overs: '1' });
  // Six balls without a run fill the single over set above. Two such innings end 0 to 0, so any
  // winner entered afterwards can't come from the score.
  const dots = (start: Scorebook) => Array.from({ length: 6 }).reduce<Scorebook>((played) => run(played, 0), start);
  await save(scorer, matchId, dots(startInnings(dots(book), 2)).balls);

  // Runs twice on the same match, so the second winner has to replace the first. 0 stands for no
  // winner.
  const resultFor = async (winner: number) => {
    await update(scorer, matchId, { winner, isComplete: 1 });
    const { matchInfo } = await ask<BallByBallRecord>('league/getBallByBall.do', { clubId: CLUB, matchId });
    return matchInfo.result;
  };
  assert.equal(await resultFor(0), 'Match tied');
  assert.equal(await resultFor(info.teamTwo), `Match tied (${info.teamTwoName} won the super over)`);
});

// Copies a match the service already has, ball by ball, into a new fixture, with repeats and slips
// on the way. The copy's scorecard must come out equal to the original.
test('two phones on a bad line score a real match to its true scorecard', async () => {
  const phones = [await sol(), await asha()] as const;
  const known = { clubId: CLUB, matchId: 170205 };
  const truth = await ask<ScorecardRecord>('league/getScorecard.do', known);
  const balls = await ballsOf(known.matchId);
  const { teamOne, players1, players2 } = await liveInfo(known.matchId);

  const fixtureId = await newFixture(truth.matchInfo);
  const setup = { team1Players: Object.keys(players1), team2Players: Object.keys(players2), overs: 20 };
  const matchId = await ask<number>('league/saveSetupLiveScoringDataPhone.do', { ...phones[0], fixtureId }, setup);
  // Letting team one bat first keeps the sides in the order of the original, or the batting and
  // bowling tables would be compared crosswise.
  await update(phones[0], matchId, { tossWon: teamOne, battingFirst: teamOne });
  for (const [index, ball] of balls.entries()) {
    const phone = phones[index % 2]!;
    // Ball id 0 and a fresh client id make this a new ball; with the old ids it would still point
    // at the ball of the original match.
    const sent = [{ ...ball, ballId: 0, clientId: newId() }];
    const ids = await save(phone, matchId, sent);
    // Balls 0, 7, 14 and so on are sent twice, from either phone in turn, and must keep their ids.
    if (index % 7 === 0) assert.deepEqual(await save(phone, matchId, sent), ids);
    // After balls 0, 10, 20 and so on, a wrong six is saved and deleted again. The next ball comes
    // from the other phone and must follow as if the six had never been there.
    if (index % 10) continue;
    const slip = { ...ball, ballId: 0, clientId: newId(), runs: 6 };
    await save(phone, matchId, [slip]);
    await ask('league/deleteBallData.do', { ...phone, clientId: slip.clientId });
  }

  const { team1Batting, team2Batting, team1Bowling, team2Bowling, partnershipMap } = truth;
  const card = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId });
  // `matchInfo` names the match itself and differs between the two, so both sides get 0 there. The
  // strict comparison also fails on a table that only one of the cards has.
  assert.deepEqual(
    { ...card, matchInfo: 0 },
    { team1Batting, team2Batting, team1Bowling, team2Bowling, partnershipMap, matchInfo: 0 },
  );
});

test('one match for a fixture, however often it is set up; nobody else may do it', async () => {
  const scorer = await sol();
  const fixtureId = await newFixture();
  const isReady = ({ matchesReadyToStart }: ScoringScheduleReply) =>
    matchesReadyToStart!.some((ready) => ready.fixtureId === fixtureId);
  assert.equal(isReady(await schedule(scorer)), true);
  const setup = await setUp(scorer, fixtureId);
  assert.equal(Object.keys(setup.team1Players).length, 11);
  // The new player has no id of the service yet. His client id stands for him, so the same request
  // can already name him captain.
  const typed = { newPlayerId: newId(), firstName: 'Bo', lastName: 'Reed', email: '', phoneNumber: '' };
  const facts = { ...setup, team2Captain: typed.newPlayerId, team2NewPlayers: [typed] };
  const create = (keys: Keys) =>
    ask<number | { errorMessage: string }>('league/saveSetupLiveScoringDataPhone.do', { ...keys, fixtureId }, facts);

  // One has signed in but may not score for this club, the other has the scorer's name with a
  // token that doesn't hold. Both must be refused without a match being made.
  for (const stranger of [await keysOf('uma', 'not-out'), { ...scorer, 'X-Auth-Token': 'ended' }]) {
    assert.ok(((await create(stranger)) as { errorMessage: string }).errorMessage);
  }
  // The token is good, but the fixture doesn't belong to this club.
  assert.ok(((await create({ ...scorer, clubId: 9300 })) as { errorMessage: string }).errorMessage);
  // The admin turns the teams of the fixture while the scorer chooses their players.
  await newFixture({ teamOne: 104, teamTwo: 101 }, fixtureId);
  // The set-up was read before the turn and carries its own team ids. They have to decide, so 104
  // stays team two and the players stay with their side.
  const matchId = (await create(scorer)) as number;
  assert.equal(await create(await asha()), matchId);
  assert.equal(isReady(await schedule(scorer)), false);

  const { teamTwo, players2 } = await liveInfo(matchId);
  // Eleven chosen players and the typed one make 12.
  assert.deepEqual(
    [teamTwo, Object.keys(players2).length, Object.values(players2).includes('Bo Reed')],
    [104, 12, true],
  );
  const ball = { clientId: newId(), ballType: 'Good Ball', runs: 1 };
  assert.ok('errorMessage' in (await save(await keysOf('pia', 'cover-drive'), matchId, [ball])));
  assert.ok('errorMessage' in (await save(scorer, matchId, [{ ...ball, over: 1e9 }])), 'no chart could show this over');
  // Neither refused ball may have left anything behind.
  assert.deepEqual(await ballsOf(matchId), []);
});

test('whoever registers a practice league scores a match between friends', async () => {
  const facts = { name: 'Back Garden', country: 'GBR', email: 'bo@garden.example', password: 'no lbw' };
  const register = async (changes = {}) =>
    (await ask<{ MESSAGE: string }>('league/savePracticeClubInfo.do', {}, { ...facts, ...changes })).MESSAGE;
  // The second time the reply to the first one may have been lost.
  assert.deepEqual([await register(), await register()], ['LEAGUE_REGISTERED', 'LEAGUE_REGISTERED']);
  for (const other of [{ password: 'lbw' }, { name: 'Front Garden' }]) {
    assert.equal(await register(other), 'There is a user with this Email already.');
  }
  const [club, ...more] = await ask<{ clubId: number; country: string }[]>('league/getSearchClubLite.do', {
    searchIndex: 'garden',
  });
  assert.deepEqual([club!.country, more], ['United Kingdom', []]);
  const owner = { clubId: club!.clubId, 'X-Auth-Token': await signIn(facts.email, facts.password) };

  // Practice set-ups call the temporary id `playerID`, where the set-up of a fixture has
  // `newPlayerId`.
  const typed = (firstName: string) => [{ playerID: newId(), firstName, lastName: 'Reed' }];
  const sides = { team1Players: [], team1NewPlayers: typed('Bo'), team2Players: [], team2NewPlayers: typed('Ann') };
  const matchId = await ask<number>('league/saveSetupLiveScoringDataPhonePractice.do', owner, { ...sides, overs: 5 });
  const { teamOneName, players1, players2 } = await liveInfo(matchId);
  assert.deepEqual(
    [teamOneName, ...Object.values(players1), ...Object.values(players2)],
    ['Team 1', 'Bo Reed', 'Ann Reed'],
  );
  assert.deepEqual(
    (await schedule(owner)).myMatches!.map(({ matchID }) => matchID),
    [matchId],
  );
});

test('a result entered by hand stands before the balls, until the next one', async () => {
  const scorer = await sol();
  const fixtureId = await newFixture();
  // `battingFirst` decides whose figures are whose: the `t1_1` ones belong to 104, the `t2_1` ones
  // to 101. So 101 made 121 for 3 and wins by 10 - 3 = 7 wickets.
  const summary = { fixtureId, isMatchSummary: true, tossWon: 101, battingFirst: 104, winner: 101, isComplete: 1 };
  const scores = {
    t1_1total: '120',
    t1_1wickets: '8',
    t1_1balls: 120,
    t2_1total: '121',
    t2_1wickets: '3',
    t2_1balls: 99,
  };
  const enter = (facts: object) => update(scorer, 0, { ...summary, ...scores, ...facts });
  const runRate = async () => {
    const [table] = await ask<PointsTableRecord[]>('league/getPointsTable.do', { clubId: CLUB, league: 702 });
    return table!.teams.find(({ teamID }) => teamID === 101)!.team.netRunRate;
  };
  const rateBefore = await runRate();
  // A link that isn't a web address fails the whole entry, so the same figures can be sent again
  // right after it.
  assert.equal((await enter({ live_streaming_link: 'javascript:alert(1)' })).STATUS, 'FAILURE');
  assert.equal((await enter({ comment: 'Windle Park were late' })).STATUS, 'SUCCESS');

  const { matchID } = (await schedule(scorer)).otherInprogressMatches!.find((match) => match.fixtureId === fixtureId)!;
  const find = async () => (await results()).find((match) => match.matchID === matchID)!;
  const { teamOne, t1total, t2total, result, teamTwoName } = await find();
  assert.deepEqual([teamOne, t1total, t2total, result], [104, 120, 121, `${teamTwoName} won by 7 wickets`]);
  assert.notEqual(await runRate(), rateBefore);
  const { data } = await ask<{ data: UmpireMatchReportRecord }>('sport/app/scorecard/getUmpireMatchReport', {
    ...{ clubId: CLUB, fixtureId, auth_token: (await asha())['X-Auth-Token'] },
  });
  // The home side batted second.
  assert.deepEqual(
    [
      data.teamOneOvers,
      data.teamOneTotal,
      data.teamOnePoints,
      data.teamTwoOvers,
      data.teamTwoTotal,
      data.teamTwoPoints,
    ],
    ['20.0', 121, 2, '16.3', 120, 0],
  );

  // The figures were left empty; the service works them out.
  const called = { isMatchSummary: true, isAbandoned: 1, abandoneType: 'abandoned', isComplete: 1, t1_1balls: 0 };
  // `changed` lists the fields the scorer touched. The 0 for `t1_1balls` isn't among them, so the
  // 120 entered before must survive.
  const changed = { ...scorer, changed: 'isAbandoned,abandoneType,isComplete' };
  assert.equal((await update(changed, matchID, called)).STATUS, 'SUCCESS');
  assert.deepEqual(await find().then(({ t1total, t1balls }) => [t1total, t1balls]), [120, 120]);
  // One ball is enough to make the balls count again: the total drops from 120 to 1.
  await save(scorer, matchID, [{ clientId: newId(), ballType: 'Good Ball', runs: 1, inningsNumber: 1, ball: 1 }]);
  assert.equal((await find()).t1total, 1);
});

test('a corrected score is won by what it comes to, not by what the balls do', async () => {
  const won = (await results()).find(({ result }) => / won by \d+ runs$/.test(result))!;
  const { matchID, winner, t1total, t1wickets: t1_1wickets, t1balls: t1_1balls } = won;
  // A win by runs belongs to the side that batted first, so 10 more for team one widen the margin
  // by 10: a win by 12 runs becomes one by 22. The balls still add up to the old total.
  const summary = { isMatchSummary: true, t1_1total: t1total + 10, t1_1wickets, t1_1balls, winner, isComplete: 1 };
  await update(await sol(), matchID, summary);
  const corrected = (await results()).find((match) => match.matchID === matchID)!;
  // Without a global flag only the first number in the text is replaced, so the winner's name must
  // not hold one.
  const margin = won.result.replace(/\d+/, (runs) => String(Number(runs) + 10));
  assert.deepEqual([corrected.t1total, corrected.result], [t1total + 10, margin]);
});

test('nobody wins what the rain ended, whoever was ahead', async () => {
  const scorer = await sol();
  const figures = {
    t1_1total: '120',
    t1_1wickets: '4',
    t1_1balls: 120,
    t2_1total: '30',
    t2_1wickets: '2',
    t2_1balls: 24,
  };
  const abandoned = { isMatchSummary: true, isAbandoned: 1, abandoneType: 'abandoned', isComplete: 1 };
  const { matchId, book } = await begin(scorer);
  const { balls } = run(book, 4);
  await save(scorer, matchId, balls);
  await update(scorer, matchId, abandoned);
  // Taken after the first match is abandoned and before the second exists. The second is entered
  // by fixture, so it is recognised as the one id that isn't in this set.
  const before = new Set((await results()).map(({ matchID }) => matchID));
  await update(scorer, 0, { fixtureId: await newFixture(), ...figures, ...abandoned });
  const ended = (await results()).filter(({ matchID }) => matchID === matchId || !before.has(matchID));
  assert.deepEqual(
    ended.map(({ winner, result }) => [winner, result]),
    Array(2).fill([0, 'Match abandoned']),
  );
  const { matchInfo } = await ask<ScorecardRecord>('league/getScorecard.do', { clubId: CLUB, matchId });
  assert.equal(matchInfo.manOfTheMatch, 0);
  // The match ends with its last ball, whose client id holds the time.
  assert.equal(matchInfo.endTime, dayAndTime(balls.at(-1)!.clientId).time);
});

test('a shorter chase has a smaller target', async () => {
  const scorer = await asha();
  const { matchId, book } = await begin(scorer);
  let played = run(run(run(book, 4), 4), 3);
  // The sides change over: the bowler of the first innings bats and its batsman bowls. The crease
  // is set directly instead of through the choosing functions.
  const crease = { batsman: book.crease.bowler, runner: 10101, bowler: book.crease.batsman };
  played = run({ ...startInnings(played, 2), crease }, 1);
  await save(scorer, matchId, played.balls);

  // 4 + 4 + 3 = 11 runs would mean a target of 12 in 20 overs. With 10 overs lost, 10 are left and
  // the target falls to 6.
  await ask('league/saveDLIntruption.do', { ...scorer }, { matchID: matchId, inningNum: 2, oversLost: '10' });
  const { isDls, t2Target, t2RevisedOvers } = await liveInfo(matchId);
  assert.deepEqual([isDls, t2Target, t2RevisedOvers], [1, 6, 10]);
  const par = await ask<{ DATA: number }>('league/dlParScoreBallByBall.do', { ...scorer, matchId });
  assert.equal(par.DATA, 0);
});

test('a match that played by itself goes on in its scorer’s hands', async () => {
  const scorer = await sol();
  const live = (await schedule(scorer)).myMatches!.find(({ matchID }) => matchID === 170221)!;
  const before = await ballsOf(live.matchID);
  const last = before.at(-1)!;
  // With ball id 0 and a new client id the copy is added behind the last ball instead of replacing
  // it. The count must grow by exactly one, so the match may no longer add balls by itself.
  await save(scorer, live.matchID, [{ ...last, ballId: 0, clientId: newId(), runs: 6, isSix: true }]);
  const after = await ballsOf(live.matchID);
  assert.deepEqual([after.length, after.at(-1)!.runs], [before.length + 1, 6]);

  const told = await ask<BallByBallRecord>('league/getBallByBall.do', { clubId: CLUB, matchId: live.matchID });
  assert.equal(told.matchInfo.isComplete, 0);
});

test('a practice match whose reply was lost is made once, and a new one after its first ball', async () => {
  const scorer = { ...(await sol()), clubId: 9300 };
  const [ann, bea, cat, dan] = (
    await ask<{ playerID: number }[]>('league/getAllPlayerByClub.do', { clubId: 9300 })
  ).map(({ playerID }) => playerID);
  // Each call of `create` sends this same object, typed player and temporary id included. That
  // sameness is what lets the service take a repeat for a lost reply.
  const setup = {
    team1Players: [ann, bea],
    team1NewPlayers: [{ playerID: 1800000000000, firstName: 'Ira', lastName: 'Moss' }],
    team1Name: 'Team 1',
    team2Players: [cat, dan],
    team2NewPlayers: [],
    team2Name: 'Team 2',
    team1Captain: 1800000000000,
    overs: 5,
  };
  const create = (change = {}) =>
    ask<number>('league/saveSetupLiveScoringDataPhonePractice.do', { ...scorer }, { ...setup, ...change });
  const matchId = await create();
  assert.equal(await create(), matchId);
  // Other facts mean another match, even though the first has not begun.
  assert.notEqual(await create({ overs: 6 }), matchId);
  const { players1 } = await ask<LiveMatchInfoRecord>('league/getLiveMatchInfo.do', { clubId: 9300, matchId });
  assert.equal(Object.values(players1)[2], 'Ira Moss');

  await save(scorer, matchId, [
    { clientId: newId(), inningsNumber: 1, ballType: 'Good Ball', batsman: ann, bowler: cat },
  ]);
  // Once a ball is bowled, the same set-up no longer counts as a repeat: the same friends are
  // starting another game.
  assert.notEqual(await create(), matchId);
});
