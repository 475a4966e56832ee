/*
 * Defines the rows of a player's career tables, one list for batting and one for bowling. Each row
 * pairs a label with a function that takes its figure from the record of a series, so a table
 * needs to know nothing about the fields.
 */
import { formulaAve, formulaBowlingAve, formulaEcon, formulaSR } from '../../../cricket/rates';
import { ballsPerOver } from '../../../cricket/series';
import type { SeriesBattingRecord, SeriesBowlingRecord } from '../../../records/players';
import type { CareerFigure } from './career-table';

/**
 * Average and strike rate are worked out from the totals in the record; the other figures are read
 * as they are. The average also needs the innings that ended not out.
 */
export const CAREER_BATTING: readonly CareerFigure<SeriesBattingRecord>[] = [
  ['Matches', ({ matches }) => matches],
  ['Innings', ({ innings }) => innings],
  ['Runs Scored', ({ runsScored }) => runsScored],
  ['Balls Faced', ({ ballsFaced }) => ballsFaced],
  ['HighScore', ({ highestScore }) => highestScore],
  ['Average', ({ runsScored, innings, notOuts }) => formulaAve(runsScored, innings, notOuts)],
  ['StrikeRate', ({ runsScored, ballsFaced }) => formulaSR(runsScored, ballsFaced)],
  ['NotOuts', ({ notOuts }) => notOuts],
  ['Fours', ({ fours }) => fours],
  ['Sixers', ({ sixers }) => sixers],
  ['Ducks', ({ ducks }) => ducks],
  ['Points', ({ points }) => points],
  ["25's", ({ twentyFives }) => twentyFives],
  ["50's", ({ fifties }) => fifties],
  ["75's", ({ seventyFives }) => seventyFives],
  ['Hundreds', ({ hundreds }) => hundreds],
];

/**
 * Only Eco depends on the kind of series: balls are a plain count, and the length of an over
 * decides how many overs they make, such as 4 for 24 balls at six an over.
 */
export const CAREER_BOWLING: readonly CareerFigure<SeriesBowlingRecord>[] = [
  ['Matches', ({ matches }) => matches],
  ['Innings', ({ innings }) => innings],
  ['Balls', ({ balls }) => balls],
  ['Runs', ({ runs }) => runs],
  ['Maidens', ({ maidens }) => maidens],
  ['Wickets', ({ wickets }) => wickets],
  ['Average', ({ runs, wickets }) => formulaBowlingAve(runs, wickets)],
  ['Eco', ({ runs, balls, seriesType }) => formulaEcon(runs, balls, ballsPerOver(seriesType))],
  ['Catches', ({ catches }) => catches],
  ['Five Wickets', ({ fiveWickets }) => fiveWickets],
  ['Four Wickets', ({ fourWickets }) => fourWickets],
  ['Hattricks', ({ hattricks }) => hattricks],
  ['No Balls', ({ noBalls }) => noBalls],
  ['Points', ({ points }) => points],
  ['Wides', ({ wides }) => wides],
];
