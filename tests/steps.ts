import { expect, type Locator, type Page } from '@playwright/test';
import { PEOPLE } from '../local-league/people.ts';
import { readDevice } from './device.ts';

/** Only visible buttons count, since the pages below are still there. */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** Taps a button of the page in front. */
export const tap = (page: Page, name: string | RegExp) => button(page, name).last().click();

/**
 * Two quick taps. The second one is timed by the page's own clock, since a busy machine would be too slow for a double
 * tap.
 */
export async function tapTwice(target: Locator): Promise<void> {
  const again = target.page().evaluate(
    () =>
      new Promise<void>((resolve) => {
        const tapAgain = ({ clientX, clientY }: MouseEvent) =>
          setTimeout(() => {
            (document.elementFromPoint(clientX, clientY) as HTMLElement | null)?.click();
            resolve();
          }, 60);
        addEventListener('click', tapAgain, { once: true, capture: true });
      }),
  );
  await target.click();
  await again;
}

export const choose = (page: Page, name: string, label: string) =>
  page.getByLabel(name).filter({ visible: true }).last().selectOption(label);

export async function menu(page: Page, ...entries: (string | RegExp)[]): Promise<void> {
  for (const entry of ['Menu', ...entries]) await tap(page, entry);
}

/** Swipes sideways between two places. */
export async function swipe(page: Page, from: number, to: number): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: at.map((x) => ({ x, y: 400 })) });
  // These are sent at the same time: one after the other would be too slow for a swipe on a busy machine.
  await Promise.all([
    touch('touchStart', from),
    touch('touchMove', (from + to) / 2),
    touch('touchMove', to),
    touch('touchEnd'),
  ]);
}

/**
 * Holds back the service's replies about a series. The returned function lets them through, and waits until the page
 * has them.
 */
export async function holdBack(page: Page, league: string): Promise<() => Promise<void>> {
  const isHeld = (url: URL) => url.searchParams.get('league') === league;
  const allowed = Promise.withResolvers<undefined>();
  await page.route(isHeld, async (route) => {
    await allowed.promise;
    await route.fallback();
  });
  const response = page.waitForResponse((reply) => isHeld(new URL(reply.url())));
  return async () => {
    allowed.resolve(undefined);
    await (await response).finished();
    await pause(page, 100);
  };
}

/**
 * For the end of something that isn't visible on the page. The time is measured by the page's own clock, which a busy
 * machine delays as well.
 */
export const pause = (page: Page, ms: number) =>
  page.evaluate((ms) => new Promise<void>((resolve) => setTimeout(resolve, ms)), ms);

/** Answers a question. */
export const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();

/** Signs in as one of the league's people. The home then asks no questions and shows no advert. */
export async function signIn(page: Page, userName: string): Promise<void> {
  const answered = { responseState: 1, data: [] };
  await page.route(/\/(getUserFavCountries|getAdForMobileByClub)\b/, (route) => route.fulfill({ json: answered }));
  await logIn(page, userName);
}

/** Signs in as at the first start of the app, when the home asks its questions. */
export async function logIn(page: Page, userName: string, password = passwordOf(userName)): Promise<void> {
  await page.goto('/sign-in');
  await page.getByPlaceholder('Username').fill(userName);
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'LOGIN', exact: true }).click();
  await page.waitForURL(/\/overview$/);
  await expect.poll(() => isHomeSettled(page)).toBe(true);
}

/** Signs in again over a page whose session has ended. */
export async function signInAgain(page: Page, userName: string): Promise<void> {
  await answer(page, 'Login');
  await signInOver(page, userName);
}

/** Fills in the sign-in that is open over a page. */
export async function signInOver(page: Page, userName: string): Promise<void> {
  await page.getByPlaceholder('Username').fill(userName);
  await page.getByPlaceholder('Password').fill(passwordOf(userName));
  await tap(page, 'LOGIN');
}

const passwordOf = (userName: string) => PEOPLE.find(({ user }) => user.userName === userName)!.password;

/**
 * Whether the device has stored the session, and the loading sign of the series has closed. Before that, a journey that
 * opens another address would be a guest there, or would be led back to the home.
 */
async function isHomeSettled(page: Page): Promise<boolean> {
  const isInFront = await page.evaluate(() => {
    const { state } = (history.state ?? {}) as { state?: object };
    const question = document.querySelector('ion-modal');
    return !!(state ?? question) && !!document.querySelector('app-overview-page option:not([hidden])');
  });
  return isInFront && ((await readDevice(page, 'user')) ?? '"token"').includes('"token"');
}

/** Opens a page that needs parameters, in the way in which the browser's history brings one back. */
export async function openPage(page: Page, name: string, params: object): Promise<void> {
  const path = name
    .replace(/Page$/, '')
    .replace(/(?!^)(?=[A-Z])/g, '-')
    .toLowerCase();
  // On this address no app runs that would change the history.
  await page.goto('/assets/imgs/logo-white.png');
  await page.evaluate(
    ([name, path, params]) => history.replaceState({ id: 'x', state: { page: name, params } }, '', `/${path}`),
    [name, path, params] as const,
  );
  await page.reload();
}
