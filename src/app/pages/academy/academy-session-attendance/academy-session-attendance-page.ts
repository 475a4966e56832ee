import {
  ApplicationRef,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { SaveBar } from '../../../components/form/save-bar';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { SearchField } from '../../../components/search-field';
import { TitleCase } from '../../../components/text/title-case';
import { Messages } from '../../../navigation/messages';
import type { ProgramPlayer } from '../../../records/academy';
import { readableNow, today } from '../../../records/dates';
import type { Id } from '../../../records/ids';
import { namesOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { academyFile } from '../../../services/site-files';
import { GlobalProvider } from '../../../state/global-provider';
import { toggled } from '../../../state/toggled';
import { FirstNameFilterPipe } from '../first-name-filter';
import { programBatches } from '../program-batches';

const SAVED = 'Attendance Saved Successfully';

/** The players of a batch who have come today. */
@Component({
  selector: 'app-academy-session-attendance-page',
  imports: [ChoiceField, FirstNameFilterPipe, IonContent, PageHeader, Row, SaveBar, SearchField, StatusCard],
  templateUrl: './academy-session-attendance-page.html',
  styleUrl: './academy-session-attendance-page.css',
})
export class AcademySessionAttendancePage {
  readonly programId = input.required<Id>();
  readonly batchId = input<Id>();

  private readonly app = inject(ApplicationRef);
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly messages = inject(Messages);
  private readonly global = inject(GlobalProvider);

  protected readonly academyFile = academyFile;
  protected readonly opened = signal(readableNow());
  private day = today();
  protected readonly batches = programBatches(
    this.programId,
    this.batchId,
    'we are unable to load the Program Details, please try again',
  );
  protected readonly players = computed(() => this.batches.status().value() && this.batches.players.value());
  protected readonly names = computed(() => {
    const { list = [] } = this.players() ?? {};
    const titleCase = new TitleCase();
    return namesOf(
      list.map(({ playerID, firstName, lastName }) => ({
        playerID,
        firstName: titleCase.transform(firstName),
        lastName: titleCase.transform(lastName),
      })),
    );
  });
  protected readonly search = signal('');

  /** Those whom the coach has saved as present today on this phone. */
  private readonly saved = linkedSignal<unknown, Id[]>({
    source: this.batches.players.value,
    computation: () => [],
  });
  /** In the order in which they were ticked. */
  protected readonly present = linkedSignal(() => this.saved());
  protected readonly isChanged = computed(() => this.present().join() !== this.saved().join());
  /** True while the list is being saved. No ticks are possible then, since they would not be in the request. */
  protected readonly isSaving = signal(false);

  constructor() {
    document.addEventListener('visibilitychange', this.renew);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('visibilitychange', this.renew));
    effect(() => {
      const players = this.players();
      if (players) untracked(() => void this.tickSaved(players));
    });
  }

  /** A phone that is taken out on another day shows a new sheet. Only ticks that aren't saved yet stay. */
  private readonly renew = () => {
    if (document.hidden || this.day === today()) return;
    this.day = today();
    this.opened.set(readableNow());
    const unsaved = this.present().filter((id) => !this.saved().includes(id));
    this.saved.set([]);
    this.present.set(unsaved);
  };

  /** Each save replaces the coach's list of the day, so a latecomer has to be added to those who came before him. */
  private async tickSaved(players: { batchId: Id; list: ProgramPlayer[] }) {
    const kept = await this.copy(players.batchId).read();
    if (kept?.day !== today() || this.players() !== players) return;
    this.saved.set(kept.present.filter((id) => players.list.some(({ playerID }) => playerID === id)));
  }

  /** Each coach has a list of his own, also on a tablet that several coaches use. */
  private copy(batchId: Id) {
    const batch = `${this.global.curClubId()}-${this.programId()}-${batchId}`;
    return this.auth.ownCopy<{ day: string; present: Id[] }>((userId) => `attendance-${batch}-${userId}`);
  }

  protected onAttendanceChange({ playerID }: ProgramPlayer) {
    this.present.update((present) => toggled(present, playerID));
  }

  protected readonly save = () => {
    const batchId = this.players()?.batchId;
    return batchId === undefined ? undefined : this.sendAttendanceStatus(batchId, this.present());
  };

  private async sendAttendanceStatus(batchId: Id, present: Id[]) {
    const day = today();
    const date = day.split('-').map(Number).join('-');
    this.isSaving.set(true);
    // Closes the sheet before the request is sent.
    this.app.tick();
    const send = () => this.match.sendAcademyProgramAttendance(this.programId(), batchId, present.join(','), date);
    const isSaved = await this.changes.make('Select Player', send, { done: SAVED });
    this.isSaving.set(false);
    if (!isSaved) return;
    this.saved.set(present);
    void this.copy(batchId).write({ day, present });
    void this.messages.tell('Attendance', SAVED);
  }
}
