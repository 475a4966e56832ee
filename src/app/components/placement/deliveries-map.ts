import { Component, computed, input } from '@angular/core';
import { readPitchMap } from '../../cricket/pitch-map';
import { anyColour } from './any-colour';
import { PitchDrawing } from './pitch-drawing';

/** Each ball on its way down the pitch, in a colour of its own. */
@Component({
  selector: 'app-deliveries-map',
  imports: [PitchDrawing],
  template: `<app-pitch-drawing [deliveries]="deliveries()" />`,
})
export class DeliveriesMap {
  readonly balls = input.required<readonly { pitchMap?: string }[]>();
  protected readonly deliveries = computed(() =>
    this.balls().flatMap(({ pitchMap }) => {
      const map = readPitchMap(pitchMap);
      return map ? [{ map, colour: anyColour() }] : [];
    }),
  );
}
