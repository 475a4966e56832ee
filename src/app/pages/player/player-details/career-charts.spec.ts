/*
 * Checks the scale, the labels and the legend of the career charts, mostly at their edges.
 */
import { careerDismissals, inningsChart, runsStep } from './career-charts';

// The pairs lie on both sides of each change: 50 runs still give the least step of 5, 51 give (2 -
// 1) * 10 = 10, and from 401 on it stays at 80.
it.each([
  [0, 5],
  [50, 5],
  [51, 10],
  [100, 10],
  [101, 20],
  [150, 20],
  [151, 30],
  [400, 70],
  [401, 80],
  [999, 80],
])('has for an innings of %i a line every %i runs', (runs, step) => expect(runsStep(runs)).toBe(step));

it('names a bar by its day and tells the year too', () => {
  // The month comes first in these dates; text that is no date stays as it is.
  const plot = inningsChart('Runs', [
    { value: 64, matchDate: '12/05/2019' },
    { value: 3, matchDate: 'Spring' },
  ])!;
  expect(plot.labels).toEqual(['5 Dec', 'Spring']);
  expect(plot.tell(0)).toEqual(['5 Dec 2019', 'Runs: 64']);
});

it('has no chart of wickets for somebody who has taken none', () => {
  expect(inningsChart('Wickets', [{ value: 0, matchDate: '12/05/2019' }])).toBeUndefined();
});

// Abducted has no colour of its own, so it is a slice but not in the legend. A count of 0 stays in
// both.
it('keeps the order of the service for the slices and its own for the legend', () => {
  const { slices, legend } = careerDismissals({ 'Obstructing The Field': 1, Abducted: 2, Stumped: 0 });
  expect(slices.map(({ name, value }) => [name, value])).toEqual([
    ['Obstructing The Field', 1],
    ['Abducted', 2],
    ['Stumped', 0],
  ]);
  expect(legend.map(({ text }) => text)).toEqual(['Stumped(0)', 'OBF(1)']);
});
