/*
 * Shows one innings as a single wide button and flips `open` when it is tapped. It draws nothing
 * of what comes below: the parent binds `open` and decides by it what to show. Logo, title and
 * total are all read from `card`.
 */
import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import type { InningsCard } from '../cricket/scorecard';
import { GlobalProvider } from '../state/global-provider';
import { Picture } from './picture';

/** Whose innings it is and how it stands; a tap opens and closes what comes below. */
@Component({
  selector: 'app-innings-head',
  imports: [IonIcon, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let innings = card();
    <button type="button" [attr.aria-expanded]="open()" (click)="open.set(!open())">
      <app-picture [src]="innings.logo && resourceURL + innings.logo" alt="" />
      <h2>{{ innings.title }}</h2>
      <strong>{{ innings.total }}</strong>
      <ion-icon [name]="open() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
    </button>
  `,
  host: { class: 'card' },
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: 56px;
      padding: 8px var(--gap);
    }
    button:focus-visible {
      outline-offset: -4px;
      border-radius: var(--radius);
    }
    app-picture {
      flex: none;
      width: 36px;
      height: 36px;
      border-radius: 50%;
    }
    h2 {
      flex: 1;
      min-width: 0;
      font-size: 1rem;
      overflow-wrap: anywhere;
    }
    strong {
      font-variant-numeric: tabular-nums;
      text-align: right;
    }
    ion-icon {
      flex: none;
      font-size: 20px;
      color: var(--quiet);
    }
  `,
})
export class InningsHead {
  /**
   * Pass a new object when the score changes. One that is changed in place doesn't notify the
   * signal, and with `OnPush` the old total could stay on the screen.
   */
  readonly card = input.required<InningsCard>();
  /**
   * Required, so the parent chooses whether an innings starts open.
   */
  readonly open = model.required<boolean>();
  /**
   * Put directly before the logo's path, with no separator added. An innings without a logo passes
   * its empty value on alone, not this address.
   */
  protected readonly resourceURL = inject(GlobalProvider).resourceURL;

  constructor() {
    addIcons({ chevronDown, chevronUp });
  }
}
