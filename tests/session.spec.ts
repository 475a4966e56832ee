/*
 * Follows a session from the login to its end and checks what remains when the service fails, the
 * network goes or the storage is full. Failures are made by routes that answer in place of the
 * service, some of them just once so that the next attempt gets through. The last two groups let
 * the service worker run; they wait until it is ready and reload before they look at what it
 * serves or keeps. The local signIn() fills in a form that is already open, while signInAs() and
 * logIn() come from the shared steps.
 */
import { expect, type Page, test } from './league.ts';
import { logIn, menu, signIn as signInAs, tap } from './steps.ts';

/**
 * The exact name matters: without it the search ignores case and would also find the "Login"
 * buttons that merely lead to this form.
 */
const login = (page: Page) => page.getByRole('button', { name: 'LOGIN', exact: true });
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).last().click();

async function signIn(page: Page, user: string, password: string) {
  await page.getByPlaceholder('Username').fill(user);
  await page.getByPlaceholder('Password').fill(password);
  await login(page).click();
}

test.describe('A session', () => {
  test('opens with the right password only, and lasts until the logout', async ({ page }) => {
    await page.goto('/');
    await openMenu(page);
    await page.getByRole('button', { name: 'Login' }).click();
    await page.getByPlaceholder('Username').fill('asha');
    await page.getByPlaceholder('Username').press('Enter');
    // Enter in the first field moves on to the empty password and does not send the form.
    await expect(page.getByPlaceholder('Password')).toBeFocused();
    // This is the right password cut off before its "#". Characters such as "&", "#" and "+" have
    // a meaning in a URL, so a login sent without encoding them would not carry the password as
    // typed.
    await signIn(page, 'asha', 'tea&cake');
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByText('Please check the username and password.')).toBeVisible();

    await signIn(page, 'asha', 'tea&cake#1+1');
    await expect(page).toHaveURL(/\/overview$/);
    await expect(page.getByText('Welcome Back asha!').first()).toBeVisible();
    await page.getByRole('button', { name: 'Skip', exact: true }).click();

    // A login that fails for want of a network is no refusal, so the session must outlast the
    // reload.
    await page.route('**/app/user/login*', (route) => route.abort('internetdisconnected'));
    await page.reload();
    await openMenu(page);
    await expect(page.getByText('asha@larkmoor.example')).toBeVisible();

    // Lets the login through again, so that the logout is tried with a working service.
    await page.unrouteAll();
    await page.reload();
    await openMenu(page);
    await page.getByRole('button', { name: 'Logout' }).click();
    await openMenu(page);
    await expect(page.getByRole('button', { name: 'Login' })).toBeVisible();

    // After the logout a reload must not bring the session back; the way on leads to the sign-in.
    await page.reload();
    await expect(page.getByText('Session Expired!')).toBeVisible();
    await page.getByRole('button', { name: 'Login' }).click();
    await expect(page).toHaveURL(/\/sign-in$/);
  });

  test('sends one login for two quick taps, and says when there is no network', async ({ page }) => {
    let logins = 0;
    await page.route('**/app/user/login*', async (route) => {
      logins++;
      // The delay keeps the first login under way while the second tap arrives. An immediate
      // failure could free the button in between.
      await new Promise((resolve) => setTimeout(resolve, 300));
      await route.abort('internetdisconnected');
    });
    await page.goto('/sign-in');
    await page.getByPlaceholder('Username').fill('asha');
    await login(page).dblclick();
    await expect(page.getByText('Please check your network connection and try again!')).toBeVisible();
    // Counted after the message has appeared, when the login has run its course.
    expect(logins).toBe(1);
  });
});

test('a bad minute of the service signs nobody out, and no failure looks like an empty list', async ({ page }) => {
  await signInAs(page, 'asha');
  const service = /\/(league|sport)\//;
  // The body is HTML and not JSON, as a gateway in front of a service would send it, so the app
  // also has to cope with an answer it cannot parse.
  await page.route(service, (route) => route.fulfill({ status: 502, body: '<h1>Bad Gateway</h1>' }));
  const ok = page.getByRole('alertdialog').getByRole('button', { name: 'Ok', exact: true });
  // Closes alerts whenever one gets in the way of a step. They can lie over each other, so the
  // last one is tapped, and noWaitAfter keeps Playwright from waiting for the first to vanish
  // while others are still open.
  await page.addLocatorHandler(ok.first(), () => ok.last().click(), { noWaitAfter: true });
  await page.goto('/academy-gallery');
  await expect(page.getByText('Unknown Error')).toBeVisible();
  await openMenu(page);
  await expect(page.getByText('asha@larkmoor.example')).toBeVisible();
  // A 502 says nothing about the session, so the menu must still show the user and no expiry may
  // be reported.
  await expect(page.getByText('Session Expired!')).toHaveCount(0);
  await page.goBack();

  await page.unroute(service);
  // The page recovers in place, without being opened again.
  await tap(page, 'Try again');
  await expect(page.getByText(/\d+ photos/).first()).toBeVisible();

  // The session ends after all. The list offers the sign-in, and then loads.
  const ended = { STATUS: 'FAILURE', DATA: 'Please Login' };
  // Answers one request only: the list asks again after the sign-in and then gets the real
  // players.
  await page.route('**/getUnApprovedPlayer.do*', (route) => route.fulfill({ json: ended }), { times: 1 });
  await page.goto('/approve-players');
  await tap(page, 'Login');
  await signIn(page, 'asha', 'tea&cake#1+1');
  await expect(page.getByText('Robin Thistlewood')).toBeVisible();

  // Or it has ended while the app was closed: the sign-in lies over the page that was open.
  const refusal = { responseState: 0, errorMessage: 'Token is gone' };
  // Refuses the login that the app makes by itself at its start. The one from the form comes
  // second and reaches the service.
  await page.route('**/app/user/login*', (route) => route.fulfill({ json: refusal }), { times: 1 });
  await page.reload();
  await expect(page.getByText('Token is gone')).toBeVisible();
  await tap(page, 'Login');
  await signIn(page, 'asha', 'tea&cake#1+1');
  await expect(page.getByText('Robin Thistlewood')).toBeVisible();
});

test.describe('Without a network', () => {
  test.use({ serviceWorkers: 'allow' });

  test('the app starts where it was, with the session and the last results', async ({ page, context }) => {
    // The clock has to be installed before the app sets its timers; otherwise fastForward()
    // further down would not move them.
    await page.clock.install();
    await logIn(page, 'sol');
    await page.evaluate(() => navigator.serviceWorker.ready);
    // The first load may have begun before the worker was there. Loaded once more, the page and
    // its results pass through the worker, which can then serve them offline.
    await page.reload();
    const results = page.locator('app-results-card button.match');
    await expect(results).toHaveCount(3);

    // An update of the app breaks off when the network goes.
    await context.route('**/ngsw.json?*', (route) => route.fulfill({ status: 500 }));
    const isUpdated = await page.evaluate(async () => {
      const { serviceWorker } = navigator;
      const answered = new Promise<MessageEvent<{ result: boolean }>>((resolve) => {
        // The listener is added before the question is sent, so the answer cannot slip by.
        serviceWorker.addEventListener('message', resolve, { once: true });
      });
      serviceWorker.controller!.postMessage({ action: 'CHECK_FOR_UPDATES', nonce: 1 });
      return (await answered).data.result;
    });
    // The broken update must end in a plain "no", and the version already on the phone has to go
    // on working, as the reload below shows.
    expect(isUpdated).toBe(false);

    // A page that is loaded without a network may count as online, so the test sets the value itself.
    const setOnline = (value: boolean) => Object.defineProperty(navigator, 'onLine', { value, configurable: true });
    await context.setOffline(true);
    // Runs ahead of the app's own scripts at each load, so the app finds the value false from its
    // first look.
    await page.addInitScript(setOnline, false);
    await page.reload();
    await expect(results).toHaveCount(3);
    await expect(page.locator('h1').getByText('Overview (Larkmoor Cricket League)')).toBeVisible();
    // Results from the cache must not pass as fresh ones.
    await expect(page.getByText('just now')).toBeHidden();
    await expect(page.locator('ion-toast')).toContainText('No Network Connection');
    await openMenu(page);
    await expect(page.getByText('sol@larkmoor.example')).toBeVisible();

    await page.goto('/whatsnew');
    await expect(page.getByRole('button', { name: 'Network status: offline' })).toBeVisible();
    await context.setOffline(false);
    await page.evaluate(setOnline, true);
    // Changing the property fires no event, so the test dispatches the one a browser would send
    // when the network returns.
    await page.evaluate(() => dispatchEvent(new Event('online')));
    // Moves the app's timers on by three seconds without a real wait.
    await page.clock.fastForward(3000);
    await expect(page.getByRole('button', { name: 'Network status: online' })).toBeVisible();

    // On a full phone the app still opens.
    const browser = await context.newCDPSession(page);
    // A quota of 1000 bytes leaves practically no room to store anything. This goes through the
    // DevTools protocol, which needs a Chromium browser.
    await browser.send('Storage.overrideQuotaForOrigin', { origin: new URL(page.url()).origin, quotaSize: 1000 });
    await page.goto('/');
    await expect(results).toHaveCount(3);
  });
});

test.describe('What the browser keeps', () => {
  test.use({ serviceWorkers: 'allow' });

  test('are pictures, but no live score and no document of a person', async ({ page, context }) => {
    await signInAs(page, 'ada');
    await page.evaluate(() => navigator.serviceWorker.ready);
    await page.reload();
    await menu(page, 'Academy', 'My Academy', 'Profile');
    await tap(page, 'Edit');
    const idProof = page.getByRole('group', { name: 'ID Proof:' });
    // A screenshot serves as a real PNG, so no picture file is needed beside the test.
    const picture = await page.screenshot();
    // Answers each file chooser from here on with that picture; it is in place before the first
    // upload opens one.
    page.on('filechooser', (chooser) => {
      void chooser.setFiles({ name: 'ada.png', mimeType: 'image/png', buffer: picture });
    });
    await idProof.getByRole('button', { name: 'Upload' }).click();
    await tap(page, 'Load document from Library');
    // Listens on the whole context, so the answer counts whichever page asks for the document.
    const answered = context.waitForEvent('response', (response) => response.url().includes('/documents/'));
    await idProof.getByRole('button', { name: 'View Document' }).click();
    // Waits for the whole body, since a copy in the cache could not be expected before it has
    // arrived.
    await (await answered).finished();
    await tap(page, 'Change the picture');
    await tap(page, 'Gallery');
    const shown = page.waitForResponse((response) => response.url().includes('/documents/'));
    await tap(page, 'Use picture');
    await (await shown).finished();
    const friend = await context.newPage();
    await friend.goto('/resource/viewScorecard.do?&matchId=170203&clubId=8936');
    // The scorecard is loaded twice, to give the worker a chance to keep it if it were going to.
    await friend.reload();

    const kept = await page.evaluate(async () => {
      const all = await Promise.all((await caches.keys()).map(async (name) => (await caches.open(name)).keys()));
      // Only the path is kept, without the query, so that an address ending in ".do" is recognised
      // below whatever parameters it had.
      return all.flat().map(({ url }) => new URL(url).pathname);
    });
    // Shows that the worker does keep pictures. With empty caches the next check would pass
    // without proving anything.
    expect(kept).toContainEqual(expect.stringMatching(/^\/resource\/crests\//));
    expect(kept.filter((path) => /documents|\.do$/.test(path))).toEqual([]);

    // A player loads only the part of a video that it needs; the worker would load the whole.
    const video = page.waitForResponse('**/resource/files/1');
    await page.evaluate(() => Object.assign(document.createElement('video'), { src: '/resource/files/1' }).load());
    // The request has to go past the worker straight to the network.
    expect((await video).fromServiceWorker()).toBe(false);
  });
});
