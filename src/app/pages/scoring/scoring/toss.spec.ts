/*
 * Runs the toss question with stubbed services and checks that its answer is stored once, while
 * the innings is started again only when no ball is in the book.
 */
import { TestBed } from '@angular/core/testing';
import { score } from '../../../cricket/scoring.testing';
import { Pages } from '../../../navigation/pages';
import { LiveMatch } from '../../../services/scoring/live-match';
import { ScoredMatch } from './scored-match';
import { Toss } from './toss';

// Played 'A B' leaves the balls empty, so enter runs once; 'A B X 1' has a ball, so it doesn't
// run.
it.each([
  ['A B', 1],
  ['A B X 1', 0],
])('chooses the players again after the toss only before the first ball: %s', async (played, times) => {
  const live = { change: vi.fn(), enter: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      Toss,
      { provide: LiveMatch, useValue: live },
      { provide: ScoredMatch, useValue: { match: () => ({}), book: () => score(played) } },
      { provide: Pages, useValue: { ask: () => Promise.resolve({ tossWon: 1, battingFirst: 1 }) } },
    ],
  });
  expect(await TestBed.inject(Toss).ask()).toBe(true);
  expect(live.change).toHaveBeenCalledOnce();
  expect(live.enter).toHaveBeenCalledTimes(times);
});
