/*
 * Tests how late players get into a match, with the dialogs, the squads and the messages replaced
 * by simple functions. A helper builds SideChanges for each test, and `change` records what would
 * reach the match. The tests cover players picked for both teams, squads that fail to load, and
 * squads that name the teams in the opposite order.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { RequestFailure } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { MatchKit } from '../../../services/scoring/match-kit';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';

/**
 * Ann already plays for team 10 and Bea for team 20, so neither may be offered or join again.
 */
const INFO = { teamOne: 10, players1: { 1: 'Ann' }, teamTwo: 20, players2: { 2: 'Bea' } };

/** `asked` is what the scorer answers to each dialog. */
function sideChanges(messages: object, asked: (page: string, params: unknown) => unknown, squads?: unknown) {
  // The squads have to be given beforehand, because SideChanges asks for them as soon as it is
  // created.
  const change = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      SideChanges,
      { provide: ScoredMatch, useValue: { info: () => INFO, match: () => ({ fixtureId: 7 }) } },
      { provide: LiveMatch, useValue: { change } },
      { provide: MatchKit, useValue: { squads: () => Promise.resolve(squads) } },
      { provide: MatchProvider, useValue: {} },
      { provide: Pages, useValue: { ask: (page: string, params: unknown) => Promise.resolve(asked(page, params)) } },
      { provide: Messages, useValue: messages },
    ],
  });
  return { sides: TestBed.inject(SideChanges), change };
}

it('lets nobody who comes late play for both teams', async () => {
  const player = (playerId: number, playerName: string) => ({ playerId, playerName });
  const showError = vi.fn();
  // Ann already plays for the first team, and Cat is picked for both, so all their entries are
  // dropped. Only Dee is left to join, and each refused name is told once.
  const { sides, change } = sideChanges({ showError }, () => ({
    team1Players: [player(1, 'Ann'), player(3, 'Cat')],
    team2Players: [player(1, 'Ann'), player(3, 'Cat'), player(4, 'Dee')],
  }));
  await sides.addFromClub();
  expect(change).toHaveBeenCalledWith({ joining: [{ teamId: 20, playerId: 4, name: 'Dee' }] });
  expect(showError).toHaveBeenCalledWith('Add Players', 'Nobody can play for both teams: Ann, Cat');
});

it('says that the squads could not be loaded, where they would look empty', async () => {
  const [tell, asked] = [vi.fn(), vi.fn()];
  // The same failure comes twice: when SideChanges is created, and when `add` asks again. It has
  // no reason, so the standard message is expected.
  const { sides } = sideChanges({ tell, presentLoadingAfter: () => () => undefined }, asked, new RequestFailure());
  await sides.add();
  expect(tell).toHaveBeenCalledWith('Add Players', expect.stringContaining('unable to load'));
  expect(asked).not.toHaveBeenCalled();
});

it('offers each side its own players who came late, also after the other side was sent in to bat', async () => {
  const asked = vi.fn();
  // The squads call team 20 their first, while the match has team 10 first. Cat must therefore be
  // offered to the first side and Dee to the second.
  const squads = { team1: 20, team1Players: { 2: 'Bea', 4: 'Dee' }, team2: 10, team2Players: { 1: 'Ann', 3: 'Cat' } };
  await sideChanges({ presentLoadingAfter: () => () => undefined }, asked, squads).sides.add();
  // Ann and Bea are left out because they already play.
  const teamsData = { team1Players: [{ playerName: 'Cat' }], team2Players: [{ playerName: 'Dee' }] };
  expect(asked.mock.calls[0]).toMatchObject(['ScoringAddPlayersPage', { teamsData }]);
});
