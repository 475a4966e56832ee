/*
 * Walks through the academy's pages in a browser as a parent, a visitor, a player and a coach. The
 * first two arrive through `findAcademy`, the others through `signIn`, and from there the tests
 * move by menu, taps and the back key. Replies are replaced with `page.route` where exact data or
 * a failure is needed, and requests are watched where what was sent matters. Routes and listeners
 * have to be set before the step that causes the request.
 */
import { expect, type Page, test } from './league.ts';
import { menu, signIn, tap } from './steps.ts';

/**
 * Ionic keeps covered pages in the DOM, so without the filter a heading of a page underneath could
 * match too.
 */
const title = (page: Page, name: string) => page.locator('h1', { hasText: name }).filter({ visible: true });

/** Finds the academy through the search, like somebody who doesn't know its address. */
async function findAcademy(page: Page) {
  await page.goto('/search-leagues');
  await page.getByRole('searchbox').fill('Larkmoor Cricket Academy');
  await tap(page, 'Search');
  await page
    .getByRole('tabpanel', { name: 'SEARCH' })
    .getByRole('button', { name: /^Larkmoor Cricket Academy/ })
    .click();
  await expect(title(page, 'About Academy')).toBeVisible();
}

test('a parent looks around the academy before signing anybody up', async ({ page }) => {
  // Gives at most 80 characters. Since the letters repeat every ten, a text of 71 ends in "a" and
  // one of 70 in "j", which makes a cut that is off by one visible.
  const words = (length: number) => 'abcdefghij'.repeat(8).slice(0, length);
  await page.route('**/app/facility/all*', (route) => {
    const data = [69, 70, 71].map((length) => ({ name: `Lane of ${length}`, description: words(length) }));
    // With its bold tags this text has 78 characters, and the 70th falls inside the opening tag.
    // The card must then end after the 68 letters, without a piece of the tag.
    data.push({ name: 'Kit Library', description: `${words(68)}<b>dry</b>` });
    return route.fulfill({ json: { responseState: 1, data } });
  });
  await findAcademy(page);
  await expect(page.getByRole('heading', { name: 'How we teach' })).toBeVisible();

  await menu(page, 'Coaches');
  const coaches = page.locator('app-story-card');
  await expect(coaches.filter({ hasText: 'Cody' })).toContainText('Batting, Match Awareness, Running between Wickets');
  await tap(page, 'Cody Marchbank');
  await expect(page.getByText('Batting, Match Awareness, Running between Wickets.')).toBeVisible();
  await expect(page.getByText('run out in nine of them')).toBeVisible();

  await page.goBack();
  await menu(page, 'Events');
  await tap(page, 'Umpiring for Beginners');
  await expect(title(page, 'Umpiring for Beginners')).toBeVisible();
  await expect(page.locator('app-story')).toContainText('7:00 pm - 9:00 pm');
  await expect(page.getByText('Three evenings, one white coat')).toBeVisible();

  await page.goBack();
  await menu(page, 'Facilities');
  // The limit lies at 70: a text of 69 stands whole, one of 70 already gets the dots although no
  // letter is missing, and one of 71 loses its last letter.
  await expect(page.locator('app-story-card app-markup')).toHaveText([
    words(69),
    `${words(70)} ...`,
    `${words(70)} ...`,
    `${words(68)} ...`,
  ]);
  await tap(page, 'Read More: Lane of 71');
  await expect(page.locator('app-story app-markup')).toHaveText(words(71));

  await page.goBack();
  await menu(page, 'Gallery');
  // The locator matches story cards in general, so it serves for the gallery's albums as well as
  // for the coaches.
  await expect(coaches.filter({ hasText: 'New Bats' })).toContainText('1 photos');
  await tap(page, 'Spin Camp');
  await tap(page, 'Picture 3');
  // Being visible wouldn't be enough here: a picture that is scrolled out of view also counts as
  // visible for Playwright.
  await expect(page.getByRole('img', { name: 'Picture 3 of 3' })).toBeInViewport();
});

test('a visitor writes to the academy', async ({ page }) => {
  await findAcademy(page);
  await menu(page, 'Contact US');
  await expect(page.getByText('7 Sluice Road')).toBeVisible();
  await expect(page.getByText('valid email required')).toBeVisible();
  const submit = page.getByRole('button', { name: 'Submit' });
  await expect(submit).toBeDisabled();

  // The keys are the labels by which the fields are found. The signs &, # and = have a meaning in
  // an address: unless they are encoded, the message would be split or cut off on its way.
  const answers = {
    'Name:': 'Tom & Jo Tranter',
    'Email:': 'Tom@Tranter.example',
    'Phone number:': '+441632960123',
    'Location (City/Town):': 'Windle',
    'State:': 'Pellshire',
    'Message:': 'Is 7 too young? #1 & only=child',
  };
  for (const [label, answer] of Object.entries(answers)) await page.getByLabel(label).fill(answer);
  // Stays undefined until the contact request goes out. The listener is there before the first tap
  // on Submit, so a request sent in spite of the invalid phone number would be noticed.
  let sent: URLSearchParams | undefined;
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/contactus/admin')) sent = searchParams;
  });
  await submit.click();
  await expect(page.getByText('valid phone number required: 10 digits at most')).toBeVisible();
  expect(sent).toBeUndefined();

  // Eleven digits and a space are accepted, because the leading zero and the space are dropped:
  // ten digits are sent. The earlier number had twelve.
  await page.getByLabel('Phone number:').fill('01632 960123');
  await submit.click();
  await expect(page.locator('app-contact-academy-page').getByRole('status')).toHaveText('Thank You For Contacting Us!');
  expect(sent!.get('name')).toBe('Tom & Jo Tranter');
  expect(sent!.get('email')).toBe('Tom@Tranter.example');
  expect(sent!.get('phone')).toBe('1632960123');
  // Location and state travel inside the message, followed by the platform and the app's version.
  expect(sent!.get('message')).toMatch(
    /^Is 7 too young\? #1 & only=child -- Location: Windle -- State: Pellshire -- Platform : .* -- Version : ".+"$/,
  );
  // The address carries `purpose` twice. `get` would return just the first, so `getAll` checks
  // both and their order.
  expect(sent!.getAll('purpose')).toEqual([
    expect.stringMatching(/^App-Contact-academy -- Velmora Version : [\d.]+$/),
    'academy',
  ]);
  await expect(page.getByLabel('Message:')).toHaveValue('');
  await expect(submit).toBeDisabled();
});

test('an academy player keeps her own record, documents included', async ({ page }) => {
  await signIn(page, 'ada');
  await menu(page, 'Academy', 'My Academy', 'Profile');
  const facts = page.locator('app-facts div');
  const fact = (label: string) => facts.filter({ hasText: label }).getByRole('definition');
  await expect(fact('Date of Birth:')).toContainText('9 Jul ');
  await expect(fact('ID Proof:')).toHaveText('–');

  await tap(page, 'Edit');
  // A leap day, which has to come back as the same day after saving.
  await page.getByLabel('Date of Birth:').fill('2012-02-29');
  await page.getByLabel('Relationship:').fill('');
  // Lacks a dot after the @, so the first Save is refused and the form stays open for the
  // correction.
  await page.getByLabel('Email:').fill('ada@nowhere');
  await tap(page, 'Save');
  await expect(page.getByText('Not an email address')).toBeVisible();
  await page.getByLabel('Email:').fill('Ada@Quill.example');

  const idProof = page.getByRole('group', { name: 'ID Proof:' });
  // 300,009 bytes: nine of the heading, then the name repeated. The content is compared byte for
  // byte at the end.
  const document = Buffer.concat([Buffer.from('%PDF-1.7 '), Buffer.alloc(300_000, 'Ada Quill ')]);
  // When the upload fails, the chosen document isn't lost.
  await page.route('**/aca/savefile*', (route) => route.abort(), { times: 1 });
  await idProof.getByRole('button', { name: 'Upload' }).click();
  // Waiting starts before the tap, since the event could otherwise pass unnoticed. It is awaited
  // after the tap.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Load document from Library');
  await (await chooser).setFiles({ name: 'passport.pdf', mimeType: 'application/pdf', buffer: document });
  // The route aborts one request, so this second attempt reaches the server without the file being
  // chosen again.
  await tap(page, 'Try again');
  await expect(idProof.getByRole('button', { name: 'View Document' })).toBeVisible();

  await tap(page, 'Save');
  await expect(page.getByText('Profile Updated Successfully')).toBeVisible();
  await expect(fact('Date of Birth:')).toHaveText('29 Feb 2012');
  await expect(fact('Relationship:')).toHaveText('–');
  await expect(fact('Email:')).toHaveText('Ada@Quill.example');
  await expect(fact('Address Proof:')).toHaveText('–');

  // The tap opens the document outside the test's control, so its address is taken from the
  // request. `page.request` shares the cookies of the browser context and can fetch it again.
  const opened = page.context().waitForEvent('request', (request) => request.url().includes('/documents/'));
  await tap(page, 'View Document');
  const address = (await opened).url();
  expect((await (await page.request.get(address)).body()).equals(document)).toBe(true);
});

test('an academy coach gets a new password, whatever signs are in it', async ({ page }) => {
  await signIn(page, 'cody');
  await menu(page, 'Academy', 'My Academy', 'Profile');
  await tap(page, 'Change password');
  // In a form or an address, & separates, + can mean a space, # ends the query and % starts an
  // escape. The sign-in at the end shows that the same password was stored.
  const password = 'a&b+c#1%';
  await page.getByPlaceholder('*Old Password').fill('nets-at-six');
  await page.getByPlaceholder('*New Password').fill(password);
  await page.getByPlaceholder('*Confirm Password').fill(password);
  await tap(page, 'Save');
  await expect(page.getByText('Password Changed Successfully')).toBeVisible();

  await menu(page, 'Logout');
  // `getByPlaceholder` also matches parts of a text, so "Password" would find the fields of the
  // change form as long as they are in the DOM.
  await expect(page.locator('app-academy-player-profile-page')).toHaveCount(0);
  await menu(page, 'Login');
  await page.getByPlaceholder('Username').fill('cody');
  await page.getByPlaceholder('Password').fill(password);
  await tap(page, 'LOGIN');
  await page.waitForURL(/\/overview$/);
});
