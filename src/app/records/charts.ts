interface OverOfWorm {
  /** From 1. */
  over: number;
  runs: number;
  totalRuns: number;
  wickets: number;
  wicketsData: unknown;
}

interface TypesOfRuns {
  singles: number;
  doubles: number;
  threes: number;
  fours: number;
  fives: number;
  sixers: number;
  extras: number;
}

interface Extras {
  byes: number;
  lbyes: number;
  wides: number;
  noballs: number;
}

interface PartnershipRecord {
  player1Name: string;
  player1Runs: number;
  player1Balls: number;
  player2Name: string;
  player2Runs: number;
  player2Balls: number;
  total: number;
}

interface BothTeams<Figures> {
  team1: Figures;
  team2: Figures;
}

/**
 * Everything that the charts of a match draw. The lists of runs and wickets have one value for each over of
 * `oversChartData`.
 */
export interface ChartsDataRecord {
  team1Name: string;
  team2Name: string;
  team1TotalRuns: number;
  team2TotalRuns: number;
  team1TotalWickets: number;
  team2TotalWickets: number;
  oversChartData: (number | string)[];
  team1RunsChartData: number[];
  team2RunsChartData: number[];
  team1WicketsChartData: number[];
  team2WicketsChartData: number[];
  /** A row for the first to the ninth wicket of an over: the height of the bubble, 0 for none. */
  team1WicketRunsData: number[][];
  team2WicketRunsData: number[][];
  /** The texts of these wickets, by over. */
  team1WicketTPData: Record<string, string>[];
  team2WicketTPData: Record<string, string>[];
  /** May be missing before the first ball. */
  overAndWorm?: Partial<BothTeams<OverOfWorm[]>>;
  typeOfRuns: BothTeams<TypesOfRuns>;
  extras: BothTeams<Extras>;
  partnershipResponse: {
    team1Name: string;
    team2Name: string;
    team1Partnership: PartnershipRecord[];
    team2Partnership: PartnershipRecord[];
  };
}
