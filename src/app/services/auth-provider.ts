import { inject, Injectable, signal } from '@angular/core';
import { Store } from '../device/store';
import { Pages } from '../shell/pages';
import { SETTINGS } from '../shell/settings';
import { GlobalProvider } from '../state/global-provider';
import { MatchProvider } from './match-provider';
import type { ClubRecord, RoleCode, UserRecord } from './records/users';
import { request, theFailure, unlessOffline, withQuery, type Keys } from './request';
import { leagueApi, sportApi } from './web-service';

/** Where a user without a club of their own starts. */
const OPEN_CLUB = 50;
const GLOBAL_ADMIN = 99;
const LEAGUE_ADMIN = 1;

/** Who is signed in, and what they may do. */
@Injectable({ providedIn: 'root' })
export class AuthProvider {
  private readonly global = inject(GlobalProvider);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);

  /** Empty until a session opens. After a logout all but its token stays, to greet the user by name. */
  readonly user = signal<UserRecord>({});

  private loggedOut = false;
  private asking = false;

  isAuthenticated() {
    return !!this.user().token;
  }

  getLoginData(username: string, password: string) {
    const mobileNotificationToken = this.global.mobileNotificationToken();
    return this.requestSession({ username, password, mobileNotificationToken }).deliver(
      asSession,
      unlessOffline(theFailure),
    );
  }

  getRefreshToken(token: string, username: string) {
    return this.requestSession({ username, 'X-Auth-Token': token }).deliver(
      asSession,
      unlessOffline(() => 'error' as const),
    );
  }

  /** Renews the session kept on the device; true when it goes on, as it does without a network. */
  async checkLogin(): Promise<boolean> {
    const stored = await this.store.get<UserRecord>('user').catch(() => undefined);
    if (!stored || this.hasLeft(stored)) return false;
    this.global.authToken.set(stored.token);
    if (!stored.token) {
      if (stored.userId) void this.askToSignIn();
      return false;
    }

    const reply = await this.getRefreshToken(stored.token, stored.userName ?? '');
    if (this.hasLeft(stored)) return false;
    if (reply === 'noNetwork') {
      this.adopt(stored);
      return true;
    }
    if (typeof reply === 'object' && reply.errorMessage) {
      this.global.showError('Oops!', reply.errorMessage);
      this.logout();
      await this.pages.push('SignInPage');
      return false;
    }
    if (typeof reply === 'object' && reply.data) {
      await this.openSession({ img: stored.img, curClubId: stored.curClubId, ...reply.data });
      this.welcome();
      return true;
    }
    void this.askToSignIn();
    return false;
  }

  /** Makes the user of a good login or renewal the app's own. */
  async openSession(user: UserRecord) {
    this.adopt(user);
    if (user.playerId) void this.getUserImagePath(user.playerId);
    await this.keep(() => this.user());
  }

  welcome() {
    this.global.showToast(`Welcome Back ${this.user().userName}!`);
  }

  /** Raises the admin flags for the current club; leaving the club or the session lowers them. */
  checkUserRole() {
    const { token, rolesMapping = {} } = this.user();
    if (!token) return;
    const has = (club: number | undefined, role: RoleCode) => rolesMapping[`${club}`]?.includes(role);
    if (has(0, GLOBAL_ADMIN)) {
      this.global.userAdmin.set(true);
      this.global.isGlobalUser.set(true);
    }
    if (has(this.global.curClubId(), LEAGUE_ADMIN)) this.global.userAdmin.set(true);
  }

  logout() {
    this.loggedOut = true;
    this.user.update((user) => ({ ...user, token: undefined, userType: '' }));
    this.global.authToken.set(undefined);
    this.global.userID.set(undefined);
    this.lowerRights();
    void this.keep(() => this.user());
  }

  /** Keeps the club and the series last looked at beside the stored session, which may not be renewed yet. */
  async keepPlace() {
    const place = { curClubId: this.global.curClubId(), leagueId: this.global.selectedLeagueId() };
    if (!place.curClubId) return;
    this.user.update((user) => ({ ...user, ...place }));
    await this.keep((stored) => ({ ...stored, ...place }));
  }

  /** Makes the club last looked at current again; what is kept with it comes back. */
  async returnToClub() {
    const stored = await this.store.get<UserRecord>('user').catch(() => undefined);
    if (stored) this.global.curClubId.set(stored.curClubId);
    return stored;
  }

  async getUserImagePath(playerId: number) {
    const { player } = await this.match.getPlayerDetails(playerId, this.global.playerClubId());
    if (player?.profilepic_file_path) await this.showPicture(SETTINGS.resourceUrl + player.profilepic_file_path);
  }

  async showPicture(img: string) {
    this.global.profileImageUrl.set(img);
    this.user.update((user) => ({ ...user, img }));
    await this.keep((stored) => ({ ...stored, img }));
  }

  /** Where the user's player is looked up: in the current club if it is one of theirs, else in their first. */
  playersClub(user: UserRecord): number | undefined {
    const clubs = clubsOf(user);
    return clubs.find((club) => club === this.global.curClubId()) ?? clubs[0];
  }

  /** Reads the current club's record and switches the app's features by it; by the one kept last time until it comes. */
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
    }
    return clubs;
  }

  /** Has a new password sent to whoever one of the two names. */
  async resetPassword(userName: string, email: string) {
    if (!userName && !email) return;
    const address = withQuery(`${SETTINGS.baseUrl}/getForgotPassword.do`, userName ? { userName } : { email });
    const reply = await request<{ message: string }>(address).reply('error');
    if (reply === 'error') this.global.showError('Oops!!!', 'Something went wrong !');
    else if (reply) this.global.showError('Reset Password', reply.message, 'Dismiss');
  }

  private requestSession(keys: Keys) {
    return sportApi.post<UserRecord>('app/user/login', keys);
  }

  /** By a logout, or for another user: the late reply of a renewal must not bring the old one back. */
  private hasLeft({ userId }: UserRecord) {
    const now = this.user();
    return this.loggedOut || (!!now.token && now.userId !== userId);
  }

  private adopt(user: UserRecord) {
    const { global } = this;
    if (user.userId !== this.user().userId) this.lowerRights();
    const firstClub = clubsOf(user)[0];
    if (!SETTINGS.isCustomApp) global.userID.set(user.userId);
    if (!global.curClubId())
      global.curClubId.set(SETTINGS.isCustomApp ? SETTINGS.customAppClubId : user.curClubId || firstClub || OPEN_CLUB);
    global.playerClubId.set(firstClub);
    global.authToken.set(user.token);

    const leagueId = global.selectedLeagueId();
    this.user.set({ ...user, curClubId: global.curClubId(), ...(leagueId && { leagueId }) });
    this.loggedOut = false;
    this.checkUserRole();
  }

  private lowerRights() {
    this.global.userAdmin.set(false);
    this.global.isGlobalUser.set(false);
  }

  private enter(club: ClubRecord) {
    this.global.curClubName.set(club.name);
    this.global.isAcademy.set(Number(club.isAcademy) === 1);
    this.global.canAddPlayers.set(!!club.canScorerAddPlayer);
    this.global.isPracticeClub.set(!!club.isPracticeClub);
    this.global.clubStructureEnabled.set(!!club.clubStructureEnabled);
    this.global.allowRegister.set(Number(club.allowRegister) === 1);
  }

  private async askToSignIn() {
    if (this.asking) return;
    this.asking = true;
    const signIn = await this.global.confirm('Session Expired!', 'Please login again!', 'Login', 'Cancel');
    this.asking = false;
    if (signIn) await this.pages.push('SignInPage');
  }

  /**
   * A device that can't keep the session still lets people use it.
   * A look at the international scores doesn't change where the app opens next time.
   */
  private async keep(change: (stored: UserRecord | undefined) => UserRecord) {
    const keepClub = (stored: UserRecord | undefined) => {
      const user = change(stored);
      if (user.curClubId !== SETTINGS.internationalClubId) return user;
      return { ...user, curClubId: stored?.curClubId, leagueId: stored?.leagueId };
    };
    await this.store.update('user', keepClub).catch(() => undefined);
  }
}

/** The lowest first, as an object's number keys always are. */
const clubsOf = ({ rolesMapping = {} }: UserRecord) => Object.keys(rolesMapping).map(Number);

/** A reply that is no record tells as little as none. */
const asSession = <Reply>(reply?: Reply) => (reply && typeof reply === 'object' ? reply : 'noResponse');
