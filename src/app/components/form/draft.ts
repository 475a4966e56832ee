import { computed, effect, inject, signal, untracked } from '@angular/core';
import { Store } from '../../device/store';
import { AuthProvider } from '../../services/auth-provider';
import { GlobalProvider } from '../../state/global-provider';

/** How a draft gets a page's entries, and gives them back. They are stored as JSON. */
export interface Entries<Entered> {
  /** Undefined while the user has entered nothing. It reads signals, and is called again when one of them changes. */
  read: () => Entered | undefined;
  /** Called with the stored entries. The user may have entered something meanwhile: that stays. */
  restore: (stored: Entered) => void;
}

/**
 * Stores what the user has entered on the phone, until it is saved or discarded. After a reload, or when the phone has
 * closed the app, the page has it again:
 *
 *     protected readonly draft = new Draft({ read, restore }, () => this.setup.value() && `match-${this.fixtureId()}`);
 *
 * and `<app-save-bar [draft]="draft" [unsaved]="…" … />`. The name is undefined while the page can't be filled in yet.
 * Each user of the device has his own drafts, in each club. For a form there is `FormDraft`.
 */
export class Draft<Entered> {
  private readonly store = inject(Store);
  private readonly auth = inject(AuthProvider);
  /** Unset until the stored entries have been read, so that they aren't overwritten. */
  private readonly openKey = signal<string | undefined>(undefined);
  private readonly kept = signal(false);
  /** False also when the device can't store the draft. */
  readonly isKept = this.kept.asReadonly();

  constructor(entries: Entries<Entered>, name: () => string | undefined) {
    const clubId = untracked(inject(GlobalProvider).curClubId);
    // The user is known later when his session has ended and he signs in over the page.
    const wantedKey = computed(() => {
      const ownName = name();
      return ownName === undefined ? undefined : `draft-${this.auth.user().userId}-${clubId}-${ownName}`;
    });
    const open = async (key: string) => {
      await this.auth.settled();
      if (key !== wantedKey() || key === this.openKey()) return;
      const stored = await this.store.get<Entered>(key).catch(() => undefined);
      if (key !== wantedKey()) return;
      if (stored !== undefined) entries.restore(stored);
      this.openKey.set(key);
    };
    effect(() => {
      const key = wantedKey();
      if (key) untracked(() => void open(key));
    });
    const entered = computed(() => entries.read());
    effect(() => {
      const [key, now] = [this.openKey(), entered()];
      if (key) untracked(() => void this.keep(key, now));
    });
  }

  async discard() {
    const key = this.openKey();
    if (key) await this.keep(key, undefined);
  }

  private async keep(key: string, entered: Entered | undefined) {
    const isWritten = await this.store.set(key, entered).then(
      () => true,
      () => false,
    );
    this.kept.set(isWritten && entered !== undefined);
  }
}
