import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { GhostRows } from '../../components/loading/ghost-rows';
import { PullDown } from '../../components/loading/pull-down';
import { StaleNote } from '../../components/loading/stale-note';
import { StatusCard } from '../../components/loading/status-card';
import type { TablePlayer } from '../../components/players/player-table';
import { ballsPerOver } from '../../cricket/series';
import { Messages } from '../../navigation/messages';
import type { Delivered } from '../../records/given';
import { ClubSeries } from '../../services/club-series';
import { MatchProvider } from '../../services/match-provider';
import { Load } from '../../state/load';
import { type Ranking, RankedList } from './ranked-list';

/** A list of players: its request and its columns. */
export interface Players<Row extends TablePlayer> extends Omit<Ranking<Row>, 'rows'> {
  /** The word for these players in an alert. */
  called: string;
  request: (match: MatchProvider, leagueId: number) => Promise<Delivered<readonly Row[]>>;
}

/** The columns and the order of a record. Without them those of `Players` are used. */
export interface PlayerRecord<Row extends TablePlayer> extends Partial<Players<Row>> {
  /** The record's name in the menu, when it isn't the title. */
  entry?: string;
}

/** The players of the selected series, or of one of its teams, with their figures. It is the content of a page. */
@Component({
  selector: 'app-player-list',
  imports: [GhostRows, IonContent, PullDown, RankedList, StaleNote, StatusCard],
  template: `
    <ion-content>
      <ion-refresher [load]="players" />
      <app-stale-note slot="fixed" [load]="players" />
      @if (players.value()) {
        <app-ranked-list [of]="figures()" [(wasRising)]="wasRising" />
      } @else if (players.status()) {
        <app-status-card [load]="players" />
      } @else {
        <app-ghost-rows [load]="players" [rows]="12" />
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    app-ghost-rows {
      --row: 45px;
    }
  `,
})
export class PlayerList<Row extends TablePlayer> {
  readonly of = input.required<Players<Row>>();
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);

  protected readonly wasRising = signal(false);
  protected readonly players = new Load(
    () => this.series.ask((leagueId) => this.of().request(this.match, leagueId)),
    () => this.messages.showError('Oops!!!', `we are unable to load the ${this.of().called} Info, please try again`),
  ).follow();

  protected readonly figures = computed((): Ranking<Row> => ({
    rows: this.players.value() ?? [],
    ballsPerOver: ballsPerOver(this.series.record()?.seriesType),
    ...this.of(),
  }));
}
