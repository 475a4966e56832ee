import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import type { Collection, Store } from '../store.ts';

const TIME_PER_BALL = 20_000;
/** How long the result stands before the match begins anew. */
const BALLS_AFTERWARDS = 15;

/**
 * A live match follows the clock: how many balls have been bowled depends only on when the first one was.
 * So nothing is lost or bowled twice when the service stops and starts.
 */
export class LiveClock {
  private readonly begun: Collection<number>;
  private readonly bowled = new Map<number, BallRecord[]>();

  constructor(store: Store) {
    this.begun = store.collection('live match');
  }

  /** `headStart` balls had been bowled when the match was first looked at. */
  soFar(matchId: number, all: BallRecord[], headStart: number): { balls: BallRecord[]; lastBall: number } {
    const now = Date.now();
    let begun = this.begun.get(matchId);
    if (begun === undefined) {
      begun = now - headStart * TIME_PER_BALL;
      this.begun.set(matchId, begun);
    }
    const elapsed = Math.floor((now - begun) / TIME_PER_BALL);
    const count = Math.min(all.length, elapsed % (all.length + BALLS_AFTERWARDS));

    let balls = this.bowled.get(matchId);
    if (balls?.length !== count) {
      balls = all.slice(0, count);
      this.bowled.set(matchId, balls);
    }
    return { balls, lastBall: begun + elapsed * TIME_PER_BALL };
  }
}
