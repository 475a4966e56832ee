/*
 * Follows the club's home page through its life: first load, change of series, refresh, failure,
 * start without a network, login and logout. Most tests replace some replies, often through give,
 * whose matches are built by match, while other requests reach the local league. Tests that start
 * offline after a visit depend on the copy that the page keeps on the device, so they first wait
 * until readDevice finds it there. Counters and scores that route handlers use are plain variables
 * of the test, read at each request.
 */
import { expect, type Page, type Request, test } from './league.ts';
import { readDevice } from './device.ts';
import { holdBack, logIn, pause } from './steps.ts';

/**
 * 701 comes first but is hidden, so the page has to open on 702, and the select offers two series.
 */
const SERIES = [
  { leagueId: 701, name: 'Trial', hideSeries: 1 },
  { leagueId: 702, name: 'Spring T20', seriesType: 'Twenty20' },
  { leagueId: 703, name: 'Two-Day Cup', seriesType: 'Test' },
];

/**
 * A finished match that fits its result: 140 against 135 is a win by 5 runs. The fields of more
 * are spread last and win over these, so { t2total: 52 } gives 52/9 with the wickets from here.
 */
const match = (matchID: number, teamOneName: string, more = {}) => ({
  matchID,
  teamOne: 1,
  teamTwo: 2,
  teamOneName,
  teamTwoName: 'Mill Lane',
  seriesType: 'Twenty20',
  overs: 20,
  isComplete: 1,
  winner: 1,
  result: `${teamOneName} won by 5 runs`,
  ...{ t1total: 140, t1wickets: 8, t1balls: 120, t2total: 135, t2wickets: 9, t2balls: 120 },
  ...more,
});

/**
 * Mill Lane's 120 and 217 make 337, which leaves Saltmarsh 31 to get after its 307. Its 34/1 is
 * enough, with 9 wickets in hand. The follow-on means that Mill Lane bats second and third.
 */
const followOn = match(31, 'Saltmarsh', {
  ...{ seriesType: 'Test', isFollowon: '1', result: 'Saltmarsh won by 9 wickets' },
  ...{ t1_1total: 307, t1_1wickets: 10, t1_2total: 34, t1_2wickets: 1 },
  ...{ t2_1total: 120, t2_1wickets: 10, t2_2total: 217, t2_2wickets: 10 },
});

const results = (page: Page) => page.locator('app-result-row');
const card = (page: Page, heading: string) =>
  page.locator('.card', { has: page.getByRole('heading', { name: heading }) });
const alert = (page: Page) => page.getByRole('alertdialog');
/**
 * A request without a league gives Number(null), which is 0, and so finds no results in give.
 */
const seriesOf = (request: Request) => Number(new URL(request.url()).searchParams.get('league'));

/** Replaces the service's results, by series. All other replies come from the local league. */
async function give(page: Page, bySeries: Record<number, object[]>) {
  // The list of series is replaced too, so that its ids agree with the keys of bySeries.
  await page.route('**/getSeries.do*', (route) => route.fulfill({ json: SERIES }));
  await page.route('**/getAllResults.do*', (route) =>
    route.fulfill({ json: bySeries[seriesOf(route.request())] ?? [] }),
  );
}

/** Starts the app as on a phone without a network: the app loads, but the service doesn't answer. */
async function startOffline(page: Page) {
  // The script runs before the page's own code at each load, so the browser keeps saying that it
  // is offline in this page, even after the routes are removed.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  await page.route(/\/(league|sport)\//, (route) => route.abort('internetdisconnected'));
  await page.goto('/');
}

test.describe('The club home', () => {
  test('opens on the first series that everyone may see', async ({ page }) => {
    // Five matches are given although the page asks for three: the handler ignores the limit, so
    // three rows mean that the page cuts the list itself.
    await give(page, { 702: [1, 2, 3, 4, 5].map((id) => match(id, `Team ${id}`)) });
    const asked: string[] = [];
    page.on('request', (request) => {
      // Takes the endpoint's name out of the address: /league/getSeries.do gives getSeries, and
      // /sport/app/user/login gives login, as the app/user/ part is skipped. Other addresses, such
      // as those of scripts, give undefined.
      const endpoint = /\/(?:league|sport)\/(?:app\/\w+\/)?(\w+)/.exec(request.url())?.[1];
      if (endpoint) asked.push(endpoint);
    });
    const resultsAsked = page.waitForRequest('**/getAllResults.do*');
    await page.goto('/');

    await expect(page.locator('h1', { hasText: 'Overview (Larkmoor Cricket League)' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Network status: online' })).toBeVisible();
    await expect(results(page)).toHaveText([/Team 1/, /Team 2/, /Team 3/]);
    await expect(page.getByLabel('Select Series')).toHaveValue('702');
    await expect(page.getByRole('option')).toHaveText(['Spring T20', 'Two-Day Cup']);
    expect((await resultsAsked).url()).toContain('league=702&limit=3');

    // The list of requests is compared once, without retrying. Waiting for this heading, far down
    // the page, gives them time to be made.
    await expect(page.getByRole('heading', { name: 'Photo Albums' })).toBeAttached();
    await expect(alert(page)).toBeHidden();
    // The order is checked as well as the names: what is at the top of the page is asked for
    // first. getSearchClubLite is left out, so its place doesn't matter.
    expect(asked.filter((endpoint) => endpoint !== 'getSearchClubLite').slice(0, 8)).toEqual([
      'getSeries',
      'getAllResults',
      'getAllScheduleApi',
      'getSponsors',
      'getPhotoAlbums',
      'getHomePageStats',
      'getNews',
      'getArticles',
    ]);
  });

  test('changes to another series, and numbers the innings of its tests', async ({ page }) => {
    await give(page, { 702: [match(1, 'Harbour')], 703: [followOn] });
    await page.goto('/');
    await expect(results(page)).toContainText('Harbour won by 5 runs');
    await expect(page.getByRole('heading', { name: 'News' })).toBeAttached();

    await page.getByLabel('Select Series').selectOption('Two-Day Cup');
    await expect(results(page)).toContainText('Saltmarsh won by 9 wickets');
    // The innings are numbered in the order of play, not by team: with the follow-on, Saltmarsh
    // has I1 and I4, and Mill Lane has I2 and I3.
    await expect(results(page).locator('.team')).toHaveText([
      /Saltmarsh\s*I1-\s*307\/10\s*I4-\s*34\/1/,
      /Mill Lane\s*I2-\s*120\/10\s*I3-\s*217\/10/,
    ]);
    await expect(page.getByRole('heading', { name: 'News' })).toBeAttached();
  });

  test('never shows one series under the name of another, with or without a network', async ({ page }) => {
    await give(page, { 702: [match(1, 'Harbour')], 703: [followOn] });
    const runs = card(page, 'Series In Numbers').getByRole('button', { name: /\d+ Runs/ });
    // What is on the screen may not have been stored yet. The copy is polled until it has both the
    // team and the list of series, because the offline start below needs the two of them.
    const isKept = async (series: number, team: string) => {
      const copy = () => readDevice(page, `overview-8936-${series}`);
      for (const part of [team, 'seriesList']) await expect.poll(copy).toContain(part);
    };
    await page.goto('/');
    await expect(results(page)).toContainText('Harbour');
    // The numbers come separately from the results, and they too must have arrived before the
    // network goes.
    await expect(runs).toBeAttached();
    await isKept(702, 'Harbour');
    const select = page.getByLabel('Select Series');
    await select.selectOption('Two-Day Cup');
    await expect(results(page)).toContainText('Saltmarsh');
    await isKept(703, 'Saltmarsh');

    // 702 is chosen while its reply is held back, then 703 again. The old rows must go at once,
    // and the late reply for 702 must not replace Saltmarsh.
    const letThrough = await holdBack(page, '702');
    await select.selectOption('Spring T20');
    await expect(results(page)).not.toContainText('Saltmarsh');
    await select.selectOption('Two-Day Cup');
    await letThrough();
    await expect(results(page)).toContainText('Saltmarsh');

    // The next start opens the chosen series.
    await startOffline(page);
    // The address names no series, so the choice itself must have been remembered.
    await expect(results(page)).toContainText('Saltmarsh', { timeout: 5000 });
    await expect(page.locator('app-stale-note')).toContainText('No Network Connection');
    await expect(runs).toBeAttached();
    // Changing the series works from the device as well, because both copies were awaited above.
    await select.selectOption('Spring T20');
    await expect(results(page)).toContainText('Harbour');
    // With something to show, the note on the page is enough and no dialog opens.
    await expect(alert(page)).toBeHidden();
  });

  test('says so when the service is down, once, and asks again on demand', async ({ page }) => {
    await page.goto('/');
    await expect(results(page).first()).toBeVisible();
    // Three endpoints fail but five cards depend on them, as the heading loop below shows.
    await page.route(/\/(getAllResults|getAllScheduleApi|getHomePageStats)\.do/, (route) =>
      route.fulfill({ status: 503 }),
    );
    await page.reload();
    await page.getByRole('button', { name: 'Ok' }).click();
    // Several requests failed, yet one Ok has to be enough: a second dialog would be seen here.
    await expect(alert(page)).toBeHidden();
    for (const heading of ['Results', 'Schedule', 'Batting', 'Bowling', 'Series In Numbers']) {
      await expect(card(page, heading)).toContainText('Unknown Error');
    }
    await page.unrouteAll();
    await card(page, 'Results').getByRole('button', { name: 'Try again' }).click();
    await expect(results(page).first()).toBeVisible();
  });

  test('offers the lower cards again when their code is lost, and asks nothing by itself', async ({ page }) => {
    await page.goto('/');
    // The copy must exist before the reload, since the matches are to show while the reply is
    // still delayed.
    await expect.poll(() => readDevice(page, 'overview-8936-702')).toContain('results');
    // The file with the code of the lower cards can't be loaded, while the rest of the app can.
    // The star stands for the changing part of its name.
    await page.route('**/season-cards-*.js', (route) => route.abort());
    // The matches kept on the phone show first. The reply then comes while these cards still wait.
    await page.route('**/getAllResults.do*', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 250));
      await route.continue();
    });
    await page.reload();
    const tryAgain = page.locator('app-status-card').getByRole('button', { name: 'Try again' });
    await expect(tryAgain).toBeVisible();
    // Removing the routes brings nothing back by itself; the code is fetched again after the
    // click.
    await page.unrouteAll();
    await tryAgain.click();
    await expect(card(page, 'Batting')).toBeVisible();
  });

  test('finds its series after a first start without a network', async ({ page }) => {
    await startOffline(page);
    await page.getByRole('button', { name: 'Ok' }).click();
    // The service answers again, but navigator.onLine stays false because of the script in
    // startOffline. "Try again" has to ask regardless of it.
    await page.unrouteAll();
    await card(page, 'Results').getByRole('button', { name: 'Try again' }).click();
    await expect(results(page).first()).toBeVisible();
    await expect(page.getByLabel('Select Series')).toHaveValue('702');
  });

  test('asks for the results every half minute while it is shown, and moves nothing that is the same', async ({
    page,
  }) => {
    let score = 46;
    let requests = 0;
    await give(page, {});
    // Added after give, so it answers the results instead of give's handler, which here serves for
    // the list of series.
    await page.route('**/getAllResults.do*', (route) => {
      requests++;
      const live = match(1, 'Harbour', { isComplete: 0, t2total: score, timeSinceLastUpdate: 'just now' });
      return route.fulfill({ json: [live, match(2, 'Windle Park')] });
    });
    await page.clock.install();
    await page.goto('/');
    await expect(results(page).first()).toHaveText(/46\/9.*Updated : just now\s*LIVE/);
    // The lower cards have to be in place before anything is measured; their arrival could shift
    // the rows.
    await expect(page.getByRole('heading', { name: 'Photo Albums' })).toBeAttached();
    // Handles stay with the very elements that were found, unlike locators. If a refresh built the
    // rows anew, these would point to removed ones and the places wouldn't match.
    const rows = await results(page).elementHandles();
    const places = () => Promise.all(rows.map((row) => row.boundingBox()));
    const before = await places();

    score = 52;
    // One interval of the refresh: the next reply has 52 instead of 46, and both rows must stay
    // where they were.
    await page.clock.runFor(30_000);
    await expect(results(page).first()).toContainText('52/9');
    expect(await places()).toEqual(before);

    await results(page).first().click();
    await expect(page).toHaveURL(/\/scorecard-info\?/);
    // A request that began while the page was being left may still count. After this second the
    // number has to stand still for a whole minute, which is two intervals.
    await page.clock.runFor(1000);
    const asked = requests;
    await page.clock.runFor(60_000);
    expect(requests).toBe(asked);
  });

  test('keeps a session whose renewal was cut short, and the tools of an admin until the logout', async ({ page }) => {
    await logIn(page, 'asha');
    // After the login the question about favourite countries is open, and it has to be passed to
    // get to the page.
    await page.getByRole('button', { name: 'Skip', exact: true }).click();
    await expect(page.getByRole('button', { name: /^Options for/ }).first()).toBeVisible();

    // The promise never settles, so the renewal neither succeeds nor fails. The second reload then
    // cuts it short, and the session must outlive that.
    await page.route('**/app/user/login*', () => new Promise(() => undefined));
    await page.reload();
    await expect(results(page).first()).toBeVisible();
    await page.unrouteAll();
    await page.reload();
    await expect(page.getByRole('button', { name: /^Options for/ }).first()).toBeVisible();

    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'Logout' }).click();
    await expect(page.getByRole('button', { name: /^Options for/ })).toHaveCount(0);
    await expect(page.getByLabel('Select Series').last()).toHaveValue('702');
    // The logout must not leave a second home page behind the new one. The check waits until there
    // is one.
    await expect(page.locator('app-overview-page')).toHaveCount(1);
    await expect(results(page).first()).toBeVisible();
    await expect(alert(page)).toBeHidden();
  });

  test('asks for favourite countries once', async ({ page }) => {
    const countries = [4, 12, 31, 40].map((id) => ({ id, name: `Country ${id}`, imagePath: '' }));
    await page.route('**/getCricketCountries*', (route) =>
      route.fulfill({ json: { responseState: 1, data: countries } }),
    );
    // The service knows no favourites of this user, which is why the question comes up.
    await page.route('**/getUserFavCountries*', (route) => route.fulfill({ json: { responseState: 0 } }));
    await page.route('**/saveUserFavCountries*', (route) =>
      route.fulfill({ json: { responseState: 1, data: 'SUCCESS' } }),
    );
    await logIn(page, 'asha');
    for (const { name } of countries.slice(0, 3)) await page.getByText(name, { exact: true }).click();
    const saved = page.waitForRequest('**/saveUserFavCountries*');
    await page.getByRole('button', { name: 'Continue' }).click();
    // Three of the four countries are chosen, so 40 is absent. The body is a JSON string, hence
    // the inner quotes.
    expect((await saved).postData()).toBe('"4,12,31"');
    await expect(page.getByText('Data Saved')).toBeVisible();

    await page.reload();
    await expect(results(page).first()).toBeVisible();
    // The check below passes at once while nothing is shown, so a question that comes up late gets
    // time to appear. The service still reports no favourites, so the page must know by other
    // means that it has asked.
    await pause(page, 300);
    await expect(page.getByText('Favourite Teams')).toBeHidden();
  });
});
