/*
 * Checks the pages of series and teams, above all that nothing of one page shows up in another
 * when they lie over each other, change quickly or close. Some tests replace answers of the
 * service with their own, to get known numbers or a list that shrinks; others read the data of the
 * local league. Pages underneath stay in the document, so the locators here often ask for what is
 * visible or take the last match, which is the page on top.
 */
import { expect, type Page, test } from './league.ts';
import { answer, holdBack, menu, pause, signIn, swipe, tap } from './steps.ts';

const alert = (page: Page) => page.getByRole('alertdialog');
/**
 * Several open pages can each have this field; the filter leaves those that can be seen.
 */
const select = (page: Page) => page.getByLabel('Select Series').filter({ visible: true });
/** Two quick taps count as one. */
const back = async (page: Page) => {
  await page.getByRole('button', { name: 'Back' }).last().click();
  // The pause makes the next call count as a tap of its own when two follow each other.
  await pause(page, 500);
};

test.describe('Series', () => {
  test('open from their list, and tell what they come to', async ({ page }) => {
    // The tiles below are worked out from these totals. Fours and sixes give 684 × 4 + 171 × 6 =
    // 3762 runs, which is 45.52 % of 8265.
    const data = {
      ...{ players: 104, teams: 8, matches: 29, balls: 6612, runs: 8265, wickets: 348, fours: 684, sixers: 171 },
      ...{ wides: 451, noBalls: 62, centuries: 3, halfCenturies: 24, fourWickets: 5, fiveWickets: 1 },
      ...{ catches: 200, runOuts: 20, maidens: 31, ducks: 40 },
    };
    await page.route('**/app/series/numbers*', (route) => route.fulfill({ json: { responseState: 1, data } }));
    await page.goto('/');
    await menu(page, 'Series List');
    await page.getByRole('button', { name: 'More Floodlit Shield' }).click();
    await expect(page.getByRole('heading', { name: 'Floodlit Shield', level: 1 })).toBeVisible();
    // A list of texts has to match in number and order, so an extra tab fails the test as well.
    await expect(page.getByRole('tab')).toHaveText([
      ...['Info', 'Results', 'Schedule', 'Points Table', 'Teams'],
      ...['Batting', 'Bowling', 'Fielding', 'Player Rankings'],
    ]);
    // More of the sums: 8265 runs from 6612 balls are a strike rate of 125.0 and 7.5 an over; 451
    // + 62 extras are 6.21 % of the runs; 6612 balls for 855 boundaries make one in 7.73. The 50+
    // tile counts the 24 half-centuries without the 3 centuries: 29 / 24 = 1.21.
    await expect(page.locator('p.tile')).toHaveText([
      ...[/45.52\s*% Runs in 4\/6/, /125.0\s*Batting Strike Rate/, /6.21\s*% Runs in extras/, /3762\s*Runs in 4\/6/],
      ...[/Every\s*9.67\s*match\s*100\+ Scores/, /Every\s*1.21\s*match\s*50\+ Scores/, /13.0\s*Avg players per team/],
      ...[/Every\s*07.73\s*ball\s*for 4\/6/, /07.5\s*Bowling Economy/, /Every\s*19.0\s*ball\s*for wicket/],
      /23.75\s*Avg Partnership/,
    ]);

    await page.getByRole('tab', { name: 'Points Table' }).click();
    await expect(page.getByRole('table', { name: 'Group B' }).getByRole('row')).toHaveCount(4);
    await select(page).selectOption('One Day Plate');
    // Choosing another series goes back to the first tab and does not keep the points table open.
    await expect(page.getByRole('tab', { selected: true })).toHaveText(['Info']);
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(['One Day Plate']);
  });

  test('stay open when a swipe closes a list inside them', async ({ page }) => {
    // Only with animations does a page move along with the finger.
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    await page.goto('/series');
    await page.getByRole('button', { name: 'More Floodlit Shield' }).click();
    await page.getByRole('button', { name: /Wickets$/ }).click();
    await expect(page.getByRole('heading', { name: 'Bowling', level: 1 })).toBeVisible();
    await swipe(page, 5, 300);
    // The swipe may close the bowling list but not the series beneath it, which has to be on its
    // first tab as before.
    await expect(page).toHaveURL(/\/series-info\?/);
    await expect(page.getByRole('tab', { selected: true })).toHaveText(['Info']);
  });

  test('ask before another tab drops a form that was opened inside them', async ({ page }) => {
    await signIn(page, 'asha');
    await page.goto('/series');
    await page.getByRole('button', { name: 'More Floodlit Shield' }).click();
    await page.getByRole('button', { name: /Wickets$/ }).click();
    await page.locator('app-bowling-page .whole-line').first().click();
    await tap(page, 'Edit');
    const lastName = page.getByLabel('Last Name');
    // Waits for the stored name, because a form that is still loading could overwrite what is
    // typed next.
    await expect(lastName).not.toHaveValue('');
    await lastName.fill('Hale');
    await page.getByRole('tab', { name: 'Results' }).click();
    await answer(page, 'Keep editing');
    // After "Keep editing" the tab must not have changed and the typed name must still be there.
    await expect(lastName).toHaveValue('Hale');
    await page.getByRole('tab', { name: 'Results' }).click();
    await answer(page, 'Discard');
    await expect(page.getByRole('tab', { selected: true })).toHaveText(['Results']);
  });

  test('never show their table under the name of another', async ({ page }) => {
    await page.goto('/points-table');
    const rows = page.getByRole('row');
    await expect(rows).toHaveCount(9);
    // Holds back the answer for the series chosen next, so that it can arrive after the choice has
    // changed again.
    const letThrough = await holdBack(page, '705');
    await select(page).selectOption('One Day Plate');
    // The old table has to go at once, while the new one is still on its way; otherwise it would
    // stand under the wrong name.
    await expect(rows).toHaveCount(0);
    await select(page).selectOption('Floodlit Shield');
    await expect(page.getByRole('table', { name: 'Group A' })).toBeVisible();
    await letThrough();
    // The late answer has now arrived, and the two groups of the series chosen last must still be
    // there.
    await expect(page.getByRole('table')).toHaveCount(2);
  });

  test('are gone once deleted, the last one too', async ({ page }) => {
    await signIn(page, 'asha');
    // The route below reads this variable at each request, so the list is empty from the deletion
    // on, after a reload too.
    let series = [{ leagueId: 702, name: 'Spring T20', seriesType: 'Twenty20' }];
    await page.route('**/getSeries.do*', (route) => route.fulfill({ json: series }));
    await page.route('**/deleteSeriesAPI.do*', (route) => {
      series = [];
      return route.fulfill({ json: { STATUS: 'SUCCESS' } });
    });
    await page.goto('/series');
    await page.getByRole('button', { name: 'Options for Spring T20' }).click();
    await page.getByRole('button', { name: 'Delete Series' }).click();
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByText('Series Deleted')).toBeVisible();
    // An empty list after the deletion is a valid answer and must not leave the old entry
    // standing.
    await expect(page.getByText('No Data')).toBeVisible();
    await page.reload();
    await expect(page.getByText('No Data')).toBeVisible();
    await expect(page.getByText('Spring T20')).toBeHidden();
  });
});

test.describe('Teams', () => {
  test('keep to themselves, however many lie over each other', async ({ page }) => {
    await signIn(page, 'asha');
    await page.goto('/teams');
    await expect(page.getByRole('button', { name: 'Create Team' })).toBeVisible();
    await page.getByRole('button', { name: /Mill Lane/ }).click();
    await page.getByRole('button', { name: 'View Details' }).click();
    // Matches the players of each open team page: two while one team lies over another, which is
    // why the opponent is looked up with last().
    const players = page.locator('app-team-players-page');
    await expect(players.getByRole('button', { name: /George Fenwick/ })).toBeVisible();

    const fixtures = page.locator('app-fixture-row').filter({ visible: true });
    await page.getByRole('tab', { name: 'Schedule' }).click();
    // Goes from the team to one of its fixtures and from there to the opponent, so that a second
    // team page lies over the first.
    await fixtures.filter({ hasText: 'Northgate Foxes' }).first().getByRole('button').first().click();
    await page.getByRole('button', { name: 'Northgate Foxes', exact: true }).click();
    await expect(players.last().getByRole('button', { name: /Lewis Netherby/ })).toBeVisible();
    await back(page);
    // Two steps back are needed, one from the opponent's page and one from the fixture.
    await back(page);
    await expect(players).toHaveCount(1);
    await expect(fixtures.first()).toBeVisible();
    // The schedule must still be that of the first team: each fixture on view has to name it.
    await expect(fixtures.filter({ hasNotText: 'Mill Lane' })).toHaveCount(0);

    await page.getByRole('tab', { name: 'Players' }).click();
    await page.getByRole('button', { name: /Keston Octave/ }).click();
    await page.getByRole('button', { name: 'Remove from Team' }).click();
    // The wait starts before the tap, since a request that goes out at once would otherwise be
    // missed. The same holds for the other two requests below.
    const removed = page.waitForRequest('**/deletePlayerFromTeamApi.do*');
    await page.getByRole('button', { name: 'Ok' }).click();
    // Although another team was opened in between, the removal has to name the team whose page is
    // on top now.
    expect((await removed).url()).toContain('teamId=102');
    await expect(page.getByText('Player Removed')).toBeVisible();
    await expect(page.getByRole('button', { name: /Keston Octave/ })).toBeHidden();

    await page.getByRole('button', { name: 'Add Player' }).click();
    await page.getByLabel('Player Name').fill('Keston');
    await page.getByRole('button', { name: 'Keston Octave' }).click();
    const added = page.waitForRequest('**/addPlayerToTeamApi.do*');
    await page.getByRole('button', { name: 'Save' }).click();
    // The player goes back by his id, and into the same team he was removed from.
    expect((await added).postDataJSON()).toMatchObject({ teamId: 102, playerIds: [10201] });
    await expect(players.getByRole('button', { name: /Keston Octave/ })).toBeVisible();

    await back(page);
    await menu(page, 'Points Table');
    await expect(page.getByRole('row')).toHaveCount(9);
    // Leaving through the menu after the player was saved must not raise a question about unsaved
    // changes.
    await expect(alert(page)).toBeHidden();

    // The team plays in other series, too, and leaves only this one.
    await page.goto('/teams');
    await page.getByRole('button', { name: /Mill Lane/ }).click();
    await page.getByRole('button', { name: 'Delete Team' }).click();
    const deleted = page.waitForRequest('**/deleteTeamApi.do*');
    await page.getByRole('button', { name: 'Ok' }).click();
    expect((await deleted).url()).toContain('leagueId=702');
  });
});
