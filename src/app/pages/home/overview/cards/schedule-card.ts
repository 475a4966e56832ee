import { Component, inject, input } from '@angular/core';
import { GhostRows } from '../../../../components/ghost-rows';
import type { LoadView } from '../../../../state/load';
import { StatusCard } from '../../../../components/status-card';
import type { FixtureRecord } from '../../../../services/records/matches';
import { Pages } from '../../../../shell/pages';
import { CardHead } from './card-head';
import { FixtureRow } from './fixture-row';

@Component({
  selector: 'app-schedule-card',
  imports: [CardHead, FixtureRow, GhostRows, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Schedule" (more)="pages.push('SchedulePage')" />
    @for (fixture of fixtures(); track fixture.fixtureId) {
      <app-fixture-row [fixture]="fixture" />
    } @empty {
      @if (schedules().status()) {
        <app-status-card [load]="schedules()" />
      } @else {
        <app-ghost-rows [load]="schedules()" [rows]="3" />
      }
    }
  `,
  styles: `
    app-ghost-rows {
      --row: 6.7rem;
    }
  `,
})
export class ScheduleCard {
  readonly schedules = input.required<LoadView<FixtureRecord[]>>();
  /** The schedules with the marks of this device's push settings. */
  readonly fixtures = input.required<FixtureRecord[] | undefined>();
  protected readonly pages = inject(Pages);
}
