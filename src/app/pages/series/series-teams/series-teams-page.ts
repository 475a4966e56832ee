import { Component } from '@angular/core';
import { TeamList } from '../team-list';

/** The teams among a series' tabs. */
@Component({
  selector: 'app-series-teams-page',
  imports: [TeamList],
  template: `<app-team-list />`,
})
export class SeriesTeamsPage {}
