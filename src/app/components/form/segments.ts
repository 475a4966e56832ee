/*
 * Shows the options as radio buttons that lie invisible over their labels, so that a tap anywhere
 * on a label chooses it and the label's colour shows the state. The `id` from `FormPart` is their
 * common name: it makes them one group for the browser and keeps them apart from other groups on
 * the page. A change writes the option's value into `value`, which in turn decides what is
 * checked.
 */
import { Component, input, model } from '@angular/core';
import type { Choice } from '../../navigation/messages';
import { isSame } from './choice-field';
import { FormPart } from './form-part';
import { LabelText } from '../text/label-text';

/**
 * Two to five answers side by side; long ones have two lines:
 *
 *     <app-segments label="Outfield" [options]="…" [formField]="…" />
 */
@Component({
  selector: 'app-segments',
  imports: [LabelText],
  template: `
    <fieldset
      role="radiogroup"
      [attr.aria-required]="required() || null"
      [attr.aria-invalid]="!!error()"
      [attr.aria-describedby]="error() && errorId"
    >
      <legend class="label">
        <app-label-text [of]="label()" [required]="required()" />
      </legend>
      <div [attr.aria-invalid]="!!error()">
        @for (option of options(); track $index) {
          <label>
            <input
              type="radio"
              [name]="id"
              [checked]="isChosen(option)"
              [disabled]="disabled()"
              (change)="value.set(option.value)"
            />
            {{ option.label }}
          </label>
        }
      </div>
    </fieldset>
    @if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
  `,
  styleUrl: './form-part.css',
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      gap: 1.5px;
      background: var(--edge);
      border: 1.5px solid var(--edge);
      border-radius: var(--radius-field);
      overflow: hidden;
    }
    div[aria-invalid='true'] {
      border: 2px solid var(--bad);
    }
    label {
      position: relative;
      flex: 1 1 0;
      min-width: min-content;
      max-width: 100%;
      display: grid;
      place-items: center;
      min-height: var(--touch);
      padding: 4px;
      font-weight: 600;
      line-height: 1.15;
      text-align: center;
      overflow-wrap: break-word;
      background: var(--surface);
      cursor: pointer;
    }
    label:has(:checked) {
      color: #fff;
      background: var(--brand-strong);
      forced-color-adjust: none;
    }
    label:has(:focus-visible) {
      outline: 3px solid var(--ink);
      outline-offset: -4px;
    }
    input {
      position: absolute;
      inset: 0;
      margin: 0;
      opacity: 0;
    }
  `,
})
export class Segments<T> extends FormPart {
  readonly options = input.required<readonly Choice<T>[]>();
  /**
   * Takes over the option's own value, so a stored '2' becomes the number 2 once that option is
   * chosen anew. A value that matches no option leaves all of them unchecked.
   */
  readonly value = model.required<T>();

  /**
   * Numbers and texts are compared as texts, so '2' checks the option 2; other values, such as
   * true and false, must be identical.
   */
  protected isChosen({ value }: Choice<T>) {
    return isSame(value, this.value());
  }
}
