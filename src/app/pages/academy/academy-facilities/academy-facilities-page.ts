/*
 * Lists the academy's training places as cards with a picture, a name and a short text. The
 * records arrive through `facilitiesList`, which also feeds the status card above them. Opening a
 * card passes its record on to the details page, which therefore needs no request of its own.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { StoryCard } from '../../../components/story/story-card';
import { Pages } from '../../../navigation/pages';
import { MatchProvider } from '../../../services/match-provider';
import { academyFile } from '../../../services/site-files';
import { Load } from '../../../state/load';
import { NO_FACILITY } from '../no-facility';

/** The places where the academy trains. */
@Component({
  selector: 'app-academy-facilities-page',
  imports: [IonContent, PageHeader, StatusCard, StoryCard],
  template: `
    <ion-header heading="Academy Facilities" />
    <ion-content>
      <app-status-card [load]="facilitiesList" />
      @for (facility of facilitiesList.value(); track facility) {
        <app-story-card
          class="tall"
          action="Read More"
          [image]="academyFile(facility.imagePath)"
          [noImage]="noImage"
          [heading]="facility.name"
          [text]="facility.description"
          [textLength]="70"
          (open)="pages.push('AcademyFacilityDetailsPage', { facility })"
        />
      }
    </ion-content>
  `,
})
export class AcademyFacilitiesPage {
  protected readonly academyFile = academyFile;
  /**
   * The details page passes the same constant as `noImage`, so a change to it shows in both
   * places.
   */
  protected readonly noImage = NO_FACILITY;
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);

  /**
   * The loop tracks the record objects themselves, so a reload that yields new objects builds the
   * cards anew.
   */
  protected readonly facilitiesList = new Load(
    () => this.match.getAcademyFacilities(),
    'We are unable to load the Facilities List, please try again',
  ).follow();
}
