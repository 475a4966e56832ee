import { computed, inject, Injectable, signal, untracked } from '@angular/core';
import { Store } from '../device/store';
import { RequestFailure } from '../records/given';
import { type Id, sameId } from '../records/ids';
import type { FixtureRecord } from '../records/matches';
import type { SeriesRecord } from '../records/series';
import { GlobalProvider } from '../state/global-provider';
import { KeptLoad } from '../state/kept-load';
import { keepChoice, keptChoice, seriesToOpen } from './chosen-series';
import { CurrentClub } from './current-club';
import { MatchProvider } from './match-provider';

/**
 * The copy on the device is shown whenever the service has no answer. Without a copy the user is told of the failure.
 */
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

/** The series of the current club, and the selected one, which the app's lists show. */
@Injectable({ providedIn: 'root' })
export class ClubSeries {
  private readonly global = inject(GlobalProvider);
  private readonly club = inject(CurrentClub);
  private readonly match = inject(MatchProvider);
  private readonly store = inject(Store);

  readonly list = new SeriesList(
    () => (this.global.curClubId() ? this.getLeagues() : undefined),
    () => this.copy(),
  ).follow();
  readonly all = computed(() => this.global.visibleSeries(this.list.value() ?? []));

  /** The choice of an earlier start. */
  private readonly kept = computed(() => keptChoice(this.global.curClubId()));

  /** True when the user has selected a series himself, for example a hidden one through one of its matches. */
  private readonly isVisited = signal(false);
  /**
   * The chosen series, or the one with which the app opens. A hidden series that an admin has chosen doesn't count for
   * another user.
   */
  readonly selected = computed(() => {
    const chosen = this.global.selectedLeagueId();
    const isHidden =
      !this.isVisited() && this.list.value()?.some((one) => one.leagueId === chosen && !this.all().includes(one));
    if (chosen && !isHidden) return chosen;
    return seriesToOpen(this.kept(), this.listed()) ?? this.all()[0]?.leagueId;
  });

  readonly record = computed(() => this.find(this.selected()));

  /**
   * The id of the series of a fixture, which may have only its name. When several series have that name, the selected
   * one is preferred.
   */
  of({ leagueId, leagueName }: Pick<Partial<FixtureRecord>, 'leagueId' | 'leagueName'>): number | undefined {
    if (leagueId) return leagueId;
    const ids = this.all().flatMap((series) => (series.name === leagueName ? series.leagueId : []));
    return ids.find((id) => id === this.selected()) ?? ids[0];
  }

  find(leagueId: Id | undefined): SeriesRecord | undefined {
    return this.all().find((series) => sameId(series.leagueId, leagueId));
  }

  /** For a choice by hand: the next start opens the series, too. */
  choose(leagueId: number) {
    keepChoice(this.global.curClubId(), leagueId, this.listed());
    this.select(leagueId);
  }

  /** Selects a series for all lists; without an id the one with which the app opens. */
  select(leagueId: number | undefined) {
    this.isVisited.set(!this.global.userAdmin());
    this.global.selectSeries(leagueId);
    void this.club.keepPlace();
  }

  /**
   * For a page that others may cover: the returned function selects this series again, unless another club was opened
   * meanwhile.
   */
  returnTo(leagueId: number | undefined): () => void {
    const clubId = this.global.curClubId();
    return () => {
      if (clubId === this.global.curClubId() && leagueId !== this.selected()) this.select(leagueId);
    };
  }

  /** For a deleted series: removes it from the list, also on the device, and selects another one in its place. */
  async forget(leagueId: number) {
    const rest = (this.list.value() ?? []).filter((series) => series.leagueId !== leagueId);
    this.list.set(rest);
    if (this.global.selectedLeagueId() === leagueId) this.select(undefined);
    await this.copy().write(rest);
  }

  /**
   * Makes a request about the selected series, for a load with `follow()`:
   *
   *     readonly table = new Load(() => this.series.ask((id) => this.match.getPointsTable(id)), '…').follow();
   */
  ask<Reply>(request: (leagueId: number) => Promise<Reply>): Promise<Reply | undefined | RequestFailure> {
    const leagueId = this.selected();
    return leagueId === undefined ? untracked(() => this.withoutSeries()) : request(leagueId);
  }

  /** An empty reply doesn't replace the series on the device. */
  private async getLeagues() {
    const copy = this.copy();
    return (await this.match.getLeagues()) ?? copy.read();
  }

  private copy() {
    return this.store.copy<SeriesRecord[]>(`leagues-${this.global.curClubId()}`);
  }

  /** Without hidden ones, also for admins: until the session is renewed, they see what guests see. */
  private listed() {
    return this.global.filterSeriesList(this.all());
  }

  private async withoutSeries(): Promise<undefined | RequestFailure> {
    if (!this.global.curClubId()) return undefined;
    await this.list.join();
    // A load with `follow()` asks again when a series is selected, so this request can wait for ever.
    if (this.selected() !== undefined) return new Promise(() => undefined);
    // The list has told the user of its failure. Its status has words, so that no load shows a second alert.
    return this.list.status();
  }
}
