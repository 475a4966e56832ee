/*
 * Loads one program by its id and shows it below a status card. The contact block depends on
 * `sourcePage` alone and not on the load, so it appears even while there is no program to show.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { ContactAdmin } from '../contact-admin';
import { ProgramInfo } from '../program-info';

/** The details of a program. Its players can write to the academy from here. */
@Component({
  selector: 'app-academy-program-details-page',
  imports: [ContactAdmin, IonContent, PageHeader, ProgramInfo, StatusCard],
  template: `
    <ion-header heading="Program Details" />
    <ion-content>
      <app-status-card [load]="program" />
      @if (program.value(); as program) {
        <app-program-info [program]="program" />
      }
      @if (sourcePage() === 'playerProgram') {
        <app-contact-admin />
      }
    </ion-content>
  `,
})
export class AcademyProgramDetailsPage {
  readonly programId = input.required<Id>();
  /**
   * 'program' comes from the list for everybody, 'playerProgram' from a player's own list; unset
   * has the same effect as 'program'.
   */
  readonly sourcePage = input<'program' | 'playerProgram'>();

  private readonly match = inject(MatchProvider);

  /**
   * The id is read inside the function, because a required input throws when it is read before it
   * is set, as in a field initializer.
   */
  protected readonly program = new Load(
    () => this.match.getAcademyProgramDetails(this.programId()),
    'we are unable to load the Program Info, please try again',
  ).follow();

  constructor() {
    scrollsByKeys();
  }
}
