import type { PitchMap } from './pitch-map.ts';
import { formulaSR } from './rates.ts';

/** Where a ball pitched, from the batsman on; "direct" when it didn't pitch. */
export const LENGTHS = ['direct', 'yorker', 'full', 'good', 'short', 'veryShort'] as const;
export type Length = (typeof LENGTHS)[number];

export type ShotKind = 'dot' | 'runs' | 'boundary';

export interface ShotsMapFigures {
  /** How many balls of each kind there were. */
  counts: Record<ShotKind, number>;
  strikeRates: Record<Length, string>;
}

interface MappedBall {
  /** All runs of the ball. */
  runs: number;
  /** The runs without the one for a no ball. */
  hit: number;
  map: PitchMap;
}

export function pitchedLength({ pitchCell = 0 }: PitchMap): Length {
  return LENGTHS[Math.ceil(pitchCell / 3)] ?? 'direct';
}

/** Depends on the runs only: four byes count as a boundary too. */
export function shotKind(runs: number): ShotKind | undefined {
  if (runs === 0) return 'dot';
  if (runs === 4 || runs === 6) return 'boundary';
  return runs > 0 ? 'runs' : undefined;
}

/** Runs and strike rates by the length of the balls, extras included. */
export function shotsMapFigures(balls: readonly MappedBall[]): ShotsMapFigures {
  const counts = { dot: 0, runs: 0, boundary: 0 };
  for (const { hit } of balls) {
    const kind = shotKind(hit);
    if (kind) counts[kind]++;
  }
  const strikeRate = (length: Length) => {
    const bowled = balls.filter(({ map }) => pitchedLength(map) === length);
    return formulaSR(
      bowled.reduce((sum, { runs }) => sum + runs, 0),
      bowled.length,
    );
  };
  const strikeRates = Object.fromEntries(LENGTHS.map((length) => [length, strikeRate(length)]));
  return { counts, strikeRates: strikeRates as Record<Length, string> };
}
