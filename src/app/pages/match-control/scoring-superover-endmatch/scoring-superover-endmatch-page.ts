/*
 * Lists the given teams and one extra row for shared points, and answers with the id of the
 * selected row. The picker and saveData share the teamWon signal.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { PageHeader } from '../../../components/page-header';
import { PickOne } from '../../../components/scoring/pick-one';
import { answers } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';

/** Asks who won the match, when the score doesn't decide it. */
@Component({
  selector: 'app-scoring-superover-endmatch-page',
  imports: [IonContent, PageHeader, PickOne, SaveBar],
  template: `
    <ion-header class="with-arrow" heading="End Game" />
    <ion-content>
      <section class="card">
        <h2 class="card-head">Who won the match?</h2>
        <div class="fields"><app-pick-one label="Winner" [choices]="choices()" [(chosen)]="teamWon" /></div>
      </section>
    </ion-content>
    <app-save-bar [save]="saveData" />
  `,
  styles: `
    app-pick-one {
      grid-template-columns: 1fr;
    }
  `,
})
export class ScoringSuperoverEndmatchPage {
  readonly teams = input.required<readonly { id: Id; name: string }[]>();
  /** The id of the winner; 0 when the points are shared. */
  readonly close = answers<{ teamWon: Id } | false>(() => false);

  /**
   * Teams 4 and 9 give rows with the values 4, 9 and 0, so 0 must stay free of team ids.
   */
  protected readonly choices = computed(() => [
    ...this.teams().map(({ id, name }) => ({ label: name, value: id })),
    { label: 'Split Points', value: 0 },
  ]);
  /**
   * Starts at the value of the last row, so saving without a tap answers with shared points.
   */
  protected readonly teamWon = signal<Id>(0);
  /**
   * The object keeps shared points apart from the answer false: { teamWon: 0 } is truthy, a bare 0
   * isn't.
   */
  protected readonly saveData = () => this.close({ teamWon: this.teamWon() });
}
