import { Component, computed, input, output } from '@angular/core';
import { type PitchMap, type Point, releasePoint } from '../../cricket/pitch-map';
import { ARRIVAL_CELLS, PITCH_CELLS } from './cells';
import { tapOn } from './tap-on';

/** More of them are drawn thin and faint, so that the pitch can still be seen. */
const FEW = 20;

/** A ball on its way down the pitch. One that is being entered has no colour yet. */
export interface ShownDelivery {
  map: PitchMap;
  colour?: string;
}

export interface CellTap {
  /** The number of the cell. */
  cell: number;
  tap: Point;
}

/**
 * The pitch from behind the bowler, 300 x 534 pixels, with deliveries on it:
 *
 *     <app-pitch-drawing [deliveries]="deliveries()" />
 *
 * A cell tells when it is tapped; labels, creases and marks cover those below them. What stands inside, as `<svg:g>`,
 * is drawn on top.
 */
@Component({
  selector: 'app-pitch-drawing',
  templateUrl: './pitch-drawing.html',
  styleUrl: './pitch-drawing.css',
})
export class PitchDrawing {
  readonly deliveries = input<readonly ShownDelivery[]>([]);
  /** Without the cells in which a ball reaches the batsman, and without the lengths' names. */
  readonly bare = input(false);
  /** The cell that is marked as the one where it reached him. */
  readonly arrivalCell = input<number>();
  readonly pitched = output<CellTap>();
  readonly arrived = output<CellTap>();

  protected readonly pitchCells = PITCH_CELLS;
  protected readonly arrivalCells = ARRIVAL_CELLS;
  protected readonly tapOn = tapOn;
  protected readonly few = FEW;

  protected readonly marks = computed(() =>
    this.deliveries().map(({ map, colour }) => ({
      ...map,
      release: releasePoint(map),
      colour,
    })),
  );
}
