import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { PullDown } from '../../../components/pull-down';
import { StaleNote } from '../../../components/stale-note';
import { AuthProvider } from '../../../services/auth-provider';
import { type AcademyProgram, firstBatch } from '../../../services/records/academy';
import { Pages } from '../../../shell/pages';
import { myPrograms } from '../my-programs';
import { ProgramList } from '../program-list';

/** What the signed-in player takes part in, or the coach teaches. */
@Component({
  selector: 'app-academy-player-programs-page',
  imports: [IonContent, PageHeader, ProgramList, PullDown, StaleNote],
  template: `
    <ion-header heading="My Programs" />
    <ion-content>
      <ion-refresher [load]="programs" />
      <app-stale-note slot="fixed" [load]="programs" />
      <app-program-list [load]="programs" (open)="programDetails($event)" />
    </ion-content>
  `,
})
export class AcademyPlayerProgramsPage {
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  protected readonly programs = myPrograms();

  protected programDetails(program: AcademyProgram) {
    const teaches = ['coach', 'staff'].includes(this.auth.user().userType ?? '');
    const page = teaches ? 'AcademyCoachProgramInfoPage' : 'AcademyProgramDetailsPage';
    const params = { programId: program.id, batchId: firstBatch(program), sourcePage: 'playerProgram' } as const;
    void this.pages.push(page, params);
  }
}
