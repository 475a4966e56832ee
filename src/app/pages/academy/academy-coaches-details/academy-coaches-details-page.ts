import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Story } from '../../../components/story/story';
import { TitleCase } from '../../../components/text/title-case';
import type { Id } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { academyFile } from '../../../services/site-files';
import { Load } from '../../../state/load';
import { coachFacts } from '../coach-facts';

@Component({
  selector: 'app-academy-coaches-details-page',
  imports: [Facts, IonContent, PageHeader, StatusCard, Story, TitleCase],
  template: `
    <ion-header heading="Academy Coach Details" [hasDot]="false" />
    <ion-content>
      <app-status-card [load]="coach" />
      @if (coach.value(); as coach) {
        <app-story
          [image]="academyFile(coach.profileImagePath)"
          [heading]="nameOf(coach) | titleCase"
          textHeading="About Coach:"
          [text]="coach.details"
        >
          <app-facts [rows]="coachFacts(coach, '.')" />
        </app-story>
      }
    </ion-content>
  `,
  styles: `
    app-story {
      --behind: none;
      padding-top: 16px;
    }
    app-facts {
      --beside: 16px;
      padding-top: 8px;
    }
  `,
})
export class AcademyCoachesDetailsPage {
  /**
   * Templates reach only members of their class, so imported functions are made fields here.
   */
  protected readonly academyFile = academyFile;
  protected readonly coachFacts = coachFacts;
  protected readonly nameOf = nameOf;
  readonly coachId = input.required<Id>();
  private readonly match = inject(MatchProvider);

  /**
   * The id is read inside the function, since reading a required input directly in this
   * initializer would throw: it has no value until the page has been constructed.
   */
  protected readonly coach = new Load(
    () => this.match.getAcademyCoachById(this.coachId()),
    'We are unable to load the Coach Details, please try again',
  ).follow();
}
