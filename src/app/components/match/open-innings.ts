import { linkedSignal, type Signal } from '@angular/core';
import type { InningsNumber } from '../../cricket/ball-record';
import { type InningsCard, inningsToOpen } from '../../cricket/scorecard';
import type { BallByBallRecord } from '../../services/records/scorecard';
import { toggled } from '../../state/toggled';

/**
 * Which innings of a match stand open. Each reply opens the one being played, or the second of a match that is over;
 * the others stay as they were left.
 */
export class OpenInnings {
  private readonly open;

  constructor(match: Signal<BallByBallRecord | undefined>) {
    this.open = linkedSignal<BallByBallRecord | undefined, readonly InningsNumber[]>({
      source: match,
      computation: (record, before) => {
        const shown = record && inningsToOpen(record.matchInfo, record.latestBatting);
        const others = before?.value ?? [];
        return shown && !others.includes(shown) ? [...others, shown] : others;
      },
    });
  }

  has({ innings }: InningsCard): boolean {
    return this.open().includes(innings);
  }

  toggle({ innings }: InningsCard) {
    this.open.update((open) => toggled(open, innings));
  }
}
