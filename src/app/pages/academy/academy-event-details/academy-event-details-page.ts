/*
 * Shows an event from the record that the opener passes in, and requests nothing itself. The input
 * is optional, because a page opened by its address may come without parameters; then the heading
 * is empty and a status card takes the place of the story.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Story } from '../../../components/story/story';
import type { AcademyEventRecord } from '../../../records/academy';
import { academyFile } from '../../../services/site-files';
import { EventFacts } from '../event-facts';

@Component({
  selector: 'app-academy-event-details-page',
  imports: [EventFacts, IonContent, PageHeader, StatusCard, Story],
  template: `
    <ion-header [heading]="event()?.event ?? ''" />
    <ion-content>
      @if (event(); as event) {
        <app-story
          [image]="academyFile(event.coverPhotoPath)"
          [heading]="event.event"
          textHeading="Details"
          [text]="event.description"
        >
          <app-event-facts [event]="event" />
        </app-story>
      } @else {
        <app-status-card />
      }
    </ion-content>
  `,
  styles: `
    app-event-facts {
      padding: 8px 16px 0;
    }
  `,
})
export class AcademyEventDetailsPage {
  /**
   * A field only so that the template can call it for the cover photo's path.
   */
  protected readonly academyFile = academyFile;
  /** The event's record from the list. */
  readonly event = input<AcademyEventRecord>();
}
