/*
 * Draws a line for each shot that has both a readable direction and a colour. The legend and the
 * filter use the same list of runs, so no line appears in a colour that the legend doesn't
 * explain.
 */
import { Component, computed, input } from '@angular/core';
import { GroundDrawing } from '../../../components/placement/ground-drawing';
import { readDirection } from '../../../cricket/direction';

/** Runs that have a colour. Shots with other runs aren't shown. */
const RUNS = [0, 1, 2, 3, 4, 6];

/** The shots as lines, coloured by their runs. */
@Component({
  selector: 'app-wagon-wheel',
  imports: [GroundDrawing],
  template: `
    <ul>
      @for (count of runs; track count) {
        <li><span [style.background]="colour(count)"></span>{{ count }}</li>
      }
    </ul>
    <app-ground-drawing [shots]="shots()" />
  `,
  styles: `
    ul {
      display: flex;
      justify-content: center;
      gap: 16px;
      padding: 4px 0 12px;
      font-weight: 600;
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 6px;
    }
    span {
      width: 10px;
      height: 10px;
      border-radius: 50%;
      forced-color-adjust: none;
    }
  `,
})
export class WagonWheel {
  readonly balls = input.required<readonly { direction?: string; hit: number }[]>();
  protected readonly runs = RUNS;
  protected readonly colour = (runs: number) => `var(--runs-${runs})`;
  protected readonly shots = computed(() =>
    this.balls().flatMap(({ direction, hit }) => {
      const end = readDirection(direction);
      // A shot without a direction, or with runs outside the list, adds nothing: a hit of 4 gets
      // `var(--runs-4)`, a hit of 5 is left out.
      return end && RUNS.includes(hit) ? [{ end, colour: this.colour(hit) }] : [];
    }),
  );
}
