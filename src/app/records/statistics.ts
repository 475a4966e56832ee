/*
 * Types for the statistics of players: the records of players share the identity fields of
 * `PlayerFigures` and add their own counts, and the home summary picks a few of those columns.
 */
import type { SeriesNumbersRecord } from './series';

/**
 * Not exported: other files see these fields only through the records built on it.
 */
interface PlayerFigures {
  playerID: number;
  firstName: string;
  lastName: string;
  profilepic_file_path: string;
}

export interface BattingRecord extends PlayerFigures {
  matches: number;
  innings: number;
  notOuts: number;
  runsScored: number;
  ballsFaced: number;
  highestScore: number;
  hundreds: number;
  fifties: number;
  fours: number;
  sixers: number;
}

export interface BowlingRecord extends PlayerFigures {
  matches: number;
  balls: number;
  runs: number;
  wickets: number;
  fourWickets: number;
  fiveWickets: number;
}

export interface FieldingRecord extends PlayerFigures {
  totalMatches: number;
  /** Includes the catches as wicket-keeper. */
  catches: number;
  /**
   * Already part of `catches`: with 5 there and 2 here, 3 were taken in the field.
   */
  wkcatches: number;
  direct: number;
  indirect: number;
  stumpings: number;
  total: number;
}

export interface PlayerRankingRecord extends PlayerFigures {
  battingPoints: number;
  bowlingPoints: number;
  fieldingPoints: number;
  otherPoints: number;
  total: number;
}

/** A summary of a series, for the club's home. */
export interface HomePageStatsRecord {
  seriesInNumbers: SeriesNumbersRecord;
  /**
   * `Pick` ties these columns to `BattingRecord`, so renaming one there stops the compile here.
   */
  battingRecords: (PlayerFigures & Pick<BattingRecord, 'matches' | 'runsScored' | 'ballsFaced'>)[];
  bowlingRecords: (PlayerFigures & Pick<BowlingRecord, 'matches' | 'wickets' | 'runs' | 'balls'>)[];
}
