import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { Collection, Store } from '../store.ts';

const TIME_PER_BALL = 20_000;
/** Longer than any match here. When a match is over, its result stays for the rest of this time. */
const TIME_PER_MATCH = 90 * 60_000;

/**
 * A live match follows the clock: how many balls have been bowled depends only on when the first one was. So nothing is
 * lost or bowled twice when the service stops and starts. After `TIME_PER_MATCH` the match begins again.
 */
export class LiveClock {
  private readonly begun: Collection<number>;
  private readonly bowled = new Map<number, readonly BallRecord[]>();

  constructor(store: Store) {
    this.begun = store.collection('live match');
  }

  /** When the first ball was bowled. A new league begins as if `headStart` balls had been bowled already. */
  start(matchId: number, headStart: number): number {
    const now = Date.now();
    let first = this.begun.get(matchId);
    // After the machine's clock was set back, the start would lie in the future.
    if (first === undefined || first > now) {
      first = now - headStart * TIME_PER_BALL;
      this.begun.set(matchId, first);
    }
    return now - ((now - first) % TIME_PER_MATCH);
  }

  soFar(
    matchId: number,
    all: readonly BallRecord[],
    start: number,
  ): { balls: readonly BallRecord[]; lastBall: number } {
    const count = Math.min(all.length, Math.floor((Date.now() - start) / TIME_PER_BALL));
    let balls = this.bowled.get(matchId);
    if (balls?.length !== count) {
      balls = all.slice(0, count);
      this.bowled.set(matchId, balls);
    }
    return { balls, lastBall: start + count * TIME_PER_BALL };
  }
}
