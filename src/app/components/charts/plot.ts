/** A series has a colour. `marked` makes it different without colours, too: dashed lines, hatched bars, square dots. */
export interface Paint {
  /** As in CSS; the tokens are at hand: "var(--team-1)". */
  colour: string;
  marked?: boolean;
}

/** The two teams of a match, the same in every chart. */
export const TEAMS = [
  { colour: 'var(--team-1)' },
  { colour: 'var(--team-2)', marked: true },
] as const satisfies readonly Paint[];

export interface Series extends Paint {
  /** One for each label; the series may end before them. */
  values: readonly number[];
}

/** A dot over a place of a series: a wicket. */
export interface Dot {
  series: number;
  place: number;
  value: number;
}

/** What `<app-chart>` draws. */
export interface Plot {
  kind: 'bars' | 'lines';
  labels: readonly (number | string)[];
  /** One or two. */
  series: readonly Series[];
  dots?: readonly Dot[];
  /** What stands along the foot and up the side. */
  titles: readonly [foot: string, side: string];
  /** From one line of the ground to the next; the lowest is 0. */
  step: number;
  /** What a tap on a place tells: a heading and the figures below it. */
  tell: (place: number) => readonly string[];
}
