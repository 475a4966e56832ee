/*
 * Lists the signed-in user's programs and opens one on a tap. `myPrograms()` supplies the load
 * that the list shows, and `programDetails` picks the target page by the user's role.
 */
import { Component, inject } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import type { AcademyProgram } from '../../../records/academy';
import { teaches } from '../../../records/users';
import { AuthProvider } from '../../../services/auth-provider';
import { myPrograms } from '../my-programs';
import { ProgramList } from '../program-list';

/** The programs in which the signed-in player takes part, or which the coach teaches. */
@Component({
  selector: 'app-academy-player-programs-page',
  imports: [PageHeader, ProgramList],
  template: `
    <ion-header heading="My Programs" />
    <app-program-list [load]="programs" (open)="programDetails($event)" />
  `,
})
export class AcademyPlayerProgramsPage {
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  protected readonly programs = myPrograms();

  protected programDetails({ id: programId }: AcademyProgram) {
    // Someone who teaches gets the coach's page. For others `sourcePage` is 'playerProgram', the
    // value on which the details page shows its contact block.
    if (teaches(this.auth.user())) void this.pages.push('AcademyCoachProgramInfoPage', { programId });
    else void this.pages.push('AcademyProgramDetailsPage', { programId, sourcePage: 'playerProgram' });
  }
}
