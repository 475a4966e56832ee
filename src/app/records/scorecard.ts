import type { BallType } from '../cricket/ball-types';
import type { OverSummaryRecord } from '../cricket/over-summary';
import type { Counter } from '../cricket/scorecard';
import type { SeriesType } from '../cricket/series';
import type { FigureName, InningsKey } from '../cricket/written-scores';
import type { Id } from './ids';
import type { AbandonType } from './scoring';

/** The match as the scorecard's replies and pages pass it around. Team one batted first. */
export interface MatchInfo
  extends Record<`${'t1' | 't2'}${Counter}`, number>, Partial<Record<`${InningsKey}${Counter}`, number>> {
  matchID: number;
  fixtureId: number;
  leagueId: number;
  seriesName: string;
  seriesType: SeriesType;
  matchType: string;
  matchDate: string;
  startTime: string;
  endTime: string;
  location: string;
  overs: number;
  /** The ids of users. Their names are in the fields beside these. */
  umpire1: Id;
  umpire2: Id;
  umpire1Name?: string;
  umpire2Name?: string;
  result: string;
  isComplete: boolean;
  /** True when the match is over only because nobody has bowled for days: its result is still to be entered. */
  isLeftOpen?: boolean;
  /** 0 when there is no man of the match. */
  manOfTheMatch: number;
  teamOne: number;
  teamTwo: number;
  teamOneName: string;
  teamTwoName: string;
  teamOneCode: string;
  teamTwoCode: string;
  teamOneCaptain: number;
  teamTwoCaptain: number;
  t1_logo_file_path: string;
  t2_logo_file_path: string;
  tossWon: number;
  battingFirst: number;
  isFollowon: boolean;
  isDls: boolean;
  /** The revised target and length, in balls, of the second innings. */
  t2Target: number;
  t2RevisedOvers: number;
  players2: unknown[];
  live_streaming_link: string;
  /** The comment that somebody typed into the summary. */
  comment?: string;
  isAbandoned?: 0 | 1;
  abandoneType?: AbandonType;
  /** Set when somebody has chosen a winner against the score; the values are those of a summary. */
  winner?: number;
  /** The figures by the balls, also when somebody has typed others. */
  counted?: Partial<Record<FigureName, number>>;
  /** Markup; absent before the first wicket. */
  lastWicket?: string;
}

interface ScorecardPlayer {
  /** 0 in a row that stands for no player. */
  playerID: number;
  firstName: string;
  lastName: string;
  profilepic_file_path: string;
}

export interface ScorecardBattingRecord extends ScorecardPlayer {
  /** Set, perhaps to an empty text, when the player has batted. */
  isOut?: string | number | null;
  /** Markup without links. */
  outStringNoLink: string;
  runsScored: number;
  ballsFaced: number;
  fours: number;
  sixers: number;
}

export interface ScorecardBowlingRecord extends ScorecardPlayer {
  balls: number;
  maidens: number;
  runs: number;
  wickets: number;
  wides: number;
  noBalls: number;
}

export interface PartnershipRecord {
  outPlayerId: number;
  teamTotal: number;
  overNumber: number;
  ballNumber: number;
}

export interface ScorecardRecord {
  matchInfo: MatchInfo;
  team1Batting?: ScorecardBattingRecord[];
  team2Batting?: ScorecardBattingRecord[];
  team1_2Batting?: ScorecardBattingRecord[];
  team2_2Batting?: ScorecardBattingRecord[];
  team1Bowling?: ScorecardBowlingRecord[];
  team2Bowling?: ScorecardBowlingRecord[];
  team1_2Bowling?: ScorecardBowlingRecord[];
  team2_2Bowling?: ScorecardBowlingRecord[];
  /** By "<innings>-<number>"; the first record of each list has the fall of the wicket. */
  partnershipMap?: Record<string, PartnershipRecord[]>;
}

export interface ScorecardBallRecord {
  /** Counted from 0; `ball` is counted from 1. */
  over: number;
  ball: number;
  ballType: BallType;
  runs: number;
  /** "W", "4", "6", or a text with "wd", "nb" or "P" in it. */
  runsDisplay: string;
  /** Markup. */
  commentary: string;
  striker: number | string;
  bowler: number | string;
  /** Where the ball pitched and where it was hit, as the scorer marked it. */
  pitchMap?: string;
  direction?: string;
  /** How many runs a no ball counted when this one was bowled; 1 when unset. */
  noBallCustomRuns?: number | string;
}

export interface BallByBallRecord {
  matchInfo: MatchInfo;
  /** The batsmen at the crease, with their side's innings. */
  latestBatting?: (ScorecardBattingRecord & { innings: number; teamId: number })[];
  latestBowling?: ScorecardBowlingRecord[];
  /** Names by player id. */
  playersMap: Record<string, string>;
  /** The balls of innings 1 to 4, newest first. */
  team1Balls?: ScorecardBallRecord[];
  team2Balls?: ScorecardBallRecord[];
  team3Balls?: ScorecardBallRecord[];
  team4Balls?: ScorecardBallRecord[];
  /** By "<innings>-<over>", where the first over is 0. */
  overMap: Record<string, OverSummaryRecord>;
}

/** A candidate for player of the match. */
export interface PerformerRecord {
  playerId: number;
  fName: string;
  lName: string;
  profilePicURL: string;
  runsScored: number;
  ballsFaced: number;
  runsGiven: number;
  ballsBowled: number;
  wickets: number;
  catches: number;
  totalPoints: number;
  isManOfTheMatch?: boolean;
}
