/*
 * Shows the practice sessions of one academy program and opens the scorecard of the session that
 * is tapped. The programs load first and fill the choice field; the selected program then decides
 * which sessions are requested. Until the programs are there, their status card takes the place of
 * the whole content.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import { programChoices } from '../../../records/academy';
import type { PracticeSessionRecord } from '../../../records/practice';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { SessionList } from '../session-list';

/** All practice sessions of an academy, finished ones too, by program. */
@Component({
  selector: 'app-practice-sessions-list-page',
  imports: [ChoiceField, IonContent, PageHeader, SessionList, StatusCard],
  template: `
    <ion-header heading="Practice Sessions List" />
    <ion-content>
      @if (programs.value()) {
        <div class="card fields">
          <app-choice label="Select Program" [options]="options()" [(value)]="programId" />
        </div>
        @if (sessions.value(); as found) {
          <app-session-list [sessions]="found" (picked)="sessionDetails($event)" />
        }
        <app-status-card [load]="sessions" />
      } @else {
        <app-status-card [load]="programs" />
      }
    </ion-content>
  `,
})
export class PracticeSessionsListPage {
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);

  protected readonly programs = new Load(
    () => this.match.getAcademyPrograms(),
    'we are unable to load the Programs List, please try again',
  ).follow();
  protected readonly options = computed(() => programChoices(this.programs.value()));
  /**
   * Holds the user's choice until the options change, then goes back to the first program. With no
   * options it is undefined.
   */
  protected readonly programId = linkedSignal(() => this.options()[0]?.value);

  /**
   * Asks for `'all'` sessions, unlike the scoring list, which asks for those `'inprogress'`. While
   * no program is selected it gives undefined and sends no request.
   */
  protected readonly sessions = new Load(() => {
    const programId = this.programId();
    return programId === undefined ? undefined : this.match.getPracticeSessionsList(programId, 'all');
  }, 'we are unable to load the Sessions List, please try again').follow();

  /**
   * The whole record is passed on, not just its id. The navigation isn't awaited, as nothing here
   * follows it.
   */
  protected sessionDetails(sessionData: PracticeSessionRecord) {
    void this.pages.push('PracticeSessionScorecardPage', { sessionData });
  }
}
