import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { TeamList } from '../team-list';

/** The teams, in the tabs of a series. */
@Component({
  selector: 'app-series-teams-page',
  imports: [PageHeader, TeamList],
  template: `
    <ion-header heading="Teams" />
    <app-team-list />
  `,
})
export class SeriesTeamsPage {}
