/*
 * Shows one question with its choices and emits the chosen value when the save bar calls the save
 * function. The picker writes the choice into a signal, which is read only at that moment. Saving
 * without a choice emits undefined, so the parent still hears of a skipped question.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../components/form/save-bar';
import { PageHeader } from '../../components/page-header';
import { PickOne } from '../../components/scoring/pick-one';
import type { Choice } from '../../navigation/messages';

/** A further question about a ball, which the coach can skip. */
@Component({
  selector: 'app-ball-question',
  imports: [IonContent, PageHeader, PickOne, SaveBar],
  template: `
    <ion-header class="with-arrow low" [heading]="heading()" />
    <ion-content>
      <div><app-pick-one [label]="heading()" [choices]="choices()" [(chosen)]="chosen" /></div>
    </ion-content>
    <app-save-bar [save]="save" />
  `,
  styles: `
    :host {
      display: contents;
    }
    /* At the foot of the screen, near the thumb. */
    div {
      display: grid;
      align-content: end;
      min-height: 100%;
      padding: 8px 12px;
    }
  `,
})
export class BallQuestion {
  readonly heading = input.required<string>();
  readonly choices = input.required<readonly Choice<string>[]>();
  readonly saved = output<string | undefined>();

  protected readonly chosen = signal<string | undefined>(undefined);
  /**
   * An arrow function, since the save bar receives it as a value and a plain method would lose its
   * `this`.
   */
  protected readonly save = () => {
    this.saved.emit(this.chosen());
  };
}
