import { Component, computed, input, signal } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { NO_DIRECTION } from '../../../cricket/direction';
import { answers } from '../../../navigation/pages';
import { PitchEntry } from '../pitch-entry';
import { ShotEntry } from '../shot-entry';

/** The pitch map and the direction of a ball, in the form of text in which they are stored. */
export interface Placement {
  direction: string;
  pitchMapData: string;
}

/** Asks where the last ball pitched, and then where it was hit. */
@Component({
  selector: 'app-scoring-pitch-direction-page',
  imports: [PageHeader, PitchEntry, ShotEntry],
  template: `
    <ion-header heading="Wagon Wheel - Directions" class="with-arrow low" />
    @if (stage() === 'pitch') {
      <app-pitch-entry (saved)="savePitchMap($event)" />
    } @else if (stage() === 'ground') {
      <app-shot-entry (saved)="close({ direction: $event, pitchMapData: pitchMapData() ?? '' })" />
    }
  `,
})
export class ScoringPitchDirectionPage {
  readonly disableWagonWheel = input<boolean>();
  readonly disablePitchMap = input<boolean>();
  readonly close = answers<Placement>();

  protected readonly pitchMapData = signal<string | undefined>(undefined);
  protected readonly stage = computed(() => {
    if (!this.disablePitchMap() && this.pitchMapData() === undefined) return 'pitch';
    return this.disableWagonWheel() ? undefined : 'ground';
  });

  protected savePitchMap(pitchMapData: string) {
    // The second step is shown only when the scorer has turned the wagon wheel on.
    if (this.disableWagonWheel() === false) this.pitchMapData.set(pitchMapData);
    else this.close({ direction: NO_DIRECTION, pitchMapData });
  }
}
