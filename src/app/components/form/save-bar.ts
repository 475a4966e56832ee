import { afterNextRender, Component, inject, Injector, input, linkedSignal, output, signal } from '@angular/core';
import { type FieldTree, type FormFieldBinding, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { Pages } from '../../navigation/pages';
import { Unsaved } from '../../navigation/unsaved';
import type { Draft } from './draft';

/**
 * The foot of a form, behind its `ion-content`:
 *
 *     <app-save-bar [form]="form" [save]="addFixture" />
 *
 * "Save" leads to the first answer that is missing or wrong; when there is none, it calls `save`, and can't be tapped
 * again until that is done. "Cancel" closes the page.
 *
 * "Back" and the menu ask before a changed form is lost. For other things that could be lost, like ticked players, use
 * `[unsaved]="players()"`.
 *
 * With the class `low` it leaves more room for a long list on a small phone.
 */
@Component({
  selector: 'app-save-bar',
  imports: [IonButton],
  template: `
    @if (note()) {
      <p role="status">{{ note() }}</p>
    } @else if (draft()?.isKept()) {
      <p class="small quiet">Not saved yet, kept on this phone</p>
    }
    <ion-button [disabled]="disabled()" [attr.aria-busy]="busy()" (click)="run()">
      @if (busy()) {
        <span class="spinner" role="progressbar" [attr.aria-label]="text()"></span>
      } @else {
        <span class="text">{{ text() }}</span>
      }
    </ion-button>
    @if (cancelText()) {
      <ion-button fill="outline" (click)="drop()">{{ cancelText() }}</ion-button>
    }
  `,
  styles: `
    :host {
      position: relative;
      z-index: 1;
      flex: none;
      display: flex;
      /* "Save" is on the right, like the main button of a question. */
      flex-flow: row-reverse wrap;
      gap: 8px;
      padding: 8px 12px calc(8px + var(--ion-safe-area-bottom, 0px));
      background: var(--surface);
      border-top: 1px solid var(--rule);
    }
    ion-button {
      --padding-start: 8px;
      --padding-end: 8px;
      flex: 1 1 0;
      min-width: min-content;
      margin: 0;
    }
    ion-button:first-of-type {
      flex-grow: 2;
    }
    .text::first-letter {
      text-transform: uppercase;
    }
    p {
      flex-basis: 100%;
      font-weight: 600;
      text-align: center;
    }
    .quiet {
      font-weight: 400;
    }
    :host(.low) {
      padding-top: 4px;
    }
    :host(.low) .quiet {
      display: none;
    }
  `,
})
export class SaveBar {
  /** Without a form, `save` is always called. */
  readonly form = input<FieldTree<unknown>>();
  readonly save = input.required<() => unknown>();
  readonly cancel = input<() => unknown>();
  readonly text = input('Save');
  /** Empty for a page that needs no "Cancel" beside its arrow. */
  readonly cancelText = input('Cancel');
  readonly disabled = input(false);
  /** Tells what will be saved: "Players Selected: 5". */
  readonly note = input<string>();
  /** True, or a list with items, when something could be lost. */
  readonly unsaved = input<boolean | readonly unknown[]>();
  /** Keeps the entries on the phone until they are saved. */
  readonly draft = input<Pick<Draft<unknown>, 'isKept' | 'discard'>>();
  /** Emits when an answer was missing or wrong. */
  readonly refused = output();
  private readonly pages = inject(Pages);
  private readonly injector = inject(Injector);

  protected readonly busy = signal(false);
  private readonly isUnsaved = linkedSignal(() => {
    const unsaved = this.unsaved() ?? this.form()?.().dirty() ?? false;
    return typeof unsaved === 'boolean' ? unsaved : unsaved.length > 0;
  });

  constructor() {
    const saved = () => {
      this.form()?.().reset();
      this.isUnsaved.set(false);
      void this.draft()?.discard();
    };
    inject(Unsaved).guard({ isUnsaved: this.isUnsaved, isSaving: this.busy, saved, draft: this.draft });
  }

  /** "Cancel" closes the page without asking, and the changes are lost. */
  protected drop() {
    const cancel = this.cancel();
    if (cancel) return cancel();
    // With a draft the user is asked whether to keep it on the phone.
    if (!this.draft()) this.isUnsaved.set(false);
    this.pages.back();
    return undefined;
  }

  protected async run() {
    if (this.busy() || this.disabled()) return;
    this.busy.set(true);
    const form = this.form();
    try {
      if (form) {
        await submit(form, {
          action: async () => {
            await this.save()();
          },
          onInvalid: () => {
            this.refused.emit();
            this.leadToFaults(form);
          },
        });
      } else await this.save()();
    } finally {
      this.busy.set(false);
    }
  }

  /** Opens every closed card that has a fault. When all of them are on the page, the first fault gets the focus. */
  private leadToFaults(form: FieldTree<unknown>) {
    const faults = form()
      .errorSummary()
      .flatMap(({ fieldTree }) => fieldTree().formFieldBindings());
    for (const fault of faults) fault.focus();
    afterNextRender(() => faults.sort(byPlace)[0]?.focus(), { injector: this.injector });
  }
}

const byPlace = (one: FormFieldBinding, other: FormFieldBinding) =>
  one.element.compareDocumentPosition(other.element) & Node.DOCUMENT_POSITION_PRECEDING ? 1 : -1;
