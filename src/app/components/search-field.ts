/*
 * Keeps the text of a search input in a two-way model and leaves the filtering to its user. Each
 * keystroke updates the model at once, without a delay. The native `input` event then bubbles on,
 * so a parent listening for it on this element already finds the new text in the model. Enter
 * takes the focus away, which closes an on-screen keyboard.
 */
import { Component, type ElementRef, input, model, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { search } from 'ionicons/icons';

/** The search field of a list: `<app-search-field label="Search players" [(value)]="wanted" />`. */
@Component({
  selector: 'app-search-field',
  imports: [IonIcon],
  template: `
    <ion-icon [icon]="icons.search" aria-hidden="true" />
    <!-- A tap on the field selects its text, so that the next name replaces the last one. -->
    <input
      #field
      type="search"
      enterkeyhint="done"
      autocomplete="off"
      autocorrect="off"
      spellcheck="false"
      [placeholder]="placeholder()"
      [attr.aria-label]="label()"
      [value]="value()"
      (focus)="field.select()"
      (input)="value.set(field.value)"
      (keydown.enter)="field.blur()"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      min-width: 0;
    }
    ion-icon {
      position: absolute;
      margin-left: 12px;
      font-size: 20px;
      color: var(--quiet);
    }
    input {
      flex: 1;
      min-width: 0;
      min-height: var(--control);
      margin: 0;
      padding: 4px 12px 4px 40px;
      font: inherit;
      font-size: var(--field);
      color: var(--ink);
      background: none;
      border: 1.5px solid var(--edge);
      border-radius: var(--radius-field);
      appearance: none;
    }
    input::placeholder {
      color: var(--quiet);
      opacity: 1;
    }
  `,
})
export class SearchField {
  protected readonly icons = { search };
  readonly label = input.required<string>();
  readonly placeholder = input('Search');
  readonly value = model.required<string>();
  /**
   * Required, so reading it before the view has been created throws.
   */
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * For a parent that wants to start a search by itself, once this field is rendered. The focus
   * handler in the template then selects any text, so typing replaces it.
   */
  focus() {
    this.field().nativeElement.focus();
  }
}
