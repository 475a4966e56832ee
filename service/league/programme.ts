import { dayFromToday } from './dates.ts';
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

export interface Umpire {
  userId: number;
  name: string;
}

const UMPIRES: Umpire[] = [
  { userId: 3, name: 'Uma Fairbrook' },
  { userId: 31, name: 'Geoff Tranter' },
  { userId: 32, name: 'Marcia Odell' },
  { userId: 33, name: 'Sunil Vaidyan' },
  { userId: 34, name: 'Ruth Hebden' },
];

export interface Season {
  fixtures: Fixture[];
  /** The fixtures that have a match, with what it is played from. */
  matches: { fixture: Fixture; series: Series; record: string; live: boolean }[];
}

/** All series as they stand today: the league is always in mid-season. */
export function seasonOf(now: Date): Season {
  const season: Season = { fixtures: [], matches: [] };
  for (const series of SERIES) {
    const perRound = Math.floor(series.teams.length / 2);
    const records = [...series.played, ...(series.live ? [series.live.record] : [])];
    const pairs = pairings(series.teams);
    const lastRound = Math.ceil(series.played.length / perRound) - 1;

    for (let index = 0; index < records.length + series.ahead; index++) {
      const played = index < series.played.length;
      const live = !played && index < records.length;
      const round = Math.floor(index / perRound);
      const days = played
        ? -series.latest - (lastRound - round) * series.daysBetweenRounds
        : live
          ? 0
          : 2 + Math.floor((index - records.length) / 2) * series.daysBetweenRounds + ((index - records.length) % 2);
      const [teamOne, teamTwo] = pairs[index % pairs.length]!;
      const fixtureId = series.leagueId * 100 + index + 1;
      const fixture: Fixture = {
        fixtureId,
        leagueId: series.leagueId,
        teamOne,
        teamTwo,
        matchType: 'l',
        day: dayFromToday(days, now),
        time: series.time,
        groundId: teamOne > 200 ? teamOne - 192 : teamOne - 100,
        umpires: live ? UMPIRES.slice(0, 2) : [UMPIRES[index % 5]!, UMPIRES[(index + 2) % 5]!],
        matchId: index < records.length ? 100_000 + fixtureId : 0,
      };
      season.fixtures.push(fixture);
      if (fixture.matchId) season.matches.push({ fixture, series, record: records[index]!, live });
    }
  }
  return season;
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
