import type { PitchMap } from './pitch-map.ts';
import { formulaSR } from './rates.ts';

/** How far from the batsman a ball pitched; "direct" when it didn't. */
export const LENGTHS = ['direct', 'yorker', 'full', 'good', 'short', 'veryShort'] as const;
export type Length = (typeof LENGTHS)[number];

export type ShotKind = 'dot' | 'runs' | 'boundary';

export interface ShotsMapFigures {
  /** How many balls of each kind there were. */
  counts: Record<ShotKind, number>;
  strikeRates: Record<Length, string>;
}

interface MappedBall {
  /** All that it brought. */
  runs: number;
  /** Without what a no ball itself counts. */
  hit: number;
  map: PitchMap;
}

export function lengthOf({ pitchCell = 0 }: PitchMap): Length {
  return LENGTHS[Math.ceil(pitchCell / 3)] ?? 'direct';
}

/** Told by the runs alone: four byes are a boundary too. */
export function shotKind(runs: number): ShotKind | undefined {
  if (runs === 0) return 'dot';
  if (runs === 4 || runs === 6) return 'boundary';
  return runs > 0 ? 'runs' : undefined;
}

/** What the balls brought, extras included, by the length they were bowled at. */
export function shotsMapFigures(balls: readonly MappedBall[]): ShotsMapFigures {
  const counts = { dot: 0, runs: 0, boundary: 0 };
  for (const { hit } of balls) {
    const kind = shotKind(hit);
    if (kind) counts[kind]++;
  }
  const strikeRate = (length: Length) => {
    const bowled = balls.filter(({ map }) => lengthOf(map) === length);
    return formulaSR(
      bowled.reduce((sum, { runs }) => sum + runs, 0),
      bowled.length,
    );
  };
  const strikeRates = Object.fromEntries(LENGTHS.map((length) => [length, strikeRate(length)]));
  return { counts, strikeRates: strikeRates as Record<Length, string> };
}
