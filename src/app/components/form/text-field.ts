import { booleanAttribute, Component, computed, input, model, untracked } from '@angular/core';
import { FormPart } from './form-part';
import { LabelText } from '../text/label-text';

type Type = 'text' | 'email' | 'tel' | 'number' | 'password' | 'date' | 'multi-line';

/**
 * A field for text, numbers or days: `<app-field label="Match Date:" type="date" [formField]="form.date" />`, or with
 * `[(value)]` outside a form. A day is "2027-05-01". A value that is a number or null at first stays a number or null.
 */
@Component({
  selector: 'app-field',
  imports: [LabelText],
  template: `
    <label [attr.for]="id">
      <span class="label">
        <app-label-text [of]="label()" [required]="required()" />
      </span>
      @if (type() === 'multi-line') {
        <textarea
          #box
          class="box"
          [id]="id"
          rows="3"
          [value]="shown()"
          [disabled]="disabled()"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!error()"
          [attr.aria-describedby]="error() && errorId"
          (input)="take(box.value)"
        ></textarea>
      } @else {
        <!-- Most short texts are names, which the phone's keyboard must not correct. -->
        <input
          #box
          autocorrect="off"
          spellcheck="false"
          [attr.max]="latest()"
          class="box"
          [id]="id"
          [type]="type()"
          [attr.inputmode]="inputmode() ?? (type() === 'number' ? 'decimal' : null)"
          [attr.autocomplete]="autocomplete() ?? (type() === 'password' ? 'current-password' : null)"
          [value]="shown()"
          [disabled]="disabled()"
          [attr.list]="suggestions().length ? id + '-list' : null"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!error()"
          [attr.aria-describedby]="error() && errorId"
          (input)="take(box.value)"
        />
      }
    </label>
    @if (suggestions().length) {
      <datalist [id]="id + '-list'">
        @for (text of suggestions(); track $index) {
          <option [value]="text"></option>
        }
      </datalist>
    }
    @if (clearable() && shown()) {
      <button type="button" class="clear" [attr.aria-describedby]="id" (click)="take('')">Clear</button>
    }
    @if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
  `,
  styleUrl: './form-part.css',
  styles: `
    textarea.box {
      min-height: 5.75rem;
      padding-block: 12px;
      line-height: 1.4;
      field-sizing: content;
      max-height: 50dvh;
      resize: none;
    }
    :host {
      position: relative;
    }
    /* This button is in the line of the label. Its tap area extends into the free space above. */
    .clear {
      position: absolute;
      top: -1.25rem;
      right: 0;
      min-height: var(--touch);
      padding: 1rem 2px 0 16px;
      font-size: var(--small);
      font-weight: 600;
      line-height: 1.3;
      color: var(--brand-strong);
    }
    /* An iPhone aligns the day to the top of its box, so the box is made as high as its text. */
    input[type='date'] {
      padding-block: 0;
      line-height: calc(var(--control) - 5px);
    }
    /* An iPhone centres the day by default. */
    input::-webkit-date-and-time-value {
      text-align: start;
    }
  `,
})
export class TextField<T extends string | number | null> extends FormPart {
  readonly type = input<Type>('text');
  readonly value = model.required<T>();
  /** Adds a button that removes the day, since some phones' date pickers have none. */
  readonly clearable = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string>();
  /** The phone's keyboard for a text that has only digits. */
  readonly inputmode = input<'numeric'>();
  /** Likely values; a tap on one fills it in. */
  readonly suggestions = input<readonly string[]>([]);
  /** The last day that can be chosen. */
  readonly latest = input<string>();
  protected readonly shown = computed(() => this.value() ?? '');

  protected take(text: string) {
    const isText = typeof untracked(this.value) === 'string';
    this.value.set((isText ? text : text === '' ? null : Number(text)) as T);
  }
}
