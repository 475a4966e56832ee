/*
 * Drives the two registration forms and the payment page, and compares what the app sends with
 * what was typed. Small helpers find fields and buttons by their visible names, and the local
 * league's console supplies the one-time codes. A wait for a request or reply is set up before the
 * click that causes it and awaited afterwards. Both registrations fail on the way before they
 * succeed, which shows that the forms keep their answers.
 */
import { expect, type Page, test } from './league.ts';

const field = (page: Page, label: string) => page.getByLabel(label).first();
/**
 * The exact match keeps 'Ok' from also finding 'Okay'; the dialogs here use both.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function fillIn(page: Page, answers: Record<string, string>) {
  for (const [label, answer] of Object.entries(answers)) await field(page, label).fill(answer);
}

test('a practice league is there once its founder has proven his phone number', async ({ page, league }) => {
  // The greedy `.*`, which the `s` flag lets run over line ends, skips to the last code in the
  // output. Without it, the first code would be found again after the second sending.
  const lastCode = () => /.*your code is (\d{6})/s.exec(league.said())![1]!;
  const verify = async (code: string) => {
    await page.getByLabel('OTP:').fill(code);
    await button(page, 'Verify OTP').click();
  };
  const sendCode = async () => {
    await button(page, 'Send OTP').click();
    await expect(page.getByRole('alertdialog')).toContainText('Please enter the OTP you received on your mobile');
    await button(page, 'Okay').click();
  };

  await page.goto('/register-practice');
  await expect(field(page, 'Phone:')).toHaveValue('+44');
  await button(page, 'Send OTP').click();
  await expect(field(page, 'League Name:')).toBeFocused();
  await expect(page.getByText('Missing')).toHaveCount(5);
  await expect(page.getByText('Too short')).toBeVisible();

  await fillIn(page, { 'League Name:': 'Larkmoor Cricket League', 'Full Name:': 'Bo Reed', 'Password:': 'no lbw' });
  await fillIn(page, { 'Email (User Name to login):': 'Bo@garden.example', 'Phone:': '12345' });
  await page.getByRole('switch', { name: 'Accept Terms' }).click();
  // Choosing a country replaces the whole number, here 12345, with the country's prefix, so the
  // phone has to be filled in after it.
  await field(page, 'Country:').selectOption('India');
  await expect(field(page, 'Phone:')).toHaveValue('+91');
  // Devanagari, Persian and Latin digits are mixed here; the form turns them all into Latin ones,
  // as the check after going back shows.
  await field(page, 'Phone:').fill('+९१ ۹۸۷۶۵ 43210');
  await sendCode();

  // A wrong code in the right form is one more than the real one: 004199 gives 004200, and 999999
  // wraps round to 000000. The padding restores the zeros that `Number` drops.
  await verify(String((Number(lastCode()) + 1) % 1_000_000).padStart(6, '0'));
  await expect(page.getByRole('alertdialog')).toContainText('This is not the code that was sent to you.');
  await button(page, 'Ok').click();
  // The wrong try hasn't used up the code: the same one now passes, and it is the name that is
  // refused.
  await verify(lastCode());
  await expect(page.getByRole('alertdialog')).toContainText('The league name exists');
  await button(page, 'Ok').click();

  // The form still has what was filled in.
  await page.goBack();
  await expect(field(page, 'Phone:')).toHaveValue('+91 98765 43210');
  await field(page, 'League Name:').fill('Back Garden');
  await sendCode();
  const saving = page.waitForRequest('**/savePracticeClubInfo.do');
  await verify(lastCode());
  expect((await saving).postDataJSON()).toEqual({
    name: 'Back Garden',
    country: 'IND',
    city: 'Larkmoor',
    state: 'Pellshire',
    phone: '+91 98765 43210',
    about: 'FullName:Bo Reed',
    email: 'Bo@garden.example',
    password: 'no lbw',
  });
  await expect(page.getByRole('alertdialog')).toContainText('Registered Successfully!');
  await button(page, 'Okay').click();
  await expect(page).toHaveURL(/\/overview$/);
  await button(page, 'Skip').click();
  await button(page, 'Menu').last().click();
  await expect(page.getByRole('button', { name: 'Logout' })).toBeVisible();
});

test('a league registers card by card, and a bad line costs it nothing', async ({ page }) => {
  await page.goto('/register');
  await button(page, 'Tournament Organizer').click();
  await fillIn(page, { 'Tournament Name:': 'Mill Lane Cup', 'First Name:': 'Ann', 'Phone:': '07700 900123' });
  await button(page, 'Next').click();
  await expect(page.getByText('Please Enter Valid Fields with *')).toBeVisible();
  await expect(field(page, 'Email:')).toBeFocused();
  await field(page, 'Email:').fill('Ann@mill.example');
  await button(page, 'Next').click();
  await expect(page.getByText('Please Enter Valid Fields with *')).toBeHidden();

  await fillIn(page, { 'Address:': '1 Mill Lane', 'State:': 'Pellshire' });
  await field(page, 'Country:').selectOption('United Kingdom');
  await button(page, 'Next').click();
  await page.getByRole('switch', { name: 'Live Scoring App' }).click();
  await button(page, 'Submit').click();
  await expect(page.getByText('Please Enter Valid Fields with *')).toBeVisible();
  await page.getByRole('switch', { name: 'Check this to accept' }).click();

  // The aborted request stands for a lost connection. The route has to be gone before the next
  // Submit, or that one would fail as well.
  await page.route('**/saveClubInfo.do', (route) => route.abort());
  await button(page, 'Submit').click();
  await expect(page.getByRole('alertdialog')).toContainText('Oops Something went wrong!!!');
  await button(page, 'Ok').click();
  await page.unrouteAll();
  await page.goBack();
  await expect(field(page, 'Address:')).toHaveValue('1 Mill Lane');
  await expect(page.getByText('Please Enter Valid Fields with *')).toBeHidden();
  await button(page, 'Next').click();

  const sending = page.waitForRequest('**/saveClubInfo.do');
  await button(page, 'Submit').click();
  // The last name and the seasons were left empty, yet their labels stay in `about`.
  expect((await sending).postDataJSON()).toEqual({
    name: 'Mill Lane Cup',
    address: '1 Mill Lane',
    state: 'Pellshire',
    country: 'GBR',
    phone: '07700 900123',
    about: 'FirstName:AnnLastName:SeasonsDate:Interested:/live//',
    email: 'Ann@mill.example',
  });
  await expect(page.getByRole('alertdialog')).toContainText('Please check your email for activation link!');
  await button(page, 'Okay').click();
  await expect(page).toHaveURL(/\/home$|\/overview$/);
});

test('a payment is asked for at the payment site', async ({ page }) => {
  await page.goto('/payments');
  const paying = page.waitForResponse('**/payments/createTransaction');
  await button(page, 'Save').click();
  const reply = await paying;
  // `toMatchObject` allows further fields in the request, while `toEqual` below demands exactly
  // two strings in the reply.
  expect(reply.request().postDataJSON()).toMatchObject({ currencyCode: 'INR', totalAmount: '1000', isAcademy: 1 });
  expect(await reply.json()).toEqual({ sKey: expect.any(String), pKey: expect.any(String) });
});
