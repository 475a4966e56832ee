import { TestBed } from '@angular/core/testing';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { MatchKit } from '../../../services/scoring/match-kit';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';

it('lets nobody who comes late play for both teams', async () => {
  const player = (playerId: number, playerName: string) => ({ playerId, playerName });
  const chosen = {
    team1Players: [player(1, 'Ann'), player(3, 'Cat')],
    team2Players: [player(1, 'Ann'), player(3, 'Cat'), player(4, 'Dee')],
  };
  const change = vi.fn();
  const showError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      SideChanges,
      { provide: ScoredMatch, useValue: { info: () => ({ players1: { 1: 'Ann' }, players2: { 2: 'Bea' } }) } },
      { provide: LiveMatch, useValue: { change } },
      { provide: MatchKit, useValue: {} },
      { provide: MatchProvider, useValue: {} },
      { provide: Pages, useValue: { ask: () => Promise.resolve(chosen) } },
      { provide: Messages, useValue: { showError } },
    ],
  });
  await TestBed.inject(SideChanges).addFromClub();
  expect(change).toHaveBeenCalledWith(expect.objectContaining({ update: { players1: ['1'], players2: ['2', '4'] } }));
  expect(showError).toHaveBeenCalledWith('Add Players', 'Nobody can play for both teams: Ann, Cat');
});
