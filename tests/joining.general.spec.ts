/*
 * Founds a practice league from the start page, in the second tab that the registration link
 * opens, and goes on until the new league's control panel can be reached.
 */
import { expect, test } from './league.ts';

test('who has no league yet founds one and runs it', async ({ page, context, league }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  // The wait starts before the click, so the new page can't open unnoticed.
  const site = context.waitForEvent('page');
  await page.getByRole('link', { name: 'Register League' }).click();
  const founding = await site;
  await founding.getByRole('link', { name: 'Register a practice league' }).click();

  await founding.getByLabel('League Name:').fill('Back Garden');
  await founding.getByLabel('Full Name:').fill('Bo Reed');
  await founding.getByLabel('Email (User Name to login):').fill('bo@garden.example');
  await founding.getByLabel('Password:').fill('no lbw');
  await founding.getByLabel('Phone:').fill('+44 7700 900123');
  await founding.getByRole('switch', { name: 'Accept Terms' }).click();
  // The fixtures give this handler to the pages they set up themselves. A page opened by a link
  // needs its own, or a tap just after a dialog is lost.
  await founding.addLocatorHandler(founding.locator('.tap-shield').first(), () => Promise.resolve());
  await founding.getByRole('button', { name: 'Send OTP' }).click();
  await founding.getByRole('button', { name: 'Okay' }).click();
  // One code is sent in this journey, so the first match in the console output is the right one.
  await founding.getByLabel('OTP:').fill(/your code is (\d{6})/.exec(league.said())![1]!);
  await founding.getByRole('button', { name: 'Verify OTP' }).click();
  await founding.getByRole('button', { name: 'Okay' }).click();

  await expect(founding.locator('h1', { hasText: 'Overview (Back Garden)' })).toBeVisible();
  await founding.getByRole('button', { name: 'Skip', exact: true }).click();
  await founding.getByRole('button', { name: 'Menu' }).last().click();
  await expect(founding.getByRole('button', { name: 'Control Panel' })).toBeVisible();
});
