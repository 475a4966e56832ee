import { inject, Injectable, signal } from '@angular/core';
import { Store } from '../../../device/store';
import type { PracticeScoringPreferences } from '../practice-scoring-actions/practice-scoring-actions-page';

/** What the coach doesn't want to be asked. At first it is what this device's scorer has chosen for matches. */
@Injectable()
export class Preferences {
  private readonly store = inject(Store);

  readonly chosen = signal<Partial<PracticeScoringPreferences>>({});

  async read(): Promise<void> {
    const kept = await this.store.get<object>('userPreferences').catch(() => undefined);
    this.chosen.update((chosen) => ({ ...kept, ...chosen }));
  }

  choose(chosen: PracticeScoringPreferences): void {
    this.chosen.update((before) => ({ ...before, ...chosen }));
    void this.store.set('PracticeSessionUserPreferences', this.chosen()).catch(() => undefined);
  }
}
