/*
 * Checks what the requests of `MatchProvider` deliver and which addresses they call, with a
 * stubbed `fetch` in place of the network. The first table feeds a status and a body to a method
 * and compares its value; the second ignores the value and compares the address and the body sent.
 * The other tests cover an alert, the narrowing to a team, the session token and a request that
 * isn't sent.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../navigation/messages';
import { RequestFailure } from '../records/given';
import { SETTINGS } from '../settings/settings';
import { GlobalProvider } from '../state/global-provider';
import { MatchProvider } from './match-provider';

const VERSION = SETTINGS.apiVersion;
/**
 * Takes the place of a status: `fetch` then rejects, as it does when no response arrives.
 */
const OFFLINE = undefined;

describe('the catalogue', () => {
  let match: MatchProvider;
  let global: GlobalProvider;
  let messages: Messages;
  const alert = vi.fn();
  const fetch = vi.fn<typeof globalThis.fetch>();

  beforeEach(() => {
    // `mockReset` returns the mock itself, so it is emptied and installed in one step. Otherwise
    // the calls of one case would count in the next.
    vi.stubGlobal('fetch', fetch.mockReset());
    global = TestBed.inject(GlobalProvider);
    messages = TestBed.inject(Messages);
    messages.showError = alert.mockReset();
    match = TestBed.inject(MatchProvider);
  });
  afterEach(() => vi.unstubAllGlobals());

  // A string is sent as it is and anything else as JSON, so '' means an empty body. Each call
  // builds its own `Response`, since a body can be read only once.
  const answerWith = (status: number | undefined, body: unknown) =>
    fetch.mockImplementation(() =>
      status === OFFLINE
        ? Promise.reject(new TypeError('Failed to fetch'))
        : Promise.resolve(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status })),
    );

  type Case = [what: string, ask: () => Promise<unknown>, status: number | undefined, body: unknown, value: unknown];

  // The same reply means different things to different methods. An empty body is no list for
  // `getLeagues`, a failure for `removePlayer`, success for `setMatchData` and an empty list for
  // `getBallsData`. Words count exactly: `setScorer` takes `Success` but delivers `success` as a
  // refusal, while `removePlayer` takes `success`. A 504 is reported with status 0, like a lost
  // network, and HTML under status 200 with 511.
  it.each<Case>([
    ['a list', () => match.getLeagues(), 200, [{ leagueId: 7 }], [{ leagueId: 7 }]],
    ['nothing for an empty list', () => match.getLeagues(), 200, [], undefined],
    ['nothing for an empty body', () => match.getLeagues(), 200, '', undefined],
    ['a failure without a network', () => match.getLeagues(), OFFLINE, '', new RequestFailure('', 0)],
    ['no alert every half minute', () => match.getManOfTheMatchInfo(9), OFFLINE, '', new RequestFailure('', 0)],
    ['a failure when the reply comes from nearby', () => match.getLeagues(), 504, '', new RequestFailure('', 0)],
    ['a failure when the service is broken', () => match.getLeagues(), 500, '[1]', new RequestFailure('', 500)],
    ['a failure behind a Wi-Fi’s login page', () => match.deleteFixture(5), 200, '<html>', new RequestFailure('', 511)],

    ['true for a change', () => match.removePlayer(5), 200, 'success', true],
    ['a failure for a change answered without a word', () => match.removePlayer(5), 200, '', new RequestFailure()],
    ['true for a match update answered without a word', () => match.setMatchData({} as never), 200, '', true],
    ['true for a stored video', () => match.saveMatchVideo(9, new File([], 'file'), 1, 1, 1), 200, 'OK', true],
    [
      'the path of a document',
      () => match.saveAcademyDocument({} as never, new File([], 'a')),
      200,
      { data: 'a' },
      'a',
    ],
    ['true for a change of scorer', () => match.setScorer(4, 9), 200, 'Success', true],
    ['a refusal for any other word', () => match.setScorer(4, 9), 200, 'success', new RequestFailure('success')],

    ['a match without a ball', () => match.getBallsData(9), 200, '', []],
    ['no match without its balls', () => match.getBallsData(9), 200, { STATUS: 'FAILURE' }, new RequestFailure()],
    ['the refusal of balls', () => match.getBallsData(9), 200, { errorMessage: 'Login' }, new RequestFailure('Login')],
    ['a session without a ball', () => match.getPracticeSessionBalls(9), 200, { responseState: 1, data: {} }, []],
    ['an id for each ball', () => match.setBallsData([], 9, 'regularScoring'), 200, [null, 7], [null, 7]],
    ['no ids for an empty body', () => match.setBallsData([], 9, 'regularScoring'), 200, '', new RequestFailure()],

    [
      'the reason for a wrong password',
      () => match.changePasswordAPI({} as never),
      200,
      { responseState: 0, errorCode: 'UNF403' },
      new RequestFailure('Please check the Old Password you entered'),
    ],
    [
      'the reason for a league whose name is taken',
      () => match.setRegisterData({} as never),
      200,
      { MESSAGE: 'LEAGUE_NAME_EXISTS' },
      new RequestFailure('The league name exists, please go back and change the league name.'),
    ],
  ])('delivers %s', async (_, ask, status, body, value) => {
    answerWith(status, body);
    expect(await ask()).toStrictEqual(value);
    expect(alert).not.toHaveBeenCalled();
  });

  it('tells the user of a failure where no page does', async () => {
    answerWith(OFFLINE, '');
    // Unlike the methods in the table, this one shows the alert itself.
    await match.getAllPlayersFromClub();
    expect(alert).toHaveBeenCalledExactlyOnceWith('Oops!!!', 'we are unable to load Players, please try again');
  });

  // Whole addresses are compared, so the order of the keys counts. `getPlayerDetails(12, 34)` and
  // `getPlayerProfileDetails(34, 12)` take player and club in opposite orders, yet send the same
  // two ids. The search text is encoded without the lone surrogate at its end, on which
  // `encodeURIComponent` would throw. News 0 leaves out `newsId`. A name for `contactAcademy`
  // comes encoded already: `A%26B` must not become `A%2526B`.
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
    // Rows without a body expect undefined, so those requests must send none.
    expect(init?.body).toBe(body);
  });

  it('narrows lists to the chosen team, and asks with the session of the moment', async () => {
    answerWith(200, '{}');
    // Set after `match` was injected, so the token has to be read for each request. Its plus must
    // become `%2B`, since a bare one can be read as a space.
    global.authToken.set('a+b');
    // Only 5 adds `teamId`; 0, false and undefined all mean that no team is chosen.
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
    // Without a fixture id the method delivers the failure itself, before it reaches `fetch`.
    expect(await match.getUmpireMatchReport()).toStrictEqual(new RequestFailure());
    expect(fetch).not.toHaveBeenCalled();
  });
});
