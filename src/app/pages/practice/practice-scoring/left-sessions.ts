import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { Store } from '../../../device/store';
import { hasUnsent, type KeptSession, ScoredSession, sessionKey } from './scored-session';

/** Sends the balls of practice sessions, in all clubs, that were still on the phone when the app was closed. */
@Injectable({ providedIn: 'root' })
export class LeftSessions {
  private readonly store = inject(Store);
  private readonly injector = inject(EnvironmentInjector);
  private readonly taken = new Set<string>();

  async send(): Promise<void> {
    const keys = await this.store.keys().catch(() => []);
    for (const key of keys.filter((key) => !this.taken.has(key))) {
      const [clubId, id] = key.split('-').slice(1).map(Number);
      if (!clubId || !id || key !== sessionKey(clubId, id)) continue;
      this.taken.add(key);
      const kept = await this.store.get<KeptSession>(key).catch(() => undefined);
      if (!kept || !hasUnsent(kept)) continue;
      const session = runInInjectionContext(this.injector, () => new ScoredSession());
      await session.load(id, clubId);
    }
  }
}
