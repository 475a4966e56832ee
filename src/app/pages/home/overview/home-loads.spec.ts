/*
 * Tests the loads of the home against a service whose replies each test releases by hand, in the
 * order it wants. Opening the home a second time within a test stands for a later start of the
 * app: the services are new, but the stored copies remain. Time is faked, so the delays of loading
 * and storing pass only when a helper moves the clock. The ids of the series double as row values,
 * which shows whose rows a card holds.
 */
import { TestBed } from '@angular/core/testing';
import { Messages } from '../../../navigation/messages';
import { RequestFailure } from '../../../records/given';
import type { ResultRecord } from '../../../records/matches';
import type { HomePageStatsRecord } from '../../../records/statistics';
import { ClubSeries } from '../../../services/club-series';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { NOTHING, UNKNOWN } from '../../../state/load';
import { HomeLoads } from './home-loads';

/**
 * The first of the list, so the home selects it when nobody has chosen a series.
 */
const SPRING = 702;
const CUP = 703;
const SERIES = [
  { leagueId: SPRING, name: 'Spring T20' },
  { leagueId: CUP, name: 'Two-Day Cup' },
];

type Request = 'getLeagues' | 'getResults' | 'getSchedules' | 'getHomePageInfo';

/** A league that answers when the test says so: `reply('getResults', 702)`. */
function openHome({ online = true } = {}) {
  // Requests that have no reply yet, oldest first.
  const waiting: { request: Request; leagueId?: number; resolve: (reply: unknown) => void }[] = [];
  const ask = (request: Request) => (leagueId?: number) =>
    new Promise((resolve) => waiting.push({ request, leagueId, resolve }));
  // For requests that no test looks at; they are answered at once and never wait in the list.
  const nothing = () => Promise.resolve(undefined);

  // Lets one test open the home twice: the second time gets new services and can take rows only
  // from stored copies or new replies.
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      HomeLoads,
      { provide: CurrentClub, useValue: { keepPlace: nothing } },
      {
        provide: MatchProvider,
        useValue: {
          getLeagues: ask('getLeagues'),
          getResults: ask('getResults'),
          getSchedules: ask('getSchedules'),
          getHomePageInfo: ask('getHomePageInfo'),
          getSponsorsInfo: nothing,
          getPhotosInfo: nothing,
          getNews: nothing,
          getArticles: nothing,
        },
      },
    ],
  });
  const global = TestBed.inject(GlobalProvider);
  const messages = TestBed.inject(Messages);
  const alerts: string[] = [];
  // Collects the alerts instead of showing them, so that tests can count them.
  messages.showError = (_title, message) => alerts.push(message!);
  // Must be set before HomeLoads is created, because its loads start following the series in their
  // field initializers.
  global.isNetworkConnected.set(online);
  const home = TestBed.inject(HomeLoads);

  /** Waits until a reply is shown and stored. */
  const settle = () => vi.advanceTimersByTimeAsync(80);
  const reply = async (request: Request, leagueId: number | undefined, value: unknown) => {
    const isIt = (one: (typeof waiting)[number]) => one.request === request && one.leagueId === leagueId;
    // The request may not have been sent yet. While it waits, vi.waitFor moves the fake clock on,
    // so delayed requests get their turn.
    await vi.waitFor(() => expect(waiting.some(isIt)).toBe(true), 4000);
    // Takes the oldest match out of the list, so when the same request was sent twice, two calls
    // answer them in the order of sending.
    waiting.splice(waiting.findIndex(isIt), 1)[0]!.resolve(value);
    await settle();
  };
  // Replies for all three cards, marked with the id of the series. The schedule has only past
  // fixtures, which HomeLoads shows when none are coming, and the bowling list is empty for the
  // test of "No Data".
  const rowsOf = (leagueId: number) => ({
    getResults: [{ matchID: leagueId } as ResultRecord],
    getSchedules: { pastFixtures: [{ fixtureId: leagueId }] },
    getHomePageInfo: [
      { seriesInNumbers: { runs: leagueId }, battingRecords: [{ playerID: leagueId }], bowlingRecords: [] },
    ] as unknown as HomePageStatsRecord[],
  });
  // One value from each request, in the order of CARDS; undefined where a card has no rows.
  const shown = () => [
    home.matchResults.value()?.[0]?.matchID,
    home.matchSchedules.value()?.[0]?.fixtureId,
    home.numbers.value()?.runs,
  ];
  return { home, series: TestBed.inject(ClubSeries), alerts, reply, rowsOf, shown, settle };
}

/**
 * The list of series is left out because it is requested without an id and has to be answered
 * first.
 */
type Cards = Exclude<Request, 'getLeagues'>;
const CARDS: Cards[] = ['getResults', 'getSchedules', 'getHomePageInfo'];

/**
 * Needed before the home is opened again, or the copies might not be stored yet.
 */
const copiesAreWritten = () => vi.advanceTimersByTimeAsync(1100);

describe('The home', () => {
  beforeEach(() => {
    vi.useFakeTimers();
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it('shows and keeps the rows of each series under its own name, whatever order the replies come in', async () => {
    const { series, reply, rowsOf, shown, settle } = openHome();
    await reply('getLeagues', undefined, SERIES);
    // The requests for Spring are still open here. Their replies come after those for the Cup and
    // must not replace them on the screen.
    series.select(CUP);
    await settle();
    expect(shown()).toEqual([undefined, undefined, undefined]);
    for (const card of CARDS) await reply(card, CUP, rowsOf(CUP)[card]);
    for (const card of CARDS.toReversed()) await reply(card, SPRING, rowsOf(SPRING)[card]);
    expect(shown()).toEqual([CUP, CUP, CUP]);

    await copiesAreWritten();
    const later = openHome({ online: false });
    await later.reply('getLeagues', undefined, new RequestFailure());
    expect(later.series.all()).toEqual(SERIES);
    // The Spring rows were never shown, yet they must have been stored under their own series.
    for (const card of CARDS) await later.reply(card, SPRING, new RequestFailure());
    expect(later.shown()).toEqual([SPRING, SPRING, SPRING]);
    later.series.select(CUP);
    await later.settle();
    for (const card of CARDS.toReversed()) await later.reply(card, CUP, new RequestFailure());
    expect(later.shown()).toEqual([CUP, CUP, CUP]);
    // Without a network the copies stand in for the replies, and no failure is announced.
    expect(later.alerts).toEqual([]);
  });

  it('tells of a service that is down in one alert, and of every refresh that fails', async () => {
    const { home, alerts, reply, settle } = openHome();
    await reply('getLeagues', undefined, SERIES);
    for (const card of CARDS) await reply(card, SPRING, new RequestFailure());
    const statuses = [home.matchResults, home.matchSchedules, home.batting, home.bowling, home.numbers];
    // A set with one member proves that all five cards have the same status, though three of them
    // share one request.
    expect(new Set(statuses.map((card) => card.status()))).toEqual(new Set([UNKNOWN]));
    expect(alerts).toHaveLength(1);

    // A refresh passes by the rule of one alert: one from the start and two from here make three.
    for (let tick = 0; tick < 2; tick++) {
      void home.refreshResults();
      await reply('getResults', SPRING, new RequestFailure());
    }
    await settle();
    expect(alerts).toHaveLength(3);
  });

  it('says "No Data" on the card that has none, beside one that has rows', async () => {
    const { home, reply, rowsOf } = openHome();
    await reply('getLeagues', undefined, SERIES);
    await reply('getHomePageInfo', SPRING, rowsOf(SPRING).getHomePageInfo);
    expect(home.batting.value()).toHaveLength(1);
    // An empty list counts as no share, but the whole reply did come, so the status is NOTHING and
    // not UNKNOWN.
    expect(home.bowling.status()).toBe(NOTHING);
  });

  it('lets nobody wait on a slow network: the saved home stands until the answers come', async () => {
    const { reply, rowsOf } = openHome();
    await reply('getLeagues', undefined, SERIES);
    for (const card of CARDS) await reply(card, SPRING, rowsOf(SPRING)[card]);

    await copiesAreWritten();
    const later = openHome();
    // No request has been answered by now, so these rows can only come from the copies.
    await vi.advanceTimersByTimeAsync(1500);
    expect(later.shown()).toEqual([SPRING, SPRING, SPRING]);
    expect(later.home.matchResults.loading()).toBe(true);

    await later.reply('getLeagues', undefined, SERIES);
    await later.reply('getResults', SPRING, [{ matchID: 1 }]);
    await later.reply('getSchedules', SPRING, new RequestFailure());
    // The new result replaces its copy. The schedule keeps its copy although the request failed,
    // because people already read it, and the third card still waits.
    expect(later.shown()).toEqual([1, SPRING, SPRING]);
    expect(later.alerts).toHaveLength(1);
  });

  it('shows the first answer to come when somebody asked twice', async () => {
    const { home, reply, shown } = openHome();
    await reply('getLeagues', undefined, SERIES);
    // Now two equal requests are open, the one from the start and this one.
    void home.matchResults.run();
    await reply('getResults', SPRING, [{ matchID: 1 }]);
    expect(shown()[0]).toBe(1);
    await reply('getResults', SPRING, [{ matchID: 2 }]);
    expect(shown()[0]).toBe(2);

    void home.refreshResults();
    await reply('getResults', SPRING, new RequestFailure());
    // A failed refresh must show as a failure, even though rows came before.
    expect(home.matchResults.status()).toBe(UNKNOWN);
  });

  it('asks for the cards of the series known from last time at once, and changes to the new season', async () => {
    const { reply, settle } = openHome();
    await reply('getLeagues', undefined, SERIES);

    await copiesAreWritten();
    const later = openHome();
    await settle();
    // Answered before the list of series, which proves that the request didn't wait for the list.
    await later.reply('getResults', SPRING, [{ matchID: 1 }]);
    expect(later.shown()[0]).toBe(1);
    // A new series at the front takes over the selection, and the old rows disappear with the
    // change.
    const seasons = [{ leagueId: 704, name: 'Summer T20' }, ...SERIES];
    await later.reply('getLeagues', undefined, seasons);
    expect(later.series.selected()).toBe(704);
    expect(later.shown()[0]).toBeUndefined();

    // The same holds for a series that the user has chosen.
    later.series.choose(CUP);
    await copiesAreWritten();
    const next = openHome();
    await settle();
    await next.reply('getResults', CUP, [{ matchID: 2 }]);
    expect(next.shown()[0]).toBe(2);
    await next.reply('getLeagues', undefined, [{ leagueId: 705, name: 'Autumn T20' }, ...seasons]);
    expect(next.series.selected()).toBe(705);
  });
});
