import { computed, linkedSignal, type Signal } from '@angular/core';
import type { InningsNumber } from '../../../cricket/ball-record';
import { type InningsCard, inningsCards, inningsToOpen } from '../../../cricket/scorecard';
import type { BallByBallRecord } from '../../../records/scorecard';
import { toggled } from '../../../state/toggled';

/**
 * The innings that have begun, and which of them are open. Each reply opens the one that `inningsToOpen` names; the
 * others stay as they are.
 */
export class MatchInnings {
  readonly cards;
  private readonly open;

  constructor(match: Signal<BallByBallRecord | undefined>) {
    this.cards = computed(() => {
      const info = match()?.matchInfo;
      return info ? inningsCards(info).filter(({ begun }) => begun) : [];
    });
    this.open = linkedSignal<BallByBallRecord | undefined, readonly InningsNumber[]>({
      source: match,
      computation: (record, before) => {
        const shown = record && inningsToOpen(record.matchInfo, record.latestBatting);
        const others = before?.value ?? [];
        return shown && !others.includes(shown) ? [...others, shown] : others;
      },
    });
  }

  isOpen({ innings }: InningsCard): boolean {
    return this.open().includes(innings);
  }

  toggle({ innings }: InningsCard) {
    this.open.update((open) => toggled(open, innings));
  }
}
