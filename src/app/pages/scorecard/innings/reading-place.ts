import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** Keeps the reader's place on a page that gets new content at the top. */
export class ReadingPlace {
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private scroller?: HTMLElement;

  constructor() {
    const find = async () => (this.scroller = await this.element?.querySelector('ion-content')?.getScrollElement());
    afterNextRender(() => void find());
  }

  /** True when the reader is more than one screen down: he reads older balls, which must not move. */
  isDeep(): boolean {
    return !!this.scroller && this.scroller.scrollTop > this.scroller.clientHeight;
  }

  /** Call this before the page changes: then the line in the middle of the screen stays there. */
  hold() {
    const scroller = this.scroller;
    if (!scroller?.scrollTop || holdsByItself()) return;
    const { top, height } = scroller.getBoundingClientRect();
    const line = [...(scroller.getRootNode() as ShadowRoot).host.querySelectorAll('li, tr')].find(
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

/** Whether the browser keeps the reader's place by itself. An iPhone doesn't. */
const holdsByItself = () => CSS.supports('overflow-anchor', 'auto');
