/*
 * Plays the life of a session through `AuthProvider`: renewal at a start, refusal, logout, a
 * change of user and a second tab. A stubbed `fetch` stands for the service, while `Store` and
 * `GlobalProvider` are the real ones. Before each test the device holds a user with the token
 * "old" and the provider has nobody in memory, as at a start of the app. The tests then compare
 * the messages shown, the pages opened, the stored record and the global state, which have to
 * agree.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '../device/store';
import { Messages } from '../navigation/messages';
import { Pages } from '../navigation/pages';
import type { UserRecord } from '../records/users';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';
import { MatchProvider } from './match-provider';

/**
 * The clubs are written in falling order on purpose of the checks below: number keys are listed in
 * rising order, so his first club is 8936, where he has role 1. `playerId` 0 keeps `openSession`
 * from looking up a picture.
 */
const asha: UserRecord = {
  userId: 3,
  userName: 'asha',
  token: 'new',
  playerId: 0,
  rolesMapping: { '9000': [2], '8936': [1] },
};

describe('the session', () => {
  let auth: AuthProvider;
  let global: GlobalProvider;
  let messages: Messages;
  let store: Store;
  const push = vi.fn<(page: string) => Promise<void>>(() => Promise.resolve());
  // `signIn` goes through `push`, so one mock counts the openings of the sign-in. `isAtHome` is
  // true, so a refusal shows its reason and opens the sign-in directly, without the question of
  // `offerSignIn`.
  const pages = { push, signIn: () => push('SignInPage'), isInFront: () => false, isAtHome: () => true };
  const match = { getPlayerDetails: vi.fn() };
  const shown: string[] = [];
  const fetch = vi.fn<typeof globalThis.fetch>();

  beforeEach(async () => {
    vi.stubGlobal('fetch', fetch.mockReset());
    // `mockClear` forgets the calls but keeps the implementation, so `push` still returns a
    // promise. `fetch` is reset instead, to lose the answer of the test before.
    pages.push.mockClear();
    shown.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: Pages, useValue: pages },
        { provide: MatchProvider, useValue: match },
      ],
    });
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    messages.showToast = (message) => shown.push(message);
    messages.showError = (title, message) => shown.push(`${title} ${message}`);
    // The title is noted at once. `push` returns the new length, so the answer is yes, but 50 ms
    // later: `checkLogin` doesn't wait for it, and tests that expect the sign-in page need
    // `vi.waitFor`.
    messages.confirm = (title) => new Promise((yes) => setTimeout(yes, 50, shown.push(title) > 0));
    auth = TestBed.inject(AuthProvider);
    store = TestBed.inject(Store);
    await store.set('user', { ...asha, token: 'old' });
  });
  afterEach(() => vi.unstubAllGlobals());

  // Makes a new `Response` for each call, since a body can be read only once.
  const answerWith = (body: unknown) =>
    fetch.mockImplementation(() => Promise.resolve(new Response(JSON.stringify(body))));
  const renewed = { responseState: 1, data: asha };

  it('is renewed at a start, with the roles in the current club', async () => {
    answerWith(renewed);
    await auth.checkLogin();
    expect(fetch.mock.calls[0]?.[0]).toMatch(/app\/user\/login\?username=asha&X-Auth-Token=old$/);
    expect(shown).toEqual(['Welcome Back asha!']);
    // `toEqual` ignores keys that are undefined, such as an `img` that the old record didn't have.
    expect(await store.get('user')).toEqual({ ...asha, curClubId: 8936 });
    expect([global.authToken(), global.playerClubId(), global.userAdmin(), global.isGlobalUser()]).toEqual([
      'new',
      8936,
      true,
      false,
    ]);
  });

  // None of these answers says that the session has ended, not even the 0 in the body of a 502, so
  // `takeRenewal` adopts the stored user with his old token.
  it.each([
    ['without a network', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['while the service is broken', () => Promise.resolve(new Response('{"responseState":0}', { status: 502 }))],
    ['behind the login page of a Wi-Fi', () => Promise.resolve(new Response('<p>Welcome to the pavilion'))],
  ])('goes on as it is %s', async (_, answer) => {
    fetch.mockImplementation(answer);
    await auth.checkLogin();
    expect(shown).toEqual([]);
    expect(auth.isAuthenticated()).toBe(true);
    expect(global.userAdmin()).toBe(true);
    // There is no `curClubId` here, unlike after a renewal: `adopt` changes only what is in
    // memory.
    expect(await store.get('user')).toEqual({ ...asha, token: 'old' });
  });

  it.each([
    ['an empty reply', ''],
    ['a reply without a user', { responseState: 1 }],
  ])('asks to sign in again after %s, once', async (_, body) => {
    answerWith(body);
    // The second call gets the promise of the first, which `checkLogin` keeps until the renewal is
    // done. So there is one request and one question.
    await Promise.all([auth.checkLogin(), auth.checkLogin()]);
    await vi.waitFor(() => expect(pages.push).toHaveBeenCalledExactlyOnceWith('SignInPage'));
    expect(shown).toEqual(['Session Expired!']);
    // Without a reason from the service the record keeps its token, and the next start can try it
    // again.
    expect(await store.get('user')).toEqual({ ...asha, token: 'old' });
  });

  it('is forgotten when the service refuses it, but not the club', async () => {
    answerWith({ responseState: 0, errorMessage: 'Token is gone' });
    await Promise.all([auth.checkLogin(), auth.checkLogin()]);
    expect(shown).toEqual(['Oops! Token is gone']);
    expect(pages.push).toHaveBeenCalledOnce();
    // The refusal comes before any user is adopted, so `end` writes the still empty user over the
    // record: the id and the name go too.
    expect(await store.get('user')).toEqual({ userType: '', curClubId: 8936 });
  });

  it('is left quietly, and asked for at the next start only', async () => {
    answerWith(renewed);
    await auth.checkLogin();
    auth.logout();
    shown.length = 0;
    // `loggedOut` is still set, so `renew` stops after reading the store and asks nothing.
    await auth.checkLogin();
    expect(shown).toEqual([]);
    expect([auth.isAuthenticated(), global.authToken(), global.userAdmin()]).toEqual([false, undefined, false]);
    expect(auth.user().userName).toBe('asha');

    // A second provider on the same store plays the next run of the app: its `loggedOut` and
    // `hasAsked` are false again.
    const nextStart = TestBed.runInInjectionContext(() => new AuthProvider());
    for (let home = 0; home < 2; home++) {
      await nextStart.checkLogin();
      await vi.waitFor(() => expect(pages.push).toHaveBeenCalledExactlyOnceWith('SignInPage'));
    }
    // `endWith` has removed the `userId` from the record after the first question, so this start
    // finds nobody to ask.
    const startAfterThat = TestBed.runInInjectionContext(() => new AuthProvider());
    await startAfterThat.checkLogin();
    expect(shown).toEqual(['Session Expired!']);
  });

  // `after` is the token that must be left. At the logout no user is in memory yet, and without a
  // `userId` it ends whichever session is stored.
  describe.each([
    { leaving: 'logout', leave: () => auth.logout(), after: undefined },
    { leaving: 'login of another', leave: () => auth.openSession({ userId: 4, token: 'sol' }), after: 'sol' },
    { leaving: 'new login', leave: () => auth.openSession({ ...asha, token: 'newer' }), after: 'newer' },
  ])('after a $leaving', ({ leave, after }) => {
    it.each([
      ['renewal', () => new Response(JSON.stringify(renewed))],
      ['refusal', () => new Response('{"responseState":0,"errorMessage":"Token is gone"}')],
      ['failure', () => Promise.reject(new TypeError('Failed to fetch'))],
    ])('is not touched by the late %s of the old one', async (_, answer) => {
      // Holds the answer back until the test calls `reply`.
      let reply!: (response: Response | Promise<Response>) => void;
      fetch.mockReturnValue(new Promise((resolve) => (reply = resolve)));
      const renewal = auth.checkLogin();
      // The request has to be under way before the session changes. Otherwise `renew` would
      // already stop at its first check, and the late answer would not be tested.
      await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
      leave();
      reply(answer());
      // The result says whether somebody is signed in now, not whether the old session was
      // renewed.
      expect(await renewal).toBe(!!after);
      expect([auth.user().token, global.authToken()]).toEqual([after, after]);
      expect((await store.get<UserRecord>('user'))?.token).toBe(after);
      expect(shown).toEqual([]);
    });
  });

  it('goes on when the device can’t store it', async () => {
    await store.remove('user');
    // `keep` turns this failure into false, so `isKept` stays false and the missing record isn't
    // taken for a logout in another tab.
    store.update = () => Promise.reject(new DOMException('full', 'QuotaExceededError'));
    auth.openSession(asha);
    expect(await auth.checkLogin()).toBe(true);
    expect(auth.isAuthenticated()).toBe(true);
  });

  it('ends with the logout in another tab, whose next user it leaves alone', async () => {
    auth.openSession(asha);
    // The same user without a token is what a logout in another tab leaves behind.
    await store.set('user', { ...asha, token: undefined });
    await auth.checkLogin();
    expect([auth.isAuthenticated(), global.authToken(), global.userAdmin()]).toEqual([false, undefined, false]);

    auth.openSession(asha);
    await store.set('user', { userId: 4, token: 'sol' });
    expect(await auth.checkLogin()).toBe(true);
    // The stored id is 4 and this tab's is 3, so `logout` ends the session in memory and leaves
    // the record.
    auth.logout();
    expect(await store.get('user')).toEqual({ userId: 4, token: 'sol' });
  });

  // In the third row the club is 0 although 310 is written first, because number keys are listed
  // in rising order.
  it.each([
    { rolesMapping: undefined, club: undefined, admin: false },
    { rolesMapping: {}, club: undefined, admin: false },
    { rolesMapping: { '310': [1, 3], '0': [99] }, club: 0, admin: true },
    { rolesMapping: { '120': [1], '45': [1] }, club: 45, admin: false },
  ])("takes the user's club and rights from $rolesMapping", ({ rolesMapping, club, admin }) => {
    global.roles.set({ 0: [99] }); // rights of the user who was signed in before
    auth.openSession({ ...asha, rolesMapping } as UserRecord);
    // `toBe` tells club 0 from no club at all.
    expect(global.playerClubId()).toBe(club);
    expect([global.userAdmin(), global.isGlobalUser()]).toEqual([admin, admin]);
  });

  it('keeps a copy for each user of the device, and finds his again before the session is renewed', async () => {
    // The key is made anew at each read and write. For the first write nobody is in memory, so the
    // id 3 comes from the stored record and the key is "list-3"; then follow "list-5" and "list-3"
    // again.
    const list = auth.ownCopy<string>((userId) => `list-${userId}`);
    await list.write("asha's");
    auth.openSession({ userId: 5, token: 'pia' });
    await list.write("pia's");
    auth.openSession(asha);
    expect(await list.read()).toBe("asha's");
  });

  it('shows the picture of a player who has one', async () => {
    match.getPlayerDetails.mockResolvedValueOnce({ player: { profilepic_file_path: '/p/7.jpg' } });
    await auth.getUserImagePath(7);
    // A reply without a picture must leave the earlier one in place.
    match.getPlayerDetails.mockResolvedValueOnce({ player: {} });
    await auth.getUserImagePath(7);
    expect(auth.user().img).toBe(`${SETTINGS.resourceUrl}/p/7.jpg`);
  });

  it('doesn’t give the next user the picture of the last', async () => {
    auth.openSession({ userId: 5, token: 'pia' });
    match.getPlayerDetails.mockResolvedValueOnce({ player: { profilepic_file_path: '/p/5.jpg' } });
    // Not awaited, so that the user changes from 5 to 3 while the lookup runs. `getUserImagePath`
    // compares the ids afterwards and drops the picture.
    const picture = auth.getUserImagePath(5);
    auth.openSession(asha);
    await picture;
    expect(auth.user().img).toBeUndefined();
  });
});
