/*
 * Defines the columns of the bowling tables and combines them into the plain bowling list and the
 * bowling records. The overs and the economy also need the balls in an over, which the caller
 * passes next to the row. Records for wickets rank from the top, while those for rates rank from
 * the lowest figure.
 */
import { ballsToOvers } from '../../cricket/overs';
import { formulaBowlingAve, formulaEcon, formulaSR } from '../../cricket/rates';
import type { BowlingRecord } from '../../records/statistics';
import type { PlayerRecord, Players } from './player-list';
import type { RankedColumn } from './ranked-list';

type Bowling = RankedColumn<BowlingRecord>;

const matches: Bowling = { label: 'M', word: 'Matches', of: (row) => row.matches };
const overs: Bowling = {
  label: 'O',
  word: 'Overs',
  of: ({ balls }, ballsPerOver) => ballsToOvers(balls, ballsPerOver),
  // Gives the plain number of balls beside the overs shown. With six balls in an over, 58 balls
  // are 9 overs and 4 balls, while this gives 58.
  by: ({ balls }) => balls,
};
const wickets: Bowling = { label: 'W', word: 'Wickets', of: (row) => row.wickets };
const average: Bowling = {
  label: 'Ave',
  word: 'Average',
  of: ({ runs, wickets }) => formulaBowlingAve(runs, wickets),
  fixed: true,
};
const economy: Bowling = {
  label: 'Econ',
  word: 'Economy rate',
  of: ({ runs, balls }, ballsPerOver) => formulaEcon(runs, balls, ballsPerOver),
  fixed: true,
};
/** The league counts a bowler's strike rate as the runs that he concedes in a hundred balls. */
const strikeRate: Bowling = {
  label: 'SR',
  word: 'Runs off 100 balls',
  // Uses the formula of the batsmen with the runs conceded: 30 runs off 24 balls make 125.
  of: ({ runs, balls }) => formulaSR(runs, balls),
  fixed: true,
};
const fourWickets: Bowling = { label: '4W', word: 'Four wickets', of: (row) => row.fourWickets, fixed: true };
const fiveWickets: Bowling = { label: '5W', word: 'Five wickets', of: (row) => row.fiveWickets, fixed: true };

export const BOWLING: Players<BowlingRecord> = {
  called: 'Bowling',
  request: (match, leagueId) => match.getBowlingInfo(leagueId, 0),
  columns: [matches, overs, wickets, average, economy],
  main: 'W',
};

const most = (count: Bowling) => ({ columns: [matches, overs, wickets, count], by: count });
/**
 * Takes the columns of `most` and only turns the order round, since a lower rate is the better one
 * for a bowler.
 */
const lowest = (rate: Bowling) => ({ ...most(rate), rising: true as const });

export const BOWLING_RECORDS: Record<string, PlayerRecord<BowlingRecord>> = {
  'Most Wickets': { columns: [matches, overs, wickets, average], by: wickets },
  'Best bowling avg': lowest(average),
  'Best Economy': lowest(economy),
  'Best Bowling Strike Rate': lowest(strikeRate),
  'Most 5 wicket haul': most(fiveWickets),
  'Most 4 wicket haul': most(fourWickets),
};
