import { TestBed } from '@angular/core/testing';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { RequestFailure } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { MatchKit } from '../../../services/scoring/match-kit';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';

const INFO = { players1: { 1: 'Ann' }, players2: { 2: 'Bea' } };

/** `asked` is what the scorer answers to each dialog. */
function sideChanges(messages: object, asked: (page: string) => unknown, squads?: unknown) {
  const change = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      SideChanges,
      { provide: ScoredMatch, useValue: { info: () => INFO, match: () => ({ fixtureId: 7 }) } },
      { provide: LiveMatch, useValue: { change } },
      { provide: MatchKit, useValue: { squads: () => Promise.resolve(squads) } },
      { provide: MatchProvider, useValue: {} },
      { provide: Pages, useValue: { ask: (page: string) => Promise.resolve(asked(page)) } },
      { provide: Messages, useValue: messages },
    ],
  });
  return { sides: TestBed.inject(SideChanges), change };
}

it('lets nobody who comes late play for both teams', async () => {
  const player = (playerId: number, playerName: string) => ({ playerId, playerName });
  const showError = vi.fn();
  const { sides, change } = sideChanges({ showError }, () => ({
    team1Players: [player(1, 'Ann'), player(3, 'Cat')],
    team2Players: [player(1, 'Ann'), player(3, 'Cat'), player(4, 'Dee')],
  }));
  await sides.addFromClub();
  expect(change).toHaveBeenCalledWith(expect.objectContaining({ update: { players1: ['1'], players2: ['2', '4'] } }));
  expect(showError).toHaveBeenCalledWith('Add Players', 'Nobody can play for both teams: Ann, Cat');
});

it('says that the squads could not be loaded, where they would look empty', async () => {
  const [tell, asked] = [vi.fn(), vi.fn()];
  const { sides } = sideChanges({ tell, presentLoadingAfter: () => () => undefined }, asked, new RequestFailure());
  await sides.add();
  expect(tell).toHaveBeenCalledWith('Add Players', expect.stringContaining('unable to load'));
  expect(asked).not.toHaveBeenCalled();
});
