import { computed, inject, signal } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import { ballRule } from '../../cricket/ball-types';
import { houseRules } from '../../cricket/house-rules';
import { Store } from '../../device/store';
import type { Worth } from './match-conditions';

const KEYS = { runsForWide: 'wideRuns', runsForNoBall: 'noballRuns' } as const;

/** What a wide and a no ball count in a match: as set on this phone, or else as the balls of another one tell. */
export class ExtrasWorth {
  private readonly store = inject(Store);
  private matchId = 0;
  private readonly chosen = signal<Partial<Worth>>({});
  private readonly learnt = signal<Worth>({ runsForWide: 1, runsForNoBall: 1 });
  readonly value = computed<Worth>(() => ({ ...this.learnt(), ...this.chosen() }));

  async open(matchId: number): Promise<void> {
    this.matchId = matchId;
    const read = async (of: keyof Worth) => {
      const runs = Number(await this.store.get<string>(this.keyOf(of)).catch(() => undefined));
      return runs ? { [of]: runs } : {};
    };
    this.chosen.set({ ...(await read('runsForWide')), ...(await read('runsForNoBall')) });
  }

  learn(balls: readonly BallRecord[]): void {
    const { runsForWide, runsForNoBall } = houseRules(balls);
    this.learnt.set({ runsForWide, runsForNoBall });
  }

  async choose(of: keyof Worth, runs: number): Promise<void> {
    this.chosen.update((chosen) => ({ ...chosen, [of]: runs }));
    await this.store.set(this.keyOf(of), `${runs}`).catch(() => undefined);
  }

  /**
   * For balls that were entered on this phone: after its first wide, nobody has to learn what a wide counts. After a run
   * out off it, for example, one run looks like a wide that counts 2.
   */
  async keep(own: readonly BallRecord[]): Promise<void> {
    if (this.chosen().runsForWide || !own.some(({ ballType }) => ballRule(ballType).runs === 'wides')) return;
    await this.choose('runsForWide', this.value().runsForWide);
  }

  private keyOf(of: keyof Worth): string {
    return `${this.matchId}-${KEYS[of]}`;
  }
}
