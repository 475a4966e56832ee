import { computed, inject, Injectable, signal } from '@angular/core';
import { connectionType } from '../device/connectivity';
import { Store } from '../device/store';
import { Messages } from '../navigation/messages';
import type { SeriesRecord } from '../records/series';
import type { RoleCode, UserRecord } from '../records/users';
import { SETTINGS } from '../settings/settings';
import type { CountryRecord } from './countries';

const GLOBAL_ADMIN = 99;
const LEAGUE_ADMIN = 1;

/**
 * What the whole app shares while it runs: the current club, the selected series and team, copies of the session.
 * Nothing here stays when the app closes; use the `Store` for that.
 *
 * Ids are kept as numbers, also when a reply or a key of `rolesMapping` had a text.
 */
@Injectable({ providedIn: 'root' })
export class GlobalProvider {
  private readonly store = inject(Store);
  private readonly messages = inject(Messages);

  readonly isCustomApp = SETTINGS.isCustomApp;
  readonly customAppClubId = SETTINGS.customAppClubId;

  readonly curClubId = signal<number | undefined>(SETTINGS.isCustomApp ? SETTINGS.customAppClubId : undefined);
  readonly curClubName = signal<string | undefined>(undefined);
  /** Whether the menu is that of an academy. A league's user can change to its academy and back. */
  readonly isAcademy = signal(false);
  readonly isPracticeClub = signal(false);
  readonly clubStructureEnabled = signal(false);
  readonly allowRegister = signal(false);
  readonly canAddPlayers = signal(false);

  readonly authToken = signal<string | undefined>(undefined);
  readonly userID = signal<number | undefined>(undefined);
  readonly playerClubId = signal(this.curClubId());
  readonly mobileNotificationToken = signal<string | undefined>(undefined);
  /** The signed-in user's roles by club id. */
  readonly roles = signal<NonNullable<UserRecord['rolesMapping']>>({});
  readonly isGlobalUser = computed(() => this.hasRole(0, GLOBAL_ADMIN));
  /** Whether the user is an admin of the current club. */
  readonly userAdmin = computed(() => this.isGlobalUser() || this.hasRole(this.curClubId(), LEAGUE_ADMIN));
  readonly profileImageUrl = signal<string | undefined>(undefined);

  readonly selectedLeagueId = signal<number | undefined>(undefined);
  /** Unset or false: all teams. */
  readonly selectedTeamId = signal<number | false | undefined>(undefined);
  readonly selectedTeamName = signal<string | undefined>(undefined);
  readonly leaguesData = signal<SeriesRecord[] | undefined>(undefined);

  readonly isNetworkConnected = signal(true);
  /** Rises when somebody corrects a result or changes a squad, so that lists load again. */
  readonly corrections = signal(0);
  readonly countries = signal<readonly CountryRecord[]>([]);

  /** `isNetworkConnected` turns false some seconds after the network is lost; the browser knows it at once. */
  isOnline(): boolean {
    return this.isNetworkConnected() && connectionType() !== 'none';
  }

  showNetworkStatus() {
    void this.messages.tell('Network Status', this.isNetworkConnected() ? 'You are online' : 'You are offline');
  }

  /** Selects a series. The chosen team is cleared, since it doesn't play in the other series. */
  selectSeries(leagueId: number | undefined) {
    if (leagueId === this.selectedLeagueId()) return;
    this.selectedLeagueId.set(leagueId);
    this.selectedTeamId.set(false);
  }

  /** The series of the current club that were last stored on the device. */
  async getLeagues() {
    const stored = await this.store.get<SeriesRecord[]>(`leagues-${this.curClubId()}`);
    if (!stored) return;
    const shown = this.visibleSeries(stored);
    this.leaguesData.set(shown);
    if (!this.selectedLeagueId()) this.selectedLeagueId.set(shown[0]?.leagueId);
  }

  /** Loads the table of countries, for the registration forms. */
  async setCountries() {
    this.countries.set((await import('./countries')).COUNTRIES);
  }

  filterSeriesList(list: readonly SeriesRecord[]): SeriesRecord[] {
    return list.filter((series) => !series.hideSeries);
  }

  /** Only admins see hidden series, also when an admin's list is stored on the device. */
  visibleSeries(list: SeriesRecord[]): SeriesRecord[] {
    return this.userAdmin() ? list : this.filterSeriesList(list);
  }

  private hasRole(club: number | undefined, role: RoleCode): boolean {
    return !!this.roles()[`${club}`]?.includes(role);
  }

  trimString<T extends string | undefined>(text: T, n: number): T {
    return text?.slice(0, n) as T;
  }
}
