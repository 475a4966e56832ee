import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Fact, Facts } from '../../../components/facts';
import { PictureChoice } from '../../../components/media/picture-choice';
import { PageHeader } from '../../../components/page-header';
import { PlayerHead } from '../../../components/players/player-head';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import type { PlayerInfoRecord } from '../../../records/players';
import type { UserRecord } from '../../../records/users';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { resourceFile } from '../../../services/site-files';
import { GlobalProvider } from '../../../state/global-provider';

/** The signed-in user's account, and the player behind it if there is one. */
@Component({
  selector: 'app-profile-page',
  imports: [Facts, IonContent, PageHeader, PlayerHead],
  templateUrl: './profile-page.html',
})
export class ProfilePage {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly store = inject(Store);
  private readonly pages = inject(Pages);
  private readonly pictures = inject(PictureChoice);

  protected readonly user = signal<UserRecord>({});
  protected readonly playerInfo = signal<Partial<PlayerInfoRecord>>({});
  protected readonly picture = computed(() =>
    this.playerInfo().profilepic_file_path ? this.auth.user().img : undefined,
  );

  protected readonly rows = computed((): Fact[] => {
    const user = this.user();
    const player = this.playerInfo();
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
    const photo = await this.pictures.choose();
    if (!photo || !playerId) return;
    const saved = this.match.saveUpdateProfileImage(playerId, `data:image/jpeg;base64,${photo.data}`);
    if (photo.source === 'library') void this.pages.setRoot('ProfilePage');
    const reply = await saved;
    if (reply.status === 'success') this.auth.showPicture(resourceFile(reply.path));
    else this.messages.showError('Update Prifile Pic', 'Oops!!! Something went wrong, please try again');
  }

  private async load() {
    const user = await this.store.get<UserRecord>('user');
    if (!user) return;
    this.user.set(user);
    if (!user.playerId) return;
    const clubId = this.auth.playersClub(user) ?? this.global.curClubId();
    const { player } = await this.match.getPlayerDetails(user.playerId, clubId);
    this.playerInfo.set(player ?? {});
  }
}
