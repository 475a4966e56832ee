import type { Point } from '../../cricket/pitch-map';

/** Where a drawing was tapped, in pixels from its corner. On its very edge a tap can come out just before it. */
export function tapOn(drawing: Element, { clientX, clientY }: MouseEvent): Point {
  const { left, top } = drawing.getBoundingClientRect();
  const from = (edge: number, tap: number) => (tap - edge < 0.01 ? 0 : tap - edge);
  return { x: from(left, clientX), y: from(top, clientY) };
}
