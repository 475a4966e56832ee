/*
 * Renders a sideways table: the rows are figures, and the columns are careers, one for each type
 * of series. The component keeps no state; the template calls the function in a figure's pair with
 * a career and prints the result in their shared cell. Without careers, the head gets one blank
 * cell and the first row gets a "No Data" cell as high as all the rows, so the label column still
 * has a neighbour.
 */
import { Component, input } from '@angular/core';

/** The label of a figure, and its value for a type of series. */
export type CareerFigure<Career> = readonly [label: string, of: (career: Career) => string | number | null | undefined];

/** A player's figures, with a column for each type of series. */
@Component({
  selector: 'app-career-table',
  template: `
    <table>
      <thead>
        <tr>
          <th scope="col">Series Type</th>
          @for (career of careers(); track $index) {
            <th scope="col">{{ career.seriesType }}</th>
          } @empty {
            <td></td>
          }
        </tr>
      </thead>
      <tbody>
        @for (figure of figures(); track figure[0]) {
          <tr>
            <th scope="row">{{ figure[0] }}</th>
            @for (career of careers(); track $index) {
              <td>{{ figure[1](career) }}</td>
            } @empty {
              @if ($first) {
                <td class="none" [rowSpan]="figures().length">No Data</td>
              }
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    :host {
      /* Hardly wider than the space beside a figure. */
      --fading: 16px;
      overflow-x: auto;
      animation: fade-out linear;
      animation-timeline: scroll(self inline);
    }
    table {
      width: 100%;
      border-spacing: 0;
      font-variant-numeric: tabular-nums;
    }
    th,
    td {
      min-width: 4rem;
      height: 40px;
      padding: 6px 12px 6px 4px;
      text-align: right;
      border-top: 1px solid var(--rule);
    }
    td {
      font-weight: 600;
    }
    /* The labels stay in view while the columns scroll sideways. */
    th:first-child {
      position: sticky;
      left: 0;
      width: 33%;
      min-width: min(7.5rem, 40vw);
      padding-left: 12px;
      font-weight: 400;
      text-align: left;
      color: var(--quiet);
      background: var(--surface);
    }
    thead :is(th, td, th:first-child) {
      border: 0;
      font-size: var(--small);
      font-weight: 600;
      color: #fff;
      background: var(--dark);
    }
    .none {
      padding-top: 64px;
      vertical-align: top;
      font-weight: 400;
      text-align: center;
      color: var(--quiet);
    }
  `,
})
export class CareerTable<Career extends { seriesType: string }> {
  /**
   * The label is also the key by which the rows are tracked, so labels must differ within one
   * list. The first row carries the "No Data" cell, so an empty list shows no note either.
   */
  readonly figures = input.required<readonly CareerFigure<Career>[]>();
  /**
   * Columns are tracked by position, so two careers may have the same series type.
   */
  readonly careers = input.required<readonly Career[]>();
}
