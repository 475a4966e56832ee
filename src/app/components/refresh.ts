import { DestroyRef, inject } from '@angular/core';
import type { Load } from './load';

const EVERY = 30_000;

/** Asks again every half minute, from a page's `ionViewWillEnter` to its `ionViewWillLeave`. */
export class Refresh {
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly load: Pick<Load<unknown>, 'loading' | 'run'>) {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start() {
    this.timer ??= setInterval(() => {
      if (!document.hidden && !this.load.loading()) void this.load.run();
    }, EVERY);
  }

  stop() {
    clearInterval(this.timer);
    this.timer = undefined;
  }
}
