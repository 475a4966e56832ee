/*
 * Follows umpires through the match report on a phone-sized screen: filling it in, losing the
 * network or the session, and sharing it with a second umpire. The tests go through the service's
 * real replies, and replace or hold on to a few of them to bring about a failure or to inspect
 * what is sent. Several checks reopen the report after saving, because what comes back then shows
 * what was stored. The form's cards have to be open before their fields can be filled in, which a
 * first "Save" with missing answers takes care of.
 */
import type { Locator } from '@playwright/test';
import { expect, type Page, test } from './league.ts';
import { menu, signIn, signInAgain, tap } from './steps.ts';

test.use({ viewport: { width: 360, height: 640 } });

/**
 * The exact name matters: "1st Innings" would otherwise find "1st Innings Reports" as well.
 */
const answers = (page: Page, part: string) => page.getByRole('region', { name: part, exact: true });
const report = (page: Page) => page.locator('app-save-umpire-match-report-page');

/**
 * Starts from the page of a match, where "Settings" is. From a list, the tests reach the report
 * through the options of a match instead.
 */
async function openReport(page: Page) {
  await tap(page, 'Settings');
  await tap(page, 'Umpire Match Report');
}

/**
 * The fields must be visible already, as selectOption waits for that. The answers are given one
 * after the other, in the order in which they are written.
 */
async function rate(page: Page, ratings: Record<string, string>) {
  for (const [label, rating] of Object.entries(ratings)) await page.getByLabel(label).selectOption(rating);
}

/**
 * The four ratings all differ, so two answers that changed places would show in the request.
 */
const GROUND = {
  'Pitch Crease Marking': 'Satisfied',
  'Outer Circle (30 yrd) Marking': 'Very Satisfied',
  'Boundary Marking': 'Somewhat Satisfied',
  'Sight Screen Satisfaction': 'Not Satisfied',
};

test('an umpire reports from the car park, where the network leaves him at the end @phone', async ({ page }) => {
  // Listens from before the sign-in, so that the check at the end covers all that the page has
  // logged by then.
  const log: string[] = [];
  page.on('console', (message) => log.push(message.text()));
  await signIn(page, 'uma');
  // The "s" lets the dots run across line breaks between the teams and the state of the match.
  await page
    .getByRole('button', { name: /Old Quarry.*Harbour Kites.*LIVE/s })
    .first()
    .tap();
  await openReport(page);
  await expect(page.getByText('Uma Fairbrook')).toBeHidden();
  await tap(page, 'Match Officials');
  await expect(page.getByText('Uma Fairbrook')).toBeVisible();

  // "Save" leads to the first missing answer, opens its card, and marks the other ones.
  await tap(page, 'Save');
  // Locators look for their element at each use, so these two also serve for the report when it is
  // opened again later.
  const [first, second] = [answers(page, '1st Innings'), answers(page, '2nd Innings')];
  await expect(first.getByLabel('Innings Start Time')).toBeFocused();
  // Twelve answers are required: start and end of two innings, four ratings for the teams and four
  // for the ground.
  await expect(report(page).getByText('Missing')).toHaveCount(12);

  // Two taps enter a time, because its keys open at the likely one.
  const pick = async (box: Locator, time: string) => {
    await box.tap();
    const key = page.getByRole('button', { name: time, exact: true });
    // The key must be in view before the tap, because tap would scroll to it and hide that it
    // wasn't.
    await expect(key).toBeInViewport();
    await key.tap();
    await expect(box).toHaveValue(time);
  };
  // The start is filled in by hand, since the suggested one depends on the time of day.
  await first.getByLabel('Innings Start Time').fill('12:15');
  await pick(first.getByLabel('Innings End Time'), '2:00 PM');
  // Five taps move the end from 2:00 PM to 2:05 PM, the time expected in the request below.
  for (let minute = 1; minute <= 5; minute++) await tap(page, '1 minute more');
  await tap(page, 'Next');
  // There was no interval, so "Next" goes on to the other innings.
  await tap(page, 'Next');
  await expect(second.getByLabel('Innings Start Time')).toBeFocused();
  await pick(first.getByLabel('Interval 1 Start Time'), '1:00 PM');
  // The phone's "back" closes the keys, not the report.
  await page.goBack();
  // "Next" belongs to the keys, so its absence shows that they have closed.
  await expect(page.getByRole('button', { name: 'Next' })).toHaveCount(0);
  await first.getByLabel('Allowance 1').fill('5 min');
  await pick(second.getByLabel('Innings Start Time'), '2:30 PM');
  await pick(second.getByLabel('Innings End Time'), '4:10 PM');
  await second.getByLabel('Interrupt 6 End Time').fill('15:20');
  await tap(page, 'Match Timings');

  await tap(page, 'Reports');
  const reports = answers(page, '2nd Innings Reports');
  const overRate = reports.getByRole('switch', { name: 'Report - Over Rate Offence (Captain)' });
  await overRate.tap();
  await reports.getByLabel('Name').fill('J. Pell');
  await reports.getByLabel('Time').fill('00:30');
  await reports.getByLabel('Incident Description').fill('Two overs short');

  // One rating is left out, so "Save" must go to that field and send nothing yet.
  await rate(page, {
    'Home Team-': 'Met Expectations',
    'Home Team Captain -': 'Above Expectations',
    'Away Team -': 'Below Expectations',
    ...GROUND,
  });
  await tap(page, 'Save');
  await expect(page.getByLabel('Away Team Captain -')).toBeFocused();
  await rate(page, { 'Away Team Captain -': 'Well Above Expectations' });

  await page.context().setOffline(true);
  await expect(report(page).getByRole('button', { name: 'Network status: offline' })).toBeVisible();
  // The form has to survive the failed attempt, since the next "Save" sends it without anything
  // being filled in again.
  await tap(page, 'Save');
  await expect(page.getByText('No Network Connection, please try again')).toBeVisible();
  await tap(page, 'Ok');
  await page.context().setOffline(false);
  // The wait starts after the attempt without a network, so it catches the request of the second
  // "Save".
  const sent = page.waitForRequest('**/saveUmpireMatchReport?*');
  await tap(page, 'Save');
  await expect(page.getByText('Umpire Match Report Updated Successfully')).toBeVisible();
  await expect(report(page)).toHaveCount(0);
  // toMatchObject ignores the fields not named here. Times typed with 24 hours are sent with AM or
  // PM: 12:15 becomes 12:15 PM.
  expect((await sent).postDataJSON()).toMatchObject({
    ...{ asses: '3', asses1: '2', asses2: '4', asses3: '1', asses4: '2', asses5: '1', asses6: '3', asses7: '4' },
    innings1: { values1: '12:15 PM', values2: '2:05 PM' },
  });

  // An incident that is unticked keeps its details.
  await openReport(page);
  await tap(page, 'Reports');
  // 00:30 is half past midnight, so the hour 0 has to come back as 12 AM.
  await expect(reports.getByLabel('Time')).toHaveValue('12:30 AM');
  // The incident is saved unticked and the report opened again. The name that returns on ticking
  // it must therefore come from the stored report, not from the form.
  await overRate.tap();
  await expect(reports.getByLabel('Name')).toBeHidden();
  await tap(page, 'Save');
  await expect(report(page)).toHaveCount(0);
  await openReport(page);
  await tap(page, 'Match Timings');
  await expect(second.getByLabel('Interrupt 6 End Time')).toHaveValue('3:20 PM');
  await tap(page, 'Reports');
  await expect(reports.getByLabel('Name')).toBeHidden();
  await overRate.tap();
  await expect(reports.getByLabel('Name')).toHaveValue('J. Pell');
  // The names of people in a report must not end up in the console.
  expect(log.join('\n')).not.toMatch(/Pell|Fairbrook/);
});

test('a stored report that can’t be read can’t be replaced either, and is for its umpires only', async ({
  page,
  otherPage: player,
}) => {
  await signIn(page, 'asha');
  const open = async (page: Page) => {
    await tap(page, 'Menu');
    await tap(page, 'Matches');
    await page.getByRole('tab', { name: 'UPCOMING' }).tap();
    // The panel slides in sideways. Waiting until 95 % of it is in view keeps the next tap from
    // hitting a button on the move.
    await expect(page.getByRole('tabpanel', { name: 'UPCOMING' })).toBeInViewport({ ratio: 0.95 });
    await page.getByRole('button', { name: 'Options for Copper Beech against Station Road' }).tap();
    await tap(page, 'Umpire Match Report');
  };
  const loads = '**/getUmpireMatchReport?*';
  // While loading fails, there must be no "Save": an empty form could otherwise overwrite a report
  // that exists but couldn't be read.
  await page.route(loads, (route) => route.fulfill({ status: 500 }));
  await open(page);
  await expect(page.getByText('we are unable to load the Umpire Match Report, please try again')).toBeVisible();
  await tap(page, 'Ok');
  await expect(report(page).getByRole('button', { name: 'Save' })).toHaveCount(0);

  await page.unroute(loads);
  // Passes the real reply on with one change, a scheduleTime of null. The form has to open without
  // that time as well.
  await page.route(loads, async (route) => {
    const response = await route.fetch();
    const { data } = (await response.json()) as { data: object };
    await route.fulfill({ json: { responseState: 1, data: { ...data, scheduleTime: null } } });
  });
  await tap(page, 'Try again');
  await expect(page.getByText('Scheduled Match Time')).toBeVisible();

  // The session ends while the form is filled in. The form stays behind the sign-in.
  await tap(page, 'Save');
  for (const innings of ['1st Innings', '2nd Innings']) {
    await answers(page, innings).getByLabel('Innings Start Time').fill('11:00');
    await answers(page, innings).getByLabel('Innings End Time').fill('12:00');
  }
  const [good, saves] = ['Met Expectations', '**/saveUmpireMatchReport?*'];
  await rate(page, { 'Home Team-': good, 'Home Team Captain -': good, 'Away Team -': good });
  await rate(page, { 'Away Team Captain -': good, ...GROUND });
  // The service turns the save down because the session has ended. The app should then offer the
  // sign-in and keep the answers.
  await page.route(saves, (route) => route.fulfill({ json: { responseState: 0, errorMessage: 'Please Login' } }));
  await tap(page, 'Save');
  await expect(page.getByRole('button', { name: 'Login' })).toBeVisible();
  // The route has to go before the sign-in, or the repeated save would be refused as well.
  await page.unroute(saves);
  // Nobody taps "Save" again: signing in is enough to send the report, so the wait must be in
  // place before it.
  const sent = page.waitForRequest(saves);
  await signInAgain(page, 'asha');
  await expect(page.getByText('Umpire Match Report Updated Successfully')).toBeVisible();
  // This match was opened from the upcoming ones, and its report goes out under a fixtureId in the
  // address, with no matchId in the body.
  expect((await sent).url()).toContain('fixtureId=');
  expect((await sent).postDataJSON()).not.toHaveProperty('matchId');

  await signIn(player, 'pia');
  // The other person takes the same way through the schedule, but is told who may do this, and
  // gets no "Save".
  await open(player);
  await expect(player.getByText('Only the umpires of this match can do this.')).toBeVisible();
  await expect(report(player).getByRole('button', { name: 'Save' })).toHaveCount(0);
});

test('a half-written report waits on the phone, and keeps what the other umpire has saved meanwhile', async ({
  page,
  otherPage: other,
}) => {
  const openMatch = async (page: Page) => {
    await page
      .getByRole('button', { name: /Old Quarry.*Harbour Kites.*LIVE/s })
      .first()
      .tap();
    await openReport(page);
  };
  // Gives the twelve required answers and nothing else. The cards must be open, so "Save" is
  // tapped before this is called.
  const fillIn = async (page: Page) => {
    for (const innings of ['1st Innings', '2nd Innings']) {
      await answers(page, innings).getByLabel('Innings Start Time').fill('11:00');
      await answers(page, innings).getByLabel('Innings End Time').fill('12:00');
    }
    const good = 'Met Expectations';
    await rate(page, { 'Home Team-': good, 'Home Team Captain -': good, 'Away Team -': good });
    await rate(page, { 'Away Team Captain -': good, ...GROUND });
  };
  const incident = answers(page, '1st Innings Reports').getByRole('switch', { name: /Code of Conduct/ });
  const name = answers(page, '1st Innings Reports').getByLabel('Name');
  // This note stands for a draft on the device: it appears after a change and has to be gone once
  // the report is saved.
  const kept = page.getByText('Not saved yet, kept on this phone');

  await signIn(page, 'uma');
  await openMatch(page);
  await tap(page, 'Reports');
  await incident.tap();
  await name.fill('J. Pell');
  // The reload must wait for the note, or it could come before the draft is stored.
  await expect(kept).toBeVisible();
  await page.reload();
  await tap(page, 'Reports');
  await expect(name).toHaveValue('J. Pell');
  await page.goBack();
  // "Keep" closes the report without sending it, and the draft remains for the next time.
  await tap(page, 'Keep');
  await expect(report(page)).toHaveCount(0);

  // The umpire fills in the report without a network.
  await page.context().setOffline(true);
  await openReport(page);
  await tap(page, 'Reports');
  await expect(name).toHaveValue('J. Pell');
  // This change is made offline and must last through leaving the report, so the draft can't
  // depend on the service.
  await name.fill('J. Pell jr.');
  await tap(page, 'Team Assessment');
  await expect(page.getByLabel('Away Team Captain -')).toBeVisible();
  await page.goBack();
  await tap(page, 'Keep');
  await page.context().setOffline(false);

  await signIn(other, 'asha');
  await openMatch(other);
  // The first "Save" fails for lack of answers and opens the cards that fillIn needs. The second
  // one sends the report.
  await tap(other, 'Save');
  await fillIn(other);
  await other.getByLabel('Other Matters').fill('A dog on the pitch');
  await tap(other, 'Save');
  await expect(other.getByText('Umpire Match Report Updated Successfully')).toBeVisible();

  // He goes on in the schedule: there the same draft waits.
  await page.bringToFront();
  await page.goBack();
  await menu(page, 'Schedules');
  await tap(page, 'Options for Old Quarry against Harbour Kites');
  await tap(page, 'Umpire Match Report');
  await expect(kept).toBeVisible();
  await tap(page, 'Ground Assessment');
  // The draft was begun before the other umpire saved, yet it shows the text stored since. Opening
  // it therefore joins the draft with the newer report.
  await expect(page.getByLabel('Other Matters')).toHaveValue('A dog on the pitch');
  await openReport(other);
  await tap(other, 'Ground Assessment');
  // This is saved while the first umpire has the form open, so his form can't know of it yet.
  await other.getByLabel('Ground/ Pitch Condition').fill('Damp');
  await tap(other, 'Save');
  await expect(report(other)).toHaveCount(0);

  // The request has to carry both texts of the other umpire, including the one stored after this
  // form was opened. The twelve required answers are the other umpire's too, since the draft had
  // none of them.
  const sent = page.waitForRequest('**/saveUmpireMatchReport?*');
  await tap(page, 'Save');
  expect((await sent).postDataJSON()).toMatchObject({ otherMatters: 'A dog on the pitch', groundCondition: 'Damp' });
  await expect(report(page)).toHaveCount(0);
  await page.goBack();
  await openMatch(page);
  await expect(kept).toHaveCount(0);
  await tap(page, 'Reports');
  // His own change was sent along with the rest, so joining the two reports lost neither side.
  await expect(name).toHaveValue('J. Pell jr.');
  await name.fill('J. Bell');
  await expect(kept).toBeVisible();
  await page.goBack();
  await tap(page, 'Discard');
  // Dropping a draft takes two answers, one after the other. With the first alone, the report
  // would still be open.
  await tap(page, 'Discard');
  await openReport(page);
  await tap(page, 'Reports');
  // The draft is gone, and the form shows the name saved last, not the discarded one.
  await expect(name).toHaveValue('J. Pell jr.');
});
