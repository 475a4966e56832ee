import { Component, input, output } from '@angular/core';
import { PageHeader } from '../../components/page-header';

/**
 * A dialog with keys at the foot of the screen, near the thumb; the page before stays visible above it. Its own page
 * needs the class "see-through".
 */
@Component({
  selector: 'app-keys-sheet',
  imports: [PageHeader],
  template: `
    <ion-header class="with-arrow low" [heading]="heading()" />
    <div><ng-content /></div>
    <button type="button" (click)="cancelled.emit()">Cancel</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      max-height: 100%;
      margin-top: auto;
      color: #fff;
      background: var(--dark);
    }
    div {
      flex: 1;
      min-height: 0;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
    /* As high as the foot of the scoring page, so that the keys of both are in the same place. */
    button {
      flex: none;
      min-height: calc(48px + var(--ion-safe-area-bottom, 0px));
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      font-size: 1.0625rem;
      font-weight: 700;
      text-align: center;
      color: var(--ink);
      background: var(--surface);
    }
    button:focus-visible {
      outline-offset: -4px;
    }
  `,
})
export class KeysSheet {
  readonly heading = input.required<string>();
  readonly cancelled = output();
}
