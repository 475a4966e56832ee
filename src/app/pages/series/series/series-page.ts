/*
 * Lists the series of the club and lets an action sheet lead to the details, the form or the
 * deletion of one. The list itself belongs to the shared series service, so this page holds no
 * copy and runs that list again after a change. Saving goes from the form through `createSeries`
 * to `saveSeries`, which reads the current state from the service before it writes. A series that
 * was just created is then found by comparing the list before and after, selected and focused.
 */
import { afterNextRender, Component, type ElementRef, inject, Injector, viewChildren } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline, chevronForward, ellipsisVertical } from 'ionicons/icons';
import { PullDown } from '../../../components/loading/pull-down';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { serviceDate } from '../../../records/dates';
import { failed } from '../../../records/given';
import { merged } from '../../../records/merged';
import type { SeriesRecord, SeriesSaveRecord } from '../../../records/series';
import { Changes } from '../../../services/changes';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';

/** All series of the club. Admins add, change and delete them here. */
@Component({
  selector: 'app-series-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PullDown, StatusCard],
  templateUrl: './series-page.html',
  styleUrl: './series-page.css',
})
export class SeriesPage {
  protected readonly icons = { addCircleOutline, chevronForward, ellipsisVertical };
  protected readonly series = inject(ClubSeries);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly pages = inject(Pages);
  private readonly injector = inject(Injector);
  /**
   * `createSeries` looks up an element here by the position of its series in `series.all()`, so
   * the template has to render these elements in the order of that list.
   */
  private readonly ways = viewChildren<ElementRef<HTMLElement>>('details');
  protected readonly isAdmin = this.global.userAdmin;

  constructor() {
    void this.series.list.join();
  }

  protected factsOf(series: SeriesRecord) {
    const { startDate, ballType, seriesType, category, level, winnerName } = series;
    const facts = [
      { label: 'Start Date', value: startDate },
      { label: 'Ball Type', value: ballType },
      { label: 'Series Type', value: seriesType },
      { label: 'Category', value: category },
      { label: 'Level', value: level },
    ];
    // The winner gets a row only when there is one; the five other rows are there even without a
    // value.
    return winnerName ? [...facts, { label: 'Winner', value: winnerName }] : facts;
  }

  protected seriesDetails(series: SeriesRecord) {
    void this.pages.push('SeriesInfoPage', { series });
  }

  protected async seriesOptions(series: SeriesRecord) {
    // The answer is compared with each `value` below. When none of them comes back, nothing
    // happens.
    const action = await this.messages.act('Series Details', [
      { label: 'Series Details', value: 'view' },
      { label: 'Update Series', value: 'update' },
      { label: 'Delete Series', value: 'delete', destructive: true },
    ]);
    if (action === 'view') this.seriesDetails(series);
    if (action === 'update') await this.createSeries(series, 'edit');
    if (action === 'delete') await this.deleteSeries(series);
  }

  /** Opens the form, an empty one for a new series. */
  protected async createSeries(data: Partial<SeriesRecord>, status: 'new' | 'edit') {
    // `data` is kept as the state from which the user started. `saveSeries` needs it next to what
    // the form sends.
    const saved = await this.pages.fillIn('CreateSeriesPage', { data, status }, (series, sent) =>
      this.changes.make('Create/Update Series', () => this.saveSeries(series, data, sent), {
        done: 'Data Saved Successfully',
        failed: 'we are unable to Create Series, please try again',
      }),
    );
    if (saved === undefined) return;
    // The ids have to be collected before the list runs again, because the new series is
    // recognised by its absence here. With 3 and 5 known and 3, 5 and 8 loaded, 8 is the new one.
    const known = new Set(this.series.all().map(({ leagueId }) => leagueId));
    await this.series.list.run();
    // After an edit, or when the result is falsy, this matches no series. `findIndex` then gives
    // -1 and the selection stays as it was.
    const isNew = ({ leagueId }: SeriesRecord) => saved && status === 'new' && !known.has(leagueId);
    const place = this.series.all().findIndex(isNew);
    if (place < 0) return;
    // The new series is selected, since its teams and fixtures come next. The focus scrolls to it.
    this.series.select(this.series.all()[place]!.leagueId);
    // The element of the new series exists only after Angular has rendered the longer list. The
    // injector is passed because the injection context is gone after an `await`.
    afterNextRender(() => this.ways()[place]?.nativeElement.focus(), { injector: this.injector });
  }

  /**
   * For an existing series the current list is fetched first, so that `merged` also gets what the
   * service holds now. A new series has no id yet and skips that request.
   */
  private async saveSeries(series: SeriesSaveRecord, before: Partial<SeriesRecord>, sent: readonly SeriesSaveRecord[]) {
    const all = series.leagueId ? await this.match.getLeagues() : [];
    // A failed reply is handed back as the result, so nothing is written without knowing the
    // current state.
    if (failed(all)) return all;
    const now = all?.find(({ leagueId }) => leagueId === series.leagueId);
    // The state before the form and the current one both pass through `settingsOf`, which gives
    // them the same form of start date. `now` stays undefined when the id isn't in the list.
    return this.match.setSeriesData(merged(series, settingsOf(before), now && settingsOf(now), sent));
  }

  private async deleteSeries({ leagueId, name }: SeriesRecord) {
    const isGone = await this.changes.make('Delete Series', () => this.match.deleteSeries(leagueId), {
      sure: `Are you sure you want to delete Series? All fixtures, results and tables of "${name}" are deleted with it.`,
      done: 'Series Deleted',
      failed: 'we are unable to Delete Series, please try again',
    });
    // An undefined result ends here without loading the list. With any other result the list is
    // loaded again, but the series is forgotten only when the result is truthy, and before that
    // load.
    if (isGone === undefined) return;
    if (isGone) await this.series.forget(leagueId);
    await this.series.list.run();
  }
}

/** The series as its form sends it. */
const settingsOf = ({ fixedFormatstartDate = '', ...series }: Partial<SeriesRecord>) => ({
  ...series,
  startDate: serviceDate(fixedFormatstartDate),
});
