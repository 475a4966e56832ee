import { computed, DestroyRef, ElementRef, inject, Injectable, signal, untracked } from '@angular/core';
import { Messages } from './messages';

/** The contents of one form. */
export interface Work {
  /** True when the user would lose something by closing the form. */
  readonly isUnsaved: () => boolean;
  /** True while the form is being saved. */
  readonly isSaving: () => boolean;
  /** Called when the form has been saved. */
  readonly saved: () => void;
  /** Set when the contents stay on the phone until they are saved. */
  readonly draft: () => { isKept: () => boolean; discard: () => unknown } | undefined;
}

/** Knows all forms with unsaved contents, and asks before one of them closes. */
@Injectable({ providedIn: 'root' })
export class Unsaved {
  private readonly messages = inject(Messages);
  private readonly works = signal<ReadonlyMap<Element, Work>>(new Map());
  private question?: Promise<boolean>;

  readonly isThere = computed(() => [...this.works().values()].some(({ isUnsaved }) => isUnsaved()));

  constructor() {
    // For a reload, and for "back" from the first page in a browser.
    addEventListener('beforeunload', (event) => {
      const works = [...untracked(this.works).values()];
      if (works.some((work) => untracked(work.isUnsaved) && !work.draft()?.isKept())) event.preventDefault();
    });
  }

  /** Call this in the constructor of a form's component. */
  guard(work: Work) {
    const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
    this.works.update((works) => new Map(works).set(element, work));
    inject(DestroyRef).onDestroy(() => this.forget(element));
  }

  /** Marks the forms that are being saved as saved. */
  saved() {
    for (const { isSaving, saved } of untracked(this.works).values()) if (isSaving()) saved();
  }

  /** True when no form in this part of the app has unsaved contents, or when the user agrees to lose them. */
  async mayGo(place: Element | 'ion-app' | 'ion-modal'): Promise<boolean> {
    const isIn = (element: Element) =>
      typeof place === 'string' ? element.closest(place) !== null : place.contains(element);
    const lost = [...untracked(this.works)].filter(([element, work]) => isIn(element) && untracked(work.isUnsaved));
    for (const [element, { draft }] of lost) {
      // Two taps ask one question.
      this.question ??= this.ask(draft()).finally(() => (this.question = undefined));
      if (!(await this.question)) return false;
      this.forget(element);
    }
    return true;
  }

  private async ask(draft: ReturnType<Work['draft']>): Promise<boolean> {
    if (draft?.isKept()) {
      const message = 'What you have entered stays on this phone until you save it.';
      const stays = await this.messages.decide('Not Saved Yet', message, 'Keep', 'Discard');
      if (stays !== false) return stays === true;
    }
    const isSure = await this.messages.mayDiscard();
    if (isSure) await draft?.discard();
    return isSure;
  }

  private forget(element: Element) {
    this.works.update((works) => new Map([...works].filter(([other]) => other !== element)));
  }
}
