/*
 * Draws a table with a row for each entry in the chart's `balls` and ten score headings. The match
 * id feeds a `Load`, whose value fills the table body and which is also handed to the status card
 * under the table. The header is there from the start; the body has no rows until a chart has
 * arrived.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

/** The par score of a chase after each over, for each number of wickets. */
@Component({
  selector: 'app-dls-chart-page',
  imports: [IonContent, PageHeader, StatusCard],
  template: `
    <ion-header heading="ParScore Chart" />
    <ion-content scrollX>
      <table>
        <thead>
          <tr>
            <th scope="col" rowspan="2">Overs Bowled</th>
            <th scope="col" rowspan="2">Overs Left</th>
            <th scope="colgroup" colspan="10">Wickets</th>
          </tr>
          <tr>
            @for (wickets of wickets; track wickets) {
              <th scope="col">{{ wickets }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (row of chart.value()?.balls; track $index) {
            <tr>
              <th scope="row">{{ row.oversBowled }}</th>
              <td>{{ row.oversRemaining }}</td>
              @for (score of row.data; track $index) {
                <td>{{ score }}</td>
              }
            </tr>
          }
        </tbody>
      </table>
      <app-status-card [load]="chart" />
    </ion-content>
  `,
  styleUrl: './dls-chart-page.css',
})
export class DlsChartPage {
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  /**
   * The id is read inside the arrow function because a required input has no value yet while the
   * fields are being set up, and reading it then would throw.
   */
  protected readonly chart = new Load(() => this.match.getDLSChart(this.matchId())).follow();
  /**
   * The numbers 0 to 9, to match the `colspan` of 10. Scores are placed by position alone, so the
   * first item of `row.data` stands under 0 and the last of ten under 9.
   */
  protected readonly wickets = Array.from({ length: 10 }, (_, wickets) => wickets);

  constructor() {
    scrollsByKeys();
  }
}
