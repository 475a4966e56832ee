import { dayAndTime, dayFromToday, isoDay } from './dates.ts';
import { homeGround } from './grounds.ts';
import { EVENING_CUP, type Season, SEASONS } from './series.ts';

export interface Fixture {
  fixtureId: number;
  leagueId: number;
  /** The home side's id; 0 while it isn't known yet. */
  teamOne: number;
  teamTwo: number;
  matchType: string;
  /** "2027-04-09" */
  day: string;
  /** "1:30 pm", or "" for none. */
  time: string;
  groundId: number;
  umpires: Umpire[];
  /** 0 until somebody has begun to score it. */
  matchId: number;
  /** The fixture whose match was called off after some balls, and is played again here. */
  repeats?: number;
  /** When somebody has added it, in milliseconds. */
  added?: number;
}

interface Umpire {
  userId: number;
  name: string;
}

const DAY = 24 * 60 * 60 * 1000;

const UMPIRES: Umpire[] = [
  { userId: 3, name: 'Uma Fairbrook' },
  { userId: 31, name: 'Geoff Tranter' },
  { userId: 32, name: 'Marcia Odell' },
  { userId: 33, name: 'Sunil Marathe' },
  { userId: 34, name: 'Ruth Hebden' },
];

/**
 * The umpires of a fixture that somebody adds: Uma, who can sign in to write the report, and one of the others by
 * turns.
 */
export function umpiresOf(fixtureId: number): Umpire[] {
  const [uma, ...colleagues] = UMPIRES as [Umpire, ...Umpire[]];
  return [uma, colleagues[fixtureId % colleagues.length]!];
}

/** A match that is played from a record. */
export interface PlannedMatch {
  fixture: Fixture;
  record: string;
  liveSince?: number;
}

/** Fixtures and matches by their ids. */
export interface Programme {
  fixtures: ReadonlyMap<number, Fixture>;
  matches: ReadonlyMap<number, PlannedMatch>;
  eveningCup: Fixture[];
}

/** The moments at which the live matches began, by series. */
type LiveSince = ReadonlyMap<number, number>;

/** All seasons by today's date: each season is always half over. */
export function programmeOf(now: Date, live: LiveSince): Programme {
  const fixtures = new Map<number, Fixture>();
  const matches = new Map<number, PlannedMatch>();
  for (const season of SEASONS) {
    const records = [...season.played, ...(season.live ? [season.live.record] : [])];
    const pairs = pairings(season.teams);
    for (let index = 0; index < records.length + season.ahead; index++) {
      const [teamOne, teamTwo] = pairs[index % pairs.length]!;
      const fixtureId = season.leagueId * 100 + index + 1;
      const record = records[index];
      const liveSince = index === season.played.length ? live.get(season.leagueId) : undefined;
      const day = dayFromToday(daysFromToday(season, index, now), now);
      const fixture: Fixture = {
        fixtureId,
        leagueId: season.leagueId,
        teamOne,
        teamTwo,
        matchType: 'l',
        ...(liveSince ? dayAndTime(liveSince) : { day, time: season.time }),
        groundId: homeGround(teamOne),
        umpires: liveSince ? UMPIRES.slice(0, 2) : [UMPIRES[index % 5]!, UMPIRES[(index + 2) % 5]!],
        matchId: record ? 100_000 + fixtureId : 0,
      };
      fixtures.set(fixtureId, fixture);
      if (record) matches.set(fixture.matchId, { fixture, record, liveSince });
    }
  }
  const eveningCup = eveningFixtures(now, [...fixtures.values()]);
  for (const fixture of eveningCup) fixtures.set(fixture.fixtureId, fixture);
  return { fixtures, matches, eveningCup };
}

/** The cup's fixtures of today, between teams without another match today. */
function eveningFixtures(now: Date, others: Fixture[]): Fixture[] {
  const day = isoDay(now);
  const { leagueId, teams, time } = SEASONS.find((season) => season.leagueId === EVENING_CUP)!;
  const busy = new Set(others.filter((fixture) => fixture.day === day).flatMap((one) => [one.teamOne, one.teamTwo]));
  const free = teams.filter((team) => !busy.has(team));
  const days = Math.floor(Date.parse(day) / DAY);
  return Array.from({ length: Math.floor(free.length / 2) }, (_, index) => {
    const [teamOne, teamTwo] = [free[index]!, free.at(-1 - index)!];
    const umpires = UMPIRES.slice(index, index + 2);
    const place = { groundId: homeGround(teamOne), umpires, matchId: 0 };
    return { fixtureId: days * 10 + index, leagueId, teamOne, teamTwo, matchType: 'l', day, time, ...place };
  });
}

/**
 * Rounds are played on the series' day of the week; today's round, if there is one, is still to come. Matches that
 * don't fill a round make a round of their own.
 */
function daysFromToday({ teams, played, weekday, daysBetweenRounds }: Season, index: number, now: Date): number {
  const round = (match: number) => Math.floor(match / Math.floor(teams.length / 2));
  const roundsPlayed = round(played.length - 1) + 1;
  const leftOver = index >= played.length ? roundsPlayed - round(played.length) : 0;
  const next = (weekday - now.getDay() + 7) % 7;
  return next + (round(index) + leftOver - roundsPlayed) * daysBetweenRounds;
}

/** Everybody plays everybody: from round to round one team keeps its place, and the others move on by one. */
function pairings(teams: number[]): [home: number, away: number][] {
  const [first, ...others] = teams as [number, ...number[]];
  return others.flatMap((_, round) => {
    const circle = [first, ...others.slice(round), ...others.slice(0, round)];
    return Array.from({ length: Math.floor(circle.length / 2) }, (_, place): [number, number] => {
      const pair: [number, number] = [circle[place]!, circle[circle.length - 1 - place]!];
      return (round + place) % 2 ? [pair[1], pair[0]] : pair;
    });
  });
}
