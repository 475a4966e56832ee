/*
 * Lets a user pick an academy program and batch, lists the sessions in progress of that program,
 * and opens scoring, attendance or the scorecard for one. The choices form a chain: the loaded
 * programs give the program choices, the chosen program gives the batches and the sessions. When
 * something earlier in the chain changes, the later choices fall back to their first entry. The
 * rights are computed from the signed-in user: `mayScore` guards the list of sessions, `mayCreate`
 * the button at the foot.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline, listOutline, peopleOutline, playCircleOutline } from 'ionicons/icons';
import { ChoiceField } from '../../../components/form/choice-field';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { type AcademyProgram, batchChoices, programChoices } from '../../../records/academy';
import type { PracticeSessionRecord } from '../../../records/practice';
import { teaches } from '../../../records/users';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { OfflineLoad } from '../../../state/offline-load';
import { LeftSessions } from '../practice-scoring/left-sessions';
import { SessionList } from '../session-list';

/** Lists the programs with their sessions: a coach starts a session here, or goes on with one. */
@Component({
  selector: 'app-practice-session-scoring-list-page',
  imports: [ChoiceField, IonButton, IonContent, IonIcon, PageHeader, SessionList, StaleNote, StatusCard],
  template: `
    <ion-header heading="Scoring Sessions List" />
    <ion-content>
      @if (programs.value()) {
        <div class="card fields">
          <app-choice class="half" label="Select Program" [options]="programChoices()" [(value)]="programId" />
          <app-choice class="half" label="Select Batch" [options]="batches()" [(value)]="batchId" />
        </div>
        @if (mayScore()) {
          <app-stale-note [load]="sessions" />
          @if (sessions.value(); as found) {
            <app-session-list [sessions]="found" (picked)="sessionOptions($event)" />
          }
          <app-status-card [load]="sessions" />
        } @else {
          <p class="card" role="status">Please Login to Continue...</p>
        }
      } @else {
        <app-status-card [load]="programs" />
      }
    </ion-content>
    @if (mayCreate()) {
      <footer class="foot">
        <ion-button expand="block" [disabled]="programId() === undefined" (click)="createSession()">
          <ion-icon slot="start" [icon]="icons.addCircleOutline" aria-hidden="true" />Create Session
        </ion-button>
      </footer>
    }
  `,
  styles: `
    p {
      padding: 16px;
    }
  `,
})
export class PracticeSessionScoringListPage {
  protected readonly icons = { addCircleOutline };
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly store = inject(Store);

  /**
   * Anyone with a token who isn't a player may score, and that includes a user whose `userType` is
   * missing.
   */
  protected readonly mayScore = computed(() => {
    const { token, userType } = this.auth.user();
    return !!token && userType !== 'player';
  });
  /** Users can start sessions only in their own club: the first one in which they have a role. */
  protected readonly mayCreate = computed(() => {
    // The right to create needs three things together: a token, being a teacher or an admin, and a
    // first club that equals the current one.
    const user = this.auth.user();
    const { token, rolesMapping = {} } = user;
    // JavaScript lists whole-number keys in ascending order, so the first club is the one with the
    // lowest id, not the one added first: keys 90 and 12 give 12. Without any roles `ownClub` is
    // undefined. `Number` is needed because object keys are strings and the comparison below is
    // strict.
    const [ownClub] = Object.keys(rolesMapping).map(Number);
    return !!token && (teaches(user) || this.global.userAdmin()) && ownClub === this.global.curClubId();
  });

  /**
   * The stored copy is kept under the club's id, so programs of one club don't show up in another.
   */
  protected readonly programs = new OfflineLoad<AcademyProgram[]>(
    () => this.getPrograms(),
    () => this.store.copy(`scoring-programs-${this.global.curClubId()}`),
    'we are unable to load the Programs List, please try again',
  ).follow();
  protected readonly programChoices = computed(() => programChoices(this.programs.value()));
  /**
   * Starts with the first program and can be overwritten by the choice field. New program choices
   * reset it to the first one. It is undefined while there are no programs, which also disables
   * the Create Session button.
   */
  protected readonly programId = linkedSignal(() => this.programChoices()[0]?.value);

  /**
   * Until the chosen program is found among the loaded ones, `batchChoices` gets undefined.
   */
  protected readonly batches = computed(() =>
    batchChoices(this.programs.value()?.find(({ id }) => id === this.programId())),
  );
  /**
   * Falls back to 0 when the program has no batches. Choosing another program sets this to the
   * first batch of that program, so a batch can't stay selected under the wrong program.
   */
  protected readonly batchId = linkedSignal(() => this.batches()[0]?.value ?? 0);

  /**
   * The batch plays no part here: the request and the key of the stored copy depend on the
   * program, so choosing another batch leaves the list as it is.
   */
  protected readonly sessions = new OfflineLoad<PracticeSessionRecord[]>(
    () => {
      const programId = this.programId();
      // Without a program or the right to score there is nothing to ask for, so no request is
      // made.
      if (programId === undefined || !this.mayScore()) return undefined;
      return this.match.getPracticeSessionsList(programId, 'inprogress');
    },
    () => this.store.copy(`scoring-sessions-${this.global.curClubId()}-${this.programId()}`),
    'we are unable to load the Sessions List, please try again',
  ).follow();

  constructor() {
    // Not awaited, so the page doesn't wait for it. `inject` has to be called during construction,
    // as here, and would throw in a later event handler.
    void inject(LeftSessions).send();
  }

  /** An admin gets all programs of the club. */
  private async getPrograms() {
    // Must come first: whether the user is an admin, and which user it is, are read below and
    // decide which request is sent.
    await this.auth.settled();
    if (this.global.userAdmin()) return this.match.getAcademyPrograms();
    const { userTypeId = 0, userType = '' } = this.auth.user();
    const clubId = this.global.playerClubId() ?? 0;
    return this.match.getAcademyPlayerPrograms({ clubId, userTypeId, userType });
  }

  protected createSession(): void {
    // The `!` holds because the button is disabled while `programId` is undefined. The batch may
    // be 0 when the program has none.
    void this.pages.push('AcademyPlayersPage', { programId: this.programId()!, batchId: this.batchId() });
  }

  /**
   * Waits for the chosen action and opens the matching page. An answer that is none of the three
   * values, such as when the user picks nothing, leaves the page as it is.
   */
  protected async sessionOptions(sessionData: PracticeSessionRecord): Promise<void> {
    const action = await this.messages.act('Session Details', [
      { label: 'Continue Scoring', value: 'score', icon: playCircleOutline },
      { label: 'Attendance', value: 'attendance', icon: peopleOutline },
      { label: 'Scorecard', value: 'scorecard', icon: listOutline },
    ]);
    if (action === 'score') await this.pages.push('PracticeScoringPage', { sessionData });
    if (action === 'attendance') {
      // Attendance gets the program and batch selected on this page, while the other two actions
      // pass on the tapped session itself.
      const [programId, batchId] = [this.programId()!, this.batchId()];
      await this.pages.push('AcademySessionAttendancePage', { programId, batchId });
    }
    if (action === 'scorecard') await this.pages.push('PracticeSessionScorecardPage', { sessionData });
  }
}
