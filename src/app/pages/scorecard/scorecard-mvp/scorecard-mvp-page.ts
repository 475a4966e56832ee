/*
 * Shows the first five performers of a match in one table, with their runs, wickets, runs given,
 * catches and points. A single load holds the reply, and the table is computed from it, so a newer
 * reply rebuilds the rows. The load is also handed to `keepFresh`, together with a test of whether
 * this match is live. The card is left out while there are no rows.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { keepFresh } from '../../../components/loading/keep-fresh';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { type FigureTable, PlayerTable, type TablePlayer } from '../../../components/players/player-table';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import type { Id } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import type { PerformerRecord } from '../../../records/scorecard';
import { MatchProvider } from '../../../services/match-provider';
import { LiveScores } from '../../../state/live-scores';
import { Load } from '../../../state/load';

/** The best players of the match, side by side. */
@Component({
  selector: 'app-scorecard-mvp-page',
  imports: [IonContent, PageHeader, PlayerTable, StaleNote, StatusCard],
  template: `
    <ion-header heading="MVP" />
    <ion-content>
      <app-status-card [load]="performers" />
      <app-stale-note slot="fixed" [load]="performers" />
      @if (table().rows.length) {
        <section class="card">
          <h2 class="card-head">Top 5 Performers Of The Match</h2>
          <app-player-table [of]="table()" />
        </section>
      }
    </ion-content>
  `,
})
export class ScorecardMvpPage {
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  private readonly scores = inject(LiveScores);
  /**
   * The request is a function, so the match id is read when the load runs and not while the fields
   * are being set up.
   */
  protected readonly performers = new Load(
    () => this.match.getManOfTheMatchInfo(this.matchId()),
    'we are unable to load Player Of The Match, please try again',
  ).follow();
  /**
   * The rows keep the order of the reply; nothing is sorted by points here. Each one gets its id
   * and picture again under `playerID` and `profilepic_file_path`, the names used for table
   * players. Before the first reply the list is empty.
   */
  protected readonly table = computed((): FigureTable<PerformerRecord & TablePlayer> => ({
    heading: 'Player',
    columns: [
      { label: 'R', word: 'Runs Scored', of: ({ runsScored }) => runsScored },
      { label: 'W', word: 'Wickets', of: ({ wickets }) => wickets },
      { label: 'Given', word: 'Runs Given', of: ({ runsGiven }) => runsGiven },
      { label: 'C', word: 'Catches', of: ({ catches }) => catches },
      { label: 'Pts', word: 'Total Points', of: ({ totalPoints }) => totalPoints },
    ],
    main: 'Pts',
    rows: (this.performers.value() ?? []).slice(0, 5).map((player) => ({
      ...player,
      playerID: player.playerId,
      profilepic_file_path: player.profilePicURL,
    })),
    name: nameOf,
    plain: true,
  }));

  constructor() {
    // A function rather than a value: the required `matchId` can't be read yet in the constructor,
    // and the answer may change while the page is open.
    const isLive = () => this.scores.isLive(this.matchId());
    keepFresh(this.performers, isLive, isLive);
    scrollsByKeys();
  }
}
