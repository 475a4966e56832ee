import { Component, input } from '@angular/core';

export interface Tile {
  label: string;
  /** Unset while it is loading; its place stays. */
  value?: string | number;
  /** "match": the figure then says how often something happens, as in "Every 9.67 match". */
  every?: string;
  /** Called for a tap on the tile. */
  tap?: () => unknown;
}

/** Figures side by side, each above its name: `<app-tiles [tiles]="[{ label: 'Runs', value: 8265 }]" />`. */
@Component({
  selector: 'app-tiles',
  template: `
    @for (tile of tiles(); track tile.label) {
      @if (tile.tap; as tap) {
        <button type="button" class="tile" (click)="tap()">
          <b [class.long]="isLong(tile)">{{ tile.value }}</b>
          {{ tile.label }}
        </button>
      } @else {
        <p class="tile">
          <span>
            @if (tile.every) {
              Every
            }
            <b [class.long]="isLong(tile)">{{ tile.value }}</b> {{ tile.every }}
          </span>
          {{ tile.label }}
        </p>
      }
    }
  `,
  host: { '[style.--columns]': 'columns()', '[class.pairs]': 'columns() === 2' },
  styles: `
    :host {
      display: grid;
      /* With large letters, fewer tiles are in a row. */
      grid-template-columns: repeat(auto-fill, minmax(max(17rem / var(--columns), 100% / var(--columns) - 1px), 1fr));
      gap: 1px;
      background: var(--line);
    }
    .tile {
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
    /* A last tile without a neighbour fills the row. */
    :host(.pairs) .tile:last-child:nth-child(odd) {
      grid-column: 1 / -1;
    }
    b:empty {
      display: inline-block;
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
export class Tiles {
  readonly tiles = input.required<readonly Tile[]>();
  /** How many tiles are in a row, when the letters aren't too large. */
  readonly columns = input(4);

  protected isLong({ value, every }: Tile) {
    return !every && `${value}`.length > 20 / this.columns();
  }
}
