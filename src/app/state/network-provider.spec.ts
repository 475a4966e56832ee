/*
 * Checks when the provider tells people of a lost or returned connection, with fake timers and a
 * mocked `navigator.onLine`. The replaced `showToast` collects the notices, and
 * `isNetworkConnected` shows the state kept beside them.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../navigation/messages';
import { GlobalProvider } from './global-provider';
import { NetworkProvider } from './network-provider';

describe('The device’s network', () => {
  const notices: string[] = [];
  const onLine = vi.spyOn(navigator, 'onLine', 'get');
  let global: GlobalProvider;
  let messages: Messages;

  beforeEach(() => {
    vi.useFakeTimers();
    // Emptied in place, since the array is shared by the tests and `showToast` pushes into this
    // same one.
    notices.length = 0;
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    messages.showToast = (message) => notices.push(message);
  });
  afterEach(() => vi.useRealTimers());

  it('is told of once for each change, three seconds after it, however many homes were opened', () => {
    onLine.mockReturnValue(true);
    const network = TestBed.inject(NetworkProvider);
    for (let home = 0; home < 3; home++) network.initializeNetworkEvents();

    dispatchEvent(new Event('offline'));
    // Both events start a timer. The first to fire sets the state to false, so the second finds no
    // change and stays silent.
    dispatchEvent(new Event('offline'));
    vi.advanceTimersByTime(2999);
    expect(notices).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(notices).toEqual(['No Network Connection']);
    expect(global.isNetworkConnected()).toBe(false);

    dispatchEvent(new Event('online'));
    vi.advanceTimersByTime(3000);
    expect(notices).toEqual(['No Network Connection', 'You are Online']);
    expect(global.isNetworkConnected()).toBe(true);
  });

  it('is known to be missing at the start at once', () => {
    onLine.mockReturnValue(false);
    TestBed.inject(NetworkProvider).initializeNetworkEvents();
    expect(notices).toEqual(['No Network Connection']);
    expect(global.isNetworkConnected()).toBe(false);
  });
});
