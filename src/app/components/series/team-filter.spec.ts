import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import type { AlertOptions } from '@ionic/core/components';
import { ClubSeries } from '../../services/club-series';
import { RequestFailure } from '../../records/given';
import { MatchProvider } from '../../services/match-provider';
import { GlobalProvider } from '../../state/global-provider';
import { TeamFilter } from './team-filter';

const teams = [
  { teamId: 11, teamName: 'Old Quarry' },
  { teamId: 12, teamName: 'Harbour Kites' },
];
/**
 * The answer of a confirmed alert. The value is a place in the list of choices, where 'All' has 0,
 * so 2 means the second team, 12.
 */
const done = (values?: number) => ({ role: 'ok', data: { values } });

describe('the team filter', () => {
  const getTeams = vi.fn();
  // Stays undefined when no alert is made, which the last test relies on.
  let asked: AlertOptions | undefined;
  let answer: object;
  let global: GlobalProvider;

  beforeEach(() => {
    asked = undefined;
    getTeams.mockResolvedValue(teams);
    // Gives a real element whose own methods are replaced, so that it closes at once. `answer` is
    // read only at the dismissal, so a test must set it before it filters.
    const create = (options: AlertOptions) => {
      asked = options;
      const shown = { present: () => Promise.resolve(), onWillDismiss: () => Promise.resolve(answer) };
      return Promise.resolve(Object.assign(document.createElement('ion-alert'), shown));
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchProvider, useValue: { getTeams } },
        { provide: ClubSeries, useValue: { selected: () => 702 } },
        { provide: AlertController, useValue: { create } },
      ],
    });
    global = TestBed.inject(GlobalProvider);
    global.selectedTeamId.set(11);
    global.selectedTeamName.set('Old Quarry');
  });

  async function filter() {
    const component = TestBed.createComponent(TeamFilter);
    await component.componentInstance.filterTeam();
  }

  // Confirming without a value ends like 'All', with false. Only the cancelled alert leaves team
  // 11 in force.
  it.each([
    { what: 'a team', answer: done(2), team: 12 },
    { what: 'all teams', answer: done(0), team: false },
    { what: 'nothing', answer: done(), team: false },
    { what: 'to leave it', answer: { role: 'cancel' }, team: 11 },
  ])('follows the choice of $what', async ({ answer: given, team }) => {
    answer = given;
    await filter();
    expect(asked?.inputs?.map(({ label, checked }) => [label, checked])).toEqual([
      ['All', false],
      ['Old Quarry', true],
      ['Harbour Kites', false],
    ]);
    expect(global.selectedTeamId()).toBe(team);
  });

  it('checks nothing when the team in force plays in another series', async () => {
    // No team in the list has the id 99. The choice must then be undefined and not false, or 'All'
    // would be checked.
    global.selectedTeamId.set(99);
    answer = { role: 'cancel' };
    await filter();
    expect(asked?.inputs?.some(({ checked }) => checked)).toBe(false);
  });

  it('asks nothing without the teams', async () => {
    // A failure arrives as a resolved value, not as a rejection. The setup before each test puts
    // the teams back.
    getTeams.mockResolvedValue(new RequestFailure());
    await filter();
    expect(asked).toBeUndefined();
    expect(global.selectedTeamId()).toBe(11);
  });
});
