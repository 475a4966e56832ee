import { Component, computed, input, output } from '@angular/core';
import { type PitchMap, type Point, releasePoint } from '../../cricket/pitch-map';
import { ARRIVAL_CELLS, PITCH_CELLS } from './cells';
import { tapOn } from './tap-on';

/** When there are more balls than this, their lines are thin and pale, so that the pitch stays visible. */
const FEW = 20;

/** The path of a ball. While it is being entered it has no colour yet. */
export interface ShownDelivery {
  map: PitchMap;
  colour?: string;
}

export interface CellTap {
  cell: number;
  tap: Point;
}

/**
 * The pitch from behind the bowler, 300 x 534 pixels, with deliveries on it:
 *
 *     <app-pitch-drawing [deliveries]="deliveries()" />
 *
 * A tap on a cell emits its number; labels, creases and marks take the taps that fall on them. Content inside the
 * element, as `<svg:g>`, is drawn on top.
 */
@Component({
  selector: 'app-pitch-drawing',
  templateUrl: './pitch-drawing.html',
  styleUrl: './pitch-drawing.css',
})
export class PitchDrawing {
  readonly deliveries = input<readonly ShownDelivery[]>([]);
  /** True to leave out the cells in which a ball reaches the batsman, and the names of the lengths. */
  readonly bare = input(false);
  /** The marked cell, where the ball reached the batsman. */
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
