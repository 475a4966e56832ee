import { afterNextRender, ElementRef, inject } from '@angular/core';

/** For what is only read, in a page or as the whole of it: where nothing takes the focus, no key scrolls in some browsers. */
export function scrollsByKeys() {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterNextRender(() => {
    const content = host.closest('ion-content') ?? host.querySelector('ion-content');
    void content?.getScrollElement().then((scroller) => (scroller.tabIndex = 0));
  });
}
