/*
 * Draws one button for each five-minute step of the day and sends out what is tapped, without
 * keeping a value itself. The time comes in through `value`, a key emits a new one through
 * `picked`, and the field that opened the keys stores it and passes it back, which moves the
 * pressed mark. Times are 24-hour "HH:MM" texts, turned into minutes since midnight only for
 * reckoning. Place and scroll position are set once, after the first render.
 */
import { afterNextRender, Component, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { serviceTime } from '../../records/dates';

/**
 * Must divide 60 evenly, or some full hours would have no key. Six keys in a row make the half
 * hour.
 */
const STEP = 5;
const DAY = 24 * 60;

/**
 * Expects 0 to 1439 and doesn't wrap: 785 gives "13:05", but 1440 would give "24:00".
 */
const timeAt = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => `${part}`.padStart(2, '0')).join(':');
/**
 * Reads by position, so the hour needs two digits: "13:05" is 13 * 60 + 5 = 785, while "7:30"
 * would give NaN.
 */
const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

const TIMES = Array.from({ length: DAY / STEP }, (_, index) => {
  const value = timeAt(index * STEP);
  const name = serviceTime(value).toUpperCase();
  const isHour = value.endsWith(':00');
  // Only full hours keep AM or PM: "13:00" becomes "1 PM", while "13:05" loses its last three
  // characters and becomes "1:05".
  return { value, name, isHour, label: isHour ? name.replace(':00', '') : name.slice(0, -3) };
});

/**
 * A keyboard of times at the foot of the page, half an hour a row. It opens at the likely time, so that one tap is
 * enough. Other keys add and subtract single minutes.
 */
@Component({
  selector: 'app-time-keys',
  template: `
    <div #list class="times">
      @for (time of times; track time.value) {
        <button
          type="button"
          tabindex="-1"
          [class.hour]="time.isHour"
          [attr.aria-label]="time.name"
          [attr.aria-pressed]="time.value === rounded(value())"
          (click)="picked.emit(time.value)"
        >
          {{ time.label }}
        </button>
      }
    </div>
    <div class="more">
      <!-- "Next" must not lie above "Cancel". -->
      <button type="button" class="next" (click)="next.emit()">{{ isLast() ? 'Done' : 'Next' }}</button>
      <button type="button" [disabled]="!value()" aria-label="1 minute less" (click)="add(-1)">−1 min</button>
      <button type="button" [disabled]="!value()" aria-label="1 minute more" (click)="add(1)">+1 min</button>
      <button type="button" [disabled]="!value()" (click)="picked.emit('')">Clear</button>
    </div>
  `,
  // A tap on a key must not take the focus from the field.
  host: { popover: 'manual', role: 'group', 'aria-label': 'Times', '(mousedown)': '$event.preventDefault()' },
  styles: `
    :host {
      position: fixed;
      inset: auto 0 0;
      width: auto;
      max-width: 600px;
      margin: 0 auto;
      padding: 0 8px 8px;
      color: var(--ink);
      background: var(--paper);
      border: 0;
      border-top: 1.5px solid var(--edge);
      overflow: hidden;
      user-select: none;
      -webkit-user-select: none;
    }
    /* Half of the fifth row is visible, which shows that the list can be scrolled. */
    .times {
      position: relative;
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      gap: 4px;
      height: min(4.5 * (var(--touch) + 4px), 38dvh);
      padding-block: 8px;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
    button {
      min-width: 0;
      min-height: var(--touch);
      font-size: min(var(--field), 4.2vw);
      font-variant-numeric: tabular-nums;
      text-align: center;
      background: var(--surface);
      border: 1px solid var(--edge);
      border-radius: var(--radius-field);
      touch-action: manipulation;
    }
    .hour {
      font-weight: 600;
      white-space: nowrap;
      background: var(--brand-soft);
    }
    .times button[aria-pressed='true'] {
      font-weight: 600;
      color: #fff;
      background: var(--brand-strong);
      border-color: var(--brand-strong);
      forced-color-adjust: none;
    }
    .more {
      display: flex;
      gap: 4px;
      padding-top: 8px;
      border-top: 1px solid var(--rule);
    }
    .more button {
      flex: 1 1 0;
      font-weight: 600;
    }
    .more .next {
      flex-grow: 1.5;
      color: var(--brand-strong);
      border: 2px solid;
    }
    button:disabled {
      color: var(--quiet);
      background: none;
      border-style: dashed;
    }
    /* On a phone in landscape the other keys are beside the times: there is no room for both above the foot. */
    @media (max-height: 500px) and (min-width: 560px) {
      :host {
        display: flex;
        gap: 8px;
      }
      .times {
        flex: 1;
        height: calc(2.5 * (var(--touch) + 4px));
      }
      .more {
        display: grid;
        grid-template-columns: 1fr 1fr;
        align-content: start;
        width: 11rem;
        border: 0;
      }
      .more [aria-label] {
        order: 1;
      }
    }
  `,
})
export class TimeKeys {
  /** "13:05", or "" for none. */
  readonly value = input.required<string>();
  /** The time at which the list opens while there is no value. */
  readonly near = input('');
  readonly picked = output<string>();
  readonly next = output();
  /** True when no other time follows in the form. */
  readonly isLast = input(false);

  protected readonly times = TIMES;
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterNextRender(() => {
      const content = nativeElement.closest('ion-content')?.getBoundingClientRect();
      // Lifts the keys to the foot of the page's content: in a window 800px high with content that
      // ends at 744px, they stand 56px up.
      nativeElement.style.bottom = `${content ? innerHeight - content.bottom : 0}px`;
      // Browsers before iOS 17 have no popover; there it lies over the page anyway.
      if ('showPopover' in nativeElement) nativeElement.showPopover();
      // Only multiples of `STEP` have a key. Without rounding, "13:07" would match none, and `key`
      // would be undefined below.
      const likely = this.rounded(this.value() || this.near() || '12:00');
      const keys = this.list().nativeElement;
      const key = keys.children[TIMES.findIndex(({ value }) => value === likely)] as HTMLElement;
      // `offsetTop` counts from the list because `.times` is positioned; the 4px leave the grid's
      // gap visible above the row. The popover must be open by now, since a closed one normally
      // has no layout to measure.
      keys.scrollTop = key.offsetTop - 4;
    });
  }

  /** The time of the key that is nearest below. */
  protected rounded(time: string) {
    // "13:07" is 787 minutes, less a remainder of 2, so "13:05" is marked. An empty time is
    // returned as it is and marks no key.
    return time && timeAt(minutesOf(time) - (minutesOf(time) % STEP));
  }

  protected add(minutes: number) {
    // Adding `DAY` first keeps the sum from going below zero, where `%` would give a negative
    // result: one minute before "00:00" is 1439, "23:59". One minute after "23:59" wraps to
    // "00:00".
    this.picked.emit(timeAt((minutesOf(this.value()) + minutes + DAY) % DAY));
  }
}
