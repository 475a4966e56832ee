/*
 * Shows the teams as rows, one card for each group, and emits the team that is tapped. The groups
 * are computed from the input, so a new list is grouped again without further calls.
 */
import { Component, computed, input, output } from '@angular/core';
import type { TeamRecord } from '../../records/teams';
import { Row } from '../row';
import { standsInTab } from '../tabs/tab-host';

/** The teams of a series, in groups: `<app-team-groups [teams]="teams" (picked)="open($event)" />`. */
@Component({
  selector: 'app-team-groups',
  imports: [Row],
  template: `
    @for (group of groups(); track group.key) {
      <section class="card">
        @if (group.name !== undefined) {
          <h2 class="card-head">{{ group.name }}</h2>
        }
        @for (team of group.teams; track team.teamId) {
          <button
            type="button"
            app-row
            logo
            [picture]="team.logoFilePath"
            [label]="team.teamName"
            [note]="captainsOf(team)"
            (click)="picked.emit(team)"
          ></button>
        }
      </section>
    }
  `,
})
export class TeamGroups {
  readonly teams = input.required<readonly TeamRecord[]>();
  readonly picked = output<TeamRecord>();
  /**
   * Asked in a field because `inject` works only while the component is made. The answer then
   * holds for its whole life.
   */
  private readonly inTab = standsInTab();
  protected readonly groups = computed(() => groupsOf(this.teams()));

  protected captainsOf(team: TeamRecord) {
    const [captain, viceCaptain] = this.inTab
      ? [team.captainName, team.viceCaptainName]
      : [team.captain, team.viceCaptain];
    // With `||` an empty name becomes a dash too, not only a missing one.
    return `Captain : ${captain || '–'}\nVice Captain : ${viceCaptain || '–'}`;
  }
}

/** Numbered groups come first, in order, then the others. A single group gets no heading. */
function groupsOf(teams: readonly TeamRecord[]) {
  // The order comes from the object itself: whole-number keys ascend by value, and others keep the
  // order of insertion. Groups '10', 'B', '2', 'A' come out as '2', '10', 'B', 'A'. A `Map` would
  // lose this.
  const groups: Record<string, TeamRecord[]> = {};
  for (const team of teams) (groups[team.group] ??= []).push(team);
  const all = Object.entries(groups);
  // The name is taken from the group's first team.
  return all.map(([key, teams]) => ({ key, teams, name: all.length > 1 ? teams[0]?.groupName : undefined }));
}
