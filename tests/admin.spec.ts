/*
 * Two end-to-end tests drive the app as an admin, each with two pages open at once. The first
 * builds a season in a fixed order: teams are saved before the fixtures that name them, and a
 * fixture is moved into the past before its result is entered, while a visitor's page shows what
 * others get to see. In the second, two admins hold the same fixture form open and save one after
 * the other, with a dropped network and a refused save in between.
 */
import { dayFromToday } from '../local-league/league/dates.ts';
import { expect, type Page, test } from './league.ts';
import { answer, button, choose, menu, signIn, signInAgain, tap, tapTwice } from './steps.ts';

/**
 * Rows that are in the document but hidden are left out, so that the counts below speak of the
 * list on screen.
 */
const fixtures = (page: Page) => page.locator('app-fixture-row').filter({ visible: true });
/**
 * A count of zero here is the sign that a save was accepted, since a refused or failed save leaves
 * the form open.
 */
const form = (page: Page) => page.locator('ion-modal');

test('an admin prepares a season in a morning, and every visitor sees it', async ({ page, otherPage: visitor }) => {
  await signIn(page, 'asha');
  await menu(page, 'Series List');
  await tap(page, 'Create Series');
  await page.getByLabel('Series Name:').fill('Winter League');
  // Without win points the first save is refused. The second goes out from the same form, which
  // still holds the name.
  await page.getByLabel('Win Points:').fill('');
  await tap(page, 'Save');
  await expect(page.getByText('Missing')).toBeVisible();
  await page.getByLabel('Win Points:').fill('3');
  await tap(page, 'Save');
  await expect(page.getByRole('heading', { name: 'Winter League' })).toBeInViewport();

  // The lists now show the new series.
  await menu(page, 'Teams');
  // The first name has "&" and "#" in it, which would cut a value short in a web address unless
  // they are escaped. The steps below look for the whole name.
  for (const name of ['Snow & Ice #1', 'Fog Horns', 'Frost XI', 'Sleet']) {
    await tap(page, 'Create Team');
    await page.getByLabel('Team Name').fill(name);
    // Two quick taps make only one team.
    await tapTwice(button(page, 'Save'));
    await expect(form(page)).toHaveCount(0);
    // A name given as text matches any part of a button's name, whatever the case, so no team here
    // may have a name that is part of another's.
    await expect(page.getByRole('button', { name })).toHaveCount(1);
  }
  // After a refusal or a failure the form keeps its contents.
  await tap(page, 'Create Team');
  // This differs from the saved "Sleet" in its capital alone, so the refusal shows that case does
  // not make a name new.
  await page.getByLabel('Team Name').fill('sleet');
  await tap(page, 'Save');
  await expect(page.getByText('This series has a team of this name.')).toBeVisible();
  await answer(page, 'Ok');
  await expect(page.getByLabel('Team Name')).toHaveValue('sleet');
  // The service saves this team, but its reply is lost. The list shows the team all the same.
  await page.route('**/createUpdateTeamApi.do*', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await page.getByLabel('Team Name').fill('Hail');
  await tap(page, 'Save');
  await expect(page.getByText('Something went wrong, please try again')).toBeVisible();
  await answer(page, 'Ok');
  // The failure left the form open. Cancel closes it without a second save, so the team found next
  // can come from the first one alone.
  await tap(page, 'Cancel');
  await expect(page.getByRole('button', { name: 'Hail' })).toBeVisible();

  await page.getByRole('button', { name: 'Fog Horns' }).click();
  await tap(page, 'View Details');
  await tap(page, 'Add Player');
  await page.getByLabel('Player Name').fill('aarav');
  await page.getByRole('button', { name: 'Aarav Vaidyan' }).click();
  await tap(page, 'Add New Player');
  await page.getByPlaceholder('FirstName').fill('Nell');
  await page.getByPlaceholder('LastName').fill('Frost');
  // An address without a dot after the "@" is refused, and the dialog stays open with both names,
  // so the email alone is filled in again.
  await page.getByPlaceholder('Email').fill('nell@frost');
  await answer(page, 'Save');
  await expect(page.getByText('Please Enter Valid Email')).toBeVisible();
  await page.getByPlaceholder('Email').fill('nell@frost.example');
  await answer(page, 'Save');
  await expect(page.getByText('nell@frost.example')).toBeVisible();
  // Two saves are needed: the one before puts the new player on the form, this one saves the form
  // with both players.
  await tap(page, 'Save');
  await expect(form(page)).toHaveCount(0);
  for (const name of ['Aarav Vaidyan', 'Nell Frost']) await expect(page.getByRole('button', { name })).toBeVisible();
  await tap(page, 'Back');
  // No step names a captain; the player who was added first is shown as one.
  await expect(page.getByRole('button', { name: 'Fog Horns' })).toContainText('Captain : Aarav Vaidyan');

  await menu(page, 'Schedules');
  for (const [home, guests, time] of [
    ['Snow & Ice #1', 'Fog Horns', '09:05'],
    ['Frost XI', 'Sleet', '13:30'],
    ['Fog Horns', 'Sleet', '00:15'],
  ] as const) {
    await tap(page, 'Create Fixture');
    // The test has not chosen this team. Waiting for it holds back the choices below until the
    // form has filled in its own.
    await expect(page.getByLabel('Team2 :')).toContainText('Sleet');
    await choose(page, 'Team1 :', home);
    await choose(page, 'Team2 :', guests);
    await page.getByLabel('Match Date:').fill(dayFromToday(7));
    await page.getByLabel('Time:').fill(time);
    await tapTwice(button(page, 'Save'));
    await expect(form(page)).toHaveCount(0);
    // Fog Horns and Sleet each play in two of the fixtures, so a row is singled out by both names
    // together.
    await expect(fixtures(page).filter({ hasText: home }).filter({ hasText: guests })).toHaveCount(1);
  }
  await tap(page, 'Options for Frost XI against Sleet');
  await tap(page, 'Update Fixture');
  await page.getByLabel('Time:').fill('14:00');
  await tap(page, 'Save');
  await tap(page, 'Options for Fog Horns against Sleet');
  await tap(page, 'Delete Fixture');
  await answer(page, 'Ok');
  await expect(fixtures(page)).toHaveCount(2);

  await visitor.goto('/schedule');
  await choose(visitor, 'Select Series', 'Winter League');
  // The patterns must be met by rows in this order. The second time was 13:30 and became 14:00
  // above, hence 2:00 pm. The "s" flag lets the dot run across line breaks within a row.
  await expect(fixtures(visitor)).toContainText([/Snow & Ice #1.*9:05 am/s, /Frost XI.*2:00 pm/s]);
  // A button that has not been drawn yet counts as hidden too, so this check comes after the rows
  // have appeared.
  await expect(visitor.getByRole('button', { name: 'Create Fixture' })).toBeHidden();

  // The match was two days ago and has no score: its result can still be entered.
  await tap(page, 'Options for Frost XI against Sleet');
  await tap(page, 'Update Fixture');
  await page.getByLabel('Match Date:').fill(dayFromToday(-2));
  await tap(page, 'Save');
  await expect(form(page)).toHaveCount(0);
  await menu(page, 'Live Scoring');
  await page
    .getByRole('tabpanel', { name: 'Ready To Score' })
    .getByRole('button', { name: /Frost XI.*Sleet/ })
    .click();
  await tap(page, 'Update Match Summary');
  await expect(page.getByRole('heading', { name: 'First Batting: Frost XI' })).toBeVisible();
  // The summary can be reached from Live Scoring and from the schedule. This first visit saves
  // nothing, so the result comes from the second.
  await tap(page, 'Cancel');
  await menu(page, 'Schedules');
  await tap(page, 'Options for Frost XI against Sleet');
  await tap(page, 'Update Match Summary');
  // Frost XI bats first and makes 151, Sleet answers with 148: 151 - 148 gives the "won by 3 runs"
  // expected in the results.
  for (const [figure, first, second] of [
    ['Runs', '151', '148'],
    ['Wickets', '6', '9'],
    ['Overs', '20', '20'],
  ] as const) {
    // Each figure has one field per side, under the same label: the first belongs to the side that
    // batted first, the last to the other.
    const fields = form(page).getByRole('group').getByLabel(figure);
    await fields.first().fill(first);
    await fields.last().fill(second);
  }
  // The figures show that the match is over, so the box is ticked.
  await expect(page.getByLabel('Match Completed')).toBeChecked();
  await tap(page, 'Save');
  await menu(page, 'Results');
  await expect(button(page, /Frost XI won by 3 runs/)).toBeVisible();
});

test('two admins change one fixture, past a lost network and an ended session', async ({ page, otherPage }) => {
  const row = fixtures(page).filter({ hasText: 'Copper Beech' }).filter({ hasText: 'Station Road' });
  for (const admin of [page, otherPage]) {
    await signIn(admin, 'asha');
    await menu(admin, 'Matches');
    await admin.getByRole('tab', { name: 'UPCOMING' }).click();
    await tap(admin, 'Options for Copper Beech against Station Road');
    await tap(admin, 'Update Fixture');
    // Both forms must be filled before anyone saves, so that each holds the fixture as it was at
    // the start.
    await expect(admin.getByLabel('Select Series').last()).toContainText('One Day Plate');
  }
  await expect(row).toContainText('11:00 am');
  await page.getByLabel('Time:').fill('12:15');
  await choose(otherPage, 'Ground :', 'No Ground');
  await tap(otherPage, 'Save');
  await expect(form(otherPage)).toHaveCount(0);

  await page.context().setOffline(true);
  // The app has to notice the loss first; a save tapped earlier might meet a different error.
  await expect(button(page, 'Network status: offline').last()).toBeVisible();
  await tap(page, 'Save');
  await expect(page.getByText('No Network Connection, please try again')).toBeVisible();
  await answer(page, 'Ok');
  await page.context().setOffline(false);

  const saves = '**/createUpdateFixtureAPI.do*';
  const ended = { STATUS: 'FAILURE', MESSAGE: 'Only Admin can create Fixtures' };
  // This reply stands in for the service once, so nothing is saved by this tap and the next
  // request gets through.
  await page.route(saves, (route) => route.fulfill({ json: ended }), { times: 1 });
  await tap(page, 'Save');
  await expect(button(page, 'Login')).toBeVisible();
  // The wait starts before the sign-in because the app then sends the refused save again by
  // itself, with no further tap on Save.
  const saved = page.waitForRequest(saves);
  await signInAgain(page, 'asha');
  // This admin never touched the ground, and the form was opened before the other one saved "No
  // Ground". A groundId of 0 shows that the later save keeps the earlier change.
  expect((await saved).postDataJSON()).toMatchObject({ leagueId: 705, time: '12:15 pm', groundId: 0 });
  await expect(form(page)).toHaveCount(0);
  await expect(row).toHaveCount(1);
  await expect(row).toContainText('12:15 pm');
});
