import { inject, Injectable, Injector, signal } from '@angular/core';
import { ShareSheet } from '../device/share-sheet';
import { Store } from '../device/store';
import { Pages } from '../navigation/pages';
import { Unsaved } from '../navigation/unsaved';
import type { ClubRecord } from '../records/users';
import { AuthProvider } from '../services/auth-provider';
import { CurrentClub } from '../services/current-club';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';

/** The actions of the menu entries that do more than open a page. */
@Injectable({ providedIn: 'root' })
export class MenuActions {
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly injector = inject(Injector);
  private readonly pages = inject(Pages);
  private readonly shareSheet = inject(ShareSheet);
  private readonly store = inject(Store);
  private readonly unsaved = inject(Unsaved);

  /** Whether the league's menu has the entry for the academy. Once true, it stays true. */
  readonly showAcademy = signal(this.global.isAcademy());
  readonly showMyAcademy = signal(false);

  /**
   * Shows the academy's menu in place of the league's, or the other way round. `from` is the one that is left. The
   * league's menu is always that of a league, also after a look at another academy.
   */
  goToLeaguePage(from: 'league' | 'academy') {
    this.showAcademy.set(true);
    if (from === 'academy') void this.returnToLeague();
    this.global.isAcademy.set(from === 'league');
  }

  /** To the one of this app, or to the last league that was found before the academy. */
  private async returnToLeague() {
    if (this.global.isCustomApp) {
      this.club.visit(this.global.customAppClubId);
      return;
    }
    if (!this.club.isAcademy) return;
    const recent = await this.store.copy<ClubRecord[]>('recent').read();
    const league = recent?.findLast(({ isAcademy }) => !isAcademy);
    if (league) this.club.visit(Number(league.clubId), league.name);
  }

  goToICCOverview() {
    void this.club.openInternationalScores();
  }

  goToPlayerDetails() {
    const user = this.auth.user();
    const { playerId = 0 } = user;
    const clubId = this.auth.playersClub(user);
    if (playerId <= 0 || clubId === undefined) return;
    this.global.playerClubId.set(clubId);
    void this.pages.push('PlayerDetailsPage', { playerId, clubId });
  }

  shareApp() {
    void this.shareSheet.share({ title: 'Velmora App', text: INVITATION });
  }

  async logout() {
    if (!(await this.unsaved.mayGo('ion-app'))) return;
    this.showMyAcademy.set(false);
    this.auth.logout();
    // The club stays the same. Its record isn't read again, since a league's would also end a look at its academy.
    void this.pages.setRoot(this.global.isAcademy() ? 'AcademyDetailsPage' : 'OverviewPage');
    void import('../pages/practice/practice-scoring/left-sessions').then(
      ({ LeftSessions }) => this.injector.get(LeftSessions).forget(),
      () => undefined,
    );
  }
}

// The blanks belong to the text: messengers show its paragraphs because of them.
const INVITATION = [
  'Hey, ',
  ' ',
  'Velmora App is fast, simple and secure, it has wide range of features from viewing Statistics to Scoring Ball by Ball ',
  'Get it for free at ',
  '  ',
  'Play Store for Android Phone: ',
  `  "${SETTINGS.androidStoreUrl}" `,
  ' ',
  'App Store for IOS Phone: ',
  `  "${SETTINGS.iosStoreUrl}" `,
  ' ',
  ' Thanks ',
  ' Velmora',
].join('\n');
