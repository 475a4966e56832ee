/*
 * Loads the points table of a series and shows it with a fixed set of columns, each of which reads
 * its own value from a row's team. The request goes through the club's series, which supplies the
 * league id, and its result and error text are held by one Load. Choosing a team opens its
 * information page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { SeriesSelect } from '../../../components/series/series-select';
import { floatfix2 } from '../../../cricket/rates';
import { Pages } from '../../../navigation/pages';
import type { PointsTableRow } from '../../../records/series';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { LISTED_TEAM } from '../../../services/web-service';
import { Load } from '../../../state/load';

/**
 * Keeps heading and value together, so a new column is one more entry in COLUMNS.
 */
interface PointsColumn {
  label: string;
  /** The label in full, for screen readers. */
  word: string;
  /**
   * Gets the team part of a row, not the row itself.
   */
  of: (team: PointsTableRow['team']) => string | number;
}

/**
 * The net run rate falls back to 0 when it is missing or not a number, before it is formatted.
 */
const COLUMNS: readonly PointsColumn[] = [
  { label: 'M', word: 'Matches', of: ({ matches }) => matches },
  { label: 'W', word: 'Won', of: ({ won }) => won },
  { label: 'L', word: 'Lost', of: ({ lost }) => lost },
  { label: 'N/R', word: 'No result', of: ({ noResult }) => noResult },
  { label: 'PTS', word: 'Points', of: ({ points }) => points },
  { label: 'NRR', word: 'Net run rate', of: ({ netRunRate }) => floatfix2(netRunRate || 0) },
];

/** The points table of a series, in the service's order. */
@Component({
  selector: 'app-points-table-page',
  imports: [IonContent, PageHeader, Picture, PullDown, SeriesSelect, StaleNote, StatusCard],
  templateUrl: './points-table-page.html',
  styleUrl: './points-table-page.css',
})
export class PointsTablePage {
  private readonly match = inject(MatchProvider);
  private readonly series = inject(ClubSeries);
  private readonly pages = inject(Pages);
  protected readonly columns = COLUMNS;
  /** The table always has all teams; the selected one is highlighted. */
  protected readonly listedTeam = inject(LISTED_TEAM);

  protected readonly table = new Load(
    () => this.series.ask((leagueId) => this.match.getPointsTable(leagueId)),
    'we are unable to load the Points Table, please try again',
  ).follow();

  /**
   * The row spells the id teamID, the target page takes teamId. The promise of the push is dropped
   * on purpose, as nothing here waits for the page.
   */
  protected teamDetails({ teamID }: PointsTableRow) {
    void this.pages.push('TeamInformationPage', { team: { teamId: teamID } });
  }
}
