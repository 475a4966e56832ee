/*
 * Points the shared global state at a club and then opens that club's first page. The switch has
 * to come first, because `open` picks the page by `isAcademy` in that state.
 */
import { inject, Injectable } from '@angular/core';
import { Pages } from '../shell/pages';
import { SETTINGS } from '../shell/settings';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';
import type { ClubRecord } from './records/users';

/** The way home: to the current club's first page, or to another club's, which the whole app is then about. */
@Injectable({ providedIn: 'root' })
export class ClubHome {
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  open(): Promise<void> {
    return this.pages.setRoot(this.global.isAcademy() ? 'AcademyDetailsPage' : 'OverviewPage');
  }

  async openClub({ clubId, name, isAcademy }: Pick<ClubRecord, 'clubId' | 'name' | 'isAcademy'>) {
    // Both 1 and true count as an academy; a missing value becomes NaN and counts as a league.
    this.global.switchClub(Number(clubId), { name, isAcademy: Number(isAcademy) === 1 });
    void this.auth.keepPlace();
    await this.open();
  }

  async openInternationalScores() {
    const curClubId = SETTINGS.internationalClubId;
    this.global.switchClub(curClubId);
    // Clears the series too, so that none of the former club stays beside the new club id.
    this.auth.user.update((user) => ({ ...user, curClubId, leagueId: undefined }));
    await this.pages.setRoot('OverviewPage');
  }
}
