/*
 * Loads the academy's list of programs and opens the details of the one that is tapped. Unlike the
 * page of a user's own programs, it doesn't look at the user's role, so a coach gets the same
 * details page as a player.
 */
import { Component, inject } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import type { AcademyProgram } from '../../../records/academy';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { ProgramList } from '../program-list';

/** All programs of the academy, for everybody. */
@Component({
  selector: 'app-academy-programs-list-page',
  imports: [PageHeader, ProgramList],
  template: `
    <ion-header heading="Academy Programs" />
    <app-program-list [load]="programs" (open)="programDetails($event)" />
  `,
})
export class AcademyProgramsListPage {
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);

  protected readonly programs = new Load(
    () => this.match.getAcademyPrograms(),
    'we are unable to load the Programs List, please try again',
    true,
  ).follow();

  protected programDetails({ id: programId }: AcademyProgram) {
    // Passed even when the viewer takes part in the program, so the details page leaves out the
    // contact block here.
    void this.pages.push('AcademyProgramDetailsPage', { programId, sourcePage: 'program' });
  }
}
