/*
 * Puts the shared match maps under the header "Pitch Map", asks them for the kind `deliveries` and
 * passes the required match id on.
 */
import { Component, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/ids';
import { MatchMaps } from '../maps/match-maps';

@Component({
  selector: 'app-scorecard-pich-map-page',
  imports: [MatchMaps, PageHeader],
  template: `
    <ion-header heading="Pitch Map" />
    <app-match-maps kind="deliveries" [matchId]="matchId()" />
  `,
})
export class ScorecardPichMapPage {
  readonly matchId = input.required<Id>();
}
