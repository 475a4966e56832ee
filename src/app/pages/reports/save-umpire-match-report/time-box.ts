import { Component, computed, input, model } from '@angular/core';
import { FormPart } from '../../../components/form/form-part';
import { serviceTime } from '../../../services/dates';

/**
 * A time in a table of times, where forty of them have no room for a label each: the label is for who listens, the
 * placeholder for who looks. A tap anywhere on it opens the phone's own picker.
 */
@Component({
  selector: 'app-time-box',
  template: `
    <div>
      <input
        #box
        class="box"
        type="time"
        [attr.aria-label]="label()"
        [value]="value()"
        [disabled]="disabled()"
        [attr.aria-required]="required() || null"
        [attr.aria-invalid]="!!error()"
        [attr.aria-describedby]="error() && errorId"
        (input)="value.set(box.value)"
      />
      <span class="box" [class.none]="!value()" [attr.aria-invalid]="!!error()" aria-hidden="true">
        {{ shown() || placeholder() }}
      </span>
    </div>
    @if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
  `,
  styleUrl: '../../../components/form/form-part.css',
  styles: `
    div {
      position: relative;
    }
    .box {
      padding-inline: 5px;
      font-variant-numeric: tabular-nums;
    }
    span.box {
      display: flex;
      align-items: center;
      white-space: nowrap;
    }
    span.none {
      font-size: var(--normal);
      color: var(--quiet);
    }
    /* The phone's own field would show the hours in its own way, and nothing while it is empty. */
    input {
      position: absolute;
      inset: 0;
      height: 100%;
      opacity: 0;
    }
    input:focus {
      opacity: 1;
    }
    input::-webkit-calendar-picker-indicator {
      position: absolute;
      inset: 0;
      width: auto;
      height: auto;
      opacity: 0;
    }
  `,
})
export class TimeBox extends FormPart {
  readonly value = model.required<string>();
  readonly placeholder = input.required<string>();
  protected readonly shown = computed(() => serviceTime(this.value()).toUpperCase());
}
