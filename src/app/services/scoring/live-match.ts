import { computed, inject, Injectable, type OnDestroy, signal } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import { type ChosenCrease, chosenCrease, returnToCrease } from '../../cricket/chosen-crease';
import { replaceBalls, undo } from '../../cricket/corrections';
import { lastInnings } from '../../cricket/innings';
import {
  inPlayOrder,
  markSaved,
  mergeDevice,
  othersHaveAll,
  scoredTwice,
  type StoredBall,
  unsavedBalls,
} from '../../cricket/saving';
import { openScorebook, type Scorebook, startInnings } from '../../cricket/scorebook';
import { connectionType } from '../../device/connectivity';
import { Messages } from '../../navigation/messages';
import { failed, given, isOffline } from '../../records/given';
import type { LiveMatchInfoRecord, ScoringMatchRecord } from '../../records/scoring';
import { GlobalProvider } from '../../state/global-provider';
import { soon } from '../../state/patience';
import { MatchProvider } from '../match-provider';
import { BallSender } from './ball-sender';
import { ExtrasWorth } from './extras-worth';
import type { MatchChange } from './match-changes';
import { rulesOf, sidesInPlay } from './match-conditions';
import { MatchDetails } from './match-details';
import { OtherPhones } from './other-phones';
import { Outbox } from './outbox';
import { type KeptMatch, type LocalMatchRecord, matchRecord, StoredMatches } from './stored-matches';

/**
 * In milliseconds: when the app was out of sight for longer than this, it reads the match again, since another scorer
 * may have gone on.
 */
const POCKET = 60_000;

/**
 * The match that is being scored, without a screen. Each entry of the scorer makes a new scorebook, which is given to
 * `enter`: it shows at once, is on the device when `enter` resolves, and reaches the service as soon as there is a
 * network, also after the page was closed.
 *
 * A record counts as unsaved until the service has sent its id, and has the same `clientId` everywhere. So no ball is
 * lost or counted twice when a request gets lost, is repeated or answered late, or when the app is killed.
 */
@Injectable()
export class LiveMatch implements OnDestroy {
  private readonly matches = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly sender = inject(BallSender);
  private readonly stored = inject(StoredMatches);

  /** The match, as the scorer's list has passed it on. */
  readonly match = signal<ScoringMatchRecord | undefined>(undefined);
  private readonly entered = signal<Scorebook | undefined>(undefined);
  private clubId = 0;
  private isOnlyRead = false;
  private deleted: readonly BallRecord[] = [];
  /** Whether a ball that the scorer has undone may still count for everybody else. */
  readonly hasUndone = () => this.deleted.length > 0;
  private chosen?: ChosenCrease;
  private notes: readonly BallRecord[] = [];

  /** True once the scorer has closed the match, which may still be sending. */
  private isLeft = false;
  /** Goes before each notice about a match that was left: the scorer may be in another one by now. */
  private readonly about = () => {
    const { teamOneName, teamTwoName, time } = this.match()!;
    return this.isLeft ? `${[`${teamOneName} Vs ${teamTwoName}`, time].filter(Boolean).join(', ')}: ` : '';
  };

  private readonly details = new MatchDetails(this.about);
  /** Everything about the match except its balls. */
  readonly info = this.details.value;
  readonly worth = new ExtrasWorth();
  private readonly others = new OtherPhones(this.about);
  private readonly rules = computed(() => {
    const match = this.match();
    return match && rulesOf(match.seriesType, this.info(), this.worth.value());
  });
  /** Unset until the match has been opened. */
  readonly book = computed<Scorebook | undefined>(() => {
    const [match, book] = [this.rules(), this.entered()];
    return match && book && { ...book, match };
  });

  /** The players of the side that bats now, and of the other one. */
  readonly sides = computed(() => {
    const [info, book] = [this.info(), this.book()];
    return info && book && sidesInPlay(info, book.inningsNumber, book.match.followOn);
  });

  /** How many records the service doesn't have in their present form. */
  readonly unsaved = computed(() => unsavedBalls(this.entered()?.balls ?? []).length);
  /** True when the device's storage is full: then unsent balls are only in the app's memory. */
  readonly isFull = signal(false);
  /**
   * True when the scorer goes on in another tab. This one then writes and sends nothing, until it opens the match again.
   */
  readonly isElsewhere = computed(() => !!this.match() && !this.isFull() && this.stored.isElsewhere(this.name()));
  private readonly outbox = new Outbox({
    hasRest: () => this.hasRest(),
    sendOnce: () => this.sendOnce(),
    about: this.about,
  });
  readonly refusals = this.outbox.refusals.asReadonly();

  /** The service's reason for refusing the balls; '' when there is none. */
  get refusal(): string {
    return this.outbox.refusal;
  }

  /**
   * True when another scorer may have gone on: the match was opened without the service, the app was out of sight for a
   * while, or a new over begins.
   */
  private isBehind = false;
  private hiddenSince = Infinity;

  constructor() {
    document.addEventListener('visibilitychange', this.lookAgain);
  }

  ngOnDestroy(): void {
    document.removeEventListener('visibilitychange', this.lookAgain);
    this.isLeft = true;
    // Unsent balls are still sent after the page is closed.
    if (!this.hasRest()) this.letGo();
  }

  /**
   * Opens the match; false when neither the service nor the device has its balls, so that it can't be scored.
   * `wantsUnsaved` is asked when the device has balls that the service doesn't know; `isTwice` is true when another phone
   * has scored some of them, too.
   */
  async open(match: ScoringMatchRecord, wantsUnsaved: (isTwice: boolean) => Promise<boolean>): Promise<boolean> {
    this.clubId = this.global.curClubId()!;
    this.match.set(match);
    // Another writer may take the match over before it is open. Then he gets what is `left`, and this opening ends.
    let isOpening = true;
    const isOurs = () => isOpening;
    const left: KeptMatch | undefined = this.stored.takeOver(this.name(), (isForOtherTab) => {
      if (!isOpening) return this.letGo(isForOtherTab);
      isOpening = false;
      return left;
    });
    const found = await this.read(left);
    if (!found || !isOurs()) return false;

    const { serviceBalls, crease } = found;
    this.isOnlyRead = !!found.isOnlyRead;
    this.deleted = found.deleted;
    this.chosen = crease;
    this.isBehind = !serviceBalls;
    this.details.open(this.name(), found.info, found.changes);
    const asLeft = this.info()!;
    if (found.serviceInfo) this.details.take(found.serviceInfo);

    const phoneBalls = (found.balls ?? []).map((ball) => this.details.withIds(ball));
    const joined = (own: typeof phoneBalls) => (serviceBalls ? mergeDevice(serviceBalls, own, this.deleted) : own);
    let balls = joined(phoneBalls);
    const twice = scoredTwice(balls, phoneBalls);
    // When other phones have all unsent balls, too, and the scorer doesn't want them, this phone forgets them at once.
    // Otherwise it would offer them at each start.
    const isReplaced = othersHaveAll(balls, phoneBalls);
    if (!serviceBalls || !unsavedBalls(balls).length) this.others.tellOfTwice(twice);
    else if (!(await wantsUnsaved(unsavedBalls(twice).length > 0)))
      balls = joined(phoneBalls.filter(({ isSaved }) => isSaved));
    if (!isOurs()) return false;

    isOpening = false;
    this.details.fitTo(balls);
    this.resume(balls, crease);
    if (found.changes.length) this.others.tellOfChanges(asLeft, this.info()!);
    // Stores the match, so that it can be opened without a network. Unsent balls may be in the app's memory only, when the
    // device was full until now.
    if (this.unsaved() || isReplaced) void this.keep(true);
    else void this.stored.keepRead(this.record()).catch(() => undefined);
    this.outbox.isOpen = true;
    this.outbox.sendRest();
    return true;
  }

  /**
   * Everything that the device and the service know of the match; undefined when neither of them has its balls. What the
   * writer before has `left` is newer than what the device has stored.
   */
  private async read(left: KeptMatch | undefined) {
    const [stored] = await Promise.all([this.stored.read(this.name()), this.worth.open(this.name().matchId)]);
    const onPhone = { ...stored, ...left };
    const hasCopy = !!onPhone.balls;
    const answer = await this.askSoon(hasCopy, () => this.askForInfo());
    const serviceInfo = given(answer) ? answer : undefined;
    const reply = serviceInfo && (await this.askSoon(hasCopy, () => this.askForBalls()));
    const serviceBalls = failed(reply) ? undefined : reply;
    const info = onPhone.info ?? serviceInfo;
    return info && (serviceBalls ?? onPhone.balls) ? { ...onPhone, info, serviceInfo, serviceBalls } : undefined;
  }

  /**
   * Reads the match again, with what others have changed, and delivers what the scorer has seen until now. Undefined when
   * it couldn't be read: then everything stays as it was.
   */
  async reload(): Promise<LiveMatchInfoRecord | undefined> {
    this.isBehind = true;
    const info = await this.askForInfo();
    const balls = given(info) ? await this.askForBalls() : info;
    this.details.isUnreached = isOffline(balls);
    if (!given(info) || !given(balls) || !this.outbox.isOpen) return undefined;
    const before = this.info()!;
    this.isBehind = false;
    if (this.details.take(info)) void this.enter(this.entered()!);
    this.join(balls);
    return before;
  }

  /** Takes what another scorer has added, corrected and deleted. Balls that this phone hasn't sent yet stay. */
  private join(service: readonly StoredBall[]): void {
    const book = this.entered()!;
    const balls = mergeDevice(service, book.balls, this.deleted);
    this.details.fitTo(balls);
    this.worth.learn(balls);
    if (!balls.some((ball) => !ball.isSaved && this.isForOtherSide(ball))) {
      this.others.tellOfTwice(scoredTwice(balls, book.balls));
    }
    if (lastInnings(balls) > lastInnings(book.balls)) this.resume(balls);
    else this.show(returnToCrease(replaceBalls({ ...book, match: this.rules()! }, balls), this.chosen));
    this.sender.followClock(balls);
    void this.keep(false);
  }

  /** Takes only the revised target from a reply. */
  takeTarget({ isDls, t2Target, t2RevisedOvers }: LiveMatchInfoRecord): void {
    this.details.take({ isDls, t2Target, t2RevisedOvers });
  }

  /**
   * Takes the scorer's new book; when this resolves, it is on the device.
   * @param removed the records that are no longer in the book
   * @param isUnfinished true when the next entry completes the newest ball: then the ball isn't sent yet
   */
  async enter(entered: Scorebook, { removed = [], isUnfinished = false }: EnterOptions = {}): Promise<void> {
    const book = this.withIds(entered);
    const before = this.entered();
    this.entered.set(book);
    // Once in an over the match is read again, before its first ball: another scorer may have corrected something.
    const { bowler } = book.crease;
    if (bowler && bowler !== before?.crease.bowler) this.isBehind = true;
    const chosen = chosenCrease(book);
    const isSame = book.balls === before?.balls;
    // A correction may also be about a player who was chosen since the newest ball.
    if (isSame || chosen.newest === this.chosen?.newest) {
      this.chosen = chosen;
      const kept = this.stored.keepCrease(this.name(), chosen);
      if (isSame) {
        this.outbox.sendRest();
        return kept;
      }
    }
    void this.worth.keep(unsavedBalls(book.balls));
    this.isOnlyRead = false;
    this.deleted = [...this.deleted, ...removed.map((ball) => ({ ...ball, isSaved: false }))];
    await nextFrame();
    await this.keep(removed.length > 0);
    if (!isUnfinished) this.outbox.sendRest();
  }

  /** Changes the match, except its balls; when this resolves, the change is on the device. */
  async change(change: MatchChange): Promise<void> {
    await this.details.change(change).catch(() => this.isFull.set(true));
    this.outbox.sendRest();
  }

  /**
   * Takes corrected balls. When the newest ball is the same as when players were last chosen, these players are at the
   * crease again.
   */
  correct(balls: readonly BallRecord[], removed: readonly BallRecord[]): Promise<void> {
    return this.enter(returnToCrease(replaceBalls(this.book()!, balls), this.chosen), { removed });
  }

  undo(): Promise<void> {
    const { book, removed } = undo(this.book()!);
    return this.enter(book, { removed });
  }

  /** Tells spectators which players came in. Until they are sent, these notes are only in the app's memory. */
  tell(notes: readonly BallRecord[]): void {
    this.notes = [...this.notes, ...notes];
    this.outbox.sendRest();
  }

  /** Sends everything that the service doesn't have yet. */
  send(): Promise<void> {
    return this.outbox.send();
  }

  /**
   * When the match is on the device, it also opens while the service is slow, and the service is asked again later.
   */
  private askSoon<Reply>(hasCopy: boolean, ask: () => Promise<Reply>) {
    if (!hasCopy) return ask();
    return connectionType() === 'none' ? undefined : soon(ask());
  }

  private askForInfo() {
    return this.matches.getLiveScoringTeamsData(this.match()!.matchID, this.clubId);
  }

  /** Asks while no ball is on its way: the reply might not contain a ball that was saved at that moment. */
  private askForBalls() {
    return this.sender.inTurn(() => this.matches.getBallsData(this.match()!.matchID, this.clubId));
  }

  private withIds(book: Scorebook): Scorebook {
    const balls = book.balls.map((ball) => this.details.withIds(ball));
    const isSame = balls.every((ball, index) => ball === book.balls[index]);
    return { ...book, balls: isSame ? book.balls : balls, crease: this.details.withIds(book.crease) };
  }

  private resume(balls: readonly BallRecord[], crease?: ChosenCrease): void {
    this.worth.learn(balls);
    this.show(returnToCrease(openScorebook(balls, this.rules()!), crease));
    this.sender.followClock(balls);
  }

  /** Before the first ball, another phone's toss may turn the sides. Then the players at the crease are chosen again. */
  private show(book: Scorebook): void {
    const { batsman, runner } = book.crease;
    const isOtherSide = !book.balls.length && [batsman, runner].some((player) => this.info()!.players2[player]);
    this.entered.set(this.withIds(isOtherSide ? startInnings(book, 1) : book));
  }

  private name() {
    return { clubId: this.clubId, matchId: this.match()!.matchID };
  }

  /**
   * The list of deletions is stored first: if the app is killed before the second step, a deleted ball doesn't come
   * back from the service.
   */
  private async keep(withDeleted: boolean): Promise<void> {
    try {
      if (withDeleted) await this.stored.keepDeleted(this.name(), this.deleted);
      await this.stored.keep(this.record());
      this.isFull.set(false);
    } catch {
      this.isFull.set(true);
    }
  }

  private record(): LocalMatchRecord {
    const record = matchRecord(this.clubId, this.match()!, this.entered()!.balls);
    return { ...record, isOnlyRead: this.isOnlyRead };
  }

  private readonly lookAgain = () => {
    if (Date.now() - this.hiddenSince > POCKET) this.isBehind = true;
    this.hiddenSince = document.hidden ? Date.now() : Infinity;
    // A phone that is put away sends its last ball, too, though a question about it is still open.
    this.outbox.sendRest();
  };

  private hasRest(): boolean {
    return [this.unsaved(), this.deleted.length, this.details.changes().length, this.notes.length, this.isBehind].some(
      Boolean,
    );
  }

  /** Sends everything, one request after the other, until the service can't be reached or refuses. */
  private async sendOnce(): Promise<void> {
    await this.sendChanges();
    // Changes are sent first: the service needs the toss, and refuses balls of players whom it doesn't know.
    if ((this.details.changes().length && this.details.isUnreached) || this.details.hasTypedIn) return;
    await this.sendDeletions();
    const unsent = unsavedBalls(this.entered()!.balls);
    const sent = unsent.filter((ball) => !this.isForOtherSide(ball));
    this.others.tellOfOtherSide(unsent.length - sent.length, this.info()!);
    // An empty list asks whether this session may still score.
    if ((sent.length || this.isBehind) && !(await this.sendBalls(sent))) return;
    if (this.isBehind && (await this.lookUp())) {
      this.match.set(await this.others.followEnd(this.match()!, this.clubId));
    }
    while (this.notes.length && this.outbox.isOpen) {
      const [note] = this.notes;
      // A note that the service refuses is given up.
      const answer = await this.outbox.answerTo(this.save([this.details.withIds(note!)]), () => undefined);
      if (answer === undefined) return;
      this.notes = this.notes.filter((other) => other !== note);
    }
  }

  /**
   * Whether the runs of this ball would count for the other side. Two phones have then scored the match with different
   * sides batting first. The ball stays on this phone.
   */
  private isForOtherSide({ inningsNumber, batsman }: BallRecord): boolean {
    const { batting, fielding } = sidesInPlay(this.info()!, inningsNumber, this.rules()!.followOn);
    return !!fielding.players[batsman] && !batting.players[batsman];
  }

  /** Changes are sent in their order: one may name players whom an earlier one has added. */
  private async sendChanges(): Promise<void> {
    while (this.outbox.isOpen && (this.details.changes().length || this.details.isIdMissing)) {
      // Each one is added to the newest state of the match, which another phone may have changed.
      if (!(await this.lookUp()) || !(await this.details.sendNext(this.match()!, this.outbox))) return;
      this.isBehind = true;
    }
  }

  /** Reads the match again, and tells what somebody else has changed. */
  private async lookUp(): Promise<boolean> {
    const before = await this.reload();
    if (!before) return false;
    this.others.tellOfChanges(before, this.info()!);
    return true;
  }

  private async sendBalls(sent: readonly BallRecord[]): Promise<boolean> {
    const ids = await this.outbox.answerTo(this.save(sent));
    if (!ids) return false;
    this.entered.update((book) => ({ ...book!, balls: markSaved(book!.balls, sent, ids) }));
    await this.keep(false);
    if (ids.some(Boolean)) this.messages.showToast('Ball(s)Saved', 1000);
    return true;
  }

  /** Uses the match's own club: another one may be open by now. */
  private save(balls: readonly BallRecord[]) {
    return this.sender.save(balls, this.match()!.matchID, 'regularScoring', this.clubId);
  }

  private async sendDeletions(): Promise<void> {
    const { deleted } = this;
    if (!deleted.length) return;
    const isDeleted = await this.outbox.takeBack(deleted, false, this.clubId);
    if (isDeleted === undefined) return;
    this.deleted = this.deleted.filter((ball) => !deleted.includes(ball));
    if (isDeleted) this.messages.showToast(`${this.about()}Balls Deleted Successfully`);
    else this.showAgain(deleted);
    await this.stored.keepDeleted(this.name(), this.deleted).catch(() => undefined);
  }

  /** The match is also read again: the service may never have got some of these balls. */
  private showAgain(undone: readonly BallRecord[]): void {
    const saved = undone.map((ball) => ({ ...ball, isSaved: true }));
    void this.correct(inPlayOrder([...this.book()!.balls, ...saved]), []);
    this.isBehind = true;
  }

  /** Stops writing this match, and gives the next writer what a full device could not store. */
  private readonly letGo = (isForOtherTab = false): KeptMatch | undefined => {
    if (!this.outbox.isOpen || (isForOtherTab && this.isFull())) return undefined;
    this.outbox.close();
    const { deleted, isOnlyRead } = this;
    return { balls: this.entered()!.balls, deleted, isOnlyRead, changes: this.details.changes() };
  };
}

/** Waits until the ball is on screen: on a slow phone, writing a long match takes longer than a frame. */
const nextFrame = () =>
  new Promise<void>((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    // A page that is out of sight gets no frames.
    setTimeout(resolve, 50);
  });

interface EnterOptions {
  removed?: readonly BallRecord[];
  isUnfinished?: boolean;
}
