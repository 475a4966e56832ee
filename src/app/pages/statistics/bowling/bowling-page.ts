/*
 * Shows the bowling figures by handing a constant description to the player list, which requests,
 * sorts and draws the rows.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { BOWLING } from '../bowling-figures';
import { PlayerList } from '../player-list';

/** The bowlers of a series, by wickets. */
@Component({
  selector: 'app-bowling-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header heading="Bowling"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="bowling" />
  `,
})
export class BowlingPage {
  /**
   * Templates read only members of the class, so the imported constant needs this field.
   */
  protected readonly bowling = BOWLING;
}
