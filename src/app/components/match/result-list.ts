/*
 * Draws one row for each result that gradually has released from the input so far, tracked by
 * matchID so that a row survives when a new list holds the same match.
 */
import { Component, input } from '@angular/core';
import type { ResultRecord } from '../../records/matches';
import { gradually } from '../loading/gradually';
import { ResultRow } from './result-row';

/** A list of live and finished matches: `<app-result-list [results]="results.value()!" />`. */
@Component({
  selector: 'app-result-list',
  imports: [ResultRow],
  template: `
    @for (result of drawn(); track result.matchID) {
      <app-result-row [result]="result" />
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--surface);
    }
  `,
})
export class ResultList {
  readonly results = input.required<readonly ResultRecord[]>();
  /**
   * The second argument is the selector of ResultRow, as used in the template.
   */
  protected readonly drawn = gradually(this.results, 'app-result-row');
}
