import { inject, Injectable, signal } from '@angular/core';
import { Store } from '../../../device/store';

export interface ScoringPreferences {
  disableDirections: boolean;
  disablePitchMap: boolean;
  disableOnStrikePopup: boolean;
}

const KEY = 'userPreferences';

/**
 * The questions that the scorer has turned off, for all matches on this device. Other pages store their settings in the
 * same record.
 */
@Injectable()
export class ScorerPreferences {
  private readonly store = inject(Store);

  readonly chosen = signal<ScoringPreferences>({
    disableDirections: false,
    disablePitchMap: false,
    disableOnStrikePopup: false,
  });
  /** True to offer also the extras that count as a ball of the over, until the page closes. */
  readonly extrasAsGoodBall = signal(false);

  async read(): Promise<void> {
    const kept = await this.store.get<Partial<ScoringPreferences>>(KEY).catch(() => undefined);
    this.chosen.set({
      disableDirections: !!kept?.disableDirections,
      disablePitchMap: !!kept?.disablePitchMap,
      disableOnStrikePopup: !!kept?.disableOnStrikePopup,
    });
  }

  async choose(chosen: ScoringPreferences): Promise<void> {
    this.chosen.set(chosen);
    await this.store.update<object>(KEY, (kept) => ({ ...kept, ...chosen })).catch(() => undefined);
  }
}
