import { inject, Injectable, signal, untracked } from '@angular/core';
import { type Copy, Store } from '../device/store';
import { Messages } from '../navigation/messages';
import { Pages } from '../navigation/pages';
import { type Delivered, failed, fieldsOf, given, isRefused, RequestFailure } from '../records/given';
import type { UserRecord } from '../records/users';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { CurrentClub } from './current-club';
import { MatchProvider } from './match-provider';
import { type QueryKeys, request, withQuery } from './request';
import { resourceFile } from './site-files';
import { sportApi } from './web-service';

/** The club in which a user starts who has no club of his own. */
const OPEN_CLUB = 50;
/**
 * In milliseconds: many pages wait until the session is renewed after a start. Without an answer in this time it goes on
 * as it is.
 */
const RENEWAL_TIME = 12_000;

/** The service's words for a request without a session, or with one that has ended. Three changes have other words. */
const NO_SESSION = [
  'Please Login',
  'Only Admin can create Fixtures',
  'Only Admin can delete Series',
  'You are not authorize to create/Update team in this league',
];
const EXPIRED = 'Your Session expired! Please Login to continue...';

/** The signed-in user, and what he may do. */
@Injectable({ providedIn: 'root' })
export class AuthProvider {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);
  private readonly club = inject(CurrentClub);

  /**
   * Empty until a session opens. After a logout everything but the token stays, so that the app can greet the user by
   * name.
   */
  readonly user = signal<UserRecord>({});

  private loggedOut = false;
  /**
   * False when the device could not store the session. Then a missing record doesn't mean that another tab has ended
   * it.
   */
  private isKept = false;
  private renewal?: Promise<boolean>;
  private offer?: Promise<void>;
  private hasAsked = false;

  isAuthenticated() {
    return !!this.user().token;
  }

  getLoginData(username: string, password: string) {
    const mobileNotificationToken = this.global.mobileNotificationToken();
    return this.requestSession({ username, password, mobileNotificationToken });
  }

  getRefreshToken(token: string, username: string) {
    return this.requestSession({ username, 'X-Auth-Token': token }, RENEWAL_TIME);
  }

  /**
   * Renews the session kept on the device; true when it goes on, also when there is no network. With `quietly` the user
   * isn't asked to sign in again.
   */
  checkLogin({ quietly = false } = {}): Promise<boolean> {
    this.renewal ??= this.renew(quietly).finally(() => (this.renewal = undefined));
    return this.renewal;
  }

  /** For requests that need the session: waits until it is renewed after a start. */
  async settled() {
    if (!untracked(this.user).token) await this.checkLogin({ quietly: true });
  }

  /** Why a list is empty that guests may not read: the user has none, or has to sign in first. */
  async whyNone(): Promise<undefined | RequestFailure> {
    await this.settled();
    return this.isAuthenticated() ? undefined : new RequestFailure('Please Login');
  }

  /** Makes the user that a login or renewal has brought the signed-in one. */
  openSession(user: UserRecord) {
    this.adopt(user);
    if (user.playerId) void this.getUserImagePath(user.playerId);
    this.isKept = false;
    // When the device can't store the session, the user is signed in until the app closes.
    void this.keep((stored) => ({ ...this.user(), ...this.club.place(stored) })).then((kept) => (this.isKept = kept));
  }

  /**
   * A copy of which each user of the device has his own. Until his session is renewed after a start, the device knows who
   * he is.
   */
  ownCopy<Value>(keyOf: (userId: number | undefined) => string): Copy<Value> {
    const own = async () => {
      const userId = this.user().userId ?? (await this.store.get<UserRecord>('user').catch(() => undefined))?.userId;
      return this.store.copy<Value>(keyOf(userId));
    };
    return { read: async () => (await own()).read(), write: async (value) => (await own()).write(value) };
  }

  welcome() {
    this.messages.showToast(`Welcome Back ${this.user().userName}!`, 1500);
  }

  logout() {
    const { userId } = this.user();
    this.end((stored) => !userId || stored.userId === userId);
  }

  /** Whether the service refused because there is no session, or because it has ended. */
  hasEnded(reason: string): boolean {
    return NO_SESSION.includes(reason);
  }

  /**
   * Offers the sign-in over the page, which stays as it is. True when the same user has a new session now, or when
   * nobody was signed in before. Several calls at once ask one question. `no` is the button for going on without.
   */
  async offerSignIn(
    refused = this.user(),
    question = refused.token ? EXPIRED : 'Please Login to continue...',
    no = 'Cancel',
  ): Promise<boolean> {
    if (this.user().token === refused.token) {
      this.offer ??= this.askToSignIn('Oops!', question, () => this.pages.ask('SignInPage'), no).finally(
        () => (this.offer = undefined),
      );
      await this.offer;
    }
    const { token, userId } = this.user();
    return !!token && token !== refused.token && (!refused.token || userId === refused.userId);
  }

  private async askToSignIn(
    title: string,
    question: string,
    signIn: () => Promise<unknown>,
    no = 'Cancel',
  ): Promise<void> {
    if (this.pages.isInFront('SignInPage')) return;
    if (await this.messages.confirm(title, question, 'Login', no)) await signIn();
  }

  async getUserImagePath(playerId: number) {
    const { userId } = this.user();
    const { player } = fieldsOf(await this.match.getPlayerDetails(playerId, this.global.playerClubId()));
    const isSame = userId === this.user().userId;
    if (isSame && player?.profilepic_file_path) this.showPicture(resourceFile(player.profilepic_file_path));
  }

  showPicture(img: string) {
    this.global.profileImageUrl.set(img);
    this.user.update((user) => ({ ...user, img }));
    const { userId } = this.user();
    void this.keep((stored) => (stored?.userId === userId ? { ...stored, img } : stored));
  }

  /** For a user who has changed his own account: the session is renewed by his user name. */
  async changeAccount(account: Pick<UserRecord, 'userName' | 'email' | 'fName' | 'lName'>) {
    const { userId } = this.user();
    this.user.update((user) => ({ ...user, ...account }));
    await this.keep((stored) => (stored?.userId === userId ? { ...stored, ...account } : stored));
  }

  /** The club in which the user's player is looked up: the current one if he belongs to it, else his first. */
  playersClub(user: UserRecord): number | undefined {
    const clubs = clubsOf(user);
    return clubs.find((club) => club === this.global.curClubId()) ?? clubs[0];
  }

  /** Asks the service to send a new password to the user with this name or address. */
  async resetPassword(userName: string, email: string) {
    if (!userName && !email) return;
    const address = withQuery(`${SETTINGS.baseUrl}/getForgotPassword.do`, userName ? { userName } : { email });
    const reply = await request(address).read<{ message: string }>();
    if (failed(reply)) this.messages.showError('Oops!!!', 'Something went wrong !');
    else if (reply) this.messages.showError('Reset Password', reply.message, 'Dismiss');
  }

  /**
   * | stored on the device          | then                                                |
   * | ----------------------------- | --------------------------------------------------- |
   * | nothing, since it has no room | this session goes on                                |
   * | a user without a session      | this session has ended, in another tab              |
   * | another user's session        | this session goes on, in this tab only              |
   * | this user's session           | the service is asked to renew it; see `takeRenewal` |
   */
  private async renew(quietly: boolean): Promise<boolean> {
    const { token, userId } = this.user();
    // The user may sign in or out meanwhile. Then the answer is about an old token.
    const hasChanged = () => this.loggedOut || this.user().token !== token;
    const stored = await this.store.get<UserRecord>('user').catch(() => undefined);
    if (hasChanged()) return this.isAuthenticated();
    if (!stored?.token) {
      if (token && !this.isKept) return true;
      if (stored) this.endWith(stored, quietly);
      return false;
    }
    if (token && stored.userId !== userId) return true;
    this.global.authToken.set(stored.token);
    const reply = await this.getRefreshToken(stored.token, stored.userName ?? '');
    return hasChanged() ? this.isAuthenticated() : this.takeRenewal(reply, stored, quietly);
  }

  /** Another tab, or the last run of the app, has ended the session. */
  private endWith(stored: UserRecord, quietly: boolean) {
    if (this.isAuthenticated()) this.lower();
    if (!stored.userId || quietly) return;
    this.askOnce();
    // A user who goes on as a guest isn't asked again at the next start.
    void this.keep((left) => (left?.token ? left : { ...left, userId: undefined }));
  }

  /**
   * | the service's answer                                | the session                              |
   * | --------------------------------------------------- | ---------------------------------------- |
   * | the user                                            | is renewed                               |
   * | none, an error status, or the login page of a Wi-Fi | goes on, since nothing says it has ended |
   * | a refusal with a reason                             | has ended; the sign-in is offered        |
   * | anything else                                       | waits until the user signs in            |
   */
  private async takeRenewal(reply: Delivered<UserRecord>, stored: UserRecord, quietly: boolean): Promise<boolean> {
    if (given(reply)) {
      this.openSession({ img: stored.img, curClubId: stored.curClubId, ...reply });
      if (!quietly) this.welcome();
      return true;
    }
    if (reply && !isRefused(reply)) {
      this.adopt(stored);
      this.isKept = true;
      return true;
    }
    if (reply?.reason) await this.endRefused(stored, reply.reason);
    else if (!quietly) this.askOnce();
    return false;
  }

  private async endRefused(stored: UserRecord, reason: string) {
    this.end(({ token }) => token === stored.token);
    if (await this.pages.isAtHome()) {
      this.messages.showError('Oops!', reason);
      await this.pages.signIn();
    } else void this.offerSignIn(undefined, reason);
  }

  /** Asks once in a run of the app, so that a user who said no isn't asked again each time the home opens. */
  private askOnce() {
    if (this.hasAsked || this.offer) return;
    this.hasAsked = true;
    void this.askToSignIn('Session Expired!', 'Please login again!', () => this.pages.signIn());
  }

  private requestSession(keys: QueryKeys, patience?: number) {
    return sportApi.post('app/user/login', keys, '', undefined, patience).read<UserRecord>();
  }

  private adopt(user: UserRecord) {
    const { global } = this;
    const firstClub = clubsOf(user)[0];
    if (!SETTINGS.isCustomApp) global.userID.set(user.userId);
    if (!global.curClubId())
      global.curClubId.set(SETTINGS.isCustomApp ? SETTINGS.customAppClubId : user.curClubId || firstClub || OPEN_CLUB);
    global.playerClubId.set(firstClub);
    global.authToken.set(user.token);
    global.roles.set(user.rolesMapping ?? {});
    this.user.set(user);
    this.loggedOut = false;
    this.hasAsked = false;
  }

  /**
   * Ends the session, and removes it from the stored record. When another tab has stored a new session there, that one
   * stays.
   */
  private end(isThis: (stored: UserRecord) => boolean) {
    this.loggedOut = true;
    this.lower();
    const left = this.user();
    void this.keep((stored) => (stored && isThis(stored) ? { ...left, ...this.club.place(stored) } : stored));
  }

  private lower() {
    this.user.update((user) => ({ ...user, token: undefined, userType: '' }));
    this.global.authToken.set(undefined);
    this.global.userID.set(undefined);
    this.global.roles.set({});
  }

  /** True when the device has stored the change. */
  private keep(change: (stored: UserRecord | undefined) => UserRecord | undefined) {
    return this.store.update('user', change).then(
      () => true,
      () => false,
    );
  }
}

/** In rising order: an object's number keys always are. */
const clubsOf = ({ rolesMapping = {} }: UserRecord) => Object.keys(rolesMapping).map(Number);
