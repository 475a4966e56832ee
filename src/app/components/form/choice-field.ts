import { Component, computed, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from 'ionicons/icons';
import type { Choice } from '../../navigation/messages';
import type { Id } from '../../records/ids';
import { FormPart } from './form-part';
import { LabelText } from '../text/label-text';

/**
 * Lets the user choose one of a list: `<app-choice label="Ground :" [options]="grounds()" [formField]="form.groundId"
 * />`, or with `[(value)]` outside a form. The phone shows the list in its own way, however long it is.
 */
@Component({
  selector: 'app-choice',
  imports: [IonIcon, LabelText],
  template: `
    <label>
      <span class="label">
        <app-label-text [of]="label()" [required]="required()" />
      </span>
      <span class="frame">
        <select
          #box
          class="box"
          [class.none]="chosen() < 0"
          [disabled]="disabled()"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!error()"
          [attr.aria-describedby]="error() && errorId"
          (change)="value.set(options()[+box.value]!.value)"
        >
          @if (chosen() < 0) {
            <option hidden selected>{{ placeholder() }}</option>
          }
          @for (option of options(); track $index) {
            <option [value]="$index" [selected]="$index === chosen()">{{ option.label }}</option>
          }
        </select>
        <ion-icon [icon]="icons.chevronDown" aria-hidden="true" />
      </span>
    </label>
    @if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
  `,
  styleUrl: './form-part.css',
  styles: `
    .frame {
      position: relative;
      display: block;
    }
    select.box {
      padding-right: 36px;
      text-overflow: ellipsis;
    }
    .none {
      color: var(--quiet);
    }
    ion-icon {
      position: absolute;
      inset: 0 10px 0 auto;
      margin: auto 0;
      font-size: 20px;
      pointer-events: none;
    }
  `,
})
export class ChoiceField<T> extends FormPart {
  protected readonly icons = { chevronDown };
  readonly options = input.required<readonly Choice<T>[]>();
  readonly value = model.required<T>();
  /** Shown while the value isn't in the list. */
  readonly placeholder = input('Select');
  protected readonly chosen = computed(() => this.options().findIndex(({ value }) => isSame(value, this.value())));
}

const isId = (value: unknown): value is Id => typeof value === 'number' || typeof value === 'string';

/** Ids are the same as a number and as a text: the service writes both. */
export function isSame(one: unknown, other: unknown): boolean {
  return one === other || (isId(one) && isId(other) && String(one) === String(other));
}
