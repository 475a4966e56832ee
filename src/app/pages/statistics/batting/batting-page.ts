/*
 * Shows the batting list of a series in its general form, with a team filter and a series picker
 * in the header.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { BATTING } from '../batting-figures';
import { PlayerList } from '../player-list';

/** The batsmen of a series, by runs. */
@Component({
  selector: 'app-batting-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header heading="Batting"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="batting" />
  `,
})
export class BattingPage {
  /**
   * Hands the shared definition to the template, which can't see imported constants. The object is
   * the same for every instance, so it mustn't be changed here.
   */
  protected readonly batting = BATTING;
}
