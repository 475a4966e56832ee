import type { Point } from './pitch-map.ts';

/** The ground is a square of 2101 units. The striker stands at this point of it. */
const GROUND_SIZE = 2101;
export const STRIKER: Point = { x: 995, y: 895 };

/** Stored for a ball whose direction the scorer wasn't asked for. */
export const NO_DIRECTION = 'undefined;undefined;undefined';

const BOUNDARY = 1024;
/** The padding of the card around the drawing. Stored directions were measured without it. */
const CARD_PADDING = 16;

/**
 * Converts a tap into the point that is stored. The tap is in pixels from the corner of a drawing `width` pixels wide.
 */
export function tapGround(tap: Point, width: number): Point {
  const scale = GROUND_SIZE / (width - CARD_PADDING);
  return { x: tap.x * scale, y: tap.y * scale };
}

/**
 * "46;708;70-1500.00,400.00": degrees clockwise from behind the wicket, distance, percentage of the way
 * to the boundary, and the point itself. Without a tap the numbers are the word "undefined".
 */
export function writeDirection(shot?: Point): string {
  const { x, y } = shot ?? STRIKER;
  const point = `${x.toFixed(2)},${y.toFixed(2)}`;
  if (!shot) return `${NO_DIRECTION}-${point}`;

  const [right, down] = [x - STRIKER.x, y - STRIKER.y];
  const angle = Math.ceil((Math.atan2(down, right) * 180) / Math.PI) + 90;
  const distance = Math.ceil(Math.hypot(right, down));
  const percentage = Math.ceil((100 * distance) / BOUNDARY);
  return `${angle < 0 ? angle + 360 : angle};${distance};${percentage}-${point}`;
}

/** The end of the line to draw; unset for a ball without a direction. */
export function readDirection(text: string | null | undefined): Point | undefined {
  const [, x, y] = /^[^-]+-([\d.]+),([\d.]+)/.exec(text ?? '') ?? [];
  const point = { x: Number(x), y: Number(y) };
  return Number.isNaN(point.x) || Number.isNaN(point.y) ? undefined : point;
}
