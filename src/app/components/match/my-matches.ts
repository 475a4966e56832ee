/*
 * Shows the player's past results by joining three parts: OwnMatches asks the service, MatchGroups
 * draws the groups, and ResultList draws the matches of each. keepFresh is given the same load
 * that the groups are drawn from.
 */
import { Component, inject, input, model } from '@angular/core';
import { hasLive, type PlayerResultRecord } from '../../records/matches';
import { MatchProvider } from '../../services/match-provider';
import { keepFresh } from '../loading/keep-fresh';
import { MatchGroups } from './match-groups';
import { OwnMatches } from './own-matches';
import { ResultList } from './result-list';

/** The matches that the signed-in player has played: `<app-my-matches [inView]="tab() === 1" [(collapsed)]="…" />`. */
@Component({
  selector: 'app-my-matches',
  imports: [MatchGroups, ResultList],
  template: `
    <app-match-groups [of]="matches" [(collapsed)]="collapsed">
      <ng-template let-results><app-result-list [results]="results" /></ng-template>
    </app-match-groups>
  `,
})
export class MyMatches {
  /** The matches are loaded each time the user comes to this list. */
  readonly inView = input.required<boolean>();
  readonly collapsed = model<readonly number[]>([]);

  private readonly match = inject(MatchProvider);
  /**
   * `inView` is handed over during construction, so its field has to stand above this one.
   */
  readonly matches = new OwnMatches<PlayerResultRecord>(
    this.inView,
    (grouping, playerId) => this.match.getMyMatches(grouping, playerId),
    'we are unable to load the Matches Data, please try again',
  );

  constructor() {
    // False while nothing has loaded or the list is out of view; otherwise one group with a live
    // match is enough.
    const isLive = () => this.inView() && !!this.matches.groups.value()?.some(({ matches }) => hasLive(matches));
    keepFresh(this.matches.groups, isLive, this.inView);
  }
}
