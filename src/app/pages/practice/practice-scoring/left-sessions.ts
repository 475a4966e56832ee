import { effect, EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { Store } from '../../../device/store';
import { today } from '../../../records/dates';
import { AuthProvider } from '../../../services/auth-provider';
import { Writers } from '../../../services/scoring/writers';
import { hasUnsent, type KeptSession, ScoredSession, sessionKey } from './scored-session';

/**
 * The copies of practice sessions on the phone, of all clubs. They hold the names of children, so they are removed when
 * nobody needs them; those with unsent balls always stay.
 */
@Injectable({ providedIn: 'root' })
export class LeftSessions {
  private readonly auth = inject(AuthProvider);
  private readonly store = inject(Store);
  private readonly writers = inject(Writers);
  private readonly injector = inject(EnvironmentInjector);

  constructor() {
    // The coach before may not have signed out, since his session had ended.
    effect(() => {
      if (this.auth.user().userId) void this.forget(this.isOver);
    });
  }

  /**
   * Sends the balls that were still on the phone when the app was closed, and removes the copies of former days and of
   * other coaches. With his own of today, the coach can go on without a network.
   */
  async send(): Promise<void> {
    await this.forget(this.isOver);
    for (const { key, clubId, id } of await this.names()) {
      const kept = await this.store.get<KeptSession>(key).catch(() => undefined);
      if (!kept || !hasUnsent(kept) || this.writers.isHere(key)) continue;
      const session = runInInjectionContext(this.injector, () => new ScoredSession());
      session.coach = kept.userId;
      await session.load(id, clubId);
    }
  }

  /** Removes the copies that nobody needs: at the sign-out all, otherwise those of which `isOver` says so. */
  async forget(isOver: (kept: KeptSession) => boolean = () => true): Promise<void> {
    for (const { key } of await this.names())
      await this.store
        .update<KeptSession>(key, (kept) => (kept && (hasUnsent(kept) || !isOver(kept)) ? kept : undefined))
        .catch(() => undefined);
  }

  private readonly isOver = ({ day, userId }: KeptSession) => {
    const { userId: now } = this.auth.user();
    return day !== today() || (!!userId && !!now && userId !== now);
  };

  private async names() {
    const keys = await this.store.keys().catch(() => []);
    return keys.flatMap((key) => {
      const [clubId, id] = key.split('-').slice(1).map(Number);
      return clubId && id && key === sessionKey(clubId, id) ? { key, clubId, id } : [];
    });
  }
}
