/*
 * Puts the pitch entry under a header and closes with the text that it saves.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import { PitchEntry } from '../pitch-entry';

/** Asks where a ball pitched. */
@Component({
  selector: 'app-pitch-map-page',
  imports: [PageHeader, PitchEntry],
  template: `
    <ion-header heading="Pitch Map" class="with-arrow low" />
    <app-pitch-entry (saved)="close({ data: $event })" />
  `,
})
export class PitchMapPage {
  /**
   * The opener gets the pitch map as text, wrapped in an object under data.
   */
  readonly close = answers<{ data: string }>();
}
