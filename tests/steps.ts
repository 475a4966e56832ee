import type { Locator, Page } from '@playwright/test';
import { PEOPLE } from '../local-league/people.ts';

/** What can be seen of them: the pages below are still there. */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** On the page in front. */
export const tap = (page: Page, name: string | RegExp) => button(page, name).last().click();

/** As a nervous thumb does: the second time by the page's own clock, since a busy machine would be too slow for it. */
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

/** Sideways, from one place to the other. */
export async function swipe(page: Page, from: number, to: number): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: at.map((x) => ({ x, y: 400 })) });
  // Not one after the other, which on a busy machine is too slow for a swipe.
  await Promise.all([
    touch('touchStart', from),
    touch('touchMove', (from + to) / 2),
    touch('touchMove', to),
    touch('touchEnd'),
  ]);
}

/** To a question. */
export const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();

/** Signs in as one of the league's people, whom the home has nothing to ask: neither countries nor an advert. */
export async function signIn(page: Page, userName: string): Promise<void> {
  const answered = { responseState: 1, data: [] };
  await page.route(/\/(getUserFavCountries|getAdForMobileByClub)\b/, (route) => route.fulfill({ json: answered }));
  await logIn(page, userName);
}

/** As at the first start of the app: the home asks its questions. */
export async function logIn(page: Page, userName: string, password = passwordOf(userName)): Promise<void> {
  await page.goto('/sign-in');
  await page.getByPlaceholder('Username').fill(userName);
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'LOGIN', exact: true }).click();
  await page.waitForURL(/\/overview$/);
  await page.waitForFunction(isHomeSettled);
}

/** Whose session has ended signs in over the page, which waits. */
export async function signInAgain(page: Page, userName: string): Promise<void> {
  await answer(page, 'Login');
  await page.getByPlaceholder('Username').fill(userName);
  await page.getByPlaceholder('Password').fill(passwordOf(userName));
  await tap(page, 'LOGIN');
}

const passwordOf = (userName: string) => PEOPLE.find(({ user }) => user.userName === userName)!.password;

/**
 * Waits until the device has the session and the sign that the series load has closed. A journey that goes to another
 * address before that would come back as a guest, or be taken back to the home.
 */
async function isHomeSettled(): Promise<boolean> {
  const { state: page } = (history.state ?? {}) as { state?: object };
  const question = document.querySelector('ion-modal');
  if (!(page ?? question) || !document.querySelector('app-overview-page option:not([hidden])')) return false;
  // A phone keeps the session in files.
  if (!(await indexedDB.databases()).length) return true;
  const opening = indexedDB.open('velmora');
  await new Promise((resolve) => (opening.onsuccess = resolve));
  const user = opening.result.transaction('records').objectStore('records').get('user');
  await new Promise((resolve) => (user.onsuccess = resolve));
  opening.result.close();
  return String(user.result).includes('"token"');
}

/** Opens a page that others lead to, as the browser's history would bring it back. */
export async function openPage(page: Page, name: string, params: object): Promise<void> {
  const path = name
    .replace(/Page$/, '')
    .replace(/(?!^)(?=[A-Z])/g, '-')
    .toLowerCase();
  // The app itself would write into the history meanwhile.
  await page.goto('/assets/imgs/logo-white.png');
  await page.evaluate(
    ([name, path, params]) => history.replaceState({ id: 'x', state: { page: name, params } }, '', `/${path}`),
    [name, path, params] as const,
  );
  await page.reload();
}
