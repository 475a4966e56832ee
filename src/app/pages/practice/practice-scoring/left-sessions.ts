import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { Store } from '../../../device/store';
import { today } from '../../../records/dates';
import { Writers } from '../../../services/scoring/writers';
import { hasUnsent, type KeptSession, ScoredSession, sessionKey } from './scored-session';

/**
 * The copies of practice sessions on the phone, of all clubs. They hold the names of children, so they are removed when
 * nobody needs them; those with unsent balls always stay.
 */
@Injectable({ providedIn: 'root' })
export class LeftSessions {
  private readonly store = inject(Store);
  private readonly writers = inject(Writers);
  private readonly injector = inject(EnvironmentInjector);

  /**
   * Sends the balls that were still on the phone when the app was closed, and removes the copies of former days. With
   * one of today, the coach can go on without a network.
   */
  async send(): Promise<void> {
    for (const { key, clubId, id } of await this.names()) {
      const kept = await this.store.get<KeptSession>(key).catch(() => undefined);
      if (!kept) continue;
      if (!hasUnsent(kept)) {
        if (kept.day !== today()) await this.remove(key);
      } else if (!this.writers.isHere(key)) {
        const session = runInInjectionContext(this.injector, () => new ScoredSession());
        await session.load(id, clubId);
      }
    }
  }

  /** Removes all copies, for the sign-out. */
  async forget(): Promise<void> {
    for (const { key } of await this.names()) await this.remove(key);
  }

  /** A ball may have been entered since the copy was read. */
  private async remove(key: string): Promise<void> {
    await this.store
      .update<KeptSession>(key, (kept) => (kept && hasUnsent(kept) ? kept : undefined))
      .catch(() => undefined);
  }

  private async names() {
    const keys = await this.store.keys().catch(() => []);
    return keys.flatMap((key) => {
      const [clubId, id] = key.split('-').slice(1).map(Number);
      return clubId && id && key === sessionKey(clubId, id) ? { key, clubId, id } : [];
    });
  }
}
