import type { SeriesType } from '../cricket/series';
import { today } from './dates';
import { nameOf } from './players';

/** Available, not available, not sure. Any other code means that the player hasn't answered. */
export type AvailabilityCode = 'A' | 'NA' | 'NS' | (string & {});

interface Teams {
  teamOne: number;
  teamTwo: number;
  teamOneName: string;
  teamTwoName: string;
  t1_logo_file_path: string;
  t2_logo_file_path: string;
}

/** A match of the future, or a past one as it was planned. Team one is the home side. */
export interface FixtureRecord extends Teams {
  fixtureId: number;
  /** 0 until the match has been set up for live scoring. */
  matchID: number;
  leagueId?: number;
  leagueName: string;
  matchType: string;
  seriesType: SeriesType;
  date: string;
  /** "9:30 am"; empty when no time is set. */
  time: string;
  /** The date as 2027-01-31. */
  fixedFormatDate: string;
  /** Overs an innings, in the fixture's series. */
  overs?: number;
  /** Empty or "0": no ground. */
  location: string;
  groundId: number;
  umpire1?: string;
  umpire1Name?: string;
  umpire2?: string;
  umpire2Name?: string;
  /** Only a player's own fixtures name their club: it may be another one than the current. */
  clubId?: number;
  clubName?: string;
  /** Added by the app: this device has push settings for the fixture. */
  isNotification?: boolean;
}

/** "Mill Lane against Windle Park" */
export const bothTeams = ({ teamOneName, teamTwoName }: FixtureRecord) => `${teamOneName} against ${teamTwoName}`;

/** "Mill Lane against Windle Park, Fri 9 Apr 2027, 1:30 pm": two teams may meet twice on one day. */
export const teamsAndTime = (fixture: FixtureRecord) =>
  [bothTeams(fixture), fixture.date, fixture.time].filter(Boolean).join(', ');

/** Whether the match is today or later, in the user's time zone. */
export const isAhead = ({ fixedFormatDate }: Pick<FixtureRecord, 'fixedFormatDate'>) => fixedFormatDate >= today();

/** What the fixture form sends; `fixtureId` 0 makes a new fixture. Fields that the user hasn't chosen are left out. */
export interface FixtureSaveRecord {
  fixtureId: number;
  leagueId?: number;
  /** 0: to be decided. */
  teamOne?: number;
  teamTwo?: number;
  matchType: string;
  /** "05/01/2027"; null when the user has removed the date. The same holds for the time. */
  date?: string | null;
  time?: string | null;
  /** 0: no ground. */
  groundId?: number;
}

/** A match that is being played, or is over. Team one batted first. */
export interface ResultRecord extends Teams {
  matchID: number;
  matchDate: string;
  winner: number;
  isComplete: boolean;
  /** The result of a finished match; for a live match the age of its score. */
  result: string;
  timeSinceLastUpdate: string;
  seriesType: SeriesType;
  matchType: string;
  overs: number;
  live_streaming_link: string;
  /** True when team two followed on: then the third innings is its second one. */
  isFollowon: boolean;

  t1total: number;
  t1wickets: number;
  t1balls: number;
  t2total: number;
  t2wickets: number;
  t2balls: number;

  /** The score of each innings, in a "Test" only. */
  t1_1total?: number;
  t1_1wickets?: number;
  t1_2total?: number;
  t1_2wickets?: number;
  t2_1total?: number;
  t2_1wickets?: number;
  t2_2total?: number;
  t2_2wickets?: number;
}

export const hasLive = (matches: readonly ResultRecord[] = []) => matches.some(({ isComplete }) => !isComplete);

export interface SchedulesReply {
  upcomingFixtures?: FixtureRecord[];
  pastFixtures?: FixtureRecord[];
}

export type PlayerResultRecord = ResultRecord & { clubID: number; clubName: string };

export interface PlayerFixtureRecord extends FixtureRecord {
  clubId: number;
  clubName: string;
  statusCode: AvailabilityCode;
  statusDesc: string;
  countOfPlayerStatus: {
    isTeamFinalized: boolean;
    countOfAvailablePlayers: number;
    countOfNotAvailablePlayers: number;
    countOfNotSurePlayers: number;
  };
  /** Added by the app for the availability page of the team. */
  playerId?: number;
}

/** Whether the captain has chosen the players. */
export const isFinalized = ({ countOfPlayerStatus }: PlayerFixtureRecord) => countOfPlayerStatus.isTeamFinalized;

/** A player's matches or fixtures by week or by league, each group under "<place in the order>-<title>". */
export type PlayerMatchGroupsRecord<Match> = Record<string, Match[]>;

export interface PushSettingsRecord {
  /** 0 when the settings are for a live match; `matchId` is 0 when they are for a fixture. */
  fixtureId: number;
  matchId: number;
  milestones: boolean;
  /** A message after this many overs; 0 for none. */
  overs: number;
  wickets: boolean;
}

/** What a bell belongs to. Only a player's own fixtures name their club. */
export type RingingMatch = Pick<PushSettingsRecord, 'fixtureId' | 'matchId'> & { clubId?: number };

/** One stored push setting: "...WICKETS", "...MILESTONE..." or "...OVERS_5". */
export interface StoredPushSetting {
  notificationType: string;
}

export interface PlayerAvailabilityRecord {
  playerId: number;
  fName?: string;
  lName?: string;
  statusCode: AvailabilityCode;
  /** 1 when the captain has chosen the player. */
  playingXI: number;
}

/** The name, cut to the width of a line. */
export const shownName = (player: PlayerAvailabilityRecord) => nameOf(player).slice(0, 25);

export interface TeamAvailability {
  isCaptian?: boolean;
  fixturePlayerStatus?: PlayerAvailabilityRecord[];
}

export interface AvailabilityUpdateRecord {
  clubId: number;
  fixtureId: number;
  playerId: number;
  playerAvailabilityStatus: AvailabilityCode;
}
