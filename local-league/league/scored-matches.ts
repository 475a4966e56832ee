import { type BallRecord, isNote } from '../../src/app/cricket/ball-record.ts';
import { inPlayOrder } from '../../src/app/cricket/saving.ts';
import type { FigureName } from '../../src/app/cricket/written-scores.ts';
import type { AbandonType } from '../../src/app/records/scoring.ts';
import { remember } from '../records.ts';
import type { Collection, Store } from '../store.ts';

/** A match that people score, as they set it up. Its balls are stored separately, one record each. */
export interface MatchEntry {
  matchId: number;
  fixtureId: number;
  /** Once the toss is known, the side that bats first comes first, here and in `sides` and `captains`. */
  teams: [number, number];
  /** The ids of the players. */
  sides: [number[], number[]];
  /** How many play on each side, when only the result was written down; 11 when unset. */
  players?: number;
  /** Everybody who was in the two teams when only the result was written down. Older results have none. */
  squads?: number[];
  captains: [number, number];
  overs: number;
  /** 0 until the toss. */
  tossWon: number;
  followOn: boolean;
  /** Target and overs after an interruption; the target is 0 until the first innings is over. */
  revised?: { target: number; overs: number };
  /** How many overs each side has lost by interruptions of the first innings; `overs` no longer includes them. */
  lost?: number;
  /** The id of the user who scores the match now; 0 for nobody. */
  scorer: number;
  said: Said;
  comment?: string;
  /** The address of its live stream. */
  stream?: string;
}

/** What people have said about how a match stands or ended. Everything else is worked out from the balls each time. */
export interface Said {
  /** The moment at which somebody ended the match early; 0 when it had been played out. Unset while it goes on. */
  ended?: number;
  /** Why it ended early. */
  how?: AbandonType;
  /** True when the last innings was over though the balls don't show it: a hurt batsman couldn't bat. */
  closed?: boolean;
  /** A team, or 0 for nobody. -1: no points for either; -2: it will be played again. */
  winner?: Correction;
  figures?: Partial<Record<FigureName, TypedFigure>>;
}

/** A summary in the form of older versions, with all figures worked out. */
export interface OldSummary {
  ended?: boolean;
  winner?: number;
  entered?: Partial<Record<FigureName, number>>;
  abandoned?: AbandonType;
}

export type StoredMatch = Omit<MatchEntry, 'said'> & ({ said: Said } | ({ said?: undefined } & OldSummary));

/** `is` replaces the value that is worked out, as long as that is still `insteadOf`. */
interface Correction {
  is: number;
  insteadOf: number;
}

/** A typed figure holds until somebody bowls a ball after the moment `at`. */
export type TypedFigure = Correction & { at: number };

export interface Balls {
  /** The balls in order, without the notes on new players. */
  balls: readonly BallRecord[];
  /** The balls together with the notes on new players. */
  log: readonly BallRecord[];
}

/** In milliseconds. A request that the phone has given up can still arrive this much later. */
const LONGEST_WAY = 10 * 60_000;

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

  save(match: MatchEntry): void {
    this.matches.set(match.matchId, match);
  }

  balls(matchId: number): Balls {
    const order = this.order.get(matchId) ?? remember(inOrder);
    this.order.set(matchId, order);
    return order(this.stored(matchId).all());
  }

  /**
   * Delivers the id of each ball, in the order sent. A ball that is stored already is replaced: the first reply was
   * lost, or somebody has corrected the ball.
   */
  saveBalls(matchId: number, scorer: number, sent: readonly BallRecord[]): number[] {
    const stored = this.stored(matchId);
    const known = new Map(stored.all().map(({ clientId, ballId }) => [clientId, ballId]));
    return this.store.together(() => {
      this.arrivals().set(matchId, Date.now());
      return sent.map((ball) => {
        const old = stored.get(ball.ballId)?.ballId ?? known.get(ball.clientId);
        const ballId = old ?? this.store.newId();
        if (old === undefined && this.isUndone(matchId, scorer, ball)) return ballId;
        stored.set(ballId, { ...ball, ballId, isSaved: true });
        known.set(ball.clientId, ballId);
        return ballId;
      });
    });
  }

  /** When the last ball or correction arrived. A ball's `clientId` has the time of the phone, whose clock may be wrong. */
  lastArrival(matchId: number): number | undefined {
    return this.arrivals().get(matchId);
  }

  /** Phones at two matches may have made the same id, so only balls of the scorer's own match are removed. */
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

  private arrivals(): Collection<number> {
    return this.store.collection('last arrival');
  }

  private stored(matchId: number): Collection<BallRecord> {
    return this.store.collection(`balls of ${matchId}`);
  }

  /** Whether this ball was undone a short time ago: then a late copy of it must not be stored again. */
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
  return { log, balls: log.filter((ball) => !isNote(ball)) };
}
