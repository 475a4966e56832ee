import { Component, computed, input, output } from '@angular/core';
import { Picture } from '../../../components/picture';
import { getMatchType } from '../../../cricket/series';
import type { ScoringMatchRecord } from '../../../records/scoring';

/** Who plays whom, and when. */
@Component({
  selector: 'app-match-card',
  imports: [Picture],
  template: `
    <button type="button" class="card" (click)="choose.emit()">
      <span class="line">
        <span>{{ matchType() }}</span>
        <span class="when">{{ when() }}</span>
      </span>
      <span class="sides">
        <b>{{ match().teamOneName }}</b>
        <app-picture [path]="match().t1_logo_file_path" alt="" />
        <app-picture [path]="match().t2_logo_file_path" alt="" />
        <b>{{ match().teamTwoName }}</b>
      </span>
      <span class="league">
        {{ match().leagueName }}
        @if (match().isMatchComplete) {
          <span class="over">Finished</span>
        }
      </span>
    </button>
  `,
  styleUrl: './match-card.css',
})
export class MatchCard {
  readonly match = input.required<ScoringMatchRecord>();
  readonly choose = output();

  protected readonly matchType = computed(() => getMatchType(this.match().matchType));
  protected readonly when = computed(() => [this.match().date, this.match().time].filter(Boolean).join(' - '));
}
