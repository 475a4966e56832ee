/*
 * Strikes players from two teams and answers with the ids that are left. The only state is one
 * list of removed ids; the rows shown are the input's players without them, and saving filters the
 * separate lists of ids in the same way. Nothing is reported before saving, and since the two
 * kinds of list are filtered independently, an id without a row of its own stays in the result.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { type ListedPlayer, namesById, toldApart } from '../../../records/players';

/** The players of both sides, and those who can be removed because no ball names them. */
export interface PlayingSides {
  team1Name: string;
  team1playerids: readonly Id[];
  team1players: readonly ListedPlayer[];
  team2Name: string;
  team2playerids: readonly Id[];
  team2players: readonly ListedPlayer[];
}

/** The players who stay in the match. */
export interface RemainingPlayersResult {
  team1Players: Id[];
  team2Players: Id[];
}

/** Removes players who were added by mistake. */
@Component({
  selector: 'app-scoring-remove-players-page',
  imports: [IonContent, PageHeader, Row, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Remove Players" />
    <ion-content>
      @for (side of sides(); track $index) {
        <section class="card">
          <h2 class="card-head">{{ side.name }}</h2>
          @for (player of side.players; track player.playerId) {
            <div app-row [label]="player.playerName">
              <button type="button" [attr.aria-label]="'X ' + player.playerName" (click)="remove(player)">X</button>
            </div>
          }
        </section>
      }
    </ion-content>
    <app-save-bar [save]="saveplayers" />
  `,
})
export class ScoringRemovePlayersPage {
  readonly teamsData = input.required<PlayingSides>();
  readonly close = answers<RemainingPlayersResult>();

  /**
   * Shared by both sides, as the ids alone decide who is left out.
   */
  private readonly removed = signal<readonly Id[]>([]);
  protected readonly sides = computed(() => {
    const { team1Name, team1players, team2Name, team2players } = this.teamsData();
    const left = (players: readonly ListedPlayer[]) => {
      // The names are worked out from all players before the removed ones are filtered out, so a
      // label stays the same when a namesake is removed.
      const names = toldApart(namesById(players));
      return players
        .filter(({ playerId }) => !this.removed().includes(playerId))
        .map(({ playerId }) => ({ playerId, playerName: names[playerId]! }));
    };
    return [
      { name: team1Name, players: left(team1players) },
      { name: team2Name, players: left(team2players) },
    ];
  });

  protected remove({ playerId }: ListedPlayer) {
    this.removed.update((removed) => [...removed, playerId]);
  }

  protected readonly saveplayers = () => {
    const { team1playerids, team2playerids } = this.teamsData();
    // Starts from the ids of the whole side and not from the rows: ids 1, 2 and 3 with 2 removed
    // give 1 and 3, even if only 2 had a row.
    const left = (ids: readonly Id[]) => ids.filter((id) => !this.removed().includes(id));
    this.close({ team1Players: left(team1playerids), team2Players: left(team2playerids) });
  };
}
