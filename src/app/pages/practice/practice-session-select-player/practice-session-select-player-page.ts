/*
 * Shows a sheet with the players who can come next and answers with the id of the chosen one. The
 * caller passes the title and the players; the save bar calls `saveData`, which closes the sheet
 * with the selection.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { SaveBar } from '../../../components/form/save-bar';
import { FootSheet } from '../../../components/scoring/foot-sheet';
import { PickOne } from '../../../components/scoring/pick-one';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';

/** Chooses the next batsman or bowler in the nets. The first player is selected already. */
@Component({
  selector: 'app-practice-session-select-player-page',
  imports: [FootSheet, PickOne, SaveBar],
  host: { class: 'see-through' },
  template: `
    <app-foot-sheet note="Select Player" [heading]="pageTitle()">
      @if (playersList().length) {
        <app-pick-one label="Select Player" [choices]="choices()" [(chosen)]="selectedPlayer" />
      } @else {
        <p class="quiet">Everybody in this session bats or bowls already.</p>
      }
      <app-save-bar [save]="saveData" />
    </app-foot-sheet>
  `,
})
export class PracticeSessionSelectPlayerPage {
  readonly pageTitle = input.required<string>();
  readonly playersList = input.required<readonly { playerId: Id; name: string }[]>();
  readonly close = answers<Id>();

  /**
   * Renames the fields to the `label` and `value` that the list of choices takes, so the selection
   * holds a player's id.
   */
  protected readonly choices = computed(() =>
    this.playersList().map(({ playerId: value, name: label }) => ({ label, value })),
  );
  /**
   * Computed on first read, not at construction, when the required input isn't set yet. With an
   * empty list it is undefined, and saving then closes the sheet with undefined.
   */
  protected readonly selectedPlayer = linkedSignal(() => this.playersList()[0]?.playerId);
  protected readonly saveData = () => this.close(this.selectedPlayer());
}
