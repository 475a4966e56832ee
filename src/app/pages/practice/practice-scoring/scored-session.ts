import { computed, inject, Injectable, type OnDestroy, signal } from '@angular/core';
import type { PlayerId } from '../../../cricket/ball-record';
import { type PlayerNames, playersByName } from '../../../cricket/player-names';
import { mergePracticeBalls, type PracticeBallRecord, readPracticeBalls } from '../../../cricket/practice-balls';
import {
  addPracticeBall,
  commentPracticeBall,
  openPractice,
  type PracticeBook,
  type PracticeDelivery,
  renewPractice,
  takeBack,
} from '../../../cricket/practice-book';
import { markSaved, unsavedBalls } from '../../../cricket/saving';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { today } from '../../../records/dates';
import { failed, given, RequestFailure } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { toldApart } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { BallSender } from '../../../services/scoring/ball-sender';
import { ONE_TAP } from '../../../services/scoring/one-tap';
import { Outbox } from '../../../services/scoring/outbox';
import { Writers } from '../../../services/scoring/writers';
import { GlobalProvider } from '../../../state/global-provider';
import { pause, soon } from '../../../state/patience';

/** A session, as the coach's phone stores it. */
export interface KeptSession {
  players: PlayerNames;
  others: PlayerNames;
  balls: readonly PracticeBallRecord[];
  /** Balls that the coach has undone, but that the service may still have. */
  deleted: readonly PracticeBallRecord[];
  /** The day on which it was stored. */
  day: string;
  /** The coach. */
  userId?: number;
}

export const sessionKey = (clubId: number, id: Id) => `practice-${clubId}-${id}`;
export const hasUnsent = ({ balls, deleted }: KeptSession) => unsavedBalls(balls).length > 0 || deleted.length > 0;

const UNSENT =
  'Some balls are not saved yet. They are sent as soon as there is a network. Please end the session then.';

/**
 * The practice session that is being scored. Its balls are sent like those of a match: each one is stored on the device
 * first, and sent until the service has given it an id.
 */
@Injectable()
export class ScoredSession implements OnDestroy {
  private readonly matches = inject(MatchProvider);
  private readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);
  private readonly sender = inject(BallSender);
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);
  private readonly store = inject(Store);
  private readonly writers = inject(Writers);

  /** Whose copy it is, when another user sends its balls. */
  coach?: number;
  private id: Id = 0;
  private clubId = 0;
  readonly book = signal(openPractice([]));
  private readonly players = signal<PlayerNames>({});
  private readonly names = computed(() => toldApart(this.players()));
  /** Players of the program who aren't in the session yet. */
  readonly others = signal<PlayerNames>({});
  private deleted: readonly PracticeBallRecord[] = [];
  /** True when only the device's copy was read: the service may have more balls. */
  private isBehind = false;
  readonly isUndoing = signal(false);

  /** How many balls the service doesn't have in their present form. */
  readonly unsaved = computed(() => unsavedBalls(this.book().balls).length);
  private readonly outbox = new Outbox({ hasRest: () => this.hasRest(), sendOnce: () => this.sendOnce() });
  readonly refusals = this.outbox.refusals.asReadonly();

  /** True when the device's storage is full: then unsent balls are only in the app's memory. */
  private readonly isFull = signal(false);
  /** True when the session was opened later in another tab. This one then writes and sends nothing. */
  readonly isElsewhere = computed(() => !this.isFull() && this.writers.isElsewhere(this.key()));

  get refusal(): string {
    return this.outbox.refusal;
  }

  /** The players who neither bat nor bowl now, sorted by name. */
  readonly free = computed(() => {
    const { batsmen, bowlers } = this.book();
    const busy = [...batsmen, ...bowlers.map(({ player }) => player)];
    return playersByName(this.players())
      .map((playerId) => ({ playerId, name: this.nameOf(Number(playerId)) }))
      .filter(({ playerId }) => !busy.includes(Number(playerId)));
  });

  ngOnDestroy(): void {
    // Unsent balls are still sent after the page is closed.
    if (!hasUnsent(this.copy())) this.letGo();
  }

  /** For comments, in which the id that tells namesakes apart would be read by everybody. */
  plainNameOf(player: PlayerId): string {
    return this.players()[player] ?? '';
  }

  nameOf(player: PlayerId): string {
    return this.names()[player] ?? '';
  }

  /** Opens the session, from the device's copy when there is one; also reads it again when players have joined. */
  async load(id: Id, clubId = this.global.curClubId() ?? 0) {
    this.id = id;
    this.clubId = clubId;
    if (!this.outbox.isOpen && (await this.takeOver())) {
      this.outbox.isOpen = true;
      await soon(this.renew());
      return true;
    }
    const outcome = await this.look(openPractice);
    if (outcome !== true && !this.outbox.isOpen) return outcome;
    this.isBehind = outcome !== true;
    this.outbox.isOpen = true;
    await this.keep();
    this.outbox.sendRest();
    return true;
  }

  /** For a page that comes into view again: another phone may have scored this session meanwhile. */
  async renew(): Promise<void> {
    if (!this.outbox.isOpen) await this.takeOver();
    this.outbox.isOpen = true;
    this.isBehind = true;
    await this.outbox.send();
  }

  /** Changes who bats or bowls. */
  enter(change: (book: PracticeBook) => PracticeBook): void {
    this.book.update(change);
  }

  add(delivery: PracticeDelivery): void {
    this.change((book) => addPracticeBall(book, delivery, this.sender.newId));
  }

  comment(comment: string): void {
    if (this.book().balls.length) this.change((book) => commentPracticeBall(book, comment));
  }

  async undo(): Promise<void> {
    const ball = this.book().balls.at(-1);
    if (!ball || this.isUndoing()) return;
    this.isUndoing.set(true);
    this.deleted = [...this.deleted, ball];
    this.change((book) => takeBack(book, ball.clientId));
    await pause(ONE_TAP);
    this.isUndoing.set(false);
  }

  send(): Promise<void> {
    return this.outbox.send();
  }

  /**
   * Ends the session when all balls are sent; true when the service has closed it. It may never delete a ball that was
   * undone: then the coach decides.
   */
  async end(): Promise<boolean> {
    if (this.deleted.length) {
      const hide = this.messages.presentLoadingAfter(400, 'Loading...');
      await this.outbox.send();
      hide();
    }
    const end = async () => {
      await this.outbox.send();
      if (this.unsaved()) return new RequestFailure(this.outbox.refusal || UNSENT);
      return this.matches.endPracticeSession(this.id);
    };
    const undone = this.deleted.length ? 'A ball that you have undone may still count. ' : '';
    const sure = `${undone}Are you sure you want to End the Session?`;
    if (!(await this.changes.make('End Session', end, { sure, done: 'Session Ended' }))) return false;
    this.outbox.close();
    await this.store.remove(this.key()).catch(() => undefined);
    return true;
  }

  private change(change: (book: PracticeBook) => PracticeBook): void {
    this.enter(change);
    void this.keep().then(() => this.outbox.sendRest());
  }

  private hasRest(): boolean {
    return hasUnsent(this.copy()) || this.isBehind;
  }

  private key() {
    return sessionKey(this.clubId, this.id);
  }

  private async keep(): Promise<void> {
    if (!this.outbox.isOpen) return;
    await this.store.set(this.key(), this.copy()).then(
      () => this.isFull.set(false),
      () => this.isFull.set(true),
    );
  }

  private copy(): KeptSession {
    const [players, others, { balls }] = [this.players(), this.others(), this.book()];
    const userId = this.coach ?? this.auth.user().userId;
    return { players, others, balls, deleted: this.deleted, day: today(), userId };
  }

  /** False when the device has no copy of the session. */
  private async takeOver(): Promise<boolean> {
    const left = this.writers.takeOver(this.key(), this.letGo);
    const kept = left ?? (await this.store.get<KeptSession>(this.key()).catch(() => undefined));
    if (!kept) return false;
    this.players.set(kept.players);
    this.others.set(kept.others);
    this.deleted = kept.deleted;
    this.enter((book) => renewPractice(book, kept.balls));
    return true;
  }

  private readonly letGo = (isForOtherTab = false): KeptSession | undefined => {
    if (!this.outbox.isOpen || (isForOtherTab && this.isFull())) return undefined;
    this.outbox.close();
    return this.copy();
  };

  /** Reads players and balls from the service; false when it doesn't answer, and everything stays as it was. */
  private async look(take = (balls: readonly PracticeBallRecord[], book: PracticeBook) => renewPractice(book, balls)) {
    const info = await this.matches.getPracticeSessionMatch(this.id, this.clubId);
    if (!given(info)) return info;
    const balls = await this.sender.inTurn(() => this.matches.getPracticeSessionBalls(this.id, this.clubId));
    if (failed(balls)) return balls;
    const saved = readPracticeBalls(balls);
    this.players.set(info.playerMap ?? {});
    this.others.set(info.nonSessionPlayers ?? {});
    this.enter((book) => take(mergePracticeBalls(saved, book.balls, this.deleted), book));
    this.sender.followClock(this.book().balls);
    return true;
  }

  private async sendDeletions(): Promise<void> {
    const { deleted } = this;
    const isDeleted = await this.outbox.takeBack(deleted, true, this.clubId);
    if (isDeleted === undefined) return;
    if (!isDeleted) this.isBehind = true;
    this.deleted = this.deleted.filter((ball) => !deleted.includes(ball));
  }

  /** Sends everything, one request after the other, until the service can't be reached or refuses. */
  private async sendOnce(): Promise<void> {
    if (this.deleted.length) await this.sendDeletions();
    const sent = unsavedBalls(this.book().balls);
    if (sent.length) {
      const ids = await this.outbox.answerTo(this.sender.save(sent, this.id, 'practiceSession', this.clubId));
      if (!ids) return;
      this.enter((book) => ({ ...book, balls: markSaved(book.balls, sent, ids) }));
      if (ids.some(Boolean)) this.messages.showToast('Ball Saved', 1000);
    }
    if (this.isBehind && (await this.look()) === true) this.isBehind = false;
    await this.keep();
  }
}
