import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { person, tennisball } from 'ionicons/icons';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { PickOne } from '../../../components/scoring/pick-one';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { pause } from '../../../state/patience';
import { bat } from './bat-icon';

export interface TossTeam {
  id: Id;
  name: string;
}

/** The ids of the teams, as the caller has given them. */
export interface TossResult {
  tossWon: Id;
  battingFirst: Id;
}

/**
 * In milliseconds: the coin starts a moment after the tap, spins, and then lies still for a moment before the result
 * counts.
 */
const START = 10;
const SPIN = 3050;

/** Asks who won the toss and who bats first. The screen can also flip a coin. */
@Component({
  selector: 'app-scoring-toss-page',
  imports: [IonContent, PageHeader, PickOne, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Toss" />
    <ion-content>
      <h2>Toss won by</h2>
      <app-pick-one label="Toss won by" [choices]="sides()" [(chosen)]="tossWonTeam" />
      <h2>Elected to</h2>
      <app-pick-one label="Elected to" [choices]="choices" [(chosen)]="tossSelected" />
    </ion-content>
    <div class="toss">
      <button type="button" [attr.aria-label]="face() + ' Tap N Flip!'" (click)="flip()">
        <!-- Each flip makes a new coin, so that the animation always starts at its beginning. -->
        @for (coin of [{ flip: flips() }]; track coin.flip) {
          <span class="coin {{ coinClass() }}">
            <span>{{ coinClass() ? teams()[0]!.name : 'TOSS' }}</span>
            <span class="back">{{ teams()[1]!.name }}</span>
          </span>
        }
        Tap N Flip!
      </button>
    </div>
    <app-save-bar [save]="save" [disabled]="!result()" />
  `,
  styleUrl: './scoring-toss-page.css',
})
export class ScoringTossPage {
  /** The two teams; the match's team one comes first. */
  readonly teams = input.required<readonly TossTeam[]>();
  readonly close = answers<TossResult | false>(() => false);

  protected readonly choices = [
    { label: 'Batting', value: 'batting', icon: bat },
    { label: 'Bowling', value: 'bowling', icon: tennisball },
  ];
  protected readonly sides = computed(() =>
    this.teams().map(({ id, name }) => ({ label: name, value: id, icon: person })),
  );
  protected readonly tossWonTeam = signal<Id | undefined>(undefined);
  protected readonly tossSelected = signal<string | undefined>(undefined);
  protected readonly coinClass = signal<'' | 'heads' | 'tails'>('');
  protected readonly flips = signal(0);
  /** The text on the side of the coin that is in sight. */
  protected readonly face = computed(() => {
    const [heads, tails] = this.teams().map(({ name }) => name);
    return { '': 'TOSS', heads, tails }[this.coinClass()];
  });

  protected readonly result = computed((): TossResult | undefined => {
    const [tossWon, selected] = [this.tossWonTeam(), this.tossSelected()];
    if (tossWon === undefined || !selected) return undefined;
    const other = this.teams().find(({ id }) => id !== tossWon)!;
    return { tossWon, battingFirst: selected === 'batting' ? tossWon : other.id };
  });

  /** The result of the coin replaces what was tapped while it was spinning. */
  protected async flip() {
    this.coinClass.set('');
    await pause(START);
    const isHeads = Math.random() <= 0.5;
    this.flips.update((flips) => flips + 1);
    this.coinClass.set(isHeads ? 'heads' : 'tails');
    await pause(SPIN);
    this.tossWonTeam.set(this.teams()[isHeads ? 0 : 1]!.id);
    this.tossSelected.set('batting');
  }

  protected readonly save = () => this.close(this.result());
}
