/*
 * Checks when the question about a rating comes, and what it leaves in the stored preferences. The
 * store is a real one on a browser shelf, while the pages are replaced by a mock that answers
 * "noThanks".
 */
import { TestBed } from '@angular/core/testing';
import { BrowserShelf } from '../../../device/browser-shelf';
import { SHELF, Store } from '../../../device/store';
import { Pages } from '../../../navigation/pages';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { HomeLoads } from './home-loads';
import { HomePrompts } from './home-prompts';

/**
 * Months count from zero, so 2 is March.
 */
const INSTALLED = new Date(2027, 2, 20, 14, 30);
const WEEK_LATER = new Date(2027, 2, 27, 14, 30);

describe('The rating question', () => {
  beforeEach(() => vi.stubGlobal('Capacitor', { getPlatform: () => 'android' }));
  afterEach(() => vi.unstubAllGlobals());

  // One minute before the week is over nothing is asked; at the exact minute it is, because the
  // comparison includes equality.
  it.each([
    { now: new Date(WEEK_LATER.getTime() - 60_000), asked: 0 },
    { now: WEEK_LATER, asked: 1 },
  ])('comes $asked times at $now', async ({ now, asked }) => {
    const ask = vi.fn(() => Promise.resolve('noThanks'));
    TestBed.configureTestingModule({
      providers: [
        HomePrompts,
        { provide: SHELF, useFactory: () => new BrowserShelf() },
        { provide: HomeLoads, useValue: {} },
        { provide: MatchProvider, useValue: {} },
        { provide: Pages, useValue: { ask, isInFront: () => true } },
      ],
    });
    // In a custom app the method returns before it reads any date.
    Object.assign(TestBed.inject(GlobalProvider), { isCustomApp: false });
    const store = TestBed.inject(Store);
    // The second field belongs to other pages and must survive the update of the date.
    await store.set('userPreferences', { appInstallDate: INSTALLED, scoring: 'kept' });

    await TestBed.inject(HomePrompts).askForRating(now);
    expect(ask).toHaveBeenCalledTimes(asked);
    const kept = (await store.get<{ appInstallDate: string; scoring: string }>('userPreferences'))!;
    expect(kept.scoring).toBe('kept');
    // The stored date may move only when the question was asked.
    expect(new Date(kept.appInstallDate) > INSTALLED).toBe(asked > 0);
  });
});
