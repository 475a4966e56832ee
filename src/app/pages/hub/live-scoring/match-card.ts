/*
 * Shows one match as a single button and reports a click without a value, so the parent has to
 * know which match it bound. A match that is complete is marked 'Finished', or 'Result not
 * entered' when `isComplete` is exactly false; a missing `isComplete` therefore reads as finished.
 */
import { Component, computed, input, output } from '@angular/core';
import { Picture } from '../../../components/picture';
import { getMatchType } from '../../../cricket/series';
import type { ScoringMatchRecord } from '../../../records/scoring';

/** The teams and the time of a match, as in every list of fixtures, with the series beside the day. */
@Component({
  selector: 'app-match-card',
  imports: [Picture],
  template: `
    <button type="button" class="match" (click)="choose.emit()">
      <span class="top">
        {{ match().date }} <span>{{ match().leagueName }}</span>
      </span>
      <span class="team">
        <app-picture [path]="match().t1_logo_file_path" alt="" />
        <span class="name">{{ match().teamOneName }}</span>
      </span>
      <span class="team">
        <app-picture [path]="match().t2_logo_file_path" alt="" />
        <span class="name">{{ match().teamTwoName }}</span>
      </span>
      <span class="kind">
        {{ kind() }}
        @if (match().isMatchComplete) {
          <b>{{ match().isComplete === false ? 'Result not entered' : 'Finished' }}</b>
        }
      </span>
    </button>
  `,
  styleUrl: '../../../components/match/match-card.css',
  styles: `
    b {
      margin-left: auto;
    }
  `,
})
export class MatchCard {
  readonly match = input.required<ScoringMatchRecord>();
  readonly choose = output();

  /**
   * An empty type or time is filtered out before joining, so a match with just the time '10:00'
   * shows that and no stray comma.
   */
  protected readonly kind = computed(() =>
    [getMatchType(this.match().matchType), this.match().time].filter(Boolean).join(', '),
  );
}
