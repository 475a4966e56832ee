/*
 * Shows a team's picture, name and captains above tabs for its players, matches, tables and
 * pictures. The header starts with the fields that the opening page passed in and changes to the
 * loaded details once they arrive. The page also provides its own list services, which take the
 * team's id from this page, for the content of its tabs.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { tab, TabHost } from '../../../components/tabs/tab-host';
import type { Id } from '../../../records/ids';
import type { TeamRecord } from '../../../records/teams';
import { listsOf, MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';

/** The tabs of a team, with its part of the selected series. */
@Component({
  selector: 'app-team-information-page',
  imports: [PageHeader, Picture, TabHost],
  providers: listsOf(() => inject(TeamInformationPage).teamId),
  template: `
    <ion-header heading="Team" />
    @let shown = details.value() ?? team();
    <section>
      <app-picture [path]="shown.logoFilePath" alt="" />
      <div>
        <h2>{{ shown.teamName }}</h2>
        <p>Captain: {{ shown.captain || '–' }}</p>
        <p>Vice Captain: {{ shown.viceCaptain || '–' }}</p>
      </div>
    </section>
    <app-tab-host [tabs]="tabs()" />
  `,
  styles: `
    section {
      display: flex;
      gap: 12px;
      align-items: center;
      min-height: 80px;
      padding: 8px 12px;
      background: var(--surface);
    }
    div {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    app-picture {
      --fit: contain;
      flex: none;
      width: 52px;
      height: 52px;
      background: none;
    }
    h2 {
      min-height: 1.25em;
    }
    p {
      font-size: var(--small);
      color: var(--quiet);
    }
  `,
})
export class TeamInformationPage implements OnInit {
  /** Only the id is needed; the other fields are shown until the service has answered. */
  readonly team = input.required<Partial<Omit<TeamRecord, 'teamId'>> & { teamId: Id }>();
  /**
   * `skipSelf` starts the search above this page and so passes over the page's own `providers`.
   * Those depend on this page, which is still being built while its fields are set.
   */
  private readonly match = inject(MatchProvider, { skipSelf: true });
  private readonly global = inject(GlobalProvider);
  /**
   * Gives the request, the tabs and the providers the same numeric id, so "12" and 12 both end up
   * as 12.
   */
  private readonly teamId = computed(() => Number(this.team().teamId));

  /**
   * Until this has a value, and also when loading fails before there was one, the template falls
   * back to `team()`.
   */
  protected readonly details = new Load(
    () => this.match.getTeamInfo(this.teamId()),
    'we are unable to load the Team details, please try again',
  ).follow();

  protected readonly tabs = computed(() => {
    // Only the players and the gallery get the id as a parameter, since both pages have a required
    // `teamId` input. The other tabs are opened without parameters.
    const team = { teamId: this.teamId() };
    return [
      tab('Players', 'TeamPlayersPage', team),
      tab('Results', 'ResultsTabsPage'),
      tab('Schedule', 'SchedulePage'),
      tab('Points Table', 'PointsTablePage'),
      tab('Batting', 'BattingPage'),
      tab('Bowling', 'BowlingPage'),
      tab('Fielding', 'FieldingPage'),
      tab('Player Rankings', 'PlayerRankingsPage'),
      tab('Gallery', 'TeamGalleryPage', team),
    ];
  });

  /** The lists may have been limited to another team; this ends here. */
  ngOnInit(): void {
    this.global.selectedTeamId.set(false);
  }
}
