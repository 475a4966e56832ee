/*
 * Lists the batting, bowling and fielding records as cards of buttons. `entries` turns each group
 * of records into titles and labels once, when the page is created. A click opens the page of that
 * group with the title as `data`, by which the bowling and fielding pages find the record again.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import { Pages } from '../../../navigation/pages';
import { BATTING_RECORDS } from '../batting-figures';
import { BOWLING_RECORDS } from '../bowling-figures';
import { FIELDING_RECORDS } from '../fielding-figures';

/**
 * The title stays the key of the record, while `entry` changes only the label. RunOuts has no
 * `entry`, so its label is RunOuts too.
 */
const entries = (records: Record<string, { entry?: string }>) =>
  Object.entries(records).map(([title, { entry = title }]) => ({ title, entry }));

/** The records of a series; each one opens its list of players. */
@Component({
  selector: 'app-stats-page',
  imports: [IonContent, PageHeader, Row, SeriesSelect, TeamFilter],
  template: `
    <ion-header heading="Stats"><app-team-filter /><app-series-select below /></ion-header>
    <ion-content>
      @for (kind of kinds; track kind.heading) {
        <section class="card">
          <h2 class="card-head">{{ kind.heading }}</h2>
          @for (record of kind.records; track record.title) {
            <button
              type="button"
              app-row
              [label]="record.entry"
              (click)="pages.push(kind.page, { data: record.title })"
            ></button>
          }
        </section>
      }
    </ion-content>
  `,
})
export class StatsPage {
  protected readonly pages = inject(Pages);
  /**
   * Each `page` must fit the records beside it, since that page looks the title up among its own.
   * `as const` keeps the page names as literal types instead of string.
   */
  protected readonly kinds = [
    { heading: 'Batting', page: 'BattingStatsPage', records: entries(BATTING_RECORDS) },
    { heading: 'Bowling', page: 'BowlingStatsPage', records: entries(BOWLING_RECORDS) },
    { heading: 'Fielding', page: 'FieldingStatsPage', records: entries(FIELDING_RECORDS) },
  ] as const;
}
