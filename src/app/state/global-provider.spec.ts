/*
 * Runs one change at the service per table row, with a faked request and a confirmation answered
 * by the row. The replaced message methods all write to one list, so the wording and the order of
 * question and outcome are checked together.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../navigation/messages';
import type { ChangeReply } from '../records/given';
import { GlobalProvider } from './global-provider';

describe('A change at the service', () => {
  const words = { sure: 'Sure?', done: 'Gone', failed: 'we are unable to' };

  // A row names only what differs from the defaults: a yes, an empty reply, a working network and
  // a change that isn't made.
  it.each<[string, { yes?: boolean; reply?: ChangeReply; offline?: boolean; tells: string[]; made?: boolean }]>([
    ['is not made without a yes', { yes: false, tells: ['Delete: Sure?'] }],
    ['tells that it was made', { reply: { STATUS: 'SUCCESS' }, tells: ['Delete: Sure?', 'Gone'], made: true }],
    [
      'tells why the service refuses it',
      { reply: { STATUS: 'FAILURE', MESSAGE: 'In use' }, tells: ['Delete: Sure?', 'Delete: Oops!!! Error: In use'] },
    ],
    ['tells of a failure', { reply: {}, tells: ['Delete: Sure?', 'Oops!!!: we are unable to'] }],
    [
      'tells of a lost network',
      {
        reply: 'error',
        offline: true,
        tells: ['Delete: Sure?', 'Oops!!!: No Network Connection, please try again'],
      },
    ],
  ])('%s', async (_, { yes = true, reply = {}, offline = false, tells, made = false }) => {
    const global = TestBed.inject(GlobalProvider);
    const messages = TestBed.inject(Messages);
    const told: string[] = [];
    global.isNetworkConnected.set(!offline);
    messages.showToast = (message) => told.push(message);
    messages.showError = (title, message) => told.push(`${title}: ${message}`);
    // `push` returns the new length, which is at least 1, so the promise delivers `yes` once the
    // question is noted.
    messages.confirm = (title, message) => Promise.resolve(told.push(`${title}: ${message}`) > 0 && yes);
    const request = vi.fn(() => Promise.resolve(reply));
    expect(await global.change('Delete', request, words)).toBe(made);
    expect(told).toEqual(tells);
    // Without a yes, nothing may be sent.
    expect(request).toHaveBeenCalledTimes(yes ? 1 : 0);
  });
});
