/*
 * Shows one batting record, chosen by the title that the page gets and also uses as its heading.
 */
import { Component, computed, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { BATTING, BATTING_RECORDS } from '../batting-figures';
import { PlayerList } from '../player-list';

/** A batting record; `title` tells which one. */
@Component({
  selector: 'app-batting-stats-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header [heading]="data()"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="record()" />
  `,
})
export class BattingStatsPage {
  readonly data = input.required<string>();
  /**
   * Later spreads win, so the record replaces the columns of `BATTING` and keeps its request. A
   * title without a record adds nothing, which leaves the plain batting list.
   */
  protected readonly record = computed(() => ({ ...BATTING, rising: false, ...BATTING_RECORDS[this.data()] }));
}
