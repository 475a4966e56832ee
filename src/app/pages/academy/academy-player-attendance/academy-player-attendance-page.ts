/*
 * Shows a player's attendance for a chosen program, batch and month. The choices form a chain of
 * signals: the loaded programs set the program, and the program sets the batch and the month.
 * `attendance` asks the service for the chosen values, and `status` hands the page whichever of
 * the two loads matters at the moment.
 */
import { Component, computed, inject, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { TitleCase } from '../../../components/text/title-case';
import { type AcademyProgram, batchChoices } from '../../../records/academy';
import { given } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { academyUser, myPrograms } from '../my-programs';

const MONTHS = [
  ...['January', 'February', 'March', 'April', 'May', 'June'],
  ...['July', 'August', 'September', 'October', 'November', 'December'],
];

/** The days of a month on which the signed-in player was there. */
@Component({
  selector: 'app-academy-player-attendance-page',
  imports: [ChoiceField, IonContent, PageHeader, StatusCard],
  templateUrl: './academy-player-attendance-page.html',
  styleUrl: './academy-player-attendance-page.css',
})
export class AcademyPlayerAttendancePage {
  private readonly match = inject(MatchProvider);
  private readonly user = academyUser();
  /**
   * Taken once, so the year of a request is that of the opening, whichever month is chosen.
   */
  private readonly opened = new Date();

  protected readonly months = MONTHS.map((name) => ({ value: name, label: name }));
  protected readonly programs = myPrograms();
  protected readonly programOptions = computed(() =>
    (this.programs.value() ?? []).map((program) => ({
      value: program,
      label: new TitleCase().transform(program.name),
    })),
  );
  /** When another program is chosen, its first batch and the present month are selected. */
  protected readonly program = linkedSignal<AcademyProgram | undefined>(() => this.programs.value()?.[0]);
  protected readonly batchOptions = computed(() => batchChoices(this.program()));
  protected readonly batchId = linkedSignal(() => this.program()?.programBatches?.[0]?.batchId);
  /**
   * The computation doesn't read the program, so it is named as the source; otherwise a new
   * program wouldn't reset the month.
   */
  protected readonly month = linkedSignal<unknown, string>({
    source: this.program,
    // `getMonth()` counts from 0, so a day in March gives 2, and `MONTHS[2]` is 'March'.
    computation: () => MONTHS[this.opened.getMonth()]!,
  });

  /** Choosing another batch doesn't load anything; choosing another month does. */
  protected readonly attendance = new Load(() => {
    const [program, month] = [this.program(), this.month()];
    // Linked signals are worked out when read, so even the untracked read gets the first batch of
    // a newly chosen program.
    return program && this.getAttendance(program.id, untracked(this.batchId), month);
  }, 'we are unable to load the attendance data, please try again').follow();

  /**
   * With an empty list `program` stays undefined, and the page keeps showing the load of the
   * programs.
   */
  protected readonly status = computed(() => (this.program() ? this.attendance : this.programs));

  private async getAttendance(programId: number, batchId: number | undefined, month: string) {
    const user = await this.user();
    // A program without batches has no `batchId`, and then no request is made.
    if (!user || batchId === undefined) return undefined;
    // The request says 'march' where the page says 'March'; the result gets the page's spelling
    // back, unless the reply has a `month` of its own.
    const asked = { ...user, programId, batchId, month: month.toLowerCase(), year: this.opened.getFullYear() };
    const reply = await this.match.getAcademyPlayerAttendance(asked);
    // The days belong to the month of the request, not to one that was chosen meanwhile.
    return given(reply) ? { ...asked, month, ...reply } : reply;
  }
}
