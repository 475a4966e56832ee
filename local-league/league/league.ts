import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { MatchRules } from '../../src/app/cricket/match-rules.ts';
import { ballsPerOver } from '../../src/app/cricket/series.ts';
import { Records, remember } from '../records.ts';
import type { Collection, Store } from '../store.ts';
import { type Club, FIRST_CLUBS } from './clubs.ts';
import { byMoment, isoDay } from './dates.ts';
import { LiveClock } from './live-clock.ts';
import { ballRecords, type MatchRecord, readMatchRecord } from './match-files.ts';
import { hasBegun, isLive, type LeagueMatch } from './match.ts';
import { endNow, hasEnded, saidBefore } from './outcome.ts';
import { type Fixture, type PlannedMatch, type Programme, programmeOf } from './programme.ts';
import { Roster } from './roster.ts';
import { type MatchEntry, ScoredMatches, type StoredMatch } from './scored-matches.ts';
import { isTooSmallFor, SEASONS, type Series } from './series.ts';
import { FIRST_TEAMS, type Team } from './teams.ts';

/** The user who scores the matches that play by themselves. */
const SOL = 2;

type Played = Pick<LeagueMatch, 'sides' | 'rules' | 'balls'> & { teams: [number, number]; tossWon: number };

/**
 * All series, fixtures and matches as they are now: the invented programme with everything that people have changed and
 * added.
 */
export class League {
  readonly roster: Roster;
  readonly clubs: Records<Club>;
  readonly scored: ScoredMatches;
  private readonly store: Store;
  private readonly seriesRecords: Records<Series>;
  private readonly fixtureRecords: Records<Fixture>;
  /** The players whom a captain has chosen, by fixture and team. */
  private readonly elevens: Collection<number[]>;
  private readonly clock: LiveClock;
  private readonly played = new Map<number, Played>();
  private readonly programme = remember((today: string, ...live: number[]): Programme => {
    const series = SEASONS.filter((season) => season.live).map(({ leagueId }) => leagueId);
    return programmeOf(
      new Date(`${today}T12:00:00`),
      new Map(series.map((leagueId, index) => [leagueId, live[index]!])),
    );
  });
  private readonly bySeries = remember((fixtures: ReadonlyMap<number, Fixture>) =>
    Map.groupBy(
      [...fixtures.values()].sort((a, b) => byMoment(a, b) || a.fixtureId - b.fixtureId),
      ({ leagueId }) => leagueId,
    ),
  );

  constructor(store: Store) {
    this.store = store;
    this.roster = new Roster(store);
    const clubs = new Map(FIRST_CLUBS.map((club) => [club.clubId, club]));
    this.clubs = new Records(store.collection('club'), () => clubs);
    this.scored = new ScoredMatches(store);
    this.clock = new LiveClock(store);
    const seasons = new Map(SEASONS.map((season) => [season.leagueId, season]));
    this.seriesRecords = new Records<Series>(store.collection('series'), () => seasons);
    this.fixtureRecords = new Records(store.collection('fixture'), () => this.today().fixtures);
    this.elevens = store.collection('playing eleven');
    this.today();
  }

  allSeries(): Series[] {
    return [...this.seriesRecords.all().values()];
  }

  series(clubId: number): Series[] {
    return this.allSeries().filter((series) => series.clubId === clubId);
  }

  /** The clubs of all series in which a player's teams play. */
  clubsOf(playerId: number): number[] {
    const teams = this.roster.teamsOf(playerId);
    const played = this.allSeries().filter((series) => series.teams.some((team) => teams.includes(team)));
    return [...new Set(played.map(({ clubId }) => clubId))];
  }

  findSeries(leagueId: number): Series | undefined {
    return this.seriesRecords.get(leagueId);
  }

  saveSeries(series: Series): void {
    this.seriesRecords.save(series.leagueId, series);
  }

  deleteSeries(leagueId: number): void {
    this.seriesRecords.remove(leagueId);
  }

  /** Sorted by the day and time of play; empty when the series was deleted. */
  fixtures(leagueId: number): readonly Fixture[] {
    return (this.findSeries(leagueId) && this.bySeries(this.fixtureRecords.all()).get(leagueId)) ?? [];
  }

  fixture(fixtureId: number): Fixture | undefined {
    const fixture = this.fixtureRecords.get(fixtureId);
    return fixture && this.findSeries(fixture.leagueId) ? fixture : undefined;
  }

  /** A fixture of the past without a match counts as over, though nobody played it. */
  stageOf({ day, matchId }: Fixture): 'ahead' | 'live' | 'over' {
    const match = this.match(matchId);
    if (match && hasBegun(match)) return isLive(match) ? 'live' : 'over';
    return day < isoDay(new Date()) ? 'over' : 'ahead';
  }

  /** Whether the fixture came with the league; false when somebody has added it. */
  isPlanned(fixtureId: number): boolean {
    return this.today().fixtures.has(fixtureId);
  }

  saveFixture(fixture: Fixture): void {
    this.fixtureRecords.save(fixture.fixtureId, fixture);
  }

  deleteFixture(fixtureId: number): void {
    this.fixtureRecords.remove(fixtureId);
  }

  /** Empty until the captain has chosen. In the first match of the evening the home side is always chosen. */
  playingEleven({ fixtureId, leagueId, teamOne }: Fixture, teamId: number): readonly number[] {
    const team = this.roster.team(teamId);
    const settled = this.elevens.get(`${fixtureId} ${teamId}`);
    // Players who have left the team since then don't play.
    if (settled) return settled.filter((player) => team?.squad.includes(player));
    const isFirstToday = this.today().eveningCup[0]?.fixtureId === fixtureId;
    return isFirstToday && leagueId && teamId === teamOne && team ? eleven(team, fixtureId) : [];
  }

  settleEleven(fixtureId: number, teamId: number, players: number[]): void {
    this.elevens.set(`${fixtureId} ${teamId}`, players);
  }

  /** Matches that have begun, the newest first; matches that are being played come before all others. */
  matches(leagueId: number): LeagueMatch[] {
    return this.fixtures(leagueId)
      .toReversed()
      .flatMap((fixture) => this.match(fixture.matchId) ?? [])
      .filter(hasBegun)
      .sort((a, b) => Number(isLive(b)) - Number(isLive(a)));
  }

  /** The matches of all visible series, the newest first. */
  clubMatches(clubId: number): LeagueMatch[] {
    return this.series(clubId)
      .filter(({ hideSeries }) => !hideSeries)
      .flatMap(({ leagueId }) => this.matches(leagueId))
      .sort((a, b) => byMoment(b.fixture, a.fixture));
  }

  /** @param scored the match as its scorers have it, or as it would be with their changes */
  match(matchId: number, scored = this.scored.get(matchId)): LeagueMatch | undefined {
    const planned = this.today().matches.get(matchId);
    const fixture = this.fixture(scored?.fixtureId ?? planned?.fixture.fixtureId ?? 0);
    const series = fixture && this.findSeries(fixture.leagueId);
    if (!series) return undefined;
    const place = { matchId, fixture, series, roster: this.roster };
    if (scored) return { ...place, ...this.fromScorer(scored, series) };
    return planned && { ...place, ...this.fromRecord(matchId, planned) };
  }

  /** Creates the match of a fixture. */
  begin(fixture: Fixture, match: Omit<MatchEntry, 'matchId' | 'fixtureId'>): number {
    return this.store.together(() => {
      const matchId = this.store.newId();
      const players = this.findSeries(fixture.leagueId)?.maximumPlayers;
      this.scored.save({ matchId, fixtureId: fixture.fixtureId, players, ...match });
      this.saveFixture({ ...fixture, matchId });
      this.admit(fixture, match);
      match.teams.forEach((teamId, index) => this.roster.nameCaptain(teamId, match.captains[index]!));
      return matchId;
    });
  }

  /**
   * Adds players who were typed in at the ground to the team that they play for, unless they have a team. Only new
   * ones: players who were in the match before may have left the team since.
   */
  admit(
    { leagueId }: Fixture,
    { teams, sides }: Pick<MatchEntry, 'teams' | 'sides'>,
    before: readonly number[] = [],
  ): void {
    const series = this.findSeries(leagueId);
    teams.forEach((teamId, index) => {
      const newcomers = sides[index]!.filter((player) => !before.includes(player) && !this.roster.teamOf(player));
      const squad = [...(this.roster.team(teamId)?.squad ?? []), ...newcomers];
      // The teams of a practice match exist for this match only.
      const isLasting = series?.teams.includes(teamId);
      if (isLasting && newcomers.length && !this.seriesTooSmallFor(squad, teamId)) {
        this.roster.changeTeam(teamId, { squad });
      }
    });
  }

  /** A series of the team that allows fewer players than `squad` has. */
  seriesTooSmallFor(squad: readonly number[], teamId: number): Series | undefined {
    return this.allSeries().find((series) => series.teams.includes(teamId) && isTooSmallFor(squad, series));
  }

  /** The match in the form that scorers change. A match that played by itself stops here, and its scorers go on. */
  takeOver(match: LeagueMatch): MatchEntry {
    const { matchId, fixture, teams, sides, tossWon, rules, balls, said } = match;
    const known = this.scored.get(matchId);
    if (known?.said) return known;
    const scored: MatchEntry = known
      ? { ...known, said }
      : {
          matchId,
          fixtureId: fixture.fixtureId,
          teams: [teams[0].teamId, teams[1].teamId],
          sides,
          captains: [teams[0].captain, teams[1].captain],
          overs: Number(rules.overs ?? 0),
          tossWon: tossWon?.teamId ?? 0,
          followOn: rules.followOn ?? false,
          revised: rules.revised && { target: rules.revised.target, overs: Number(rules.revised.overs) },
          scorer: match.scorer,
          said,
        };
    this.store.together(() => {
      if (!known) this.scored.saveBalls(matchId, match.scorer, balls);
      this.scored.save(scored);
      this.saveFixture(fixture);
    });
    return scored;
  }

  /** Removes balls of the club's matches. `clientIds` are the ids that the phone gave them. */
  deleteBalls(clubId: number, scorer: number, clientIds: readonly number[]): void {
    const matchIds = this.series(clubId)
      .flatMap(({ leagueId }) => this.fixtures(leagueId))
      .flatMap(({ matchId }) => matchId || []);
    this.store.together(() => {
      const isAsItWas = (id: number) =>
        this.scored.get(id) ? !this.scored.get(id)!.said : this.today().matches.get(id)?.liveSince;
      for (const matchId of matchIds.filter(isAsItWas)) {
        const match = this.match(matchId);
        if (match?.balls.some((ball) => clientIds.includes(ball.clientId))) this.takeOver(match);
      }
      const scored = matchIds.filter((matchId) => this.scored.get(matchId));
      this.scored.deleteBalls(scorer, scored, clientIds);
    });
  }

  private fromScorer(match: StoredMatch, { seriesType }: Series) {
    const { teams, captains, overs, players = 11, tossWon, followOn, revised, scorer, comment, stream } = match;
    const { balls, log } = this.scored.balls(match.matchId);
    // When nobody scores a match, only its result is known, not its players.
    const sides: LeagueMatch['sides'] = scorer || balls.length ? match.sides : [[], []];
    const rules: MatchRules = {
      seriesType,
      ballsPerOver: ballsPerOver(seriesType),
      overs: seriesType === 'Test' ? undefined : overs,
      players: [sides[0].length || players, sides[1].length || players],
      followOn,
      revised,
    };
    const said = match.said ?? saidBefore({ balls, rules }, match);
    const ended = hasEnded({ said, balls, rules });
    const [one, two] = teams.map((teamId, index) => ({ ...this.teamNamed(teamId), captain: captains[index]! }));
    const lastBall = ended ? undefined : this.scored.lastArrival(match.matchId);
    const winners = tossWon ? this.teamNamed(tossWon) : undefined;
    return {
      teams: [one!, two!] as [Team, Team],
      sides,
      tossWon: winners,
      rules,
      balls,
      log,
      lastBall,
      scorer,
      ended,
      said,
      comment,
      stream,
    };
  }

  private fromRecord(matchId: number, { fixture, record, liveSince }: PlannedMatch) {
    let played = this.played.get(matchId);
    if (!played) {
      // The match was played by the first rules of its series, whatever people have changed since.
      const series = SEASONS.find(({ leagueId }) => leagueId === fixture.leagueId)!;
      played = playedFrom(readMatchRecord(record), fixture, series);
      this.played.set(matchId, played);
    }
    const { sides, rules, balls, tossWon } = played;
    // The captain of that day, also when he has left the team since then.
    const teams = played.teams.map((teamId) => {
      return { ...this.teamNamed(teamId), captain: FIRST_TEAMS.get(teamId)!.captain };
    }) as [Team, Team];
    const match = { teams, sides, rules, tossWon: this.teamNamed(tossWon), scorer: SOL };
    const soFar = liveSince ? this.clock.soFar(matchId, balls, liveSince) : { balls };
    const ended = soFar.balls.length === balls.length;
    // All these matches were played to their end.
    const closed = rules.seriesType !== 'Test';
    return { ...match, ...soFar, ended, said: ended ? { ended: endNow({ balls, rules }), closed } : {} };
  }

  /** Finds deleted teams too. */
  private teamNamed(teamId: number): Team {
    const nobody = { teamId, clubId: 0, name: 'Former team', initials: '?', captain: 0, squad: [] };
    return this.roster.team(teamId) ?? { ...nobody, colours: ['#64748b', '#e2e8f0'] };
  }

  /** Worked out again only when the day ends or a live match begins. */
  private today(): Programme {
    const live = SEASONS.flatMap((season) => (season.live ? this.clock.start(season.leagueId, season.live.balls) : []));
    return this.programme(isoDay(new Date()), ...live);
  }
}

function playedFrom(record: MatchRecord, fixture: Fixture, { seriesType, overs }: Series): Played {
  const { fixtureId, teamOne, teamTwo, matchId } = fixture;
  const teams: [number, number] = fixtureId % 2 ? [teamOne, teamTwo] : [teamTwo, teamOne];
  const sides = teams.map((teamId) => eleven(FIRST_TEAMS.get(teamId)!, fixtureId)) as [number[], number[]];
  const chase = record.innings[1]?.target;
  const balls: BallRecord[] = ballRecords(record, { seriesType, sides, matchId });
  return {
    teams,
    sides,
    balls,
    tossWon: record.toss.decision === 'bat' ? teams[0] : teams[1],
    rules: {
      seriesType,
      ballsPerOver: ballsPerOver(seriesType),
      overs: overs || undefined,
      players: [11, 11],
      followOn: record.innings[2]?.batting === record.innings[1]?.batting,
      revised: chase && chase.overs < overs ? { target: chase.runs, overs: chase.overs } : undefined,
    },
  };
}

/** Three of the squad have the day off, never the captain. */
function eleven({ squad, captain }: Team, fixtureId: number): number[] {
  const others = squad.filter((player) => player !== captain);
  const resting = new Set([0, 4, 9].map((step) => others[(fixtureId * 5 + step) % others.length]));
  return squad.filter((player) => !resting.has(player));
}
