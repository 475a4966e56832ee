/*
 * The first test replaces the service's chart data with a made-up match whose figures are easy to
 * check, then taps the charts and compares the tips with those figures. Its data is built once, in
 * two shapes: flat lists with a prefix for each side, and a list of overs with running totals. The
 * second test signs in and checks the table of par scores for the live match.
 */
import { expect, type Page, test } from './league.ts';
import { signIn } from './steps.ts';

/** A team with these runs in its overs, and the wickets of the ninth over. */
function team(name: string, total: string, runs: number[], ...wickets: string[]) {
  let totalRuns = 0;
  // The lists begin with an extra 0 so that an index equals the number of the over. This one is
  // zero except at index 9.
  const ninth = (value: number) => [0, ...runs].map((_, over) => (over === 9 ? value : 0));
  // There are nine slots whatever the number of wickets. With two wickets the other seven stay
  // undefined and become rows of zeros and empty objects.
  const slots = Array.from({ length: 9 }, (_, slot) => wickets[slot]);
  return {
    Name: name,
    TotalRuns: Number(total.split('/')[0]),
    TotalWickets: Number(total.split('/')[1]),
    RunsChartData: [0, ...runs],
    WicketsChartData: ninth(wickets.length),
    WicketRunsData: slots.map((wicket) => ninth(wicket ? runs[8]! : 0)),
    WicketTPData: slots.map((wicket) => (wicket ? { 9: wicket } : {})),
    overs: runs.map((made, over) => ({ over: over + 1, runs: made, totalRuns: (totalRuns += made) })),
  };
}

/**
 * Each list gets its side's number in front, as in "team1Name" or "team2RunsChartData", while the
 * overs are kept apart for the worm. The totals are given, not added up: the nine overs of the
 * first side make 84, not 167.
 */
const SIDES = [
  team('Harbour Hawks', '167/8', [8, 8, 8, 9, 8, 9, 9, 8, 17], 'Jo Penn b Vance', 'Al Reed lbw b Vance'),
  team('Mill Rovers', '152/9', [10, 4, 6, 0, 12, 7, 9, 11, 3, 5, 8]),
].map(({ overs, ...lists }, index) => ({
  overs,
  lists: Object.fromEntries(Object.entries(lists).map(([name, list]) => [`team${index + 1}${name}`, list])),
}));

const types = { singles: 52, doubles: 20, threes: 3, fours: 60, fives: 0, sixers: 18, extras: 14 };
/**
 * The two players made 34 + 28 = 62, while the stand is worth 65. The chart shows the 65, the
 * details opened by a tap show the 62.
 */
const partnership = {
  ...{ player1Name: 'Tom Barker', player1Runs: 34, player1Balls: 21 },
  ...{ player2Name: 'Ravi Nair', player2Runs: 28, player2Balls: 19, total: 65 },
};
const CHARTS = {
  ...SIDES[0]!.lists,
  ...SIDES[1]!.lists,
  oversChartData: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11],
  overAndWorm: { team1: SIDES[0]!.overs, team2: SIDES[1]!.overs },
  typeOfRuns: { team1: types, team2: { ...types, singles: 37 } },
  extras: { team1: { byes: 0, lbyes: 3, wides: 11, noballs: 0 }, team2: { byes: 1, lbyes: 0, wides: 12, noballs: 1 } },
  partnershipResponse: {
    ...{ team1Name: 'Harbour Hawks', team1Partnership: [partnership] },
    ...{ team2Name: 'Mill Rovers', team2Partnership: [] },
  },
};

async function openLiveMatch(page: Page, tab: string) {
  await page.getByRole('button', { name: /live/i }).first().click();
  await page.getByRole('tab', { name: tab, exact: true }).click();
}

test('A match can be looked at, and a tap tells its figures', async ({ page }) => {
  // The route is set before the page loads, so that no request for chart data can slip past it.
  await page.route('**/getChartsDataSets?*', (route) => route.fulfill({ json: { responseState: 1, data: CHARTS } }));
  await page.goto('/');
  await openLiveMatch(page, 'Charts');

  const card = (name: string) => page.locator('section', { has: page.getByRole('heading', { name, exact: true }) });
  const worm = card('Worm Chart');
  // The legend cuts a name after nine characters.
  await expect(worm.getByRole('listitem')).toHaveText(['Harbour H(167/8)', 'Mill Rove(152/9)']);

  // Taps the ninth of eleven overs.
  const drawing = worm.locator('canvas');
  const { width } = (await drawing.boundingBox())!;
  // The axis starts at over 0, so over 9 of 11 lies at 9 / 11, about 0.82 of the width.
  await drawing.click({ position: { x: width * 0.82, y: 100 } });
  const told = ['Over 9', 'Harbour Hawks 84', 'Jo Penn b Vance', 'Al Reed lbw b Vance', 'Mill Rovers 62'];
  await expect(worm.locator('.tip p')).toHaveText(told);
  const slider = page.getByRole('slider', { name: 'Worm Chart' });
  await expect(slider).toHaveAttribute('aria-valuetext', told.join(', '));
  await slider.press('ArrowRight');
  // The first side has no tenth over and drops out of the tip. The other goes from 62 to 62 + 5 =
  // 67.
  await expect(worm.locator('.tip p')).toHaveText(['Over 10', 'Mill Rovers 67']);
  // 0.9 of 11 overs is 9.9, nearest to over 10, which is already shown. A tap on the chosen over
  // closes the tip.
  await drawing.click({ position: { x: width * 0.9, y: 100 } });
  await expect(worm.locator('.tip')).toHaveCount(0);

  await expect(card('Type of Runs Chart').getByRole('row', { name: /^1s/ })).toHaveText(/1s\s*52\s*37/);
  // Byes and no balls are 0 and get no entry. Wides come first, although the data has them after
  // the leg byes.
  await expect(card('Harbour Hawks : Extras').getByRole('listitem')).toHaveText(['Wides(11)', 'Leg Byes(3)']);
  await card('Harbour Hawks : Extras')
    .locator('app-pie')
    .tap({ position: { x: 25, y: 45 } });
  // Leg byes are 3 of 14 extras, so the tapped point has to fall in a slice of little more than a
  // fifth of the pie.
  await expect(card('Harbour Hawks : Extras').locator('.tip')).toHaveText('Leg Byes: 3');
  const pair = card('Harbour Hawks : Partnership').getByRole('button');
  await expect(pair).toHaveText(/Tom\(34\)\s*65\s*\(28\)Ravi/);
  await pair.click();
  await expect(page.getByText('Total Runs 62')).toBeVisible();
});

test('Whoever follows a chase sees where it should stand', async ({ page }) => {
  await signIn(page, 'pia');
  await openLiveMatch(page, 'Info');
  // The "Live" tab has this button too, and is still there for a moment.
  await page.getByRole('tabpanel', { name: 'Info' }).getByRole('button', { name: 'ParScore Chart' }).click();
  // A row for each number of overs from 0 to 20, and two rows of heads.
  const rows = page.getByRole('row');
  await expect(rows).toHaveCount(23);
  // Counting starts at zero and two rows are heads, so this is the row for 0 overs.
  await expect(rows.nth(2)).toHaveText(/^\s*0\s*20\s*0/);
  // At the end of the innings the first cell has gone from 20 down to 0, and the ten others agree
  // on one score.
  await expect(rows.last().getByRole('cell')).toHaveText(['0', ...Array.from({ length: 10 }, () => '151')]);
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(rows).toHaveCount(0);
});
