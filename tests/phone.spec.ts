/*
 * Runs the app on a pretend phone, which records the app's calls in phone.asked and keeps its
 * files in phone.files. The tests open the app, act on the page, and then read from these records
 * what the app wanted from the phone. Calls arrive some time after the action that causes them, so
 * they are mostly polled for.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from './league.ts';
import { pause, signIn } from './steps.ts';

// Holds for the tests that don't choose a system themselves; the describe blocks below override
// it.
test.use({ system: 'android' });

for (const system of ['android', 'ios'] as const) {
  test.describe(`On ${system}`, () => {
    test.use({ system });

    test('the start picture gives way to the first page, in letters as large as the reader wants them', async ({
      page,
      phone,
    }) => {
      // Set before the app opens, since it asks for the size while starting. The usual 16px times
      // 1.5 gives the 24px below. Android's web view starts out enlarging by 1.5 as well, and
      // unless the app sets that back to 1, letters would grow twice, to 36px in effect.
      phone.letters = 1.5;
      phone.zoom = system === 'android' ? 1.5 : 1;
      await phone.openApp();
      await expect.poll(() => phone.asked).toContain('SplashScreen.hide {}');
      await expect(page.locator('h1')).toBeVisible();
      await expect(page.locator('html')).toHaveCSS('font-size', '24px');
      expect(phone.zoom).toBe(1);
    });
  });
}

test.describe('On an iPhone', () => {
  test.use({ system: 'ios' });

  test('a video opens outside, since its site refuses to play in the app', async ({ page, context }) => {
    const news = [
      { newsId: 1, title: 'The last over', news: 'Six to win.', image: 'https://www.youtube.com/embed/a-B_9' },
    ];
    await page.route('**/app/media/getNews?*', (route) => route.fulfill({ json: { responseState: 1, data: news } }));
    // Routed on the context, because the video opens in a new page that a route on this page would
    // not cover. The empty answer keeps the test off the network.
    await context.route(/youtube/, (route) => route.fulfill({ body: '' }));
    await page.goto('/news');
    const opened = context.waitForEvent('page');
    await page.getByRole('button', { name: 'Play Video: The last over' }).click();
    await expect(await opened).toHaveURL('https://www.youtube.com/watch?v=a-B_9');
    await expect(page.locator('iframe')).toHaveCount(0);
  });
});

test('the back key closes what is in front, and leaves the app from its first page', async ({ page, phone }) => {
  await phone.openApp();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Feedback', exact: true }).click();
  await expect(page).toHaveURL(/\/feedback$/);
  await phone.pressBack();
  await expect(page).toHaveURL(/\/overview$/);
  // The first press went back one page and must not have left the app as well.
  expect(phone.asked).not.toContain('App.minimizeApp {}');

  await pause(page, 400);
  await phone.pressBack();
  await expect.poll(() => phone.asked).toContain('App.minimizeApp {}');
  await expect(page).toHaveURL(/\/overview$/);
});

test('a session outlives the app, but never reaches a backup', async ({ page, phone }) => {
  await phone.openApp();
  await signIn(page, 'pia');
  // The text of the last file with /user. in its path, or an empty object as long as there is
  // none, so that polling can begin before the session is written.
  const kept = () => [...phone.files].findLast(([file]) => file.includes('/user.'))?.[1] ?? '{}';
  await expect.poll(kept).toContain('"token"');
  // Opening again loads the page anew while the phone keeps its files.
  await phone.openApp();
  await expect(page.getByText('Welcome Back pia!')).toBeVisible();

  const rules = readFileSync('android/app/src/main/res/xml/backup.xml', 'utf8');
  const folders = [...rules.matchAll(/<include domain="file" path="(.+)"/g)].map(([, path]) => path!);
  // A file counts as backed up if its path begins with one of the folders included in the backup
  // rules.
  const backedUp = [...phone.files].filter(([file]) => folders.some((folder) => file.startsWith(folder)));
  const { token } = JSON.parse(kept()) as { token: string };
  expect(token).toBeTruthy();
  // With no file in the backup, the check for the token would pass without proving anything.
  expect(backedUp.length).toBeGreaterThan(0);
  expect(JSON.stringify(backedUp)).not.toContain(token);
});

test('a match goes out through the phone’s own share sheet, and its link leads a friend to it', async ({
  page,
  phone,
  league,
  otherPage,
}) => {
  await phone.openApp();
  await page.locator('app-results-card button.match').last().click();
  const result = await page.getByRole('heading', { name: ' won by ' }).innerText();
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  await expect.poll(() => phone.asked.at(-1)).toMatch(/^Share\.share .*"title":"Match Scorecard"/);

  // The call is recorded as JSON, so the link runs up to the next quotation mark. Its path is
  // joined to the address of the test league.
  const [link] = /\/resource\/[^"]+/.exec(phone.asked.at(-1)!)!;
  await otherPage.goto(league.address + link);
  await otherPage.getByRole('link', { name: 'See the scorecard' }).click();
  await expect(otherPage.getByRole('heading', { name: result })).toBeVisible();
});

test('what is typed stays in sight above the keyboard', async ({ page, phone }) => {
  await phone.openApp();
  await expect.poll(() => phone.asked).toContain('SplashScreen.hide {}');
  await page.goto('/feedback');
  const message = page.getByLabel('Message');
  await message.tap();
  // A lower window stands in for the keyboard taking its space. Ratio 1 asks for the whole field
  // to be in sight.
  await page.setViewportSize({ width: 390, height: 430 });
  await expect(message).toBeInViewport({ ratio: 1 });
});
