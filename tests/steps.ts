import type { Page } from '@playwright/test';
import { PEOPLE } from '../service/people.ts';

/** What can be seen of them: the pages below are still there. */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** On the page in front. */
export const tap = (page: Page, name: string | RegExp) => button(page, name).last().click();

export const choose = (page: Page, name: string, label: string) =>
  page.getByLabel(name).filter({ visible: true }).last().selectOption(label);

export async function menu(page: Page, ...entries: string[]): Promise<void> {
  for (const entry of ['Menu', ...entries]) await tap(page, entry);
}

/** To a question. */
export const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();

/** Signs in as one of the league's people. What the home asks at the first time can wait. */
export async function signIn(page: Page, userName: string): Promise<void> {
  const skip = page.getByRole('button', { name: 'Skip', exact: true });
  // Who is quick leaves the home, and the question with it; a dialog takes no tap in its first moment.
  const answer = async () => {
    while (await skip.isVisible()) await skip.click({ timeout: 1000 }).catch(() => undefined);
  };
  await page.addLocatorHandler(skip, answer, { times: 1 });
  await logIn(page, userName);
}

/** Leaves the home's questions open. */
export async function logIn(page: Page, userName: string): Promise<void> {
  const { password } = PEOPLE.find(({ user }) => user.userName === userName)!;
  await page.goto('/sign-in');
  await page.getByPlaceholder('Username').fill(userName);
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'LOGIN', exact: true }).click();
  await page.waitForURL(/\/overview$/);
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
