import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { whole } from '../../cricket/ball-record';
import { ballsToOvers } from '../../cricket/overs';
import { formulaEcon, formulaSR } from '../../cricket/rates';
import type { FallenWicket } from '../../cricket/scorecard';
import { Pages } from '../../navigation/pages';
import { nameOf } from '../../records/players';
import { sameId } from '../../records/replies';
import type { ScorecardBattingRecord, ScorecardBowlingRecord } from '../../records/scorecard';
import { Picture } from '../picture';
import { Markup } from '../text/markup';

/** Who a line is about. */
export type TablePlayer = Pick<ScorecardBattingRecord, 'playerID'> &
  Partial<Pick<ScorecardBattingRecord, 'firstName' | 'lastName' | 'profilepic_file_path'>>;

type Figure = string | number | null | undefined;

export interface Column<Row> {
  label: string;
  /** The label in full, for those who hear it. */
  word?: string;
  of: (row: Row, ballsPerOver: number) => Figure;
  /** What it sorts by, where that isn't what it shows. */
  by?: (row: Row, ballsPerOver: number) => Figure;
  /** Its head takes no tap. */
  fixed?: true;
}

/** Players with their figures, one line each. */
export interface FigureTable<Row extends TablePlayer> {
  heading: string;
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  /** The column that people look for first. */
  main?: string;
  /** Shows each line's place in the order instead of a picture. */
  numbered?: true;
  /** A list of its own, not in a card: each line shows its place, and the heads stay in sight. */
  ranked?: true;
  /** A tap on a player leads nowhere. */
  plain?: true;
  /** A tap on a column's head sorts by it. */
  sorts?: boolean;
  /** The column that new rows are sorted by; without it they keep the order that they come in. */
  by?: Column<Row>;
  /** Whether that column's lowest figure comes first. */
  rising?: true;
  /** For overs and what is counted by them: 6 unless the series has others. */
  ballsPerOver?: number;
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

export function battingFigures(rows: readonly ScorecardBattingRecord[]): FigureTable<ScorecardBattingRecord> {
  return { heading: 'Batsman', columns: BATTING, main: 'R', rows, note: ({ outStringNoLink }) => outStringNoLink };
}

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
  return { heading: 'Bowler', columns: BOWLING, main: 'W', rows, ballsPerOver, note };
}

export function wicketFigures(
  wickets: readonly FallenWicket[],
  players: readonly TablePlayer[],
): FigureTable<TablePlayer & FallenWicket> {
  return {
    heading: 'Fall Of Wickets',
    columns: [{ label: 'Score (Over)', of: ({ score, over }) => `${score} (${over})` }],
    numbered: true,
    rows: wickets.map((wicket) => {
      const player = players.find(({ playerID }) => sameId(playerID, wicket.player));
      return { ...wicket, ...(player ?? { playerID: wicket.player }) };
    }),
  };
}

/** "(2w 1nb)", under the name of a bowler who gave such runs away. */
export function extrasNote({ wides, noBalls }: ScorecardBowlingRecord): string {
  const notes = [whole(wides) && `${wides}w`, whole(noBalls) && `${noBalls}nb`].filter(Boolean);
  return notes.length ? `(${notes.join(' ')})` : '';
}

/** The rows as they stand on screen. */
interface Shown<Row> {
  rows: readonly Row[];
  by?: string;
  /** One direction for all columns: each tap turns it. */
  rising: boolean;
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
  imports: [Markup, NgTemplateOutlet, Picture],
  templateUrl: './player-table.html',
  styleUrl: './player-table.css',
  host: { '[class.ranked]': 'of().ranked', '[class.wide]': 'isWide()' },
})
export class PlayerTable<Row extends TablePlayer> {
  readonly of = input.required<FigureTable<Row>>();
  private readonly pages = inject(Pages);
  private readonly nav = inject(IonNav, { optional: true }) ?? undefined;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** More than fit a phone: the names stay, the figures scroll sideways. */
  protected readonly isWide = computed(() => this.of().columns.length > 5);
  protected readonly ballsPerOver = computed(() => this.of().ballsPerOver ?? 6);
  /**
   * Sorting starts from the order on screen, so equal rows keep their places. New rows start in the order in which they
   * came.
   */
  protected readonly shown = linkedSignal<readonly Row[], Shown<Row>>({
    source: () => this.of().rows,
    computation: (rows, before) => {
      const { by, rising = false } = untracked(this.of);
      return by ? this.sorted(rows, by, rising) : { rows, rising: before?.value.rising ?? false };
    },
  });

  constructor() {
    // How far the head of a wide table has to follow.
    afterRenderEffect(() => {
      if (this.isWide() && this.shown().rows.length)
        this.host.style.setProperty('--height', `${this.host.offsetHeight}px`);
    });
    // Sorting never changes the columns' widths. So they are measured once; from then on the browser lays out only the
    // lines in sight.
    afterRenderEffect(() => {
      if (!this.of().ranked) return;
      this.host.classList.remove('measured');
      const heads = [...this.host.querySelectorAll('thead th:not(.name)')];
      const widths = heads.map((head) => `${head.getBoundingClientRect().width}px`);
      this.host.style.setProperty('--figures', widths.join(' '));
      this.host.classList.toggle('measured', this.host.offsetWidth > 0);
    });
  }

  protected nameOf(row: Row) {
    return this.of().name?.(row) ?? nameOf(row);
  }

  /** Opened inside a tab, this page opens the player inside the same tab. */
  protected playerDetails({ playerID }: Row) {
    const isInside = this.host.closest('app-tab-host .can-go-back');
    void this.pages.push('PlayerDetailsPage', { playerId: playerID }, isInside ? this.nav : undefined);
  }

  protected order(label: string) {
    const { by, rising } = this.shown();
    if (by !== label) return null;
    return rising ? 'ascending' : 'descending';
  }

  protected sortByName() {
    const { heading } = this.of();
    this.shown.update(({ rows, rising }) => ({
      rows: inOrder(rows, ({ firstName = '' }) => firstName.toUpperCase(), !rising),
      by: heading,
      rising: !rising,
    }));
  }

  protected sort(column: Column<Row>) {
    this.shown.update(({ rows, rising }) => this.sorted(rows, column, !rising));
  }

  private sorted(rows: readonly Row[], { label, of, by = of }: Column<Row>, rising: boolean): Shown<Row> {
    return { rows: inOrder(rows, (row) => numberOf(by(row, this.ballsPerOver())), rising), by: label, rising };
  }
}

/** Those without a figure, like an average of "--.--", come last whichever way. */
function inOrder<Row>(rows: readonly Row[], keyOf: (row: Row) => string | number | undefined, rising: boolean): Row[] {
  const keyed = rows.map((row) => ({ row, key: keyOf(row) }));
  keyed.sort(({ key: one }, { key: other }) => {
    if (one === undefined || other === undefined) return Number(one === undefined) - Number(other === undefined);
    return (rising ? 1 : -1) * (one < other ? -1 : Number(one > other));
  });
  return keyed.map(({ row }) => row);
}

function numberOf(figure: Figure): number | undefined {
  const number = figure === '' ? NaN : Number(figure ?? NaN);
  return Number.isNaN(number) ? undefined : number;
}
