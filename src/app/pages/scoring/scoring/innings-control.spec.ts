/*
 * Checks what the end of a match does when the score has changed or an undone ball may still
 * count. Faked services write down their steps as they finish, and the order of those steps shows
 * whether the result was published or held back.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { score } from '../../../cricket/scoring.testing';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { InningsControl } from './innings-control';
import { MatchUpdates } from './match-updates';
import { ScoredMatch } from './scored-match';

const PUBLISHED = ['balls', 'read again', 'winner', 'result'];

// In the first row no question is expected. Its answer is undefined, so an unexpected question
// would stop the publishing and fail the test. “1 6” changes the number of balls, “6” only the
// runs.
it.each([
  ['all are taken back first', { hasUndone: false, balls: '1' }, undefined, PUBLISHED],
  ['one is left, and the scorer publishes it all the same', { hasUndone: true, balls: '1' }, true, PUBLISHED],
  ['one is left, and he waits', { hasUndone: true, balls: '1' }, false, ['balls', 'read again']],
  ['one has come back, and he looks again', { hasUndone: false, balls: '1 6' }, false, ['balls', 'read again']],
  ['another phone has corrected one', { hasUndone: false, balls: '6' }, false, ['balls', 'read again']],
])('no undone ball stays in a result unnoticed: %s', async (_, { hasUndone, balls }, answer, steps) => {
  const done: string[] = [];
  // A step is noted only when its timer fires, so a missing await would upset the order. push
  // returns the new length, which is never 0, so the promise gives the reply.
  const slowly = (step: string, reply?: unknown) => () =>
    new Promise((resolve) => setTimeout(() => resolve(done.push(step) && reply)));
  let book = score('1');
  const live = {
    match: signal({}),
    unsaved: () => 0,
    refusals: () => 0,
    hasUndone: () => hasUndone,
    send: slowly('balls'),
    reload: () => slowly('read again')().then(() => (book = score(balls))),
  };
  const hide = () => () => undefined;
  TestBed.configureTestingModule({
    providers: [
      InningsControl,
      MatchUpdates,
      { provide: LiveMatch, useValue: live },
      { provide: ScoredMatch, useValue: { match: () => ({}), info: () => ({}), book: () => book } },
      { provide: MatchProvider, useValue: { setMatchData: slowly('result', true) } },
      { provide: AuthProvider, useValue: { user: () => ({}) } },
      { provide: Messages, useValue: { presentLoading: hide, presentLoadingAfter: hide, confirm: () => answer } },
      { provide: Pages, useValue: { ask: slowly('winner', { teamWon: 10 }), setRoot: () => undefined } },
    ],
  });
  await TestBed.inject(InningsControl).endMatch();
  // The page for the man of the match uses the same fake and would add another “winner”, so only
  // four steps count.
  expect(done.slice(0, 4)).toEqual(steps);
});
