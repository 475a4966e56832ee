/*
 * Turns practice figures into pie charts with legends, one for the ways of getting out and one for
 * the lengths bowled. Both builders start from a fixed table of names and colours, join it with
 * the numbers, drop the zeros and derive the legend from the slices that remain.
 */
import type { LegendItem } from '../../../components/charts/legend';
import type { Slice } from '../../../components/charts/pie';
import type { PracticePerformanceRecord } from '../../../records/practice';

type BowlingFigures = NonNullable<PracticePerformanceRecord['bowlingStats']>[string];

/** A pie chart and its legend. Both leave out what never happened. */
export interface PieChart {
  name: string;
  slices: Slice[];
  legend: LegendItem[];
}

/** By the codes of the kinds of dismissal in practice. */
const DISMISSALS: Record<string, Omit<Slice, 'value'>> = {
  b: { name: 'Bowled', colour: 'red', ink: 'var(--ink)' },
  ct: { name: 'Caught', colour: 'orange', ink: 'var(--ink)' },
  ctw: { name: 'Caught Behind', colour: 'maroon' },
  lbw: { name: 'LBW', colour: 'teal' },
  st: { name: 'Stumped', colour: 'green' },
  ht: { name: 'Hit Wicket', colour: 'darkkhaki', ink: 'var(--ink)' },
  ro: { name: 'Run Out', colour: 'blue' },
};
/** The order of the legend, which differs from that of the pie. */
const DISMISSAL_LEGEND = ['Caught Behind', 'Stumped', 'LBW', 'Bowled', 'Caught', 'Run Out', 'Hit Wicket'];

/**
 * The keys are field names of the bowling figures; `as const` keeps them literal, so that
 * `lengths` can use them as an index.
 */
const LENGTHS = [
  { key: 'yorkers', name: 'Yorkers', colour: 'purple' },
  { key: 'fullLength', name: 'Full Length', colour: 'orange', ink: 'var(--ink)' },
  { key: 'goodLength', name: 'Good Length', colour: 'blue' },
  { key: 'short', name: 'Short Ball', colour: 'green' },
  { key: 'veryshort', name: 'Bouncer', colour: 'red', ink: 'var(--ink)' },
] as const;

export function dismissalsInNets(balls: readonly { outMethod?: string }[] = []): PieChart {
  // Codes outside the table are counted nowhere, and the slices keep the table's order: 'ct', 'b',
  // 'ct' give Bowled 1, then Caught 2.
  const slices = Object.entries(DISMISSALS)
    .map(([code, slice]) => ({ ...slice, value: balls.filter(({ outMethod }) => outMethod === code).length }))
    .filter(({ value }) => value > 0);
  // The search goes by name, so a name spelt differently from `DISMISSALS` would drop out of the
  // legend. That is why the renaming comes after it.
  const legend = DISMISSAL_LEGEND.flatMap((name) => slices.find((slice) => slice.name === name) ?? []).map(
    ({ name, colour }) => ({ text: name === 'Caught Behind' ? 'WktKpr Catch' : name, colour }),
  );
  return { name: 'Dismissal Types', slices, legend };
}

export function lengths(bowling?: Partial<BowlingFigures>): PieChart {
  // A missing figure counts as 0 and goes out with the zeros.
  const slices = LENGTHS.map(({ key, ...slice }) => ({ ...slice, value: bowling?.[key] ?? 0 })).filter(
    ({ value }) => value > 0,
  );
  return { name: 'Balls', slices, legend: slices.map(({ name, colour }) => ({ text: name, colour })) };
}
