/*
 * Puts a heading with team and series choices above a player list that gets its request and
 * columns from a shared constant.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { FIELDING } from '../fielding-figures';
import { PlayerList } from '../player-list';

/** The fielders of a series, by catches. */
@Component({
  selector: 'app-fielding-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header heading="Fielding"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="fielding" />
  `,
})
export class FieldingPage {
  /**
   * This object stays the same, so it never makes the list compute its figures again.
   */
  protected readonly fielding = FIELDING;
}
