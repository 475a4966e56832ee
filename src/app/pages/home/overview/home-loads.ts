import { computed, effect, inject, Injectable } from '@angular/core';
import { dated } from '../../../components/match/dated';
import { Messages } from '../../../navigation/messages';
import { type Delivered, given } from '../../../records/given';
import type { FixtureRecord, ResultRecord } from '../../../records/matches';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { KeptLoad } from '../../../state/kept-load';
import { Load, NOTHING } from '../../../state/load';
import { HomeCopy } from './home-copy';

const ROWS = 3;

/** When the service fails, the card tells it in place of older rows; only a copy that people read already stays. */
class HomeCard<Value> extends KeptLoad<Value> {
  protected override leftByFailure() {
    return this.copySince === undefined ? undefined : super.leftByFailure();
  }
}

/** Loads what the home shows: the selected series, and the news. */
@Injectable()
export class HomeLoads {
  private readonly match = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly series = inject(ClubSeries);
  private readonly copies = inject(HomeCopy);

  readonly matchResults = new HomeCard<ResultRecord[]>(
    () => this.series.ask(async (leagueId) => firstRows(await this.match.getResults(leagueId, ROWS))),
    () =>
      this.copies.of(
        ({ results }) => results,
        (results) => ({ results: results.map(dated) }),
      ),
    () => this.tell('we are unable to load the Results, please try again', this.refreshing),
  ).follow();

  readonly matchSchedules = new HomeCard<FixtureRecord[]>(
    () => this.series.ask((leagueId) => this.getSchedules(leagueId)),
    () =>
      this.copies.of(
        ({ schedule }) => schedule,
        (schedule) => ({ schedule }),
      ),
    () => this.tell('we are unable to load the Schedule data, please try again'),
  ).follow();

  readonly sponsors = new Load(() => this.series.ask((leagueId) => this.match.getSponsorsInfo(leagueId))).follow();
  readonly albums = new Load(() => this.series.ask((leagueId) => this.match.getPhotosInfo(leagueId))).follow();

  private readonly homePageInfo = new HomeCard(
    () =>
      this.series.ask(async (leagueId) => {
        const stats = await this.match.getHomePageInfo(leagueId);
        return given(stats) ? stats[0] : stats;
      }),
    () =>
      this.copies.of(
        ({ batting = [], bowling = [], seriesList }) =>
          seriesList && { battingRecords: batting, bowlingRecords: bowling, seriesInNumbers: seriesList },
        (stats) => ({
          batting: stats.battingRecords,
          bowling: stats.bowlingRecords,
          seriesList: stats.seriesInNumbers,
        }),
      ),
    () => this.tell('we are unable to load Home Page Stats, please try again'),
  ).follow();
  readonly batting = shareOf(this.homePageInfo, (stats) => stats.battingRecords);
  readonly bowling = shareOf(this.homePageInfo, (stats) => stats.bowlingRecords);
  readonly numbers = shareOf(this.homePageInfo, (stats) => stats.seriesInNumbers);

  /** The news wait until the day's matches have been requested. */
  private readonly isTimeForNews = computed(() => this.series.selected() !== undefined || !!this.series.list.status());
  readonly news = new Load(() => (this.isTimeForNews() ? this.match.getNews() : undefined)).follow();
  readonly blogs = new Load(() => (this.isTimeForNews() ? this.match.getArticles() : undefined)).follow();

  private readonly everything = [
    this.matchResults,
    this.matchSchedules,
    this.sponsors,
    this.albums,
    this.homePageInfo,
    this.news,
    this.blogs,
  ];

  private showError = false;
  private refreshing = false;

  constructor() {
    // The loading sign can be closed by a tap beside it.
    effect((onCleanup) => {
      if (!this.series.list.loading() || this.series.list.value()) return;
      onCleanup(this.messages.presentLoadingAfter(400, 'Loading Series...', { dismissable: true }));
    });
  }

  /** Loads everything again. Resolves when the series are there and the other requests have been sent. */
  async run() {
    for (const load of this.everything) void load.run();
    await this.series.list.join();
    // The selected series may have been deleted by somebody else.
    if (this.series.all().length && !this.series.record()) this.series.select(undefined);
  }

  /** Loads only the results, which the page does again and again. */
  async refreshResults() {
    this.refreshing = true;
    const came = await this.matchResults.run();
    this.refreshing = false;
    return came;
  }

  /** When several cards fail at once, one alert is shown. */
  tell(message: string, always = false) {
    if (this.showError && !always) return;
    this.showError ||= !always;
    this.messages.showError('Oops!!!', message);
  }

  private async getSchedules(leagueId: number) {
    const reply = await this.match.getSchedules(leagueId, ROWS);
    if (!given(reply)) return reply;
    const { upcomingFixtures, pastFixtures = [] } = reply;
    return firstRows(upcomingFixtures?.length ? upcomingFixtures : pastFixtures);
  }
}

/** The part of a load that one card needs, when a load fills several cards. */
function shareOf<Whole, Share extends object>(load: Load<unknown, Whole>, pick: (whole: Whole) => Share | undefined) {
  const value = computed(() => {
    const whole = load.value();
    const share = whole && pick(whole);
    return share && Object.keys(share).length > 0 ? share : undefined;
  });
  const status = computed(() => {
    if (value()) return undefined;
    return load.value() ? NOTHING : load.status();
  });
  return { value, status, loading: load.loading, run: () => load.run() };
}

function firstRows<Row>(rows: Delivered<Row[]>) {
  return Array.isArray(rows) ? rows.slice(0, ROWS) : rows;
}
