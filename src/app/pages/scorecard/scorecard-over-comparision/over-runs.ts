/*
 * Draws one over in a table cell: its runs, a dot for each 'W' among its balls, and a bar that
 * grows with the runs. The class `left` on the cell mirrors all of this for the side on the left.
 * Without an over the cell stays empty.
 */
import { Component, computed, input } from '@angular/core';
import type { OverSummaryRecord } from '../../../cricket/over-summary';

/** A bar with this many runs has the full width. */
const FULL = 36;

/** The runs of an over as a number and a bar, with a dot for each wicket. */
@Component({
  selector: 'td[app-over-runs]',
  template: `
    @if (of(); as over) {
      <div>
        {{ over.runs }}
        @if (wickets(); as count) {
          <span role="img" [attr.aria-label]="count === 1 ? '1 wicket' : count + ' wickets'">
            @for (wicket of over.balls; track $index) {
              @if (wicket === 'W') {
                <i></i>
              }
            }
          </span>
        }
      </div>
      <div class="bar" [style.width.%]="(over.runs / full) * 100"></div>
    }
  `,
  styles: `
    div {
      display: flex;
      align-items: center;
      gap: 6px;
    }
    span {
      display: flex;
      gap: 3px;
    }
    i {
      width: 8px;
      height: 8px;
      border-radius: 50%;
      background: var(--bad);
      forced-color-adjust: none;
    }
    .bar {
      height: 9px;
      margin-top: 2px;
      border-radius: 0 5px 5px 0;
      background: var(--team-2);
      forced-color-adjust: none;
    }
    /* The bars of the first side grow to the left. */
    :host(.left) div {
      flex-direction: row-reverse;
    }
    :host(.left) .bar {
      margin-left: auto;
      border-radius: 5px 0 0 5px;
      background: var(--team-1);
    }
  `,
})
export class OverRuns {
  /**
   * The caller has to bind this, but may bind undefined for a side that has no such over.
   */
  readonly of = input.required<OverSummaryRecord | undefined>();
  /**
   * Templates can read only members of the class, hence this copy. An over of 9 runs gives 9 / 36
   * * 100, a bar of 25%.
   */
  protected readonly full = FULL;
  /**
   * Undefined without an over and 0 without a wicket; both are falsy, so the template then leaves
   * out the dots and their label.
   */
  protected readonly wickets = computed(() => this.of()?.balls.filter((ball) => ball === 'W').length);
}
