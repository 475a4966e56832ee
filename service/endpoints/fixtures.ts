/*
 * Answers requests about the fixtures of a league and about the notifications that a device wants
 * for them. A handler takes its parameters from the call and returns the reply or throws a
 * Refusal. Fixtures are read and changed through call.league, and their lists go through
 * records(), which applies the limit and adds the series. Handlers that change fixtures ask for an
 * admin first and reach existing ones through ownFixture(). The push settings lie in a collection
 * of the store, with one entry for each key from pushKey().
 */
import type { FixtureRecord, SchedulesReply } from '../../src/app/services/records/matches.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { isoDay } from '../league/dates.ts';
import { fixtureRecord } from '../league/fixture-records.ts';
import type { Fixture } from '../league/programme.ts';

/** What a device wants to be told of a fixture or match. */
interface PushSettings {
  device: string;
  fixtureId: number;
  matchId: number;
  /**
   * Looked up when the settings are saved, so that the entries of a device can later be filtered
   * by league.
   */
  leagueId: number;
  /**
   * Names such as WICKETS, MILESTONES or OVERS_5.
   */
  wanted: string[];
}

const ADMIN_ONLY = 'Only Admin can create Fixtures';

export const FIXTURES: Endpoints = {
  getAllScheduleApi: (call) => {
    const team = call.id('teamId');
    // Without a team all fixtures of the league stay in.
    const fixtures = call.league
      .fixtures(call.id('league'))
      .filter(({ teamOne, teamTwo }) => !team || teamOne === team || teamTwo === team);
    // The limit applies to each list on its own. Past fixtures are reversed before they are cut,
    // so a limit of 5 keeps the last five in the league's order.
    return {
      upcomingFixtures: records(call, fixtures.filter(isAhead)),
      pastFixtures: records(call, fixtures.filter((fixture) => !isAhead(fixture)).reverse()),
    } satisfies SchedulesReply;
  },

  getSchedule: (call) => {
    const visible = call.league.series(call.clubId).filter(({ hideSeries }) => !hideSeries);
    const fixtures = visible.flatMap(({ leagueId }) => call.league.fixtures(leagueId)).filter(isAhead);
    // Days are written as year-month-day with leading zeros, so comparing them as text gives their
    // order in time. The sorting comes before the limit, which therefore keeps the earliest days
    // of all series.
    return records(
      call,
      fixtures.sort((a, b) => a.day.localeCompare(b.day)),
    );
  },

  'POST createUpdateFixtureAPI': (call) => {
    call.admin(ADMIN_ONLY);
    const fixture = readFixture(call);
    call.league.saveFixture(fixture);
    return success({ fixtureId: fixture.fixtureId });
  },

  deleteFixtureAPI: (call) => {
    call.admin();
    // A fixture of another club gets the same refusal as one that doesn't exist.
    const fixture = ownFixture(call, call.id('fixtureId'));
    if (!fixture) throw new Refusal('There is no such fixture.');
    call.league.deleteFixture(fixture.fixtureId);
    return success();
  },

  getFixturesWithNotifications: (call) =>
    success(
      pushSettings(call)
        .all()
        .filter(({ device, leagueId }) => device === call.text('deviceToken') && leagueId === call.id('leagueId'))
        .map(({ fixtureId }) => fixtureId),
    ),

  getPushSettings: (call) =>
    success((pushSettings(call).get(pushKey(call))?.wanted ?? []).map((notificationType) => ({ notificationType }))),

  'POST savePushSettings': (call) => {
    const [fixtureId, matchId, overs] = [call.id('fixtureId'), call.id('matchId'), call.id('overs')];
    // With wickets "true" and overs 5 this is WICKETS and OVERS_5. Overs of 0 add nothing.
    const wanted = [
      ...(call.text('wickets') === 'true' ? ['WICKETS'] : []),
      ...(call.text('milestones') === 'true' ? ['MILESTONES'] : []),
      ...(overs ? [`OVERS_${overs}`] : []),
    ];
    // The settings may belong to a fixture or to a match; the match is looked up only if the
    // fixture gives no league.
    const leagueId = call.league.fixture(fixtureId)?.leagueId ?? call.league.match(matchId)?.series.leagueId;
    if (!leagueId) throw new Refusal('There is no such match.');
    // When nothing is wanted any more, the entry is removed and not kept with an empty list.
    if (wanted.length) {
      pushSettings(call).set(pushKey(call), { device: call.text('deviceToken'), fixtureId, matchId, leagueId, wanted });
    } else pushSettings(call).delete(pushKey(call));
    return success();
  },
};

function records(call: Call, fixtures: Fixture[]): FixtureRecord[] {
  // A limit of 0 becomes undefined, with which slice returns the whole list; slice(0, 0) would
  // return none. The series of each fixture must exist.
  return fixtures
    .slice(0, call.id('limit') || undefined)
    .map((fixture) => fixtureRecord(fixture, call.league.findSeries(fixture.leagueId)!));
}

/** Not being played yet. */
function isAhead({ day, matchId }: Fixture): boolean {
  // Today's fixture is still ahead as long as it has no match. One from yesterday is past, even if
  // it was never played.
  return day >= isoDay(new Date()) && !matchId;
}

function pushSettings(call: Call) {
  return call.services.store.collection<PushSettings>('push settings');
}

function pushKey(call: Call): string {
  // As JSON the parts stay apart: simply joined, the ids 1 and 23 would give the same key as 12
  // and 3.
  return JSON.stringify([call.text('deviceToken'), call.id('fixtureId'), call.id('matchId')]);
}

/** An admin's right ends at his own club. */
function ownFixture(call: Call, fixtureId: number): Fixture | undefined {
  const fixture = call.league.fixture(fixtureId);
  return fixture && call.league.findSeries(fixture.leagueId)?.clubId === call.clubId ? fixture : undefined;
}

function readFixture(call: Call): Fixture {
  const sent = call.json() as Record<string, unknown> | null;
  // Accepts 12 as well as "12". What is missing or no number becomes 0, which below means "none".
  const number = (key: string) => Number.parseInt(String(sent?.[key]), 10) || 0;
  const text = (key: string) => (typeof sent?.[key] === 'string' ? sent[key] : '');

  const series = call.league.findSeries(number('leagueId'));
  // An unknown series has no clubId and is refused here too.
  if (series?.clubId !== call.clubId) throw new Refusal('Please choose a series.');
  // The month comes first: 4/7/2030 is stored as 2030-04-07, the form that isAhead() and the
  // sorting rely on.
  const [, month, day, year] = /^(\d\d?)\/(\d\d?)\/(\d{4})$/.exec(text('date')) ?? [];
  if (!month || !day || !year) throw new Refusal('Please choose a date.');

  const before = ownFixture(call, number('fixtureId'));
  if (number('fixtureId') && !before) throw new Refusal('There is no such fixture.');
  // The earlier fixture comes first, so that the fields sent replace its own while its id, umpires
  // and match are kept. A new one gets the next id and no match.
  return {
    ...(before ?? { fixtureId: call.league.nextFixtureId(), umpires: [], matchId: 0 }),
    leagueId: series.leagueId,
    teamOne: number('teamOne'),
    teamTwo: number('teamTwo'),
    matchType: text('matchType') || 'l',
    day: [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-'),
    time: text('time'),
    groundId: number('groundId'),
  };
}
