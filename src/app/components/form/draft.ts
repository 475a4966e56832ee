import { computed, effect, inject, signal, untracked } from '@angular/core';
import { Store } from '../../device/store';
import { AuthProvider } from '../../services/auth-provider';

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
 * Each user of the device has his own drafts. For a form there is `FormDraft`.
 */
export class Draft<Entered> {
  private readonly store = inject(Store);
  private readonly auth = inject(AuthProvider);
  /** Unset until the stored entries have been read, so that they aren't overwritten. */
  private readonly place = signal<string | undefined>(undefined);
  private readonly kept = signal(false);
  /** False also when the device can't store the draft. */
  readonly isKept = this.kept.asReadonly();

  constructor(entries: Entries<Entered>, name: () => string | undefined) {
    // The user is known later when his session has ended and he signs in over the page.
    const wanted = computed(() => {
      const known = name();
      return known === undefined ? undefined : `draft-${this.auth.user().userId}-${known}`;
    });
    const open = async (place: string) => {
      await this.auth.settled();
      if (place !== wanted() || place === this.place()) return;
      const stored = await this.store.get<Entered>(place).catch(() => undefined);
      if (place !== wanted()) return;
      if (stored !== undefined) entries.restore(stored);
      this.place.set(place);
    };
    effect(() => {
      const place = wanted();
      if (place) untracked(() => void open(place));
    });
    const entered = computed(() => entries.read());
    effect(() => {
      const [place, now] = [this.place(), entered()];
      if (place) untracked(() => void this.keep(place, now));
    });
  }

  async discard() {
    const place = this.place();
    if (place) await this.keep(place, undefined);
  }

  private async keep(place: string, entered: Entered | undefined) {
    const isWritten = await this.store.set(place, entered).then(
      () => true,
      () => false,
    );
    this.kept.set(isWritten && entered !== undefined);
  }
}
