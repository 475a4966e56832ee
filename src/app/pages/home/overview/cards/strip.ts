/*
 * Lays out the projected cards in a row under a heading and ends the row with a button. It keeps
 * no state and loads nothing: the parent supplies the cards as content and decides what a press of
 * the button does.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { arrowForward } from 'ionicons/icons';

/** Cards that scroll sideways below a heading. The round button at their end opens the whole list. */
@Component({
  selector: 'app-strip',
  imports: [IonIcon],
  template: `
    <h2>{{ heading() }}</h2>
    <div class="cards">
      <ng-content />
      <button type="button" [attr.aria-label]="'All ' + heading()" (click)="all.emit()">
        <ion-icon [icon]="icons.arrowForward" aria-hidden="true" />
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin: 20px 0 0;
    }
    h2 {
      padding: 0 24px 8px;
    }
    .cards {
      display: flex;
      gap: var(--gap);
      padding: 2px var(--gap) 4px;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scroll-snap-type: x proximity;
      scroll-padding: 0 var(--gap);
      scrollbar-width: var(--swiped-bar);
    }
    /* Otherwise the cards would go back after a click on the scroll bar. */
    @media (hover: hover) and (pointer: fine) {
      .cards {
        scroll-snap-type: none;
      }
    }
    button {
      flex: none;
      align-self: center;
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      margin: 0 8px;
      border-radius: 50%;
      font-size: 24px;
      color: #fff;
      background: var(--brand-strong);
    }
  `,
})
export class Strip {
  /**
   * A template reads only members of its class, so the imported icon needs a field.
   */
  protected readonly icons = { arrowForward };
  /**
   * Also names the round button for screen readers, which has no text of its own: "Results" gives
   * "All Results".
   */
  readonly heading = input.required<string>();
  /**
   * Carries no value; the parent knows which list belongs to this strip.
   */
  readonly all = output();
}
