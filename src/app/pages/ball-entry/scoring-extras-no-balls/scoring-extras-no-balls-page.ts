/*
 * Offers the runs of a no ball as keys and closes with the kind of ball and the runs as soon as
 * one is tapped. The origin of the runs is chosen above the keys and must be set before the tap,
 * since the tap reads it and ends the dialog. When extras may count as good balls, a second group
 * with the same keys appears, which differs only in the flag it passes on.
 */
import { Component, computed, input, signal } from '@angular/core';
import { numbers } from '../../../components/form/number-choices';
import { Keys } from '../../../components/scoring/keys';
import { PickOne } from '../../../components/scoring/pick-one';
import { type ExtrasResult, noBallType } from '../../../cricket/delivery';
import { answers } from '../../../navigation/pages';
import { extraKeys, NO_BALL_RUNS, type NoBallRuns, withoutBare } from '../extras-keys';
import { KeysSheet } from '../keys-sheet';

/** Enters a no ball by one tap on its runs. When these came from byes, the scorer chooses that first. */
@Component({
  selector: 'app-scoring-extras-no-balls-page',
  imports: [Keys, KeysSheet, PickOne],
  host: { class: 'see-through' },
  template: `
    <app-keys-sheet heading="Extras - No Balls" (cancelled)="close()">
      <app-pick-one label="No Ball runs" [choices]="noBallRuns" [(chosen)]="from" />
      @if (extrasAsGoodBall()) {
        <h2>No Ball As Good Ball</h2>
        <app-keys label="No Ball As Good Ball" [keys]="keys()" (tapped)="addExtras($event, true)" />
      }
      <h2>No Ball</h2>
      <app-keys label="No Ball" [keys]="keys()" (tapped)="addExtras($event)" />
    </app-keys-sheet>
  `,
  styleUrl: '../extras.css',
})
export class ScoringExtrasNoBallsPage {
  readonly extrasAsGoodBall = input<boolean>();
  readonly close = answers<ExtrasResult>();

  protected readonly noBallRuns = NO_BALL_RUNS;
  protected readonly from = signal<NoBallRuns>('bat');
  /**
   * Worked out again when the origin changes, so "NB" is enabled only while "Off the Bat" is
   * chosen.
   */
  protected readonly keys = computed(() => withoutBare(extraKeys('NB', numbers(1, 10)), this.from() === 'bat'));

  /**
   * `runs` includes the extra itself: the key "NB+2" has the value 3 and closes with 3 runs.
   */
  protected addExtras(runs: number, inOver = false) {
    this.close({ ballType: noBallType(this.from(), runs, inOver), runs });
  }
}
