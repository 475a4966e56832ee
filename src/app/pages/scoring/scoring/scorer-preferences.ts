import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { houseRules } from '../../../cricket/house-rules';
import { Store } from '../../../device/store';
import { LiveMatch } from '../../../services/scoring/live-match';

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
  private readonly live = inject(LiveMatch);
  private readonly store = inject(Store);

  readonly chosen = signal<ScoringPreferences>({
    disableDirections: false,
    disablePitchMap: false,
    disableOnStrikePopup: false,
  });
  private readonly hasGoodExtras = computed(() => houseRules(this.live.book()?.balls ?? []).extrasAsGoodBall);
  /** Whether to offer also the extras that count as a ball of the over: when the match has some, or the scorer wants it. */
  readonly extrasAsGoodBall = linkedSignal<boolean, boolean>({
    source: this.hasGoodExtras,
    // Taking back the match's only such extra doesn't change the league's rule.
    computation: (hasSome, before) => hasSome || !!before?.value,
  });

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
