import { isDeepStrictEqual } from 'node:util';
import type { FixtureRecord, SchedulesReply } from '../../src/app/records/matches.ts';
import { type Call, type Endpoints, Refusal, success } from '../http/call.ts';
import { LEAGUE } from '../league/clubs.ts';
import { byMoment, dayFrom, longDate, mondayOf } from '../league/dates.ts';
import { fixtureRecord } from '../league/fixture-records.ts';
import { resultRecord } from '../league/match-records.ts';
import { hasBegun, type LeagueMatch } from '../league/match.ts';
import { chosenWinner } from '../league/outcome.ts';
import { type Fixture, umpiresOf } from '../league/programme.ts';
import type { Series } from '../league/series.ts';
import { availability } from './availability.ts';

/** The push messages that a device gets about a fixture and its match. */
interface PushSettings {
  device: string;
  fixtureId: number;
  leagueId: number;
  wanted: string[];
}

const ADMIN_ONLY = 'Only Admin can create Fixtures';

export const FIXTURES: Endpoints = {
  getAllScheduleApi: (call) => {
    const team = call.id('teamId');
    const fixtures = call.league
      .fixtures(call.id('league'))
      .filter(({ teamOne, teamTwo }) => !team || teamOne === team || teamTwo === team);
    const isOver = (fixture: Fixture) => call.league.stageOf(fixture) === 'over';
    return {
      upcomingFixtures: records(
        call,
        fixtures.filter((fixture) => !isOver(fixture)),
      ),
      pastFixtures: records(call, fixtures.filter(isOver).reverse()),
    } satisfies SchedulesReply;
  },

  getSchedule: (call) => {
    const visible = call.league.series(call.clubId).filter(({ hideSeries }) => !hideSeries);
    return records(call, ahead(call, visible).sort(byMoment));
  },

  /** A player's fixtures of all his clubs. Only he sees them, since they tell when he can't play. */
  getPlayerSchedules: (call) => {
    const playerId = call.id('playerId');
    if (call.signedIn().playerId !== playerId) throw new Refusal('Only the player himself can see this.');
    const teams = call.league.roster.teamsOf(playerId);
    const rings = new Set(fixturesThatRing(call).map(({ fixtureId }) => fixtureId));
    const fixtures = ahead(call, call.league.allSeries())
      .filter(({ teamOne, teamTwo }) => teams.includes(teamOne) || teams.includes(teamTwo))
      .sort(byMoment);
    return success(
      grouped(call, fixtures, (fixture, clubId, clubName) => ({
        ...fixtureRecord(call.league, fixture),
        clubId,
        clubName,
        ...availability(call, fixture, playerId),
        isNotification: rings.has(fixture.fixtureId) ? 1 : 0,
      })),
    );
  },

  getPlayerMatches: (call) => {
    const playerId = call.id('playerId');
    const matches = call.league
      .allSeries()
      .flatMap(({ leagueId }) => call.league.matches(leagueId))
      .filter((match) => hasPlayed(call, match, playerId))
      .sort((a, b) => byMoment(b.fixture, a.fixture));
    const byFixture = new Map(matches.map((match) => [match.fixture, match]));
    return success(
      grouped(call, [...byFixture.keys()], (fixture, clubID, clubName) => ({
        ...resultRecord(byFixture.get(fixture)!),
        clubID,
        clubName,
      })),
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
    const { fixtureId, matchId } = call.fixture();
    const match = call.league.match(matchId);
    const isWrittenDown = match?.ended && !match.balls.length;
    if (match && hasBegun(match) && !isWrittenDown) {
      throw new Refusal("This match has begun. It can't be deleted any more.");
    }
    if (isWrittenDown && chosenWinner(match) !== -2) {
      throw new Refusal('This match has a result. Choose "Match will be rescheduled" in its summary first.');
    }
    // The toss and balls of this match may still wait on a phone without a network.
    if (match?.scorer) throw new Refusal('This match is set up for scoring. Its scorer has to end his session first.');
    call.league.deleteFixture(fixtureId);
    return success();
  },

  getFixturesWithNotifications: (call) =>
    success(
      fixturesThatRing(call)
        .filter(({ leagueId }) => leagueId === call.id('leagueId'))
        .map(({ fixtureId }) => fixtureId),
    ),

  getPushSettings: (call) =>
    success((pushSettings(call).get(pushKey(call))?.wanted ?? []).map((notificationType) => ({ notificationType }))),

  'POST savePushSettings': (call) => {
    const [fixtureId, overs] = [fixtureToRing(call), call.id('overs')];
    const wanted = [
      ...(call.text('wickets') === 'true' ? ['WICKETS'] : []),
      ...(call.text('milestones') === 'true' ? ['MILESTONES'] : []),
      ...(overs ? [`OVERS_${overs}`] : []),
    ];
    const leagueId = call.league.fixture(fixtureId)?.leagueId;
    if (!leagueId) throw new Refusal('There is no such match.');
    if (wanted.length) {
      pushSettings(call).set(pushKey(call), { device: call.text('deviceToken'), fixtureId, leagueId, wanted });
    } else pushSettings(call).delete(pushKey(call));
    return success();
  },
};

/** When only the result was written down, all players whom both teams had then count as having played. */
function hasPlayed({ league }: Call, { matchId, sides, teams }: LeagueMatch, playerId: number): boolean {
  if (sides.some((side) => side.length)) return sides.flat().includes(playerId);
  const squads = league.scored.get(matchId)?.squads ?? teams.flatMap(({ squad }) => squad);
  return squads.includes(playerId);
}

/**
 * In groups by week or, when the app asks for "Club", by series: "1-Week of Mon 4 Jan 2027", "2-Two‑Day Cup". A player of
 * several clubs sees the club's name too.
 */
function grouped<Item>(
  call: Call,
  fixtures: readonly Fixture[],
  record: (fixture: Fixture, clubId: number, clubName: string) => Item,
): Record<string, Item[]> {
  const clubOf = ({ leagueId }: Fixture) => call.league.clubs.get(call.league.findSeries(leagueId)!.clubId);
  const hasClubs = new Set(fixtures.map(clubOf)).size > 1;
  const titleOf = (fixture: Fixture) => {
    if (call.text('filterType') !== 'Club') return `Week of ${longDate(mondayOf(fixture.day))}`;
    const { name } = call.league.findSeries(fixture.leagueId)!;
    return hasClubs ? `${clubOf(fixture)?.name}: ${name}` : name;
  };
  // The app ends the title at the next hyphen, so the title itself gets another kind.
  const groups = [...Map.groupBy(fixtures, (fixture) => titleOf(fixture).replaceAll('-', '\u2011'))];
  return Object.fromEntries(
    groups.map(([title, list], index) => [
      `${index + 1}-${title}`,
      list.map((fixture) => record(fixture, clubOf(fixture)?.clubId ?? 0, clubOf(fixture)?.name ?? '')),
    ]),
  );
}

function records(call: Call, fixtures: readonly Fixture[]): FixtureRecord[] {
  return fixtures.slice(0, call.id('limit') || undefined).map((fixture) => fixtureRecord(call.league, fixture));
}

/** The fixtures that are still to be played. */
function ahead({ league }: Call, series: Series[]): Fixture[] {
  const fixtures = series.flatMap(({ leagueId }) => league.fixtures(leagueId));
  return fixtures.filter((fixture) => league.stageOf(fixture) === 'ahead');
}

function pushSettings(call: Call) {
  return call.store.collection<PushSettings>('push settings');
}

/** The reminders that are set on the phone that asks. */
function fixturesThatRing(call: Call): PushSettings[] {
  const device = call.text('deviceToken');
  return pushSettings(call)
    .all()
    .filter((settings) => device && settings.device === device);
}

/** A match has the bell of its fixture, so that a bell that is set the day before also rings during the match. */
function fixtureToRing(call: Call): number {
  return call.id('fixtureId') || (call.league.match(call.id('matchId'))?.fixture.fixtureId ?? 0);
}

/** The 0 is there because stored leagues have it. */
function pushKey(call: Call): string {
  return JSON.stringify([call.text('deviceToken'), fixtureToRing(call), 0]);
}

function readFixture(call: Call): Fixture {
  const sent = call.posted();
  const series = call.league.findSeries(sent.id('leagueId'));
  if (series?.clubId !== call.clubId) throw new Refusal('Please choose a series.');
  const [teamOne, teamTwo] = [sent.id('teamOne'), sent.id('teamTwo')];
  const known = call.league.fixture(sent.id('fixtureId'));
  // A team that has left the series since then stays in its matches.
  const plays = (team: number) =>
    !team || series.teams.includes(team) || team === known?.teamOne || team === known?.teamTwo;
  if (!plays(teamOne) || !plays(teamTwo)) throw new Refusal('Please choose teams of this series.');
  if (teamOne && teamOne === teamTwo) throw new Refusal('Please choose two teams.');
  const day = dayFrom(sent.text('date'));
  if (!day) throw new Refusal('Please choose a date.');

  const plan = {
    leagueId: series.leagueId,
    teamOne,
    teamTwo,
    matchType: sent.text('matchType') || 'l',
    day,
    time: sent.text('time'),
    groundId: sent.id('groundId'),
  };
  const before = sent.id('fixtureId') ? call.fixture(sent.id('fixtureId')) : sentBefore(call, plan);
  if (!before) return { ...newFixture(call), ...plan };
  const others = before.leagueId !== plan.leagueId || before.teamOne !== teamOne || before.teamTwo !== teamTwo;
  if (before.matchId && others)
    throw new Refusal("This match has begun. Its series and teams can't be changed any more.");

  // A match that will be played again gets a new date or time, and can then be set up again.
  const isMoved = before.day !== day || before.time !== plan.time;
  const match = isMoved ? call.league.match(before.matchId) : undefined;
  const again = call.league.fixtures(plan.leagueId).find(({ repeats }) => repeats === before.fixtureId);
  if (!match || chosenWinner(match) !== -2 || again?.matchId) return { ...before, ...plan };
  if (!match.balls.length) return { ...before, ...plan, matchId: 0 };
  // What was played of it stays in the results, on its day; the new date and time are those of another fixture.
  return { ...(again ?? newFixture(call)), ...plan, repeats: before.fixtureId };
}

type Plan = Omit<Fixture, 'fixtureId' | 'umpires' | 'matchId' | 'repeats' | 'added'>;

/** In milliseconds. */
const MINUTE = 60_000;

/**
 * The same fixture, when it is there already: its reply was lost, so the app sends it again. Two teams can't play each
 * other twice at the same time. Without a time they may play twice on one day, so only a fixture of the last minute
 * counts. Once it has a match, somebody wants a second one.
 */
function sentBefore({ league }: Call, plan: Plan): Fixture | undefined {
  if (!plan.teamOne || !plan.teamTwo) return undefined;
  const isRecent = ({ added = 0 }: Fixture) => Date.now() - added < MINUTE;
  return league
    .fixtures(plan.leagueId)
    .filter((fixture) => !fixture.matchId && (plan.time || isRecent(fixture)))
    .find((fixture) => isDeepStrictEqual({ ...fixture, ...plan }, fixture));
}

function newFixture(call: Call) {
  const fixtureId = call.store.newId();
  const umpires = call.clubId === LEAGUE ? umpiresOf(fixtureId) : [];
  return { fixtureId, umpires, matchId: 0, added: Date.now() };
}
