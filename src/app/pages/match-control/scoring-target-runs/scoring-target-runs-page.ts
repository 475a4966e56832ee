/*
 * Proposes a target of one run more than the first innings, lets the user type over it, and
 * answers with runs and overs once both pass a check. What was typed takes precedence over the
 * proposal, both on screen and on saving. A failed check keeps the page open and shows the
 * message.
 */
import { Component, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';

export interface TargetResult {
  /** A text when the user has typed it. */
  targetRuns: number | string;
  targetOvers: number;
}

/** Asks for the new target and overs of a shortened chase. */
@Component({
  selector: 'app-scoring-target-runs-page',
  imports: [ChoiceField, IonContent, PageHeader, SaveBar, TextField],
  template: `
    <ion-header class="with-arrow" heading="Update Target Runs" />
    <ion-content>
      <section class="card fields">
        @if (validateFields()) {
          <p role="alert">Please Enter Valid Fields with *</p>
        }
        <app-field
          label="Target Runs :"
          inputmode="numeric"
          [required]="true"
          [value]="shownRuns()"
          (valueChange)="typed.set($event)"
        />
        <app-choice label="Target Overs : " [required]="true" [options]="overs" [(value)]="targetOvers" />
      </section>
    </ion-content>
    <app-save-bar [save]="saveTargetRuns" />
  `,
  styles: `
    p {
      font-weight: 600;
      color: var(--bad);
    }
  `,
})
export class ScoringTargetRunsPage {
  readonly data = input.required<{ firstInningRuns: number | string }>();
  readonly close = answers<TargetResult | false>(() => false);

  protected readonly overs = numberChoices(numbers(1, 100));
  /**
   * Number() comes first because the runs may be a text: "150" gives 151, while "150" + 1 would
   * give "1501".
   */
  private readonly presetRuns = linkedSignal(() => Number(this.data().firstInningRuns) + 1);
  /**
   * Undefined until the first edit. An emptied field is "" and not undefined, so ?? doesn't bring
   * the proposal back.
   */
  protected readonly typed = signal<string | undefined>(undefined);
  protected readonly shownRuns = linkedSignal(() => this.typed() ?? String(this.presetRuns()));
  protected readonly targetOvers = signal<number | undefined>(undefined);
  /**
   * True after a save that failed the check, which is when the message shows.
   */
  protected readonly validateFields = signal(false);

  protected readonly saveTargetRuns = () => {
    const targetRuns = this.typed() ?? this.presetRuns();
    const targetOvers = this.targetOvers();
    // Only digits pass: "160" does, while "", "12.5" and "-3" don't, nor does the NaN of
    // unreadable first-innings runs. The overs have no proposal, so the user must choose them.
    const isValid = /^\d+$/.test(String(targetRuns)) && targetOvers !== undefined;
    this.validateFields.set(!isValid);
    if (isValid) this.close({ targetRuns, targetOvers });
  };
}
