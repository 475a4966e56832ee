import { Component, computed, input, model, untracked } from '@angular/core';
import { FormPart } from './form-part';

type Type = 'text' | 'email' | 'tel' | 'number' | 'password' | 'date' | 'time' | 'multi-line';

/**
 * Something to fill in: `<app-field label="Match Date:" type="date" [formField]="form.date" />`, or with `[(value)]`
 * outside a form. A day is "2027-05-01", a time "13:05". What starts as a number or null stays one.
 */
@Component({
  selector: 'app-field',
  template: `
    <label [attr.for]="id">
      <span class="label">
        {{ label() }}
        @if (required()) {
          <span aria-hidden="true">*</span>
        }
      </span>
      @if (type() === 'multi-line') {
        <textarea
          #box
          class="box"
          [id]="id"
          rows="3"
          [value]="shown()"
          [placeholder]="placeholder()"
          [disabled]="disabled()"
          [attr.maxlength]="maxLength()"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!error()"
          [attr.aria-describedby]="error() && errorId"
          (input)="take(box.value)"
        ></textarea>
      } @else {
        <input
          #box
          class="box"
          [id]="id"
          [type]="type()"
          [attr.inputmode]="type() === 'number' ? 'decimal' : null"
          [attr.autocomplete]="autocomplete() ?? (type() === 'password' ? 'current-password' : null)"
          [value]="shown()"
          [placeholder]="placeholder()"
          [disabled]="disabled()"
          [attr.maxlength]="maxLength()"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!error()"
          [attr.aria-describedby]="error() && errorId"
          (input)="take(box.value)"
        />
      }
    </label>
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
    /* An iPhone centres days and times. */
    input::-webkit-date-and-time-value {
      text-align: start;
    }
  `,
})
export class TextField<T extends string | number | null> extends FormPart {
  readonly type = input<Type>('text');
  readonly value = model.required<T>();
  readonly placeholder = input('');
  readonly autocomplete = input<string>();
  readonly maxLength = input<number>();
  protected readonly shown = computed(() => this.value() ?? '');

  protected take(text: string) {
    const isText = typeof untracked(this.value) === 'string';
    this.value.set((isText ? text : text === '' ? null : Number(text)) as T);
  }
}
