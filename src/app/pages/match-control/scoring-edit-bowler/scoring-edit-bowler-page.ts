/*
 * Offers a list of bowlers and a choice between the current over and all overs, and answers with
 * the pair. Both are selected at first, so saving straight away reports the first player and the
 * current over. No ball is changed here; the page only reports the choice.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { SaveBar } from '../../../components/form/save-bar';
import { FootSheet } from '../../../components/scoring/foot-sheet';
import { PickOne } from '../../../components/scoring/pick-one';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';

type Overs = 'currentOver' | 'allOvers';

export interface BowlerResult {
  bowlerId: Id;
  oversType: Overs;
}

/** Corrects a wrongly entered bowler: who he really is, and since which over. */
@Component({
  selector: 'app-scoring-edit-bowler-page',
  imports: [FootSheet, PickOne, SaveBar],
  host: { class: 'see-through' },
  template: `
    <app-foot-sheet heading="Replace the bowler">
      <app-pick-one label="Select Player" [choices]="players()" [(chosen)]="selectedBowler" />
      <app-pick-one below label="Overs" [choices]="overs" [(chosen)]="selectedOvers" />
      <app-save-bar [save]="addBowler" [disabled]="selectedBowler() === undefined" />
    </app-foot-sheet>
  `,
  styles: `
    [below] {
      padding: 4px 12px 12px;
    }
  `,
})
export class ScoringEditBowlerPage {
  readonly data = input.required<readonly { name: string; value: Id }[]>();
  readonly close = answers<BowlerResult>();

  protected readonly overs: readonly { label: string; value: Overs }[] = [
    { label: 'Current Over', value: 'currentOver' },
    { label: 'All Overs', value: 'allOvers' },
  ];
  protected readonly players = computed(() => this.data().map(({ name, value }) => ({ label: name, value })));
  /**
   * An empty list gives undefined, which disables saving. A new list selects its first player
   * again.
   */
  protected readonly selectedBowler = linkedSignal(() => this.data()[0]?.value);
  protected readonly selectedOvers = signal<Overs>('currentOver');

  protected readonly addBowler = () => {
    const bowlerId = this.selectedBowler();
    // Tests for undefined and not for a falsy value, so an id of 0 would still be delivered. The
    // save bar is disabled by the same test.
    if (bowlerId !== undefined) this.close({ bowlerId, oversType: this.selectedOvers() });
  };
}
