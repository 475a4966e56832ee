/*
 * Defines the columns of the batting tables and puts them together into the plain batting list and
 * the batting records. Each column knows its label and how to take or work out its figure from a
 * row. `BATTING` holds what the list needs, including the request, and a record holds only what
 * differs from it, so a page spreads the record over `BATTING`.
 */
import { formulaAve, formulaSR } from '../../cricket/rates';
import type { BattingRecord } from '../../records/statistics';
import type { PlayerRecord, Players } from './player-list';
import type { RankedColumn } from './ranked-list';

type Batting = RankedColumn<BattingRecord>;

const matches: Batting = { label: 'M', word: 'Matches', of: (row) => row.matches };
const innings: Batting = { label: 'I', word: 'Innings', of: (row) => row.innings, fixed: true };
const runs: Batting = { label: 'R', word: 'Runs', of: (row) => row.runsScored };
const balls: Batting = { label: 'B', word: 'Balls', of: (row) => row.ballsFaced };
const average: Batting = {
  label: 'Ave',
  word: 'Average',
  of: ({ runsScored, innings, notOuts }) => formulaAve(runsScored, innings, notOuts),
};
const strikeRate: Batting = {
  label: 'SR',
  word: 'Strike rate',
  of: ({ runsScored, ballsFaced }) => formulaSR(runsScored, ballsFaced),
};
const highestScore: Batting = { label: 'HS', word: 'Highest score', of: (row) => row.highestScore, fixed: true };
const hundreds: Batting = { label: '100s', of: (row) => row.hundreds, fixed: true };
const fifties: Batting = { label: '50s', of: (row) => row.fifties, fixed: true };
const fours: Batting = { label: 'Fours', of: (row) => row.fours, fixed: true };
const sixes: Batting = { label: 'Sixes', of: (row) => row.sixers, fixed: true };

export const BATTING: Players<BattingRecord> = {
  called: 'Batting',
  request: (match, leagueId) => match.getBattingInfo(leagueId, 0),
  columns: [matches, runs, balls, average, strikeRate],
  main: 'R',
};

/**
 * Shows the ranking figure as the last column and ranks by that same column: `most(hundreds)`
 * gives M, I, R and 100s, ranked by 100s.
 */
const most = (count: Batting) => ({ columns: [matches, innings, runs, count], by: count });

/**
 * The keys are the titles by which `BattingStatsPage` looks up a record, so a changed key must
 * change wherever that title is passed. 'Most Runs' has no `by` and keeps the `main` column of
 * `BATTING`.
 */
export const BATTING_RECORDS: Record<string, PlayerRecord<BattingRecord>> = {
  'Most Runs': { entry: 'Most runs', columns: [matches, innings, runs, average] },
  'Highest Scores': { entry: 'Highest scores', columns: [runs, balls, highestScore], by: highestScore },
  'Best Batting Average': most(average),
  'Best Batting Strike Rate': most(strikeRate),
  'Most Hundreds': most(hundreds),
  'Most Fifties': most(fifties),
  'Most Fours': most(fours),
  'Most Sixes': most(sixes),
};
