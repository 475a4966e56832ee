import { Injectable, signal } from '@angular/core';
import { askToKeepData } from '../../device/browser-memory';

/** Stops a writer, who delivers what isn't stored yet. Another tab can't get that: a writer who has such balls goes on. */
export type LetGo<Left> = (isForOtherTab: boolean) => Left | undefined;

/**
 * Makes sure that only one part of the app, and only one tab of the browser, writes a match or practice session on the
 * device.
 */
@Injectable({ providedIn: 'root' })
export class Writers {
  private readonly writers = new Map<string, LetGo<unknown>>();
  /** Missing where Firefox may keep no data: then a match is in its own tab only. */
  private readonly otherTabs = openChannel();
  private readonly elsewhere = signal<readonly string[]>([]);

  constructor() {
    this.otherTabs?.addEventListener('message', ({ data: key }: MessageEvent<string>) => {
      this.writers.get(key)?.(true);
      this.elsewhere.update((keys) => [...keys, key]);
    });
  }

  /** Makes the caller the only writer of `key`. The former writer stops, and delivers what isn't stored yet. */
  takeOver<Left>(key: string, letGo: LetGo<Left>): Left | undefined {
    this.elsewhere.update((keys) => keys.filter((other) => other !== key));
    this.otherTabs?.postMessage(key);
    const left = this.writers.get(key)?.(false) as Left | undefined;
    this.writers.set(key, letGo);
    askToKeepData();
    return left;
  }

  /** For a writer that has nothing more to write. */
  leave(key: string): void {
    this.writers.delete(key);
  }

  /** True when `key` was opened in this tab. Its writer then sends everything, also after his page is closed. */
  isHere(key: string): boolean {
    return this.writers.has(key) && !this.isElsewhere(key);
  }

  /** True when `key` was opened later in another tab of this browser. */
  isElsewhere(key: string): boolean {
    return this.elsewhere().includes(key);
  }
}

function openChannel(): BroadcastChannel | undefined {
  try {
    return new BroadcastChannel('scored match');
  } catch {
    return undefined;
  }
}

/** Resolves when the user comes back to this tab. */
export async function returned(): Promise<void> {
  do {
    await new Promise((resolve) => {
      for (const event of ['focus', 'visibilitychange']) addEventListener(event, resolve, { once: true });
    });
  } while (document.hidden);
}
