/*
 * Checks how `MatchLoad` shares figures and scores, using a fake `MatchProvider` whose replies the
 * test releases by hand. That control over the order of replies is what makes the late answer
 * possible.
 */
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import type { ResultRecord } from '../../../records/matches';
import type { BallByBallRecord, ScorecardRecord } from '../../../records/scorecard';
import { MatchProvider } from '../../../services/match-provider';
import { LiveScores } from '../../../state/live-scores';
import { MatchLoad } from './match-load';

test('every tab and list shows the newest score that any of them has got, and never that of another match', async () => {
  // One resolver for each request, in the order they were made.
  const answers: ((t1total: number) => void)[] = [];
  const scores = () => TestBed.inject(LiveScores);
  // Passes each reply through `LiveScores.note`, so that the scores known to the app include it.
  const ask = (matchID: number) =>
    scores().note(
      new Promise<BallByBallRecord & ScorecardRecord>((resolve) =>
        answers.push((t1total) => resolve({ matchInfo: { matchID, t1total } } as BallByBallRecord & ScorecardRecord)),
      ),
    );
  const requests = { getBallByBallScorecard: ask, getFullScorecards: ask };
  TestBed.configureTestingModule({ providers: [{ provide: MatchProvider, useValue: requests }] });

  const open = (name: keyof typeof requests, match = 1) => {
    const load = TestBed.runInInjectionContext(() => new MatchLoad(name, () => match));
    const done = load.run();
    // The last resolver belongs to the `run()` just above, so it has to be taken before another
    // load is opened.
    const reply = answers.at(-1)!;
    // Releases the reply, then returns the promise of `run()`, so awaiting `answer` waits for the
    // load to finish.
    return { runs: () => load.value()?.matchInfo.t1total, answer: (runs: number) => (reply(runs), done) };
  };
  const inList = { matchID: 1, t1total: 9 } as ResultRecord;

  const live = open('getBallByBallScorecard');
  expect(live.runs()).toBeUndefined();
  await live.answer(10);
  const [slow, scorecard] = [open('getBallByBallScorecard'), open('getFullScorecards')];
  // The second ball-by-ball load starts with the shared 10; the full scorecard is a separate
  // record and has none yet.
  expect([slow.runs(), scorecard.runs()]).toEqual([10, undefined]);
  await scorecard.answer(12);
  // This request was made before the one that brought 12 but is answered after it, so its 11 must
  // not show anywhere.
  await slow.answer(11);
  expect([live, slow, scorecard].map((tab) => tab.runs())).toEqual([12, 12, 12]);
  expect(scores().of(inList).t1total).toBe(12);

  // A different match id must start empty, and its 3 must leave the first match at 12.
  const other = open('getBallByBallScorecard', 2);
  expect(other.runs()).toBeUndefined();
  await other.answer(3);
  expect([scorecard.runs(), scores().of(inList).t1total]).toEqual([12, 12]);
});
