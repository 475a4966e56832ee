/*
 * Shows coming fixtures from a load owned by the parent, with a status card or ghost rows when
 * there is no value. A change reported by the list runs the load again, so the card shows what the
 * service now holds instead of patching its own copy.
 */
import { Component, inject, input } from '@angular/core';
import { GhostRows } from '../../../../components/loading/ghost-rows';
import { StatusCard } from '../../../../components/loading/status-card';
import { FixtureList } from '../../../../components/match/fixture-list';
import { Pages } from '../../../../navigation/pages';
import type { FixtureRecord } from '../../../../records/matches';
import { GlobalProvider } from '../../../../state/global-provider';
import type { LoadView } from '../../../../state/load';
import { CardHead } from './card-head';

@Component({
  selector: 'app-schedule-card',
  imports: [CardHead, FixtureList, GhostRows, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head heading="Schedule" (more)="pages.push('SchedulePage')" />
    @if (schedules().value(); as fixtures) {
      <app-fixture-list [fixtures]="fixtures" [options]="isAdmin()" (changed)="schedules().run()" />
    } @else if (schedules().status()) {
      <app-status-card [load]="schedules()" />
    } @else {
      <app-ghost-rows [load]="schedules()" [rows]="3" shape="match" />
    }
  `,
  styles: `
    app-fixture-list {
      border-top: 1px solid var(--rule);
    }
  `,
})
export class ScheduleCard {
  readonly schedules = input.required<LoadView<FixtureRecord[]>>();
  protected readonly pages = inject(Pages);
  /**
   * Keeps the function itself and not its result, so each isAdmin() in the template asks for the
   * current state. It is called apart from GlobalProvider and so must not rely on this.
   */
  protected readonly isAdmin = inject(GlobalProvider).userAdmin;
}
