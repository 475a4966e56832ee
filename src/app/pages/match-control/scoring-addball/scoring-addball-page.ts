/*
 * Puts together one ball for a given over and answers with it as a flat record. The input supplies
 * the options and, through its last ball, the players selected at first; runs and ball type come
 * from ScoringExtrasPage and start as a good ball without runs. saveData merges the two and turns
 * the over from one-based into zero-based. A player of 0 means that nobody is chosen, and saving
 * is disabled while that holds for any of the three fields.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { create } from 'ionicons/icons';
import { ChoiceField } from '../../../components/form/choice-field';
import { numberChoices } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { LabelText } from '../../../components/text/label-text';
import type { BallRecord, PlayerId } from '../../../cricket/ball-record';
import type { ExtrasResult } from '../../../cricket/delivery';
import type { PlayerNames } from '../../../cricket/player-names';
import type { Choice } from '../../../navigation/messages';
import { answers, Pages } from '../../../navigation/pages';
import { playerChoices } from '../choices';

export interface AddedBallData {
  /** Counted from 1. */
  over: number;
  ballsPerOverArray: readonly number[];
  batsmanList: PlayerNames;
  bowlersList: PlayerNames;
  /**
   * Passed on to ScoringExtrasPage when the runs are asked for; it isn't used otherwise here.
   */
  extrasAsGoodBall?: boolean;
  /** The players of the previous ball are filled in at first. */
  lastBallOfOver: Pick<BallRecord, 'batsman' | 'runner' | 'bowler'>;
}

export interface AddedBallResult extends ExtrasResult {
  /** Counted from 0, as in the records. */
  over: number;
  /**
   * The chosen number as it stands on the page; unlike `over`, it isn't shifted.
   */
  ball: number;
  batsman: PlayerId;
  runner: PlayerId;
  bowler: PlayerId;
}

/** Adds a ball that the scorer forgot to enter. */
@Component({
  selector: 'app-scoring-addball-page',
  imports: [ChoiceField, IonButton, IonContent, IonIcon, LabelText, PageHeader, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Add Balls" />
    <ion-content>
      <section class="card fields">
        <app-choice class="half" label="Ball Number :" [options]="ballNumbers()" [(value)]="ball" />
        <ion-button class="half" fill="outline" (click)="popupNewBallRuns()">
          <ion-icon slot="start" [icon]="icons.create" aria-hidden="true" /> Runs
        </ion-button>
        <p>
          <app-label-text [of]="'Ball Type : ' + entered().ballType" /> <span>Runs: {{ entered().runs }}</span>
        </p>
        <app-choice label="Batsman :" [options]="batsmen()" [(value)]="batsman" />
        <app-choice label="Runner :" [options]="batsmen()" [(value)]="runner" />
        <app-choice label="Bowler :" [options]="bowlers()" [(value)]="bowler" />
      </section>
    </ion-content>
    <app-save-bar [save]="saveData" [disabled]="!batsman() || !runner() || !bowler()" />
  `,
  styles: `
    ion-button {
      align-self: end;
      margin: 0;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 4px 12px;
      font-weight: 600;
    }
  `,
})
export class ScoringAddballPage {
  protected readonly icons = { create };
  readonly data = input.required<AddedBallData>();
  readonly close = answers<AddedBallResult>();

  private readonly pages = inject(Pages);
  protected readonly ballNumbers = computed(() => numberChoices(this.data().ballsPerOverArray));
  protected readonly batsmen = computed(() => playerChoices(this.data().batsmanList));
  protected readonly bowlers = computed(() => playerChoices(this.data().bowlersList));

  /**
   * A fixed start that doesn't come from the input, so ballsPerOverArray should contain 1.
   */
  protected readonly ball = signal(1);
  /**
   * Thanks to these values a ball can be saved without opening the page for the runs.
   */
  protected readonly entered = signal<ExtrasResult>({ ballType: 'Good Ball', runs: 0, isFour: false, isSix: false });
  /**
   * Writable, so that the field can change it, but set anew whenever the input changes. The same
   * holds for the runner and the bowler.
   */
  protected readonly batsman = linkedSignal(() => known(this.data().lastBallOfOver.batsman, this.batsmen()));
  protected readonly runner = linkedSignal(() => known(this.data().lastBallOfOver.runner, this.batsmen()));
  protected readonly bowler = linkedSignal(() => known(this.data().lastBallOfOver.bowler, this.bowlers()));

  protected async popupNewBallRuns() {
    const { extrasAsGoodBall } = this.data();
    const entered = await this.pages.ask('ScoringExtrasPage', { extrasAsGoodBall });
    // Leaving that page without an answer keeps the runs entered before.
    if (entered) this.entered.set(entered);
  }

  /**
   * Over 5 and ball 3 on the page go out as over 4 and ball 3.
   */
  protected readonly saveData = () =>
    this.close({
      ...this.entered(),
      over: this.data().over - 1,
      ball: this.ball(),
      batsman: this.batsman(),
      runner: this.runner(),
      bowler: this.bowler(),
    });
}

/** The last ball may belong to another innings, whose batsmen are fielding now. */
function known(player: PlayerId, side: readonly Choice<PlayerId>[]): PlayerId {
  // The 0 leaves the field unset and blocks saving until somebody is picked. With choices 3 and 5,
  // a last batsman 7 gives 0, while 5 stays 5.
  return side.some(({ value }) => value === player) ? player : 0;
}
