/*
 * Loads the teams of the selected series at a tap, asks the user for one and writes the answer to
 * the global state. The icon and the label read that same state, so they follow a choice made here
 * as well as a removal elsewhere. There, an id of false means that all teams are shown.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { funnel, funnelOutline } from 'ionicons/icons';
import { Messages } from '../../navigation/messages';
import { failed } from '../../records/given';
import type { TeamRecord } from '../../records/teams';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';

/**
 * Selects one team of the series for the lists of all pages, until the user removes it by the chip beside the series.
 * Loads with `follow()` then load again.
 */
@Component({
  selector: 'app-team-filter',
  imports: [IonIcon],
  template: `
    <button type="button" [attr.aria-label]="label()" (click)="filterTeam()">
      <ion-icon [icon]="global.selectedTeamId() ? icons.funnel : icons.funnelOutline" aria-hidden="true" />
    </button>
  `,
})
export class TeamFilter {
  protected readonly icons = { funnel, funnelOutline };
  protected readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  protected readonly label = computed(() =>
    this.global.selectedTeamId() ? `Filter by team: ${this.global.selectedTeamName()}` : 'Filter by team',
  );
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * True from the request until the dialog is closed, so that a second tap can't start another
   * one.
   */
  private asking = false;

  async filterTeam() {
    const league = this.series.selected();
    if (this.asking || league === undefined) return;
    this.asking = true;
    const teams = await this.match.getTeams(league);
    // The component may be destroyed while the teams load, and then no dialog opens. A missing
    // reply counts as no teams, which leaves 'All' as the only choice.
    if (!failed(teams) && !this.destroyRef.destroyed) await this.choose(teams ?? []);
    this.asking = false;
  }

  private async choose(teams: TeamRecord[]) {
    const { selectedTeamId, selectedTeamName } = this.global;
    const current = selectedTeamId();
    // With 11 in force, the team with that id is chosen beforehand; with false it is 'All'. A team
    // from another series isn't found, so nothing is.
    const team = await this.messages.choose<TeamRecord | false>(
      'Please Select Your Team',
      [{ label: 'All', value: false }, ...teams.map((team) => ({ label: team.teamName, value: team }))],
      { chosen: current ? teams.find(({ teamId }) => teamId === current) : false, none: false, ok: 'Done' },
    );
    // Only undefined means that the user left the choice as it was. False is the answer 'All' and
    // must go on.
    if (team === undefined) return;
    // For 'All' the old name stays, which the label doesn't show, because it looks at the id
    // first.
    if (team) selectedTeamName.set(team.teamName);
    selectedTeamId.set(team && team.teamId);
  }
}
