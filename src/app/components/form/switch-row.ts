/*
 * Draws a native checkbox as a switch and keeps its state in the `checked` model. A tap lets the
 * browser flip the box first; its `change` event then copies `box.checked` into the model, which
 * tells the parent. The label, the error and the required and disabled states are read from what
 * `FormPart` provides.
 */
import { Component, model } from '@angular/core';
import { FormPart } from './form-part';
import { LabelText } from '../text/label-text';

/**
 * A switch for yes or no, one row high: `<app-switch label="Rain" [formField]="form.rain" />`, or with `[(checked)]`.
 */
@Component({
  selector: 'app-switch',
  imports: [LabelText],
  template: `
    <label>
      <span>
        <app-label-text [of]="label()" [required]="required()" />
      </span>
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="checked()"
        [disabled]="disabled()"
        [attr.aria-describedby]="error() && errorId"
        (change)="checked.set(box.checked)"
      />
    </label>
    @if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
  `,
  styleUrl: './form-part.css',
  styles: `
    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      min-height: var(--control);
      padding-block: 6px;
      font-size: var(--field);
      font-weight: 600;
      line-height: 1.25;
      overflow-wrap: anywhere;
      cursor: pointer;
    }
    input {
      flex: none;
      width: 52px;
      height: 32px;
      margin: 0;
      border: 2px solid var(--edge);
      border-radius: 16px;
      background: radial-gradient(circle at 14px 50%, var(--edge) 9px, transparent 9.5px) var(--surface);
      cursor: pointer;
      appearance: none;
      forced-color-adjust: none;
    }
    input:checked {
      border-color: var(--brand-strong);
      background: radial-gradient(circle at 34px 50%, #fff 10px, transparent 10.5px) var(--brand-strong);
    }
    input:disabled {
      opacity: 0.5;
    }
  `,
})
export class SwitchRow extends FormPart {
  /**
   * Off unless the parent binds something else. The name matters: `[formField]` binds a
   * checkbox-like control through a model called `checked`, where the text and time fields have
   * `value`.
   */
  readonly checked = model(false);
}
