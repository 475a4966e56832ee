/*
 * Shows a program and its attendance as two tabs under one heading. The inputs go on to the tabs'
 * pages as parameters, and `tabs` is worked out again when either of them changes.
 */
import { Component, computed, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { tab, TabHost } from '../../../components/tabs/tab-host';
import type { Id } from '../../../records/ids';

/** A batch in two tabs: its program, and today's attendance. */
@Component({
  selector: 'app-academy-program-tabs-page',
  imports: [PageHeader, TabHost],
  template: `
    <ion-header heading="Program" />
    <app-tab-host [tabs]="tabs()" />
  `,
})
export class AcademyProgramTabsPage {
  readonly programId = input.required<Id>();
  readonly batchId = input<Id>();

  protected readonly tabs = computed(() => {
    const programId = this.programId();
    // The details tab gets no `sourcePage`, so it shows no contact block.
    return [
      tab('Program Details', 'AcademyProgramDetailsPage', { programId }),
      tab('Attendance', 'AcademySessionAttendancePage', { programId, batchId: this.batchId() }),
    ];
  });
}
