import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  untracked,
} from '@angular/core';
import { gradually } from '../../components/loading/gradually';
import { Picture } from '../../components/picture';
import { type Column, type Figure, lettersOf, longestFigures } from '../../components/players/columns';
import { opensPlayers } from '../../components/players/opens-players';
import type { TablePlayer } from '../../components/players/player-table';
import { byName } from '../../cricket/player-names';
import { nameOf } from '../../records/players';

export interface RankedColumn<Row> extends Column<Row> {
  /** The value for sorting, when it differs from the figure. */
  by?: (row: Row, ballsPerOver: number) => Figure;
  /** True when a tap on its head doesn't sort. */
  fixed?: true;
}

/** Players with their figures, in order. */
export interface Ranking<Row extends TablePlayer> {
  columns: readonly RankedColumn<Row>[];
  rows: readonly Row[];
  /** The label of the most important column. */
  main?: string;
  /** True when the list can't be sorted by a tap. */
  fixed?: true;
  /** The column by which new rows are sorted; without it they keep the order of the reply. */
  by?: RankedColumn<Row>;
  /** The direction of new rows, true when the lowest figure comes first. Without it they have that of the last tap. */
  rising?: boolean;
  /** For figures that are counted in overs; 6 when unset. */
  ballsPerOver?: number;
}

/** The rows in their present order. */
interface Shown<Row> {
  rows: readonly Row[];
  by?: string;
  /** The direction of the sorting, which is the same for all columns. Each tap changes it. */
  rising: boolean;
}

/** A long list of players. A tap on the head of a column sorts it; the heads stay in view. */
@Component({
  selector: 'app-ranked-list',
  imports: [Picture],
  templateUrl: './ranked-list.html',
  styleUrls: ['../../components/players/player-table.css', './ranked-list.css'],
  host: { '[style.--letters]': 'letters().each', '[style.--all-letters]': 'letters().all' },
})
export class RankedList<Row extends TablePlayer> {
  readonly of = input.required<Ranking<Row>>();
  /** The direction of the last tap. The page keeps it for the list of the next series. */
  readonly wasRising = model(false);
  protected readonly HEADING = 'Player';
  protected readonly nameOf = nameOf;
  protected readonly open = opensPlayers();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly ballsPerOver = computed(() => this.of().ballsPerOver ?? 6);
  /**
   * Sorting starts from the order on screen, so equal rows keep their places. New rows start in the order in which they
   * came.
   */
  protected readonly shown = linkedSignal<readonly Row[], Shown<Row>>({
    source: () => this.of().rows,
    computation: (rows) => {
      const { by, rising = untracked(this.wasRising) } = untracked(this.of);
      return by ? this.sorted(rows, by, rising) : { rows, rising };
    },
  });
  protected readonly drawn = gradually(
    computed(() => this.shown().rows),
    'tbody tr',
  );

  protected readonly longest = computed(() => longestFigures(this.of().columns, this.of().rows, this.ballsPerOver()));
  protected readonly letters = computed(() => lettersOf(this.of().columns, this.longest()));

  /** Some of these are the widest words of all names. */
  protected readonly longestWords = computed(() => {
    const words = this.of().rows.flatMap((row) => nameOf(row).split(/\s+/));
    return words
      .sort((one, other) => other.length - one.length)
      .slice(0, 20)
      .join(' ');
  });

  constructor() {
    // Sorting and more rows don't change the widths of the columns. So these are measured only for other players, and
    // when the list comes into view or the phone is turned.
    afterRenderEffect((onCleanup) => {
      this.longest();
      this.longestWords();
      const size = new ResizeObserver(() => this.measure());
      size.observe(this.find('thead'));
      onCleanup(() => size.disconnect());
    });
  }

  /** Measures the columns of figures, and whether the names leave room for pictures. */
  private measure() {
    const { classList, style } = this.host;
    classList.remove('measured');
    const heads = [...this.host.querySelectorAll('thead tr:first-child th:not(.name)')];
    const widths = heads.map((head) => `${head.getBoundingClientRect().width}px`);
    const endOf = (element: string) => this.find(element).getBoundingClientRect().right;
    const hasRoom = endOf('.longest .words') <= endOf('.longest .who');
    style.setProperty('--figures', widths.join(' '));
    classList.toggle('with-pictures', hasRoom);
    classList.toggle('measured', this.host.offsetWidth > 0);
  }

  private find(element: string) {
    return this.host.querySelector(element)!;
  }

  protected order(label: string) {
    const { by, rising } = this.shown();
    if (by !== label) return null;
    return rising ? 'ascending' : 'descending';
  }

  /**
   * Screen readers read "R" as "Runs". Longer labels like "Ave" keep their name, so that people who control the phone
   * by voice can say what they see.
   */
  protected isLetter({ label }: RankedColumn<Row>) {
    return label.length === 1;
  }

  protected sortByName() {
    this.turn((rows, rising) => ({
      rows: rows.toSorted((one, other) => (rising ? 1 : -1) * byName(one.firstName ?? '', other.firstName ?? '')),
      by: this.HEADING,
      rising,
    }));
  }

  protected sort(column: RankedColumn<Row>) {
    this.turn((rows, rising) => this.sorted(rows, column, rising));
  }

  private turn(sort: (rows: readonly Row[], rising: boolean) => Shown<Row>) {
    const { rows, rising } = this.shown();
    this.wasRising.set(!rising);
    this.shown.set(sort(rows, !rising));
  }

  private sorted(rows: readonly Row[], { label, of, by = of }: RankedColumn<Row>, rising: boolean): Shown<Row> {
    return { rows: inOrder(rows, (row) => numberOf(by(row, this.ballsPerOver())), rising), by: label, rising };
  }
}

/** Rows without a figure, like an average of "--.--", come last in both directions. */
function inOrder<Row>(rows: readonly Row[], keyOf: (row: Row) => number | undefined, rising: boolean): Row[] {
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
