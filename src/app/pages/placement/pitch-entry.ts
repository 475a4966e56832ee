import { Component, computed, output, signal } from '@angular/core';
import { type CellTap, PitchDrawing } from '../../components/placement/pitch-drawing';
import { NO_PITCH_MAP, tapArrival, tapPitch, writePitchMap } from '../../cricket/pitch-map';
import { PlacementStage } from './placement-stage';

/** Lets the scorer mark where a ball pitched and where it reached the batsman. */
@Component({
  selector: 'app-pitch-entry',
  imports: [PitchDrawing, PlacementStage],
  template: `
    <app-placement-stage class="grass" (saved)="savePitchMap()">
      <app-pitch-drawing
        [deliveries]="[{ map: map() }]"
        [arrivalCell]="arrivalCell()"
        (pitched)="bottomMap($event)"
        (arrived)="topMap($event)"
      />
    </app-placement-stage>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PitchEntry {
  readonly saved = output<string>();

  protected readonly map = signal(NO_PITCH_MAP);
  /** Undefined until the place where the ball reached the batsman is marked too. */
  protected readonly arrivalCell = computed(() => {
    const { pitch, arrival, arrivalCell } = this.map();
    return arrival === pitch ? undefined : arrivalCell;
  });

  protected bottomMap({ cell, tap }: CellTap) {
    this.map.update((map) => tapPitch(map, cell, tap));
  }

  protected topMap({ cell, tap }: CellTap) {
    this.map.update((map) => tapArrival(map, cell, tap));
  }

  protected savePitchMap() {
    this.saved.emit(writePitchMap(this.map()));
  }
}
