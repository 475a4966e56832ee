/*
 * Shows the two teams of a match side by side with the toss below them. Everything is derived from
 * the one `match` input, so a new record updates the names, logos and texts together. The line
 * about no ball is left out for a match that is already complete.
 */
import { Component, computed, input } from '@angular/core';
import { Picture } from '../../../components/picture';
import { getTossText } from '../../../cricket/toss';
import type { MatchInfo } from '../../../records/scorecard';

/** Shown in place of the innings before the first ball: the teams, and the toss. */
@Component({
  selector: 'app-first-ball-to-come',
  imports: [Picture],
  template: `
    <div class="sides">
      @for (side of sides(); track $index) {
        <div>
          <app-picture [path]="side.logo" alt="" />
          <h2>{{ side.name }}</h2>
        </div>
      }
    </div>
    @if (toss()) {
      <p>{{ toss() }}</p>
    }
    @if (!match().isComplete) {
      <p class="quiet">No ball has been bowled yet.</p>
    }
  `,
  host: { class: 'card' },
  styles: `
    :host {
      padding: 24px 12px;
      text-align: center;
      text-wrap: balance;
    }
    .sides {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 8rem), 1fr));
      gap: 12px;
      margin-bottom: 16px;
    }
    app-picture {
      width: 72px;
      height: 72px;
      margin: 0 auto 8px;
      background: none;
      --fit: contain;
    }
    h2 {
      overflow-wrap: anywhere;
    }
    p + p {
      margin-top: 4px;
    }
  `,
})
export class FirstBallToCome {
  readonly match = input.required<MatchInfo>();

  /**
   * The template reads this twice, as the condition and as the text; being computed, it is worked
   * out once for each match record. An empty text leaves out the paragraph.
   */
  protected readonly toss = computed(() => getTossText(this.match()));
  /**
   * Pairs each name with its own logo, team one first. The template tracks the sides by index, so
   * a new match record updates the two blocks in place.
   */
  protected readonly sides = computed(() => {
    const { teamOneName, teamTwoName, t1_logo_file_path, t2_logo_file_path } = this.match();
    return [
      { name: teamOneName, logo: t1_logo_file_path },
      { name: teamTwoName, logo: t2_logo_file_path },
    ];
  });
}
