import { expect, test } from './league.ts';
import { ReadyMatch } from './replay/ready-match.ts';
import { answer, signIn, tap, tapTwice } from './steps.ts';

test('a scorer in a hurry sets the match up for one-tap balls, and puts a ball right', async ({ page, baseURL }) => {
  const score = page.locator('.scores').getByText(/^\d+\/\d+$/);
  const match = await ReadyMatch.create(baseURL!);
  await signIn(page, 'sol');
  await match.open(page);
  // The second of two quick taps must not reach "Add Comment" on the page below.
  for (const place of ['Batsman', 'Runner', 'Bowler']) {
    await tap(page, `Select New ${place}`);
    await tapTwice(page.getByRole('button', { name: 'Save', exact: true }));
  }
  await tap(page, 'Yes');

  // The switches are saved however their page is closed.
  await tap(page, 'Actions');
  for (const name of ['Disable PitchMap', 'Disable Directions', 'Extras As Good Ball']) {
    await page.getByRole('switch', { name }).check();
  }
  await page.goBack();
  await tap(page, '1');
  await expect(score).toHaveText('1/0');

  // The second half of a double tap hits a key for more wides, and must not enter one.
  await tapTwice(page.getByRole('button', { name: 'WD', exact: true }));
  await expect(page.getByRole('group', { name: 'Wide As Good Ball' })).toBeVisible();
  await page.getByRole('group', { name: 'Wide', exact: true }).getByRole('button', { name: 'WD', exact: true }).click();
  await expect(score).toHaveText('2/0');

  await tap(page, 'Edit');
  await page.locator('app-collapsible-card').first().getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByRole('group', { name: 'Leg Byes' }).getByRole('button', { name: 'lb3' }).click();
  await expect(page.getByText('1 Ball(s) Modified')).toBeVisible();
  await page.goBack();
  await answer(page, 'Keep editing');
  await tap(page, 'Save');
  await expect(score).toHaveText('4/0');

  // Who copies a paper scorebook taps the next key at once: that is another ball, not a double tap.
  await page.locator('app-keys').evaluate(async (keys) => {
    const [, one, two] = keys.querySelectorAll('button');
    one!.click();
    await new Promise((resolve) => setTimeout(resolve, 60));
    two!.click();
  });
  await expect(score).toHaveText('7/0');
  await expect
    .poll(async () => (await match.balls).map(({ ballType, runs }) => `${ballType} ${runs}`))
    .toEqual(['Leg Bye 3', 'Wide 1', 'Good Ball 1', 'Good Ball 2']);
});
