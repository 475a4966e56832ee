import type { BallRecord } from '../../src/app/cricket/ball-record.ts';
import { inPlayOrder } from '../../src/app/cricket/saving.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { remember } from '../records.ts';
import type { Collection, Store } from '../store.ts';

/** A match that people score, as they set it up. Its balls are kept apart, each by itself. */
export interface ScoredMatch {
  matchId: number;
  fixtureId: number;
  /** As soon as the toss is known, the side batting first stands first, here and in the next two. */
  teams: [number, number];
  /** Who plays. */
  sides: [number[], number[]];
  captains: [number, number];
  overs: number;
  /** 0 until the toss. */
  tossWon: number;
  followOn: boolean;
  /** The chase after an interruption; its target is 0 until the first innings is over. */
  revised?: { target: number; overs: number };
  /** Whose match it is now, 0 for nobody's. */
  scorer: number;
  said: Said;
  comment?: string;
  /** The address of its live stream. */
  stream?: string;
}

/** What people have said of how a match stands or ended. All else is worked out from the balls each time. */
export interface Said {
  /** When somebody ended it, or 0 if it had been played out by then. Unset while it goes on. */
  ended?: number;
  /** Why it wasn't played out. */
  how?: AbandonType;
  /** The last innings was over, though the balls don't show it: a batsman was hurt and couldn't bat. */
  closed?: boolean;
  /** A team, or 0 for nobody. -1: no points for either; -2: it will be played again. */
  winner?: Correction;
  figures?: Partial<Record<FigureName, TypedFigure>>;
}

/** A summary as it was stored before: whole, with what had been worked out. */
export interface OldSummary {
  ended?: boolean;
  winner?: number;
  entered?: Partial<Record<FigureName, number>>;
  abandoned?: AbandonType;
}

export type StoredMatch = Omit<ScoredMatch, 'said'> & ({ said: Said } | ({ said?: undefined } & OldSummary));

/** It holds as long as the rest comes to what it came to when somebody said so. */
interface Correction {
  is: number;
  insteadOf: number;
}

/** It gives way to the balls that are bowled after the moment `at`. */
export type TypedFigure = Correction & { at: number };

/** "t1_2total": team one's runs in its second innings. */
export type FigureName = `t${1 | 2}_${1 | 2}${'total' | 'wickets' | 'balls'}`;

export interface Balls {
  /** The balls in order, without the notes. */
  balls: readonly BallRecord[];
  /** With the notes on who came in. */
  log: readonly BallRecord[];
}

/** In milliseconds: so long after a phone gave a request up it can still arrive. */
const LONGEST_WAY = 10 * 60_000;

const NOTES = ['Auto Comment Ball', 'Auto Comment Ball Edit'];

export class ScoredMatches {
  private readonly store: Store;
  private readonly matches: Collection<StoredMatch>;
  private readonly order = new Map<number, (stored: readonly BallRecord[]) => Balls>();

  constructor(store: Store) {
    this.store = store;
    this.matches = store.collection('match');
  }

  get(matchId: number): StoredMatch | undefined {
    return this.matches.get(matchId);
  }

  save(match: ScoredMatch): void {
    this.matches.set(match.matchId, match);
  }

  balls(matchId: number): Balls {
    const order = this.order.get(matchId) ?? remember(inOrder);
    this.order.set(matchId, order);
    return order(this.stored(matchId).all());
  }

  /**
   * Delivers the id of each ball, in the order sent. One that is here already is replaced: its reply may have been lost,
   * or another phone has corrected it.
   */
  saveBalls(matchId: number, scorer: number, sent: readonly BallRecord[]): number[] {
    const stored = this.stored(matchId);
    const known = new Map(stored.all().map(({ clientId, ballId }) => [clientId, ballId]));
    return this.store.together(() =>
      sent.map((ball) => {
        const old = stored.get(ball.ballId)?.ballId ?? known.get(ball.clientId);
        const ballId = old ?? this.store.newId();
        if (old === undefined && this.isUndone(matchId, scorer, ball)) return ballId;
        stored.set(ballId, { ...ball, ballId, isSaved: true });
        known.set(ball.clientId, ballId);
        return ballId;
      }),
    );
  }

  /** Phones at two matches may have made the same id. A scorer means the ball of his own match. */
  deleteBalls(scorer: number, matchIds: readonly number[], clientIds: readonly number[]): void {
    const isOwn = (matchId: number) => this.get(matchId)?.scorer === scorer;
    const candidates = matchIds.toSorted((a, b) => Number(isOwn(b)) - Number(isOwn(a)) || b - a);
    this.store.together(() => {
      for (const clientId of clientIds) {
        const named = (matchId: number) => this.balls(matchId).log.find((ball) => ball.clientId === clientId);
        const matchId = candidates.find(named);
        if (matchId) this.stored(matchId).delete(named(matchId)!.ballId);
        this.undone().set(`${scorer}-${clientId}`, { matchId, moment: Date.now() });
      }
    });
  }

  private stored(matchId: number): Collection<BallRecord> {
    return this.store.collection(`balls of ${matchId}`);
  }

  /** A late copy of a ball that was undone meanwhile is not stored again. */
  private isUndone(matchId: number, scorer: number, { clientId }: BallRecord): boolean {
    const undone = this.undone().get(`${scorer}-${clientId}`);
    if (!undone || Date.now() - undone.moment > LONGEST_WAY) return false;
    return undone.matchId === undefined || undone.matchId === matchId;
  }

  private undone(): Collection<{ matchId?: number; moment: number }> {
    return this.store.collection('undone ball');
  }
}

function inOrder(stored: readonly BallRecord[]): Balls {
  const log = inPlayOrder(stored);
  return { log, balls: log.filter(({ ballType }) => !NOTES.includes(ballType)) };
}
