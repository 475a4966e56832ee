import { Component, computed, DestroyRef, ElementRef, inject, input, model, signal, viewChild } from '@angular/core';
import { BackStack } from '../../navigation/back-stack';
import { serviceTime, typedTime } from '../../records/dates';
import { FormPart } from './form-part';
import { LabelText } from '../text/label-text';
import { TimeKeys } from './time-keys';

/**
 * A time of day, held as "13:05" and shown as "1:05 PM": `<app-time label="Time:" [formField]="form.time" />`. Two taps
 * fill it in; with a real keyboard it can be typed. A table has no room for labels, so the `placeholder` is shown
 * there.
 */
@Component({
  selector: 'app-time',
  imports: [TimeKeys, LabelText],
  host: { '(focusout)': 'leave($event)' },
  template: `
    <label>
      @if (!placeholder()) {
        <span class="label">
          <app-label-text [of]="label()" [required]="required()" />
        </span>
      }
      <input
        #box
        class="box"
        [class.narrow]="placeholder()"
        inputmode="none"
        autocomplete="off"
        [value]="shown()"
        [placeholder]="placeholder()"
        [disabled]="disabled()"
        [attr.aria-label]="placeholder() ? label() : null"
        [attr.aria-required]="required() || null"
        [attr.aria-invalid]="!!error()"
        [attr.aria-describedby]="error() && errorId"
        (focus)="open()"
        (click)="open()"
        (change)="take(box.value)"
      />
    </label>
    @if (unread(); as text) {
      <em role="status">“{{ text }}” is not a time like 7:30 PM</em>
    } @else if (error()) {
      <em [id]="errorId">{{ error() }}</em>
    }
    @if (isOpen()) {
      <app-time-keys [value]="value()" [near]="near()" [isLast]="!boxAfter()" (picked)="take($event)" (next)="goOn()" />
    }
  `,
  styleUrl: './form-part.css',
  styles: `
    /* Scrolls the field to a place above the time keys. */
    :host {
      scroll-margin-bottom: var(--time-keys);
    }
    .box {
      font-variant-numeric: tabular-nums;
    }
    .narrow {
      padding-inline: 5px;
    }
    .narrow::placeholder {
      font-size: var(--normal);
    }
  `,
})
export class TimeField extends FormPart {
  readonly value = model.required<string>();
  readonly placeholder = input('');
  /** A time shortly before the likely value. */
  readonly near = input('');

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly backStack = inject(BackStack);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private closed?: () => void;

  protected readonly isOpen = signal(false);
  protected readonly unread = signal<string | undefined>(undefined);
  protected readonly shown = computed(() => serviceTime(this.value()).toUpperCase());

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.close());
  }

  protected open() {
    if (this.isOpen()) return;
    this.isOpen.set(true);
    const close = () => {
      this.box().nativeElement.blur();
      return Promise.resolve();
    };
    this.closed = this.backStack.push({ close });
    // Makes room below the page, so that its foot can be scrolled above the keys.
    this.content()?.style.setProperty('--keyboard-offset', 'var(--time-keys)');
    this.element.scrollIntoView({ block: 'nearest' });
  }

  protected close() {
    if (!this.isOpen()) return;
    this.isOpen.set(false);
    this.content()?.style.removeProperty('--keyboard-offset');
    this.closed?.();
  }

  protected leave({ relatedTarget }: FocusEvent) {
    if (!this.element.contains(relatedTarget as Node | null)) this.close();
  }

  /** A text that is no time is reported, and the value stays. */
  protected take(text: string) {
    const time = typedTime(text);
    const isRead = !!time || !text.trim();
    if (isRead) this.value.set(time);
    this.unread.set(isRead ? undefined : text);
    this.box().nativeElement.value = this.shown();
  }

  protected goOn() {
    const next = this.boxAfter();
    if (next) next.focus({ preventScroll: true });
    else this.box().nativeElement.blur();
  }

  /** In an empty field, "Next" skips the other optional times and goes to the next required field. */
  protected boxAfter(): HTMLElement | undefined {
    const boxes = [...(this.content()?.querySelectorAll<HTMLElement>('app-time input') ?? [])];
    const later = boxes.slice(boxes.indexOf(this.box().nativeElement) + 1);
    if (this.value() || this.required()) return later[0];
    return later.find((box) => box.getAttribute('aria-required'));
  }

  private content() {
    return this.element.closest('ion-content');
  }
}
