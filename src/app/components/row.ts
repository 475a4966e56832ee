import { booleanAttribute, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { Picture } from './picture';
import { LabelText } from './text/label-text';

/**
 * A row of a list, for a player, a team or a match. Use it on the element that fits, for example a button for a row
 * that opens something:
 *
 *     <button type="button" app-row [picture]="coach.imagePath" [label]="coach.name" [note]="coach.role" (click)="…"></button>
 *
 * Content inside the element comes last, before the arrow.
 */
@Component({
  selector: '[app-row]',
  imports: [IonIcon, LabelText, Picture],
  host: { class: 'app-row' },
  template: `
    @if (icon()) {
      <ion-icon [icon]="icon()" aria-hidden="true" />
    } @else if (picture() !== false) {
      <app-picture [class.logo]="logo()" [path]="picture() || undefined" alt="" />
    }
    <span class="words">
      <span class="name">{{ label() }}</span>
      @if (note(); as note) {
        <app-label-text class="note" [of]="note" />
      }
    </span>
    <ng-content />
    <ion-icon class="arrow" [icon]="icons.chevronForward" aria-hidden="true" />
  `,
  styles: `
    :host(.app-row) {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 56px;
      padding: 8px 12px;
      text-align: start;
      background: var(--surface);
    }
    :host(.app-row:not(:last-child)) {
      border-bottom: 1px solid var(--rule);
    }
    :host(:has(:checked)) {
      background: var(--brand-soft);
    }
    :host(:focus-visible) {
      outline-offset: -4px;
    }
    app-picture,
    ion-icon {
      flex: none;
    }
    app-picture {
      width: 36px;
      height: 36px;
      border-radius: 50%;
    }
    .logo {
      --fit: contain;
      background: none;
      border-radius: 0;
    }
    ion-icon {
      width: 24px;
      font-size: 24px;
      color: var(--quiet);
    }
    .words {
      flex: 1;
      min-width: 0;
      line-height: 1.25;
      overflow-wrap: anywhere;
    }
    .name {
      font-weight: 600;
    }
    .note {
      display: block;
      margin-top: 2px;
      font-size: var(--small);
      white-space: pre-line;
      color: var(--quiet);
    }
    .arrow {
      width: 18px;
      font-size: 18px;
    }
    :host(:not(button, a)) .arrow {
      display: none;
    }
  `,
})
export class Row {
  protected readonly icons = { chevronForward };
  readonly label = input.required<string | null | undefined>();
  readonly note = input<string | null>();
  /** The path of the picture, or its full address. Null for a player without one, who gets the placeholder. */
  readonly picture = input<string | null | undefined | false>(false);
  /** True for a crest or a flag, which is shown whole. */
  readonly logo = input(false, { transform: booleanAttribute });
  /** An icon in place of the picture. */
  readonly icon = input<string>();
}
