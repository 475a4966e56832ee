import { computed, inject, Injectable, signal, untracked } from '@angular/core';
import { Store } from '../device/store';
import { Messages } from '../navigation/messages';
import { Refused } from '../records/given';
import { sameId } from '../records/replies';
import type { SeriesRecord } from '../records/series';
import { GlobalProvider } from '../state/global-provider';
import { KeptLoad } from '../state/kept-load';
import { CurrentClub } from './current-club';
import { MatchProvider } from './match-provider';

type NoSeries = false | 'told' | Refused;

/** The copy serves whenever the service doesn't; only without one there is something to tell. */
class SeriesList extends KeptLoad<SeriesRecord[]> {
  protected override leftByFailure() {
    return this.leftOffline();
  }

  protected override async leftOffline() {
    const kept = await super.leftOffline();
    if (!kept) this.messages.showError('Oops!!!', 'we are unable to load the Series List, please try again');
    return kept;
  }
}

/** The current club's series, and the one that the app's lists are of. */
@Injectable({ providedIn: 'root' })
export class ClubSeries {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly club = inject(CurrentClub);
  private readonly match = inject(MatchProvider);
  private readonly store = inject(Store);

  readonly list = new SeriesList(
    () => (this.global.curClubId() ? this.getLeagues() : undefined),
    () => this.copy(),
  ).follow();
  readonly all = computed(() => this.global.visibleSeries(this.list.value() ?? []));

  /** People come to a hidden series by one of its matches. */
  private readonly isVisited = signal(false);
  /**
   * The one chosen, unless that was an admin's look at a series that this user isn't to see; else the first that
   * everybody may see.
   */
  readonly selected = computed(() => {
    const chosen = this.global.selectedLeagueId();
    const isHidden =
      !this.isVisited() && this.list.value()?.some((one) => sameId(one.leagueId, chosen) && !this.all().includes(one));
    if (chosen && !isHidden) return chosen;
    return (this.global.filterSeriesList(this.all())[0] ?? this.all()[0])?.leagueId;
  });

  /** What is known of it. */
  readonly record = computed(() => this.all().findLast(({ leagueId }) => sameId(leagueId, this.selected())));

  /** From now on all lists are of this series; of the first one without an id. */
  select(leagueId: number | undefined) {
    this.isVisited.set(!this.global.userAdmin());
    this.global.selectSeries(leagueId);
    void this.club.keepPlace();
  }

  /** After it was deleted: nothing may bring it back, and the lists go over to the first one. */
  async forget(leagueId: number) {
    const rest = (this.list.value() ?? []).filter((series) => series.leagueId !== leagueId);
    this.list.set(rest);
    if (sameId(this.global.selectedLeagueId(), leagueId)) this.select(undefined);
    await this.copy().write(rest);
  }

  /**
   * A request about the selected series, for a load that follows:
   *
   *     readonly table = new Load(() => this.series.ask((id) => this.match.getPointsTable(id)), '…').follow();
   */
  ask<Reply>(request: (leagueId: number) => Promise<Reply>): Promise<Reply | NoSeries> {
    const leagueId = this.selected();
    return leagueId === undefined ? untracked(() => this.withoutSeries()) : request(leagueId);
  }

  /** An empty reply doesn't replace the series that are known. */
  private async getLeagues() {
    const copy = this.copy();
    return (await this.match.getLeagues()) || ((await copy.read()) ?? false);
  }

  private copy() {
    return this.store.copy<SeriesRecord[]>(`leagues-${this.global.curClubId()}`);
  }

  private async withoutSeries(): Promise<NoSeries> {
    // In the general app, opened by the address of a page.
    if (!this.global.curClubId()) return new Refused('Please choose a league first');
    await this.list.join();
    // Who follows asks again by itself.
    if (this.selected() !== undefined) return new Promise(() => undefined);
    return this.list.value() || this.list.status() === 'No Data' ? false : 'told';
  }
}
