import type { InningsNumber } from './ball-record.ts';
import type { SeriesType } from './series.ts';

/** Side 1 is the one that bats first. */
export type Side = 1 | 2;

/** The conditions of a match: the records of its balls don't contain them. */
export interface MatchRules {
  seriesType: SeriesType;
  ballsPerOver: number;
  /** Overs an innings, "20" or "17.3"; unset in a Test. */
  overs?: number | string;
  /** How many players each side has; the side that bats first comes first. */
  players: readonly [number, number];
  followOn?: boolean;
  /** A shortened chase: the runs that win it, and its overs. */
  revised?: { target: number; overs?: number | string };
  /** The runs that a wide and a no ball count by themselves; 1 when unset. */
  runsForWide?: number;
  runsForNoBall?: number;
}

/** The rules that are needed to enter an extra. */
export type ExtrasWorth = Pick<MatchRules, 'runsForWide' | 'runsForNoBall'>;

export function battingSide(innings: InningsNumber, followOn = false): Side {
  const second = followOn && innings > 2 ? innings === 3 : innings % 2 === 0;
  return second ? 2 : 1;
}
