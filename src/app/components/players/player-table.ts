import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { nameOf } from '../../records/players';
import type { ScorecardBattingRecord } from '../../records/scorecard';
import { Picture } from '../picture';
import { Markup } from '../text/markup';
import { opensPlayers } from './opens-players';

/** Who a line is about. */
export type TablePlayer = Pick<ScorecardBattingRecord, 'playerID'> &
  Partial<Pick<ScorecardBattingRecord, 'firstName' | 'lastName' | 'profilepic_file_path'>>;

export type Figure = string | number | null | undefined;

export interface Column<Row> {
  label: string;
  /** The label in full, for those who hear it. */
  word?: string;
  of: (row: Row, ballsPerOver: number) => Figure;
}

/** Players with their figures, one line each. */
export interface FigureTable<Row extends TablePlayer> {
  heading: string;
  /** Up to five fit a phone. */
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  /** The column that people look for first. */
  main?: string;
  /** Shows each line's place in the order instead of a picture. */
  numbered?: true;
  /** A tap on a player leads nowhere. */
  plain?: true;
  /** For overs and what is counted by them: 6 unless the series has others. */
  ballsPerOver?: number;
  /** What a player is called, if not by both names. */
  name?: (row: Row) => string;
  /** Stands under the name. */
  note?: (row: Row) => string | null | undefined;
}

/**
 * Batsmen or bowlers with their figures. A tap on a name opens the player.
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
})
export class PlayerTable<Row extends TablePlayer> {
  readonly of = input.required<FigureTable<Row>>();
  protected readonly open = opensPlayers();
  protected readonly ballsPerOver = computed(() => this.of().ballsPerOver ?? 6);

  protected nameOf(row: Row) {
    return this.of().name?.(row) ?? nameOf(row);
  }
}
