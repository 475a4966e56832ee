/*
 * Checks the tables of player statistics: their order, their derived figures and whose players
 * they show. The first two tests replace the service's records with the small lists below, so that
 * each figure can be worked out by hand. The other two use the league's own data and switch
 * between series or teams, to see that no rows of one list turn up in another.
 */
import { expect, type Page, test } from './league.ts';
import { holdBack } from './steps.ts';

/**
 * Tables of pages further down can still be in the document, so hidden rows are left out.
 */
const rows = (page: Page) => page.locator('tbody tr').filter({ visible: true });
const names = (page: Page) => rows(page).locator('th');
const head = (page: Page, name: string) => page.locator('thead').getByRole('button', { name, exact: true });
const select = (page: Page) => page.getByLabel('Select Series').filter({ visible: true });

const player = (playerID: number, firstName: string, lastName: string) => ({ playerID, firstName, lastName });
/**
 * The columns are matches, innings, not outs, runs and balls. "as const" keeps each row a tuple,
 * so that map can tell the player from the numbers. The average is runs / (innings - not outs):
 * 312 / (8 - 1) = 44.6. The strike rate is runs per 100 balls: 312 / 240 gives 130.0. The fourth
 * batter was not out in both innings, so there is nothing to divide by, and "--.--" stands for the
 * average.
 */
const BATTING = (
  [
    [player(1, 'Arjun', 'Wetherby'), 8, 8, 1, 312, 240],
    [player(2, 'Bhanu', 'Christopherson'), 8, 7, 2, 180, 171],
    [player(3, 'Dev', 'Marsh'), 7, 7, 0, 95, 100],
    [player(4, 'Callum', 'Reed'), 3, 2, 2, 45, 30],
    [player(5, 'Eli', 'Stone'), 1, 1, 1, 12, 12],
    [player(6, 'dev', 'Ott'), 2, 1, 0, 0, 3],
  ] as const
).map(([who, matches, innings, notOuts, runsScored, ballsFaced]) => ({
  ...who,
  ...{ matches, innings, notOuts, runsScored, ballsFaced },
}));
/**
 * The columns are matches, balls, runs and wickets. 121 balls are 20 overs and one ball, shown as
 * 20.1. The average is runs per wicket, 95 / 10 = 9.5, and the economy is runs per over, 95 * 6 /
 * 121 = 4.7.
 */
const BOWLING = (
  [
    [player(1, 'Arjun', 'Wetherby'), 8, 162, 140, 9],
    [player(2, 'Farid', 'Noor'), 7, 150, 100, 9],
    [player(3, 'Gus', 'Hale'), 6, 121, 95, 10],
    [player(4, 'Hari', 'Pell'), 5, 48, 60, 0],
    [player(5, 'Ivo', 'Lund'), 1, 6, 0, 0],
  ] as const
).map(([who, matches, balls, runs, wickets]) => ({ ...who, matches, balls, runs, wickets }));

test('who leads the batting: among the tabs of a series, sorted by its heads', async ({ page }) => {
  await page.route('**/getBattingRecords.do*', (route) => route.fulfill({ json: BATTING }));
  await page.goto('/series');
  await page.getByRole('button', { name: 'More Floodlit Shield' }).click();
  await page.getByRole('tab', { name: 'Batting' }).click();
  // A list of patterns demands exactly as many rows, in this order.
  await expect(rows(page)).toHaveText([
    /1\s*Arjun Wetherby\s*8\s*312\s*240\s*44.6\s*130.0/,
    /2\s*Bhanu Christopherson\s*8\s*180\s*171\s*36.0\s*105.3/,
    /3\s*Dev Marsh/,
    /4\s*Callum Reed\s*3\s*45\s*30\s*--.--\s*150.0/,
    /5\s*Eli Stone/,
    /6\s*dev Ott\s*2\s*0\s*3\s*0.00\s*0.00/,
  ]);

  // The table starts with the most runs, so the first click turns it round, from 0 up to 312. The
  // numbers in front belong to the places and are counted afresh.
  await head(page, 'Runs').click();
  await expect(names(page)).toHaveText([/1.*dev Ott/, /Eli/, /Callum/, /Dev Marsh/, /Bhanu/, /6.*Arjun/]);
  // Matches start with the highest. The two players with 8 keep the order they had before the
  // click.
  await head(page, 'Matches').click();
  await expect(names(page)).toHaveText([/Bhanu/, /Arjun/, /Dev Marsh/, /Callum/, /dev Ott/, /Eli/]);
  // Names are sorted without regard to case. Otherwise the lower-case "dev" would come after
  // "Eli".
  await head(page, 'Player').click();
  await expect(names(page)).toHaveText([/Arjun/, /Bhanu/, /Callum/, /Dev Marsh/, /dev Ott/, /Eli/]);

  await names(page).filter({ hasText: 'Eli' }).getByRole('button').click();
  await expect(page).toHaveURL(/player-details\?/);
});

test('a record begins with its best; who has no average comes last', async ({ page }) => {
  await page.route('**/getBowlingRecords.do*', (route) => route.fulfill({ json: BOWLING }));
  await page.goto('/stats');
  await page.getByRole('button', { name: 'Best bowling avg' }).click();
  // The bowler without runs or wickets leads with 0.00. The one with 60 runs and no wicket has no
  // average and comes last.
  await expect(rows(page)).toHaveText([/Ivo.*0.00/, /Gus.*20.1.*9.5/, /Farid.*11.1/, /Arjun.*15.6/, /Hari.*--.--/]);
  await expect(names(page).first().locator('app-picture')).toBeVisible();
  await head(page, 'Matches').click();
  await expect(names(page)).toHaveText([/Arjun/, /Farid/, /Gus/, /Hari/, /Ivo/]);

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Best Economy' }).click();
  // Economy needs no wickets, so the bowler without an average has a figure here: 60 runs in 8
  // overs are 7.5.
  await expect(rows(page)).toHaveText([/Ivo.*0.00/, /Farid.*4.0/, /Gus.*4.7/, /Arjun.*5.2/, /Hari.*7.5/]);
});

test('no series shows the players of another, however slow the network', async ({ page }) => {
  await page.goto('/stats');
  await select(page).selectOption('Floodlit Shield');
  await page.getByRole('button', { name: 'Most runs' }).click();
  await expect(rows(page)).toHaveCount(75);

  // This must come before the selection, since requests already sent are neither held nor waited
  // for.
  const letThrough = await holdBack(page, '705');
  await select(page).selectOption('One Day Plate');
  // The old rows have to go at once, while the reply for the new series is still on its way.
  await expect(rows(page)).toHaveCount(0);
  await select(page).selectOption('Winter Sixes');
  await expect(page.getByText('No Data')).toBeVisible();
  // Returns once the late reply has reached the page, so the checks below would see its rows or an
  // error caused by it.
  await letThrough();
  await expect(rows(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('a team has its own players in its tabs, and leaves the lists of others alone', async ({ page }) => {
  await page.goto('/teams');
  await page.getByRole('button', { name: /Mill Lane/ }).click();
  await page.getByRole('tab', { name: 'Fielding' }).click();
  await expect(names(page).filter({ hasText: 'Callum Stanyon' })).toBeVisible();
  // The line above has waited for a player of the team. Without that, a table still empty would
  // pass.
  await expect(rows(page)).not.toHaveCount(92);

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('button', { name: 'Player Rankings', exact: true }).click();
  await expect(names(page).filter({ hasText: 'Danyal Farooqui' })).toBeVisible();
});
