import { computed, DestroyRef, ElementRef, inject, Injectable, signal, untracked } from '@angular/core';
import { Messages } from './messages';

/** What somebody has entered in one form. */
export interface Work {
  /** True while something would be lost with the form. */
  readonly isUnsaved: () => boolean;
  /** True while it is being saved. */
  readonly isSaving: () => boolean;
  /** Called when that was successful. */
  readonly saved: () => void;
  /** For a long form, which the phone keeps until it is saved. */
  readonly draft: () => { isKept: () => boolean; discard: () => unknown } | undefined;
}

/** Knows the forms with something in them that isn't saved yet, and asks before one of them goes. */
@Injectable({ providedIn: 'root' })
export class Unsaved {
  private readonly messages = inject(Messages);
  private readonly works = signal<ReadonlyMap<Element, Work>>(new Map());
  private question?: Promise<boolean>;

  readonly isThere = computed(() => [...this.works().values()].some(({ isUnsaved }) => isUnsaved()));

  constructor() {
    // A reload, and "back" from the first page in a browser.
    addEventListener('beforeunload', (event) => {
      const works = [...untracked(this.works).values()];
      if (works.some((work) => untracked(work.isUnsaved) && !work.draft()?.isKept())) event.preventDefault();
    });
  }

  /** To be called while the form is made. */
  guard(work: Work) {
    const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
    this.works.update((works) => new Map(works).set(element, work));
    inject(DestroyRef).onDestroy(() => this.forget(element));
  }

  /** What is being saved has arrived. */
  saved() {
    for (const { isSaving, saved } of untracked(this.works).values()) if (isSaving()) saved();
  }

  /** True when nothing would be lost in the given part of the app, or when people agree to it. */
  async mayGo(place: Element | 'ion-app' | 'ion-modal'): Promise<boolean> {
    const isIn = (element: Element) =>
      typeof place === 'string' ? element.closest(place) !== null : place.contains(element);
    const lost = [...untracked(this.works)].filter(([element, work]) => isIn(element) && untracked(work.isUnsaved));
    for (const [element, { draft }] of lost) {
      // One question, also for two taps.
      this.question ??= this.ask(draft()).finally(() => (this.question = undefined));
      if (!(await this.question)) return false;
      this.forget(element);
    }
    return true;
  }

  private async ask(draft: ReturnType<Work['draft']>): Promise<boolean> {
    if (draft?.isKept()) {
      const message = 'Your answers stay on this phone until you save them.';
      const stays = await this.messages.decide('Not Saved Yet', message, 'Keep', 'Discard');
      if (stays !== false) return stays === true;
    }
    const message = "What you have entered here isn't saved yet.";
    const isSure = await this.messages.confirm('Discard Changes', message, 'Discard', 'Keep editing');
    if (isSure) await draft?.discard();
    return isSure;
  }

  private forget(element: Element) {
    this.works.update((works) => new Map([...works].filter(([other]) => other !== element)));
  }
}
