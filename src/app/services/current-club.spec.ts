/*
 * Runs `CurrentClub` with `Pages` and `fetch` replaced. The tests change the club through the
 * service or through its stored record, and then compare the global signals, or the `user` record
 * that decides about the next start. Club 8936 is the current one from the beginning, without a
 * step here that sets it.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '../device/store';
import { Pages } from '../navigation/pages';
import type { UserRecord } from '../records/users';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';
import { CurrentClub } from './current-club';

describe('The current club', () => {
  let club: CurrentClub;
  let global: GlobalProvider;
  let store: Store;
  const fetch = vi.fn<typeof globalThis.fetch>();

  beforeEach(async () => {
    vi.stubGlobal('fetch', fetch);
    // Has only `setRoot`, which is enough for `open`; a test of `visit` would need `forgetHome` as
    // well.
    TestBed.configureTestingModule({ providers: [{ provide: Pages, useValue: { setRoot: () => Promise.resolve() } }] });
    club = TestBed.inject(CurrentClub);
    global = TestBed.inject(GlobalProvider);
    store = TestBed.inject(Store);
    await store.set('user', { userId: 3, token: 'old' });
  });
  afterEach(() => vi.unstubAllGlobals());

  it('is kept with its series beside a session that is not renewed yet', async () => {
    global.selectedLeagueId.set(702);
    await club.keepPlace();
    expect(await store.get('user')).toEqual({ userId: 3, token: 'old', curClubId: 8936, leagueId: 702 });
  });

  it('is the one to open next time, but for a look at the international scores', async () => {
    const next = async () => (await store.get<UserRecord>('user'))?.curClubId;
    await club.keepPlace();
    await club.openInternationalScores();
    await club.keepPlace();
    // The look sets `visiting`, so the second `keepPlace` writes the stored 8936 back although
    // 11707 is open. `openClub` with the same id then clears the flag, and 11707 is stored.
    expect([global.curClubId(), await next()]).toEqual([11707, 8936]);

    await club.openClub({ clubId: 11707, name: 'International Scores', isAcademy: false });
    expect(await next()).toBe(11707);
  });

  it('has features and admins of its own', async () => {
    fetch.mockRejectedValue(new TypeError('Failed to fetch'));
    // The roles name 8936 and 9120 but not 9300, so admin rights must come and go with the club.
    TestBed.inject(AuthProvider).openSession({ userId: 3, token: 'new', rolesMapping: { 8936: [1], 9120: [1] } });
    const enter = async (record: Parameters<CurrentClub['openClub']>[0]) => {
      await club.openClub(record);
      TestBed.tick();
      return [global.userAdmin(), global.isPracticeClub(), global.allowRegister()];
    };
    const academy = { clubId: 9120, name: 'Academy', isAcademy: true, allowRegister: true };
    expect(await enter({ clubId: 9300, name: 'Nets', isPracticeClub: true })).toEqual([false, true, false]);
    expect(await enter(academy)).toEqual([true, false, true]);
    // He chooses the same club again.
    expect(await enter(academy)).toEqual([true, false, true]);

    // The return leads from 9120, where he is an admin, to 9300, where he isn't.
    await store.set('user', { curClubId: 9300 });
    await club.returnToClub();
    TestBed.tick();
    expect(global.userAdmin()).toBe(false);
  });

  it('opens as an academy without a network, too', async () => {
    await store.set('user', { curClubId: 9120 });
    // `returnToClub` fetches nothing: the name and the kind of club come from this copy.
    await store.set('club-9120', { clubId: 9120, name: 'Academy', isAcademy: true });
    await club.returnToClub();
    expect([global.curClubId(), global.curClubName(), global.isAcademy()]).toEqual([9120, 'Academy', true]);
  });

  it('is known for a league or an academy, whichever came before', async () => {
    const answerWith = (record: object) => fetch.mockResolvedValueOnce(new Response(JSON.stringify([record])));
    answerWith({ clubId: 8936, name: 'Academy', isAcademy: 1, allowRegister: 1 });
    await club.getClubData();
    expect([global.curClubName(), global.isAcademy(), global.allowRegister()]).toEqual(['Academy', true, true]);
    // This record lacks `allowRegister`, so the feature must turn off rather than stay as the
    // academy left it.
    answerWith({ clubId: 8936, name: 'League', isAcademy: false });
    await club.getClubData();
    expect([global.curClubName(), global.isAcademy(), global.allowRegister()]).toEqual(['League', false, false]);
  });

  it('leaves the menu as the user has chosen it while the record was on its way', async () => {
    fetch.mockResolvedValueOnce(new Response(JSON.stringify([{ clubId: 8936, name: 'League', isAcademy: false }])));
    const read = club.getClubData();
    // `getClubData` has set the menu before its first wait, so this choice is the later one. The
    // record then says false, which the service already holds in its own `isAcademy`, and `enter`
    // leaves the menu alone.
    global.isAcademy.set(true);
    await read;
    expect([global.curClubName(), global.isAcademy()]).toEqual(['League', true]);
  });
});
