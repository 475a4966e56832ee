import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';

/** The number of overs that is filled in at first. */
const USUAL = 10;

@Component({
  selector: 'app-scoring-loss-of-overs-page',
  imports: [ChoiceField, IonContent, PageHeader, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="Lost Overs" />
    <ion-content>
      <section class="card fields">
        <app-choice label="Lost Overs : " [options]="overs()" [(value)]="lostOvers" />
      </section>
    </ion-content>
    <app-save-bar [save]="saveLostOvers" [disabled]="!lostOvers()" />
  `,
})
export class ScoringLossOfOversPage {
  /** `maxLostOvers` is the number of overs that are left in the innings. */
  readonly data = input.required<{ maxLostOvers: number }>();
  readonly close = answers<{ lostOvers: number } | false>(() => false);

  protected readonly overs = computed(() => numberChoices(numbers(1, this.data().maxLostOvers)));
  /** Empty at first when fewer overs than this are left. */
  protected readonly lostOvers = linkedSignal(() => (this.data().maxLostOvers >= USUAL ? USUAL : undefined));
  protected readonly saveLostOvers = () => this.close({ lostOvers: this.lostOvers()! });
}
