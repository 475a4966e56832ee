/*
 * Shows its content only while `open` is true, and the button in the head flips that signal.
 * Projected content is created by the parent even while the card is closed, so a `FormPart` inside
 * exists already, finds this card by injection and can open it to show a fault.
 */
import { Component, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown, chevronUp } from 'ionicons/icons';

/**
 * A card that opens and closes by a tap on its head:
 *
 *     <app-collapsible-card [(open)]="open"><span head>Squad</span> … </app-collapsible-card>
 */
@Component({
  selector: 'app-collapsible-card',
  imports: [IonIcon],
  host: { class: 'card' },
  template: `
    <button type="button" class="card-head" [attr.aria-expanded]="open()" (click)="open.set(!open())">
      <span><ng-content select="[head]" /></span>
      <ion-icon [icon]="open() ? icons.chevronUp : icons.chevronDown" aria-hidden="true" />
    </button>
    @if (open()) {
      <ng-content />
    }
  `,
  styles: `
    button {
      width: 100%;
    }
    button[aria-expanded='false'] {
      border-color: transparent;
    }
    button:focus-visible {
      outline-offset: -4px;
    }
    ion-icon {
      flex: none;
      font-size: 20px;
      color: var(--brand-strong);
    }
  `,
})
export class CollapsibleCard {
  protected readonly icons = { chevronDown, chevronUp };
  /**
   * Closed at first; writable from outside, which `FormPart` relies on.
   */
  readonly open = model(false);
}
