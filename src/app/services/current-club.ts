import { inject, Injectable } from '@angular/core';
import { Store } from '../device/store';
import { Pages } from '../navigation/pages';
import { Unsaved } from '../navigation/unsaved';
import { sameId } from '../records/replies';
import type { ClubRecord, UserRecord } from '../records/users';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { leagueApi } from './web-service';

/** The league or academy that the whole app is about, and the one that it opens with next time. */
@Injectable({ providedIn: 'root' })
export class CurrentClub {
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);
  private readonly unsaved = inject(Unsaved);
  /** The app opens with the last league or academy, also after a look at the international scores. */
  private visiting = false;

  /** Opens its first page. */
  open(academy: 'AcademyDetailsPage' | 'AcademyProgramsListPage' = 'AcademyDetailsPage'): Promise<void> {
    return this.pages.setRoot(this.global.isAcademy() ? academy : 'OverviewPage');
  }

  /** Goes over to another club, whose first page learns the rest from the service. */
  async openClub(
    { clubId, name, isAcademy }: Pick<ClubRecord, 'clubId' | 'name' | 'isAcademy'>,
    academy?: 'AcademyProgramsListPage',
  ) {
    if (!(await this.unsaved.mayGo('ion-app'))) return;
    this.visiting = false;
    this.global.curClubName.set(name);
    this.global.isAcademy.set(!!isAcademy);
    this.change(Number(clubId));
    void this.keepPlace();
    await this.open(academy);
  }

  /**
   * A player's own matches lead to his other clubs: what he opens there is asked of the club that it belongs to. The app
   * opens where it did before. The league's own app knows no other.
   */
  visit(clubId: number, name: string) {
    if (!this.global.isCustomApp) this.follow(clubId, name);
  }

  /** The same for a notification, which leads to the club that it came from in every app. */
  follow(clubId: number, name: string) {
    if (sameId(clubId, this.global.curClubId())) return;
    this.visiting = true;
    this.global.curClubName.set(name);
    this.change(clubId);
    void this.getClubData();
  }

  async openInternationalScores() {
    if (!(await this.unsaved.mayGo('ion-app'))) return;
    this.visiting = true;
    this.change(SETTINGS.internationalClubId);
    await this.pages.setRoot('OverviewPage');
  }

  /** Reads the club's record and switches the app's features by it; by the one kept last time until it comes. */
  async getClubData() {
    const clubId = this.global.curClubId();
    const key = `club-${clubId}`;
    const isCurrent = () => clubId === this.global.curClubId();
    let isKnown = false;
    void this.store
      .get<ClubRecord>(key)
      .then((kept) => {
        if (kept && !isKnown && isCurrent()) this.enter(kept);
      })
      .catch(() => undefined);

    const clubs = await leagueApi.get<ClubRecord[]>('getSearchClubLite', { clubId }).reply('error');
    const club = Array.isArray(clubs) ? clubs[0] : undefined;
    if (club && isCurrent()) {
      isKnown = true;
      this.enter(club);
      void this.store.set(key, club).catch(() => undefined);
      if (clubId && !this.visiting && !this.global.isCustomApp) void this.remember(club);
    }
    return clubs;
  }

  /** The search offers it again under "RECENT". */
  async remember(club: ClubRecord) {
    const isKnown = (clubs: ClubRecord[]) => clubs.some(({ clubId }) => sameId(clubId, club.clubId));
    await this.store
      .update<ClubRecord[]>('recent', (clubs = []) => (isKnown(clubs) ? clubs : [...clubs, club]))
      .catch(() => undefined);
  }

  /** Keeps the club and the series last looked at beside the stored session, which may not be renewed yet. */
  async keepPlace() {
    if (!this.global.curClubId()) return;
    await this.store
      .update<UserRecord>('user', (stored) => ({ ...stored, ...this.place(stored) }))
      .catch(() => undefined);
  }

  /** Where the app opens next time. */
  place(kept: UserRecord = {}): Pick<UserRecord, 'curClubId' | 'leagueId'> {
    if (this.visiting) return { curClubId: kept.curClubId, leagueId: kept.leagueId };
    return { curClubId: this.global.curClubId(), leagueId: this.global.selectedLeagueId() };
  }

  /** Makes the club last looked at current again; what is kept with it comes back. */
  async returnToClub() {
    const stored = await this.store.get<UserRecord>('user').catch(() => undefined);
    if (stored) this.global.curClubId.set(stored.curClubId);
    return stored;
  }

  private change(clubId: number) {
    this.global.curClubId.set(clubId);
    this.global.selectedLeagueId.set(undefined);
    this.global.selectedTeamId.set(undefined);
    this.global.selectedTeamName.set(undefined);
    this.global.userAdmin.set(false);
  }

  private enter(club: ClubRecord) {
    this.global.curClubName.set(club.name);
    this.global.isAcademy.set(!!club.isAcademy);
    this.global.canAddPlayers.set(!!club.canScorerAddPlayer);
    this.global.isPracticeClub.set(!!club.isPracticeClub);
    this.global.clubStructureEnabled.set(!!club.clubStructureEnabled);
    this.global.allowRegister.set(!!club.allowRegister);
  }
}
