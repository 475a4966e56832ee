/*
 * Puts the shared match maps under the header "Shots Map", asks them for the kind `shots` and
 * passes the required match id on.
 */
import { Component, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/ids';
import { MatchMaps } from '../maps/match-maps';

@Component({
  selector: 'app-scorecard-shots-map-page',
  imports: [MatchMaps, PageHeader],
  template: `
    <ion-header heading="Shots Map" />
    <app-match-maps kind="shots" [matchId]="matchId()" />
  `,
})
export class ScorecardShotsMapPage {
  readonly matchId = input.required<Id>();
}
