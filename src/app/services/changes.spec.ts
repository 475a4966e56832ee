/*
 * Exercises `Changes.make` with the alert, the toast and the question replaced by recorders, so
 * that `told` holds their words in the order in which the user would see them. The table covers
 * the question, refusals and failures. The later tests end the session, and a mocked `Pages.ask`
 * plays the sign-in.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../navigation/messages';
import { Pages } from '../navigation/pages';
import { type Delivered, RequestFailure } from '../records/given';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';
import { Changes } from './changes';

const ENDED = new RequestFailure('Please Login');

describe('A change at the service', () => {
  const words = { sure: 'Sure?', done: 'Gone', failed: 'we are unable to' };
  let told: string[];
  let yes: boolean;
  const change = (request: () => Promise<Delivered<unknown>>) => TestBed.inject(Changes).make('Delete', request, words);

  beforeEach(() => {
    const messages = TestBed.inject(Messages);
    [told, yes] = [[], true];
    messages.showToast = (message) => told.push(message);
    messages.showError = (title, message) => told.push(`${title}: ${message}`);
    // `push` returns the new length, which is above 0, so the answer is simply `yes`.
    messages.confirm = (title, message) => Promise.resolve(told.push(`${title}: ${message}`) > 0 && yes);
  });

  it.each<[string, { yes?: boolean; reply?: Delivered<unknown>; offline?: boolean; tells: string[]; made?: boolean }]>([
    ['is not made without a yes', { yes: false, tells: [] }],
    ['tells that it was made', { reply: true, tells: ['Gone'], made: true }],
    [
      'tells why the service refuses it',
      { reply: new RequestFailure('In use'), tells: ['Delete: Oops!!! Error: In use'] },
    ],
    ['tells of a failure', { reply: new RequestFailure(), tells: ['Oops!!!: we are unable to'] }],
    [
      'tells of a lost network',
      { reply: new RequestFailure('', 0), offline: true, tells: ['Oops!!!: No Network Connection, please try again'] },
    ],
  ])('%s', async (_, { yes: isSure = true, reply, offline = false, tells, made = false }) => {
    // `tell` picks the offline words by the global state, not by the status 0 in the reply.
    TestBed.inject(GlobalProvider).isNetworkConnected.set(!offline);
    yes = isSure;
    const request = vi.fn(() => Promise.resolve(reply));
    expect(!!(await change(request))).toBe(made);
    expect(told).toEqual(['Delete: Sure?', ...tells]);
    expect(request).toHaveBeenCalledTimes(yes ? 1 : 0);
  });

  it.each([
    ['goes out again once its user has signed in anew', 7, 'new', 2, true],
    ['waits on the page when somebody else signs in', 8, 'new', 1, false],
    ['is told of when the new session may not make it either', 7, 'never', 2, false],
  ])('refused to an ended session %s', async (_, userId, good, times, made) => {
    const { user } = TestBed.inject(AuthProvider);
    user.set({ userId: 7, token: 'old' });
    const pages = TestBed.inject(Pages);
    pages.isInFront = () => false;
    // Delivers undefined in each case, so only the user that it leaves behind decides: with 7, the
    // same as before, the request goes out again; with 8 it doesn't.
    vi.spyOn(pages, 'ask').mockImplementation(() => {
      user.set({ userId, token: 'new' });
      return Promise.resolve(undefined);
    });
    // Reads the token at each call. With `new` the second call succeeds; with `never` it is
    // refused again, and no third one follows.
    const request = vi.fn(() => Promise.resolve(user().token === good ? true : ENDED));
    expect(!!(await change(request))).toBe(made);
    expect(request).toHaveBeenCalledTimes(times);
    expect(told[1]).toContain('Your Session expired!');
  });

  it('that no form holds is offered again when its user has left the sign-in', async () => {
    const { user } = TestBed.inject(AuthProvider);
    user.set({ userId: 7, token: 'old' });
    const pages = TestBed.inject(Pages);
    pages.isInFront = () => false;
    const signIn = vi.spyOn(pages, 'ask').mockResolvedValue(undefined);
    // The first sign-in leaves the old token, so `make` offers another try, and `yes` accepts it.
    // That try is refused too, but the second sign-in brings the new token, and the request
    // succeeds.
    signIn.mockResolvedValueOnce(undefined).mockImplementationOnce(() => {
      user.set({ userId: 7, token: 'new' });
      return Promise.resolve(undefined);
    });
    const request = () => Promise.resolve(user().token === 'new' ? true : ENDED);
    expect(await TestBed.inject(Changes).make('Upload', request, { retry: true })).toBe(true);
    // No `sure` was given, so the offer to try again comes second, after the words about the ended
    // session.
    expect(told[1]).toBe('Upload: Oops!!! Error: Please Login');
  });
});
