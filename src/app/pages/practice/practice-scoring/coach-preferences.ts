import { inject, Injectable, signal } from '@angular/core';
import { Store } from '../../../device/store';
import type { PracticeScoringPreferences } from '../practice-scoring-actions/practice-scoring-actions-page';

/** The questions that the coach has turned off. At first these are the settings of the matches on this device. */
@Injectable()
export class CoachPreferences {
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
