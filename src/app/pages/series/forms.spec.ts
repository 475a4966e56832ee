/*
 * Opens the fixture and series forms as dialogs, fills them in as a user would and compares the
 * answer given on Save. The fixture tests share a stubbed service with two series, one of three
 * teams and one of a single team, to cover both outcomes of the automatic team choice. The series
 * test covers values that are easily lost, such as zeros.
 */
import type { FixtureRecord } from '../../records/matches';
import { openDialog } from '../dialog.testing';
import { CreateSchedulesPage } from './create-schedules/create-schedules-page';
import { CreateSeriesPage } from './create-series/create-series-page';

describe('The fixture form', () => {
  const SERIES = [
    { leagueId: 7, name: 'Spring T20' },
    { leagueId: 8, name: 'Autumn Cup' },
  ];
  const TEAMS: Record<number, string[]> = { 7: ['Kites', 'Foxes', 'Owls'], 8: ['Gulls'] };
  const service = {
    getLeagues: () => Promise.resolve(SERIES),
    getTeams: (leagueId = 0) => {
      // Ids follow from the series: 70, 71 and 72 for series 7, and 80 for series 8. An unknown
      // series gives undefined, as one without teams does.
      const data = TEAMS[leagueId]?.map((teamName, i) => ({ teamId: leagueId * 10 + i, teamName }));
      return Promise.resolve(data);
    },
    getGroundsInfo: () => Promise.resolve([{ groundId: 4, name: 'Mill Lane' }]),
  };
  const open = async (data: Partial<FixtureRecord>) => {
    const dialog = await openDialog(CreateSchedulesPage, { data }, { service });
    // The lists load asynchronously, so a test that went on at once would meet a form without
    // teams.
    await vi.waitFor(() => expect(dialog.page.textContent).toMatch(/Kites|Gulls/));
    return dialog;
  };

  test('a new fixture is one between the first two teams of whichever series is chosen', async () => {
    const form = await open({});
    // Date, time and ground are undefined in the answer, and toEqual treats such keys as absent.
    expect(await form.tap('Save')).toEqual({ fixtureId: 0, leagueId: 7, teamOne: 70, teamTwo: 71, matchType: 'l' });
    await form.enter('Match Date', '2027-05-01');
    await form.enter('Time', '12:05');
    await form.enter('Select Series', 'Autumn Cup');
    // Clearing a time entered before leaves the field dirty, which is why null is expected below
    // and not a missing key.
    await form.enter('Time', '');
    await vi.waitFor(() => expect(form.page.textContent).toContain('Gulls'));
    // Series 8 has one team, so neither side is filled in.
    const filledIn = { fixtureId: 0, leagueId: 8, matchType: 'l', date: '05/01/2027', time: null };
    expect(await form.tap('Save')).toEqual(filledIn);
  });

  test('nothing is saved before the teams have come, unless the series has none', async () => {
    // Keeps the resolve function of the pending request, so the test decides when the teams
    // arrive.
    let answer!: (teams: undefined) => void;
    const noTeams = { ...service, getTeams: () => new Promise<undefined>((resolve) => (answer = resolve)) };
    const form = await openDialog(CreateSchedulesPage, { data: {} }, { service: noTeams });
    expect(await form.tap('Save')).toBeUndefined();
    expect(form.page.textContent).toContain('Missing');
    answer(undefined);
    await vi.waitFor(async () => {
      expect(await form.tap('Save')).toEqual({ fixtureId: 0, leagueId: 7, matchType: 'l' });
    });
  });

  test('a changed one stays the same fixture in its own series, however few teams that has', async () => {
    // Has no leagueId, so its series is found by name. Team 99 isn't among the teams of that
    // series and has to survive all the same.
    const fixture = {
      fixtureId: 501,
      leagueName: 'Autumn Cup',
      teamOne: 80,
      teamTwo: 99,
      teamTwoName: 'Terns',
      matchType: 'f',
      groundId: 4,
      fixedFormatDate: '2027-05-01',
      time: '12:15 am',
    };
    const same = { teamOne: 80, teamTwo: 99, matchType: 'f', groundId: 4, date: '05/01/2027', time: '12:15 am' };
    const form = await open(fixture);
    expect(await form.tap('Save')).toEqual({ fixtureId: 501, leagueId: 8, ...same });
    await form.enter('Time', '13:05');
    await form.enter('Select Series', 'Spring T20');
    // For a saved fixture, another series changes leagueId but neither team.
    expect(await form.tap('Save')).toEqual({ fixtureId: 501, leagueId: 7, ...same, time: '1:05 pm' });
    // Its id tells the series where two have the same name.
    const second = await open({ ...fixture, leagueId: 8, leagueName: 'Spring T20' });
    expect(await second.tap('Save')).toMatchObject({ leagueId: 8 });
  });
});

// Zeros and the 120 overs must come back unchanged instead of giving way to defaults.
test('a changed series keeps what it has, and no answer goes missing', async () => {
  const data = {
    leagueId: 7,
    name: 'Spring T20',
    startDate: '1 May 2019',
    groups: 0,
    maxOvers: 120,
    maximumPlayers: 11,
    teamLimit: 0,
    ballType: 'Leather Ball',
    seriesType: '100b' as const,
    winPoints: 0,
    bonusPoints: 0,
  };
  const edit = (fixedFormatstartDate?: string) =>
    openDialog(CreateSeriesPage, { data: { ...data, fixedFormatstartDate }, status: 'edit' });
  const form = await edit('2019-05-01');
  expect(await form.tap('Save')).toMatchObject({ ...data, startDate: '05/01/2019' });

  // DOM emulations such as jsdom don't implement this method, so a stub takes any call.
  Element.prototype.scrollIntoView = vi.fn();
  const undated = await edit();
  await undated.enter('Bonus Points', '');
  expect(await undated.tap('Save')).toBeUndefined();
  const wrong = [...undated.page.querySelectorAll('[aria-invalid="true"]')];
  // Takes the label up to its colon. Win Points and Groups hold 0 and must not be listed.
  expect(wrong.map((box) => box.closest('label')!.textContent.trim().split(':')[0])).toEqual([
    'Start Date',
    'Bonus Points',
  ]);
});
