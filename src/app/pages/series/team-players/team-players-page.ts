/*
 * Shows the squad of one team as rows with picture, name and playing role. A tap on a row opens an
 * action sheet, in which admins can also remove the player, and a button above the rows lets
 * admins add players through a form. Both changes go through the shared change service and load
 * the squad again. The team is fixed by the `teamId` input, while the club and the series are
 * taken from shared state when players are added.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { Row } from '../../../components/row';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { nameOf } from '../../../records/players';
import { Changes } from '../../../services/changes';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';

/** The players of a team. Admins add and remove them here. */
@Component({
  selector: 'app-team-players-page',
  imports: [IonButton, IonContent, IonIcon, PullDown, Row, StaleNote, StatusCard],
  template: `
    <ion-content>
      <ion-refresher [load]="players" />
      <app-stale-note slot="fixed" [load]="players" />
      @if (isAdmin()) {
        <ion-button expand="block" fill="outline" (click)="createTeamPlayers()">
          <ion-icon slot="start" [icon]="icons.addCircleOutline" aria-hidden="true" />
          Add Player
        </ion-button>
      }
      @if (players.value(); as squad) {
        <section class="card">
          @for (player of squad; track player.playerId) {
            <button
              type="button"
              app-row
              [picture]="player.profilepicFilePath"
              [label]="nameOf(player)"
              [note]="player.playingRole ? '(' + player.playingRole + ')' : ''"
              (click)="playerOptions(player.playerId)"
            ></button>
          }
        </section>
      }
      <app-status-card [load]="players" />
    </ion-content>
  `,
})
export class TeamPlayersPage {
  protected readonly icons = { addCircleOutline };
  /**
   * A template reaches only members of its class, so the imported function is made one here.
   */
  protected readonly nameOf = nameOf;
  readonly teamId = input.required<number>();
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  protected readonly isAdmin = this.global.userAdmin;

  /**
   * The requests read `teamId()` when they are made, since a required input has no value yet while
   * the fields are set.
   */
  protected readonly players = new Load(
    () => this.match.getTeamPlayers(this.teamId()),
    'we are unable to load the Players Info, please try again',
  ).follow();

  protected async playerOptions(playerId: number) {
    const view = { label: 'View Details', value: 'view' };
    const remove = { label: 'Remove from Team', value: 'remove', destructive: true };
    // Without admin rights the sheet holds only the details, so the removal below can't be chosen.
    const action = await this.messages.act('Player Details', this.isAdmin() ? [view, remove] : [view]);
    // The details page gets the current club along with the player's id.
    if (action === 'view') void this.pages.push('PlayerDetailsPage', { playerId, clubId: this.global.curClubId() });
    if (action === 'remove') await this.removePlayerFromTeam(playerId);
  }

  protected async createTeamPlayers() {
    // The form gets only the team's id. What it sends back comes in as `players` and is completed
    // here with the ids that the service needs.
    const saved = await this.pages.fillIn('CreateTeamPlayersPage', { teamId: this.teamId() }, (players) => {
      // The ids are read when the form is sent, not when it opens. A club and a series have to be
      // selected by then.
      const team = { teamId: this.teamId(), clubId: this.global.curClubId()!, leagueId: this.series.selected()! };
      // The form's fields are spread last, so they win over an id of the same name.
      const save = () => this.match.setTeamPlayers({ ...team, ...players });
      return this.changes.make('Create/Update Team Players', save);
    });
    // An undefined result leaves the squad as it is shown; after any other result it is loaded
    // again.
    if (saved !== undefined) await this.players.run();
  }

  private async removePlayerFromTeam(playerId: number) {
    const isGone = await this.changes.make(
      'Remove Player',
      () => this.match.removePlayerFromTeam(this.teamId(), [playerId]),
      {
        sure: 'Are you sure you want to remove Player from Team?',
        done: 'Player Removed',
        failed: 'we are unable to remove player, please try again',
      },
    );
    // Follows the same rule as adding: only an undefined result skips the new load.
    if (isGone !== undefined) await this.players.run();
  }
}
