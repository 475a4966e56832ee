import { DestroyRef, effect, inject, untracked } from '@angular/core';
import { GlobalProvider } from '../state/global-provider';
import type { Load } from '../state/load';

const EVERY = 30_000;

/**
 * Asks again every half minute, from a page's `ionViewWillEnter` to its `ionViewWillLeave`, but not while the phone
 * sleeps: then as soon as somebody looks again. A network that is back is used at once.
 */
export class Refresh {
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly load: Pick<Load<unknown>, 'loading' | 'run'>) {
    inject(DestroyRef).onDestroy(() => this.stop());
    const online = inject(GlobalProvider).isNetworkConnected;
    let wasOnline = online();
    effect(() => {
      if (online() && !wasOnline && this.timer) untracked(this.ask);
      wasOnline = online();
    });
  }

  start() {
    if (this.timer) return;
    this.timer = setInterval(this.ask, EVERY);
    document.addEventListener('visibilitychange', this.ask);
  }

  stop() {
    clearInterval(this.timer);
    this.timer = undefined;
    document.removeEventListener('visibilitychange', this.ask);
  }

  private readonly ask = () => {
    if (!document.hidden && !this.load.loading()) void this.load.run();
  };
}
