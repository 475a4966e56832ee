/*
 * Loads the teams of the selected series and opens the page of players for the team that is
 * tapped. A single `Load` feeds the refresher, the stale note, the list and the status card, so
 * they all show the state of the same request. The series is chosen in the page header.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamGroups } from '../../../components/series/team-groups';
import { Pages } from '../../../navigation/pages';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The teams of a series, to start a practice session with one. */
@Component({
  selector: 'app-practice-session-page',
  imports: [IonContent, PageHeader, PullDown, SeriesSelect, StaleNote, StatusCard, TeamGroups],
  template: `
    <ion-header heading="Practice Session Teams"><app-series-select below /></ion-header>
    <ion-content>
      <ion-refresher [load]="teams" />
      <app-stale-note slot="fixed" [load]="teams" />
      @if (teams.value(); as found) {
        <app-team-groups [teams]="found" (picked)="pages.push('PracticeSessionPlayersPage', { team: $event })" />
      }
      <app-status-card [load]="teams" />
    </ion-content>
  `,
})
export class PracticeSessionPage {
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);
  /**
   * Protected, not private, because the template calls `push` on it directly.
   */
  protected readonly pages = inject(Pages);

  /**
   * The page has no league id of its own: `ask` hands one to the callback, and the teams are
   * requested for that.
   */
  protected readonly teams = new Load(
    () => this.series.ask((leagueId) => this.match.getTeams(leagueId)),
    'we are unable to load the Teams Info, please try again',
  ).follow();
}
