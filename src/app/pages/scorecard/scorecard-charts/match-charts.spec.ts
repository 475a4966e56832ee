/*
 * Checks the chart figures on two made-up sides that differ only in their ninth over, their
 * wickets and their total. The first eight overs always add up to 67, so the expected values can
 * be worked out by hand: 84 for a last over of 17, 82 for one of 15.
 */
import { extras, overByOver, pairs, runRate, type Team, worm, wormStep } from './match-charts';

/** A side with nine overs, and the wickets of the last one; `runs` are the runs of that over. */
function side(name: string, runs: number, ...wickets: string[]): Team {
  const overs = [8, 8, 8, 9, 8, 9, 9, 8, runs].map((runs, index) => ({ over: index + 1, runs }));
  let totalRuns = 0;
  // Place 0 stands for the start, before the first over, so index 8 lands at place 9.
  const last = (value: number) => [0, ...overs.map((_, index) => (index === 8 ? value : 0))];
  return {
    name,
    title: name,
    runs: 167,
    wickets: 8,
    runsByOver: [0, ...overs.map(({ runs }) => runs)],
    wicketHeights: Array.from({ length: 9 }, (_, slot) => last(wickets[slot] ? runs : 0)),
    wicketTexts: wickets.map((text) => ({ 9: text })),
    overs: overs.map((over) => ({ ...over, totalRuns: (totalRuns += over.runs), wickets: 0, wicketsData: [] })),
    types: { singles: 0, doubles: 0, threes: 0, fours: 0, fives: 0, sixers: 0, extras: 0 },
    extras: { byes: 0, lbyes: 2, wides: 9, noballs: 0 },
    partnerships: [],
  };
}

const hawks = side('Harbour Hawks', 17, 'Tom Barker b Vance', 'Ravi Nair run out');
const rovers = { ...side('Mill Rovers', 15, 'Jo Penn lbw b Barker'), runs: 152 };
const heights = (plot: { dots?: readonly { value: number }[] }) => plot.dots?.map(({ value }) => value);

it('stacks the wickets of an over, by a rule for each chart', () => {
  const labels = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
  // The bar is 17 high: the first wicket is one above it, the second two higher.
  expect(heights(overByOver([hawks], labels))).toEqual([18, 20]);
  expect(heights(overByOver([side('Hawks', 15, 'one', 'two')], labels))).toEqual([16, 17]);
  // The first dot lies on the total, 67 + 17 = 84, and the next is 20 higher.
  expect(heights(worm([hawks]))).toEqual([84, 104]);
  // 84 runs in 9 overs make 9.33; the second wicket is one higher.
  expect(heights(runRate([hawks]))).toEqual([9.33, 10.33]);
  expect(worm([rovers, hawks]).dots).toContainEqual({ series: 1, place: 9, value: 104 });
});

it('tells of each side that has played an over what it came to', () => {
  // Rovers have only eight overs here, so over 9 must not mention them, though the labels still
  // run from 0 to 9.
  const plot = worm([{ ...rovers, overs: rovers.overs.slice(0, 8) }, hawks]);
  expect(plot.labels).toHaveLength(10);
  expect(plot.tell(8)).toEqual(['Over 8', 'Mill Rovers 67', 'Harbour Hawks 67']);
  expect(plot.tell(9)).toEqual(['Over 9', 'Harbour Hawks 84', 'Tom Barker b Vance', 'Ravi Nair run out']);
});

it('tells of the over that the label under a bar names', () => {
  // `tell` takes a position, not an over: with labels from 1, position 8 is over 9.
  const fromOne = overByOver([hawks], [1, 2, 3, 4, 5, 6, 7, 8, 9]);
  expect(fromOne.tell(8)).toEqual(['Over 9', 'Harbour Hawks 17', 'Tom Barker b Vance', 'Ravi Nair run out']);
});

// Each limit belongs to the smaller step: 50 and 400 runs still give ten lines, and one run more
// takes the next step.
it.each([
  [0, 5],
  [50, 5],
  [51, 10],
  [400, 40],
  [401, 50],
])('has for %i runs a line every %i', (runs, step) => expect(wormStep(runs)).toBe(step));

it('names the extras that there were', () => {
  // Byes and no-balls are 0 in the made-up side, so they are left out.
  expect(extras(hawks).map(({ text }) => text)).toEqual(['Wides(9)', 'Leg Byes(2)']);
});

it('tells what two batsmen made, and what their side made with them', () => {
  const pair = { player1Name: 'Tom Barker', player1Runs: 34, player1Balls: 21, player2Runs: 28, player2Balls: 19 };
  // Ravi is unique by his first name, but two are called Al and must keep their full names. The
  // total of 65 is more than the 34 + 28 = 62 that the two batsmen made.
  const partnerships = ['Ravi', 'Al Reed', 'Al Penn'].map((player2Name) => ({ ...pair, player2Name, total: 65 }));
  const [shown, ...others] = pairs({ ...hawks, partnerships });
  expect(shown).toMatchObject({
    labels: ['Tom(34)', '(28)Ravi'],
    total: 65,
    lines: ['Total Runs 62', 'Tom 34(21)', 'Ravi 28(19)'],
  });
  expect(others.map(({ labels }) => labels[1])).toEqual(['(28)Al Reed', '(28)Al Penn']);
});
