/*
 * Puts the shot entry under a header and closes with the text that it saves.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import { ShotEntry } from '../shot-entry';

/** Asks where a shot went. */
@Component({
  selector: 'app-directions-page',
  imports: [PageHeader, ShotEntry],
  template: `
    <ion-header heading="Wagon Wheel - Directions" class="with-arrow low" />
    <app-shot-entry (saved)="close({ data: $event })" />
  `,
})
export class DirectionsPage {
  /**
   * The opener gets the direction as text, wrapped in an object under data.
   */
  readonly close = answers<{ data: string }>();
}
