import type { PlayerNames } from '../cricket/player-names';
import type { SeriesType } from '../cricket/series';
import type { InningsKey } from '../cricket/written-scores';
import type { Id } from './ids';

/** A match that the user may score, handed from page to page as `match`. */
export interface ScoringMatchRecord {
  /** 0 until the fixture has been set up for live scoring. */
  matchID: number;
  fixtureId: number;
  seriesType: SeriesType;
  leagueName: string;
  matchType: string;
  date: string;
  time: string;
  teamOne: number;
  teamOneName: string;
  teamTwo: number;
  teamTwoName: string;
  t1_logo_file_path: string;
  t2_logo_file_path: string;
  isMatchComplete?: boolean;
  /** False beside `isMatchComplete`: nobody has ended the match, but it isn't played any more. */
  isComplete?: boolean;
  location: string;
  umpire1: string;
  umpire1Name: string;
  umpire2: string;
  umpire2Name: string;
  /** Overs of an innings in its series. */
  overs?: number;
}

export interface ScoringScheduleReply {
  myMatches?: ScoringMatchRecord[];
  matchesReadyToStart?: ScoringMatchRecord[];
  otherInprogressMatches?: ScoringMatchRecord[];
  message?: string;
}

export interface LiveScoringSetupRecord {
  team1: number;
  team2: number;
  team1Name: string;
  team2Name: string;
  team1Players: PlayerNames;
  team2Players: PlayerNames;
  /** Empty until the captain has chosen the players. */
  team1PlayingXI: number[];
  team2PlayingXI: number[];
  team1Captain?: number;
  team2Captain?: number;
  /** 0 stands for 20. */
  maxOvers: number;
}

export interface NewPlayerRecord {
  /** The time of entry, used as a temporary id. */
  newPlayerId: number;
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
  jerseyNumber?: string;
}

/** Ids that come from the keys of a squad are texts. */
export interface MatchSetup {
  team1Id: number;
  team2Id: number;
  team1Captain?: Id;
  team2Captain?: Id;
  team1Players: Id[];
  team2Players: Id[];
  overs: number | string;
  team1NewPlayers: NewPlayerRecord[];
  team2NewPlayers: NewPlayerRecord[];
}

export interface PoolPlayerRecord {
  /** For a player who was typed in: the time of entry, used as a temporary id. */
  playerID: number;
  firstName: string;
  lastName: string;
}

/** Somebody whom the scorer has typed in at the ground. */
export type TypedInRecord = NewPlayerRecord | PoolPlayerRecord;

export interface PracticeMatchSetup {
  team1Players: number[];
  team1NewPlayers: PoolPlayerRecord[];
  team1Name: 'Team 1';
  team2Players: number[];
  team2NewPlayers: PoolPlayerRecord[];
  team2Name: 'Team 2';
  team1Captain?: number;
  team2Captain?: number;
  overs: number;
}

/** A match as its scorer needs it. Team one bats first. */
export interface LiveMatchInfoRecord {
  teamOne: number;
  teamOneName: string;
  teamTwo: number;
  teamTwoName: string;
  players1: PlayerNames;
  players2: PlayerNames;
  overs: number | string;
  /** Empty until the toss. */
  tossWon?: number | '';
  isFollowon: boolean;
  isDls: boolean;
  t2Target: number;
  /** Overs and balls: 12.3 */
  t2RevisedOvers: number | string;
}

/** A change to a match, except its balls; each request sends one of these. */
export type LiveMatchUpdate = { matchID: number; fixtureId?: number } & (
  | { tossWon: number; battingFirst: number }
  | { winner: number; isComplete: 1 }
  | { isFollowon: 0 | 1 }
  | { overs: string }
  | { players1: Id[]; players2: Id[]; newPlayers1?: TypedInRecord[]; newPlayers2?: TypedInRecord[] }
);

export interface DLInterruption {
  matchID: number;
  inningNum: number;
  oversLost: number | string;
}

/** Why a match ended early. */
export const ABANDON_TYPES = ['abandoned', 'forefeit', 'superover', 'other'] as const;
export type AbandonType = (typeof ABANDON_TYPES)[number];

/**
 * A match's result entered by hand. `t1` batted first; only two-innings matches have the second figures. For an empty
 * figure the service counts the balls again. What isn't known is left out.
 */
export interface MatchSummaryRecord
  extends Partial<Record<`${InningsKey}${'total' | 'wickets'}`, string>>, Record<`${InningsKey}balls`, number> {
  fixtureId?: number;
  matchID: number;
  tossWon?: Id;
  battingFirst?: Id;
  overs?: number;
  isFollowon?: 0 | 1;
  live_streaming_link?: string;
  isMatchSummary: true;
  isAbandoned?: 0 | 1;
  abandoneType?: AbandonType;
  /** The id of a team, or 0: points are shared, -1: no points, -2: the match will be played again. */
  winner?: number;
  comment?: string;
  isComplete: 0 | 1;
}

/** One row of the par-score table: the scores for 0 to 9 wickets down. */
export interface ParScoreRow {
  oversBowled: number | string;
  oversRemaining: number | string;
  data: (number | string)[];
}
