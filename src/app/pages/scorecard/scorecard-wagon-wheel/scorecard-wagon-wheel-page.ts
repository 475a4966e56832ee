/*
 * Puts the shared match maps under the header "Wagon Wheel", asks them for the kind `wagon wheel`
 * and passes the required match id on.
 */
import { Component, input } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import type { Id } from '../../../records/ids';
import { MatchMaps } from '../maps/match-maps';

@Component({
  selector: 'app-scorecard-wagon-wheel-page',
  imports: [MatchMaps, PageHeader],
  template: `
    <ion-header heading="Wagon Wheel" />
    <app-match-maps kind="wagon wheel" [matchId]="matchId()" />
  `,
})
export class ScorecardWagonWheelPage {
  readonly matchId = input.required<Id>();
}
