import { TestBed } from '@angular/core/testing';
import { Messages } from '../navigation/messages';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { MatchProvider } from './match-provider';

const VERSION = SETTINGS.apiVersion;
const OFFLINE = undefined;
const MADE = { STATUS: 'SUCCESS' };
const failure = (status: number, text?: string) => ({ status, error: text === undefined ? {} : { text } });

describe('the catalogue', () => {
  let match: MatchProvider;
  let global: GlobalProvider;
  let messages: Messages;
  const alert = vi.fn();
  const fetch = vi.fn<typeof globalThis.fetch>();

  beforeEach(() => {
    vi.stubGlobal('fetch', fetch.mockReset());
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    messages.showError = alert.mockReset();
    match = TestBed.inject(MatchProvider);
  });
  afterEach(() => vi.unstubAllGlobals());

  const answerWith = (status: number | undefined, body: unknown) =>
    fetch.mockImplementation(() =>
      status === OFFLINE
        ? Promise.reject(new TypeError('Failed to fetch'))
        : Promise.resolve(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status })),
    );

  type Case = [what: string, ask: () => Promise<unknown>, status: number | undefined, body: unknown, value: unknown];

  it.each<Case>([
    ['a list', () => match.getLeagues(), 200, [{ leagueId: 7 }], [{ leagueId: 7 }]],
    ['an empty list', () => match.getLeagues(), 200, [], false],
    ['a list from an empty body', () => match.getLeagues(), 200, '', false],
    ['a list without a network', () => match.getLeagues(), OFFLINE, '', 'error'],
    ['sponsors without a network', () => match.getSponsorsInfo(7), OFFLINE, '', false],
    ['an empty schedule', () => match.getSchedules(7, 0), 200, { pastFixtures: [] }, { pastFixtures: [] }],
    ['a login page in place of JSON', () => match.getSchedules(7, 0), 200, '<html>', 'error'],

    ['a write answered in plain words', () => match.removePlayer(5), 200, 'success', MADE],
    ['a write answered in other words', () => match.removePlayer(5), 200, 'oops', {}],
    ['a write that broke the service', () => match.removePlayer(5), 500, 'success', {}],
    ['a series that was not saved', () => match.setSeriesData({} as never), OFFLINE, '', 'error'],
    ['a write answered without a word', () => match.removePlayer(5), 200, '', MADE],
    ['a change of scorer', () => match.setScorer(4, 9), 200, 'Success', MADE],
    [
      'a scorer refused in a word',
      () => match.setScorer(4, 9),
      200,
      'success',
      { STATUS: 'FAILURE', MESSAGE: 'success' },
    ],

    ['a deletion answered in plain words', () => match.deleteFixture(5), 200, 'gone', MADE],
    ['a deletion answered by a Wi-Fi’s page', () => match.deleteFixture(5), 200, '<html>Welcome', false],
    ['a refused deletion', () => match.deleteFixture(5), 500, '', false],
    ['a series that was not deleted', () => match.deleteSeries(5), 500, '', 'error'],

    ['a match update without a network', () => match.setMatchData({} as never), OFFLINE, '', 'noNetwork'],
    ['a match update that reached no service', () => match.setMatchData({} as never), 504, '', 'noNetwork'],
    ['a match update that broke the service', () => match.setMatchData({} as never), 500, '', 'error'],
    ['a match update answered without a word', () => match.setMatchData({} as never), 200, '', MADE],
    ['a match summary without a network', () => match.saveMatchSummary({} as never), OFFLINE, '', 'error'],
    ['a match summary answered in plain words', () => match.saveMatchSummary({} as never), 200, 'success', MADE],
    ['an interruption without a network', () => match.setDLIntruption({} as never), OFFLINE, '', 'noNetwork'],
    ['an interruption that broke the service', () => match.setDLIntruption({} as never), 500, '', false],
    ["a match's balls without a network", () => match.getBallsData(9), OFFLINE, '', 'error'],
    ["a match's balls for a session that has ended", () => match.getBallsData(9), 200, { STATUS: 'FAILURE' }, 'error'],
    ["a match's balls refused with a reason", () => match.getBallsData(9), 200, { errorMessage: 'Login' }, 'error'],
    ['a match without a ball', () => match.getBallsData(9), 200, '', {}],
    ['balls without a network', () => match.setBallsData([], 9, 'regularScoring'), OFFLINE, '', false],

    ['a refused password', () => match.changePasswordAPI({} as never), 403, '', failure(403)],
    ['candidates without data', () => match.getManOfTheMatchInfo(9), 200, { STATUS: 'SUCCESS' }, undefined],
    ['candidates from an empty body', () => match.getManOfTheMatchInfo(9), 200, '', {}],
  ])('delivers %s', async (_, ask, status, body, value) => {
    answerWith(status, body);
    expect(await ask()).toEqual(value);
    expect(alert).not.toHaveBeenCalled();
  });

  it.each<[...Case, message: string | undefined]>([
    [
      'players',
      () => match.getAllPlayersFromClub(),
      OFFLINE,
      '',
      'told',
      'we are unable to load Players, please try again',
    ],
    [
      'a league whose name is taken',
      () => match.setRegisterData({} as never),
      200,
      { MESSAGE: 'LEAGUE_NAME_EXISTS' },
      false,
      'The league name exists, please go back and change the league name.',
    ],
    ['a refused league', () => match.setRegisterData({} as never), 200, { MESSAGE: 'No more' }, false, 'No more'],
    ['an unheard league', () => match.setRegisterData({} as never), OFFLINE, '', false, undefined],
  ])('tells the user about %s', async (_, ask, status, body, value, message) => {
    answerWith(status, body);
    expect(await ask()).toEqual(value);
    expect(alert).toHaveBeenCalledExactlyOnceWith('Oops!!!', message);
  });

  it.each<[ask: () => Promise<unknown>, address: string, body?: string]>([
    [() => match.getResults(77, 3), `league/getAllResults.do?v=${VERSION}&clubId=8936&league=77&limit=3`],
    [
      () => match.getPlayerDetails(12, 34),
      `league/getPlayerNew.do?v=${VERSION}&clubId=34&playerId=12&X-Auth-Token=undefined`,
    ],
    [
      () => match.getPlayerProfileDetails(34, 12),
      `league/getUserPlayerProfile.do?v=${VERSION}&clubId=34&playerId=12&X-Auth-Token=undefined`,
    ],
    [
      () => match.getAllClubPlayers('A&B #1+ \ud83c'),
      `league/getClubPlayers.do?v=${VERSION}&clubId=8936&searchStr=A%26B%20%231%2B%20`,
    ],
    [
      () => match.setBallsData([], 41, 'practiceSession'),
      `league/saveBallsDataPhone.do?v=${VERSION}&clubId=8936&sessionId=41&X-Auth-Token=undefined`,
      '[]',
    ],
    [() => match.getNews(0), 'sport/app/media/getNews?clubId=8936'],
    [() => match.getNews(15), 'sport/app/media/getNews?clubId=8936&newsId=15'],
    [
      () => match.getUmpireMatchReport(55, 77),
      'sport/app/scorecard/getUmpireMatchReport?clubId=8936&fixtureId=77&auth_token=undefined',
    ],
    [
      () => match.saveUserFavouriteCountries('3,7,12'),
      'sport/app/user/saveUserFavCountries?clubId=8936&token=undefined',
      '"3,7,12"',
    ],
    [
      () => match.sendAcademyProgramAttendance(4, 2, '17,23', '2027-3-5'),
      'sport/app/program/saveAttendance?clubId=8936&programId=4&X-Auth-Token=undefined&batchId=2&date=2027-3-5',
      '17,23',
    ],
    [
      () => match.contactAcademy({ name: 'A%26B', email: 'a', phone: '1', message: 'Hi%21&purpose=player' }),
      'sport/app/contactus/admin?clubId=8936&name=A%26B&email=a&phone=1&message=Hi%21&purpose=player&purpose=academy',
    ],
  ])('asks at the right address: %s', async (ask, address, body) => {
    answerWith(200, '{}');
    await ask();
    const [url, init] = fetch.mock.calls[0]!;
    expect(url).toBe(`${location.origin}/${address}`);
    expect(init?.body).toBe(body);
  });

  it('narrows lists to the chosen team, and asks with the session of the moment', async () => {
    answerWith(200, '{}');
    global.authToken.set('a+b');
    for (const team of [5, 0, false, undefined] as const) {
      global.selectedTeamId.set(team);
      await match.getPointsTable(77);
    }
    await match.getAcademyPrograms();
    const queries = fetch.mock.calls.map(([url]) => (url as string).split('?')[1]);
    const all = `v=${VERSION}&clubId=8936&league=77`;
    expect(queries).toEqual([`${all}&teamId=5`, all, all, all, 'clubId=8936&X-Auth-Token=a%2Bb']);
  });

  it('asks for no report that belongs to no match', async () => {
    expect(await match.getUmpireMatchReport()).toBe('error');
    expect(fetch).not.toHaveBeenCalled();
  });
});
