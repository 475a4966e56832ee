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

/** The place on the device for the copy of a value, for times without a network. */
export interface Copy<Value> {
  read: () => Promise<Value | undefined>;
  write: (value: Value) => Promise<unknown>;
}

/**
 * What the app keeps on the device: JSON values by key, in IndexedDB in a browser and in the app's own files on a
 * phone. Writes keep their order. Each method rejects when the device fails, so that the scorer can be told.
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

  /** A copy of what the service sent. When the device can't write or read it, nothing is reported. */
  copy<T>(key: string): Copy<T> {
    return {
      read: async () => {
        const value = await this.get<T>(key).catch(() => undefined);
        // The release that stored it may have known fewer of the fields that are converted.
        readReply(value);
        return value;
      },
      write: (value) => this.set(key, value).catch(() => undefined),
    };
  }

  /**
   * Reads, changes and writes in one piece, so that two writers of a record, also in two tabs, keep each other's
   * changes. Returns the new value; `undefined` removes the record.
   *
   * When the old record can't be read, the new one replaces it, and the old text stays under "damaged-<key>".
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
