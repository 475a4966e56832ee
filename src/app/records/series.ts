import type { SeriesType } from '../cricket/series';
import type { Id } from './ids';

export interface SeriesRecord {
  leagueId: number;
  name: string;
  /** The date as it is shown; `fixedFormatstartDate` is "2019-05-01", for the series form. */
  startDate: string;
  fixedFormatstartDate: string;
  ballType: string;
  seriesType: SeriesType;
  category: string;
  level: string;
  winnerName: string;
  /** Markup. */
  info: string;
  hideSeries?: boolean;
  groups: number;
  maxOvers: number;
  maximumPlayers: number;
  /** 0: no limit. */
  teamLimit: number;
  winPoints: number;
  bonusPoints: number;
}

/** What the series form sends; `leagueId` 0 makes a new series. */
export interface SeriesSaveRecord {
  clubId: number;
  leagueId: number;
  name: string;
  /** 05/01/2019 */
  startDate: string;
  groups: Id;
  maxOvers: Id;
  maximumPlayers: Id;
  teamLimit: Id;
  ballType: string;
  seriesType: SeriesType;
  winPoints: Id;
  bonusPoints: Id;
}

export interface SeriesNumbersRecord {
  players: number;
  teams: number;
  matches: number;
  balls: number;
  runs: number;
  wickets: number;
  fours: number;
  sixers: number;
  wides: number;
  noBalls: number;
  centuries: number;
  halfCenturies: number;
  fourWickets: number;
  fiveWickets: number;
  catches: number;
  runOuts: number;
  maidens: number;
  ducks: number;
}

/** One group of a series' points table; its name is empty when the series has no groups. */
export interface PointsTableRecord {
  groupName: string;
  teams: PointsTableRow[];
}

export interface PointsTableRow {
  teamID: number;
  teamName: string;
  team: {
    logo_file_path: string;
    matches: number;
    won: number;
    lost: number;
    noResult: number;
    points: number;
    netRunRate: number;
  };
}

export interface SponsorRecord {
  link: string;
  imagePath: string;
}
