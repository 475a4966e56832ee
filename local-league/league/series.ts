import type { SeriesType } from '../../src/app/cricket/series.ts';
import { INTERNATIONAL, LEAGUE, PRACTICE_CLUB } from './clubs.ts';

export interface Series {
  leagueId: number;
  clubId: number;
  name: string;
  hideSeries: 0 | 1;
  seriesType: SeriesType;
  /** 0 in a Test. */
  overs: number;
  teams: number[];
  ballType: string;
  groups: number;
  /**
   * The group of each team. Unset until a team joins or leaves; until then the groups follow from the order of the
   * teams.
   */
  drawn?: Record<number, number>;
  /** How many players a team has in a match. */
  maximumPlayers: number;
  /** How many players a team may have, 0 for no limit. */
  teamLimit: number;
  winPoints: number;
  bonusPoints: number;
  /** "2027-04-09"; when unset, the first fixture's day counts. */
  startDate?: string;
}

/** Whether the series allows fewer players a team. */
export function isTooSmallFor(squad: readonly number[], { teamLimit }: Series): boolean {
  return teamLimit > 0 && squad.length > teamLimit;
}

/**
 * A season that the league begins with: its fixtures are made from the teams, its results come from records of real
 * matches.
 */
export interface Season extends Series {
  /** The record behind each finished match, the oldest match first. No record is used twice. */
  played: string[];
  /** The match that is being played, and how many balls of it a new league begins with. */
  live?: { record: string; balls: number };
  /** How many fixtures are still to come. */
  ahead: number;
  daysBetweenRounds: number;
  /** The day of play: 0 is Sunday. */
  weekday: number;
  time: string;
}

/** Teams without another match play for this cup every evening, so that there is always a match to score. */
export const EVENING_CUP = 707;

/** The values of a new series, until somebody changes them. */
export const NEW_SERIES = {
  hideSeries: 0,
  seriesType: 'Twenty20',
  overs: 20,
  ballType: 'Leather Ball',
  groups: 1,
  maximumPlayers: 11,
  teamLimit: 0,
  winPoints: 2,
  bonusPoints: 0,
} as const;

const TOWN = [101, 102, 103, 104, 105, 106, 107, 108];
const NATIONS = [201, 202, 203, 204, 205, 206];

export const SEASONS: Season[] = [
  series(701, 'Trial', { hideSeries: 1, played: t20(35), teams: [101, 102, 103, 104], weekday: 0 }),
  series(702, 'Spring T20', {
    teams: TOWN,
    played: t20(1, 2, 3, 4, 5, 38, 7, 8, 9, 36, 11, 12, 14, 15, 16, 17, 18, 32, 22, 10),
    live: { record: 't20-19', balls: 178 },
    ahead: 7,
  }),
  series(703, 'Two-Day Cup', {
    seriesType: 'Test',
    overs: 0,
    teams: [101, 102, 104, 106],
    played: ['mdm-01', 'follow-on'],
    ahead: 2,
    daysBetweenRounds: 14,
    weekday: 0,
    time: '11:00 am',
  }),
  series(704, 'Floodlit Shield', {
    teams: [101, 103, 105, 106, 107, 108],
    groups: 2,
    played: t20(20, 23, 24, 26, 27, 31, 34, 37, 39, 13, 6, 25),
    ahead: 3,
    weekday: 2,
    time: '6:30 pm',
  }),
  series(705, 'One Day Plate', {
    seriesType: 'One Day',
    overs: 50,
    teams: [103, 105, 107, 108],
    played: ['odi-01', 'odi-02', 'odi-03'],
    ahead: 3,
    weekday: 0,
    time: '11:00 am',
  }),
  series(706, 'Hundred-Ball Night', {
    seriesType: '100b',
    teams: [101, 102, 103, 108],
    played: ['100b-01', '100b-02', '100b-03', '100b-04'],
    ahead: 2,
    weekday: 5,
    time: '7:00 pm',
  }),
  series(EVENING_CUP, 'Evening Cup', { teams: TOWN, played: [], overs: 16, time: '6:30 pm' }),

  series(708, 'Winter Sixes', { teams: [105], played: [], overs: 6, seriesType: 'Ten10' }),

  series(801, 'Nations T20 Series', {
    clubId: INTERNATIONAL,
    teams: NATIONS,
    played: t20(28, 29, 33),
    live: { record: 't20-21', balls: 61 },
    ahead: 5,
    time: '2:30 pm',
  }),
  series(802, 'Nations Test Series', {
    clubId: INTERNATIONAL,
    seriesType: 'Test',
    overs: 0,
    teams: [201, 202, 203, 205],
    played: ['test-01', 'mdm-02', 'test-02'],
    ahead: 1,
    daysBetweenRounds: 14,
    weekday: 0,
    time: '10:30 am',
  }),
  series(901, 'Friday Nets', {
    clubId: PRACTICE_CLUB,
    teams: [105, 106],
    played: t20(30),
    ahead: 1,
    weekday: 5,
    time: '5:00 pm',
  }),
];

function series(leagueId: number, name: string, facts: Partial<Season> & Pick<Season, 'teams' | 'played'>): Season {
  return {
    leagueId,
    ...NEW_SERIES,
    name,
    clubId: LEAGUE,
    daysBetweenRounds: 7,
    weekday: 6,
    time: '1:30 pm',
    ahead: 0,
    ...facts,
  };
}

function t20(...numbers: number[]): string[] {
  return numbers.map((number) => `t20-${String(number).padStart(2, '0')}`);
}
