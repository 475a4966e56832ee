import { NgComponentOutlet } from '@angular/common';
import { ApplicationRef, Component, computed, DestroyRef, effect, inject, type Type, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { search } from 'ionicons/icons';
import { keepFresh } from '../../../components/loading/keep-fresh';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { SeriesSelect } from '../../../components/series/series-select';
import { LaterCode } from '../../../navigation/later-code';
import { Pages } from '../../../navigation/pages';
import { whenQuiet } from '../../../navigation/waiting';
import { failed, isOffline, RequestFailure } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { ClubSeries } from '../../../services/club-series';
import { CurrentClub } from '../../../services/current-club';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { NetworkProvider } from '../../../state/network-provider';
import { pause } from '../../../state/patience';
import { ResultsCard } from './cards/results-card';
import { ScheduleCard } from './cards/schedule-card';
import { HomeLoads } from './home-loads';
import { HomePrompts } from './home-prompts';

/** The club's home: its latest results, next matches, news and best players. */
@Component({
  selector: 'app-overview-page',
  imports: [
    IonContent,
    IonIcon,
    PageHeader,
    PullDown,
    ResultsCard,
    ScheduleCard,
    NgComponentOutlet,
    SeriesSelect,
    StaleNote,
    StatusCard,
  ],
  providers: [HomeLoads, HomePrompts],
  templateUrl: './overview-page.html',
  styleUrl: './overview-page.css',
})
export class OverviewPage {
  protected readonly icons = { search };
  private readonly app = inject(ApplicationRef);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly code = inject(LaterCode);
  private readonly global = inject(GlobalProvider);
  protected readonly pages = inject(Pages);
  private readonly prompts = inject(HomePrompts);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly home = inject(HomeLoads);

  protected readonly title = computed(() => `Overview (${this.global.curClubName() ?? ''})`);
  /** The code of these cards is loaded after the day's matches. */
  protected readonly seasonCards = new Load(() => this.importCards());
  private readonly series = inject(ClubSeries);
  private selectAgain?: () => void;

  constructor() {
    keepFresh({ loading: this.home.matchResults.loading, run: () => this.home.refreshResults() }, () => true);
    keepFresh(this.home.matchSchedules);
    effect(() => {
      const { value, status } = this.home.matchResults;
      const isTime = value() || status();
      untracked(() => {
        if (isTime && !this.seasonCards.value() && !this.seasonCards.status()) void this.seasonCards.join();
      });
    });
    if (this.global.isCustomApp) this.club.visit(this.global.customAppClubId);
    void this.auth.checkLogin();
    inject(NetworkProvider).initializeNetworkEvents();

    if (!this.global.curClubId()) {
      void this.pages.setRoot('HomePage');
      return;
    }
    void this.getClubData();
    // The series were loaded by an earlier home, and may have changed.
    if (this.series.list.value()) void this.series.list.run();
    void this.club.keepPlace();
    this.drawAtOnce();
    // When the device can't store which questions were asked, none is asked. Otherwise they would come at each start.
    void Promise.allSettled([this.prompts.askForCountries(), this.prompts.askForRating()]);
  }

  ionViewWillEnter(): void {
    // Another series may have been chosen on a page above this one.
    this.selectAgain?.();
  }

  ionViewWillLeave(): void {
    this.selectAgain = this.series.returnTo(this.series.selected());
  }

  /**
   * The replies that src/early.ts has asked for are often here before the page. Three steps follow: the series, their
   * matches, the rows. By itself Angular takes each with another frame, and on a slow phone a frame takes long.
   */
  private drawAtOnce() {
    for (const arrived of [Promise.resolve(), this.series.list.join(), this.home.matchResults.join()])
      void arrived.then(() => this.app.tick());
  }

  /** After a failure this code can only be loaded by reloading the app, so the user is offered that. */
  private async importCards(): Promise<Type<unknown> | RequestFailure> {
    // A match that is tapped at once comes first. A reply that hangs holds these cards back for half a second only.
    await Promise.race([whenQuiet(100), pause(500)]);
    const load = () => import('./cards/season-cards');
    const cards = await (this.seasonCards.status() ? this.code.fetch(load) : load().catch(() => undefined));
    return cards ? cards.SeasonCards : new RequestFailure();
  }

  private async getClubData(): Promise<void> {
    const clubs = await this.club.getClubData();
    if (failed(clubs)) {
      // When the service can't be reached, the lists already tell it, so no alert is shown.
      if (!isOffline(clubs)) this.home.tell('we are unable to load club data, please try again');
    } else if (clubs && this.club.isAcademy && !this.destroyRef.destroyed) {
      void this.pages.setRoot('AcademyDetailsPage');
    }
  }
}
