/*
 * Offers run values from 0 to 14 and from -1 to -10 as keys, and closes with the tapped one.
 */
import { Component } from '@angular/core';
import { type Key, Keys } from '../../../components/scoring/keys';
import { answers } from '../../../navigation/pages';

const KEYS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, -1, -2, -3, -4, -5, -6, -7, -8, -9, -10].map(
  (runs): Key<number> => ({ label: String(runs), value: runs }),
);

/** Asks for the runs of a shot, with one tap. A bad shot can have minus runs. */
@Component({
  selector: 'app-practice-scoring-runs-page',
  imports: [Keys],
  host: { class: 'see-through' },
  template: `
    <section>
      <h1>Runs</h1>
      <app-keys label="Runs" [keys]="keys" (tapped)="close({ runs: $event })" />
    </section>
  `,
  styles: `
    section {
      max-height: 100%;
      margin-top: auto;
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      overflow-y: auto;
      color: #fff;
      background: var(--dark);
    }
    h1 {
      padding: 12px 12px 6px;
      font-size: var(--large);
    }
  `,
})
export class PracticeScoringRunsPage {
  /**
   * Zero is a real answer, so a caller has to recognise a cancelled dialog by the absent object
   * and not by falsy runs.
   */
  readonly close = answers<{ runs: number }>();
  protected readonly keys = KEYS;
}
