/*
 * Chooses between table, status card and ghost rows. The value is checked first, so a table that
 * is already there stays when a later load brings a status.
 */
import { Component, input, output } from '@angular/core';
import { GhostRows } from '../../../../components/loading/ghost-rows';
import { StatusCard } from '../../../../components/loading/status-card';
import { type FigureTable, PlayerTable, type TablePlayer } from '../../../../components/players/player-table';
import type { LoadView } from '../../../../state/load';
import { CardHead } from './card-head';

/** The best batsmen or bowlers of a series. */
@Component({
  selector: 'app-performers-card',
  imports: [CardHead, GhostRows, PlayerTable, StatusCard],
  host: { class: 'card' },
  template: `
    <app-card-head [heading]="heading()" (more)="more.emit()" />
    @if (players().value()) {
      <app-player-table [of]="figures()" />
    } @else if (players().status()) {
      <app-status-card [load]="players()" />
    } @else {
      <app-ghost-rows [load]="players()" [rows]="5" />
    }
  `,
  styles: `
    app-ghost-rows {
      --row: 51px;
    }
  `,
})
export class PerformersCard<Row extends TablePlayer> {
  readonly heading = input.required<string>();
  /**
   * Decides only which of the three views is shown; the rows themselves come from figures.
   */
  readonly players = input.required<LoadView>();
  /**
   * Must be built from the same load as players, as SeasonCards does with home.batting, or the
   * table won't match the state shown.
   */
  readonly figures = input.required<FigureTable<Row>>();
  readonly more = output();
}
