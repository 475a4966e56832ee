/*
 * Runs ScoredSession against a service and a device storage that both live in memory, with a faked
 * clock. The service's balls are in `kept`, the device's texts in `texts`, and every message or
 * question shown to the coach is added to `told`. A new start of the app throws away timers and
 * injected objects but leaves `kept` and `texts`, so a test can see what survives. Replies come
 * only when the clock is moved, so each test acts, calls `later`, and then compares what the
 * screen shows with what the service holds.
 */
import { TestBed } from '@angular/core/testing';
import type { PracticeBallRecord } from '../../../cricket/practice-balls';
import { addBatsman, addBowler } from '../../../cricket/practice-book';
import type { Shelf } from '../../../device/shelf';
import { SHELF } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { RequestFailure } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { LeftSessions } from './left-sessions';
import { ScoredSession } from './scored-session';

const [ADA, CAL] = [7, 21];

describe('a practice session on a slow line', () => {
  /** In milliseconds: how long the service takes for each reply. */
  let delay: number;
  // The work is done when the timer fires, not when the request is made. A change of `trouble`
  // therefore also affects requests that are still on their way.
  const slowly = <Reply>(work: () => Reply) =>
    new Promise<Reply>((resolve) => setTimeout(() => resolve(work()), delay));
  let kept: PracticeBallRecord[];
  /** What goes wrong with the next requests. */
  let trouble: 'offline' | 'no ids' | 'session ended' | 'deletes nothing' | undefined;
  let isOver: boolean;
  const texts = new Map<string, string>();
  const told: string[] = [];
  // The async variant also lets promises settle between timers, which chains of requests need:
  // each one starts only after the reply before it.
  const later = (seconds: number) => vi.advanceTimersByTimeAsync(1000 * seconds);
  const shown = (session: ScoredSession) =>
    session.book().balls.map(({ ballType, comment }) => `${ballType}${comment}`);

  const shelf: Shelf = {
    read: (key) => Promise.resolve(texts.get(key)),
    keys: () => Promise.resolve([...texts.keys()]),
    // Reads and writes in one synchronous step, so two changes of one key can't overlap. An
    // undefined result removes the key, which is why `texts.size` tells how many entries are left.
    change: (key, change) => {
      const text = change(texts.get(key));
      if (text === undefined) texts.delete(key);
      else texts.set(key, text);
      return Promise.resolve();
    },
  };
  const answer = <Reply>(work: () => Reply) =>
    slowly(() => {
      // In both kinds of failure `work` isn't run, so `kept` stays as it was.
      if (trouble === 'offline') return new RequestFailure('', 0);
      return trouble === 'session ended' ? new RequestFailure('Please Login') : work();
    });
  const service = {
    getPracticeSessionMatch: () => answer(() => ({ playerMap: { 7: 'Ada', 21: 'Cal' } })),
    getPracticeSessionBalls: () => answer(() => [...kept]),
    setBallsData: (balls: PracticeBallRecord[]) =>
      answer(() => {
        // One zero for each ball and nothing stored: the request succeeds, but no ball has got an
        // id, so all of them must stay unsaved.
        if (trouble === 'no ids') return balls.map(() => 0);
        // A ball that is sent again, for example with a comment, replaces the one with the same
        // `clientId` instead of being counted twice. It moves to the end of the list.
        kept = [...kept.filter(({ clientId }) => !balls.some((ball) => ball.clientId === clientId)), ...balls];
        return balls.map(({ clientId }) => clientId);
      }),
    deleteBallsDataList: (ids: string) =>
      answer(() => {
        if (trouble === 'deletes nothing') return new RequestFailure('', 500);
        // The ids arrive as one text such as "12,13", so each `clientId` is compared as text too.
        kept = kept.filter(({ clientId }) => !ids.split(',').includes(`${clientId}`));
        return true;
      }),
    endPracticeSession: () => answer(() => (isOver = true)),
  };

  /** Opens the session as a page does, on another screen or after a new start of the app. */
  async function open(): Promise<ScoredSession> {
    const session = TestBed.runInInjectionContext(() => new ScoredSession());
    // Loading and the clock have to run together: awaiting `load` first would never end, as
    // nothing would move the timers. Two replies of 600 ms, one after the other, fit into the 5
    // seconds.
    await Promise.all([session.load(15), later(5)]);
    return session;
  }
  function startApp() {
    // Drops the replies and retries of the earlier run, which would otherwise go on working beside
    // the new one.
    vi.clearAllTimers();
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchProvider, useValue: service },
        { provide: SHELF, useValue: shelf },
      ],
    });
    const messages = TestBed.inject(Messages);
    messages.showToast = (message) => void told.push(message);
    messages.showError = (title, message) => void told.push(`${title}: ${message}`);
    // `push` returns the new length, which is at least 1, so every question is answered with yes
    // and is also recorded.
    messages.confirm = (_, question) => Promise.resolve(!!told.push(question));
    messages.presentLoadingAfter = () => () => undefined;
  }

  let session: ScoredSession;
  beforeEach(async () => {
    vi.useFakeTimers({ now: new Date('2027-01-02T18:00') });
    texts.clear();
    // Setting `told.length` to 0 empties the array, which is a constant and can't be replaced.
    [delay, kept, trouble, isOver, told.length] = [600, [], undefined, false, 0];
    startApp();
    session = await open();
    // `enter` changes only the book. Nothing is stored or sent until a ball is added.
    session.enter((book) => addBowler(addBatsman(book, ADA), CAL));
  });
  afterEach(() => vi.useRealTimers());

  it('takes one ball back for two quick taps, and it stays away', async () => {
    for (const ballType of ['shot', 'dot', 'wide'] as const) session.add({ ballType });
    // The first call sets `isUndoing` before it waits, so the second returns at once. Only the
    // wide goes, and the comment then belongs to the dot ball.
    void session.undo();
    void session.undo();
    session.comment('Beaten');
    await later(10);
    expect(shown(session)).toEqual(['shot', 'dotBeaten']);
    expect(kept.map(({ comment }) => comment)).toEqual(['', 'Beaten']);
  });

  it.each(['offline', 'no ids', 'session ended'] as const)(
    'keeps each ball and sends it by itself when the service takes it again (%s)',
    async (what) => {
      session.add({ ballType: 'shot' });
      await later(5);
      trouble = what;
      session.add({ ballType: 'dot' });
      session.add({ ballType: 'wicket' });
      void session.undo();
      await later(60);
      // Only the dot is unsaved: the wicket was undone and is no longer in the book. The single
      // toast is that of the first ball.
      expect([session.unsaved(), kept.length, told]).toEqual([1, 1, ['Ball Saved']]);
      expect(session.refusals() > 0).toBe(what === 'session ended');

      // The phone is turned off, and the app is opened again.
      startApp();
      // Without a network the balls and the names can only come from the device's copy. This
      // session isn't opened again below, so it has to send the dot by itself.
      if (what === 'offline') {
        session = await open();
        expect([shown(session), session.nameOf(ADA)]).toEqual([['shot', 'dot'], 'Ada']);
      }
      trouble = undefined;
      if (what !== 'offline') session = await open();
      await later(15);
      expect([shown(session), session.unsaved()]).toEqual([['shot', 'dot'], 0]);
      expect(kept.map(({ ballType }) => ballType)).toEqual(['shot', 'dot']);
    },
  );

  it('is open again soon though the service takes long, and then has the balls of another phone too', async () => {
    session.add({ ballType: 'shot' });
    await later(5);
    // The `clientId` differs by one, so this is another ball and not a new form of the first.
    kept.push({ ...kept[0]!, ballType: 'wide', clientId: kept[0]!.clientId + 1 });
    startApp();
    delay = 20_000;
    session = TestBed.runInInjectionContext(() => new ScoredSession());
    const loading = session.load(15);
    await later(9);
    // Only 9 seconds have passed and the first reply takes 20, so the shot comes from the device.
    // Players and balls take 40 seconds together, which the next minute covers.
    expect([await loading, shown(session)]).toEqual([true, ['shot']]);
    await later(60);
    expect(shown(session)).toEqual(['shot', 'wide']);
  });

  it('sends what an earlier run of the app has left, though nobody opens the session again', async () => {
    trouble = 'offline';
    session.add({ ballType: 'shot' });
    await later(5);
    startApp();
    trouble = undefined;
    // The copy's key contains the club with which the session was opened, so sending must not
    // depend on the current club.
    TestBed.inject(GlobalProvider).curClubId.set(9120); // The coach looks at another club now.
    const left = TestBed.inject(LeftSessions);
    // A copy with an unsent ball has to outlast this call, or there would be nothing to send
    // below.
    await left.forget();
    void left.send();
    await later(5);
    expect([kept.length, texts.size]).toEqual([1, 1]);

    // The names of the players stay for the rest of the day, or until the coach signs out.
    await left.send();
    expect(texts.size).toBe(1);
    vi.setSystemTime(new Date('2027-01-03T08:00'));
    await left.send();
    expect(texts.size).toBe(0);
    session = await open();
    expect(texts.size).toBe(1);
    await left.forget();
    expect(texts.size).toBe(0);

    // Another coach signs in on this phone.
    const { user } = TestBed.inject(AuthProvider);
    user.set({ userId: 6 });
    session = await open();
    // Runs the effects that wait for the changed user signal.
    TestBed.tick();
    await later(1);
    expect(texts.size).toBe(1);
    user.set({ userId: 8 });
    TestBed.tick();
    await later(1);
    expect(texts.size).toBe(0);
  });

  it('takes back the last ball of the session, also where another screen has scored it', async () => {
    session.add({ ballType: 'shot' });
    await later(5);
    const second = await open();
    second.add({ ballType: 'dot' });
    await later(5);
    trouble = 'offline';
    second.add({ ballType: 'wide' });
    // Called by hand, as the session was made with `new`. With the wide unsent it doesn't let go
    // of the session.
    second.ngOnDestroy();

    // "Back" leads to the first screen, which reads the session again.
    void session.renew();
    await later(1);
    // The service is still offline and has never had the wide, so the first screen must have taken
    // it over on the device.
    expect(shown(session)).toEqual(['shot', 'dot', 'wide']);
    trouble = undefined;
    void session.undo();
    await later(15);
    expect([shown(session), kept.length]).toEqual([['shot', 'dot'], 2]);
  });

  it('ends when every ball is saved, and says what became of it and of an undone one', async () => {
    trouble = 'no ids';
    session.add({ ballType: 'shot' });
    await later(2);
    // `isOver` and `told` are read only after the end and the clock are both through.
    const end = () => Promise.all([session.end(), later(5)]).then(([isEnded]) => [isEnded, isOver, told.at(-1)]);
    expect(await end()).toEqual([false, false, expect.stringContaining('Some balls are not saved yet')]);
    trouble = undefined;
    session.add({ ballType: 'dot' });
    await later(5);
    trouble = 'deletes nothing';
    void session.undo();
    expect(await end()).toEqual([true, true, 'Session Ended']);
    // The undone ball is no longer in the book, so it doesn't block the end. It only changes the
    // question, which is the message before the last, and the service still has both balls.
    expect([kept.length, texts.size, told.at(-2)]).toEqual([2, 0, expect.stringContaining('may still count')]);
  });
});
