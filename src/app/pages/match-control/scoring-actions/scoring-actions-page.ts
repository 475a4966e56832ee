/*
 * Shows on/off settings above a list of match actions and answers with both in one result. The
 * incoming data seeds the switches and, together with two club flags from GlobalProvider, decides
 * through offeredActions which buttons appear and which are disabled. Toggling a switch changes
 * only the page's own copy. Pressing an action closes the page at once with the current switches
 * plus that action's type, while Done closes it without an argument.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { SwitchRow } from '../../../components/form/switch-row';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import { GlobalProvider } from '../../../state/global-provider';
import { type ActionType, type MatchFacts, offeredActions } from './offered-actions';

const SWITCHES = [
  { key: 'disablePitchMap', label: 'Disable PitchMap' },
  { key: 'disableDirections', label: 'Disable Directions' },
  { key: 'disableOnStrikePopup', label: 'Disable On Strike Popup' },
  { key: 'extrasAsGoodBall', label: 'Extras As Good Ball' },
] as const;
/**
 * The keys come from SWITCHES, where `as const` keeps them as literal types, so a new entry there
 * extends the rows, this type and the result together.
 */
type ScoringSwitches = Record<(typeof SWITCHES)[number]['key'], boolean>;

interface ActionsResult extends ScoringSwitches {
  /** Undefined when only switches were changed. */
  actionType?: ActionType;
}

/**
 * The scorer's settings, and all actions for the match except entering balls. The caller carries out the chosen one.
 */
@Component({
  selector: 'app-scoring-actions-page',
  imports: [IonButton, IonContent, PageHeader, SwitchRow],
  template: `
    <ion-header class="with-arrow" heading="Scoring - Actions" />
    <ion-content>
      <section class="card">
        <div>
          @for (item of items; track item.key) {
            <app-switch
              [label]="item.label"
              [checked]="switches()[item.key]"
              (checkedChange)="turn(item.key, $event)"
            />
          }
        </div>
        @for (action of actions(); track action.type) {
          <button type="button" [disabled]="action.disabled" (click)="act(action.type)">{{ action.label }}</button>
        }
      </section>
    </ion-content>
    <footer class="foot"><ion-button expand="block" (click)="close()">Done</ion-button></footer>
  `,
  styles: `
    div {
      padding: 4px 16px;
      border-bottom: 8px solid var(--paper);
    }
    button {
      display: block;
      width: 100%;
      min-height: 48px;
      padding: 8px 16px;
      font-size: var(--field);
      font-weight: 600;
      touch-action: manipulation;
    }
    button + button {
      border-top: 1px solid var(--rule);
    }
    button:disabled {
      font-weight: 400;
      color: var(--edge);
      cursor: default;
    }
    button:active:not(:disabled) {
      background: var(--brand-soft);
    }
  `,
})
export class ScoringActionsPage {
  readonly data = input.required<Partial<ScoringSwitches> & Omit<MatchFacts, 'hasClubPlayers'>>();
  /** The switches are delivered however the dialog is closed. */
  readonly close = answers<ActionsResult>(() => this.switches());

  private readonly global = inject(GlobalProvider);
  protected readonly items = SWITCHES;
  /**
   * A key missing from the input becomes false through `!!`, so { disablePitchMap: true } gives
   * one true and three false. New input data rebuilds the record and drops the toggles made until
   * then.
   */
  protected readonly switches = linkedSignal(
    () => Object.fromEntries(SWITCHES.map(({ key }) => [key, !!this.data()[key]])) as ScoringSwitches,
  );
  protected readonly actions = computed(() =>
    offeredActions({
      ...this.data(),
      hasClubPlayers: this.global.clubStructureEnabled() && !this.global.isPracticeClub(),
    }),
  );

  protected turn(key: keyof ScoringSwitches, on: boolean) {
    // Puts a new object in place of the old one, because a signal that gets the same reference
    // back doesn't notify its readers.
    this.switches.update((switches) => ({ ...switches, [key]: on }));
  }

  protected act(actionType: ActionType) {
    // The switches have to be spread in here, since an answer given explicitly must itself carry
    // the four flags that ActionsResult requires.
    this.close({ ...this.switches(), actionType });
  }
}
