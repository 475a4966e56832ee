/*
 * Follows news, blogs and notifications from their lists to the single item. `give` swaps the
 * service's news for a test's own; tests without it show what the local league sends.
 * Notifications are not fetched here: `keep` writes them to the device and then opens their list.
 * Swipes go through `drag`, which sends touch events to the browser, and its callers repeat them
 * until the app has reacted.
 */
import { expect, type Page, test } from './league.ts';
import { writeDevice } from './device.ts';
import { menu } from './steps.ts';

const VIDEO = 'https://www.youtube.com/embed/last-over';

const cards = (page: Page) => page.locator('app-story-card');
const story = (page: Page) => page.locator('app-story');

/** Replaces the service's reply for all news, or for the one that is asked for. */
async function give(page: Page, news: { newsId: number; title?: string; news?: string; image?: string }[]) {
  await page.route('**/app/media/getNews?*', (route) => {
    // A request without an id gets all the news. An id arrives as text, so it is made a number
    // before it is compared.
    const newsId = new URL(route.request().url()).searchParams.get('newsId');
    const data = news.filter((one) => !newsId || Number(newsId) === one.newsId);
    return route.fulfill({ json: { responseState: 1, data } });
  });
}

/** Moves a finger over the page. This must not open anything. */
async function drag(page: Page, x: number, y: number, by: { x?: number; y?: number }) {
  // Such a session exists in Chromium-based browsers only, so tests that swipe can't run in
  // others.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x, y });
  // The way is split into twenty moves, so that the app sees a swipe and not a jump. With `by.y`
  // at 400, each move adds 20 pixels.
  for (let step = 1; step <= 20; step++) {
    await touch('touchMove', { x: x + ((by.x ?? 0) * step) / 20, y: y + ((by.y ?? 0) * step) / 20 });
  }
  // A touch that ends has no points left, so the list stays empty.
  await touch('touchEnd');
}

test.describe('The news', () => {
  test('begin in a list and are read in full @phone', async ({ page }) => {
    const whole = `<p>${'One ball left, three to win. '.repeat(12)}</p><h3>And then?</h3>
      <img src="/scenes/stumps.svg" alt="Stumps" /><table width="900"><tr><td>Batsman</td><td width="700">Runs</td><td>Balls</td></tr></table>`;
    // Titles are cut at 35 characters, and the dots appear from that length on. The first title
    // has 34 and stays as it is; the second has 35, loses nothing and still gets the dots; the
    // third has 37 and loses two.
    await give(page, [
      { newsId: 1, title: 'Larkmoor seal a last-ball thriller', news: 'Short.' },
      { newsId: 2, title: 'Larkmoor seal a last-ball thriller!', news: whole, image: VIDEO },
      { newsId: 3, title: 'Larkmoor seal the last-ball thriller!', news: whole, image: '/scenes/stumps.svg' },
    ]);
    await page.goto('/');
    await menu(page, /^News/);
    await expect(cards(page).getByRole('heading')).toHaveText([
      'Larkmoor seal a last-ball thriller',
      'Larkmoor seal a last-ball thriller! ...',
      'Larkmoor seal the last-ball thrille ...',
    ]);
    await expect(cards(page).nth(1).locator('iframe')).toHaveAttribute('src', VIDEO);

    await cards(page).nth(2).getByRole('button').click();
    await expect(story(page).getByRole('heading')).toHaveText(['Larkmoor seal the last-ball thriller!', 'And then?']);
    const picture = story(page).getByRole('img', { name: 'Stumps' });
    // A picture that failed to load can still be found in the page, but its natural width is 0.
    // The poll gives it time to arrive.
    await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
    // The table is too wide for a phone, so its last column must be reachable by scrolling.
    await story(page).getByRole('cell', { name: 'Balls' }).scrollIntoViewIfNeeded();
    await expect(story(page).getByRole('cell', { name: 'Balls' })).toBeInViewport();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(cards(page)).toHaveCount(3);
  });

  test('are gone when they cannot be renewed, until somebody tries again', async ({ page }) => {
    await page.goto('/news');
    await expect(cards(page).first()).toBeVisible();
    // The failure begins after the first load, so there are cards that can disappear.
    await page.route('**/app/media/getNews?*', (route) => route.fulfill({ status: 503 }));
    const alert = page.getByRole('alertdialog');
    // The page begins to listen to swipes shortly after it has opened, so this tries again.
    await expect(async () => {
      await drag(page, 200, 200, { y: 400 });
      await expect(alert).toBeVisible({ timeout: 3000 });
    }).toPass();
    await expect(alert).toContainText('we are unable to load the News List, please try again');
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByRole('status')).toHaveText('Unknown Error');
    await expect(cards(page)).toHaveCount(0);
    await page.unrouteAll();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(cards(page).first()).toBeVisible();
  });

  test('run nothing that an editor may have put into them', async ({ page }) => {
    // If this ever runs, it changes the page's title, which the last check would notice.
    const attack = 'document.title = "taken over"';
    // The script is offered on a click, in a link, on a picture's error and in an element of its
    // own. It is encoded in the link because its double quotes would end the `href` early.
    const body = `<p onclick='${attack}'>Read <a href="javascript:${encodeURIComponent(attack)}">this</a></p>
      <img src="/none" onerror='${attack}'><script>${attack}</script><iframe src="/help"></iframe><h3>The end</h3>`;
    // Each one resembles a video address without being one: the first is a script, the second has
    // another host, and in the third the part before the @ is merely a user name.
    const images = [
      `javascript:${attack}//youtube`,
      'https://youtube.example/embed/1',
      'https://www.youtube.com@thief.example/embed/1',
    ];
    await page.route(/example/, (route) => route.abort());
    await give(
      page,
      images.map((image, i) => ({ newsId: i + 1, title: `<img src=x onerror='${attack}'>`, news: body, image })),
    );
    await page.goto('/news');
    await expect(cards(page)).toHaveCount(images.length);
    for (const i of images.keys()) {
      await expect(cards(page).nth(i).locator('app-picture img')).toHaveAttribute('src', /noimage/);
    }
    await cards(page).first().getByRole('button').click();
    // This heading is the last thing in the body, so the story was drawn to its end. The next
    // check finds the title's markup shown as plain text.
    await expect(story(page).getByRole('heading', { name: 'The end' })).toBeVisible();
    await expect(story(page).getByRole('heading', { name: '<img' })).toBeVisible();
    // The click lands on the link inside the paragraph, so it would set off the link as well as
    // the `onclick` if either had been kept.
    await story(page).getByText('this', { exact: true }).click();
    await expect(page.locator('iframe')).toHaveCount(0);
    await expect(page).not.toHaveTitle('taken over');
  });
});

test('a blog opens by the address alone, which shows the first one, and from the list', async ({ page }) => {
  // A locator searches anew at each use, so this one serves both visits. It takes the first
  // heading because a story's text can have headings too.
  const heading = story(page).getByRole('heading').first();
  await page.goto('/blog-view');
  await expect(heading).toBeVisible();
  const first = await heading.textContent();
  await page.goto('/blogs');
  const titles = cards(page).getByRole('heading');
  await expect(titles.first()).toHaveText(first!);
  const second = await titles.nth(1).textContent();
  await cards(page).nth(1).getByRole('button').click();
  await expect(heading).toHaveText(second!);
});

test.describe('Notifications', () => {
  const notification = (notificationId: number, title: string, more = {}) => ({
    notificationId,
    title,
    body: `${title}: have a look`,
    read: false,
    page: 'Scorecard',
    ...{ clubId: '8936', clubName: 'Larkmoor Cricket League', matchId: '170202' },
    ...more,
  });
  const rows = (page: Page) => page.locator('ion-item-sliding');
  const unread = (page: Page) => page.getByRole('img', { name: 'Unread' });

  /** Stores notifications on the device before the page is opened. */
  async function keep(page: Page, notifications: object[]) {
    // Browser storage belongs to a site, so a page of the app has to be open before anything can
    // be written. The list is opened afterwards and so finds the notifications already there.
    await page.goto('/help');
    await writeDevice(page, 'Notifications', notifications);
    await page.goto('/notifications');
  }

  /**
   * Swipes a row until the button beside it is visible. A new row can be swiped only after a moment, so this tries
   * again.
   */
  async function swipeTo(page: Page, option: string, row: number, by: number) {
    const button = rows(page).nth(row).getByText(option, { exact: true });
    await expect(async () => {
      // The row is measured at each try, as it may have moved. If it has no box yet, this line
      // throws and `toPass` tries again.
      const { x, y, width, height } = (await rows(page).nth(row).boundingBox())!;
      await drag(page, x + width / 2, y + height / 2, { x: by });
      await expect(button).toBeVisible({ timeout: 3000 });
    }).toPass();
    await button.click();
  }

  test('are marked read and cleared, one by one or all together', async ({ page }) => {
    await keep(page, [
      notification(1, 'Toss'),
      notification(2, 'Wicket', { page: 'Other' }),
      notification(3, 'Fifty'),
      notification(4, 'Result'),
    ]);
    await expect(unread(page)).toHaveCount(4);
    // The `page` of this one is 'Other', and a tap marks it read while the list stays open.
    await rows(page).nth(1).getByText('have a look').click();
    await expect(unread(page)).toHaveCount(3);

    await swipeTo(page, 'Read', 0, -100);
    await expect(unread(page)).toHaveCount(2);
    // A swipe to the right offers Clear, one to the left Read. This removes 'Fifty', so 'Result'
    // is the one still unread.
    await swipeTo(page, 'Clear', 2, 100);
    await expect(rows(page)).toHaveCount(3);

    await page.getByRole('button', { name: 'Edit' }).click();
    await page.getByRole('button', { name: 'Mark All As Read' }).click();
    await expect(unread(page)).toHaveCount(0);
    // The reload shows that the changes were stored and not just displayed.
    await page.reload();
    await expect(rows(page).locator('strong')).toHaveText(['Toss', 'Wicket', 'Result']);
    await expect(unread(page)).toHaveCount(0);

    await page.getByRole('button', { name: 'Edit' }).click();
    await page.getByRole('button', { name: 'Clear All' }).click();
    await expect(page.getByRole('status')).toHaveText('No Data');
    await expect(page.getByRole('button', { name: 'Edit' })).toBeHidden();
  });

  test('lead to the match, in whichever club it is played', async ({ page }) => {
    // These values replace the default club and match, so the request below can't get its club
    // from the defaults.
    const abroad = { clubId: '11707', clubName: 'International Scores', matchId: '180103' };
    await keep(page, [notification(1, 'Australia win', abroad)]);
    const asked = page.waitForRequest(/getBallByBall.*matchId=180103/);
    // The match is exact because the notification's body begins with the same words.
    await rows(page).getByText('Australia win', { exact: true }).click();
    expect(new URL((await asked).url()).searchParams.get('clubId')).toBe('11707');
    await expect(page.getByRole('tab', { name: 'Scorecard' })).toBeVisible();
    await page.goto('/notifications');
    // Opening a notification marks it read but doesn't remove it.
    await expect(rows(page)).toHaveCount(1);
    await expect(unread(page)).toHaveCount(0);
  });
});
