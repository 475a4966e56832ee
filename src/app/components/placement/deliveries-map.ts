/*
 * Draws the balls that have a readable pitch map as coloured paths and explains the colours in a
 * legend. The parent's table of kinds feeds both the legend and the paths, so the two agree.
 */
import { Component, computed, input } from '@angular/core';
import { readPitchMap } from '../../cricket/pitch-map';
import { Legend, type LegendItem } from '../charts/legend';
import { PitchDrawing } from './pitch-drawing';

/** The paths of balls down the pitch, coloured by their runs. */
@Component({
  selector: 'app-deliveries-map',
  imports: [Legend, PitchDrawing],
  template: `
    <app-legend [of]="legend()" />
    <app-pitch-drawing [deliveries]="deliveries()" />
  `,
})
export class DeliveriesMap<Kind extends string> {
  readonly balls = input.required<readonly { pitchMap?: string; kind: Kind }[]>();
  readonly kinds = input.required<Readonly<Record<Kind, LegendItem>>>();

  protected readonly legend = computed(() => Object.values<LegendItem>(this.kinds()));
  protected readonly deliveries = computed(() =>
    this.balls().flatMap(({ pitchMap, kind }) => {
      const map = readPitchMap(pitchMap);
      // Without a readable map the ball gives an empty list, which flatMap drops.
      return map ? [{ map, colour: this.kinds()[kind].colour }] : [];
    }),
  );
}
