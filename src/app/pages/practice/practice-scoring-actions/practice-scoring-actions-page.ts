/*
 * Lets the coach turn questions off and pick what happens next in the session. The switches start
 * from the settings passed in and change only a copy held here. That copy goes back to the scoring
 * page alone or together with an action, and the scoring page then keeps the settings and carries
 * the action out.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { SwitchRow } from '../../../components/form/switch-row';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';

/**
 * `as const` keeps the keys as literal types, from which the preferences type is built. A new
 * entry therefore adds both a switch and a required key.
 */
const SWITCHES = [
  { key: 'disableDirections', label: 'Disable Directions' },
  { key: 'disablePitchMap', label: 'Disable PitchMap' },
  { key: 'disableShotTypes', label: 'Disable Shot Type' },
  { key: 'disableRuns', label: 'Disable Runs' },
] as const;
/** The questions that the coach has turned off. */
export type PracticeScoringPreferences = Record<(typeof SWITCHES)[number]['key'], boolean>;

interface PracticeActions extends PracticeScoringPreferences {
  /** Undefined when only switches were changed. */
  actionType?: 'addPlayers' | 'endSession';
}

/** The coach's settings, and all actions for the session except entering balls. */
@Component({
  selector: 'app-practice-scoring-actions-page',
  imports: [IonButton, IonContent, PageHeader, SwitchRow],
  template: `
    <ion-header class="with-arrow" heading="Scoring - Actions" />
    <ion-content>
      <section class="card">
        @for (item of items; track item.key) {
          <app-switch [label]="item.label" [checked]="chosen()[item.key]" (checkedChange)="turn(item.key, $event)" />
        }
        <ion-button expand="block" fill="outline" (click)="saveActions('addPlayers')">Add Players</ion-button>
        <ion-button expand="block" fill="outline" color="danger" (click)="saveActions('endSession')">
          End Session
        </ion-button>
      </section>
    </ion-content>
    <footer class="foot"><ion-button expand="block" (click)="close(chosen())">Done</ion-button></footer>
  `,
  styles: `
    section {
      padding: 4px 16px 16px;
    }
    section ion-button {
      margin: 12px 0 0;
    }
  `,
})
export class PracticeScoringActionsPage {
  readonly data = input.required<{ userPreferences: Partial<PracticeScoringPreferences> }>();
  /** The switches hold however the dialog is closed. */
  readonly close = answers<PracticeActions>(() => this.chosen());

  protected readonly items = SWITCHES;
  /**
   * Taps can write to it, but a new value of the input sets it afresh. Keys that are absent become
   * false: { disableRuns: true } gives all four keys, with only disableRuns on.
   */
  protected readonly chosen = linkedSignal(() => {
    const { userPreferences } = this.data();
    return Object.fromEntries(SWITCHES.map(({ key }) => [key, !!userPreferences[key]])) as PracticeScoringPreferences;
  });

  /**
   * Builds a new object, because a signal compares by identity and would not report a change made
   * in place.
   */
  protected turn(key: keyof PracticeScoringPreferences, on: boolean) {
    this.chosen.update((chosen) => ({ ...chosen, [key]: on }));
  }

  protected saveActions(actionType: PracticeActions['actionType']) {
    // The switches go along with the action, so changes made before the tap on the button are not
    // lost.
    this.close({ ...this.chosen(), actionType });
  }
}
