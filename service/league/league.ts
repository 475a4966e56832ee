/*
 * Gives the current state of the seasons by laying stored changes over a generated programme.
 * Fixtures are merged from both on each call, and matches are found through the fixtures that have
 * a matchId. A match's record is read once and kept, and a live match is then cut to the balls
 * bowled so far. The season is rebuilt when the day or the live state changes, so it has to be
 * read through currentSeason().
 */
import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import { ballsPerOver } from '../../src/app/cricket/series.ts';
import type { Collection, Store } from '../store.ts';
import { isoDay } from './dates.ts';
import { LiveClock } from './live-clock.ts';
import type { LeagueMatch } from './match.ts';
import { type Fixture, type LiveSince, type Season, seasonOf } from './programme.ts';
import { ballRecords, type MatchRecord, readMatchRecord } from './match-files.ts';
import { SERIES, type Series } from './series.ts';
import { findPlayer, findTeam, type Player, type Team } from './teams.ts';

/**
 * The part of a match that stays the same. Its balls and whether it has ended are added on each
 * request.
 */
type Match = Omit<LeagueMatch, 'balls' | 'lastBall' | 'ended'>;

/** The seasons as they stand now: the programme, what was written to it, and the matches. */
export class League {
  /**
   * By fixtureId: a whole fixture that replaces the planned one, or a mark that it is gone.
   */
  private readonly changes: Collection<Fixture | { fixtureId: number; deleted: true }>;
  private readonly photos: Collection<[playerId: number, path: string]>;
  private readonly clock: LiveClock;
  /**
   * Matches by id with the balls of the whole record, also for a live match, whose later balls
   * must not leave this class before their time.
   */
  private readonly played = new Map<number, { match: Match; balls: BallRecord[] }>();
  /**
   * "" equals no real state, so the first request builds the season.
   */
  private state = '';
  private season!: Season;

  constructor(store: Store) {
    this.changes = store.collection('fixture');
    this.photos = store.collection('photo');
    this.clock = new LiveClock(store);
    // The paths are stored but the players are built in code, so the photos have to be put back at
    // each start.
    for (const [playerId, path] of this.photos.all()) {
      const player = findPlayer(playerId);
      if (player) player.photo = path;
    }
  }

  setPhoto(player: Player, path: string): void {
    // Both are needed: the stored path survives a restart, and the player object serves the
    // requests until then.
    this.photos.set(player.playerId, [player.playerId, path]);
    player.photo = path;
  }

  series(clubId: number): Series[] {
    return SERIES.filter((series) => series.clubId === clubId);
  }

  findSeries(leagueId: number): Series | undefined {
    return SERIES.find((series) => series.leagueId === leagueId);
  }

  fixtures(leagueId: number): Fixture[] {
    // A change hides the planned fixture with the same id. If it is a deletion it is then dropped
    // itself, so neither remains.
    const changes = new Map(this.changes.all().map((fixture) => [fixture.fixtureId, fixture]));
    const planned = this.currentSeason().fixtures.filter((fixture) => !changes.has(fixture.fixtureId));
    const written = [...changes.values()].filter((fixture): fixture is Fixture => !('deleted' in fixture));
    // By day, and by id within a day. matches() relies on this order when it reverses the list.
    return [...planned, ...written]
      .filter((fixture) => fixture.leagueId === leagueId)
      .sort((a, b) => a.day.localeCompare(b.day) || a.fixtureId - b.fixtureId);
  }

  fixture(fixtureId: number): Fixture | undefined {
    return SERIES.flatMap(({ leagueId }) => this.fixtures(leagueId)).find((fixture) => fixture.fixtureId === fixtureId);
  }

  saveFixture(fixture: Fixture): void {
    this.changes.set(fixture.fixtureId, fixture);
  }

  nextFixtureId(): number {
    // The first new fixture gets 900001. Deletion marks count too, so the id of a deleted fixture
    // isn't handed out again.
    return Math.max(900_000, ...this.changes.all().map((fixture) => fixture.fixtureId)) + 1;
  }

  deleteFixture(fixtureId: number): void {
    // A mark instead of a removal, because without an entry a planned fixture would show up again.
    this.changes.set(fixtureId, { fixtureId, deleted: true });
  }

  /** The newest first; a match that is being played before all others. */
  matches(leagueId: number): LeagueMatch[] {
    // Fixtures without a match are skipped, as are those whose match can't be found. The list is
    // fresh, so it may be reversed in place.
    return this.fixtures(leagueId)
      .filter((fixture) => fixture.matchId)
      .reverse()
      .flatMap((fixture) => this.match(fixture.matchId) ?? []);
  }

  /** Of all series that everybody may see, the newest first. */
  clubMatches(clubId: number): LeagueMatch[] {
    return this.series(clubId)
      .filter(({ hideSeries }) => !hideSeries)
      .flatMap(({ leagueId }) => this.matches(leagueId))
      .sort((a, b) => b.fixture.day.localeCompare(a.fixture.day));
  }

  match(matchId: number): LeagueMatch | undefined {
    const plan = this.currentSeason().matches.find(({ fixture }) => fixture.matchId === matchId);
    if (!plan) return undefined;
    const { series } = plan;
    // The changed fixture is what callers see, so a new day or ground shows at once, though the
    // match itself is cached.
    const fixture = this.changes.get(plan.fixture.fixtureId) ?? plan.fixture;
    if ('deleted' in fixture) return undefined;
    let played = this.played.get(matchId);
    if (!played) {
      const record = readMatchRecord(plan.record);
      // Built from the planned fixture and not the changed one, so the teams and sides stay those
      // that the record was made for.
      const match = matchFrom(record, plan.fixture, series);
      const sides = match.sides.map((side) => side.map((player) => player.playerId)) as [number[], number[]];
      played = { match, balls: ballRecords(record, { seriesType: series.seriesType, sides, matchId }) };
      this.played.set(matchId, played);
    }
    const { match, balls } = played;
    if (!plan.liveSince) return { ...match, fixture, balls, ended: true };
    return { ...match, fixture, ended: false, ...this.clock.soFar(matchId, balls, plan.liveSince) };
  }

  /** The same until the day ends or a live match begins. */
  private currentSeason(): Season {
    const now = new Date();
    const live: LiveSince = new Map();
    for (const series of SERIES) {
      if (series.live) live.set(series, this.clock.start(series.leagueId, series.live.balls));
    }
    // One string from today's date and the value of each live series. A difference in any of them
    // means a new season.
    const state = [isoDay(now), ...live.values()].join();
    if (this.state !== state) {
      this.state = state;
      this.season = seasonOf(now, live);
    }
    return this.season;
  }
}

function matchFrom(record: MatchRecord, fixture: Fixture, series: Series): Match {
  const home = findTeam(fixture.teamOne)!;
  const away = findTeam(fixture.teamTwo)!;
  // An odd fixtureId puts the home team first, an even one the visitors. The first of the two bats
  // first, which is why a toss won with the decision to bat belongs to teams[0] and any other to
  // teams[1].
  const teams: [Team, Team] = fixture.fixtureId % 2 ? [home, away] : [away, home];
  const sides: [Player[], Player[]] = [eleven(teams[0], fixture), eleven(teams[1], fixture)];
  // A target with fewer overs than the series allows marks a shortened chase: 15 overs where the
  // series has 20. A series with 0 overs has no limit and so is never revised.
  const chase = record.innings[1]?.target;
  return {
    matchId: fixture.matchId,
    fixture,
    series,
    teams,
    sides,
    tossWon: record.toss.decision === 'bat' ? teams[0] : teams[1],
    rules: {
      seriesType: series.seriesType,
      ballsPerOver: ballsPerOver(series.seriesType),
      overs: series.overs || undefined,
      players: [11, 11],
      followOn: record.innings[2]?.batting === record.innings[1]?.batting,
      revised: chase && chase.overs < series.overs ? { target: chase.runs, overs: chase.overs } : undefined,
    },
  };
}

/** Three of the squad have the day off, never the captain. */
function eleven(team: Team, { fixtureId }: Fixture): Player[] {
  const others = team.squad.filter((player) => player.playerId !== team.captain);
  // Depends on the fixtureId alone, so a match keeps its sides. With 13 others, fixture 3 rests
  // those at 2, 6 and 11, and eleven of the 14 remain, in squad order.
  const resting = new Set([0, 4, 9].map((step) => others[(fixtureId * 5 + step) % others.length]));
  return team.squad.filter((player) => !resting.has(player));
}
