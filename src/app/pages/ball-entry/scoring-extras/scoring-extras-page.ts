/*
 * Gathers all kinds of ball in one dialog, each as a card with its own keys, and closes with the
 * kind and runs of the key that is tapped. A card carries a function that turns the runs into a
 * ball type, so the template treats all cards alike. Cards that depend on nothing are constants of
 * the module; those for no balls are built again when the origin of their runs changes. A tap
 * leads straight to the answer, except that four or six runs first raise a question about the
 * boundary.
 */
import { Component, computed, inject, input, signal, type WritableSignal } from '@angular/core';
import { numbers } from '../../../components/form/number-choices';
import { type Key, Keys } from '../../../components/scoring/keys';
import { PickOne } from '../../../components/scoring/pick-one';
import type { BallType } from '../../../cricket/ball-types';
import { type ExtrasResult, noBallType } from '../../../cricket/delivery';
import { ballBadge } from '../../../cricket/over-cards';
import { Messages } from '../../../navigation/messages';
import { answers } from '../../../navigation/pages';
import { extraKeys, NO_BALL_RUNS, type NoBallRuns, withoutBare } from '../extras-keys';
import { KeysSheet } from '../keys-sheet';

/** A kind of ball with keys for its runs: four are visible, and a fifth one shows the others. */
interface Card {
  /**
   * Also the key by which the template tracks the cards, so no two of them may share a title.
   */
  title: string;
  keys: readonly Key<number>[];
  /**
   * Called at the tap with the value of the key. Most cards ignore it, but a no ball needs it.
   */
  ballType: (runs: number) => BallType;
  /** For a no ball: how its further runs were made. */
  from?: WritableSignal<NoBallRuns>;
}

/** Enters any kind of ball with any number of runs, by one tap. */
@Component({
  selector: 'app-scoring-extras-page',
  imports: [Keys, KeysSheet, PickOne],
  host: { class: 'see-through' },
  template: `
    <app-keys-sheet heading="Extras" (cancelled)="close()">
      @for (card of cards(); track card.title) {
        <h2>{{ card.title }}</h2>
        @if (card.from) {
          <app-pick-one [label]="card.title + ' runs'" [choices]="noBallRuns" [(chosen)]="card.from" />
        }
        <app-keys
          [label]="card.title"
          [keys]="card.keys.slice(0, 4)"
          [more]="card.keys.slice(4)"
          (tapped)="addExtras(card.ballType($event), $event)"
        />
      }
    </app-keys-sheet>
  `,
  styleUrl: '../extras.css',
  styles: `
    /* Little space, so that many kinds are visible at once. */
    h2 {
      padding-bottom: 0;
      font-size: 0.875rem;
    }
    app-keys {
      --key: 56px;
      padding-bottom: 4px;
    }
  `,
})
export class ScoringExtrasPage {
  readonly extrasAsGoodBall = input<boolean>();
  readonly close = answers<ExtrasResult>();

  protected readonly noBallRuns = NO_BALL_RUNS;
  private readonly messages = inject(Messages);
  private readonly from = signal<NoBallRuns>('bat');
  /**
   * Separate from `from`, so that a choice on one no ball card leaves the other alone.
   */
  private readonly fromInOver = signal<NoBallRuns>('bat');

  /**
   * The helper for no balls reads its signal while this runs, so choosing byes there rebuilds the
   * cards and disables the bare "NB". The array order is the order on screen.
   */
  protected readonly cards = computed((): Card[] => {
    const asGoodBall = this.extrasAsGoodBall();
    return [
      RUNS,
      BYES,
      LEG_BYES,
      ...(asGoodBall ? [wides('Wide As Good Ball', 'Good Wide')] : []),
      wides('Wide', 'Wide'),
      ...(asGoodBall ? [noBalls('No Ball As Good Ball', this.fromInOver, true)] : []),
      noBalls('No Ball', this.from),
      penalties('Penalties +', 'Add Penalties', '+P'),
      penalties('Penalties -', 'Remove Penalties', '-P'),
    ];
  });

  /**
   * Asks about a boundary only for a "Good Ball" with 4 or 6 runs. For 4, yes gives `isFour`, and
   * no closes with both flags false. For 5 there is no question, and both are false as well.
   */
  protected async addExtras(ballType: BallType, runs: number) {
    const mayBeBoundary = ballType === 'Good Ball' && (runs === 4 || runs === 6);
    const isBoundary = mayBeBoundary && (await this.messages.decide('Boundary', 'Is this Boundary?'));
    // `undefined` means that the question got no answer, unlike a plain no. The dialog then stays
    // open and nothing is entered.
    if (isBoundary === undefined) return;
    this.close({ ballType, runs, isFour: isBoundary && runs === 4, isSix: isBoundary && runs === 6 });
  }
}

/**
 * The first four keys are the visible ones, so the negative runs stand last, behind the further
 * key. The badge comes from a made-up ball with the same runs.
 */
const RUNS: Card = {
  title: 'Runs',
  keys: [...numbers(0, 13), ...numbers(1, 10).map((runs) => -runs)].map((runs) => ({
    label: String(runs),
    value: runs,
    ball: ballBadge({ over: 0, ballType: 'Good Ball', runs, runsDisplay: String(runs) }),
  })),
  ballType: () => 'Good Ball',
};
/**
 * These calls run while the module loads. They work above `byes` because function declarations are
 * hoisted; an arrow function in a constant would fail here.
 */
const BYES = byes('Byes', 'Bye', 'b');
const LEG_BYES = byes('Leg Byes', 'Leg Bye', 'lb');

function byes(title: string, ballType: BallType, short: string): Card {
  return {
    title,
    keys: numbers(1, 9).map((value) => ({ label: `${short}${value}`, value })),
    ballType: () => ballType,
  };
}

/**
 * The card for a good ball and the plain one have equal keys and differ only in title and ball
 * type.
 */
function wides(title: string, ballType: BallType): Card {
  return { title, keys: extraKeys('WD', numbers(1, 9)), ballType: () => ballType };
}

/**
 * Must be called inside the computed `cards`: the disabled key depends on `from()` at the time of
 * the call. The ball type reads it again at the tap.
 */
function noBalls(title: string, from: WritableSignal<NoBallRuns>, inOver = false): Card {
  return {
    title,
    keys: withoutBare(extraKeys('NB', numbers(1, 9)), from() === 'bat'),
    ballType: (runs) => noBallType(from(), runs, inOver),
    from,
  };
}

/**
 * The values are positive on both cards, and the sign is only in the label and the ball type:
 * "-P5" closes with 5 runs and "Remove Penalties".
 */
function penalties(title: string, ballType: BallType, short: string): Card {
  return {
    title,
    keys: [...numbers(1, 10), 20, 50, 100, 150].map((value) => ({ label: `${short}${value}`, value, ball: 'penalty' })),
    ballType: () => ballType,
  };
}
