import { Injectable } from '@angular/core';

/** Who writes a match or practice session on the device, by its key. */
@Injectable({ providedIn: 'root' })
export class Writers {
  private readonly writers = new Map<string, () => unknown>();

  /** Each has one writer: the former one stops, and hands over what the app's memory still holds. */
  takeOver<Left>(key: string, letGo: () => Left | undefined): Left | undefined {
    const left = this.writers.get(key)?.() as Left | undefined;
    this.writers.set(key, letGo);
    return left;
  }
}
