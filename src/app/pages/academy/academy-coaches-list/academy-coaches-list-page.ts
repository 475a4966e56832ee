/*
 * Loads all coaches once the page is created and shows a card for each, with the facts that are
 * known. A tap on a card pushes the details page with nothing but the coach's id, so that page
 * loads its record itself. Until the list has a value, the loop draws no cards and only the status
 * card stands below the header.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { StoryCard } from '../../../components/story/story-card';
import { TitleCase } from '../../../components/text/title-case';
import { Pages } from '../../../navigation/pages';
import { nameOf } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { academyFile } from '../../../services/site-files';
import { Load } from '../../../state/load';
import { coachFacts } from '../coach-facts';

/** The coaches of the academy. */
@Component({
  selector: 'app-academy-coaches-list-page',
  imports: [IonContent, PageHeader, StatusCard, StoryCard, TitleCase],
  template: `
    <ion-header heading="Academy Coaches List" />
    <ion-content>
      <app-status-card [load]="coaches" />
      @for (coach of coaches.value(); track coach.id) {
        <app-story-card
          [image]="academyFile(coach.profileImagePath)"
          [heading]="nameOf(coach) | titleCase"
          (open)="pages.push('AcademyCoachesDetailsPage', { coachId: coach.id })"
        >
          @for (fact of coachFacts(coach); track fact[0]) {
            @if (fact[1]) {
              <p class="small">
                <span class="quiet">{{ fact[0] }}</span> {{ fact[1] }}
              </p>
            }
          }
        </app-story-card>
      }
    </ion-content>
  `,
})
export class AcademyCoachesListPage {
  protected readonly academyFile = academyFile;
  /**
   * Gives pairs of label and value. The template skips a pair whose value is empty and tracks
   * pairs by label, so the labels of one coach have to differ.
   */
  protected readonly coachFacts = coachFacts;
  protected readonly nameOf = nameOf;
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);

  /**
   * Needs no input, unlike the details page: the request is the same for whoever opens the list.
   */
  protected readonly coaches = new Load(
    () => this.match.getAcademyCoachesAllList(),
    'We are unable to load the Coaches List, please try again',
  ).follow();
}
