import type { Point } from '../../cricket/pitch-map';

/**
 * The place of a tap, in pixels from the corner of the drawing. A tap on the very edge could be below 0, so it becomes
 * 0.
 */
export function tapOn(drawing: Element, { clientX, clientY }: MouseEvent): Point {
  const { left, top } = drawing.getBoundingClientRect();
  const from = (edge: number, tap: number) => (tap - edge < 0.01 ? 0 : tap - edge);
  return { x: from(left, clientX), y: from(top, clientY) };
}
