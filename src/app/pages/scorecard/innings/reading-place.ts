import { afterNextRender, inject, Injector, type Signal } from '@angular/core';
import type { IonContent } from '@ionic/angular/ion-content';

/** Where somebody reads on a page that gets its news at the top. */
export class ReadingPlace {
  private readonly injector = inject(Injector);
  private scroller?: HTMLElement;

  constructor(content: Signal<IonContent>) {
    afterNextRender(
      () =>
        void content()
          .getScrollElement()
          .then((scroller) => (this.scroller = scroller)),
    );
  }

  /** Further down than one screen, people read older balls, which must not move. */
  isDeep(): boolean {
    return !!this.scroller && this.scroller.scrollTop > this.scroller.clientHeight;
  }

  /** To be called before the page changes: the line in the middle of the screen stays there. */
  hold() {
    const scroller = this.scroller;
    if (!scroller?.scrollTop || holdsByItself()) return;
    const { top, height } = scroller.getBoundingClientRect();
    const line = [...(scroller.getRootNode() as ShadowRoot).host.querySelectorAll('li')].find(
      (line) => line.getBoundingClientRect().bottom > top + height / 2,
    );
    if (!line) return;
    const before = line.getBoundingClientRect().top;
    const restore = () => {
      if (line.isConnected) scroller.scrollTop += line.getBoundingClientRect().top - before;
    };
    afterNextRender(restore, { injector: this.injector });
  }
}

/** Not on an iPhone. */
const holdsByItself = () => CSS.supports('overflow-anchor', 'auto');
