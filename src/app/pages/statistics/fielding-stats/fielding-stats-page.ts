/*
 * Combines the common fielding settings with the record named by `data`, which also heads the
 * page, and gives the result to the player list.
 */
import { Component, computed, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { FIELDING, FIELDING_RECORDS } from '../fielding-figures';
import { PlayerList } from '../player-list';

/** A fielding record; `title` tells which one. */
@Component({
  selector: 'app-fielding-stats-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header [heading]="data()"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="record()" />
  `,
})
export class FieldingStatsPage {
  readonly data = input.required<string>();
  /**
   * No `rising` is set, so new rows take the direction of the last tap, which starts as false: the
   * highest figure first where a record has `by`.
   */
  protected readonly record = computed(() => ({ ...FIELDING, ...FIELDING_RECORDS[this.data()] }));
}
