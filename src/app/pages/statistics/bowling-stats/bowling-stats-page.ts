/*
 * Shows one bowling record: the text in `data` is both the heading of the page and the key that
 * picks the record's columns and order for the list.
 */
import { Component, computed, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { BOWLING, BOWLING_RECORDS } from '../bowling-figures';
import { PlayerList } from '../player-list';

/** A bowling record; `title` tells which one. */
@Component({
  selector: 'app-bowling-stats-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header [heading]="data()"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="record()" />
  `,
})
export class BowlingStatsPage {
  readonly data = input.required<string>();
  /**
   * Later spreads win: a record may replace the shared settings and `rising`; for an unknown key
   * both stay.
   */
  protected readonly record = computed(() => ({ ...BOWLING, rising: false, ...BOWLING_RECORDS[this.data()] }));
}
