import { afterNextRender, ElementRef, inject } from '@angular/core';

/**
 * For a page or an element that is only read: in some browsers keys scroll only what has the focus, so this gives it
 * one.
 */
export function scrollsByKeys() {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterNextRender(() => {
    const content = host.closest('ion-content') ?? host.querySelector('ion-content');
    void content?.getScrollElement().then((scroller) => (scroller.tabIndex = 0));
  });
}
