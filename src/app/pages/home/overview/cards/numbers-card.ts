import { Component, inject, input, output } from '@angular/core';
import type { LoadView } from '../../../../state/load';
import { StatusCard } from '../../../../components/status-card';
import type { SeriesNumbersRecord } from '../../../../services/records/series';
import { Pages } from '../../../../shell/pages';
import { CardHead } from './card-head';

type Tile = [
  label: string,
  count: keyof SeriesNumbersRecord,
  page: 'BattingPage' | 'BowlingPage' | 'PlayerRankingsPage',
];

const TILES: Tile[] = [
  ['Players', 'players', 'PlayerRankingsPage'],
  ['Balls', 'balls', 'BowlingPage'],
  ['Runs', 'runs', 'BattingPage'],
  ['Wickets', 'wickets', 'BowlingPage'],
  ['Fours', 'fours', 'BattingPage'],
  ['Sixers', 'sixers', 'BattingPage'],
  ['Wides', 'wides', 'BowlingPage'],
  ['No Balls', 'noBalls', 'BowlingPage'],
  ['100s', 'centuries', 'BattingPage'],
  ['50s', 'halfCenturies', 'BattingPage'],
  ['4 Ws', 'fourWickets', 'BowlingPage'],
  ['5 Ws', 'fiveWickets', 'BowlingPage'],
  ['Catches', 'catches', 'BowlingPage'],
  ['Runouts', 'runOuts', 'BowlingPage'],
  ['Maidens', 'maidens', 'BowlingPage'],
  ['Ducks', 'ducks', 'BattingPage'],
];

/** The season's counts, each leading to the players behind it. */
@Component({
  selector: 'app-numbers-card',
  imports: [CardHead, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Series In Numbers" (more)="more.emit()" />
    @if (numbers().status()) {
      <app-status-card [load]="numbers()" />
    } @else {
      <div class="tiles">
        @for (tile of tiles; track tile[0]) {
          <button type="button" (click)="pages.push(tile[2])">
            <b [class.long]="isLong(tile[1])">{{ countOf(tile[1]) }}</b>
            {{ tile[0] }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    .tiles {
      display: grid;
      /* Four in a row, fewer where large text needs the room. */
      grid-template-columns: repeat(auto-fill, minmax(max(4.25rem, 25% - 1px), 1fr));
      gap: 1px;
      background: var(--line);
      border-top: 1px solid var(--line);
    }
    .tiles button {
      display: flex;
      flex-direction: column;
      justify-content: flex-end;
      min-height: 72px;
      padding: 10px 4px;
      font-size: var(--small);
      text-align: center;
      color: var(--quiet);
      background: var(--surface);
    }
    b:empty {
      width: 50%;
      height: 1.1rem;
      margin: 0 auto 0.4rem;
      background: var(--line);
    }
    b {
      overflow-wrap: normal;
      font-size: 1.375rem;
      font-weight: 800;
      line-height: 1.3;
      color: var(--ink);
      font-variant-numeric: tabular-nums;
    }
    .long {
      font-size: 1rem;
      letter-spacing: -0.03em;
    }
  `,
})
export class NumbersCard {
  readonly numbers = input.required<LoadView<SeriesNumbersRecord>>();
  readonly more = output();
  protected readonly pages = inject(Pages);
  protected readonly tiles = TILES;

  /** One that the service left out is none. */
  protected countOf(count: keyof SeriesNumbersRecord) {
    const numbers: Partial<SeriesNumbersRecord> | undefined = this.numbers().value();
    return numbers && (numbers[count] ?? '-');
  }

  protected isLong(count: keyof SeriesNumbersRecord) {
    return `${this.countOf(count)}`.length > 5;
  }
}
