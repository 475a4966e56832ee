/*
 * Follows one signed-in player through the leagues she plays in. Both tests sign in as pia and
 * alter real answers of the league server on their way to the page, so that she seems to belong to
 * a further club. The first walks through the tabs of My Games and opens clubs from it; the second
 * goes from a match of another club back to the home page and watches which requests it sends.
 */
import { ACADEMY } from '../local-league/league/clubs.ts';
import { expect, test } from './league.ts';
import { signIn, tap } from './steps.ts';

test('a player of several leagues finds all that is his under My Games', async ({ page }) => {
  await signIn(page, 'pia');
  const academy = { clubId: ACADEMY, name: 'Nets & More', logoURL: '', country: 'Ireland', isAcademy: '1' };
  await page.route('**/getPlayerClubInfoByPlayerId.do*', async (route) => {
    const response = await route.fetch();
    const { DATA } = (await response.json()) as { DATA: object[] };
    // The academy goes after the real clubs, so clubs.first() below is still an ordinary one,
    // which opens its overview rather than a list of programs.
    await route.fulfill({ json: { STATUS: 'SUCCESS', DATA: [...DATA, academy] } });
  });
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('button', { name: 'My Games', exact: true }).click();
  const clubs = page.locator('app-my-games-page .app-row');
  await expect(clubs.first()).toBeVisible();

  await page.getByRole('tab', { name: 'My Matches' }).click();
  const matches = page.locator('app-my-matches app-collapsible-card').first();
  await expect(matches.locator('app-result-row').first()).toBeVisible();
  await matches.getByRole('button').first().click();
  await page.getByRole('tab', { name: 'My Schedule' }).click();
  const fixtures = page.locator('app-my-schedule app-collapsible-card');
  await expect(fixtures.first()).toBeVisible();
  // A count of 0 would also hold before anything has loaded, so the wait for the first card has to
  // come before it.
  await expect(fixtures.first().locator('app-fixture-row')).toHaveCount(0);

  await page.getByRole('tab', { name: 'My Leagues' }).click();
  await clubs.filter({ hasText: 'Nets & More' }).click();
  await expect(page).toHaveURL(/academy-programs-list$/);
  await page.goto('/my-games');
  await clubs.first().click();
  await expect(page).toHaveURL(/overview$/);
});

test('after a match of another league, the home shows that league alone', async ({ page }) => {
  await signIn(page, 'pia');
  await page.route('**/getPlayerMatches*', async (route) => {
    const text = await (await route.fetch()).text();
    // Gives each match the club 9410, so whichever row is clicked first belongs to another league.
    await route.fulfill({ body: text.replaceAll(/"clubID":\d+/g, '"clubID":9410'), contentType: 'application/json' });
  });
  await page.getByRole('button', { name: 'More Results' }).click();
  await page.getByRole('tab', { name: 'My Games' }).click();
  await page.locator('app-my-matches app-result-row').getByRole('button').first().click();
  await expect(page).toHaveURL(/scorecard-info\?clubId=9410&/);

  const mixed: string[] = [];
  page.on('request', (request) => {
    // Series 702 together with club 9410 would be a mix of two leagues. The pattern finds it where
    // clubId comes before league in the address.
    if (/clubId=9410.*league=702/.test(request.url())) mixed.push(request.url());
  });
  const news = page.waitForRequest(/getNews.*clubId=9410/);
  await tap(page, 'Back');
  await expect(page.locator('app-scorecard-info-page')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/overview$/);
  await news;
  expect(mixed).toEqual([]);

  const again = page.waitForRequest(/getSeries.*clubId=9410/);
  await page.reload();
  await again;
});
