import type { InningsNumber } from './ball-record.ts';
import type { SeriesType } from './series.ts';

/** Side 1 is the one that bats first. */
export type Side = 1 | 2;

/** What the records don't tell: the conditions a match is played under. */
export interface MatchRules {
  seriesType: SeriesType;
  ballsPerOver: number;
  /** Overs of an innings, "20" or "17.3"; none in a Test. */
  overs?: number | string;
  /** How many players each side has, the one batting first before the other. */
  players: readonly [number, number];
  followOn?: boolean;
  /** A chase cut short: the runs that win it, and its overs. */
  revised?: { target: number; overs?: number | string };
  /** What a wide and a no ball are worth by themselves, 1 unless the league says otherwise. */
  runsForWide?: number;
  runsForNoBall?: number;
}

/** The rules that are needed to enter an extra. */
export type ExtrasWorth = Pick<MatchRules, 'runsForWide' | 'runsForNoBall'>;

export function battingSide(innings: InningsNumber, followOn = false): Side {
  const second = followOn && innings > 2 ? innings === 3 : innings % 2 === 0;
  return second ? 2 : 1;
}
