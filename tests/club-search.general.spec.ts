/*
 * Two tests follow a person from club to club. A visitor searches, marks a favourite, opens a
 * league and an academy, and uses the RECENT tab to move between them. A scorer who has strayed to
 * another club's matches returns to his own through the same tab, and finds his games to score
 * again.
 */
import { expect, type Page, test } from './league.ts';
import { menu, signIn, tap } from './steps.ts';

/**
 * One club can have a button in several tabs, so each search for a button is kept to one panel.
 */
const slide = (page: Page, name: string) => page.getByRole('tabpanel', { name });

async function search(page: Page, text: string) {
  const field = page.getByRole('searchbox');
  await field.clear();
  // Taps and types like a person: a field without the focus would get no letters.
  await field.tap();
  await page.keyboard.type(text);
  // The match is exact because "League/Academy Search" contains the word too.
  await slide(page, 'SEARCH').getByRole('button', { name: 'Search', exact: true }).click();
}

test.describe('The club search', () => {
  test('finds clubs, remembers them, and leads to an academy and back', async ({ page }) => {
    await page.goto('/');
    await tap(page, 'League/Academy Search');

    // The pattern stops after the "a", so it catches the request whether or not the rest of the
    // text was escaped properly.
    const asked = page.waitForRequest('**/getSearchClubLite.do?searchIndex=a*');
    await search(page, 'a&b');
    // Sent unescaped, "a&b" would be read as "a" followed by a second parameter, and this would
    // give "a".
    expect(new URL((await asked).url()).searchParams.get('searchIndex')).toBe('a&b');
    const none = page.getByText('No Leagues / Academies found !');
    await expect(none).toBeVisible();
    await page.getByRole('searchbox').clear();
    // Emptying the field is enough to remove the message; no new search is made.
    await expect(none).toBeHidden();

    await search(page, 'pell & moss');
    // Anchored at the start, the pattern passes over the heart button, whose name begins with
    // "Favourite:".
    const league = slide(page, 'SEARCH').getByRole('button', { name: /^Pell & Moss Villages League/ });
    await slide(page, 'SEARCH').getByRole('button', { name: 'Favourite: Pell & Moss' }).click();
    await league.click();
    await expect(page.locator('h1', { hasText: 'Overview (Pell & Moss Villages League)' })).toBeVisible();

    await page.getByRole('button', { name: 'Search', exact: true }).click();
    await expect(page.getByRole('tab', { name: 'RECENT', selected: true })).toBeVisible();
    const heart = slide(page, 'RECENT').getByRole('button', { name: 'Favourite: Pell & Moss' });
    await expect(heart).toHaveAttribute('aria-pressed', 'true');
    await heart.click();
    await expect(heart).toHaveAttribute('aria-pressed', 'false');
    // The reload shows that the change was stored and not just drawn. The locator is looked up
    // afresh, so it serves after the reload as well.
    await page.reload();
    await expect(heart).toHaveAttribute('aria-pressed', 'false');
    // The one favourite has been taken back, so the tab shows its hint for an empty list.
    await expect(slide(page, 'FAVORITES')).toContainText('Your favorite leagues/academies will appear here.');

    await page.getByRole('tab', { name: 'SEARCH' }).click();
    await search(page, 'academy');
    await slide(page, 'SEARCH')
      .getByRole('button', { name: /^Larkmoor Cricket Academy/ })
      .click();
    await expect(page).toHaveURL(/\/academy-details$/);
    await page.getByRole('button', { name: 'Menu' }).click();
    await expect(page.getByRole('button', { name: 'Coaches' })).toBeVisible();
    await page.getByRole('button', { name: 'League/Academy Search' }).click();
    await slide(page, 'RECENT')
      .getByRole('button', { name: /^Pell & Moss/ })
      .click();
    await expect(page.locator('h1', { hasText: 'Overview (Pell & Moss Villages League)' })).toBeVisible();

    await page.getByRole('button', { name: 'Search', exact: true }).click();
    await slide(page, 'RECENT')
      .getByRole('button', { name: /^Larkmoor Cricket Academy/ })
      .click();
    await expect(page).toHaveURL(/\/academy-details$/);
    await menu(page, 'League', /^Overview/);
    // From the academy, "League" leads to the league that was open before it.
    await expect(page.locator('h1', { hasText: 'Overview (Pell & Moss Villages League)' })).toBeVisible();
  });

  test("leads a scorer back from another club's matches to his own", async ({ page }) => {
    await signIn(page, 'sol');
    await menu(page, 'Results');
    // The filter is set in the scorer's own club and must not empty the list of the next one.
    await tap(page, 'Filter by team');
    await page.getByRole('radio', { name: 'Mill Lane' }).click();
    await tap(page, 'Done');
    await menu(page, 'International Cricket Scores');
    // The other club has no such team.
    await expect(page.locator('app-overview-page app-result-row').first()).toBeVisible();
    await menu(page, 'Live Scoring');
    // While another club is open, this tab names that club and offers the search as the way back.
    await expect(slide(page, 'My Games')).toContainText("You are viewing 'International Scores'");
    await slide(page, 'My Games').getByRole('button', { name: 'League/Academy Search' }).click();
    await slide(page, 'RECENT')
      .getByRole('button', { name: /^Larkmoor Cricket League/ })
      .click();
    await menu(page, 'Live Scoring');
    // Waits for at least one such match. There may be several, which a check for a single visible
    // button would refuse.
    await expect(slide(page, 'My Games').getByRole('button', { name: /Spring T20/ })).not.toHaveCount(0);
  });
});
