/*
 * Lets the coach tick players who are not in the session yet and answers with their ids. The names
 * arrive as an object keyed by id and become a list for the ticks. One signal holds the ticked ids
 * for the counter, the save bar and the answer.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { PlayerTicks } from '../../../components/players/player-ticks';
import type { PlayerNames } from '../../../cricket/player-names';
import { answers } from '../../../navigation/pages';

/** Adds players to a practice session that has begun. */
@Component({
  selector: 'app-practice-scoring-addplayers-page',
  imports: [IonContent, PageHeader, PlayerTicks, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Add Players" />
    <ion-content>
      <section class="card">
        <h2 class="card-head">Players</h2>
        <app-player-ticks [players]="players()" [(chosen)]="chosen" />
      </section>
    </ion-content>
    <app-save-bar [note]="'Players Selected: ' + chosen().length" [save]="save" [unsaved]="chosen()" />
  `,
})
export class PracticeScoringAddplayersPage {
  /**
   * Its keys come out of Object.entries as strings, so they are turned into numbers to fit the ids
   * in the answer.
   */
  readonly nonSessionPlayers = input.required<PlayerNames>();
  /**
   * The scoring page passes this answer on to its request unchanged, so the shape matters beyond
   * the dialog.
   */
  readonly close = answers<{ playerIds: number[] }>();

  /** Sorted by id, as an object's number keys always are. */
  protected readonly players = computed(() =>
    Object.entries(this.nonSessionPlayers()).map(([id, name]) => ({ id: Number(id), name })),
  );
  protected readonly chosen = signal<number[]>([]);
  protected readonly save = () => this.close({ playerIds: this.chosen() });
}
