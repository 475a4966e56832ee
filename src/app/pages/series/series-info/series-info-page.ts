import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { tab, type Tab, TabHost } from '../../../components/tabs/tab-host';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { ClubSeries } from '../../../services/club-series';
import { GlobalProvider } from '../../../state/global-provider';

const TABS: Tab[] = [
  tab('Info', 'SeriesInfoChildPage'),
  tab('Results', 'ResultsTabsPage'),
  tab('Schedule', 'SchedulePage'),
  tab('Points Table', 'PointsTablePage'),
  tab('Teams', 'SeriesTeamsPage'),
  tab('Batting', 'BattingPage'),
  tab('Bowling', 'BowlingPage'),
  tab('Fielding', 'FieldingPage'),
  tab('Player Rankings', 'PlayerRankingsPage'),
];

/** The tabs of a series. They show the selected series, so this one is selected whenever the page is in view. */
@Component({
  selector: 'app-series-info-page',
  imports: [PageHeader, SeriesSelect, TabHost],
  template: `
    <ion-header [heading]="name()"><app-series-select below [select]="open" /></ion-header>
    <app-tab-host [tabs]="tabs" />
  `,
})
export class SeriesInfoPage implements OnInit {
  readonly series = input.required<{ leagueId: Id; name: string }>();
  protected readonly tabs = TABS;
  private readonly clubSeries = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);

  private selectAgain?: () => void;

  /** The name of the series in the tabs, which is another one after a fixture was moved there. */
  protected readonly name = computed(() => (this.clubSeries.record() ?? this.series()).name);

  ngOnInit(): void {
    const leagueId = Number(this.series().leagueId);
    this.clubSeries.select(leagueId);
    this.selectAgain = this.clubSeries.returnTo(leagueId);
    this.global.selectedTeamId.set(false);
  }

  /** The user may have selected another series on another page. */
  ionViewWillEnter() {
    this.selectAgain?.();
  }

  protected readonly open = (leagueId: number) => {
    const series = this.clubSeries.all().findLast((one) => one.leagueId === leagueId);
    if (series) void this.pages.setRoot('SeriesInfoPage', { series });
  };
}
