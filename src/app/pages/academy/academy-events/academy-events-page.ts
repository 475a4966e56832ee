import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { StoryCard } from '../../../components/story/story-card';
import { Pages } from '../../../navigation/pages';
import { MatchProvider } from '../../../services/match-provider';
import { academyFile } from '../../../services/site-files';
import { Load } from '../../../state/load';
import { EventFacts } from '../event-facts';

/** Events of the academy, outside its programs. */
@Component({
  selector: 'app-academy-events-page',
  imports: [EventFacts, IonContent, PageHeader, StatusCard, StoryCard],
  template: `
    <ion-header heading="Academy Events" />
    <ion-content>
      <app-status-card [load]="eventsList" />
      @for (event of eventsList.value(); track event) {
        <app-story-card
          [image]="academyFile(event.coverPhotoPath)"
          [heading]="event.event"
          (open)="pages.push('AcademyEventDetailsPage', { event })"
        >
          <app-event-facts class="small" [event]="event" />
        </app-story-card>
      }
    </ion-content>
  `,
})
export class AcademyEventsPage {
  /**
   * A template reaches only the members of its component, so the imported function needs this
   * field.
   */
  protected readonly academyFile = academyFile;
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);

  protected readonly eventsList = new Load(
    () => this.match.getAcademyEventsList(),
    'We are unable to load the Events Info, please try again',
  ).follow();
}
