/*
 * Plays whole tasks through the interface as users would: a spectator follows a match to a player,
 * an admin plans a fixture, and a scorer enters an over. What a test reads or types early on is
 * what it later expects to see on another page. The scoring test prepares its own match through
 * `ReadyMatch` and checks the outcome twice, on the screen and in `ready.balls`. Its helper
 * `bringIn` returns only once the prompt has gone, so the next step doesn't start too early.
 */
import { dayFromToday } from '../../local-league/league/dates.ts';
import { expect, type Page } from '../league.ts';
import { askNothing, ReadyMatch } from '../replay/ready-match.ts';
import { button, choose, logIn, menu, tap } from '../steps.ts';
import { test } from './web-view.ts';

test('a spectator goes from the home to the match and on to the player that he taps', async ({ page }) => {
  await page.goto('/');
  const match = page.locator('app-results-card button.match').first();
  const team = await match.locator('.name').first().textContent();
  await match.click();
  await expect(page.locator('app-scorecard-info-page')).toContainText(team!);
  await page.getByRole('tab', { name: 'Scorecard', exact: true }).click();
  const batsman = page.locator('app-player-table tbody').getByRole('button').nth(2);
  const name = (await batsman.textContent())!.trim();
  await batsman.click();
  await expect(page.locator('app-player-details-page')).toContainText(name);
});

test('an admin plans a match', async ({ page }) => {
  await logIn(page, 'asha');
  await tap(page, 'Skip');
  await menu(page, 'Schedules');
  await tap(page, 'Create Fixture');
  await choose(page, 'Team1 :', 'Mill Lane');
  await choose(page, 'Team2 :', 'Old Quarry');
  await page.getByLabel('Match Date:').fill(dayFromToday(3));
  await page.getByLabel('Time:').click();
  await tap(page, '9:05 AM');
  await tap(page, 'Save');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  const row = page.locator('app-fixture-row').filter({ hasText: '9:05 am' });
  // The `s` flag lets the dot cross line breaks between the names, and the pattern also holds the
  // teams to the order in which they were chosen.
  await expect(row).toContainText(/Mill Lane.*Old Quarry/s);
});

test('a scorer enters an over with a wicket, and goes on after the phone has dropped the app', async ({
  page,
  baseURL,
}) => {
  const ready = await ReadyMatch.create(baseURL!);
  const [[ann, bea, cat], [dan]] = ready.sides.map((side) => side.map((id) => ready.nameOf(id))) as [
    string[],
    string[],
  ];
  await logIn(page, 'sol');
  await tap(page, 'Skip');
  await askNothing(page);
  await ready.open(page);
  await bringIn(page, 'Select New Batsman', ann!);
  await bringIn(page, 'Select New Runner', bea!);
  await bringIn(page, 'Select New Bowler', dan!);

  for (const key of ['1', '4', 'Wicket']) await tap(page, key);
  await page.getByLabel('Bowled', { exact: true }).check();
  await tap(page, 'Save');
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);
  // Reloading discards what the page holds in memory, so the wicket must still be known afterwards
  // for the prompt to appear.
  await page.reload();
  await bringIn(page, 'Select New Batsman', cat!);
  for (const key of ['0', '2', '0']) await tap(page, key);
  // 1 + 4 before the wicket and 0 + 2 + 0 after it make 7 for 1, and the six balls make 1.0 of 20
  // overs.
  await expect(page.getByRole('region', { name: 'Score', exact: true })).toContainText('7/1 (1.0/20)');
  // Polling reads `ready.balls` afresh until it matches; the wicket is the third ball, with 0
  // runs.
  await expect.poll(async () => (await ready.balls).map(({ runs }) => Number(runs))).toEqual([1, 4, 0, 0, 2, 0]);
});

async function bringIn(page: Page, prompt: string, player: string): Promise<void> {
  await tap(page, prompt);
  await page.locator('ion-modal').getByText(player, { exact: true }).click();
  await tap(page, 'Save');
  await expect(button(page, prompt)).toHaveCount(0);
}
