/*
 * Loads the teams of the selected series and shows them in groups, with a create button for
 * admins. Picking a team leads to its details or to an action sheet, depending on the user's
 * rights and on whether the list stands in a tab. Saving and deleting go through the shared change
 * service, and the list is loaded again afterwards. When a team was saved into another series, a
 * message tells where it went.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { PullDown } from '../../components/loading/pull-down';
import { StaleNote } from '../../components/loading/stale-note';
import { StatusCard } from '../../components/loading/status-card';
import { TeamGroups } from '../../components/series/team-groups';
import { standsInTab } from '../../components/tabs/tab-host';
import { Messages } from '../../navigation/messages';
import { Pages } from '../../navigation/pages';
import { failed } from '../../records/given';
import { sameId } from '../../records/ids';
import { merged } from '../../records/merged';
import type { TeamFormResult, TeamRecord } from '../../records/teams';
import { Changes } from '../../services/changes';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';
import { Load } from '../../state/load';

/** The teams of the selected series, in groups, with the admin's actions. It is the content of a page. */
@Component({
  selector: 'app-team-list',
  imports: [IonButton, IonContent, IonIcon, PullDown, StaleNote, StatusCard, TeamGroups],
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
      @if (teams.value(); as found) {
        <app-team-groups [teams]="found" (picked)="teamOptions($event)" />
      }
      <app-status-card [load]="teams" />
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
  private readonly changes = inject(Changes);
  private readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  /**
   * Decides two things below: whether a user who isn't an admin gets an action sheet, and how a
   * deletion is confirmed and reported.
   */
  private readonly inTab = standsInTab();
  protected readonly isAdmin = this.global.userAdmin;

  protected readonly teams = new Load(
    () => this.series.ask((leagueId) => this.match.getTeams(leagueId)),
    'we are unable to load the Teams Info, please try again',
  ).follow();

  protected async teamOptions(team: TeamRecord) {
    // With nothing but the details to offer, the sheet is left out and they open at once. Inside a
    // tab the sheet appears for everyone, even with that single entry.
    if (!this.inTab && !this.isAdmin()) {
      this.teamDetails(team);
      return;
    }
    const view = { label: 'View Details', value: 'view' };
    const changes = [
      { label: 'Update Team', value: 'update' },
      { label: 'Delete Team', value: 'delete', destructive: true },
    ];
    const action = await this.messages.act('Team Details', this.isAdmin() ? [view, ...changes] : [view]);
    if (action === 'view') this.teamDetails(team);
    if (action === 'update') await this.createTeam(team);
    if (action === 'delete') await this.deleteTeam(team);
  }

  /** Opens the form, an empty one for a new team. */
  protected async createTeam(data: Partial<TeamRecord> = {}) {
    // Without an argument `data` is an empty object, so `saveTeam` finds no team id in it and
    // treats the team as new.
    const saved = await this.pages.fillIn('CreateTeamPage', { data }, (team, sent) =>
      this.changes.make('Create/Update Team', () => this.saveTeam(team, data, sent), { done: this.joined(team) }),
    );
    // An undefined result means there is nothing to load again. Other results run the list, even a
    // falsy one.
    if (saved !== undefined) await this.teams.run();
  }

  /**
   * For an existing team the current details are fetched first, and `merged` gets them together
   * with the form's values, the state before the form and what was sent earlier. A failed fetch is
   * returned as the result, and nothing is written.
   */
  private async saveTeam(team: TeamFormResult, before: Partial<TeamRecord>, sent: readonly TeamFormResult[]) {
    const now = before.teamId ? await this.match.getTeamInfo(before.teamId) : undefined;
    return failed(now) ? now : this.match.setTeamData(merged(team, before, now, sent));
  }

  /** A message for a team that was saved in another series, since this list doesn't show it. */
  private joined({ teamName, leagueId }: TeamFormResult): string | undefined {
    // A team that stays in the selected series gets no message of its own, as it can be seen in
    // the list.
    if (sameId(leagueId, this.series.selected())) return undefined;
    // A series that can't be found also gives undefined, because the message needs its name.
    const series = this.series.find(leagueId);
    return series && `${teamName} plays in ${series.name} now`;
  }

  private teamDetails(team: TeamRecord) {
    void this.pages.push('TeamInformationPage', { team });
  }

  private async deleteTeam({ teamId, teamName }: TeamRecord) {
    const title = 'Delete Team';
    // Read before the question is asked, so the request names the series that was selected when
    // the deletion began, even if the selection changes while the question is open.
    const leagueId = this.series.selected();
    const sure = `Are you sure you want to delete Team? ${teamName}`;
    if (this.inTab) {
      // The list is loaded after every reply, and shows whether the team was deleted.
      const isSure = await this.messages.confirm(title, sure, 'Ok', 'Cancel');
      // The request goes out only after a yes, and the list runs again only when `send` gives a
      // truthy result. No text for success or failure is passed on this way.
      if (isSure && (await this.changes.send(() => this.match.deleteTeam(teamId, leagueId)))) await this.teams.run();
      return;
    }
    const isGone = await this.changes.make(title, () => this.match.deleteTeam(teamId, leagueId), {
      sure,
      done: 'Team Deleted',
      failed: 'we are unable to Delete Team, please try again',
    });
    // Unlike in a tab, a falsy result other than undefined loads the list again too.
    if (isGone !== undefined) await this.teams.run();
  }
}
