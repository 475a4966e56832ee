/*
 * Checks both chart builders with small sets of figures: what is counted, what is left out, and in
 * which order it appears.
 */
import { dismissalsInNets, lengths } from './practice-charts';

it('counts the ways to be out that practice knows, and lists them in an order of their own', () => {
  // Four of the seven count: 'hdb', '' and undefined are no codes of the table.
  const balls = ['ct', '', 'ctw', 'b', 'ct', 'hdb', undefined].map((outMethod) => ({ outMethod }));
  const { slices, legend } = dismissalsInNets(balls);
  expect(slices.map(({ name, value }) => [name, value])).toEqual([
    ['Bowled', 1],
    ['Caught', 2],
    ['Caught Behind', 1],
  ]);
  expect(legend.map(({ text, colour }) => [text, colour])).toEqual([
    ['WktKpr Catch', 'maroon'],
    ['Bowled', 'red'],
    ['Caught', 'orange'],
  ]);
});

it('has no part for a length that was never bowled', () => {
  const { slices, legend } = lengths({ yorkers: 0, goodLength: 4, veryshort: 1 });
  expect(slices.map(({ name, value }) => [name, value])).toEqual([
    ['Good Length', 4],
    ['Bouncer', 1],
  ]);
  // The three lengths that are 0 or missing get no legend entry either.
  expect(legend).toHaveLength(2);
});
