/*
 * Describes the batting, bowling and fall of wickets tables of an innings as data for a player
 * table. The column lists hold the functions that read or calculate each cell, and the exported
 * functions join them with the rows of one innings. Nothing is drawn or stored here.
 */
import type { Column } from '../../../components/players/columns';
import type { FigureTable, TablePlayer } from '../../../components/players/player-table';
import { whole } from '../../../cricket/ball-record';
import { ballsToOvers } from '../../../cricket/overs';
import { formulaEcon, formulaSR } from '../../../cricket/rates';
import type { FallenWicket } from '../../../cricket/scorecard';
import { sameId } from '../../../records/ids';
import type { ScorecardBattingRecord, ScorecardBowlingRecord } from '../../../records/scorecard';

/**
 * Strike rate is calculated from the row's runs and balls; the other cells are read straight from
 * the record.
 */
const BATTING: Column<ScorecardBattingRecord>[] = [
  { label: 'R', word: 'Runs', of: (row) => row.runsScored },
  { label: 'B', word: 'Balls', of: (row) => row.ballsFaced },
  { label: '4s', word: 'Fours', of: (row) => row.fours },
  { label: '6s', word: 'Sixes', of: (row) => row.sixers },
  { label: 'SR', word: 'Strike rate', of: (row) => formulaSR(row.runsScored, row.ballsFaced) },
];

export function battingFigures(rows: readonly ScorecardBattingRecord[]): FigureTable<ScorecardBattingRecord> {
  // `main` repeats the label of a column, so the two must be changed together.
  return { heading: 'Batsman', columns: BATTING, main: 'R', rows, note: ({ outStringNoLink }) => outStringNoLink };
}

/**
 * The record counts balls, so overs and economy rate also need the number of balls in an over,
 * which comes as the second argument.
 */
const BOWLING: Column<ScorecardBowlingRecord>[] = [
  { label: 'O', word: 'Overs', of: ({ balls }, ballsPerOver) => ballsToOvers(balls, ballsPerOver) },
  { label: 'M', word: 'Maidens', of: ({ maidens }) => maidens },
  { label: 'R', word: 'Runs', of: ({ runs }) => runs },
  { label: 'W', word: 'Wickets', of: ({ wickets }) => wickets },
  { label: 'ER', word: 'Economy rate', of: ({ runs, balls }, ballsPerOver) => formulaEcon(runs, balls, ballsPerOver) },
];

export function bowlingFigures(
  rows: readonly ScorecardBowlingRecord[],
  ballsPerOver: number,
  note?: (bowler: ScorecardBowlingRecord) => string,
): FigureTable<ScorecardBowlingRecord> {
  // `ballsPerOver` travels with the table so that the column functions can receive it.
  return { heading: 'Bowler', columns: BOWLING, main: 'W', rows, ballsPerOver, note };
}

export function wicketFigures(
  wickets: readonly FallenWicket[],
  players: readonly TablePlayer[],
): FigureTable<TablePlayer & FallenWicket> {
  // A score of 45 in over 7.3 is shown as "45 (7.3)".
  return {
    heading: 'Fall Of Wickets',
    columns: [{ label: 'Score (Over)', of: ({ score, over }) => `${score} (${over})` }],
    numbered: true,
    rows: wickets.map((wicket) => {
      // Keeps the order of the wickets, which the numbering depends on.
      const player = players.find(({ playerID }) => sameId(playerID, wicket.player));
      // The player's fields come last and win where names coincide. A wicket whose player isn't in
      // the list still gets a row, with just the id.
      return { ...wicket, ...(player ?? { playerID: wicket.player }) };
    }),
  };
}

/** "(2w 1nb)": the wides and no balls of a bowler, for the line under his name. */
export function extrasNote({ wides, noBalls }: ScorecardBowlingRecord): string {
  // 2 wides and 1 no ball give "2w" and "1nb"; a count for which `whole` gives zero is filtered
  // out.
  const notes = [whole(wides) && `${wides}w`, whole(noBalls) && `${noBalls}nb`].filter(Boolean);
  // Without extras the note is an empty string, not a pair of empty brackets.
  return notes.length ? `(${notes.join(' ')})` : '';
}
