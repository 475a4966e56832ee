/*
 * Checks the app that starts without a fixed club: the user has to search for one, and later
 * starts open in it. The choice is made through the search page, by the helper that both tests
 * share, and outlasts a fresh load of the address. The second test replaces the service's advert
 * replies, to control which advert is on offer at each start.
 */
import { expect, type Page, test } from './league.ts';
import { pause } from './steps.ts';

async function choose(page: Page, club: string) {
  await page.getByRole('searchbox').fill(club);
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  // The name of a result may go on after the club's, so the pattern fixes the start alone. The
  // club is used as a pattern unchanged, so it must be plain text.
  await page
    .getByRole('tabpanel', { name: 'SEARCH' })
    .getByRole('button', { name: new RegExp(`^${club}`) })
    .click();
}

test.describe('The general app', () => {
  test('starts without a club, and from then on in the one chosen', async ({ page }) => {
    await page.goto('/points-table');
    await expect(page.getByText('Please choose a league first')).toBeVisible();
    await page.getByRole('button', { name: 'League/Academy Search' }).click();
    await expect(page.getByRole('searchbox')).toBeVisible();
    await page.goto('/');
    await page.getByRole('button', { name: 'League/Academy Search' }).click();
    await choose(page, 'Larkmoor Cricket League');
    await expect(page.locator('h1', { hasText: 'Overview (Larkmoor Cricket League)' })).toBeVisible();

    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'International Cricket Scores' }).click();
    await expect(page.locator('h1', { hasText: 'Overview (International Scores)' })).toBeVisible();

    // The international scores were open last, but a new start returns to the chosen club.
    await page.goto('/');
    await expect(page.locator('h1', { hasText: 'Overview (Larkmoor Cricket League)' })).toBeVisible();
  });

  test("shows each of a club's adverts once", async ({ page }) => {
    // The route reads this at each request, so a new number changes the next reply without a new
    // route.
    let id = 1;
    await page.route('**/getAdForMobileByClub.do*', (route) =>
      route.fulfill({ json: { MOBILE_APP: { id, imageUrl: '/assets/imgs/icon.png' } } }),
    );
    const restart = async () => {
      // The wait begins before goto, or a quick reply could be missed.
      const answered = page.waitForResponse('**/getAdForMobileByClub.do*');
      await page.goto('/');
      await answered;
    };
    const advert = page.getByRole('img', { name: 'Advertisement' });

    await page.goto('/search-leagues');
    await choose(page, 'Larkmoor Cricket League');
    await expect(page).toHaveURL(/\/overview$/);
    await restart();
    await expect(advert).toBeVisible();
    await page.getByRole('button', { name: 'Skip', exact: true }).click();
    await expect(advert).toBeHidden();

    await restart();
    await expect(page.locator('h1', { hasText: 'Overview (Larkmoor Cricket League)' })).toBeVisible();
    // A hidden advert passes its check at once, even if it is about to open, so it first gets time
    // to appear.
    await pause(page, 500);
    await expect(advert).toBeHidden();
    id = 2;
    await restart();
    await expect(advert).toBeVisible();
  });
});
