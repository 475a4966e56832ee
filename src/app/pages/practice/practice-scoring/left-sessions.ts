import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { Store } from '../../../device/store';
import { GlobalProvider } from '../../../state/global-provider';
import { hasUnsent, type KeptSession, ScoredSession, sessionKey } from './scored-session';

/** Sends the balls of practice sessions that were still on the phone when the app was closed. */
@Injectable({ providedIn: 'root' })
export class LeftSessions {
  private readonly store = inject(Store);
  private readonly global = inject(GlobalProvider);
  private readonly injector = inject(EnvironmentInjector);
  private readonly taken = new Set<string>();

  async send(): Promise<void> {
    const start = sessionKey(this.global.curClubId() ?? 0, '');
    const keys = await this.store.keys().catch(() => []);
    for (const key of keys.filter((key) => key.startsWith(start) && !this.taken.has(key))) {
      this.taken.add(key);
      const kept = await this.store.get<KeptSession>(key).catch(() => undefined);
      if (!kept || !hasUnsent(kept)) continue;
      const session = runInInjectionContext(this.injector, () => new ScoredSession());
      await session.load(key.slice(start.length));
    }
  }
}
