import type { Page } from '@playwright/test';
import { PEOPLE } from '../service/people.ts';

/** Signs in as one of the league's people. What the home asks at the first time can wait. */
export async function signIn(page: Page, userName: string): Promise<void> {
  const skip = page.getByRole('button', { name: 'Skip', exact: true });
  await page.addLocatorHandler(skip, () => skip.click(), { times: 1 });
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
