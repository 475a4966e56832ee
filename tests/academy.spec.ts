/*
 * Follows parents, children, coaches and guests through the academy's programs, attendance sheets
 * and statistics. Several tests carry a state from one step to the next: ticks saved by the coach
 * are later counted on the child's page, or must survive a lost network and an ended session. The
 * page's clock is set by hand where the day matters, and requests are watched or held back to see
 * what is asked for, and when. The order of the steps therefore can't be changed freely.
 */
import { expect, type Page, test } from './league.ts';
import { answer, button, choose, menu, openPage, signIn, signInAgain, tap } from './steps.ts';

const program = (page: Page, name: string) => page.locator('app-story-card').filter({ hasText: name, visible: true });
/**
 * A click toggles: called twice for the same person, it takes the tick away again. The exact name
 * keeps one person's row from matching another whose name contains it.
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click();

test('parents compare what the programs cost, and ask about theirs', async ({ page }) => {
  await signIn(page, 'ada');
  await menu(page, 'Academy', 'Programs');
  await expect(program(page, 'Winter Nets')).toContainText('£ 100 120');
  await expect(program(page, 'Bowling Machine Hour')).toContainText('£ 14.99 19.99');
  await expect(program(page, 'First Bat')).toContainText('FREE 25');
  await expect(program(page, 'Spin Lab').locator('del')).toHaveCount(0);
  await tap(page, 'Winter Nets');
  await expect(page.getByText('84 days')).toBeVisible();
  // Among the programs open to anybody there is no such button. It appears below, when the same
  // program is opened from My Academy.
  await expect(button(page, 'Contact Administrator')).toHaveCount(0);
  await tap(page, 'Back');

  await menu(page, 'My Academy', 'Programs');
  await expect(program(page, 'First Bat')).toHaveCount(0);
  await tap(page, 'Winter Nets');
  await tap(page, 'Contact Administrator');
  await page.getByLabel('Message').fill('Is there a net on "Boxing Day"?');
  // Going back with an unsent message brings up a question. After "Keep editing" the text must
  // still be there, which the body of the request then proves.
  await page.goBack();
  await answer(page, 'Keep editing');
  const sent = page.waitForRequest('**/requestadmin*');
  await tap(page, 'Submit');
  // The body is a JSON string, so it has quotes around it and the quotes inside are escaped.
  expect((await sent).postData()).toBe('"Is there a net on \\"Boxing Day\\"?"');
  await answer(page, 'Ok');
  await expect(page.getByLabel('Message')).toHaveValue('');
});

test('a child’s first month: the coach ticks who came, the child sees how it went', async ({ page }) => {
  const month = new Date();
  // Two months ahead, with the day set in the same call. Otherwise 31 December would become 31
  // February, which rolls over into March.
  month.setMonth(month.getMonth() + 2, 1);
  await signIn(page, 'cody');
  await openPage(page, 'AcademySessionAttendancePage', { programId: 1, batchId: 11 });
  await expect(button(page, 'save')).toBeDisabled();
  // The sheet can stay open: a phone that is taken out on another day shows a new one.
  for (const day of [2, 4, 9, 11, 16, 18, 23, 25]) {
    await page.clock.setFixedTime(new Date(month.getFullYear(), month.getMonth(), day, 18, 30));
    // Setting the clock alone tells the page nothing. This event stands for the phone being taken
    // out again, upon which the sheet turns to the new day.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await tick(page, 'Eshan Kotwal');
    // Ada misses two of the eight days, so her page must show 6 present and 2 absent. Eshan is
    // ticked on all eight, which leaves something to save on those two as well.
    if (![9, 18].includes(day)) await tick(page, 'Ada Quill');
    const saved = page.waitForRequest('**/saveAttendance*');
    await tap(page, 'save');
    const { searchParams } = new URL((await saved).url());
    // Month and day are sent without leading zeros, such as 2031-3-2, and `getMonth` counts from
    // 0.
    expect(searchParams.get('date')).toBe(`${month.getFullYear()}-${month.getMonth() + 1}-${day}`);
    await answer(page, 'Ok');
  }

  await menu(page, 'Logout');
  await signIn(page, 'ada');
  await menu(page, 'Academy');
  // The drawer shows another list, whose first entry has the focus.
  await expect(button(page, 'My Academy')).toBeFocused();
  for (const entry of ['My Academy', 'Attendance']) await tap(page, entry);
  // The month of the sessions and the one after it. `Date` carries a month of 12 over into January
  // of the next year.
  const [name, other] = [0, 1].map((later) =>
    new Date(month.getFullYear(), month.getMonth() + later, 1).toLocaleString('en', { month: 'long' }),
  ) as [string, string];
  await expect(page.getByText('Present Days').locator('..')).toContainText('6');
  await expect(page.getByText('Absent Days').locator('..')).toContainText('2');
  await expect(page.getByRole('row', { name: `${name} 9 Absent` })).toBeVisible();
  await expect(page.getByRole('row', { name: `${name} 25 Present` })).toBeVisible();

  // Filled from here on, so that the request made when the page opened isn't in the list.
  const asked: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams: keys } = new URL(request.url());
    if (pathname.endsWith('/attendance')) asked.push([keys.get('batchId'), keys.get('month')].join(' '));
  });
  await choose(page, 'Select Month', other);
  await expect(page.getByText(`No sessions in ${other}`)).toBeVisible();
  // After choosing another program, its first batch and the month of today are selected.
  await choose(page, 'Select Program', 'Spin Lab');
  await expect(page.getByText(`No sessions in ${name}`)).toBeVisible();
  // Batch 11 with the chosen month, then batch 21 with the month of the page's clock, which still
  // stands on the 25th. Choosing a program must cause one request, not one for the program and
  // another for the month.
  expect(asked).toEqual([`11 ${other.toLowerCase()}`, `21 ${name.toLowerCase()}`]);

  await menu(page, 'Performance');
  await expect(page.getByText('Name: Ada Quill').filter({ visible: true }).first()).toBeVisible();
  await page.getByRole('tab', { name: 'BOWLING' }).click();
  await expect(page.getByRole('img', { name: /^Balls, .*Good Length \d+/ })).toBeVisible();

  // The academy's menu stays after the sign-out.
  await menu(page, 'Logout');
  await expect(page.getByRole('heading', { name: 'How we teach' })).toBeVisible();
  await menu(page, 'Coaches');
});

test('what is ticked on the grass is neither lost nor saved for another batch', async ({ page }) => {
  await signIn(page, 'cody');
  await menu(page, 'Academy', 'Practice Scoring');
  await choose(page, 'Select Batch', 'Under 16');
  await page.locator('app-session-list').getByRole('button').first().click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Attendance' }).click();
  const foot = page.locator('app-academy-session-attendance-page .foot');
  await expect(foot).toContainText('18 Total');
  const [barney, celia, clyde] = ['Barney Marchmont', 'Celia Wiltshire', 'Clyde Theophile'] as const;
  // Barney is clicked three times: on, off and on again. So three people are present in the end.
  for (const name of [barney, celia, clyde, barney, barney]) await tick(page, name);
  await page.getByLabel('Search by first name').fill('HUG');
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  // The search narrows the rows, but the totals still count the whole batch, including those
  // ticked who are out of sight.
  await expect(foot).toContainText('18 Total 3 Present');

  await page.context().setOffline(true);
  await tap(page, 'save');
  await expect(page.getByText('No Network Connection, please try again')).toBeVisible();
  await answer(page, 'Ok');
  await page.context().setOffline(false);

  // The session ends while the coach ticks. After a new sign-in his ticks are sent.
  const ended = { responseState: 0, errorMessage: 'Please Login' };
  // Nobody can be ticked while the list is being saved, since the tick would be missing in the request.
  await page.route('**/saveAttendance*', async (route) => {
    // The search leaves a single row, of somebody who isn't ticked. If this click counted, the
    // foot would show 4 Present. `force` skips Playwright's wait for the row to become clickable.
    await page.locator('label[app-row]').click({ force: true });
    await route.continue();
  });
  // Playwright asks the route added last first. This one answers the first save and is then used
  // up, so the repeated save goes to the route above and on to the server.
  await page.route('**/saveAttendance*', (route) => route.fulfill({ json: ended }), { times: 1 });
  await tap(page, 'save');
  const saved = page.waitForRequest('**/saveAttendance*');
  await signInAgain(page, 'cody');
  expect((await saved).postData()).toBe('644,640,633');
  await answer(page, 'Ok');
  await expect(foot).toContainText('18 Total 3 Present');

  // Holds back the new batch's players until `arrive` is called, so that the time in between can
  // be examined. Neither the old rows nor the save button may stand there, or ticks for Under 16
  // could be saved for Under 13.
  const { promise: arrived, resolve: arrive } = Promise.withResolvers<undefined>();
  await page.route('**/program/players*', async (route) => {
    await arrived;
    await route.continue();
  });
  await choose(page, 'Select Batch', 'Under 13');
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await expect(button(page, 'save')).toHaveCount(0);
  arrive(undefined);
  await expect(foot).toContainText('31 Total 0 Present');
  // Those who were saved today are ticked again, so that a latecomer can be added to them.
  await choose(page, 'Select Batch', 'Under 16');
  await expect(foot).toContainText('18 Total 3 Present');
  // A day later the saved ticks belong to yesterday. Changing to the other batch and back loads
  // the list anew, and nobody is ticked.
  await page.clock.setFixedTime(Date.now() + 24 * 3600_000);
  await choose(page, 'Select Batch', 'Under 13');
  await choose(page, 'Select Batch', 'Under 16');
  await expect(foot).toContainText('18 Total 0 Present');
});

test('a guest finds the academy through the search, and the way back to the league', async ({ page }) => {
  const find = async (name: RegExp) => {
    await tap(page, 'Search');
    await page.getByRole('tab', { name: 'SEARCH' }).click();
    await page.getByRole('tabpanel', { name: 'SEARCH' }).getByRole('button', { name }).click();
  };
  const home = page.locator('h1', { hasText: 'Overview (Larkmoor Cricket League)' });
  await page.goto('/');
  // Another league is found by the search, but choosing it must leave the guest at the overview of
  // the app's own league.
  await find(/^Pell & Moss/);
  await expect(home, 'the app is for one league').toBeVisible();
  await find(/^Larkmoor Cricket Academy/);
  await expect(page.getByRole('heading', { name: 'How we teach' })).toBeVisible();
  await menu(page, 'Programs');
  await expect(program(page, 'Winter Nets')).toBeVisible();

  await menu(page, 'League', 'Results');
  await expect(page.locator('app-results-page button.match').first()).toBeVisible();
  await menu(page, /^Overview/);
  await expect(home).toBeVisible();

  // With a copied address he has to sign in before the app asks for the names of children.
  const asked: string[] = [];
  // Listens before the page is opened, so that its very first requests are recorded too.
  page.on('request', (request) => asked.push(request.url()));
  await page.goto('/academy-session-attendance?clubId=9410&programId=1&batchId=11');
  await expect(button(page, 'Login')).toBeVisible();
  expect(asked.filter((address) => address.includes('program/players'))).toEqual([]);
});

test('a coach looks at how a player of his gets on', async ({ page }) => {
  await signIn(page, 'cody');
  // `get` returns null for a missing key, hence the type. A request without a batch would show up
  // in the list as null.
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams: keys } = new URL(request.url());
    if (pathname.endsWith('/program/players')) asked.push(keys.get('batchId'));
  });
  await menu(page, 'Academy', 'My Academy', 'Programs');
  await tap(page, 'Winter Nets');
  await page.getByRole('tab', { name: 'PLAYERS' }).click();
  await expect(button(page, 'Ada Quill')).toBeVisible();
  await choose(page, 'Select Batch', 'Under 16');
  await tap(page, 'Barney Marchmont');
  await expect(page.getByText('Name: Barney Marchmont').filter({ visible: true }).first()).toBeVisible();
  // One request for the first batch and one for the chosen batch. Opening a player must not ask
  // for the list again.
  expect(asked).toEqual(['11', '12']);
});
