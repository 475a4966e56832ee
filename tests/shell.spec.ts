/*
 * Drives the app in a browser and checks where the user ends up: after "back", after double taps,
 * while a page still loads, on leaving a changed form, after a new release and on opening a link.
 * The tests check the address together with what is visible, since dialogs and the menu open
 * without changing the address. Pages below the one in front can stay in the document, which is
 * why some locators end in last(). Each test starts with its own goto or sign-in and passes no
 * variables to the others.
 */
import { expect, test } from './league.ts';
import { answer, logIn, menu, signIn, swipe, tap } from './steps.ts';

/**
 * Without "exact", Playwright accepts any name that contains the text, whatever its case: "Back"
 * would then match "Feedback" too.
 */
const title = (name: string) => ({ name, exact: true });

test.describe('Getting around', () => {
  test('back closes what is in front, one thing at a time', async ({ page }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', title('Feedback')).click();
    await expect(page).toHaveURL(/\/feedback$/);

    await page
      .getByRole('button', { name: /Network status/ })
      .last()
      .click();
    await expect(page.getByRole('alertdialog')).toContainText('You are online');
    // One step back may take away the dialog and nothing else. Had it left the page as well, the
    // address would no longer end in /feedback.
    await page.goBack();
    await expect(page.getByRole('alertdialog')).toBeHidden();
    await expect(page).toHaveURL(/\/feedback$/);

    await page.goBack();
    await expect(page).toHaveURL(/\/overview$/);
    await page.getByRole('button', { name: 'Menu' }).click();
    await expect(page.getByRole('button', title('Results'))).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('button', title('Results'))).toBeHidden();
    // The focus has to return to the button that opened the menu, or keyboard users would lose
    // their place.
    await expect(page.getByRole('button', { name: 'Menu' })).toBeFocused();
    await expect(page).toHaveURL(/\/overview$/);

    // A screen reader goes on at the title of the page that was chosen.
    for (const name of ['Results', 'Teams']) {
      await page.getByRole('button', { name: 'Menu' }).click();
      await page.getByRole('button', title(name)).click();
      await expect(page.getByRole('heading', { name, level: 1 })).toBeFocused();
    }
  });

  test('two quick taps on an arrow or a cross go back once', async ({ page }) => {
    // This needs logIn, because signIn answers the home's questions with empty data, and then
    // there would be no dialog to close.
    await logIn(page, 'pia');
    await page.getByRole('button', { name: 'Close' }).dblclick();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page).toHaveURL(/\/overview$/);

    await page.locator('app-results-card button.match').first().click();
    await expect(page).toHaveURL(/\/scorecard-info\?/);
    // If both clicks went back, the second one would leave the overview, and the address below
    // would be wrong.
    await page.getByRole('button', title('Back')).dblclick();
    await expect(page.locator('h1', { hasText: 'Overview' })).toBeVisible();
    await expect(page).toHaveURL(/\/overview$/);
  });

  test('what loads too slowly gives way: to "back", and to what is opened meanwhile', async ({ page }) => {
    const choose = async (name: string) => {
      await page.getByRole('button', { name: 'Menu' }).last().click();
      await page.getByRole('button', title(name)).click();
    };
    // A promise runs its executor at once, so release is set before it is called. TypeScript can't
    // see that, hence the "!".
    let release!: () => void;
    const released = new Promise<void>((resolve) => (release = resolve));
    // The file of the page's area, or with Angular's own build that of the page.
    const file = /\/(media|academy-gallery-page)-[^/]*\.js$/;
    // Each request for the file waits until release is called, and later ones pass straight
    // through. The route is set before the first goto, so that an early load is held as well.
    await page.route(file, (route) => released.then(() => route.continue()));
    // With /help in the history before the app, one step back too many would show as a wrong
    // address.
    await page.goto('/help');
    await page.goto('/');
    await choose('Gallery');
    await expect(page.getByText('Loading...')).toBeVisible();
    await page.goBack();
    await expect(page.getByText('Loading...')).toBeHidden();
    await expect(page).toHaveURL(/\/overview$/);

    await choose('Gallery');
    await expect(page.getByText('Loading...')).toBeVisible();
    // This taps a point, not an element, so Playwright doesn't wait for anything to be free. The
    // click on "Menu" that follows does wait until nothing covers the button.
    await page.touchscreen.tap(10, 400);
    await choose('Teams');
    // The wait has to start before the release, or the response could arrive unnoticed.
    const arrived = page.waitForResponse(file);
    release();
    await arrived;
    // The file of the page given up has now arrived. That a dialog still opens, and that the
    // address stays at /teams, shows that the late page didn't push itself in front.
    await page
      .getByRole('button', { name: /Network status/ })
      .last()
      .click();
    await expect(page.getByRole('alertdialog')).toContainText('You are online');
    await expect(page).toHaveURL(/\/teams$/);
  });

  test('back leads home from the pages of the menu, and out of the app from there', async ({ page }) => {
    const choose = async (name: string) => {
      await page.getByRole('button', { name: 'Menu' }).last().click();
      await page.getByRole('button', title(name)).click();
    };
    await page.goto('/help');
    await page.goto('/');
    await choose('Teams');
    await expect(page).toHaveURL(/\/teams$/);
    await choose('Results');
    await expect(page).toHaveURL(/\/results$/);

    // Results was opened from Teams, yet one step back leads to the overview: pages chosen in the
    // menu don't pile up in the history. The next step reaches /help, which came before the app.
    await page.goBack();
    await expect(page.locator('h1', { hasText: 'Overview' })).toBeVisible();
    await expect(page).toHaveURL(/\/overview$/);
    await page.goBack();
    await expect(page).toHaveURL(/\/help$/);
  });

  test('whatever leads away from a form asks before it drops what is in it', async ({ page }) => {
    const question = page.getByRole('alertdialog', { name: 'Discard Changes' });
    // Waiting until the question is gone matters: the next attempt to leave must raise a new one,
    // not find the old one still closing.
    const stay = async () => {
      await answer(page, 'Keep editing');
      await expect(question).toBeHidden();
    };
    await signIn(page, 'cal');
    await menu(page, /^cal /);
    await tap(page, 'Edit');
    const lastName = page.getByLabel('Last Name');
    await expect(lastName).toHaveValue('Thornbury');
    // The form has no changes yet, so "back" doesn't ask.
    await page.goBack();
    await tap(page, 'Edit');
    await lastName.fill('Thornbury-Hale');

    await page.goBack();
    await expect(question).toBeVisible();
    // "Back" closes the question without losing the form.
    await page.goBack();
    await expect(question).toBeHidden();
    await page.goBack();
    await stay();
    await tap(page, 'Back');
    await stay();
    await swipe(page, 20, 300);
    await stay();
    await expect(page).toHaveURL(/\/update-player-profile\?/);
    await expect(lastName).toHaveValue('Thornbury-Hale');

    // After saving there is nothing to ask.
    await tap(page, 'Save');
    await expect(page).toHaveURL(/\/player-details\?/);
    await tap(page, 'Edit');
    // The dropped name differs from the saved one, so the last check of the field proves two
    // things: the save was kept, and "Discard" left nothing behind.
    await lastName.fill('Hale');
    await page.goBack();
    await answer(page, 'Discard');
    await expect(page).toHaveURL(/\/player-details\?/);
    await tap(page, 'Edit');
    await expect(lastName).toHaveValue('Thornbury-Hale');

    await page.goto('/feedback');
    const message = page.getByLabel('Message');
    await message.fill('The nets are worn');
    // The menu leads away without a step back in the history, and has to ask all the same. After
    // "Keep editing" the choice is forgotten, so it is made again below.
    await menu(page, 'Results');
    await stay();
    await expect(message).toHaveValue('The nets are worn');
    await menu(page, 'Results');
    await answer(page, 'Discard');
    await expect(page).toHaveURL(/\/results$/);
  });

  test('a page whose file has gone with a new release opens all the same', async ({ page }) => {
    // Counts the page loads: goto makes it 1, and a reload by the app makes it 2.
    let starts = 0;
    page.on('request', (request) => (starts += Number(request.isNavigationRequest())));
    // The count is read at each request, so one handler plays both parts: the files are missing
    // during the first load and there after the second.
    await page.route('**/player-*.js', (route) => (starts > 1 ? route.continue() : route.fulfill({ status: 404 })));
    await page.goto('/');
    // Only the name of the main file changes, say from main-AB12.js to main-NEW.js, so that the
    // site looks like a newer release than the one running.
    const site = (await page.content()).replace(/main-\w+/, 'main-NEW');
    await page.route('**/?ngsw-bypass', (route) => route.fulfill({ body: site }));
    await page.locator('app-results-card button.match').first().click();
    const batsman = page.locator('app-scorecard-info-page app-player-table button').first();
    const name = (await batsman.textContent())!.trim();
    await batsman.click();
    await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await page.goBack();
    await expect(batsman).toBeVisible();
    // Exactly one reload is allowed. A higher count would mean that the app kept restarting.
    expect(starts).toBe(2);
  });

  test('a link opens its page, and a reload stays there', async ({ page, otherPage }) => {
    await page.goto('/whatsnew');
    await expect(page.getByText("What's New")).toBeVisible();
    await page.reload();
    await expect(page.getByText("What's New")).toBeVisible();

    // Others who get the copied address see the same team.
    await page.goto('/points-table');
    await page.locator('app-points-table-page tbody button').last().click();
    const team = page.locator('app-team-information-page h2').first();
    // innerText below reads the heading as it is at that moment, so the name must have loaded
    // first.
    await expect(team).toHaveText(/\w/);
    await otherPage.goto(page.url());
    await expect(otherPage.getByRole('heading', { name: await team.innerText(), exact: true })).toBeVisible();
  });

  test('a link to a dialog, or to a page that lacks its parameters, leads home', async ({ page }) => {
    await page.goto('/favourite-teams');
    await page.getByRole('button', title('Skip')).click();
    await expect(page).toHaveURL(/\/overview$/);

    // Only numbers are read from a link.
    for (const path of ['/scorecard-mvp', '/scorecard-mvp?matchId=word', '/save-umpire-match-report']) {
      // goto puts the new path into the address first, so the overview of the previous round can't
      // satisfy the check.
      await page.goto(path);
      await expect(page).toHaveURL(/\/overview$/);
    }
  });
});
