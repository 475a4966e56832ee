/*
 * Checks in which order the end of a match talks to the services, by giving MatchUpdates helpers
 * that only note when they have finished.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../../../navigation/messages';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { MatchUpdates } from './match-updates';
import { ScoredMatch } from './scored-match';

it('publishes a result after everything else is sent, so that no undone ball stays in it', async () => {
  const done: string[] = [];
  // The timer delays the note, so a step that nobody waits for would not be in the list yet when
  // it is compared. `push` returns the new length, so every promise gives true, which counts as
  // success.
  const slowly = (step: string) => () => new Promise((resolve) => setTimeout(() => resolve(done.push(step) > 0)));
  TestBed.configureTestingModule({
    providers: [
      MatchUpdates,
      { provide: LiveMatch, useValue: { send: slowly('balls'), reload: slowly('read again') } },
      { provide: ScoredMatch, useValue: { match: () => ({ matchID: 1, fixtureId: 7 }) } },
      { provide: MatchProvider, useValue: { setMatchData: slowly('result') } },
      { provide: AuthProvider, useValue: { user: () => ({}) } },
      { provide: Messages, useValue: { presentLoading: () => () => undefined } },
    ],
  });
  expect(await TestBed.inject(MatchUpdates).end(10)).toBe(true);
  expect(done).toEqual(['balls', 'result', 'read again']);
});
