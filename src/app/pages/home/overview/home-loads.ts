import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Load, type LoadView } from '../../../state/load';
import { Store } from '../../../device/store';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { isFinished, type FixtureRecord, type ResultRecord } from '../../../services/records/matches';
import { sameId } from '../../../services/records/replies';
import type { SeriesRecord } from '../../../services/records/series';
import { dataOf } from '../../../services/request';
import { GlobalProvider } from '../../../state/global-provider';
import { HomeCopy } from './home-copy';
import { SeriesLoad, shareOf } from './series-load';

const ROWS = 3;

/** What the home shows, and how it is asked for: the club's series first, then all cards side by side. */
@Injectable()
export class HomeLoads {
  private readonly match = inject(MatchProvider);
  private readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);
  private readonly store = inject(Store);
  private readonly copies = inject(HomeCopy);
  private readonly destroyRef = inject(DestroyRef);

  private readonly allSeries = signal<SeriesRecord[] | undefined>(undefined);
  readonly LeagueData = computed(() => this.global.visibleSeries(this.allSeries() ?? []));
  readonly selectedLeague = signal<number | undefined>(undefined);
  /** Stands in for every card of a series while not even the series are known: to try again is to ask for these. */
  readonly lost = signal<LoadView<never> | undefined>(undefined);

  readonly matchResults = new SeriesLoad(this.selectedLeague, {
    request: async (leagueId) => firstRows(await this.match.getResults(leagueId, ROWS)),
    tell: () => this.tell('we are unable to load the Results, please try again', this.refreshing),
    toCopy: (results) => ({ results: results?.map(dated) }),
    fromCopy: ({ results }) => results,
  });

  readonly matchSchedules = new SeriesLoad(this.selectedLeague, {
    request: async (leagueId) => {
      const reply = await this.match.getSchedules(leagueId, ROWS);
      if (!reply || reply === 'error') return reply;
      if (!reply.upcomingFixtures?.length) return firstRows(reply.pastFixtures ?? false);
      void this.getSchedulesWithNotification(leagueId);
      return firstRows(reply.upcomingFixtures);
    },
    tell: () => this.tell('we are unable to load the Schedule data, please try again'),
    toCopy: (schedule) => ({ schedule }),
    fromCopy: ({ schedule }) => schedule,
  });

  private readonly homePageInfo = new SeriesLoad(this.selectedLeague, {
    request: async (leagueId) => {
      const reply = await this.match.getHomePageInfo(leagueId);
      return Array.isArray(reply) ? reply[0]! : reply;
    },
    tell: () => this.tell('we are unable to load Home Page Stats, please try again'),
    toCopy: (stats) => ({
      batting: stats?.battingRecords,
      bowling: stats?.bowlingRecords,
      seriesList: stats?.seriesInNumbers,
    }),
    fromCopy: ({ batting = [], bowling = [], seriesList }) =>
      seriesList && { battingRecords: batting, bowlingRecords: bowling, seriesInNumbers: seriesList },
  });
  readonly BattingInfo = shareOf(this.homePageInfo, (stats) => stats.battingRecords);
  readonly BowlingInfo = shareOf(this.homePageInfo, (stats) => stats.bowlingRecords);
  readonly SeriesInfo = shareOf(this.homePageInfo, (stats) => stats.seriesInNumbers);

  readonly SponsorsInfo = new Load(() => this.match.getSponsorsInfo(this.selectedLeague()!));
  readonly PhotosInfo = new Load(() => this.match.getPhotosInfo(this.selectedLeague()!));
  readonly NewsList = new Load(async () => dataOf(await this.match.getNews()));
  readonly articlesList = new Load(async () => dataOf(await this.match.getArticles()));

  private readonly ofTheSeries = [
    this.matchResults,
    this.matchSchedules,
    this.SponsorsInfo,
    this.PhotosInfo,
    this.homePageInfo,
  ];

  /** The fixtures with push settings on this device. */
  private readonly notificationSchedule = signal<number[]>([]);
  readonly fixtures = computed(() => {
    const marked = this.notificationSchedule();
    const isMarked = ({ fixtureId }: FixtureRecord) => marked.some((id) => sameId(id, fixtureId));
    return this.matchSchedules
      .value()
      ?.map((fixture) => (isMarked(fixture) ? { ...fixture, isNotification: true } : fixture));
  });

  private showError = false;
  private refreshing = false;

  /** Loads everything. Resolves when the series have come and the cards are on their way. */
  async getLeagues() {
    const clubId = this.global.curClubId();
    const isCurrent = () => !this.destroyRef.destroyed && clubId === this.global.curClubId();
    const answer = this.match.getLeagues();

    // The series known from last time will do for a start: their cards needn't wait for the answer.
    const known = this.allSeries()
      ? undefined
      : await Promise.race([this.storedSeries(), answer.then(() => undefined)]);
    if (!isCurrent()) return;
    const nobodyChose = !this.global.selectedLeagueId();
    if (known) {
      this.allSeries.set(known);
      this.showCards();
    }

    const reply = await (known ? answer : this.announced(answer));
    if (!isCurrent()) return;

    const first = this.firstSeries();
    this.lost.set(undefined);
    if (reply === 'error') await this.useStoredSeries();
    else if (reply) this.useSeries(reply);
    if (!known) {
      this.showCards();
      return;
    }
    // A new season may have begun since last time.
    const leagueId = nobodyChose && this.selectedLeague() === first ? this.firstSeries() : this.seriesToShow();
    if (leagueId !== this.selectedLeague()) this.showSelectValue(leagueId);
  }

  /** Says what takes long. Whoever doesn't want to wait taps it away. */
  private async announced<Reply>(answer: Promise<Reply>) {
    const slow = setTimeout(() => this.global.presentLoading('Loading Series...', { dismissable: true }), 400);
    const reply = await answer;
    clearTimeout(slow);
    this.global.hideLoading();
    return reply;
  }

  private showCards() {
    const leagueId = this.seriesToShow();
    if (leagueId !== this.selectedLeague()) this.showSelectValue(leagueId);
    else if (!this.lost()) for (const load of this.ofTheSeries) void load.run();
    void this.NewsList.run();
    void this.articlesList.run();
  }

  /** Changes to a series: from now on its own rows stand there or none, never those of the series before. */
  showSelectValue(leagueId: number | undefined) {
    this.selectedLeague.set(leagueId);
    this.global.selectSeries(leagueId);
    void this.auth.keepPlace();
    for (const load of this.ofTheSeries) {
      load.set(undefined);
      void load.run();
    }
  }

  /** The results alone, again and again while the page is shown. */
  async refreshResults() {
    if (this.lost()) {
      if (this.global.isNetworkConnected()) await this.getLeagues();
      return false;
    }
    this.refreshing = true;
    const came = await this.matchResults.run();
    this.refreshing = false;
    return came;
  }

  /** Several cards failing at once are told of in one alert. */
  tell(message: string, always = false) {
    if (this.destroyRef.destroyed || (this.showError && !always)) return;
    this.showError ||= !always;
    this.global.showError('Oops!!!', message);
  }

  /** The last one looked at, unless that was an admin's look at a series that this user isn't to see. */
  private seriesToShow() {
    const selected = this.global.selectedLeagueId();
    const series = this.allSeries()?.find(({ leagueId }) => sameId(leagueId, selected));
    const isHidden = series && !this.LeagueData().includes(series);
    return (isHidden ? undefined : selected) ?? this.firstSeries();
  }

  private firstSeries() {
    return this.LeagueData()[0]?.leagueId;
  }

  private storedSeries() {
    return this.store.get<SeriesRecord[]>(`leagues-${this.global.curClubId()}`).catch(() => undefined);
  }

  private useSeries(series: SeriesRecord[]) {
    this.allSeries.set(series);
    void this.store.set(`leagues-${this.global.curClubId()}`, this.LeagueData()).catch(() => undefined);
  }

  private async useStoredSeries() {
    const stored = await this.storedSeries();
    this.allSeries.update((shown) => stored ?? shown ?? this.global.leaguesData());
    if (stored) return;
    if (!this.allSeries() && !this.global.selectedLeagueId()) this.lost.set(this.withoutSeries());
    this.showError = true;
    this.global.showError('Oops!!!', 'we are unable to load the Series List, please try again');
  }

  private withoutSeries(): LoadView<never> {
    const status = this.global.isNetworkConnected() ? 'Unknown Error' : 'No Network Connection';
    const run = () => this.getLeagues().then(() => !this.lost());
    return { value: signal(undefined), status: signal(status), loading: signal(false), run };
  }

  private async getSchedulesWithNotification(leagueId: number) {
    const reply = await this.match.getSchedulesWithNotification(leagueId);
    if (leagueId !== this.selectedLeague()) return;
    if (reply === 'error') {
      if (this.global.isNetworkConnected())
        this.tell('we are unable to load the Notification Schedule, please try again');
      return;
    }
    this.notificationSchedule.set((reply && reply.DATA) || []);
    const schedule = this.fixtures();
    if (schedule) void this.copies.of(leagueId).setDataInLocalStorage({ schedule });
  }
}

/** "just now" would not be true any more when the copy is read. */
function dated(match: ResultRecord): ResultRecord {
  if (isFinished(match)) return match;
  const time = { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' } as const;
  return { ...match, timeSinceLastUpdate: new Date().toLocaleString(undefined, time) };
}

function firstRows<Row>(rows: Row[] | false | 'error') {
  return Array.isArray(rows) ? rows.slice(0, ROWS) : rows;
}
