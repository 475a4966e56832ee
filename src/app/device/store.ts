import { inject, Injectable, InjectionToken } from '@angular/core';
import { readReply } from '../records/reading';
import { BrowserShelf } from './browser-shelf';
import { FileShelf } from './file-shelf';
import { platform } from './platform';
import type { Shelf } from './shelf';

export const SHELF = new InjectionToken<Shelf>('where the store keeps its texts', {
  providedIn: 'root',
  factory: () =>
    platform() === 'web'
      ? new BrowserShelf()
      : new FileShelf(import('./phone-files').then(({ phoneFiles }) => phoneFiles)),
});

/** Where the device keeps a value for the time without a network. */
export interface Copy<Value> {
  read: () => Promise<Value | undefined>;
  write: (value: Value) => Promise<unknown>;
}

/**
 * What the app keeps on the device: JSON values by key, in IndexedDB in a browser and in the app's own files on a
 * phone. Writes keep their order. Every call rejects when the device can't do it; a scorer has to hear of that.
 */
@Injectable({ providedIn: 'root' })
export class Store {
  private readonly shelf = inject(SHELF);

  async get<T>(key: string): Promise<T | undefined> {
    return parse<T>(await this.shelf.read(key));
  }

  /** Keeps the value as it is at this moment; later changes to the object don't reach the store. */
  async set(key: string, value: unknown): Promise<void> {
    const text = JSON.stringify(value) as string | undefined;
    await this.shelf.change(key, () => text);
  }

  async remove(key: string): Promise<void> {
    await this.shelf.change(key, () => undefined);
  }

  keys(): Promise<string[]> {
    return this.shelf.keys();
  }

  /** A copy of what the service gave. A device that can't keep it, or read it, does without. */
  copy<T>(key: string): Copy<T> {
    return {
      read: async () => {
        const value = await this.get<T>(key).catch(() => undefined);
        // An earlier version of the app may have kept it as it came.
        readReply(value);
        return value;
      },
      write: (value) => this.set(key, value).catch(() => undefined),
    };
  }

  /**
   * Reads, changes and writes in one piece, so that two writers of a record, in two tabs even, keep each other's
   * changes. Returns the new value; `undefined` takes the record away.
   *
   * A record that can't be read gives way to the new one. What is left of it stays under "damaged-<key>".
   */
  async update<T>(key: string, change: (value: T | undefined) => T | undefined): Promise<T | undefined> {
    let changed: T | undefined;
    let damaged: string | undefined;
    await this.shelf.change(key, (text) => {
      let value: T | undefined;
      try {
        value = parse<T>(text);
      } catch {
        damaged = text;
      }
      changed = change(value);
      return JSON.stringify(changed);
    });
    if (damaged !== undefined) await this.shelf.change(`damaged-${key}`, () => damaged);
    return changed;
  }
}

// eslint-disable-next-line @typescript-eslint/no-unnecessary-type-parameters -- the caller knows what it keeps there
function parse<T>(text: string | undefined): T | undefined {
  return text === undefined ? undefined : (JSON.parse(text) as T);
}
