import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamList } from '../team-list';

/** The teams of a series. */
@Component({
  selector: 'app-teams-page',
  imports: [PageHeader, SeriesSelect, TeamList],
  template: `
    <ion-header heading="Teams"><app-series-select below /></ion-header>
    <app-team-list />
  `,
})
export class TeamsPage {}
