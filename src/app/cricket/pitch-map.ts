export interface Point {
  x: number;
  y: number;
}

/**
 * Where a ball pitched and where it reached the batsman, as points on a pitch of 300 x 534 units. Pitch cells are
 * numbered in rows from the stumps, off side first; the arrival cells have the order 4 2 3 / 1 5 6 / 7 8 9. Stored
 * matches have both numbers.
 */
export interface PitchMap {
  arrivalCell?: number;
  pitchCell?: number;
  pitch: Point;
  arrival: Point;
}

/** A point far below the drawing, where no mark is visible. */
const NOWHERE: Point = { x: 200, y: 680 };
export const NO_PITCH_MAP: PitchMap = { pitch: NOWHERE, arrival: NOWHERE };

/** Moves the arrival point as well; its cell keeps its number. */
export function tapPitch(map: PitchMap, pitchCell: number, tap: Point): PitchMap {
  return { ...map, pitchCell, pitch: tap, arrival: tap };
}

export function tapArrival(map: PitchMap, arrivalCell: number, tap: Point): PitchMap {
  return { ...map, arrivalCell, arrival: tap };
}

/** Where the line of the ball starts: just below the drawing, in the column of the pitch cell. */
export function releasePoint({ pitchCell }: PitchMap): Point {
  if (pitchCell === undefined || pitchCell < 1 || pitchCell > 15) return NOWHERE;
  return { x: [25, 150, 273][(pitchCell - 1) % 3]!, y: 540 };
}

/** "5-8-150;350-146;150"; a cell that was never tapped is the word "undefined". */
export function writePitchMap({ arrivalCell, pitchCell, pitch, arrival }: PitchMap): string {
  return [String(arrivalCell), String(pitchCell), `${pitch.x};${pitch.y}`, `${arrival.x};${arrival.y}`].join('-');
}

/** Unset for a ball without a map, or with a map that can't be drawn. */
export function readPitchMap(text: string | null | undefined): PitchMap | undefined {
  const parts = /^(\w+)-(\w+)-([\d.]+);([\d.]+)-([\d.]+);([\d.]+)$/.exec(text ?? '');
  if (!parts) return undefined;
  const [arrivalCell, pitchCell, ...points] = parts.slice(1).map(Number);
  const [px, py, ax, ay] = points as [number, number, number, number];
  if (points.some(Number.isNaN)) return undefined;
  return {
    arrivalCell: arrivalCell || undefined,
    pitchCell: pitchCell || undefined,
    pitch: { x: px, y: py },
    arrival: { x: ax, y: ay },
  };
}
