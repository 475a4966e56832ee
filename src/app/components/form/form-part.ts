import {
  afterNextRender,
  computed,
  Directive,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
import type { ValidationError } from '@angular/forms/signals';
import { CollapsibleCard } from '../collapsible-card';

/** The message for a broken rule that has no message of its own. */
const WORDS: Record<string, string> = {
  required: 'Missing',
  email: 'Not an email address',
  minLength: 'Too short',
};

let count = 0;

/** The base of all parts of a form. They get everything but the label from `[formField]`. */
@Directive({ host: { '(focusout)': 'touch.emit()' } })
export abstract class FormPart {
  readonly label = input.required<string>();
  readonly required = input(false);
  readonly disabled = input(false);
  readonly touched = input(false);
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touch = output();

  protected readonly id = `answer-${++count}`;
  protected readonly errorId = `${this.id}-error`;
  /** A fault is shown after the user has left the field. */
  protected readonly error = computed(() => {
    const error = this.touched() ? this.errors()[0] : undefined;
    return error && (error.message ?? WORDS[error.kind] ?? 'Not valid');
  });

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly card = inject(CollapsibleCard, { optional: true });
  private readonly injector = inject(Injector);

  constructor() {
    // A closed card opens when a field in it has a fault.
    effect(() => {
      if (this.error()) this.card?.open.set(true);
    });
  }

  /** Scrolls to the field; a closed card around it opens first. */
  focus() {
    this.card?.open.set(true);
    const show = () => {
      this.host.scrollIntoView({ block: 'center' });
      this.host.querySelector<HTMLElement>('input, select, textarea')?.focus({ preventScroll: true });
    };
    afterNextRender(show, { injector: this.injector });
  }
}
