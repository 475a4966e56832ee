/*
 * Offers the players of playersList in a foot sheet and answers with one id. The list feeds two
 * derived signals: choices for the picker and selectedPlayer for the current pick, which the
 * picker writes back to. The sheet answers through close in two ways: save sends the picked id,
 * and the button below the picker sends "addPlayer" whatever is picked.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add } from 'ionicons/icons';
import { SaveBar } from '../../../components/form/save-bar';
import { FootSheet } from '../../../components/scoring/foot-sheet';
import { PickOne } from '../../../components/scoring/pick-one';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';

export interface OfferedPlayer {
  playerId: Id;
  name: string;
}

/**
 * Chooses the next batsman or bowler. The first player is selected already; the answer "addPlayer" means that somebody
 * else has to be added.
 */
@Component({
  selector: 'app-scoring-select-player-page',
  imports: [FootSheet, IonButton, IonIcon, PickOne, SaveBar],
  host: { class: 'see-through' },
  template: `
    <app-foot-sheet note="Select Player" [heading]="pageTitle()">
      @if (warning()) {
        <p>{{ warning() }}</p>
      }
      <app-pick-one label="Select Player" [choices]="choices()" [(chosen)]="selectedPlayer" />
      <ion-button expand="block" fill="clear" (click)="close('addPlayer')">
        Add Player <ion-icon slot="end" [icon]="icons.add" aria-hidden="true" />
      </ion-button>
      <app-save-bar [save]="save" />
    </app-foot-sheet>
  `,
  styles: `
    p {
      margin-bottom: 12px;
      padding-inline: 4px;
      font-weight: 600;
    }
  `,
})
export class ScoringSelectPlayerPage {
  protected readonly icons = { add };
  readonly pageTitle = input.required<string>();
  readonly playersList = input.required<readonly OfferedPlayer[]>();
  /** What else the choice changes. */
  readonly warning = input<string>();
  readonly close = answers<Id>();

  protected readonly choices = computed(() =>
    this.playersList().map(({ playerId, name }) => ({ label: name, value: playerId })),
  );
  /**
   * A linkedSignal, because the user can overwrite it and a new playersList must set it again: the
   * pick then returns to the first player of the new list. An empty list gives undefined instead
   * of an error.
   */
  protected readonly selectedPlayer = linkedSignal(() => this.playersList()[0]?.playerId);
  protected readonly save = () => this.close(this.selectedPlayer());
}
