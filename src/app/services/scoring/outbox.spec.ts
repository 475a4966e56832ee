/*
 * Checks on fake timers that a rejected attempt reaches the caller of `send` and still leaves a
 * retry scheduled.
 */
import { TestBed } from '@angular/core/testing';
import { Outbox } from './outbox';

describe('an outbox', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('tries again after a reply that nobody could read', async () => {
    const sendOnce = vi.fn().mockRejectedValueOnce(new TypeError('unreadable')).mockResolvedValue(undefined);
    // True after one call, so the failed attempt sets its timer; false after two, so no further
    // retry follows.
    const hasRest = () => sendOnce.mock.calls.length < 2;
    const outbox = TestBed.runInInjectionContext(() => new Outbox({ hasRest, sendOnce }));
    outbox.isOpen = true;
    await expect(outbox.send()).rejects.toThrow('unreadable');
    await vi.advanceTimersByTimeAsync(10_000);
    expect(sendOnce).toHaveBeenCalledTimes(2);
  });
});
