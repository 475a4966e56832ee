/*
 * Checks the feedback form, from an incomplete message through a refused one to a sent one, and
 * the help page, where opening a question closes the one before it. The form test depends on its
 * order: each attempt builds on the fields that the previous one left filled.
 */
import { expect, test } from './league.ts';

test('feedback arrives whole, with the device that it was written on', async ({ page }) => {
  await page.goto('/feedback');
  const send = page.getByRole('button', { name: 'Send Feedback' });
  await page.getByLabel('Name').fill('Maya');
  await page.getByLabel('Email').fill('maya@larkmoor.example');
  // The message is still empty, so this attempt has to end with a hint.
  await send.click();
  await expect(page.getByText('Please Fill The Details!')).toBeVisible();

  await page.getByLabel('Message').fill('5 & 6 = 11');
  // Only one request is refused, so the second attempt with the same text reaches the local
  // league.
  await page.route('**/getContactUs.do*', (route) => route.fulfill({ json: { STATUS: 'FAILURE' } }), { times: 1 });
  await send.click();
  await expect(page.getByText('Something went wrong!')).toBeVisible();
  await expect(page.getByLabel('Message')).toHaveValue('5 & 6 = 11');

  const sent = page.waitForRequest('**/getContactUs.do*');
  await send.click();
  // The text travels in the address, where a bare & would end it after "5 ". Reading it back in
  // full shows that it was encoded.
  const message = new URL((await sent).url()).searchParams.get('message');
  expect(message).toMatch(
    /^5 & 6 = 11 -- Platform : "Android" -- Model : ".+" -- Manufacturer : .+ -- Version : ".+"$/,
  );
  await expect(page.getByText('Feedback Sent!')).toBeVisible();
  await expect(page).toHaveURL(/\/overview$/);
});

test('help opens one question at a time, in both tabs', async ({ page }) => {
  await page.goto('/help');
  const league = page.getByRole('tabpanel', { name: 'League' });
  const academy = page.getByRole('tabpanel', { name: 'Academy' });
  const open = { expanded: true };
  await expect(league.getByRole('button', open)).toHaveText('How do I register my league?');
  await league.getByRole('button', { name: 'How do I sign in?' }).click();
  await expect(league.getByRole('button', open)).toHaveText('How do I sign in?');

  await page.getByRole('tab', { name: 'Academy' }).click();
  await expect(academy.getByRole('button', open)).toHaveText('How does a player register with an academy?');
  await academy.getByRole('button', { name: 'Where do I get help?' }).click();
  await expect(academy.getByRole('button', open)).toHaveText('Where do I get help?');
  // Roles are looked up among visible elements, so the open question of the hidden League panel
  // isn't counted.
  await expect(league.getByRole('button', open)).toHaveCount(0);
});
