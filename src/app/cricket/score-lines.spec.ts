/*
 * Checks the texts on the score cards by playing short matches from taps and passing the book, its
 * live figures and its standing to the functions. Matches of one over and sides of three keep the
 * sums small. The cases cover chases, Tests with and without follow-on, and a "2X" match that goes
 * on after its break.
 */
import { liveFigures } from './live-figures';
import type { MatchRules } from './match-rules';
import { standing } from './result';
import { score, TWENTY20 } from './scoring.testing';
import { continueInnings } from './scorebook';
import { hasParChart, runsNeeded, scoreLines } from './score-lines';

const oneOver: MatchRules = { ...TWENTY20, overs: 1 };
/**
 * With three players a side, two wickets end an innings.
 */
const test: MatchRules = { seriesType: 'Test', ballsPerOver: 6, players: [3, 3] };
/**
 * 4 + 1 + 1 make 6 runs in the one over, so the chase needs 7 unless the target is revised.
 */
const first = '4 1 0 0 1 0 innings2';

it.each<[taps: string, match: MatchRules, own: string, other: string, needed: string]>([
  [`${first} 4 0 0`, oneOver, '4/0 (0.3/1)', '6/0 (1.0/1)', '3 more runs in 3 balls (0.3 ov)'],
  [`${first} 4 0 2`, oneOver, '6/0 (0.3/1)', '6/0 (1.0/1)', '1 more run in 3 balls (0.3 ov)'],
  [
    `${first} 2 2`,
    { ...oneOver, revised: { target: 5, overs: 1 } },
    '4/0 (0.2/1)',
    '6/0 (1.0/1) Target: 5',
    '1 run(s) in 0.4/10',
  ],
])('%s shows what is still needed', (taps, match, own, other, needed) => {
  const book = score(taps, match);
  const { score: total, overs, fielding } = scoreLines(book, liveFigures(book), standing(book));
  expect([`${total} ${overs}`, fielding.join(' '), runsNeeded(book, liveFigures(book))]).toEqual([own, other, needed]);
});

it.each<[taps: string, followOn: boolean, own: string, other: string]>([
  ['4 4 b C b innings2 2', false, 'I2: 2/0', 'I1: 8/2 (0.4)'],
  ['4 4 b C b innings2 4 1 b C b innings3 2', false, 'I3: 2/0 I1: 8/2 (0.4)', 'I2: 5/2 (0.4)'],
  ['4 4 b C b innings2 4 1 b C b innings3 2', true, 'I3: 2/0 I2: 5/2 (0.4)', 'I1: 8/2 (0.4)'],
  [
    '4 4 b C b innings2 6 4 b C b innings3 6 b C b innings4 4 1',
    false,
    'I4: 5/0 I2: 10/2 (0.4)',
    'I1: 8/2 (0.4) I3: 6/2 (0.3)',
  ],
])('in a Test, %s lists the innings with the side that played them (follow-on: %s)', (taps, followOn, own, other) => {
  const book = score(taps, { ...test, followOn });
  const { prefix, score: total, batting, fielding } = scoreLines(book, liveFigures(book), standing(book));
  expect([[prefix + total, ...batting].join(' '), fielding.join(' ')]).toEqual([own, other]);
});

it('shows the other side\'s score in the break of a "2X" match, before that side goes on', () => {
  const interrupted = score('4 1 innings2 2', { ...oneOver, seriesType: '2X' });
  // Two balls before the break and these four fill the over. The state is then an ended first
  // innings, yet the other side's score must stay.
  const book = score('0 0 0 0', continueInnings(interrupted, 1));
  expect(scoreLines(book, liveFigures(book), standing(book))).toMatchObject({ score: '5/0', fielding: ['2/0 (0.1)'] });
});

it('offers the par chart after two fifths of the overs', () => {
  const chase = (taps: string) => score(taps, { ...TWENTY20, overs: 7 });
  const over = '0 0 0 0 0 0';
  // Two fifths of 7 overs are 16.8 balls, but 17 balls aren't enough yet: the chart comes with the
  // whole third over, at 18.
  const [late, early] = [chase(`${over} Y ${over} X ${over}`), chase(`${over} Y ${over} X 0 0 0 0 0`)];
  expect([early, late].map((book) => hasParChart(book, liveFigures(book)))).toEqual([false, true]);
});
