import { computed, effect, signal, type Signal } from '@angular/core';

const AT_ONCE = 8;
const A_FRAME = 8;

/**
 * Shows the first rows of a long list at once, then a few more with each frame: all at once would block a slow phone.
 */
export function gradually<Row>(rows: Signal<readonly Row[]>): Signal<readonly Row[]> {
  const room = signal(AT_ONCE);
  effect((onCleanup) => {
    if (room() >= rows().length) return;
    const frame = requestAnimationFrame(() => room.update((before) => before + A_FRAME));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return computed(() => (room() < rows().length ? rows().slice(0, room()) : rows()));
}
