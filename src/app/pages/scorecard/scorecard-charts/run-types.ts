/*
 * Shows a table with a row for each kind of runs and a bar with its figure for each value in that
 * row. The rows come in through `of`, and the widths of all bars are shares of the one maximum in
 * `most()`, so they can be compared across rows as well as within one.
 */
import { Component, computed, input } from '@angular/core';
import { TEAMS } from '../../../components/charts/plot';

/** A chart of the kinds of runs, with two bars for each kind. */
@Component({
  selector: 'app-run-types',
  template: `
    <table>
      <caption>
        Runs, by how they came
      </caption>
      <tbody>
        @for (row of of(); track row.label) {
          <tr>
            <th scope="row">{{ row.label }}</th>
            <td>
              @for (value of row.values; track $index) {
                <p>
                  <span
                    class="paint"
                    [class.marked]="$odd"
                    [style.--paint]="paints[$index]?.colour"
                    [style.--share]="value / most()"
                  ></span>
                  {{ value }}
                </p>
              }
            </td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    table {
      width: 100%;
      border-spacing: 0;
      padding: 0 12px 12px;
    }
    caption {
      padding: 0 12px 8px;
      font-size: var(--small);
      text-align: left;
      color: var(--quiet);
    }
    th {
      width: 1%;
      padding-right: 12px;
      text-align: left;
      font-size: var(--small);
      color: var(--quiet);
    }
    td {
      padding: 4px 0;
      border-left: 1.5px solid var(--edge);
    }
    p {
      display: flex;
      align-items: center;
      gap: 6px;
      font-size: var(--tiny);
      line-height: 1.25;
      font-variant-numeric: tabular-nums;
    }
    /* The longest bar leaves room for its figure. */
    .paint {
      width: calc(var(--share) * (100% - 2.5rem));
      height: 12px;
      border-radius: 0 3px 3px 0;
    }
  `,
  styleUrl: '../../../components/charts/paint.css',
})
export class RunTypes {
  /**
   * The order of `values` matters: the position of a value picks its paint, so the teams must come
   * in the same order as in `TEAMS`.
   */
  readonly of = input.required<readonly { label: string; values: readonly number[] }[]>();
  protected readonly paints = TEAMS;
  /**
   * Values of 40 and 25 for singles and 48 and 36 for fours give 48, so the bar of 36 has a share
   * of 0.75. At least 1, because 0 / 0 would give NaN as a share when no runs have been made.
   */
  protected readonly most = computed(() => Math.max(1, ...this.of().flatMap(({ values }) => values)));
}
