/*
 * Three tests use the app as a player: he looks through his past matches, answers for a coming one
 * and settles the side as captain, and sets his notifications. Most steps work on the last of his
 * own fixtures. Replies of the service are altered or replaced on the way, to bring about a late
 * answer, an ended session and a fixture of another club.
 */
import { expect, type Page, test } from './league.ts';
import { answer, signIn, signInAgain, signInOver, tap } from './steps.ts';

/** The last of the player's own fixtures: the first one may be played in a few minutes, with players who are finalized. */
const mine = (page: Page) => page.locator('app-my-schedule app-fixture-row').last();

/**
 * Opens the options of that fixture and picks one. The action is looked for in the whole page, as
 * the menu is not sought inside the row.
 */
async function act(page: Page, action: string) {
  await mine(page)
    .getByRole('button', { name: /^Options for/ })
    .click();
  await page.getByRole('button', { name: action }).click();
}

test.describe('A player of the general app', () => {
  test('finds his own matches beside those of the series, by week or by league', async ({ page }) => {
    await signIn(page, 'pia');
    await page.goto('/results');
    await expect(page.locator('app-result-row').first()).toBeVisible();
    await page.getByRole('tab', { name: 'My Games' }).click();
    const groups = page.locator('app-my-matches app-collapsible-card');
    await expect(groups.first()).toContainText('Week of');
    await page.getByRole('button', { name: 'By League' }).click();
    await expect(groups.getByRole('button', { name: 'Spring T20' })).toBeVisible();
    // The button is found by its open state, so this click can only close the group.
    await groups.first().getByRole('button', { expanded: true }).click();
    await expect(groups.first().locator('app-result-row')).toHaveCount(0);

    // When the user comes back, the matches are in groups by week again, and the first group is still closed.
    await page.getByRole('tab', { name: 'Results' }).click();
    await page.getByRole('tab', { name: 'My Games' }).click();
    await expect(groups.first()).toContainText('Week of');
    await expect(groups.first().locator('app-result-row')).toHaveCount(0);
  });

  test('says whether he can come, and as captain settles who plays', async ({ page }) => {
    await signIn(page, 'cal');
    await page.goto('/schedule');
    await page.getByRole('tab', { name: 'My Schedule' }).click();
    await act(page, 'Update My Availability');
    await page.getByRole('radio', { name: 'Not Available' }).check();
    await page.getByRole('button', { name: 'Save', exact: true }).click();
    await expect(mine(page).locator('app-team-answers strong')).toHaveText('Not Available');
    // Once the dialog has closed, the focus is back on the button that led to it, which matters to
    // people who use the keyboard.
    await expect(mine(page).getByRole('button', { name: /^Options for/ })).toBeFocused();

    await act(page, 'View Team Availability');
    // The heading matches in part, so "Available Players" also finds "Not Available Players". That
    // is why the first of the matches is taken below.
    const card = (heading: string) => page.locator('section', { has: page.getByRole('heading', { name: heading }) });
    await expect(card('Not Available Players')).toContainText('Cal Thornbury');
    await page.getByRole('button', { name: 'Change the answer of Cal Thornbury' }).click();
    // Without the exact match, "Not Available" would fit as well.
    await page.getByRole('radio', { name: 'Available', exact: true }).check();
    await page.getByRole('button', { name: 'Save', exact: true }).click();
    await expect(card('Available Players').first()).toContainText('Cal Thornbury');

    await page.getByRole('button', { name: 'Finalize Players' }).click();
    await page.getByRole('checkbox', { name: 'Cal Thornbury' }).click();
    // Another player answers while the captain chooses.
    await page.route(
      '**/getAvailabilityStatus.do*playerId=10101*',
      async (route) => {
        // The real reply is fetched and one answer in it changed. The short match stops at the
        // first status after the id 10102, so the other players keep theirs.
        const text = await (await route.fetch()).text();
        await route.fulfill({ body: text.replace(/(10102\b.*?"statusCode":)"A"/, '$1"NA"') });
      },
      { times: 1 },
    );
    // The app asks for the answers again before it finalizes, and that request gets the altered
    // reply.
    await page.getByRole('button', { name: 'Finalize', exact: true }).click();
    await answer(page, 'Ok');
    await expect(page.getByRole('alertdialog')).toContainText('Pranav Kotwal has answered "Not Available" meanwhile.');
    await answer(page, 'Ok');
    // The session has ended: the ticked players stay while the captain signs in.
    const ended = { STATUS: 'FAILURE', MESSAGE: 'Please Login' };
    await page.route('**/finalizePlayingXI.do*', (route) => route.fulfill({ json: ended }), { times: 1 });
    // The altered answers were served once and are used up. This time the request to finalize is
    // sent, and is refused.
    await page.getByRole('button', { name: 'Finalize', exact: true }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByRole('alertdialog')).toContainText('Your Session expired!');
    // The refused request is already over, so this wait can only catch the one that the app
    // repeats by itself after the sign-in.
    const sent = page.waitForRequest('**/finalizePlayingXI.do*');
    await signInAgain(page, 'cal');
    await expect(page).toHaveURL(/\/my-games$/);
    const players = (await sent).postDataJSON() as number[];
    // Of the ids up to 10103 just that one may be sent. The player 10102, whose answer has
    // changed, must be missing.
    expect(players.filter((player) => player <= 10103)).toEqual([10103]);

    await page.goto('/schedule');
    await page.getByRole('tab', { name: 'My Schedule' }).click();
    await expect(mine(page)).toContainText('Players Finalized');

    // The session ends while the list is on screen.
    await page.route('**/getPlayerSchedules.do*', (route) => route.fulfill({ json: ended }), { times: 1 });
    // Changing the grouping makes the app load the schedules again, which meets the refusal and
    // brings up the Login button.
    await tap(page, 'By Week');
    await tap(page, 'Login');
    await signInOver(page, 'cal');
    await expect(page.getByText('Please Login')).toHaveCount(0);
    await expect(mine(page)).toContainText('Players Finalized');
  });

  test('is told of a fixture as often as he wants', async ({ page }) => {
    await signIn(page, 'pia');
    await page.goto('/schedule');
    const bell = page.getByRole('button', { name: /^Notifications for/ }).first();
    // The switch is flipped, not set: the first call turns the notification on, the same call
    // later turns it off.
    const choose = async (frequency: string) => {
      await bell.click();
      await page.getByRole('switch', { name: frequency }).click();
      await page.getByRole('button', { name: 'Save', exact: true }).click();
    };
    await choose('Wickets');
    await expect(bell).toHaveAttribute('aria-pressed', 'true');
    // After a reload the bell can no longer rely on what the page had in memory.
    await page.reload();
    await expect(bell).toHaveAttribute('aria-pressed', 'true');
    await choose('Wickets');
    await expect(bell).toHaveAttribute('aria-pressed', 'false');

    // He also plays in another league, which may have a fixture with the same id.
    await page.route('**/getPlayerSchedules*', async (route) => {
      const text = await (await route.fetch()).text();
      // Each fixture in the list now claims to belong to club 9410, while the app itself still has
      // the player's own club open.
      await route.fulfill({ body: text.replaceAll(/"clubId":\d+/g, '"clubId":9410'), contentType: 'application/json' });
    });
    await page.getByRole('tab', { name: 'My Schedule' }).click();
    // The settings must be asked for under the fixture's club. Under the club that is open, a
    // fixture with the same id could be mistaken for this one.
    const asked = page.waitForRequest(/getPushSettings.*clubId=9410/);
    await mine(page)
      .getByRole('button', { name: /^Notifications for/ })
      .click();
    await asked;
  });
});
