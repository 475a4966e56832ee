/*
 * Runs the real `Pages` and `BackStack` against a small navigator that keeps its views in an array
 * and their elements in the document. Before each test one page is opened and a second pushed over
 * it, so both tests start from two views. They then push a third page and check what becomes of
 * overlays that are open, or still being created, at that moment.
 */
import { Component, createComponent, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { IonNav } from '@ionic/angular/ion-nav';
import { BackStack } from './back-stack';
import { Overlays } from './overlays';
import { Pages } from './pages';

@Component({ selector: 'app-plain', template: '' })
class PlainPage {}

/** Replaces Ionic's navigator; has only what `Pages` uses. */
class Nav {
  readonly views: { element: Element }[] = [];
  changed = () => undefined as unknown;

  getActive = () => Promise.resolve(this.views.at(-1));
  push = (page: typeof PlainPage) => this.change(() => this.views.push(this.make(page)));
  setRoot = (page: typeof PlainPage) => this.change(() => this.drop(0, this.make(page)));
  /**
   * The view itself stays and those above it go: popping to the first of three views finds index 0
   * and drops from 1. A view that isn't found gives -1, so all are dropped.
   */
  popTo = (view: { element: Element }) => this.change(() => this.drop(this.views.indexOf(view) + 1));

  private make(page: typeof PlainPage) {
    const environmentInjector = TestBed.inject(EnvironmentInjector);
    const element = createComponent(page, { environmentInjector }).location.nativeElement as Element;
    // `Pages.forgetClosed` goes by `isConnected`, so a view must be in the document for as long as
    // it counts as open.
    document.body.append(element);
    return { element };
  }

  private drop(from: number, ...instead: { element: Element }[]) {
    for (const { element } of this.views.splice(from, Infinity, ...instead)) element.remove();
  }

  private change(change: () => unknown) {
    change();
    // Has to come after the change, since `forgetClosed` looks for elements that have already left
    // the document.
    this.changed();
    return Promise.resolve(true);
  }
}

describe('An open page', () => {
  let nav: Nav;
  let pages: Pages;
  const shown = () => nav.views.length;

  beforeEach(async () => {
    nav = new Nav();
    pages = TestBed.inject(Pages);
    nav.changed = () => pages.forgetClosed();
    const registry = {
      OverviewPage: () => Promise.resolve({ OverviewPage: PlainPage }),
      FeedbackPage: () => Promise.resolve({ FeedbackPage: PlainPage }),
    };
    await pages.start(nav as unknown as IonNav, registry as unknown as Parameters<Pages['start']>[1], 'OverviewPage');
    await pages.push('FeedbackPage');
    await vi.waitFor(() => expect(location.pathname).toBe('/feedback'));
  });

  it('comes up in front of a dialog, which is cancelled, but leaves an alert', async () => {
    const stack = TestBed.inject(BackStack);
    const overlay = (tagName: string) => {
      let answer!: (answer: { role?: string }) => void;
      const answered = new Promise<{ role?: string }>((resolve) => (answer = resolve));
      const dismiss = vi.fn((_?: unknown, role?: string) => {
        answer({ role });
        return Promise.resolve(true);
      });
      return { tagName, dismiss, present: () => Promise.resolve(), onWillDismiss: () => answered };
    };
    const alert = overlay('ION-ALERT');
    // Not awaited, because the answer settles only through `dismiss`, which must not be called on
    // an alert.
    void stack.show(alert as never);
    const dialog = stack.show(overlay('ION-MODAL') as never);
    await pages.push('OverviewPage');
    expect(await dialog).toEqual({ role: 'cancel' });
    // One view from `start`, one from `beforeEach` and one from this test make 3; the empty list
    // means that the alert was never dismissed.
    expect([shown(), alert.dismiss.mock.calls]).toEqual([3, []]);
  });

  it('has no dialog over it that the page before was still opening', async () => {
    let open!: (modal: HTMLElement) => void;
    const opening = new Promise<HTMLElement>((resolve) => (open = resolve));
    const dialog = vi.spyOn(TestBed.inject(Overlays), 'dialog').mockReturnValue(opening as never);
    const answer = pages.ask('FeedbackPage');
    // By now the page's code has loaded and `ask` waits for the modal itself. Pushing earlier
    // would end the request in `load`, and the check after the modal's creation would go untested.
    await vi.waitFor(() => expect(dialog).toHaveBeenCalled());
    await pages.push('OverviewPage');
    // A real element, since `Pages` calls `remove()` on a modal that comes too late.
    const modal = Object.assign(document.createElement('div'), { present: vi.fn() });
    open(modal);
    expect(await answer).toBeUndefined();
    expect(modal.present).not.toHaveBeenCalled();
  });
});
