/*
 * Offers the choices as native radio inputs, stretched unseen over their labels, so the browser
 * provides the arrow keys and the rule that one excludes the others. A change writes the choice's
 * value to `chosen`, and that signal in turn decides which input is checked. Size and colours come
 * from custom properties with fallbacks, so a surrounding page can alter them.
 */
import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { Choice } from '../../navigation/messages';

/**
 * Shared by all instances on purpose: radios with the same name exclude each other across the
 * document, so two groups on one page need different names.
 */
let groups = 0;

/**
 * Lets the user choose one of several large buttons:
 *
 *     <app-pick-one label="Select Player" [choices]="players()" [(chosen)]="player" />
 */
@Component({
  selector: 'app-pick-one',
  imports: [IonIcon],
  host: { role: 'radiogroup', '[attr.aria-label]': 'label()' },
  template: `
    @for (choice of choices(); track choice.value) {
      <label>
        <input type="radio" [name]="group" [checked]="choice.value === chosen()" (change)="chosen.set(choice.value)" />
        @if (choice.icon) {
          <ion-icon [icon]="choice.icon" aria-hidden="true" />
        }
        <span>{{ choice.label }}</span>
      </label>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 8.5rem), 1fr));
      gap: 6px;
    }
    label {
      position: relative;
      display: grid;
      align-items: center;
      min-height: var(--pick-height, 48px);
      padding: 4px 8px;
      border: 1.5px solid var(--pick-edge, var(--edge));
      border-radius: 8px;
      font-weight: 600;
      line-height: 1.15;
      color: var(--pick-ink, var(--ink));
      background: var(--pick, var(--surface));
      touch-action: manipulation;
      -webkit-tap-highlight-color: transparent;
      cursor: pointer;
    }
    label:has(:checked) {
      color: var(--chosen-ink, #fff);
      background: var(--chosen, var(--brand-strong));
      border-color: var(--chosen, var(--brand-strong));
      forced-color-adjust: none;
    }
    label:has(:focus-visible) {
      outline: 3px solid var(--ink);
      outline-offset: 1px;
    }
    span {
      min-width: 0;
      hyphens: auto;
      overflow-wrap: anywhere;
    }
    ion-icon {
      justify-self: center;
      font-size: 32px;
    }
    input {
      position: absolute;
      inset: 0;
      margin: 0;
      opacity: 0;
      pointer-events: none;
    }
  `,
})
export class PickOne<T> {
  /**
   * Counted up before use, so the first instance gets "pick-one-1" and the next "pick-one-2".
   */
  protected readonly group = `pick-one-${++groups}`;
  readonly label = input.required<string>();
  /**
   * Values must differ from one another, as they are also the keys by which the list is tracked.
   */
  readonly choices = input.required<readonly (Choice<T> & { icon?: string })[]>();
  /**
   * Compared with `===`, so an object must be the very one in `choices`. A value that matches none
   * leaves every button unchecked.
   */
  readonly chosen = model.required<T>();
}
