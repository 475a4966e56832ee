import { inject, Injectable } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import { clientIds } from '../../cricket/new-record';
import type { PracticeBallRecord } from '../../cricket/practice-balls';
import { isMade } from '../../records/given';
import type { Id } from '../../records/replies';
import { MatchProvider } from '../match-provider';

/**
 * The one way of balls to the service, for matches and practice sessions: a request leaves when the one before it has
 * been answered, so that none overtakes another.
 */
@Injectable({ providedIn: 'root' })
export class BallSender {
  private readonly match = inject(MatchProvider);
  private previousTurn: Promise<unknown> = Promise.resolve();

  /** The app's one source of `clientId`s: the service tells records apart by nothing else. */
  readonly newId = clientIds(Date.now);

  /** Brings the balls' ids by their places, the service's refusal, or false when nothing came back. */
  save(
    balls: readonly (BallRecord | PracticeBallRecord)[],
    id: Id,
    mode: 'regularScoring' | 'practiceSession' = 'regularScoring',
    clubId?: number,
  ) {
    return this.inTurn(() => this.match.setBallsData(balls, id, mode, clubId));
  }

  /** True when the service no longer has them. */
  async remove(balls: readonly { clientId: number }[], isPractice = false, clubId?: number): Promise<boolean> {
    const clientIds = balls.map(({ clientId }) => clientId).join(',');
    return isMade(await this.inTurn(() => this.match.deleteBallsDataList(clientIds, isPractice, clubId)));
  }

  /** For a look at the service's balls that no other request may fall into. */
  inTurn<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
    const turn = this.previousTurn.then(ask);
    this.previousTurn = turn.catch(() => undefined);
    return turn;
  }
}
