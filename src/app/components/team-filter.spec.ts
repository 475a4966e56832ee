/*
 * Tests the choice of a team with a stubbed team service and a stubbed alert, while the global
 * state is the real one. `answer` is what the alert will be dismissed with, so it is set before
 * `filter()` runs. Afterwards `asked` holds the options that the alert was given, and the global
 * state and the calls of `changed` show the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import type { AlertOptions } from '@ionic/core/components';
import { MatchProvider } from '../services/match-provider';
import { GlobalProvider } from '../state/global-provider';
import { TeamFilter } from './team-filter';

/**
 * One id is a text and one a number, so the comparison with the selected 11 has to see past the
 * type.
 */
const teams = [
  { teamId: '11', teamName: 'Old Quarry' },
  { teamId: 12, teamName: 'Harbour Kites' },
];
/**
 * `values` is the position in the list offered: 0 is "All", 2 is the second team. Left out, it
 * stands for confirming with nothing checked.
 */
const done = (values?: number) => ({ role: 'ok', data: { values } });

describe('the team filter', () => {
  const getTeams = vi.fn();
  const changed = vi.fn();
  let asked: AlertOptions | undefined;
  let answer: object;
  let global: GlobalProvider;

  beforeEach(() => {
    // Cleared so that an undefined `asked` proves that the test at hand opened no alert.
    asked = undefined;
    changed.mockReset();
    getTeams.mockResolvedValue({ responseState: 1, data: teams });
    const create = (options: AlertOptions) => {
      asked = options;
      const shown = { present: () => Promise.resolve(), onWillDismiss: () => Promise.resolve(answer) };
      return Promise.resolve(Object.assign(new EventTarget(), shown));
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchProvider, useValue: { getTeams } },
        { provide: AlertController, useValue: { create } },
      ],
    });
    global = TestBed.inject(GlobalProvider);
    global.selectedTeamId.set(11);
    global.selectedTeamName.set('Old Quarry');
  });

  async function filter() {
    const component = TestBed.createComponent(TeamFilter);
    component.componentRef.setInput('league', 702);
    component.componentInstance.changed.subscribe(changed);
    await component.componentInstance.filterTeam();
  }

  it.each([
    { what: 'a team', answer: done(2), team: 12, reloads: 1 },
    { what: 'all teams', answer: done(0), team: false, reloads: 1 },
    { what: 'nothing', answer: done(), team: false, reloads: 1 },
    { what: 'to leave it', answer: { role: 'cancel' }, team: 11, reloads: 0 },
  ])('follows the choice of $what', async ({ answer: given, team, reloads }) => {
    answer = given;
    await filter();
    expect(asked?.inputs?.map(({ label, checked }) => [label, checked])).toEqual([
      ['All', false],
      ['Old Quarry', true],
      ['Harbour Kites', false],
    ]);
    expect(global.selectedTeamId()).toBe(team);
    expect(changed).toHaveBeenCalledTimes(reloads);
  });

  it('checks nothing when the team in force plays in another series', async () => {
    global.selectedTeamId.set(99);
    answer = { role: 'cancel' };
    await filter();
    expect(asked?.inputs?.some(({ checked }) => checked)).toBe(false);
  });

  // An error text, a false reply and a response state of 0 each fail a different part of the check
  // before the alert.
  it.each(['error', false, { responseState: 0 }])('asks nothing without the teams: %o', async (reply) => {
    getTeams.mockResolvedValue(reply);
    await filter();
    expect(asked).toBeUndefined();
    expect(global.selectedTeamId()).toBe(11);
  });
});
