/*
 * Walks through the results, schedule and matches pages in a browser, with some of the service's
 * replies replaced by page.route handlers. The four locator helpers take a page and look nothing
 * up themselves, so the same expression is resolved afresh after a reload or a new reply. Handlers
 * pile up within a test: when two match a request, the one added later runs first, and unrouteAll
 * takes them all away. Waits for a request or a response are set up before the click that causes
 * it, because a quick one would otherwise be missed.
 */
import { expect, type Page, test } from './league.ts';
import { holdBack, signIn } from './steps.ts';

const results = (page: Page) => page.locator('app-result-row');
const fixtures = (page: Page) => page.locator('app-fixture-row');
const select = (page: Page) => page.getByLabel('Select Series');
const alert = (page: Page) => page.getByRole('alertdialog');

test.describe('Results', () => {
  test('narrow to a team until another series is chosen, and stay readable without a network', async ({ page }) => {
    await page.goto('/results');
    // A text check on a locator accepts exactly one element, so this also says that the series has
    // a single live match.
    await expect(results(page).filter({ hasText: 'LIVE' })).toContainText('last updated');
    // This team is the witness for later: its row is there before the filter, and has to come back
    // when the filter is removed.
    await expect(results(page).filter({ hasText: 'Copper Beech' }).first()).toBeVisible();

    await page.getByRole('button', { name: 'Filter by team' }).click();
    await page.getByRole('radio', { name: 'Mill Lane' }).click();
    await page.getByRole('button', { name: 'Done' }).click();
    const chip = page.getByRole('button', { name: 'Mill Lane Show all teams' });
    await expect(chip.getByText('Mill Lane')).toBeVisible();
    // The count on the next line is read once, without retrying. This check does retry, so it
    // makes sure that the other teams' rows are gone before the team's matches are counted.
    await expect(results(page).filter({ hasNotText: 'Mill Lane' })).toHaveCount(0);
    const ofTeam = await results(page).count();

    // The device has stored the matches of the whole series; the team's are found in it.
    await page.route(/\/(league|sport)\//, (route) => route.abort('internetdisconnected'));
    // Aborted requests alone would leave the browser believing that it is online; setOffline also
    // changes what it reports to the page.
    await page.context().setOffline(true);
    await chip.click();
    await expect(results(page).filter({ hasText: 'Copper Beech' }).first()).toBeVisible();
    expect(await results(page).count()).toBeGreaterThan(ofTeam);

    // This series hasn't been opened in the test before, so the page has to say that there is no
    // network instead of showing rows. A dialog on top would say the same twice.
    await select(page).selectOption('Two-Day Cup');
    await expect(page.locator('app-no-matches')).toContainText('No Network Connection');
    // A check for a hidden element passes at once when there is none. It means something only
    // after the message above, when the failed request has been dealt with.
    await expect(alert(page)).toBeHidden();
    // Both obstacles have to go before "Try again", since either of them alone still makes the
    // request fail.
    await page.context().setOffline(false);
    await page.unrouteAll();
    await page.getByRole('button', { name: 'Try again' }).click();
    // Innings numbers such as I1- belong to matches with two innings a side, so they show that the
    // rows are those of the chosen cup.
    await expect(results(page).first()).toContainText('I1-');
  });

  test('show the first of hundreds at once, many others soon, and the last to whoever scrolls there', async ({
    page,
  }) => {
    // Index 0 becomes "Eleven 1" and index 399 "Eleven 400", so the text of the last row proves
    // that the whole list was reached.
    const names = Array.from({ length: 400 }, (_, i) => `Eleven ${i + 1}`);
    await page.route('**/getAllResults.do*', (route) =>
      route.fulfill({ json: names.map((teamOneName, matchID) => ({ matchID, teamOneName, isComplete: 1 })) }),
    );
    await page.goto('/results');
    await expect(results(page).first()).toBeVisible();
    // Positions start at 0, so this is the 300th row. It has to exist in the page, but needn't be
    // in view.
    await expect(results(page).nth(299)).toBeAttached();
    // While rows are still being added, last() means a different row at each try. The block
    // scrolls to the present last one, looks briefly for "Eleven 400", and starts over if it isn't
    // there. The short timeout matters: with a long one, a try would stay with its check instead
    // of scrolling on.
    await expect(async () => {
      await results(page).last().scrollIntoViewIfNeeded();
      await expect(results(page).last()).toContainText('Eleven 400', { timeout: 200 });
    }).toPass();
  });
});

test.describe('The schedule', () => {
  test('never shows the fixtures of one series under the name of another', async ({ page }) => {
    await page.route('**/getAllScheduleApi.do*', async (route) => {
      // The reply carries the series that was asked for in the team's name, so a row tells which
      // request it came from.
      const league = new URL(route.request().url()).searchParams.get('league');
      const fixture = { fixtureId: 1, teamOneName: `Team of ${league}`, teamTwoName: 'Guests' };
      await route.fulfill({ json: { pastFixtures: [fixture] } });
    });
    await page.goto('/schedule');
    await expect(fixtures(page)).toContainText('Team of 702');

    // The reply for 703 is held until letThrough is called. That allows the awkward order: 703 is
    // chosen, 702 is chosen again, and the answer for 703 arrives last.
    const letThrough = await holdBack(page, '703');
    await select(page).selectOption('Two-Day Cup');
    // The old rows have to go as soon as the series changes, not when the new reply comes;
    // otherwise 702's fixture would stand under the cup's name.
    await expect(fixtures(page)).toHaveCount(0);
    await select(page).selectOption('Spring T20');
    await expect(fixtures(page)).toContainText('Team of 702');
    await letThrough();
    // The late reply belongs to a series that is no longer chosen, so the row must still be the
    // one of 702.
    await expect(fixtures(page)).toContainText('Team of 702');
  });

  test('tells all about a fixture, and lets an admin delete it', async ({ page }) => {
    // This is a locator, not an element that was found once, so it remains usable after each
    // openCup, which loads the page anew.
    const fixture = fixtures(page).first();
    const openCup = async () => {
      await page.goto('/schedule');
      // The schedule first opens on another series, whose rows would also satisfy the visibility
      // check below. Waiting for the reply with league=703 ties that check to the cup.
      const answered = page.waitForResponse(/getAllScheduleApi.*league=703/);
      await select(page).selectOption('Two-Day Cup');
      await answered;
      await expect(fixture).toBeVisible();
    };
    await openCup();
    // allTextContents doesn't wait for anything; it relies on openCup having seen the first row.
    const teams = await fixture.locator('.name').allTextContents();
    await fixture.locator('button.match').click();
    const info = page.locator('app-schedule-info-page');
    for (const team of teams) await expect(info.getByRole('button', { name: team })).toBeVisible();
    await expect(info.locator('app-facts')).toContainText('Two-Day Cup');
    await expect(info.getByRole('button', { name: 'Notifications' })).toHaveCount(0);
    await info.getByRole('button', { name: 'Cancel' }).click();

    // The last one is over: its id leads to its scorecard.
    await fixtures(page).last().locator('button.match').click();
    await info.locator('app-facts').getByRole('button').click();
    await expect(page.locator('app-scorecard-info-page')).toContainText('won by');
    // The scorecard has replaced the schedule, so the page is opened again before the options are
    // tried.
    await openCup();

    const remove = async () => {
      await fixture.getByRole('button', { name: /^Options for/ }).click();
      await page.getByRole('button', { name: 'Delete Fixture' }).click();
      await alert(page).getByRole('button', { name: 'Ok' }).click();
    };
    // Nobody is signed in yet. The menu and the confirmation work all the same, and the request to
    // log in comes after the Ok.
    await remove();
    await expect(alert(page)).toContainText('Please Login to continue...');
    await alert(page).getByRole('button', { name: 'Cancel' }).click();

    await signIn(page, 'asha');
    await openCup();
    await expect(page.getByRole('button', { name: 'Create Fixture' })).toBeVisible();
    // Counted after the sign-in and the fresh load, just before the deletion, so that the
    // difference of one can come from nothing else in this test.
    const before = await fixtures(page).count();
    await remove();
    await expect(page.getByText('Fixture Deleted')).toBeVisible();
    await expect(fixtures(page)).toHaveCount(before - 1);
  });
});

test('The matches page opens on what there is: live matches, else the latest results, else the next fixtures', async ({
  page,
}) => {
  // The name is matched as a part of the tab's accessible name, regardless of case.
  const tab = (name: string) => page.getByRole('tab', { name });
  await page.goto('/live-matches');
  await expect(results(page)).toContainText('LIVE');
  await expect(tab('LIVE')).toHaveAttribute('aria-selected', 'true');
  await tab('UPCOMING').click();
  await expect(fixtures(page).first()).toBeVisible();

  // The replies are taken away step by step, and the earlier handlers stay in place. With no live
  // match, a click on LIVE has to end on RECENT.
  await page.route('**/getClubAllLiveMatchesApi.do*', (route) => route.fulfill({ json: [] }));
  await tab('LIVE').click();
  await expect(tab('RECENT')).toHaveAttribute('aria-selected', 'true');
  await expect(results(page).first()).toBeVisible();

  // A failure counts like an empty list here: the page moves on to the fixtures instead of
  // stopping at the error.
  await page.route('**/getResults.do*', (route) => route.fulfill({ status: 503 }));
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(tab('UPCOMING')).toHaveAttribute('aria-selected', 'true');
  await expect(fixtures(page).first()).toBeVisible();

  await page.route('**/getSchedule.do*', (route) => route.fulfill({ json: [] }));
  // This handler is newer than the one that answers with an empty list, so it wins. Now the live
  // matches fail, the results still fail and the schedule is empty: there is nothing left to move
  // on to, and the failure has to be told.
  await page.route('**/getClubAllLiveMatchesApi.do*', (route) => route.fulfill({ status: 503 }));
  await tab('LIVE').click();
  await expect(alert(page)).toContainText('we are unable to load the Live Matches, please try again');
  await alert(page).getByRole('button', { name: 'Ok' }).click();
  // Closing the dialog must not leave an empty tab, so the reason stays readable in the panel.
  await expect(page.getByRole('tabpanel', { name: 'LIVE' })).toContainText('Unknown Error');
});

test('A fixture that an admin changes from the club’s matches stays the same one in its own series', async ({
  page,
}) => {
  await signIn(page, 'asha');
  await page.goto('/live-matches');
  await page.getByRole('tab', { name: 'UPCOMING' }).click();
  await fixtures(page).first().locator('button.match').click();
  // hasText finds a part of the text, so "Series" may match several facts and is narrowed with
  // first() where it is used. "Fixture Id" is used without it and must match one fact.
  const fact = (name: string) => page.locator('app-facts div', { hasText: name }).locator('dd');
  const [series, fixtureId] = [await fact('Series').first().innerText(), await fact('Fixture Id').innerText()];
  await page.getByRole('button', { name: 'Cancel' }).click();

  // Taken before the change, so that an update that adds a second fixture is noticed below.
  const count = await fixtures(page).count();
  await fixtures(page)
    .first()
    .getByRole('button', { name: /^Options for/ })
    .click();
  await page.getByRole('button', { name: 'Update Fixture' }).click();
  await page.getByLabel('Time').fill('09:05');
  const sent = page.waitForRequest('**/createUpdateFixtureAPI.do*');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // The time field takes 09:05, while the service is sent "9:05 am". The id was read from the page
  // as text, hence Number. toMatchObject compares these two fields and lets the others be.
  expect((await sent).postDataJSON()).toMatchObject({ fixtureId: Number(fixtureId), time: '9:05 am' });
  // One row with the new time and an unchanged number of rows together mean that the fixture was
  // changed in place.
  await expect(fixtures(page).filter({ hasText: '9:05 am' })).toHaveCount(1);
  await expect(fixtures(page)).toHaveCount(count);
  await fixtures(page).filter({ hasText: '9:05 am' }).locator('button.match').click();
  await expect(fact('Series').first()).toHaveText(series);
  await expect(fact('Fixture Id')).toHaveText(fixtureId);

  // Somebody else changes it while its page is open.
  await page.route('**/getAllScheduleApi.do*', async (route) => {
    // The real reply is fetched and only the time in its text is exchanged, so the fixture keeps
    // its id and its series.
    const text = await (await route.fetch()).text();
    await route.fulfill({ body: text.replaceAll('9:05 am', '4:15 pm') });
  });
  // The reload must find its way back to the same fixture and ask the service for it; a kept copy
  // would still show 9:05 am.
  await page.reload();
  await expect(fact('Match Time')).toHaveText('4:15 pm');
});

test('Whoever comes back from a live match finds its present score in the list, which goes on', async ({ page }) => {
  // The page's timers run by this clock only if it is installed before the page loads.
  await page.clock.install();
  for (const path of ['/results', '/live-matches']) {
    await page.goto(path);
    const live = results(page).filter({ hasText: 'LIVE' });
    await live.click();
    // A request that is still under way would take so long by this clock that it fails.
    await expect(page.locator('app-innings-head').first()).toBeVisible();
    // Lets more than half a minute go by on the scorecard, so that the list has an old score when
    // the user returns.
    await page.clock.runFor(31_000);
    // The handler reads this variable at the time of each request. Raising it to 433 later
    // therefore changes the next reply without another route.
    let t1total = 432;
    await page.route(/\/get(AllResults|ClubAllLiveMatchesApi)\.do/, async (route) => {
      const matches = (await (await route.fetch()).json()) as object[];
      await route.fulfill({ json: matches.map((match) => ({ ...match, t1total })) });
    });
    await page.goBack();
    await expect(live).toContainText('432/');
    t1total++;
    await page.clock.runFor(31_000);
    await expect(live).toContainText('433/');
    // Requests may be under way in the handler at this moment, since the list keeps asking. With
    // ignoreErrors their failure doesn't fail the test.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // What people look at stays when the service fails.
    await page.route(/\/get(AllResults|ClubAllLiveMatchesApi)\.do/, (route) => route.fulfill({ status: 502 }));
    await page.clock.runFor(31_000);
    await expect(page.getByText('Unknown Error').first()).toBeVisible();
    // The error appears next to the list, and the last score that was received stays.
    await expect(live).toContainText('433/');
    // The second path starts with the service's own replies again; without this, its first load
    // would fail with 502.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  }
  // The loop ends on the matches page. Failed refreshes must not have moved it to another tab, as
  // an empty reply would.
  await expect(page.getByRole('tab', { name: 'LIVE' })).toHaveAttribute('aria-selected', 'true');
});
