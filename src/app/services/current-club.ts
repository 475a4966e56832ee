import { ApplicationRef, effect, inject, Injectable } from '@angular/core';
import { Store } from '../device/store';
import { keepText, keptText } from '../device/browser-memory';
import { linkedClub } from '../navigation/addresses';
import { Pages } from '../navigation/pages';
import { Unsaved } from '../navigation/unsaved';
import { given } from '../records/given';
import { sameId } from '../records/ids';
import type { ClubRecord, UserRecord } from '../records/users';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { leagueApi } from './web-service';

/** The league or academy that the whole app shows, and the one with which it opens next time. */
@Injectable({ providedIn: 'root' })
export class CurrentClub {
  private readonly app = inject(ApplicationRef);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);
  private readonly unsaved = inject(Unsaved);
  /** True while the app shows a club that it won't open with next time, like that of the international scores. */
  private visiting = false;
  /** Whether the club is an academy, by its record. The menu may be another one: see `GlobalProvider.isAcademy`. */
  isAcademy = false;

  constructor() {
    this.pages.clubId = this.global.curClubId;
    effect(() => {
      const clubId = this.global.curClubId();
      if (clubId) keepText('sessionStorage', 'club', `${clubId}`);
    });
  }

  /** Opens the first page of the current club. */
  open(academy: 'AcademyDetailsPage' | 'AcademyProgramsListPage' = 'AcademyDetailsPage'): Promise<void> {
    // The series of the former club disappear now, or the new page would ask for the first of them.
    this.app.tick();
    if (!this.isAcademy) return this.pages.setRoot('OverviewPage');
    // The home of a league reads the club's record itself.
    void this.getClubData();
    return this.pages.setRoot(academy);
  }

  /** Changes to another club and opens its first page. */
  async openClub(
    club: Partial<ClubRecord> & Pick<ClubRecord, 'clubId' | 'name' | 'isAcademy'>,
    academy?: 'AcademyProgramsListPage',
  ) {
    if (!(await this.unsaved.mayGo('ion-app'))) return;
    this.visiting = false;
    this.change(Number(club.clubId), club);
    void this.keepPlace();
    await this.open(academy);
  }

  /** Changes to the club of a match or notification that the user opens. The next start opens the former club again. */
  visit(clubId: number, name = '') {
    if (clubId === this.global.curClubId()) return;
    this.visiting = true;
    this.change(clubId, { name });
    this.pages.forgetHome();
    void this.getClubData();
  }

  async openInternationalScores() {
    if (!(await this.unsaved.mayGo('ion-app'))) return;
    this.visiting = true;
    this.change(SETTINGS.internationalClubId);
    await this.open();
  }

  /** Reads the club's record and switches the app's features by it. Until it comes, the stored one is used. */
  async getClubData() {
    const clubId = this.global.curClubId();
    if (!clubId) return undefined;
    this.global.isAcademy.set(this.isAcademy);
    const copy = this.copy(clubId);
    const isCurrent = () => clubId === this.global.curClubId();
    let isKnown = false;
    void copy.read().then((kept) => {
      if (kept && !isKnown && isCurrent()) this.enter(kept);
    });

    const clubs = await leagueApi.get('getSearchClubLite', { clubId }).read<ClubRecord[]>();
    const club = given(clubs) ? clubs[0] : undefined;
    if (club && isCurrent()) {
      isKnown = true;
      this.enter(club);
      void copy.write(club);
      if (!this.visiting && !this.global.isCustomApp) void this.remember(club);
    }
    return clubs;
  }

  /** Adds the club to those that the search offers under "RECENT". */
  async remember(club: ClubRecord) {
    const isKnown = (clubs: ClubRecord[]) => clubs.some(({ clubId }) => sameId(clubId, club.clubId));
    await this.store
      .update<ClubRecord[]>('recent', (clubs = []) => (isKnown(clubs) ? clubs : [...clubs, club]))
      .catch(() => undefined);
  }

  /** Stores the current club and series beside the session. */
  async keepPlace() {
    if (!this.global.curClubId()) return;
    await this.store
      .update<UserRecord>('user', (stored) => ({ ...stored, ...this.place(stored) }))
      .catch(() => undefined);
  }

  /** The club and series with which the app opens next time. */
  place(kept: UserRecord = {}): Pick<UserRecord, 'curClubId' | 'leagueId'> {
    if (this.visiting) return { curClubId: kept.curClubId, leagueId: kept.leagueId };
    return { curClubId: this.global.curClubId(), leagueId: this.global.selectedLeagueId() };
  }

  /**
   * Returns to the stored club, and delivers what is stored with it. A page that a reload opens again belongs to the club
   * that was `shown` in this tab, and a link names its own: the stored one may be another.
   */
  async returnToClub(shown = false) {
    const inTab = shown ? (linkedClub() ?? Number(keptText('sessionStorage', 'club'))) : 0;
    const stored = await this.store.get<UserRecord>('user').catch(() => undefined);
    const clubId = inTab || stored?.curClubId;
    if (!clubId) return stored;
    this.visiting = clubId !== stored?.curClubId;
    this.global.curClubId.set(clubId);
    const club = await this.copy(clubId).read();
    if (club) this.enter(club);
    return stored;
  }

  private copy(clubId: number) {
    return this.store.copy<ClubRecord>(`club-${clubId}`);
  }

  /** Until the club's record is read, the app has only the features of the `known` part: none of the former club. */
  private change(clubId: number, known: Partial<ClubRecord> = {}) {
    this.global.curClubId.set(clubId);
    this.enter(known);
    this.global.selectedLeagueId.set(undefined);
    this.global.selectedTeamId.set(undefined);
    this.global.selectedTeamName.set(undefined);
  }

  private enter(club: Partial<ClubRecord>) {
    const isAcademy = !!club.isAcademy;
    // Only news changes the menu: the record may come after the user has chosen one.
    if (isAcademy !== this.isAcademy) this.global.isAcademy.set(isAcademy);
    this.isAcademy = isAcademy;
    this.global.curClubName.set(club.name);
    this.global.canAddPlayers.set(!!club.canScorerAddPlayer);
    this.global.isPracticeClub.set(!!club.isPracticeClub);
    this.global.clubStructureEnabled.set(!!club.clubStructureEnabled);
    this.global.allowRegister.set(!!club.allowRegister);
  }
}
