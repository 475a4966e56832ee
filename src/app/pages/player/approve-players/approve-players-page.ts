/*
 * Loads the players who wait for approval and hands them to a general list, together with the two
 * calls that approve or reject one of them. The refresher, the stale note and the list all share
 * one load, so they show the same state.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { PageHeader } from '../../../components/page-header';
import { given } from '../../../records/given';
import { nameOf, type PendingPlayerRecord } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { type WaitingPlayer, WaitingPlayers } from '../waiting-players';

/** The players who have registered in the club and wait for the admin. */
@Component({
  selector: 'app-approve-players-page',
  imports: [IonContent, PageHeader, PullDown, StaleNote, WaitingPlayers],
  template: `
    <ion-header heading="Approve Players" />
    <ion-content>
      <ion-refresher [load]="players" />
      <app-stale-note slot="fixed" [load]="players" />
      <app-waiting-players
        none="No player waits for approval"
        rejection="Delete Player"
        [load]="players"
        [approve]="match.setApprovePlayer"
        [reject]="match.removePlayer"
      />
    </ion-content>
  `,
})
export class ApprovePlayersPage {
  private readonly auth = inject(AuthProvider);
  protected readonly match = inject(MatchProvider);

  protected readonly players = new Load(async () => {
    // The request waits until the sign-in has settled.
    await this.auth.settled();
    const reply = await this.match.getUnApprovedPlayers();
    // A reply without usable data is passed on unchanged, so that the load can tell it from an
    // empty list.
    return given(reply) ? reply.newPlayers.map(waiting) : reply;
  }, 'we are unable to load Players List, please try again').follow();
}

/**
 * Brings the service's record into the form of the shared list. Role and e-mail each get brackets
 * and an absent one leaves no empty pair: a bowler without e-mail has the note "(Bowler)", and
 * with neither the note is empty.
 */
function waiting(player: PendingPlayerRecord): WaitingPlayer {
  return {
    playerId: player.playerID,
    name: nameOf(player),
    note: [player.playingRole, player.email]
      .filter(Boolean)
      .map((text) => `(${text})`)
      .join(' '),
    picture: player.profilepic_file_path,
  };
}
