import { afterRenderEffect, Component, computed, ElementRef, inject, input, linkedSignal, signal } from '@angular/core';
import { whole } from '../cricket/ball-record';
import { ballsToOvers } from '../cricket/overs';
import { formulaEcon, formulaSR } from '../cricket/rates';
import type { FallenWicket } from '../cricket/scorecard';
import { nameOf } from '../services/records/players';
import { sameId } from '../services/records/replies';
import type { ScorecardBattingRecord, ScorecardBowlingRecord } from '../services/records/scorecard';
import { Pages } from '../shell/pages';
import { Markup } from './markup';
import { Picture } from './picture';

/** Who a line is about. */
export type PlayerNames = Pick<ScorecardBattingRecord, 'playerID' | 'firstName' | 'lastName' | 'profilepic_file_path'>;

const NOBODY = { firstName: '', lastName: '', profilepic_file_path: '' };

export interface Column<Row> {
  label: string;
  /** The label in full, for those who hear it. */
  word?: string;
  of: (row: Row) => string | number | null | undefined;
  /** What it sorts by, where that isn't what it shows; false for a column that doesn't sort. */
  by?: false | ((row: Row) => string | number | null | undefined);
}

/** Players with their figures, one line each. */
export interface PlayerFigures<Row extends PlayerNames> {
  heading: string;
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  /** The column that people look for first. */
  main?: string;
  /** Shows each line's place in the order instead of a picture. */
  numbered?: true;
  /** A tap on a column's head sorts by it. Each line shows its place. */
  sorts?: true;
  /** What a player is called, if not by both names. */
  name?: (row: Row) => string;
  /** Stands under the name. */
  note?: (row: Row) => string | null | undefined;
}

const BATTING: Column<ScorecardBattingRecord>[] = [
  { label: 'R', word: 'Runs', of: (row) => row.runsScored },
  { label: 'B', word: 'Balls', of: (row) => row.ballsFaced },
  { label: '4s', word: 'Fours', of: (row) => row.fours },
  { label: '6s', word: 'Sixes', of: (row) => row.sixers },
  { label: 'SR', word: 'Strike rate', of: (row) => formulaSR(row.runsScored, row.ballsFaced) },
];

export function battingFigures(rows: readonly ScorecardBattingRecord[]): PlayerFigures<ScorecardBattingRecord> {
  return { heading: 'Batsman', columns: BATTING, main: 'R', rows, note: ({ outStringNoLink }) => outStringNoLink };
}

export function bowlingFigures(
  rows: readonly ScorecardBowlingRecord[],
  ballsPerOver: number,
  note?: (bowler: ScorecardBowlingRecord) => string,
): PlayerFigures<ScorecardBowlingRecord> {
  const columns: Column<ScorecardBowlingRecord>[] = [
    { label: 'O', word: 'Overs', of: ({ balls }) => ballsToOvers(balls, ballsPerOver) },
    { label: 'M', word: 'Maidens', of: ({ maidens }) => maidens },
    { label: 'R', word: 'Runs', of: ({ runs }) => runs },
    { label: 'W', word: 'Wickets', of: ({ wickets }) => wickets },
    { label: 'ER', word: 'Economy rate', of: ({ runs, balls }) => formulaEcon(runs, balls, ballsPerOver) },
  ];
  return { heading: 'Bowler', columns, main: 'W', rows, note };
}

export function wicketFigures(
  wickets: readonly FallenWicket[],
  players: readonly PlayerNames[],
): PlayerFigures<PlayerNames & FallenWicket> {
  return {
    heading: 'Fall Of Wickets',
    columns: [{ label: 'Score (Over)', of: ({ score, over }) => `${score} (${over})` }],
    numbered: true,
    rows: wickets.map((wicket) => {
      const player = players.find(({ playerID }) => sameId(playerID, wicket.player));
      return { ...wicket, ...(player ?? { ...NOBODY, playerID: wicket.player }) };
    }),
  };
}

/** "(2w 1nb)", under the name of a bowler who gave such runs away. */
export function extrasNote({ wides, noBalls }: ScorecardBowlingRecord): string {
  const notes = [whole(wides) && `${wides}w `, whole(noBalls) && `${noBalls}nb`].filter(Boolean);
  return notes.length ? `(${notes.join('')})` : '';
}

/**
 * Batsmen or bowlers with their figures. A tap on a name opens the player.
 *
 *     batting = computed((): PlayerFigures<BattingRecord> => ({
 *       heading: 'Player',
 *       columns: [{ label: 'M', word: 'Matches', of: (row) => row.matches }, …],
 *       rows: this.records.value() ?? [],
 *       sorts: true,
 *     }));
 *     <app-player-table [of]="batting()" />
 */
@Component({
  selector: 'app-player-table',
  imports: [Markup, Picture],
  templateUrl: './player-table.html',
  styleUrl: './player-table.css',
  host: { '[class.sorts]': 'of().sorts', '[class.wide]': 'isWide()' },
})
export class PlayerTable<Row extends PlayerNames> {
  readonly of = input.required<PlayerFigures<Row>>();
  protected readonly pages = inject(Pages);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** More than fit a phone: the names stay, the figures scroll sideways. */
  protected readonly isWide = computed(() => this.of().columns.length > 5);
  /** Each sorting starts from the order on screen; new rows come in their own. */
  protected readonly rows = linkedSignal(() => this.of().rows);
  protected readonly sortedBy = linkedSignal<readonly Row[], string | undefined>({
    source: () => this.of().rows,
    computation: () => undefined,
  });
  /** One direction for all columns: each tap turns it. */
  protected readonly rising = signal(false);

  constructor() {
    // How far the head of a wide table has to follow.
    afterRenderEffect(() => {
      if (this.isWide() && this.rows().length) this.host.style.setProperty('--height', `${this.host.offsetHeight}px`);
    });
  }

  protected nameOf(row: Row) {
    return this.of().name?.(row) ?? nameOf(row);
  }

  protected order(label: string) {
    if (this.sortedBy() !== label) return null;
    return this.rising() ? 'ascending' : 'descending';
  }

  protected sortByName() {
    this.sort(this.of().heading, ({ firstName }) => firstName.toUpperCase());
  }

  protected sort(label: string, by: Column<Row>['of']) {
    this.rising.update((rising) => !rising);
    this.sortedBy.set(label);
    this.rows.update((rows) => inOrder(rows, by, this.rising() ? 1 : -1));
  }
}

/** Figures by their size; where there is none, like "--.--", it counts as the lowest. */
function inOrder<Row>(rows: readonly Row[], by: Column<Row>['of'], direction: 1 | -1): Row[] {
  const keyed = rows.map((row) => ({ row, key: sortKey(by(row)) }));
  keyed.sort((one, other) => direction * (one.key < other.key ? -1 : Number(one.key > other.key)));
  return keyed.map(({ row }) => row);
}

function sortKey(figure: string | number | null | undefined): string | number {
  const number = figure === '' ? NaN : Number(figure ?? NaN);
  if (!Number.isNaN(number)) return number;
  return typeof figure === 'string' && /\p{L}/u.test(figure) ? figure : -Infinity;
}
