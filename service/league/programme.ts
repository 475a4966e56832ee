import { dayAndTime, dayFromToday } from './dates.ts';
import { homeGround } from './grounds.ts';
import { SERIES, type Series } from './series.ts';

export interface Fixture {
  fixtureId: number;
  leagueId: number;
  /** The home side; 0 while it is still to be decided. */
  teamOne: number;
  teamTwo: number;
  matchType: string;
  /** "2027-04-09" */
  day: string;
  /** "1:30 pm", or nothing. */
  time: string;
  groundId: number;
  umpires: Umpire[];
  /** 0 until somebody has begun to score it. */
  matchId: number;
}

interface Umpire {
  userId: number;
  name: string;
}

const UMPIRES: Umpire[] = [
  { userId: 3, name: 'Uma Fairbrook' },
  { userId: 31, name: 'Geoff Tranter' },
  { userId: 32, name: 'Marcia Odell' },
  { userId: 33, name: 'Sunil Marathe' },
  { userId: 34, name: 'Ruth Hebden' },
];

export interface Season {
  fixtures: Fixture[];
  /** The fixtures that have a match, with what it is played from. */
  matches: { fixture: Fixture; series: Series; record: string; liveSince?: number }[];
}

/** When a series' live match began. */
export type LiveSince = Map<Series, number>;

/** All series as they stand today: the league is always in mid-season. */
export function seasonOf(now: Date, live: LiveSince): Season {
  const season: Season = { fixtures: [], matches: [] };
  for (const series of SERIES) {
    const records = [...series.played, ...(series.live ? [series.live.record] : [])];
    const pairs = pairings(series.teams);
    for (let index = 0; index < records.length + series.ahead; index++) {
      const [teamOne, teamTwo] = pairs[index % pairs.length]!;
      const fixtureId = series.leagueId * 100 + index + 1;
      const record = records[index];
      const liveSince = index === series.played.length ? live.get(series) : undefined;
      const day = dayFromToday(daysFromToday(series, index, now), now);
      const fixture: Fixture = {
        fixtureId,
        leagueId: series.leagueId,
        teamOne,
        teamTwo,
        matchType: 'l',
        ...(liveSince ? dayAndTime(liveSince) : { day, time: series.time }),
        groundId: homeGround(teamOne),
        umpires: liveSince ? UMPIRES.slice(0, 2) : [UMPIRES[index % 5]!, UMPIRES[(index + 2) % 5]!],
        matchId: record ? 100_000 + fixtureId : 0,
      };
      season.fixtures.push(fixture);
      if (record) season.matches.push({ fixture, series, record, liveSince });
    }
  }
  return season;
}

/**
 * Rounds are played on the series' day of the week; today's round, if there is one, is still to come. What is left of a
 * round makes one of its own.
 */
function daysFromToday({ teams, played, weekday, daysBetweenRounds }: Series, index: number, now: Date): number {
  const round = (match: number) => Math.floor(match / Math.floor(teams.length / 2));
  const roundsPlayed = round(played.length - 1) + 1;
  const leftOver = index >= played.length ? roundsPlayed - round(played.length) : 0;
  const next = (weekday - now.getDay() + 7) % 7;
  return next + (round(index) + leftOver - roundsPlayed) * daysBetweenRounds;
}

/** Everybody plays everybody, round by round: one side stays, the others move on by one place. */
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
