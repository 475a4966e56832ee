/*
 * Tests a match being scored, from the scorer's taps to the balls at the service, through network
 * failures, restarts and second phones. `tap` enters balls into the book of `live`; its requests
 * reach a `PretendService` by way of a proxy, and its storage is a map in `Phone`, so that a new
 * start of the same phone finds what the last one wrote. Storage takes 5 ms and a request through
 * `answer` 600 ms of fake time. Nothing of that finishes unless a test moves the clock with
 * `later`, and the moment of a kill decides what has arrived.
 */
import { TestBed } from '@angular/core/testing';
import type { BallRecord } from '../../cricket/ball-record';
import { commentBall } from '../../cricket/comments';
import { replaceBowler } from '../../cricket/corrections';
import { chooseBatsman, chooseBowler, swapBatsmen } from '../../cricket/players';
import { readBalls, type StoredBall } from '../../cricket/saving';
import { leaveInnings, type Scorebook, startInnings } from '../../cricket/scorebook';
import { A, B, score, X, Y } from '../../cricket/scoring.testing';
import type { Shelf } from '../../device/shelf';
import { SHELF } from '../../device/store';
import { Messages } from '../../navigation/messages';
import { RequestFailure } from '../../records/given';
import type { Id } from '../../records/ids';
import { nameOf } from '../../records/players';
import type {
  LiveMatchInfoRecord,
  LiveMatchUpdate,
  NewPlayerRecord,
  ScoringMatchRecord,
  TypedInRecord,
} from '../../records/scoring';
import { GlobalProvider } from '../../state/global-provider';
import { MatchProvider } from '../match-provider';
import { BallSender } from './ball-sender';
import { LeftMatches } from './left-matches';
import { LiveMatch } from './live-match';
import { type MatchChange, typedIn, withChange } from './match-changes';
import { MatchKit } from './match-kit';
import { StoredMatches } from './stored-matches';

const TEAMS = { teamOneName: 'Kites', teamTwoName: 'Mill Lane' };
const MATCH = { matchID: 7, seriesType: 'Twenty20', date: '1/2/2027', ...TEAMS } as ScoringMatchRecord;
/**
 * Ids count up from `first`, names from 0: `names(1)` has the ids 1 to 11 with 1 as 'Player 0',
 * and `names(21)` the ids 21 to 31. The two sides share names but no ids.
 */
const names = (first: number) => Object.fromEntries(Array.from({ length: 11 }, (_, i) => [first + i, `Player ${i}`]));
const INFO = {
  ...{
    teamOne: 1,
    teamOneName: 'Kites',
    teamTwo: 2,
    teamTwoName: 'Mill Lane',
    players1: names(1),
    players2: names(21),
  },
  ...{ overs: 20, isFollowon: false, isDls: false, t2Target: 0, t2RevisedOvers: 0 },
};

/**
 * 'request lost' and 'offline' both fail before the service does anything. After 'reply lost' the
 * service has done the work, though the phone sees the same failure. The others are refusals or
 * partial work, and affect just the requests that look for them.
 */
type Trouble =
  'offline' | 'request lost' | 'reply lost' | 'session ended' | 'saves half' | 'deletes nothing' | 'somebody else';

/** Keeps each ball once, by its `clientId`, in the order in which the balls arrive. */
class PretendService {
  balls: StoredBall[] = [];
  info: LiveMatchInfoRecord = INFO;
  isEnded = false;
  /**
   * The `clientId`s of each post of balls, noted before the answer, so that failed posts count,
   * too.
   */
  posts: number[][] = [];
  /** What goes wrong with the next requests; the last entry holds for all later ones. */
  troubles: (Trouble | undefined)[] = [undefined];
  /**
   * Requests that are waiting in `answer` at this moment.
   */
  private underWay = 0;

  readonly provider = {
    getLiveScoringTeamsData: () => this.answer(() => this.info),
    // Bypasses `answer`: it takes no time, can't fail, and uses up no entry of `troubles`.
    getScoringMatches: () => Promise.resolve({ myMatches: [{ matchID: 7, isMatchComplete: this.isEnded }] }),
    getSetupLiveScoringTeams: () => this.answer(() => undefined),
    setMatchData: (update: LiveMatchUpdate) =>
      this.answer((trouble) => {
        if (trouble === 'session ended') return new RequestFailure('Invalid token');
        if (trouble === 'somebody else') return new RequestFailure('Only a scorer can do this.');
        // An update with `players1` brings the complete lists of players; any other is a change to
        // single fields.
        this.info = 'players1' in update ? this.withPlayers(update) : withChange(this.info, update as MatchChange);
        return true;
      }),
    // A copy, so that the app's book and the service share no ball objects. It shows the balls as
    // they are in the middle of the request.
    getBallsData: () => this.answer(() => structuredClone(this.balls)),
    setBallsData: (balls: BallRecord[]) => {
      this.posts.push(balls.map(({ clientId }) => clientId));
      return this.answer((trouble) => {
        if (trouble === 'session ended') return new RequestFailure('Please Login');
        // With 'saves half', balls at odd places get the id 0 and aren't stored: of three balls,
        // the first and the third are saved.
        return balls.map((ball, index) => (trouble === 'saves half' && index % 2 ? 0 : this.save(ball)));
      });
    },
    deleteBallsDataList: (ids: string) =>
      this.answer((trouble) => {
        if (trouble === 'deletes nothing') return new RequestFailure('The match is closed.');
        if (trouble === 'session ended') return new RequestFailure('Please Login');
        if (trouble === 'somebody else') return new RequestFailure('Only a scorer can do this.');
        // An id that the service doesn't know matches nothing, and the reply is still true.
        this.balls = this.balls.filter(({ clientId }) => !ids.split(',').includes(`${clientId}`));
        return true;
      }),
  };

  /** The players who are sent replace all of before. Those who were typed in get ids, and lose blanks in their names. */
  private withPlayers(update: Extract<LiveMatchUpdate, { players1: unknown }>): LiveMatchInfoRecord {
    // Names are looked up in both sides, since the toss may have made `players1` of what was
    // `players2`.
    const known: Record<string, string> = { ...this.info.players1, ...this.info.players2 };
    // A typed-in player gets 98 plus the last digit of the temporary id: 1,800,000,000,001 becomes
    // 99. Tests can therefore tell beforehand which id a latecomer will have. An id that neither
    // side knows becomes 'Squad Player'.
    const side = (ids: readonly Id[], typedIn: readonly TypedInRecord[] = []) =>
      Object.fromEntries([
        ...ids.map((id) => [id, known[id] ?? 'Squad Player']),
        ...(typedIn as NewPlayerRecord[]).map((player) => [98 + (player.newPlayerId % 10), nameOf(player).trim()]),
      ]) as Record<string, string>;
    const { players1, players2, newPlayers1, newPlayers2 } = update;
    return { ...this.info, players1: side(players1, newPlayers1), players2: side(players2, newPlayers2) };
  }

  save(ball: BallRecord): number {
    // A ball with a known `clientId` is replaced at its old place, so sending it twice doesn't
    // double it. Any other goes to the end.
    const known = this.balls.findIndex(({ clientId }) => clientId === ball.clientId);
    // The `ballId` comes from the last six digits of the `clientId`, so a ball that is sent again
    // keeps the id it had.
    const saved = { ...ball, ballId: ball.clientId % 1_000_000, isSaved: true };
    this.balls[known < 0 ? this.balls.length : known] = saved;
    return saved.ballId;
  }

  private async answer<T>(work: (trouble?: Trouble) => T): Promise<T | RequestFailure> {
    const failure = new RequestFailure('', 0);
    // Taken when the request starts, not when it is answered. With [undefined, 'offline'] the
    // first request works and all later ones fail, because the last entry is never removed.
    const trouble = this.troubles.length > 1 ? this.troubles.shift() : this.troubles[0];
    // At most two requests may be under way together; a third one fails here.
    expect(++this.underWay).toBeLessThan(3);
    // The service acts 300 ms after the request, and its reply needs 300 ms more. Whatever a test
    // does between 0.3 and 0.6 seconds happens after the service has acted, but before the phone
    // knows it.
    await new Promise((resolve) => setTimeout(resolve, 300));
    const reply = trouble === 'offline' || trouble === 'request lost' ? failure : work(trouble);
    await new Promise((resolve) => setTimeout(resolve, 300));
    this.underWay--;
    return trouble === 'reply lost' ? failure : reply;
  }
}

/** The phone's storage, which stays when the app is killed. */
class Phone {
  readonly texts = new Map<string, string>();
  /**
   * While true, a change to a key stores no new text and its promise rejects, as on a full device.
   * Old texts stay readable.
   */
  isFull = false;
  /**
   * The number of the present run of the app. Whatever belongs to a lower number is dead.
   */
  private runs = 0;

  start(service: PretendService, yes = true): Promise<{ live: LiveMatch; asked: boolean; isOpen: boolean }> {
    this.use(service);
    return this.open(TestBed.inject(LiveMatch), yes);
  }

  use(service: PretendService): void {
    const run = ++this.runs;
    // The work is done after 5 ms, and only if the app hasn't been started anew in between. A
    // write asked for 3 ms before a kill is therefore never made, and its promise stays open for
    // good, as nobody is left to hear of it.
    const alive = <T>(work: () => T) =>
      new Promise<T>((resolve) => setTimeout(() => run === this.runs && resolve(work()), 5));
    const shelf: Shelf = {
      read: (key) => alive(() => this.texts.get(key)),
      keys: () => alive(() => [...this.texts.keys()]),
      change: (key, change) =>
        alive(() => {
          // Reading and writing are one step without a wait between them, so two changes to one
          // key can't overwrite each other.
          const text = change(this.texts.get(key));
          if (text === undefined) this.texts.delete(key);
          else if (!this.isFull) this.texts.set(key, text);
          return this.isFull;
        }).then((isFull) => (isFull ? Promise.reject(new Error('No space left on device')) : undefined)),
    };
    // After the app is killed, it makes no more requests. Each one names the club of the match, as its last parameter.
    const network = new Proxy(service.provider, {
      get: (provider, name) => {
        const request = Reflect.get(provider, name) as ((...sent: unknown[]) => unknown) | undefined;
        const send = (...sent: unknown[]) => {
          // A promise that never settles, as a failure would let the dead app go on working.
          if (run !== this.runs) return new Promise(() => undefined);
          // Checked for every request through the proxy, also after the scorer has gone to another
          // club, so that no ball is sent under the wrong one.
          expect(sent.at(-1)).toBe(8936);
          return request!(...sent);
        };
        return request && send;
      },
    });
    // A new testing module makes all services anew, so nothing that the last run held in them is
    // there after the start.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [LiveMatch, { provide: SHELF, useValue: shelf }, { provide: MatchProvider, useValue: network }],
    });
    TestBed.inject(Messages).showToast = () => undefined;
  }

  async open(live: LiveMatch, yes = true) {
    let asked = false;
    // Not awaited yet: the opening waits for storage and network, which need the clock that the
    // next step moves. Awaiting it here would never end.
    const opening = live.open(MATCH, () => {
      asked = true;
      return Promise.resolve(yes);
    });
    await vi.advanceTimersByTimeAsync(5000);
    // `asked` tells whether the app has put its question about unsent balls to the scorer; `yes`
    // was the answer if it did.
    return { live, isOpen: await opening, asked };
  }
}

const later = (seconds: number) => vi.advanceTimersByTimeAsync(1000 * seconds);
/**
 * Levels the two fields that a ball gets by being saved, so that balls on the phone can be
 * compared with those at the service.
 */
const content = (balls: readonly StoredBall[]) => balls.map((ball) => ({ ...ball, ballId: 0, isSaved: true }));

/** Enters balls as at the ground; when no batsmen are chosen yet, A and B come in. */
function play(book: Scorebook, taps: string): Scorebook {
  if (!book.crease.batsman && !book.crease.runner) return score(`A B X ${taps}`, book);
  // After an over nobody is chosen to bowl. Then Y comes on when the book's over is even, and X
  // when it is odd, so a test can go on tapping across overs.
  return score(book.crease.bowler ? taps : `${book.over % 2 ? 'X' : 'Y'} ${taps}`, book);
}

describe('a match being scored', () => {
  let service: PretendService;
  let phone: Phone;
  let live: LiveMatch;
  /** What the scorer has to close. */
  const told = vi.spyOn(Messages.prototype, 'showError');
  const tap = (taps: string) => live.enter(play(live.book()!, taps));
  // The service and the phone may hold runs as a text or as a number, hence the conversion.
  const runs = () => live.book()!.balls.map((ball) => Number(ball.runs));

  beforeEach(async () => {
    // The fake clock must be there before the phone starts, since the start already waits for
    // timers. Ids of balls come from this clock, too.
    vi.useFakeTimers({ now: new Date('2027-01-02T13:00') });
    // Drops the calls of the test before, and keeps the real message from being shown.
    told.mockReset().mockReturnValue();
    service = new PretendService();
    phone = new Phone();
    ({ live } = await phone.start(service));
  });
  afterEach(() => vi.useRealTimers());

  it('is on the device at once, and with the service when the network lets it', async () => {
    service.troubles = ['offline'];
    void tap('1');
    // The second tap reads the book straight after the first, without a wait. This works only
    // because `enter` changes the book at once and stores it later.
    void tap('4');
    // Long enough for the 5 ms of storage, too short for a request.
    await later(0.1);
    expect(JSON.parse(phone.texts.get('match-8936-7')!)).toMatchObject({
      matchId: 7,
      balls: [{ runs: '1' }, { runs: '4' }],
    });
    await later(3600);
    expect([live.unsaved(), service.balls.length]).toEqual([2, 0]);

    service.troubles = [undefined];
    // No tap or restart is needed: the app tries again by itself once requests get through.
    await later(20);
    expect([live.unsaved(), service.balls.length]).toEqual([0, 2]);
  });

  it('sends each ball once, and what changes on its way once more', async () => {
    void tap('1');
    await later(0.1);
    void tap('2');
    // The ball and its comment both come while the first post is still on its way. They wait for
    // it and then go out together, so there are two posts and not three.
    void live.enter(commentBall(live.book()!, 'Dropped', () => 0));
    await later(5);
    const [one, two] = live.book()!.balls;
    expect(service.posts).toEqual([[one!.clientId], [two!.clientId]]);

    void tap('3');
    // After 0.4 seconds the service has stored the ball with its old comment, but the reply isn't
    // there. The reply mustn't mark the newer comment as saved, or 'Dropped again' would never be
    // sent.
    await later(0.4);
    void live.enter(commentBall(live.book()!, 'Dropped again', () => 0));
    await later(5);
    expect(service.balls.map(({ comment }) => comment)).toEqual(['', 'Dropped', 'Dropped again']);
  });

  it('goes on where the app was killed, with or without a network', async () => {
    await Promise.all([tap('1 2'), later(5)]);
    service.troubles = ['offline'];
    await Promise.all([tap('4'), later(1)]);
    const offline = await phone.start(service);
    expect(offline).toMatchObject({ isOpen: true, asked: false });
    live = offline.live;
    // One run brings B to the strike, and after 2 and 4 he still has it.
    expect([runs(), live.book()!.crease]).toEqual([[1, 2, 4], { batsman: B, runner: A, bowler: X }]);

    service.troubles = [undefined];
    const discarded = await phone.start(service, false);
    // The answer no opens the match with the two balls of the service. The unsent 4 stays on the
    // phone, as the next start with yes shows.
    expect([discarded.asked, discarded.live.book()!.balls.length]).toEqual([true, 2]);
    ({ live } = await phone.start(service));
    expect(runs()).toEqual([1, 2, 4]);
    await later(20);
    expect(content(service.balls)).toEqual(content(live.book()!.balls));

    // Killed while it stores an undone ball: the service still has it.
    const written = vi.spyOn(phone.texts, 'set');
    void live.undo();
    // Goes on by single milliseconds to stop right after the first write. A request to delete the
    // ball would need 300 ms to take effect, so the phone's own note must keep it from coming
    // back.
    while (!written.mock.calls.length) await later(0.001);
    ({ live } = await phone.start(service));
    expect(runs()).toEqual([1, 2]);
  });

  it('finds those at the crease again who were chosen before the app was killed, until a ball tells otherwise', async () => {
    await Promise.all([tap('1'), later(5)]);
    // A swap without a ball can't be worked out from the balls: after the single, they would put B
    // on strike.
    await Promise.all([live.enter(swapBatsmen(live.book()!)), later(1)]);
    ({ live } = await phone.start(service));
    expect(live.book()!.crease).toEqual({ batsman: A, runner: B, bowler: X });

    // With the single these are six balls, so the over ends and the batsmen change ends: B faces
    // the next one.
    await Promise.all([tap('0 0 0 0 0'), later(5)]);
    // A wrong bowler is corrected before his first ball, and the match is read again.
    await Promise.all([live.enter(chooseBowler(live.book()!, Y + 1)), later(5)]);
    await Promise.all([live.enter(replaceBowler(live.book()!, Y + 1, Y, 'allOvers')), later(5)]);
    expect(live.book()!.crease.bowler).toBe(Y);
    service.troubles = ['offline'];
    ({ live } = await phone.start(service));
    const chosen = { over: 1, crease: { batsman: B, runner: A, bowler: Y } };
    expect(live.book()).toMatchObject(chosen);
    // The chosen players also come back when the next ball is undone as a mistake.
    await Promise.all([tap('1'), later(1)]);
    const { balls } = live.book()!;
    // The first list is what remains, the second what is taken out. The bowler and batsmen chosen
    // before that ball must return, although no ball names them now.
    await Promise.all([live.correct(balls.slice(0, -1), balls.slice(-1)), later(1)]);
    expect(live.book()).toMatchObject(chosen);
    ({ live } = await phone.start(service));
    expect(live.book()).toMatchObject(chosen);

    service.troubles = [undefined];
    const { live: second } = await new Phone().start(service);
    // This ball is newer than what the first phone had chosen, so the crease after it must win
    // over the stored choice.
    await Promise.all([second.enter(play(second.book()!, '1')), later(5)]);
    ({ live } = await phone.start(service));
    expect(live.book()!.crease).toEqual(second.book()!.crease);
  });

  it('begins an innings where the app was killed in the break', async () => {
    await Promise.all([tap('4'), later(5)]);
    // No ball tells that the innings is over, so this must be stored by itself.
    await Promise.all([live.enter({ ...live.book()!, inningsEnded: true }), later(1)]);
    ({ live } = await phone.start(service));
    expect(live.book()).toMatchObject({ inningsNumber: 1, inningsEnded: true });

    await Promise.all([live.enter(chooseBatsman(startInnings(live.book()!, 2), 'runner', X)), later(1)]);
    ({ live } = await phone.start(service));
    // 0 stands for a place at the crease that is still empty. A half-made choice comes back as it
    // was.
    expect(live.book()).toMatchObject({ inningsNumber: 2, over: 0, crease: { batsman: 0, runner: X, bowler: 0 } });

    // The second innings was begun by mistake. Going back to the first one loses no ball.
    await Promise.all([live.enter(leaveInnings(live.book()!)), later(1)]);
    // Bowler X comes back from the innings that goes on, and the 4 is still there.
    expect(live.book()).toMatchObject({ inningsNumber: 1, balls: [{ runs: '4' }], crease: { bowler: X } });
    expect(live.book()!.inningsEnded).toBeFalsy();

    // A side that follows on bats again at once, and its balls count for it.
    await Promise.all([live.change({ isFollowon: 1 }), later(5)]);
    const crease = { batsman: X, runner: Y, bowler: A };
    await Promise.all([live.enter(score('6', { ...startInnings(live.book()!, 3), crease })), later(5)]);
    expect(service.balls.map((ball) => ball.runs)).toEqual(['4', '6']);
  });

  it('learns what another scorer has added as soon as the network is back, or the phone out of the pocket', async () => {
    await Promise.all([tap('1'), later(5)]);
    const second = await new Phone().start(service);
    await Promise.all([second.live.enter(play(second.live.book()!, '2')), later(5)]);
    service.troubles = ['offline'];
    ({ live } = await phone.start(service));
    // Without the network the phone has just its own ball; the 2 of the other one comes by itself
    // later.
    expect(runs()).toEqual([1]);
    service.troubles = [undefined];
    await later(20);
    expect(runs()).toEqual([1, 2]);

    const hidden = vi.spyOn(document, 'hidden', 'get');
    const turn = (isHidden: boolean) => {
      hidden.mockReturnValue(isHidden);
      document.dispatchEvent(new Event('visibilitychange'));
    };
    turn(true);
    // A question about the last ball was still open.
    void live.enter(play(live.book()!, '3'), { isUnfinished: true });
    await later(1);
    expect(service.balls).toHaveLength(2);
    turn(true);
    await later(5);
    expect(service.balls).toHaveLength(3);
    void live.undo();
    await later(5);
    // The other phone's clock is an hour fast. `followClock` must lift new ids above this one,
    // although the clock here is behind it.
    const aheadOfTime = Date.now() + 3_600_000;
    service.save({ ...live.book()!.balls[1]!, ball: 3, runs: 4, clientId: aheadOfTime });
    // Ten minutes in the pocket; the ball of the other phone is read once the page is visible
    // again.
    await later(600);
    turn(false);
    await later(5);
    expect(runs()).toEqual([1, 2, 4]);
    const newIds = () => Array.from({ length: 5 }, () => TestBed.inject(BallSender).newId());
    const undone = newIds();
    expect(undone[0]).toBeGreaterThan(aheadOfTime);
    // A new ball must not have the id of one that was undone before the app was killed.
    ({ live } = await phone.start(service));
    // The second `newIds` asks the sender of the restarted app, whose clock is still an hour
    // behind the ids given out before.
    expect(newIds().filter((id) => undone.includes(id))).toEqual([]);
    hidden.mockRestore();
  });

  it('goes from home to the ground: toss, latecomer and balls wait until there is a network', async () => {
    phone = new Phone();
    // The app runs but opens no match. `pack` fetches it at home, which is all that the offline
    // start has to go by.
    phone.use(service);
    void TestBed.inject(MatchKit).pack([MATCH]);
    await later(5);

    service.troubles = ['offline'];
    ({ live } = await phone.start(service));
    expect(live.info()).toMatchObject({ teamOne: 1, players1: { 1: 'Player 0' } });
    // Team 1 has won the toss and team 2 bats, so team 2 becomes `teamOne` and its players
    // `players1`.
    await Promise.all([live.change({ tossWon: 1, battingFirst: 2 }), later(1)]);
    const ira = { newPlayerId: 1_800_000_000_001, firstName: 'Ira', lastName: 'Moss', email: '', phoneNumber: '' };
    const joe = { ...ira, newPlayerId: ira.newPlayerId + 1, firstName: 'Joe' };
    await Promise.all([live.change({ joining: [typedIn(2, joe)] }), later(1)]);
    // Both latecomers are called 'Ira Moss' at the service, which drops the blank. They get the
    // ids 98 and 99, and the ball belongs to 99, so the name alone doesn't tell who has batted.
    const namesake = { ...ira, newPlayerId: ira.newPlayerId - 1, lastName: 'Moss ' };
    const joining = [namesake, ira].map((player) => typedIn(2, player));
    await Promise.all([live.change({ joining }), later(1)]);
    const entered = score('B X 1', chooseBatsman(live.book()!, 'batsman', ira.newPlayerId));
    await Promise.all([live.enter(entered), later(1)]);

    ({ live } = await phone.start(service));
    expect(live.info()).toMatchObject({ teamOne: 2, tossWon: 1, players1: { [ira.newPlayerId]: 'Ira Moss' } });
    // Still the very same object: nothing has reached the service.
    expect(service.info).toBe(INFO);
    service.troubles = ['session ended'];
    await later(20);
    expect([live.refusals() > 0, service.info]).toEqual([true, INFO]);
    service.troubles = [undefined];
    // A new token means a new session, which lets the refused changes go out again.
    TestBed.inject(GlobalProvider).authToken.set('new');
    await later(30);
    expect(service.info).toMatchObject({ teamOne: 2, tossWon: 1, players1: { 99: 'Ira Moss', 100: 'Joe Moss' } });
    // The ball was entered with the temporary id. It must wait for the latecomer's real one, as
    // the service knows nobody by the other.
    expect(service.balls).toMatchObject([{ batsman: 99, runs: '1' }]);
    expect([live.unsaved(), live.book()!.crease.runner, live.info()]).toEqual([0, 99, service.info]);
  });

  describe('that another phone changes, too', () => {
    // The match after another phone has added a player to team 2.
    const fay = { ...INFO, players2: { ...INFO.players2, 40: 'Fay Dunn' } };

    it('has the latecomers of both, also when a reply is lost', async () => {
      const ira = { newPlayerId: 1_800_000_000_001, firstName: 'Ira', lastName: 'Moss', email: '', phoneNumber: '' };
      service.info = fay;
      // The match is read and changed; then the reply to the change gets lost.
      service.troubles = [undefined, undefined, 'reply lost', undefined];
      // Typed in by mistake and taken out again at once; this player must not reach the service.
      const mistaken = { ...ira, newPlayerId: ira.newPlayerId + 1, firstName: 'Iris' };
      const joining = [ira, mistaken].map((player) => typedIn(1, player));
      const leaving = [9, mistaken.newPlayerId];
      await Promise.all([live.change({ joining }), live.change({ leaving }), later(20)]);
      expect(service.info).toMatchObject({ players1: { 99: 'Ira Moss' }, players2: { 40: 'Fay Dunn' } });
      // Eleven less player 9 plus Ira is eleven. A second Ira from the repeated change, or a
      // leftover Iris, would make twelve.
      expect([live.info(), Object.keys(service.info.players1).length]).toEqual([service.info, 11]);
    });

    it('keeps the side that has batted, and whoever has a ball, and says so', async () => {
      // The other phone's ball is at the service already, with team 1 batting. It decides against
      // the toss of this phone, and keeps A in the team, while 9, who has no ball, may leave.
      service.save(score('A B X 1').balls[0]!);
      service.info = { ...INFO, tossWon: 1 };
      const toss = { tossWon: 2, battingFirst: 2 };
      await Promise.all([live.change(toss), live.change({ leaving: [A, 9] }), later(20)]);
      expect([live.info(), service.info.teamOne]).toEqual([service.info, 1]);
      expect([A, 9].map((id) => id in service.info.players1)).toEqual([true, false]);
      expect(told.mock.calls).toEqual([['Two Scorers', expect.stringContaining('Kites bat first')]]);
    });

    it('gives the runs of an offline phone to the side that made them', async () => {
      service.troubles = ['offline'];
      await Promise.all([live.change({ tossWon: 1, battingFirst: 1 }), later(1)]);
      await Promise.all([tap('4'), later(1)]);
      service.info = withChange(INFO, { tossWon: 2, battingFirst: 2 });
      // The match is read only in part. Then the ball waits for the toss.
      service.troubles = [undefined, 'offline', undefined];
      void live.send();
      await later(2);
      expect(service.balls).toHaveLength(0);
      await later(20);
      // No ball was at the service for the other side, so the toss of this phone is taken. The 4
      // follows after it; sent earlier, it would have counted for Mill Lane.
      expect([service.info.teamOne, service.balls.length]).toEqual([1, 1]);
    });

    it('keeps balls to itself that would count for the other side', async () => {
      service.troubles = ['offline'];
      await Promise.all([live.change({ tossWon: 1, battingFirst: 1 }), later(1)]);
      await Promise.all([tap('4 6'), later(1)]);
      service.info = withChange(INFO, { tossWon: 2, battingFirst: 2 });
      // Here the other phone has a ball with X and Y batting, so its toss stands. The two balls of
      // this phone would count for the wrong side and stay unsent.
      service.save({ ...live.book()!.balls[0]!, batsman: X, runner: Y, bowler: A, clientId: 5 });
      service.troubles = [undefined];
      await later(60);
      expect([service.info.teamOne, service.balls.length, live.unsaved()]).toEqual([2, 1, 2]);
      const kept = told.mock.calls.filter(([, text]) => text!.includes('2 balls stay on this phone'));
      expect(kept).toEqual([['Two Scorers', expect.stringContaining('Mill Lane batting first')]]);
    });

    it('tells once that it has been ended', async () => {
      service.isEnded = true;
      // Three entries over two overs give the app several chances to notice the end, but it tells
      // of it once.
      for (const over of ['1', '0 0 0 0 0', '1']) await Promise.all([tap(over), later(5)]);
      expect(told.mock.calls).toEqual([['End Match', expect.stringMatching(/^This match .* on another phone/)]]);

      // Its scorer is in a match of another league by now.
      service.troubles = ['offline'];
      await Promise.all([live.change({ tossWon: 1, battingFirst: 1 }), tap('4'), later(1)]);
      // The page is closed, but its change and its ball are still sent, under the club they were
      // scored for.
      live.ngOnDestroy();
      TestBed.inject(GlobalProvider).curClubId.set(9410);
      service.info = { ...INFO, overs: 15 };
      service.troubles = [undefined];
      await later(20);
      // The message starts with the names of the teams, since the scorer is no longer on the page
      // of this match.
      expect(told.mock.lastCall).toEqual(['Two Scorers', expect.stringMatching(/^Kites Vs Mill Lane: .* 15 overs/)]);
    });
  });

  it('adds the changes that it has left to what others have changed meanwhile', async () => {
    service.troubles = ['offline'];
    const ira = typedIn(2, { newPlayerId: 1_700_000_000_001, firstName: 'Ira', lastName: 'Moss' } as NewPlayerRecord);
    // Waits after each change, so that they are stored one after another, as on an evening without
    // a network.
    for (const change of [{ tossWon: 2, battingFirst: 2 }, { joining: [ira] }, { leaving: ['1'] }])
      await Promise.all([live.change(change), later(0.1)]);
    service.info = { ...INFO, players1: { ...INFO.players1, 50: 'Gil Orr' } };
    // Replaces the phone's copy of the match by the newer one of the service. The three changes
    // must be applied to this one, not to the state in which they were made.
    phone.texts.set('scoring-8936-7', JSON.stringify(service.info));
    service.troubles = [undefined];
    ({ live } = await phone.start(service));
    await later(20);
    expect(Object.values(service.info.players1)).toContain('Ira Moss');
    // Team 1 bats second after the toss, so its players are now `players2`: 2 to 11 without the 1
    // who left, and 50 from the other phone.
    expect(Object.keys(service.info.players2)).toEqual([...Object.keys(INFO.players1).slice(1), '50']);
  });

  it('is listed once it was scored here, and deleted balls stay away', async () => {
    const stored = TestBed.inject(StoredMatches);
    const listed = async () => {
      // Starts the reading and then moves the clock, as the storage answers after 5 ms.
      const asked = stored.all();
      await later(0.1);
      return (await asked).length;
    };
    service.save({ ...score('A B X 2').balls[0]! });
    expect(await phone.open(live)).toMatchObject({ isOpen: true });
    // Opening a match to look at it isn't scoring it, so it isn't listed although it has a ball.
    expect(await listed()).toBe(0);
    await Promise.all([tap('1'), later(5)]);
    expect(await listed()).toBe(1);

    service.troubles = ['offline'];
    await Promise.all([tap('4'), later(1)]);
    // This page was closed while it was still reading the match. It stays alone with that, too.
    const closed = TestBed.runInInjectionContext(() => new LiveMatch());
    service.troubles = [undefined];
    const opening = closed.open(MATCH, () => Promise.resolve(true));
    // Storage has answered by now, but no request has. The deletion therefore falls into the
    // middle of the opening, which must not write the match back.
    await later(0.1);
    await Promise.all([stored.remove({ clubId: 8936, matchId: 7 }), later(60)]);
    expect([await opening, phone.texts.has('match-8936-7')]).toEqual([false, false]);
    // The 2 of the other phone and the 1 are there. The unsent 4 was deleted with the match and
    // doesn't arrive even after a minute.
    expect(service.balls.map((ball) => Number(ball.runs))).toEqual([2, 1]);

    void TestBed.inject(MatchKit).pack([MATCH]);
    await later(5);
    expect(await listed()).toBe(0);
    ({ live } = await phone.start(service));
    expect(runs()).toEqual([2, 1]);

    // An undone ball doesn't count for ever when the match is deleted here before the service has heard of it.
    service.troubles = ['offline'];
    await Promise.all([live.undo(), later(1)]);
    await Promise.all([TestBed.inject(StoredMatches).remove({ clubId: 8936, matchId: 7 }), later(1)]);
    // `takeBack` must keep its note after a lost request and after a refusal that concerns the
    // session, or the third attempt would have nothing to delete.
    for (const trouble of ['offline', 'session ended', undefined] as const) {
      service.troubles = [trouble];
      await Promise.all([TestBed.inject(LeftMatches).takeBack(), later(5)]);
    }
    expect(service.balls).toHaveLength(1);
  });

  it("can't be scored while nobody knows its balls", async () => {
    // The first request works and all later ones fail, so the match can be read in part. Without
    // its balls it must not open, as new ones would be numbered wrongly.
    service.troubles = [undefined, 'offline'];
    expect(await new Phone().start(service)).toMatchObject({ isOpen: false });
  });

  it('takes a ball back while it is on its way, and it stays away', async () => {
    await Promise.all([tap('1'), later(5)]);
    // The 6 arrives at the service after the undo and the restart, yet the phone never hears that
    // it was saved. It has to ask for the deletion all the same.
    service.troubles = ['reply lost', undefined];
    void tap('6');
    await later(0.1);
    void live.undo();
    await later(0.1);
    expect(runs()).toEqual([1]);
    ({ live } = await phone.start(service));
    expect(runs()).toEqual([1]);
    await later(20);
    expect(service.balls.map((ball) => ball.runs)).toEqual(['1']);
  });

  it('waits with a change and an undone ball while somebody else is signed in on this phone', async () => {
    await Promise.all([tap('1 6'), later(5)]);
    // This refusal concerns the user and not the ball. The undo and the change therefore wait for
    // the next sign-in, and the scorer isn't told.
    service.troubles = ['somebody else'];
    await Promise.all([live.undo(), live.change({ overs: '15' }), later(60)]);
    service.troubles = [undefined];
    TestBed.inject(GlobalProvider).authToken.set('new');
    await later(20);
    expect([service.balls.length, service.info.overs, told.mock.calls]).toEqual([1, '15', []]);
  });

  it('shows an undone ball again when the service refuses to delete it, and tells only that', async () => {
    await Promise.all([tap('1 6'), later(5)]);
    // This refusal concerns the match, so waiting doesn't help: the 6 counts again in its old
    // place before the 4, and the scorer is told why.
    service.troubles = ['deletes nothing'];
    void live.undo();
    await Promise.all([tap('4'), later(5)]);
    expect([runs(), live.refusals()]).toEqual([[1, 6, 4], 0]);
    expect(told.mock.calls).toEqual([['Delete Balls', expect.stringMatching(/counts again.* The match is closed/)]]);
  });

  it('keeps the chosen players when the service refuses to delete a ball that it never got', async () => {
    await Promise.all([tap('1 0 0 0 0 0'), later(5)]);
    service.troubles = ['offline'];
    await Promise.all([live.enter(chooseBowler(live.book()!, Y)), later(1)]);
    const { crease } = live.book()!;
    await Promise.all([tap('6'), later(1)]);
    await Promise.all([live.undo(), later(1)]);
    // The 6 was never at the service, so the refusal must neither bring it back nor undo the
    // choice of Y, which was made before it.
    service.troubles = ['deletes nothing'];
    await later(20);
    expect([runs(), live.book()!.crease]).toEqual([[1, 0, 0, 0, 0, 0], crease]);
  });

  it('waits for the next session when the present one has ended, and asks nobody twice for it', async () => {
    service.troubles = ['session ended'];
    await Promise.all([tap('1'), later(60)]);
    // One post in a minute: a request that was refused for its session isn't repeated until there
    // is a new one.
    expect([live.refusals(), service.posts.length, live.unsaved()]).toEqual([1, 1, 1]);
    await Promise.all([tap('2'), later(60)]);
    service.troubles = [undefined];
    TestBed.inject(GlobalProvider).authToken.set('new');
    await later(20);
    expect(service.balls).toHaveLength(2);
  });

  it('says that the device is full, goes on sending, and hands over what only the memory holds', async () => {
    phone.isFull = true;
    service.troubles = ['offline'];
    await Promise.all([tap('1'), later(1)]);
    expect(live.isFull()).toBe(true);
    const left = live;
    // Another page in the same run of the app. The services stay, and with them the ball that
    // couldn't be written.
    live = TestBed.runInInjectionContext(() => new LiveMatch());
    service.troubles = [undefined];
    expect(await phone.open(live)).toMatchObject({ asked: true });
    await later(20);
    // The page that was left still has its ball marked as unsent, because the new one has taken
    // over and sent it. It must arrive once, not from both.
    expect([runs(), left.unsaved(), service.balls.length]).toEqual([[1], 1, 1]);

    // A later ball is on the device. It is there when the scorer comes back from another tab.
    phone.isFull = false;
    service.troubles = ['offline'];
    await Promise.all([tap('2'), later(1)]);
    // Plays another tab that opens the same match, whereupon this one has to give way.
    new BroadcastChannel('scored match').postMessage('match-8936-7');
    // The channel delivers its message on its own schedule and not by `later`, hence the wait.
    await vi.waitUntil(() => live.isElsewhere());
    await phone.open(live);
    expect(runs()).toEqual([1, 2]);

    // Once there is room again, opening the match is enough.
    phone.isFull = true;
    await Promise.all([tap('4'), later(1)]);
    phone.isFull = false;
    // Nothing is entered after there is room again; the opening itself writes what memory holds,
    // the 4 included.
    await phone.open(TestBed.runInInjectionContext(() => new LiveMatch()));
    expect(JSON.parse(phone.texts.get('match-8936-7')!)).toMatchObject({ balls: [{}, {}, { runs: '4' }] });
  });

  it('opens without a network as the other phone had left it when the list of matches was last open', async () => {
    await Promise.all([tap('1 2'), later(5)]);
    const second = new Phone();
    second.use(service);
    const scored = service.balls;
    // Packs the match twice, first with one ball and then with two. The later copy must replace
    // the earlier one.
    for (const balls of [1, 2]) {
      service.balls = scored.slice(0, balls);
      void TestBed.inject(MatchKit).pack([MATCH]);
      await later(5);
    }
    service.troubles = ['offline'];
    ({ live } = await second.start(service));
    expect(runs()).toEqual([1, 2]);
  });

  it('goes on with the balls of the phone that had it before', async () => {
    await Promise.all([tap('1 WD'), later(5)]);
    const second = await new Phone().start(service);
    await Promise.all([second.live.enter(play(second.live.book()!, '2')), later(5)]);
    ({ live } = await phone.start(service));
    expect(runs()).toEqual([1, 1, 2]);
    // The wide doesn't use up a ball of the over, so the one after it has number 2 as well.
    expect(live.book()!.balls.map(({ ball }) => ball)).toEqual([1, 2, 2]);
  });

  it('counts wides as before after one run off a wide, when the scorer has put the batsmen right', async () => {
    // A wide with one run off it makes 2. With the batsmen put back by the swap, the balls alone
    // look as if a wide counted 2. The worth of 1 that was kept at the first wide stands against
    // that.
    await Promise.all([tap('WD+1 swap 0 0 0 0 0 0'), later(5)]);
    await Promise.all([tap('0'), later(5)]);
    expect(live.worth.value().runsForWide).toBe(1);
  });

  it('counts wides and no balls like the phone that has gone on meanwhile', async () => {
    await Promise.all([tap('1 2 0 0 0 0'), later(5)]);
    const second = await new Phone().start(service);
    // This choice is stored on the second phone only. The first one has to learn both numbers from
    // the balls.
    void second.live.worth.choose('runsForWide', 2);
    void second.live.worth.choose('runsForNoBall', 2);
    await Promise.all([second.live.enter(play(second.live.book()!, 'WD NB 0 0 0')), later(5)]);
    ({ live } = await phone.start(service));
    expect(live.worth.value()).toEqual({ runsForWide: 2, runsForNoBall: 2 });
  });

  it.each([
    ['forgets them for good', '4 WD', '4 WD', false],
    ['offers them again, since it alone has the six', '4 6', '4', true],
  ])(
    'when another phone has scored an unsent ball, too, and the scorer wants none, it %s',
    async (_, unsent, elsewhere, asked) => {
      await Promise.all([tap('1'), later(5)]);
      service.troubles = ['offline'];
      await Promise.all([tap(unsent), later(1)]);
      service.troubles = [undefined];
      // The other phone scores the first of the unsent balls: both of '4 WD', or just the 4 of '4
      // 6'.
      const others = live.book()!.balls.slice(1, 1 + elsewhere.split(' ').length);
      // Another `clientId` makes it another ball for the service, though all else is the same. The
      // app has to compare what the balls say.
      for (const ball of others) service.save({ ...ball, clientId: ball.clientId + 500 });
      expect(await phone.start(service, false)).toMatchObject({ asked: true });
      await later(1);
      // Having said no once, the scorer is asked again only about a ball that exists nowhere else,
      // here the six.
      expect(await phone.start(service, false)).toMatchObject({ asked });
      expect(service.balls).toHaveLength(1 + others.length);
    },
  );

  it('tells the scorer in the next over, and only once, that another phone has scored the same balls', async () => {
    await Promise.all([tap('1 WD 2 0'), later(5)]);
    // Copies the last three balls under ids of their own, as a second scorer would have sent them.
    for (const ball of live.book()!.balls.slice(1)) service.save({ ...ball, clientId: ball.clientId + 500 });
    await Promise.all([tap('0 0 0'), later(5)]);
    // The over has just ended, but the balls of the service are compared only after the next
    // bowler has begun.
    expect(told).not.toHaveBeenCalled();
    for (const over of ['4 0 0 0 0 0', '6']) await Promise.all([tap(over), later(5)]);
    expect(told.mock.calls).toEqual([['Two Scorers', expect.stringContaining('2 balls are there twice')]]);
    // Fourteen balls from this phone and three copies: the app tells of the doubles but deletes
    // none, since only the scorers know which are right.
    expect(runs().toSorted()).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 2, 2, 4, 6]);
  });

  it('takes over with the next bowler what another phone has corrected, and keeps its own unsent balls', async () => {
    await Promise.all([tap('1 2 0 0 0 0'), later(5)]);
    // The other phone makes the first ball a 5 and deletes the 2, while this one is between two
    // overs.
    service.save({ ...live.book()!.balls[0]!, runs: 5 });
    service.balls = service.balls.filter(({ runs }) => runs !== '2');
    service.info = { ...INFO, overs: 5, isDls: true, t2Target: 60, t2RevisedOvers: 30 };
    service.troubles = ['offline'];
    await Promise.all([live.enter(chooseBowler(live.book()!, Y)), later(1)]);
    await Promise.all([tap('4'), later(1)]);
    expect(runs()).toEqual([1, 2, 0, 0, 0, 0, 4]);
    service.troubles = [undefined];
    await later(20);
    // The 2 was saved before and is now missing at the service, so it was deleted there and goes
    // here, too. The 4 is missing as well, but was never sent, so it stays.
    expect(runs()).toEqual([5, 0, 0, 0, 0, 4]);
    expect(live.book()!.match).toMatchObject({ overs: 5, revised: { target: 60 } });
    expect(service.balls).toHaveLength(6);
  });

  it('loses and doubles nothing in an afternoon of bad network, undone balls and a phone that dies', async () => {
    let seed = 11;
    // A generator with a fixed seed, so that the same afternoon happens at each run and a failure
    // can be repeated.
    const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
    const weather: Trouble[] = ['offline', 'request lost', 'reply lost', 'session ended', 'saves half'];
    const doings = [
      () => tap('1'),
      () => tap('WD'),
      () => tap('0'),
      () => live.undo(),
      () => live.enter(commentBall(live.book()!, `Comment ${seed}`, () => Date.now())),
      () => void (service.troubles = [weather[random(weather.length)], undefined]),
      () => void (service.troubles = [random(2) ? 'offline' : undefined]),
    ];
    for (let step = 0; step < 200; step++) {
      // Like the page, waits until the last entry is on the device.
      await later(0.02);
      // The books before and after one single entry; a kill must leave one of these two.
      const before = live.book()!;
      void doings[random(doings.length)]!();
      const after = live.book()!;
      // The shortest wait, 2 ms, is less than the 5 ms of storage. A kill can thus come before the
      // write, during a request or long after all is done.
      await later([0.002, 0.1, 0.5, 4, 30][random(5)]!);
      // The app is killed only when the number is 0, about once in twelve steps.
      if (random(12)) continue;

      const network = service.troubles;
      // The restart has a good network, so that it surely opens and compares with the service.
      // Afterwards the old troubles go on.
      service.troubles = [undefined];
      ({ live } = await phone.start(service));
      service.troubles = network;
      const found = JSON.stringify(content(live.book()!.balls));
      // An entry may be lost with the phone, but not half stored, and no earlier one may change
      // with it.
      expect([before, after].map(({ balls }) => JSON.stringify(content(balls)))).toContain(found);
    }
    service.troubles = [undefined];
    // Ends a wait for a new session, if the last trouble has left one.
    TestBed.inject(GlobalProvider).authToken.set('new');
    await later(60);
    expect(live.unsaved()).toBe(0);
    expect(content(readBalls(service.balls))).toEqual(content(live.book()!.balls));
    // Guards the test itself: with hardly any balls the comparison above would say little.
    expect(live.book()!.balls.length).toBeGreaterThan(25);
    expect(told).not.toHaveBeenCalled();
  }, 60_000);
});
