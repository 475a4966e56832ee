/*
 * Reads the signed-in user from the device's store, then fetches his player if he has one. The
 * constructor starts this once, and the two signals it fills decide which rows and picture the
 * template shows. The user is set before the request, so the page has content while the player is
 * loading.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Fact, Facts } from '../../../components/facts';
import { PageHeader } from '../../../components/page-header';
import { PlayerHead } from '../../../components/players/player-head';
import { Store } from '../../../device/store';
import { Pages } from '../../../navigation/pages';
import { fieldsOf } from '../../../records/given';
import type { PlayerInfoRecord } from '../../../records/players';
import type { UserRecord } from '../../../records/users';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { ProfilePicture } from '../profile-picture';

/** The account of the signed-in user, with his player if he has one. */
@Component({
  selector: 'app-profile-page',
  imports: [Facts, IonContent, PageHeader, PlayerHead],
  templateUrl: './profile-page.html',
})
export class ProfilePage {
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly store = inject(Store);
  private readonly pages = inject(Pages);
  protected readonly profilePicture = inject(ProfilePicture);

  protected readonly user = signal<UserRecord>({});
  protected readonly playerInfo = signal<Partial<PlayerInfoRecord>>({});
  /**
   * The player's path only decides whether there is a picture; the image itself comes from the
   * session's user.
   */
  protected readonly picture = computed(() =>
    this.playerInfo().profilepic_file_path ? this.auth.user().img : undefined,
  );

  protected readonly rows = computed((): Fact[] => {
    const user = this.user();
    const player = this.playerInfo();
    // Decided by the user and not by the loaded player, so the player's labels show at once and
    // their values follow.
    return user.playerId
      ? [
          ['Player ID', player.playerID],
          ['Team Name', player.teamName],
          ['Playing Role', player.playingRole],
          ['Batting Style', player.battingStyle],
          ['Bowling Style', player.bowlingStyle],
        ]
      : [
          ['First Name', user.fName],
          ['Last Name', user.lName],
          ['Email', user.email],
          ['User Name', user.userName],
        ];
  });

  constructor() {
    void this.load();
  }

  async changePicture() {
    const { playerId } = this.user();
    if (!playerId) return;
    // The callback runs before the upload and isn't awaited. After a choice from the library the
    // page is opened anew as the root while the upload goes on.
    await this.profilePicture.change(playerId, (source) => {
      if (source === 'library') void this.pages.setRoot('ProfilePage');
    });
  }

  private async load() {
    const user = await this.store.get<UserRecord>('user');
    if (!user) return;
    this.user.set(user);
    // A user without a player keeps the empty `playerInfo`, and the rows show his account instead.
    if (!user.playerId) return;
    const clubId = this.auth.playersClub(user) ?? this.global.curClubId();
    const { player } = fieldsOf(await this.match.getPlayerDetails(user.playerId, clubId));
    // Falls back to an object, because `rows` and `picture` read its fields without checking for
    // undefined.
    this.playerInfo.set(player ?? {});
  }
}
