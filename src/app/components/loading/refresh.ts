import { DestroyRef, inject } from '@angular/core';
import type { Load } from '../../state/load';

const EVERY = 30_000;

/**
 * Asks again every half minute while a page is in view: call it from `ionViewWillEnter` and `ionViewWillLeave`. While
 * the phone sleeps or another page is in front it doesn't ask, but it does at once when the page is visible again.
 */
export class Refresh {
  private timer?: ReturnType<typeof setInterval>;
  private asked = Date.now();

  constructor(private readonly load: Pick<Load<unknown>, 'loading' | 'run'>) {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start() {
    if (this.timer) return;
    this.catchUp();
    this.timer = setInterval(this.ask, EVERY);
    document.addEventListener('visibilitychange', this.ask);
  }

  stop() {
    clearInterval(this.timer);
    this.timer = undefined;
    document.removeEventListener('visibilitychange', this.ask);
  }

  /** Asks at once when the last time was long ago. A list that is only refreshed when people come back calls just this. */
  catchUp() {
    if (Date.now() - this.asked >= EVERY) this.ask();
  }

  private readonly ask = () => {
    if (document.hidden || this.load.loading()) return;
    this.asked = Date.now();
    void this.load.run();
  };
}
