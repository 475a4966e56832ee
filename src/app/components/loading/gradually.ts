import { afterRenderEffect, computed, ElementRef, inject, linkedSignal, type Signal } from '@angular/core';

const AT_ONCE = 8;
const MORE = 24;
/** So many rows come by themselves, so that the browser's "Find in page" works in most lists. */
const ENOUGH = 300;

/**
 * Shows the first rows of a long list at once, then more with each frame: all at once would block a slow phone. In a
 * list of thousands, the others come when people get near them. `row` is the selector of a row in the component's
 * template: without a match, no more rows come.
 */
export function gradually<Row>(rows: Signal<readonly Row[]>, row: string, atOnce = AT_ONCE): Signal<readonly Row[]> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const room = linkedSignal<number, number>({
    source: () => rows().length,
    computation: (length, before) => Math.max(atOnce, Math.min(before?.value ?? 0, length + MORE)),
  });
  const drawn = computed(() => (room() < rows().length ? rows().slice(0, room()) : rows()));
  afterRenderEffect((onCleanup) => {
    if (drawn().length === rows().length) return;
    const sight = new IntersectionObserver((entries) => {
      const isNear = entries.some(({ isIntersecting }) => isIntersecting);
      if (isNear || room() < ENOUGH) room.update((before) => before + MORE);
    });
    for (const last of [...host.querySelectorAll(row)].slice(-2 * MORE)) sight.observe(last);
    onCleanup(() => sight.disconnect());
  });
  return drawn;
}
