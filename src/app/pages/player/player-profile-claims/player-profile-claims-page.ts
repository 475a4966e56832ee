/*
 * Loads the open claims and shows them in the list for waiting players, which gets the calls for
 * approving and rejecting. One `Load` serves the refresher, the stale note and the list, so all
 * three show the same state.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { PageHeader } from '../../../components/page-header';
import { given } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { WaitingPlayers } from '../waiting-players';

/** Users who claim a player's profile as their own: the admin approves or rejects the claim. */
@Component({
  selector: 'app-player-profile-claims-page',
  imports: [IonContent, PageHeader, PullDown, StaleNote, WaitingPlayers],
  template: `
    <ion-header heading="Player Profile Claims" />
    <ion-content>
      <ion-refresher [load]="claims" />
      <app-stale-note slot="fixed" [load]="claims" />
      <app-waiting-players
        none="No open claims"
        rejection="Reject Player"
        [load]="claims"
        [approve]="match.setPlayerProfileClaim"
        [reject]="match.rejectPlayerProfile"
      />
    </ion-content>
  `,
})
export class PlayerProfileClaimsPage {
  private readonly auth = inject(AuthProvider);
  /**
   * The template passes two of its methods on without calling them, so they must work when
   * detached from this object.
   */
  protected readonly match = inject(MatchProvider);

  protected readonly claims = new Load(async () => {
    // The request waits until the authentication has settled, so it isn't sent while the session
    // is still undecided.
    await this.auth.settled();
    const claims = await this.match.getPlayerProfileClaims();
    // A reply without claims is passed on unchanged, so that the `Load` can deal with it; `map`
    // would throw on it.
    if (!given(claims)) return claims;
    return claims.map(({ playerId, playerName, profilepic_file_path }) => {
      return { playerId, name: playerName, picture: profilepic_file_path };
    });
  }, 'we are unable to load Players List, please try again').follow();
}
