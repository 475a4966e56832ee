/*
 * Lets the user narrow lists to one team, with a button that opens the choice and a chip that
 * names the team and clears it. The two don't refer to each other: both read and write the
 * selected team in `GlobalProvider`, so a change by one shows in the other. Each emits `changed`
 * only after that state is written, so a page that asks again in its handler works with the new
 * team.
 */
import { Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close, funnel, funnelOutline, star } from 'ionicons/icons';
import { MatchProvider } from '../services/match-provider';
import { sameId } from '../services/records/replies';
import type { TeamRecord } from '../services/records/teams';
import { GlobalProvider } from '../state/global-provider';

/**
 * Narrows a page's lists to one team of the series, here and on every other page until it is cleared. The requests
 * see to the narrowing themselves; the page asks again when the filter has changed:
 *
 *     <ion-header heading="Results">
 *       <app-team-filter [league]="selectedLeague()" (changed)="getResults()" />
 *       <app-team-chip below (changed)="getResults()" />
 *     </ion-header>
 */
@Component({
  selector: 'app-team-filter',
  imports: [IonButton, IonIcon],
  template: `
    <ion-button [attr.aria-label]="label()" (click)="filterTeam()">
      <ion-icon
        slot="icon-only"
        [icon]="global.selectedTeamId() ? icons.funnel : icons.funnelOutline"
        aria-hidden="true"
      />
    </ion-button>
  `,
  styles: `
    ion-button {
      min-width: var(--touch);
    }
  `,
})
export class TeamFilter {
  protected readonly icons = { funnel, funnelOutline };
  readonly league = input.required<number | undefined>();
  readonly changed = output();

  protected readonly global = inject(GlobalProvider);
  protected readonly label = computed(() =>
    this.global.selectedTeamId() ? `Filter by team: ${this.global.selectedTeamName()}` : 'Filter by team',
  );
  private readonly match = inject(MatchProvider);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Set from the request until the alert has been answered, so that a second tap in between
   * doesn't open a second alert.
   */
  private asking = false;

  async filterTeam() {
    const league = this.league();
    if (this.asking || league === undefined) return;
    this.asking = true;
    const reply = await this.match.getTeams(league);
    // The component may be gone by the time the reply comes; then no alert opens over the next
    // page. A failed reply leaves the filter as it was.
    if (reply && reply !== 'error' && reply.responseState && !this.destroyRef.destroyed) {
      await this.choose(reply.data ?? []);
    }
    this.asking = false;
  }

  private async choose(teams: TeamRecord[]) {
    const { selectedTeamId, selectedTeamName } = this.global;
    const current = selectedTeamId();
    // Gives a team, false for "All" or for confirming without a choice, and undefined when the
    // alert is cancelled. If the selected team isn't in this league's list, `find` returns
    // undefined and no entry is checked; without a selected team, "All" is.
    const team = await this.global.choose<TeamRecord | false>(
      'Please Select Your Team',
      [{ label: 'All', value: false }, ...teams.map((team) => ({ label: team.teamName, value: team }))],
      { chosen: current ? teams.find(({ teamId }) => sameId(teamId, current)) : false, none: false, ok: 'Done' },
    );
    if (team === undefined) return;
    // For "All" this writes false, which hides the chip and empties the funnel. The old name may
    // stay behind, since it is shown here only while an id is set.
    selectedTeamId.set(team && team.teamId);
    if (team) selectedTeamName.set(team.teamName);
    this.changed.emit();
  }
}

/** Below the header while lists are narrowed: to which team, and the way back to all. */
@Component({
  selector: 'app-team-chip',
  imports: [IonIcon],
  template: `
    @if (global.selectedTeamId()) {
      <ion-icon [icon]="icons.star" aria-hidden="true" />
      <span>{{ global.selectedTeamName() }}</span>
      <button type="button" aria-label="Show all teams" (click)="removeFilter()">
        <ion-icon [icon]="icons.close" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      padding-left: 16px;
      font-weight: 600;
      color: var(--brand-strong);
      background: var(--brand-soft);
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    button {
      display: grid;
      place-items: center;
      width: 52px;
      height: var(--touch);
      font-size: 22px;
    }
  `,
})
export class TeamChip {
  protected readonly icons = { close, star };
  readonly changed = output();
  protected readonly global = inject(GlobalProvider);

  protected removeFilter() {
    this.global.selectedTeamId.set(false);
    this.changed.emit();
  }
}
