import { Component, computed, input, signal } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { NO_DIRECTION } from '../../../cricket/direction';
import { answers } from '../../../navigation/pages';
import { PitchEntry } from '../pitch-entry';
import { ShotEntry } from '../shot-entry';

/** A ball's pitch map and direction, each in its text form. */
export interface Placement {
  direction: string;
  pitchMapData: string;
}

/** Asks for the placement of the ball being scored: where it pitched, then where it was played. */
@Component({
  selector: 'app-scoring-pitch-direction-page',
  imports: [PageHeader, PitchEntry, ShotEntry],
  template: `
    <ion-header heading="Wagon Wheel - Directions" class="with-arrow low" />
    @if (stage() === 'pitch') {
      <app-pitch-entry (saved)="savePitchMap($event)" />
    } @else if (stage() === 'ground') {
      <app-shot-entry (saved)="saveDirections($event)" />
    }
  `,
})
export class ScoringPitchDirectionPage {
  readonly disableWagonWheel = input<boolean>();
  readonly disablePitchMap = input<boolean>();
  readonly close = answers<Placement>();

  private readonly pitchMapData = signal<string | undefined>(undefined);
  protected readonly stage = computed(() => {
    if (!this.disablePitchMap() && this.pitchMapData() === undefined) return 'pitch';
    return this.disableWagonWheel() ? undefined : 'ground';
  });

  protected savePitchMap(pitchMapData: string) {
    // Only who says that the wheel is wanted gets it after the pitch.
    if (this.disableWagonWheel() === false) this.pitchMapData.set(pitchMapData);
    else this.close({ direction: NO_DIRECTION, pitchMapData });
  }

  protected saveDirections(direction: string) {
    this.close({ direction, pitchMapData: this.pitchMapData() ?? '' });
  }
}
