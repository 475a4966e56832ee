import { Injectable } from '@angular/core';

/** Makes sure that only one part of the app writes a match or practice session on the device. */
@Injectable({ providedIn: 'root' })
export class Writers {
  private readonly writers = new Map<string, () => unknown>();

  /** Makes the caller the only writer of `key`. The former writer stops, and delivers what isn't stored yet. */
  takeOver<Left>(key: string, letGo: () => Left | undefined): Left | undefined {
    const left = this.writers.get(key)?.() as Left | undefined;
    this.writers.set(key, letGo);
    return left;
  }
}
