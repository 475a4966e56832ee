/**
 * A series has a colour. With `marked` it looks different without colours too: dashed lines, hatched bars, square dots.
 */
export interface Paint {
  /** A CSS colour; tokens can be used: "var(--team-1)". */
  colour: string;
  marked?: boolean;
}

/** The colours of a match's two teams, the same in every chart. */
export const TEAMS = [
  { colour: 'var(--team-1)' },
  { colour: 'var(--team-2)', marked: true },
] as const satisfies readonly Paint[];

export interface Series extends Paint {
  /** One value for each label; there may be fewer values than labels. */
  values: readonly number[];
}

/** A dot on a series, which stands for a wicket. */
export interface Dot {
  series: number;
  place: number;
  value: number;
}

/** What `<app-chart>` draws. */
export interface Plot {
  kind: 'bars' | 'lines';
  labels: readonly (number | string)[];
  /** One or two series. */
  series: readonly Series[];
  dots?: readonly Dot[];
  /** The titles of the two axes. */
  titles: readonly [foot: string, side: string];
  /** The distance between two lines of the scale, which begins at 0. */
  step: number;
  /** The texts that a tap on a place shows: a heading, then the figures. */
  tell: (place: number) => readonly string[];
}
