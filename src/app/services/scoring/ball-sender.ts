import { inject, Injectable } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import { clientIds } from '../../cricket/new-record';
import type { PracticeBallRecord } from '../../cricket/practice-balls';
import type { Id } from '../../records/ids';
import { MatchProvider } from '../match-provider';

/**
 * Sends all balls of matches and practice sessions to the service. Each request waits for the one before it, so that
 * none overtakes another.
 */
@Injectable({ providedIn: 'root' })
export class BallSender {
  private readonly match = inject(MatchProvider);
  private previousTurn: Promise<unknown> = Promise.resolve();

  /** Makes all `clientId`s of the app. They must be unique, since the service knows records only by them. */
  readonly newId = clientIds(Date.now);

  /**
   * Ids are made from the time, and another phone's clock may be ahead: after this, new ids are greater than those of the
   * `balls`.
   */
  followClock(balls: readonly { clientId: number }[]): void {
    this.newId(Math.max(0, ...balls.map(({ clientId }) => clientId)));
  }

  /** Delivers the ids in the order of the balls. */
  save(
    balls: readonly (BallRecord | PracticeBallRecord)[],
    id: Id,
    mode: 'regularScoring' | 'practiceSession' = 'regularScoring',
    clubId?: number,
  ) {
    return this.inTurn(() => this.match.setBallsData(balls, id, mode, clubId));
  }

  remove(balls: readonly { clientId: number }[], isPractice = false, clubId?: number) {
    const clientIds = balls.map(({ clientId }) => clientId).join(',');
    return this.inTurn(() => this.match.deleteBallsDataList(clientIds, isPractice, clubId));
  }

  /** Asks for the service's balls while no other request changes them. */
  inTurn<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
    const turn = this.previousTurn.then(ask);
    this.previousTurn = turn.catch(() => undefined);
    return turn;
  }
}
