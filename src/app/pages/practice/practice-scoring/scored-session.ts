import { computed, inject, Injectable, signal } from '@angular/core';
import type { PlayerId } from '../../../cricket/ball-record';
import { type PlayerNames, playersByName } from '../../../cricket/player-names';
import { type PracticeBallRecord, readPracticeBalls } from '../../../cricket/practice-balls';
import {
  addPracticeBall,
  commentPracticeBall,
  openPractice,
  type PracticeBook,
  type PracticeDelivery,
  takeBack,
} from '../../../cricket/practice-book';
import { Messages } from '../../../navigation/messages';
import { failed } from '../../../records/given';
import type { Id } from '../../../records/replies';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { recordOf } from '../../../services/request';
import { BallSender } from '../../../services/scoring/ball-sender';
import { ONE_TAP, pause } from '../../../services/scoring/one-tap';

/**
 * The practice session being scored. The service alone keeps it: each ball is sent at once, and once. One that doesn't
 * arrive stays on screen, marked, until the page is left.
 */
@Injectable()
export class ScoredSession {
  private readonly matches = inject(MatchProvider);
  private readonly sender = inject(BallSender);
  private readonly messages = inject(Messages);
  private readonly changes = inject(Changes);

  private id: Id = 0;
  readonly book = signal(openPractice([]));
  private readonly players = signal<PlayerNames>({});
  /** Those of the program who could join. */
  readonly others = signal<PlayerNames>({});
  /** By their `clientId`s, the balls that the service doesn't have, or not yet. */
  readonly unsent = signal<ReadonlySet<number>>(new Set());
  readonly isUndoing = signal(false);
  private undone?: Promise<unknown>;

  /** Who neither bats nor bowls, by their names. */
  readonly free = computed(() => {
    const { batsmen, bowlers } = this.book();
    const busy = [...batsmen, ...bowlers.map(({ player }) => player)];
    return playersByName(this.players())
      .map((playerId) => ({ playerId, name: this.nameOf(Number(playerId)) }))
      .filter(({ playerId }) => !busy.includes(Number(playerId)));
  });

  nameOf(player: PlayerId): string {
    return this.players()[player] ?? '';
  }

  /** Also when others have joined. What showed stays if that fails. */
  async load(id: Id) {
    this.id = id;
    const info = recordOf(await this.matches.getPracticeSessionMatch(id));
    if (!info || failed(info)) return info;
    const reply = recordOf(await this.sender.inTurn(() => this.matches.getPracticeSessionBalls(id)));
    if (!reply || failed(reply)) return reply;
    const saved = readPracticeBalls(reply.ballsDto ?? []);
    const isUnsent = ({ clientId }: PracticeBallRecord) => this.unsent().has(clientId);
    const balls = [...saved.filter((ball) => !isUnsent(ball)), ...this.book().balls.filter(isUnsent)];
    this.players.set(info.playerMap ?? {});
    this.others.set(info.nonSessionPlayers ?? {});
    this.enter((book) => openPractice(balls, book));
    // Another phone's clock may be ahead.
    this.sender.newId(Math.max(0, ...this.book().balls.map(({ clientId }) => clientId)));
    return true;
  }

  /** Who takes part. */
  enter(change: (book: PracticeBook) => PracticeBook): void {
    this.book.update(change);
  }

  add(delivery: PracticeDelivery): void {
    this.enter((book) => addPracticeBall(book, delivery, this.sender.newId));
    void this.sendLast();
  }

  async comment(comment: string): Promise<void> {
    // A ball on its way out would come back with it.
    await this.undone;
    if (!this.book().balls.length) return;
    this.enter((book) => commentPracticeBall(book, comment));
    void this.sendLast();
  }

  async undo(): Promise<void> {
    const ball = this.book().balls.at(-1);
    if (!ball || this.isUndoing()) return;
    this.isUndoing.set(true);
    this.undone = Promise.all([this.remove(ball), pause(ONE_TAP)]);
    await this.undone;
    this.isUndoing.set(false);
  }

  /** After the balls that are still on their way. True when the service has closed it. */
  async end(): Promise<boolean> {
    const end = () => this.sender.inTurn(() => this.matches.endPracticeSession(this.id));
    const sure = 'Are you sure you want to End the Session?';
    return !!(await this.changes.make('End Session', end, { sure }));
  }

  /** The ball goes from the screen when the service has let go of it. */
  private async remove({ clientId }: PracticeBallRecord): Promise<void> {
    const remove = () => this.sender.inTurn(() => this.matches.deleteBallsDataList(clientId, true));
    if (await this.changes.make('Delete Balls', remove)) this.enter((book) => takeBack(book, clientId));
  }

  private async sendLast(): Promise<void> {
    const ball = this.book().balls.at(-1)!;
    this.mark(ball, true);
    const send = () => this.sender.save([ball], this.id, 'practiceSession');
    if (!(await this.changes.make('Save Balls', send, { retry: true }))) return;
    this.mark(ball, false);
    this.messages.showToast('Ball Saved');
  }

  private mark({ clientId }: PracticeBallRecord, isUnsent: boolean): void {
    this.unsent.update((unsent) => {
      const others = [...unsent].filter((other) => other !== clientId);
      return new Set(isUnsent ? [...others, clientId] : others);
    });
  }
}
