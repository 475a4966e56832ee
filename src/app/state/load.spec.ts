import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { GlobalProvider } from './global-provider';
import { Load } from './load';

describe('Load', () => {
  let global: GlobalProvider;
  const alert = vi.fn();
  const loadOf = (...replies: unknown[]) =>
    TestBed.runInInjectionContext(
      () => new Load(() => Promise.resolve(replies.shift()), 'we are unable to load the News List, please try again'),
    );

  beforeEach(() => {
    global = TestBed.inject(GlobalProvider);
    global.showError = alert.mockReset();
  });

  it.each([
    { reply: 'error', online: true, status: 'Unknown Error', alerts: 1 },
    { reply: 'error', online: false, status: 'No Network Connection', alerts: 0 },
    { reply: false, online: true, status: 'No Data', alerts: 0 },
    { reply: {}, online: true, status: 'No Data', alerts: 0 },
    { reply: ['news'], online: true, status: undefined, alerts: 0 },
  ])('tells $status for $reply while online is $online', async ({ reply, online, status, alerts }) => {
    global.isNetworkConnected.set(online);
    const load = loadOf(reply);
    await load.run();
    expect(load.status()).toBe(status);
    expect(load.loading()).toBe(false);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });

  it('keeps what is on screen when a later run fails, and takes it away when the service has nothing left', async () => {
    const load = loadOf(['news'], 'error', false);
    await load.run();
    await load.run();
    expect(load.value()).toEqual(['news']);
    expect(load.status()).toBeUndefined();
    await load.run();
    expect(load.value()).toBeUndefined();
  });

  it('drops the reply that a newer run has overtaken', async () => {
    const answers: ((reply: string[]) => void)[] = [];
    const load = TestBed.runInInjectionContext(
      () => new Load(() => new Promise<string[]>((resolve) => answers.push(resolve))),
    );
    const runs = [load.run(), load.run()];
    answers[1]!(['new']);
    answers[0]!(['old']);
    expect(await Promise.all(runs)).toEqual([false, true]);
    expect(load.value()).toEqual(['new']);
  });
});
