import { Component, inject, input } from '@angular/core';
import { whole } from '../cricket/ball-record';
import { ballsToOvers } from '../cricket/overs';
import { formulaEcon, formulaSR } from '../cricket/rates';
import type { FallenWicket } from '../cricket/scorecard';
import { sameId } from '../services/records/replies';
import type { ScorecardBattingRecord, ScorecardBowlingRecord } from '../services/records/scorecard';
import { Pages } from '../shell/pages';
import { Markup } from './markup';
import { Picture } from './picture';

type Player = Pick<ScorecardBattingRecord, 'playerID' | 'firstName' | 'lastName' | 'profilepic_file_path'>;

const NOBODY = { firstName: '', lastName: '', profilepic_file_path: '' };

/** Players with their figures, one line each. */
export interface PlayerFigures {
  heading: string;
  columns: readonly string[];
  /** The column that people look for first. */
  main?: string;
  /** Shows each line's place in the order instead of a picture. */
  numbered?: true;
  rows: readonly { player: Player; note?: string; figures: readonly (string | number)[] }[];
}

export function battingFigures(batsmen: readonly ScorecardBattingRecord[]): PlayerFigures {
  return {
    heading: 'Batsman',
    columns: ['R', 'B', '4s', '6s', 'SR'],
    main: 'R',
    rows: batsmen.map((player) => {
      const { runsScored, ballsFaced, fours, sixers, outStringNoLink } = player;
      const figures = [runsScored, ballsFaced, fours, sixers, formulaSR(runsScored, ballsFaced)];
      return { player, note: outStringNoLink, figures };
    }),
  };
}

export function bowlingFigures(
  bowlers: readonly ScorecardBowlingRecord[],
  ballsPerOver: number,
  noteOf: (bowler: ScorecardBowlingRecord) => string = () => '',
): PlayerFigures {
  return {
    heading: 'Bowler',
    columns: ['O', 'M', 'R', 'W', 'ER'],
    main: 'W',
    rows: bowlers.map((player) => {
      const { balls, maidens, runs, wickets } = player;
      const overs = ballsToOvers(balls, ballsPerOver);
      const figures = [overs, maidens, runs, wickets, formulaEcon(runs, balls, ballsPerOver)];
      return { player, note: noteOf(player), figures };
    }),
  };
}

export function wicketFigures(wickets: readonly FallenWicket[], players: readonly Player[]): PlayerFigures {
  return {
    heading: 'Fall Of Wickets',
    columns: ['Score (Over)'],
    numbered: true,
    rows: wickets.map(({ player: playerID, score, over }) => ({
      player: players.find((player) => sameId(player.playerID, playerID)) ?? { ...NOBODY, playerID },
      figures: [`${score} (${over})`],
    })),
  };
}

/** "(2w 1nb)", under the name of a bowler who gave such runs away. */
export function extrasNote({ wides, noBalls }: ScorecardBowlingRecord): string {
  const notes = [whole(wides) && `${wides}w `, whole(noBalls) && `${noBalls}nb`].filter(Boolean);
  return notes.length ? `(${notes.join('')})` : '';
}

/** Batsmen or bowlers with their figures. A tap on a name opens the player. */
@Component({
  selector: 'app-player-table',
  imports: [Markup, Picture],
  templateUrl: './player-table.html',
  styleUrl: './player-table.css',
})
export class PlayerTable {
  readonly of = input.required<PlayerFigures>();
  protected readonly pages = inject(Pages);
}
