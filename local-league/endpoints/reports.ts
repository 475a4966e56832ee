/*
 * Keeps the reports that umpires and captains write about a match, and fills the umpires' form
 * with what the league knows already. Both kinds are saved as collections in the store, but under
 * different keys: one umpire report for each fixture, one captain's report for each pair of match
 * and user. Each handler first finds its fixture or key, and that step also refuses users who have
 * no part in the match. What is posted passes through `report` and then through a list of known
 * names before it is saved.
 */
import { ballsToOvers } from '../../src/app/cricket/overs.ts';
import { getSeriesType } from '../../src/app/cricket/series.ts';
import type {
  CaptainMatchReportRecord,
  UmpireMatchReportAnswers,
  UmpireMatchReportRecord,
} from '../../src/app/records/reports.ts';
import { type Call, type Endpoints, Refusal, valuesOf } from '../http/call.ts';
import { longDate } from '../league/dates.ts';
import { findGround } from '../league/grounds.ts';
import { counters } from '../league/match-records.ts';
import type { LeagueMatch } from '../league/match.ts';
import { resultText } from '../league/outcome.ts';
import { pointsOf } from '../league/points-table.ts';
import type { Fixture } from '../league/programme.ts';
import type { Team } from '../league/teams.ts';
import { isAdmin } from '../sessions.ts';

/**
 * Compared with the length of the whole body as it arrived, so names that are dropped later count
 * too.
 */
const LARGEST_REPORT = 100_000;

/**
 * The names that may be saved from an umpire's report. The stored answers are laid over the
 * league's own facts on reading, so a name added here that is also a fact would hide that fact.
 */
const UMPIRES_ANSWERS = [
  ...['asses', 'asses1', 'asses2', 'asses3', 'asses4', 'asses5', 'asses6', 'asses7', 'otherMatters', 'groundCondition'],
  ...['innings1', 'innings2', 'interval1', 'interval2', 'Allowances1', 'Allowances2', 'interrupt1', 'interrupt2'],
  'incidents',
];

/** All answers are texts, the marks too. */
const CAPTAINS_ANSWERS = [
  ...(['matchDate', 'matchType', 'seriesName', 'matchLocation', 'cTeamName', 'cName', 'cEmail', 'cPhone'] as const),
  ...(['u1Name', 'u1FeedBack', 'u1Asses', 'u1Asses1', 'u1Asses2', 'u1Asses3'] as const),
  ...(['u2Name', 'u2FeedBack', 'u2Asses', 'u2Asses1', 'u2Asses2', 'u2Asses3'] as const),
  ...(['rating', 'scorerFeedBack', 'venueFeedBack', 'otherFeedBacks'] as const),
];

export const REPORTS: Endpoints = {
  /** What the league knows of the match, together with the answers of its umpires. */
  'app/scorecard/getUmpireMatchReport': (call) => {
    const fixture = umpiredFixture(call);
    // Undefined until a report has been saved; spreading it then adds nothing, and the form shows
    // the facts alone.
    const answers = umpireReports(call).get(fixture.fixtureId);
    // The order matters: later spreads win, so the saved answers come last.
    return { ...fixtureFacts(call, fixture), ...matchFacts(call, call.league.match(fixture.matchId)), ...answers };
  },

  'POST app/scorecard/saveUmpireMatchReport': (call) => {
    const fixture = umpiredFixture(call);
    const answers = Object.entries(report(call)).filter(([key]) => UMPIRES_ANSWERS.includes(key));
    // Replaces the earlier report as a whole. An answer left out this time is gone, and two
    // umpires of one fixture write to the same report.
    umpireReports(call).set(fixture.fixtureId, Object.fromEntries(answers));
    return 'SUCCESS';
  },

  /** Each captain has a report of his own; null until he has written one. */
  'app/scorecard/getCaptainMatchReport': (call) => captainReports(call).get(captainKey(call)) ?? null,

  'POST app/scorecard/saveCaptainMatchReport': (call) => {
    const sent = valuesOf(report(call));
    // Goes through the list and not through what was sent, so unknown names are dropped and each
    // listed name gets an entry.
    const answers = CAPTAINS_ANSWERS.map((name) => [name, sent.text(name)]);
    const texts = Object.fromEntries(answers) as Record<(typeof CAPTAINS_ANSWERS)[number], string>;
    captainReports(call).set(captainKey(call), { matchId: call.id('matchId'), ...texts });
    return 'SUCCESS';
  },
};

function report(call: Call): object {
  const sent = call.json();
  // An array and null are objects to `typeof`, so both need a test of their own.
  if (!sent || typeof sent !== 'object' || Array.isArray(sent)) throw new Refusal('The request could not be read.');
  if (call.request.body.length > LARGEST_REPORT) throw new Refusal('This report is too long.');
  return sent;
}

function umpireReports(call: Call) {
  return call.store.collection<Partial<UmpireMatchReportAnswers>>('umpire report');
}

function captainReports(call: Call) {
  return call.store.collection<CaptainMatchReportRecord>('captain report');
}

/** A fixture, for its umpires and the league's admin only. */
function umpiredFixture(call: Call): Fixture {
  const user = call.signedIn();
  // A fixture can be named directly or through its match; the fixture's id goes first.
  const fixture = call.id('fixtureId') ? call.fixture() : call.match().fixture;
  if (!fixture.umpires.some(({ userId }) => userId === user.userId) && !isAdmin(user, call.clubId)) {
    throw new Refusal('Only the umpires of this match can do this.');
  }
  return fixture;
}

function captainKey(call: Call): string {
  const { userId, playerId } = call.signedIn();
  const { matchId, teams } = call.match();
  // A user without a player has the id 0, which must not match a team whose captain is 0.
  const isCaptain = playerId && teams.some(({ captain }) => captain === playerId);
  if (!isCaptain && !isAdmin(call.signedIn(), call.clubId)) {
    throw new Refusal('Only the captains of this match can do this.');
  }
  // User 7 in match 12 has the key "12 7". An admin therefore gets a report of his own and doesn't
  // open a captain's.
  return `${matchId} ${userId}`;
}

function fixtureFacts(call: Call, fixture: Fixture): UmpireMatchReportRecord {
  const { roster } = call.league;
  const [one, two] = [roster.team(fixture.teamOne), roster.team(fixture.teamTwo)];
  // Whoever led the side in this match is the one whom the umpire rates.
  const teams = call.league.match(fixture.matchId)?.teams ?? [];
  // `||` and not `??`, since 0 means that no captain is set: the match's captain, else the team's,
  // else 0.
  const captainOf = (team?: Team) =>
    roster.fullName(teams.find(({ teamId }) => teamId === team?.teamId)?.captain || (team?.captain ?? 0));
  const [umpire1, umpire2] = fixture.umpires;
  const email = (userId = 0) => call.sessions.users.get(userId)?.email;
  return {
    // The names and values that the captain's report uses.
    division: getSeriesType(call.league.findSeries(fixture.leagueId)?.seriesType),
    venue: findGround(fixture.groundId)?.name,
    matchDate: longDate(fixture.day),
    scheduleTime: fixture.time,
    matchType: fixture.matchType,
    team1Name: one?.name,
    teamOneCaptain: captainOf(one),
    team2Name: two?.name,
    teamTwoCaptain: captainOf(two),
    umpire1Name: umpire1?.name,
    umpire1Email: email(umpire1?.userId),
    umpire2Name: umpire2?.name,
    umpire2Email: email(umpire2?.userId),
  };
}

function matchFacts(call: Call, match: LeagueMatch | undefined): UmpireMatchReportRecord {
  if (!match) return {};
  const { fixture, rules, teams } = match;
  // Overs cut in the first innings may be missing from `rules.overs` already, so `lost` is added
  // back for `oversReduced`: 40 overs, 10 lost and 40 revised make 40 + 10 - 40 = 10.
  const { lost = 0 } = call.league.scored.get(match.matchId) ?? {};
  const score = counters(match);
  const overs = (batting: 1 | 2) => ballsToOvers(score[`t${batting}_1balls`] ?? 0, rules.ballsPerOver);
  const total = (teamId: number) => {
    // The counters call the side that batted first t1. If the fixture's team one batted second,
    // its runs are t2_1total + t2_2total, say 180 + 95 = 275.
    const side = teams[0].teamId === teamId ? 't1' : 't2';
    return (score[`${side}_1total`] ?? 0) + (score[`${side}_2total`] ?? 0);
  };
  const scorer = call.sessions.users.get(match.scorer);
  return {
    scorerName: scorer && `${scorer.fName} ${scorer.lName}`,
    scorerEmail: scorer?.email,
    tossWon: match.tossWon?.name,
    dlsUsed: rules.revised ? 'Yes' : 'No',
    // Overs belong to the first and second innings; runs and points belong to team one and two, whichever of them
    // batted first.
    teamOneOvers: overs(1),
    teamOneTotal: total(fixture.teamOne),
    teamOnePoints: pointsOf(match, fixture.teamOne),
    teamTwoOvers: overs(2),
    teamTwoTotal: total(fixture.teamTwo),
    teamTwoPoints: pointsOf(match, fixture.teamTwo),
    result: resultText(match),
    oversReduced: rules.revised && Number(rules.overs) + lost - Number(rules.revised.overs),
    revisedTarget: rules.revised?.target || undefined,
  };
}
