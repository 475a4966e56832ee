/*
 * Tests the two forms that are filled in after a match, the match summary and the captain's report
 * on the umpires, in a browser against the local league. They follow a form through its required
 * fields, a save without network and a stored version that is loaded late, and compare the request
 * that is sent with what was typed. The steps of each test build on one another, so their order
 * can't be changed.
 */
import { dayFromToday } from '../local-league/league/dates.ts';
import { expect, type Page, test } from './league.ts';
import { answer, button, choose, menu, signIn, signInAgain, tap } from './steps.ts';

const form = (page: Page) => page.locator('ion-modal');
/**
 * Counts the required fields that are still empty after an attempt to save.
 */
const missing = (page: Page) => page.getByText('Missing', { exact: true });

/** Turns the network off before the filled-in form is saved. */
async function saveWithoutNetwork(page: Page) {
  // The network comes back only after the message was answered. The form stays open and filled in,
  // so the caller can save again without typing anything anew.
  await page.context().setOffline(true);
  await tap(page, 'Save');
  await expect(page.getByText('No Network Connection, please try again')).toBeVisible();
  await answer(page, 'Ok');
  await page.context().setOffline(false);
}

test('a result written down by hand is the league’s, and can be corrected', async ({ page }) => {
  await signIn(page, 'asha');
  await menu(page, 'Schedules');
  await choose(page, 'Select Series', 'Evening Cup');
  await tap(page, 'Create Fixture');
  await choose(page, 'Team1 :', 'Mill Lane');
  await choose(page, 'Team2 :', 'Old Quarry');
  await page.getByLabel('Match Date:').fill(dayFromToday(0));
  await tap(page, 'Save');
  await expect(form(page)).toHaveCount(0);

  await menu(page, 'Live Scoring');
  await page.getByRole('tab', { name: 'Ready To Score' }).click();
  await tap(page, /Evening Cup/);
  await tap(page, 'Update Match Summary');
  // Saving the empty form brings up the marks for the required fields.
  await tap(page, 'Save');
  await expect(missing(page)).toHaveCount(6);
  const figures = (side: string) => form(page).getByRole('group', { name: side });
  const fill = async (side: string, figure: string, value: string) => figures(side).getByLabel(figure).fill(value);
  await expect(figures('First Batting: Mill Lane').getByLabel('Runs')).toBeFocused();
  // The form starts with 16 overs, and the test changes them so that 20 overs are a full innings.
  await expect(page.getByLabel('Overs:').locator('option:checked')).toHaveText('16');
  await choose(page, 'Overs:', '20');
  await page.getByLabel('Live Streaming Link').fill('https://www.youtube.com/@larkmoor');
  await expect(page.getByText('The app can only play a link to one video')).toBeVisible();
  // The refused link is taken out again, so that it can't hold up the save below.
  await page.getByLabel('Live Streaming Link').fill('');
  await fill('First Batting', 'Runs', '151');
  await fill('First Batting', 'Wickets', '6');
  await fill('First Batting', 'Overs', '20');
  await fill('Second Batting', 'Runs', '148');
  await fill('Second Batting', 'Wickets', '9');
  await fill('Second Batting', 'Overs', '19.4');
  await choose(page, 'Select The Winner:', 'Mill Lane');
  await page.getByLabel('Match Completed').check();
  await saveWithoutNetwork(page);
  const ended = { STATUS: 'FAILURE', MESSAGE: 'Please Login' };
  // Only the first save is answered as if the session had ended. With `times: 1` the next one
  // reaches the league.
  await page.route('**/saveLiveMatchInfoPhone.do*', (route) => route.fulfill({ json: ended }), { times: 1 });
  await tap(page, 'Save');
  await expect(button(page, 'Login')).toBeVisible();
  // Has to wait before the sign-in, because the app repeats the save by itself afterwards. There
  // is no second tap on "Save", and a request sent earlier than the wait would be missed.
  const saved = page.waitForRequest('**/saveLiveMatchInfoPhone.do*');
  await signInAgain(page, 'asha');
  const summary = (await saved).postDataJSON() as object;
  // Overs are sent as balls: 20 overs are 120, and 19.4 are 19 × 6 + 4 = 118. For an innings that
  // wasn't played the balls are 0, and the total is left out altogether.
  expect(summary).toMatchObject({ matchID: 0, t1_1total: '151', t1_1balls: 120, t2_1balls: 118, t2_2balls: 0 });
  expect(summary).toMatchObject({ isAbandoned: 0, isComplete: 1, isMatchSummary: true });
  expect(summary).not.toHaveProperty('t1_2total');
  await expect(form(page)).toHaveCount(0);

  await menu(page, 'Matches');
  await page.getByRole('tab', { name: 'RECENT' }).click();
  // The newest result, since the two teams may also have met a few days ago.
  const result = button(page, /Mill Lane.*Old Quarry/).first();
  // The `s` flag lets the dots run across line breaks in the text of the button.
  await expect(result).toContainText(/151\/6.*148\/9.*Mill Lane won/s);
  await result.click();
  await tap(page, 'Settings');
  await tap(page, 'Update Match Summary');
  // The 118 balls must come back as 19.4 overs when the summary is opened again.
  await expect(figures('Second Batting').getByLabel('Overs')).toHaveValue('19.4');
  await fill('Second Batting', 'Runs', '152');
  await choose(page, 'Select The Winner:', 'Old Quarry');
  await tap(page, 'Save');
  await expect(form(page)).toHaveCount(0);
  // Pages further back stay in the document, so only the visible heading counts.
  await expect(page.getByRole('heading', { name: 'Old Quarry won' }).filter({ visible: true })).toBeVisible();

  // The match was called off: no figures are required, and the next correction shows that it was called off.
  await tap(page, 'Settings');
  await tap(page, 'Update Match Summary');
  await page.getByLabel('Is Match Abandoned').check();
  await page.getByRole('radio', { name: 'Abandoned' }).check();
  // A completed match would need this figure, and an abandoned one has to be saved without it.
  await fill('Second Batting', 'Runs', '');
  await choose(page, 'Select The Winner:', 'Split Points');
  await tap(page, 'Save');
  await expect(page.getByRole('heading', { name: 'Match abandoned' }).filter({ visible: true })).toBeVisible();
  await tap(page, 'Settings');
  await tap(page, 'Update Match Summary');
  await expect(page.getByRole('radio', { name: 'Abandoned' })).toBeChecked();

  // The list from which the editor was opened has the change.
  await tap(page, 'Cancel');
  await expect(form(page)).toHaveCount(0);
  await page.goBack();
  await expect(result).toContainText('Match abandoned');
});

test('what is typed before the match is known stays, and nothing else is lost', async ({ page }) => {
  await signIn(page, 'asha');
  await menu(page, 'Matches');
  await button(page, /Harbour Kites/)
    .first()
    .click();
  await expect(button(page, 'Settings').last()).toBeVisible();

  let deliver: () => void = () => undefined;
  // Holds the scorecard back until `deliver` is called, so the typing below surely happens before
  // the match is known.
  const late = new Promise<void>((resolve) => (deliver = resolve));
  await page.route('**/getScorecard.do*', async (route) => {
    await late;
    await route.continue();
  });
  await tap(page, 'Settings');
  await tap(page, 'Update Match Summary');
  await page.getByLabel('Summary :').fill('A fine last over');
  const runs = form(page).getByLabel('Runs').first();
  await runs.fill('7');
  deliver();
  // Filled-in overs show that the late scorecard has arrived. Without this wait the next checks
  // could pass before anything had a chance to overwrite the typed values.
  await expect(form(page).getByLabel('Overs').last()).not.toHaveValue('');
  await expect(runs).toHaveValue('7');
  await expect(page.getByLabel('Summary :')).toHaveValue('A fine last over');
  await tap(page, 'Cancel');
});

test('a captain rates his umpires in the bar, past a lost network', async ({ page }) => {
  // Some services refuse to tell about a report that nobody has written yet.
  const unknown = { responseState: 0, errorMessage: 'There is no report' };
  await page.route('**/getCaptainMatchReport?*', (route) => route.fulfill({ json: unknown }), { times: 1 });
  await signIn(page, 'cal');
  await menu(page, 'Matches');
  const open = async () => {
    await button(page, 'Settings').last().dblclick();
    await tap(page, 'Captain Match Report');
  };
  await button(page, /Harbour Kites/)
    .first()
    .click();
  await open();
  // Looks only at the report, since the match below it may have his name too.
  const report = page.locator('app-save-captain-match-report-page');
  // The captain's name is filled in although the service has no report to offer.
  await expect(report.getByText('Cal Thornbury')).toBeVisible();
  await tap(page, 'Save');
  await expect(missing(page)).toHaveCount(8);
  const marks = page.getByRole('radiogroup').filter({ visible: true });
  // The marks run 1, 2, 3, 4, 5, 1, 2, 3. So the first one, `u1Asses`, is '1' and the last one,
  // `u2Asses3`, is '3' in the request below.
  for (let mark = 0; mark < 8; mark++) {
    await marks
      .nth(mark)
      .getByRole('radio', { name: String((mark % 5) + 1) })
      .check();
  }
  await expect(missing(page)).toHaveCount(0);
  await page.getByLabel('Feedback', { exact: true }).first().fill('Calm & fair');
  await saveWithoutNetwork(page);

  // The wait starts before the tap, so that a quick request isn't missed.
  const saved = page.waitForRequest('**/saveCaptainMatchReport*');
  await tap(page, 'Save');
  expect((await saved).postDataJSON()).toMatchObject({ u1Asses: '1', u2Asses3: '3', rating: '', cName: '' });
  await expect(page.getByText('Umpire Match Report Updated Successfully')).toBeVisible();

  // The next time the captain changes one mark before the stored ones are loaded.
  await page.context().setOffline(true);
  // Without network the stored report can't be loaded, and the message about it has to be answered
  // before the form can be used.
  await open();
  await answer(page, 'Ok');
  await tap(page, /Umpires Assessment- /);
  await marks.first().getByRole('radio', { name: '5' }).check();
  await page.context().setOffline(false);
  // The second mark was given in the first round, so seeing it means that the stored report was
  // loaded once the network was back, with no further tap.
  await expect(marks.nth(1).getByRole('radio', { name: '2' })).toBeChecked();
  const changed = page.waitForRequest('**/saveCaptainMatchReport*');
  await tap(page, 'Save');
  // The new 5 must win over the stored 1, while the untouched mark and the feedback come from the
  // stored report.
  expect((await changed).postDataJSON()).toMatchObject({ u1Asses: '5', u1Asses1: '2', u1FeedBack: 'Calm & fair' });
});
