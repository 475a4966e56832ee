/*
 * Tests how loads deal with failures, late answers, changed inputs and copies on the device.
 * Replies come either from a queue, one for each run, or from promises that a test resolves by
 * hand to choose the order of arrival. Every load is created in an injection context, since it
 * needs the app's services. `TestBed.tick()` makes effects run after a signal has changed, and
 * fake timers stand in for real waiting.
 */
import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Messages } from '../navigation/messages';
import { RequestFailure } from '../records/given';
import { GlobalProvider } from './global-provider';
import { KeptLoad } from './kept-load';
import { Load, OFFLINE, UNKNOWN } from './load';
import { OfflineLoad } from './offline-load';

describe('Load', () => {
  let global: GlobalProvider;
  let messages: Messages;
  const alert = vi.fn();
  // Each run takes the next reply from the queue. A run after the last one would get undefined,
  // which counts as no data.
  const loadOf = (...replies: unknown[]) =>
    TestBed.runInInjectionContext(
      () => new Load(() => Promise.resolve(replies.shift()), 'we are unable to load the News List, please try again'),
    );

  beforeEach(() => {
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    // `mockReset` returns the mock itself and forgets earlier calls, so each test counts its
    // alerts from zero.
    messages.showError = alert.mockReset();
  });

  // Only a failure without words, while online, raises an alert. The service's own words and the
  // lost network appear in the status alone.
  it.each([
    { reply: new RequestFailure(), online: true, status: 'Unknown Error', alerts: 1 },
    { reply: new RequestFailure(), online: false, status: 'No Network Connection', alerts: 0 },
    { reply: new RequestFailure('Please Login'), online: true, status: 'Please Login', alerts: 0 },
    { reply: undefined, online: true, status: 'No Data', alerts: 0 },
    { reply: [], online: true, status: 'No Data', alerts: 0 },
    { reply: ['news'], online: true, status: undefined, alerts: 0 },
  ])('tells $status for $reply while online is $online', async ({ reply, online, status, alerts }) => {
    global.isNetworkConnected.set(online);
    const load = loadOf(reply);
    await load.run();
    expect(load.status()?.reason).toBe(status);
    expect(load.loading()).toBe(false);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });

  it('keeps what is on screen when a later run fails, and takes it away when the service has nothing left', async () => {
    const load = loadOf(['news'], new RequestFailure(), undefined);
    await load.run();
    await load.run();
    expect(load.value()).toEqual(['news']);
    expect(load.status()).toBeUndefined();
    await load.run();
    expect(load.value()).toBeUndefined();
  });

  it('drops the reply that a newer run has overtaken', async () => {
    // Holds the resolver of each request in the order of asking, so `answers[1]` belongs to the
    // second run.
    const answers: ((reply: string[]) => void)[] = [];
    const load = TestBed.runInInjectionContext(
      () => new Load(() => new Promise<string[]>((resolve) => answers.push(resolve))),
    );
    // All three runs start before any answer. The two overtaken ones must still settle with false,
    // or `Promise.all` would wait forever for the first.
    const runs = [load.run(), load.run(), load.run()];
    answers[2]!(['new']);
    answers[1]!(['old']);
    // The first request is never answered.
    expect(await Promise.all(runs)).toEqual([false, false, true]);
    expect(load.value()).toEqual(['new']);
  });

  it('asks again when something changes that it asked with, and shows nothing until the answer comes', async () => {
    const series = signal<number | undefined>(undefined);
    const answers: ((reply: string[]) => void)[] = [];
    const ask = vi.fn<(series: number) => Promise<string[]>>(() => new Promise((resolve) => answers.push(resolve)));
    const load = TestBed.runInInjectionContext(() =>
      new Load(() => {
        // The signal is read inside the request function, so `follow` can notice its changes.
        // Undefined means that there is nothing to ask for yet.
        const asked = series();
        return asked === undefined ? undefined : ask(asked);
      }).follow(),
    );
    const change = async (next: number) => {
      series.set(next);
      // The tick runs the effect that asks again, and the await lets pending promise callbacks run
      // before the test goes on.
      TestBed.tick();
      await Promise.resolve();
    };
    TestBed.tick();
    expect(ask).not.toHaveBeenCalled();
    await change(702);
    // The undefined series made no request, so index 0 is the one for 702.
    answers[0]!(['Spring']);
    await vi.waitFor(() => expect(load.value()).toEqual(['Spring']));
    await change(703);
    // The rows of 702 belong to another series, so they go at once, unlike the rows that a
    // repeated run keeps.
    expect(load.value()).toBeUndefined();
    await change(704);
    // 704 is answered before 703, so 'Cup' comes too late and must not replace 'Summer'.
    answers[2]!(['Summer']);
    answers[1]!(['Cup']);
    await vi.waitFor(() => expect(load.value()).toEqual(['Summer']));
    expect(ask.mock.calls).toEqual([[702], [703], [704]]);
  });

  it('takes a reply that it cannot read for a failure', async () => {
    // Keeps the expected error out of the test output while still counting it.
    const logged = vi.spyOn(console, 'error').mockReturnValue();
    const load = TestBed.runInInjectionContext(() => new Load(() => Promise.reject(new TypeError('no rows'))));
    await load.run();
    expect([load.status(), load.loading()]).toEqual([UNKNOWN, false]);
    expect(logged).toHaveBeenCalledOnce();
  });

  it('stays silent when its page was left', async () => {
    const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const load = runInInjectionContext(page, () => new Load(() => Promise.resolve(new RequestFailure()), 'no news'));
    const run = load.run();
    // The injector is destroyed while the request is under way, so the failure arrives after the
    // page has gone.
    page.destroy();
    await run;
    expect(alert).not.toHaveBeenCalled();
  });

  it('keeps the rows while nothing gets through, and asks at once when the network is back', async () => {
    const load = loadOf(['news'], new RequestFailure('', 0), ['late news']);
    await load.run();
    await load.run();
    expect([load.value(), load.stale()]).toEqual([['news'], OFFLINE]);
    expect(alert).not.toHaveBeenCalled();
    // The signal was true all along. It has to turn false, with a tick between, or setting it to
    // true would change nothing and trigger no new request.
    global.isNetworkConnected.set(false);
    TestBed.tick();
    global.isNetworkConnected.set(true);
    TestBed.tick();
    // Nobody calls `run` here: the load itself fetches the third reply.
    await vi.waitFor(() => expect(load.value()).toEqual(['late news']));
  });

  it('shows the copy on the device while the service lets people wait', async () => {
    vi.useFakeTimers();
    let stored: string[] | undefined = ['match'];
    // Reads and writes share `stored`, so the test can see at the end what is left on the device.
    const copy = {
      read: () => Promise.resolve(stored),
      write: (matches?: string[]) => Promise.resolve((stored = matches)),
    };
    let answer!: (reply: string[]) => void;
    const ask = () => new Promise<string[]>((resolve) => (answer = resolve));
    const load = TestBed.runInInjectionContext(() => new OfflineLoad(ask, () => copy, ''));
    const run = load.run();
    // After 7 seconds the copy is still held back; after 9 in total it is shown, while loading
    // goes on.
    await vi.advanceTimersByTimeAsync(7000);
    expect(load.value()).toBeUndefined();
    await vi.advanceTimersByTimeAsync(2000);
    expect([load.value(), load.loading()]).toEqual([['match'], true]);
    answer(['match', 'new match']);
    await run;
    expect(load.value()).toEqual(['match', 'new match']);

    // Both matches are over. Without a network they mustn't come back.
    const last = load.run();
    // `answer` is replaced with every request. This reaches the second one only because `run` asks
    // before it returns; otherwise the old resolver would be called and `last` would never settle.
    answer([]);
    await last;
    // The empty list has wiped the copy instead of leaving the finished matches there.
    expect(stored).toBeUndefined();
    vi.useRealTimers();
  });

  it('never stores an answer over what was deleted after it', async () => {
    vi.useFakeTimers();
    const write = vi.fn(() => Promise.resolve());
    const copy = { read: () => Promise.resolve(undefined), write };
    const ask = () => Promise.resolve(['series', 'deleted series']);
    const load = TestBed.runInInjectionContext(() => new KeptLoad(ask, () => copy));
    await load.run();
    // The write waits 1000 ms after the answer, so 2000 ms is enough for it to happen.
    await vi.advanceTimersByTimeAsync(2000);
    expect(write).toHaveBeenCalledOnce();
    await load.run();
    // The second answer's write is still waiting here. `set` cancels it, so the count stays at one
    // and the deleted series isn't stored again.
    load.set(['series']);
    await vi.advanceTimersByTimeAsync(2000);
    expect(write).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });
});
