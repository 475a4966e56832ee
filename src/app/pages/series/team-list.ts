import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { PullDown } from '../../components/pull-down';
import { Row } from '../../components/row';
import { StaleNote } from '../../components/stale-note';
import { StatusCard } from '../../components/status-card';
import { standsInTab } from '../../components/tab-host';
import { AuthProvider } from '../../services/auth-provider';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import type { TeamRecord } from '../../services/records/teams';
import { dataOf } from '../../services/request';
import { Pages } from '../../shell/pages';
import { GlobalProvider } from '../../state/global-provider';
import { Load } from '../../state/load';

/** The teams of the selected series by their groups, and what an admin does about them: the content of a page. */
@Component({
  selector: 'app-team-list',
  imports: [IonButton, IonContent, IonIcon, PullDown, Row, StaleNote, StatusCard],
  template: `
    <ion-content>
      <ion-refresher [load]="teams" />
      <app-stale-note slot="fixed" [load]="teams" />
      @if (isAdmin()) {
        <ion-button expand="block" fill="outline" (click)="createTeam()">
          <ion-icon slot="start" [icon]="icons.addCircleOutline" aria-hidden="true" />
          Create Team
        </ion-button>
      }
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
              [name]="team.teamName"
              [note]="captainsOf(team)"
              (click)="teamOptions(team)"
            ></button>
          }
        </section>
      } @empty {
        <app-status-card [load]="teams" />
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TeamList {
  protected readonly icons = { addCircleOutline };
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);
  private readonly inTab = standsInTab();
  protected readonly isAdmin = this.global.userAdmin;

  protected readonly teams = new Load(
    () => this.series.ask(async (leagueId) => dataOf(await this.match.getTeams(leagueId))),
    'we are unable to load the Teams Info, please try again',
  ).follow();
  protected readonly groups = computed(() => groupsOf(this.teams.value() ?? []));

  constructor() {
    this.auth.checkUserRole();
  }

  protected captainsOf(team: TeamRecord) {
    const [captain, viceCaptain] = this.inTab
      ? [team.captainName, team.viceCaptainName]
      : [team.captain, team.viceCaptain];
    return `Captain : ${captain ?? ''}\nVice Captain : ${viceCaptain ?? ''}`;
  }

  protected async teamOptions(team: TeamRecord) {
    if (!this.inTab && !this.isAdmin()) {
      this.teamDetails(team);
      return;
    }
    const view = { label: 'View Details', value: 'view' };
    const changes = [
      { label: 'Update Team', value: 'update' },
      { label: 'Delete Team', value: 'delete', destructive: true },
    ];
    const action = await this.global.act('Team Details', this.isAdmin() ? [view, ...changes] : [view]);
    if (action === 'view') this.teamDetails(team);
    if (action === 'update') await this.createTeam(team);
    if (action === 'delete') await this.deleteTeam(team.teamId);
  }

  /** Opens the form, empty for a new team. */
  protected async createTeam(data: Partial<TeamRecord> = {}) {
    const saved = await this.pages.fillIn('CreateTeamPage', { data }, (team) =>
      this.auth.changeAsAdmin('Create/Update Team', () => this.match.setTeamData(team), {
        adminOnly: 'You are not authorize to create/Update team in this league',
        failed: 'Something went wrong, please try again',
      }),
    );
    if (saved) await this.teams.run();
  }

  private teamDetails(team: TeamRecord) {
    void this.pages.push('TeamInformationPage', { team });
  }

  private async deleteTeam(teamId: number) {
    const title = 'Delete Team';
    const sure = 'Are you sure you want to delete Team?';
    if (this.inTab) {
      // The list itself tells whether the team has gone.
      const isSure = await this.global.confirm(title, sure, 'Ok', 'Cancel');
      if (isSure && (await this.match.deleteTeam(teamId))) await this.teams.run();
      return;
    }
    const isGone = await this.global.change(title, () => this.match.deleteTeam(teamId), {
      sure,
      done: 'Team Deleted',
      failed: 'we are unable to Delete Team, please try again',
    });
    if (isGone) await this.teams.run();
  }
}

/** The numbered groups in their order, then the others as they come. A single one needs no name. */
function groupsOf(teams: readonly TeamRecord[]) {
  const groups: Record<string, TeamRecord[]> = {};
  for (const team of teams) (groups[team.group] ??= []).push(team);
  const all = Object.entries(groups);
  return all.map(([key, teams]) => ({ key, teams, name: all.length > 1 ? teams[0]?.groupName : undefined }));
}
