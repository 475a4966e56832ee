/*
 * Shows one facility from a record that the caller passes in, and requests nothing itself. The
 * same input feeds the heading and the story.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Story } from '../../../components/story/story';
import type { AcademyFacilityRecord } from '../../../records/academy';
import { academyFile } from '../../../services/site-files';
import { NO_FACILITY } from '../no-facility';

/**
 * `facility` is optional, so the template covers its absence: the heading is then empty, and a
 * status card without a load takes the place of the story.
 */
@Component({
  selector: 'app-academy-facility-details-page',
  imports: [IonContent, PageHeader, StatusCard, Story],
  template: `
    <ion-header [heading]="facility()?.name ?? ''" />
    <ion-content>
      @if (facility(); as facility) {
        <app-story
          [image]="academyFile(facility.imagePath)"
          [noImage]="noImage"
          [heading]="facility.name"
          [text]="facility.description"
        />
      } @else {
        <app-status-card />
      }
    </ion-content>
  `,
})
export class AcademyFacilityDetailsPage {
  protected readonly academyFile = academyFile;
  protected readonly noImage = NO_FACILITY;
  /** The facility's record from the list. */
  readonly facility = input<AcademyFacilityRecord>();
}
