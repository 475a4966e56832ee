import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { nameOf } from '../../records/players';
import type { ScorecardBattingRecord } from '../../records/scorecard';
import { Picture } from '../picture';
import { Markup } from '../text/markup';
import { type Column, lettersOf, longestFigures } from './columns';
import { opensPlayers } from './opens-players';

/** The player of a row. */
export type TablePlayer = Pick<ScorecardBattingRecord, 'playerID'> &
  Partial<Pick<ScorecardBattingRecord, 'firstName' | 'lastName' | 'profilepic_file_path'>>;

export interface FigureTable<Row extends TablePlayer> {
  heading: string;
  /** Up to five columns fit on a phone. */
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  /** The label of the most important column. */
  main?: string;
  /** Shows the number of each row in place of the picture. */
  numbered?: true;
  /** True when a tap on a player does nothing. */
  plain?: true;
  /** For figures that are counted in overs; 6 when unset. */
  ballsPerOver?: number;
  /** The player's name, when it isn't first and last name. */
  name?: (row: Row) => string;
  /** A text under the name. */
  note?: (row: Row) => string | null | undefined;
}

/**
 * A table of batsmen or bowlers with their figures. A tap on a name opens the player.
 *
 *     batting = computed((): FigureTable<BattingRecord> => ({
 *       heading: 'Player',
 *       columns: [{ label: 'M', word: 'Matches', of: (row) => row.matches }, …],
 *       rows: this.records.value() ?? [],
 *     }));
 *     <app-player-table [of]="batting()" />
 */
@Component({
  selector: 'app-player-table',
  imports: [Markup, NgTemplateOutlet, Picture],
  templateUrl: './player-table.html',
  styleUrl: './player-table.css',
  host: { '[style.--letters]': 'letters().each', '[style.--all-letters]': 'letters().all' },
})
export class PlayerTable<Row extends TablePlayer> {
  readonly of = input.required<FigureTable<Row>>();
  protected readonly open = opensPlayers();
  protected readonly ballsPerOver = computed(() => this.of().ballsPerOver ?? 6);
  protected readonly letters = computed(() => {
    const { columns, rows } = this.of();
    return lettersOf(columns, longestFigures(columns, rows, this.ballsPerOver()));
  });

  protected nameOf(row: Row) {
    return this.of().name?.(row) ?? nameOf(row);
  }
}
