/*
 * Collects additions for two teams from two sources: ticked squad members, kept as ids, and newly
 * entered players, kept as whole records. Each side is a bundle of signals; its name and squad
 * follow the input, while the ticks and new players are the user's own state and survive a change
 * of the input. The list of ticks writes straight into its side, the NewPlayers service asks for
 * new players and decides on their removal, and addPlayers reads everything into one result.
 */
import { Component, computed, inject, input, type Signal, signal, type WritableSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { NewPlayers } from '../../../components/players/new-players';
import { PlayerTicks, type Tickable } from '../../../components/players/player-ticks';
import { Row } from '../../../components/row';
import { playersByName } from '../../../cricket/player-names';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { type ListedPlayer, namesById } from '../../../records/players';
import type { NewPlayerRecord } from '../../../records/scoring';
import { GlobalProvider } from '../../../state/global-provider';

/** The players of the squads who aren't in the match yet. */
export interface SquadsData {
  team1Name: string;
  team2Name: string;
  team1Players: readonly ListedPlayer[];
  team2Players: readonly ListedPlayer[];
}

export interface AddedPlayersResult {
  team1Players: Id[];
  team2Players: Id[];
  team1NewPlayers: NewPlayerRecord[];
  team2NewPlayers: NewPlayerRecord[];
}

interface ChosenSide {
  name: Signal<string>;
  squad: Signal<readonly Tickable<Id>[]>;
  /**
   * Bound two-way to the list of ticks, so it changes without any method of this page being
   * called.
   */
  chosen: WritableSignal<Id[]>;
  newPlayers: WritableSignal<readonly NewPlayerRecord[]>;
}

/** Adds players to a match that has begun: from the squads, or typed in where the club allows it. */
@Component({
  selector: 'app-scoring-add-players-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PlayerTicks, Row, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Add Players" />
    <ion-content>
      @for (side of sides; track $index) {
        <section class="card">
          <header class="card-head">
            <h2>{{ side.name() }}</h2>
            @if (canAddPlayers()) {
              <ion-button fill="clear" (click)="addNewPlayer(side)">
                Add New Player <ion-icon slot="end" [icon]="icons.addCircleOutline" aria-hidden="true" />
              </ion-button>
            }
          </header>
          @for (player of side.newPlayers(); track player.newPlayerId) {
            <label app-row [label]="'(' + player.jerseyNumber + ')' + player.firstName + ' ' + player.lastName">
              <input #box type="checkbox" checked (change)="removeNewPlayers(side, player, box)" />
            </label>
          }
          <app-player-ticks [label]="side.name()" [players]="side.squad()" [(chosen)]="side.chosen" />
        </section>
      }
    </ion-content>
    <app-save-bar [save]="addPlayers" [unsaved]="isFilled()" />
  `,
})
export class ScoringAddPlayersPage {
  protected readonly icons = { addCircleOutline };
  readonly teamsData = input.required<SquadsData>();
  readonly close = answers<AddedPlayersResult>();

  private readonly newPlayers = inject(NewPlayers);
  protected readonly canAddPlayers = inject(GlobalProvider).canAddPlayers;
  protected readonly sides = [this.side('team1'), this.side('team2')] as const;

  /**
   * The sum serves as a truth value: 0 + 0 on both sides gives false, while two ticks and one new
   * player on either side give 3 and so true.
   */
  protected readonly isFilled = computed(() =>
    this.sides.some((side) => side.chosen().length + side.newPlayers().length),
  );

  protected async addNewPlayer({ newPlayers }: ChosenSide) {
    const player = await this.newPlayers.ask({ withJersey: true });
    // Without a player in the answer the list stays as it was.
    if (player) newPlayers.update((players) => [...players, player]);
  }

  /**
   * The browser has already unticked the box when the change event arrives, and `checked` in the
   * template is a fixed attribute that won't tick it again. That is why the element itself is
   * passed in and set by hand on a refusal.
   */
  protected async removeNewPlayers({ newPlayers }: ChosenSide, player: NewPlayerRecord, box: HTMLInputElement) {
    if (await this.newPlayers.mayRemove(player)) newPlayers.update((all) => all.filter((other) => other !== player));
    // The player is still added, and the message says so.
    else box.checked = true;
  }

  protected readonly addPlayers = () => {
    const [one, two] = this.sides;
    // The new players are copied because the signals hold readonly arrays, while the result type
    // asks for mutable ones.
    this.close({
      team1Players: one.chosen(),
      team2Players: two.chosen(),
      team1NewPlayers: [...one.newPlayers()],
      team2NewPlayers: [...two.newPlayers()],
    });
  };

  private side(team: 'team1' | 'team2'): ChosenSide {
    // A required input can't be read while the fields are being initialised, so it is read only
    // inside the computed functions, which run later. The team becomes part of the key: 'team1'
    // reads team1Name and team1Players.
    return {
      name: computed(() => this.teamsData()[`${team}Name`]),
      squad: computed(() => byName(this.teamsData()[`${team}Players`])),
      chosen: signal([]),
      newPlayers: signal([]),
    };
  }
}

function byName(players: readonly ListedPlayer[]): Tickable<Id>[] {
  // The same map gives both the order of the ids and the names looked up by them, which is what
  // the `!` below relies on.
  const names = namesById(players);
  return playersByName(names).map((id) => ({ id, name: names[id]! }));
}
