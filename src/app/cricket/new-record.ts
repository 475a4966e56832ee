import type { BallRecord, InningsNumber } from './ball-record.ts';
import type { Crease } from './crease.ts';
import { NO_DIRECTION } from './direction.ts';
import type { MatchRules } from './match-rules.ts';

/** The present state of the match, as a new record needs it. */
export interface Cursor {
  readonly match: MatchRules;
  readonly inningsNumber: InningsNumber;
  /** Counted from 0. */
  readonly over: number;
  readonly crease: Crease;
}

/**
 * Delivers a `clientId` for each new record: the present time, but always greater than the last one and than `after`.
 */
export type ClientIds = (after?: number) => number;

export function clientIds(now: () => number): ClientIds {
  let last = 0;
  return (after = 0) => {
    // When the clock is behind, the next ids may be those of balls that were undone: the random step avoids them.
    const next = after + 5 > now() ? after + 5 + Math.floor(Math.random() * 100_000) : 0;
    return (last = Math.max(now(), last + 5, next));
  };
}

/** A new record needs only the type of the series from the match. */
export type Place = Omit<Cursor, 'match'> & { match: Pick<Cursor['match'], 'seriesType'> };

/** A record of the present moment. Without `fields` it is an empty comment. */
export function newRecord(cursor: Place, newId: ClientIds, fields: Partial<BallRecord>): BallRecord {
  return {
    ballId: 0,
    inningsNumber: cursor.inningsNumber,
    over: cursor.over,
    ball: 0,
    runs: 0,
    ballType: 'No Count Ball',
    ...cursor.crease,
    comment: '',
    outMethod: '',
    outPerson: 0,
    wicketTaker1: 0,
    wicketTaker2: 0,
    direction: NO_DIRECTION,
    isFour: false,
    isSix: false,
    isSaved: false,
    clientId: newId(),
    ballRequestFrom: 'ScoringApp',
    seriesType: cursor.match.seriesType,
    ...fields,
  };
}
