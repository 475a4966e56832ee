import { inject, signal, type WritableSignal } from '@angular/core';
import { Store } from '../../../device/store';
import { sameId } from '../../../records/ids';
import type { ClubRecord } from '../../../records/users';

type Clubs = ClubRecord[];

/** The user's favourite and recent clubs, stored on the device in the order in which they were added. */
export class KeptClubs {
  private readonly store = inject(Store);
  readonly favorite = signal<Clubs>([]);
  readonly recent = signal<Clubs>([]);

  async read() {
    await this.change('favorite', (clubs) => clubs);
    await this.change('recent', (clubs) => clubs);
  }

  isFavorite(club: ClubRecord) {
    return this.favorite().some(same(club));
  }

  async mark(club: ClubRecord, isFavorite: boolean) {
    await this.change('favorite', (clubs = []) =>
      isFavorite ? withClub(clubs, { ...club, isFavorite }) : clubs.filter((other) => !same(club)(other)),
    );
    await this.change('recent', (clubs) =>
      clubs?.map((other) => (same(club)(other) ? { ...other, isFavorite } : other)),
    );
  }

  /** When the list can't be stored, it is shown until the app is closed. */
  private async change(key: 'favorite' | 'recent', change: (clubs: Clubs | undefined) => Clubs | undefined) {
    const shown: WritableSignal<Clubs> = this[key];
    const kept = await this.store.update(key, change).catch(() => change(shown()));
    shown.set(kept ?? []);
  }
}

const same = (club: ClubRecord) => (other: ClubRecord) => sameId(other.clubId, club.clubId);

const withClub = (clubs: Clubs, club: ClubRecord) => (clubs.some(same(club)) ? clubs : [...clubs, club]);
