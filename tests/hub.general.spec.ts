/*
 * Plays a practice match from the club search to the choice of a batsman, as one long path in
 * which each step needs the one before. On the way it breaks things on purpose: a step back, a
 * reload with a half-finished setup, a failed load of the players, and a lost reply. After each of
 * them the sides and the chosen settings must still be there.
 */
import { expect, test } from './league.ts';
import { signIn, tap } from './steps.ts';

test('friends at the nets: players are sorted and typed in, a lost reply makes no second match', async ({ page }) => {
  await signIn(page, 'sol');
  await tap(page, 'Search');
  await page.getByRole('tab', { name: 'SEARCH' }).click();
  const search = page.getByRole('tabpanel', { name: 'SEARCH' });
  await page.getByRole('searchbox').fill('practice');
  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await search.getByRole('button', { name: /^Larkmoor Practice/ }).click();
  await expect(page.locator('h1', { hasText: 'Larkmoor Practice Nets' })).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await tap(page, 'Live Scoring');
  await tap(page, 'Create Practice Match');

  // These match the buttons by the end of their names, so one locator covers the buttons for all
  // players who can be put in that team.
  const up = page.getByRole('button', { name: /to Team 1$/ });
  const down = page.getByRole('button', { name: /to Team 2$/ });
  await up.nth(0).click();
  await up.nth(1).click();
  await expect(page.getByRole('list', { name: 'Team 1' }).getByRole('button')).toHaveCount(2);
  const next = page.getByRole('button', { name: 'Next', exact: true });
  // Team 2 has nobody yet, and a match needs players on both sides.
  await expect(next).toBeDisabled();
  await tap(page, 'Add New Player');
  await page.getByPlaceholder('FirstName').fill('Ira');
  await page.getByPlaceholder('LastName').fill('Moss');
  await tap(page, 'Save');
  await tap(page, 'Ira Moss to Team 2');
  await next.click();
  // A player is missing, so "back" leads to the sides, which haven't changed.
  await expect(page.getByLabel('Team2: Captain')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('list', { name: 'Team 1' }).getByRole('button')).toHaveCount(2);
  await down.first().click();
  await next.click();

  await page.getByLabel('Team2: Captain').selectOption({ label: 'Ira Moss' });
  await page.getByLabel('How many overs per innings?').selectOption({ label: '5' });
  // The phone closes the app, and has everything when it opens again, also while the club's players can't be loaded.
  await expect(page.getByText('Not saved yet, kept on this phone')).toBeVisible();
  // Just one load of the players fails, the one after the reload, so "Try again" succeeds. The
  // sides must show both before and after it: the list of players isn't what they are kept in.
  await page.route('**/getAllPlayerByClub.do*', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await page.reload();
  await tap(page, 'Ok');
  await expect(page.getByRole('list', { name: 'Team 1' }).getByRole('button')).toHaveCount(2);
  await tap(page, 'Try again');
  await expect(up.first()).toBeVisible();
  await expect(page.getByRole('list', { name: 'Team 1' }).getByRole('button')).toHaveCount(2);
  await next.click();
  await expect(page.getByLabel('Team2: Captain').getByRole('option', { selected: true })).toHaveText('Ira Moss');
  await expect(page.getByLabel('How many overs per innings?').getByRole('option', { selected: true })).toHaveText('5');
  await page.route(
    '**/saveSetupLiveScoringDataPhonePractice.do*',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  // The first attempt makes the match at the service, but the app sees a failure and offers to try
  // again. The second must lead to the same match, which the count of one below confirms.
  await tap(page, 'Create Match');
  await tap(page, 'Ok');
  await tap(page, 'Create Match');
  const match = page
    .getByRole('tabpanel', { name: 'My Games' })
    .getByRole('button', { name: /Friday Nets.*Practice$/ });
  await expect(match).toHaveCount(1);

  await match.click();
  await tap(page, 'Continue Scoring');
  // Team 2 wins the toss and bats, so the sides change places compared with the setup.
  await page.getByRole('radiogroup', { name: 'Toss won by' }).getByText('Team 2').click();
  await page.getByRole('radiogroup', { name: 'Elected to' }).getByText('Batting').click();
  await tap(page, 'Save');
  await tap(page, 'Actions');
  // The side that bats first is now the first one.
  await tap(page, 'Add Players');
  // The name is read before the click, because afterwards first() may be another player. The label
  // is the player's name followed by " to Team 2", which is cut off.
  const name = (await down.first().getAttribute('aria-label'))!.replace(' to Team 2', '');
  await down.first().click();
  await tap(page, 'Save');
  await tap(page, 'Select New Batsman');
  await expect(page.getByRole('radiogroup')).toContainText(name);
});
