/*
 * Shows the points of players as five columns in the common player list. The constant names the
 * request and tells how each figure is read from a row. Loading, sorting and drawing are left to
 * the list.
 */
import { Component } from '@angular/core';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { TeamFilter } from '../../../components/series/team-filter';
import type { PlayerRankingRecord } from '../../../records/statistics';
import { PlayerList, type Players } from '../player-list';

/**
 * Neither `by` nor `rising` is set, so the rows first keep the order of the reply. The direction
 * starts as false and each tap turns it, so the first tap on a head puts the lowest points first.
 */
const RANKINGS: Players<PlayerRankingRecord> = {
  called: 'Player Rankings',
  request: (match, leagueId) => match.getPlayerRankings(leagueId),
  columns: [
    { label: 'Bat', word: 'Batting points', of: ({ battingPoints }) => battingPoints },
    { label: 'Ball', word: 'Bowling points', of: ({ bowlingPoints }) => bowlingPoints },
    { label: 'Field', word: 'Fielding points', of: ({ fieldingPoints }) => fieldingPoints },
    { label: 'Oth', word: 'Other points', of: ({ otherPoints }) => otherPoints },
    { label: 'Total', word: 'Total points', of: ({ total }) => total },
  ],
};

/** The players of a series by the points that the league gives them. */
@Component({
  selector: 'app-player-rankings-page',
  imports: [PageHeader, PlayerList, SeriesSelect, TeamFilter],
  template: `
    <ion-header heading="Player Rankings"><app-team-filter /><app-series-select below /></ion-header>
    <app-player-list [of]="rankings" />
  `,
})
export class PlayerRankingsPage {
  protected readonly rankings = RANKINGS;
}
