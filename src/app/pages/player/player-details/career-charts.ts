import type { LegendItem } from '../../../components/charts/legend';
import type { Slice } from '../../../components/charts/pie';
import type { Plot } from '../../../components/charts/plot';
import { readableDay } from '../../../records/dates';

interface Bar {
  value: number;
  matchDate: string;
}

/**
 * A chart with a bar for each innings; undefined when no bar would have a height. Labels have day and month, a tap also
 * shows the year.
 */
export function inningsChart(side: 'Runs' | 'Wickets', bars: readonly Bar[]): Plot | undefined {
  const values = bars.map(({ value }) => value);
  if (!values.some((value) => value > 0)) return undefined;
  return {
    kind: 'bars',
    labels: bars.map(({ matchDate }) => readableDay(matchDate).split(' ', 2).join(' ')),
    series: [{ colour: 'var(--team-1)', values }],
    titles: ['Match Date', side],
    step: side === 'Runs' ? runsStep(Math.max(0, ...values)) : 1,
    tell: (place) => [readableDay(bars[place]!.matchDate), `${side}: ${values[place]}`],
  };
}

/** The distance between two lines of the scale. */
export function runsStep(highest: number): number {
  return Math.min(80, Math.max(5, (Math.ceil(highest / 50) - 1) * 10));
}

const DARK = 'var(--ink)';

/** In the order of the legend. */
const DISMISSALS: readonly (Pick<Slice, 'name' | 'colour' | 'ink'> & { label?: string })[] = [
  { name: 'WktKpr Catch', colour: 'maroon' },
  { name: 'Retired Hurt', colour: 'saddlebrown' },
  { name: 'Stumped', colour: 'green' },
  { name: 'LBW', colour: 'teal' },
  { name: 'Bowled', colour: 'red', ink: DARK },
  { name: 'Caught', colour: 'orange', ink: DARK },
  { name: 'Run Out', colour: 'blue' },
  { name: 'Not Out', colour: 'purple' },
  { name: 'Hit Wicket', colour: 'darkkhaki', ink: DARK },
  { name: 'Handled Ball', colour: 'pink', ink: DARK },
  { name: 'Hit Ball Twice', colour: 'slateblue' },
  { name: 'Timed Out', colour: 'slategray' },
  { name: 'Mankading', colour: 'darkgoldenrod', ink: DARK },
  { name: 'Retired Out', colour: 'deepskyblue', ink: DARK },
  { name: 'Obstructing The Field', label: 'OBF', colour: 'indianred', ink: DARK },
];

/** A chart of the kinds of dismissal, with the service's names. A kind without a colour isn't in the legend. */
export function careerDismissals(counts: Readonly<Record<string, number>> = {}) {
  const slices = Object.entries(counts).map(([name, value]): Slice => {
    const { colour = 'var(--quiet)', ink } = DISMISSALS.find((way) => way.name === name) ?? {};
    return { name, value, colour, ink };
  });
  const legend = DISMISSALS.filter(({ name }) => name in counts).map(({ name, label = name, colour }): LegendItem => ({
    colour,
    text: `${label}(${counts[name]})`,
  }));
  return { slices, legend };
}
