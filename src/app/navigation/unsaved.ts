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
      if (untracked(this.isThere)) event.preventDefault();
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
    if (!lost.length) return true;
    // One question, also for two taps.
    this.question ??= this.messages
      .confirm('Discard Changes', "What you have entered here isn't saved yet.", 'Discard', 'Keep Editing')
      .finally(() => (this.question = undefined));
    if (!(await this.question)) return false;
    for (const [element] of lost) this.forget(element);
    return true;
  }

  private forget(element: Element) {
    this.works.update((works) => new Map([...works].filter(([other]) => other !== element)));
  }
}
