/*
 * Offers the runs of a wide as keys and closes with the kind of ball and the runs on the first
 * tap. With `extrasAsGoodBall` there are two groups with the same keys, and the group that is
 * tapped decides between "Good Wide" and "Wide".
 */
import { Component, input } from '@angular/core';
import { numbers } from '../../../components/form/number-choices';
import { Keys } from '../../../components/scoring/keys';
import type { ExtrasResult } from '../../../cricket/delivery';
import { answers } from '../../../navigation/pages';
import { extraKeys } from '../extras-keys';
import { KeysSheet } from '../keys-sheet';

/** Enters a wide by one tap on its runs. */
@Component({
  selector: 'app-scoring-extras-wides-page',
  imports: [Keys, KeysSheet],
  host: { class: 'see-through' },
  template: `
    <app-keys-sheet heading="Extras - Wides" (cancelled)="close()">
      @if (extrasAsGoodBall()) {
        <h2>Wide As Good Ball</h2>
        <app-keys label="Wide As Good Ball" [keys]="keys" (tapped)="addExtras('Good Wide', $event)" />
      }
      <h2>Wide</h2>
      <app-keys label="Wide" [keys]="keys" (tapped)="addExtras('Wide', $event)" />
    </app-keys-sheet>
  `,
  styleUrl: '../extras.css',
})
export class ScoringExtrasWidesPage {
  readonly extrasAsGoodBall = input<boolean>();
  readonly close = answers<ExtrasResult>();

  /**
   * Needs no signal, because nothing on the page changes these keys.
   */
  protected readonly keys = extraKeys('WD', numbers(1, 10));

  /**
   * The runs include the wide itself, so "WD+4" closes with 5.
   */
  protected addExtras(ballType: 'Wide' | 'Good Wide', runs: number) {
    this.close({ ballType, runs });
  }
}
