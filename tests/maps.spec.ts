/*
 * Checks the tabs of a match that draw its balls or sum them up. The first three tests answer the
 * app's requests in the browser with a made-up match, so the expected figures follow from the
 * balls listed in each test. The last one goes without such replies: it scores two balls through
 * the app on the local league, then looks for them in the stored match and on the scorecard's
 * wagon wheel.
 */
import { expect, type Page, test } from './league.ts';
import { ReadyMatch } from './replay/ready-match.ts';
import { signIn, tap, tapTwice } from './steps.ts';

const MATCH = {
  matchID: 9001,
  seriesType: 'Twenty20',
  isComplete: 1,
  result: 'Harbour Kites won by 2 runs',
  winner: 11,
  overs: 20,
  teamOne: 11,
  teamTwo: 12,
  teamOneName: 'Harbour Kites',
  teamTwoName: 'Mill Lane',
  teamOneCode: 'HK',
  teamTwoCode: 'ML',
  t1total: 30,
  t1wickets: 10,
  t1balls: 9,
  t2total: 28,
  t2wickets: 2,
  t2balls: 13,
};

const [ANA, BEA, CAT, DEE] = [1, 2, 3, 4];
const names = { [ANA]: 'Ana Brook', [BEA]: 'Bea Cole', [CAT]: 'Cat Dunn', [DEE]: 'Dee Ewart' };

/**
 * `over` counts from zero, so 19 is shown as Over 20. A display that isn't a number, such as 'W'
 * or an empty one, gives no runs. `more` is spread last so that it can replace any of these
 * fields.
 */
const ball = (over: number, runsDisplay: string, more: object = {}) => ({
  over,
  ball: 1,
  ballType: 'Good Ball',
  runs: Number(runsDisplay) || 0,
  runsDisplay,
  commentary: `Told of ${runsDisplay}`,
  ...more,
});

async function openTab(page: Page, name: string, reply: object) {
  // Both routes are set before the page opens, as the match button comes from the first reply. In
  // the second, `reply` is spread last, so a test's own `overMap` replaces the empty one.
  await page.route('**/getAllResults.do*', (route) => route.fulfill({ json: [MATCH] }));
  await page.route('**/getBallByBall.do*', (route) =>
    route.fulfill({ json: { matchInfo: MATCH, playersMap: names, overMap: {}, ...reply } }),
  );
  await page.goto('/');
  await page.getByRole('button', { name: /Harbour Kites.*Mill Lane/ }).click();
  await showTab(page, name);
}

const showTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

test('The maps show where the balls went, of all players or of some', async ({ page }) => {
  const far = '46;708;70-1500.00,400.00';
  await openTab(page, 'Pitch Map', {
    team2Balls: [
      ball(0, '5', { striker: ANA, bowler: CAT, pitchMap: '5-8-150;350-146;150', direction: far }),
      ball(0, '0', { striker: BEA, bowler: CAT, pitchMap: 'undefined-9-230;350-230;350', direction: '::' }),
      ball(0, '4', { striker: ANA, bowler: DEE, pitchMap: '2-undefined-200;680-146;110', direction: far }),
      ball(0, '6', { striker: String(ANA), bowler: DEE, pitchMap: '', direction: '3;639;63-1028.01,257.00' }),
      ball(0, '0', { striker: BEA, bowler: DEE, pitchMap: 'undefined-undefined-200;680-200;680' }),
    ],
  });

  // Each ball has two lines: to the place where it pitched, and to the place where it reached the batsman.
  const deliveries = page.getByRole('img', { name: 'Pitch map' }).locator('line');
  // The ball with an empty `pitchMap` isn't drawn, which leaves 4 × 2 lines.
  await expect(deliveries).toHaveCount(8);
  // Ana has 5 + 4 + 6 = 15 off three balls, one of which gives her id as text. Two of them have a
  // pitch map, hence four lines. Adding the bowler leaves one ball, although the bowler's label
  // still covers both balls bowled.
  await page.getByRole('combobox', { name: 'Batsman' }).selectOption('Ana Brook 15 (3)');
  await expect(deliveries).toHaveCount(4);
  await page.getByRole('combobox', { name: 'Bowler' }).selectOption('Cat Dunn 5 (0.2)');
  await expect(deliveries).toHaveCount(2);
  await expect(deliveries.last()).toHaveAttribute('y2', '540');

  await showTab(page, 'Shots Map');
  const shots = page.getByRole('group', { name: 'Pitch map' });
  // The players chosen before don't narrow this tab. A count stands right before its label, so
  // `11s 2s 3s` means one ball, the five. The lengths show runs per hundred balls: 5 off 2 is
  // 250.0, and 4 off 2 is 200.0.
  for (const text of ['2Dots', '11s 2s 3s', '14s & 6s', 'GOOD250.0', 'DIRECT200.0', 'YORKER0.00']) {
    await expect(shots).toContainText(text);
  }

  await showTab(page, 'Wagon Wheel');
  // Shots for five runs have no colour, so they aren't shown.
  const wheel = page.getByRole('img', { name: 'Velmora' }).locator('line');
  await expect(wheel).toHaveCount(2);
  // The numbers after the dash in `direction` are the end of the line, so the four ends at 1500.
  await expect(wheel.first()).toHaveAttribute('x2', '1500');
});

test('The highlights are the wickets, fours and sixes, over by over', async ({ page }) => {
  const comment = ball(3, 'W', { ballType: 'No Count Ball' });
  await openTab(page, 'Highlights', {
    team2Balls: [ball(19, '6'), ball(19, '1'), ball(19, '4'), ball(18, 'W'), ball(17, '4'), comment],
  });
  const overs = page.getByRole('heading', { level: 3 });
  // The 'W' in Over 4 is listed although its type is 'No Count Ball'.
  await expect(overs).toHaveText(['Over 20', 'Over 19', 'Over 18', 'Over 4']);
  await page.getByText('Fours', { exact: true }).click();
  await expect(overs).toHaveText(['Over 20', 'Over 18']);
  await expect(page.getByText('Told of 4').filter({ visible: true })).toHaveCount(2);
  await page.getByRole('button', { name: /Harbour Kites/ }).click();
  await expect(page.getByText('No Data')).toBeVisible();
});

test('Two innings stand side by side, over by over', async ({ page }) => {
  const summary = (overNumber: number, runs: number, matchTotal: number, ...balls: string[]) => ({
    overNumber,
    runs,
    balls,
    matchTotal,
    matchWickets: balls.filter((shown) => shown === 'W').length,
  });
  await openTab(page, 'Over Comparison', {
    team1Balls: [ball(1, '1'), ball(0, '1')],
    team2Balls: [ball(2, '1'), ball(1, '', { ballType: 'Auto Comment Ball' }), ball(1, '1'), ball(0, '1')],
    overMap: {
      '1-0': summary(0, 12, 12, '6', '6'),
      '1-1': summary(1, 18, 30, '6', '6', '6'),
      '2-0': summary(0, 18, 18, 'W', '6', '6', 'W', '6'),
      '2-1': summary(1, 0, 18),
      '2-2': summary(2, 10, 28, '4', '6'),
    },
  });
  const rows = page.getByRole('row');
  // The wickets are those of each summary alone, so 18/2 is followed by 18/0. The anchors let the
  // third row hold nothing but the second innings, as the first has just two overs.
  await expect(rows).toHaveText([/12\/0\s*12\s*1\s*18\s*18\/2/, /30\/0\s*18\s*2\s*0\s*18\/0/, /^\s*10\s*28\/0\s*$/]);
  await expect(rows.first().getByRole('img', { name: '2 wickets' })).toBeVisible();
});

test('A scorer marks where a ball went, and whoever watches sees it', async ({ page, baseURL }) => {
  const pitch = page.getByRole('img', { name: 'Pitch map' });
  const ground = page.getByRole('img', { name: 'Velmora' });
  // This screen is too low for the whole pitch.
  await page.setViewportSize({ width: 390, height: 600 });
  const match = await ReadyMatch.create(baseURL!);
  await signIn(page, 'sol');
  await match.open(page);
  for (const place of ['Batsman', 'Runner', 'Bowler']) {
    await tap(page, `Select New ${place}`);
    await tap(page, 'Save');
  }
  await tap(page, 'Yes');

  await tap(page, '4');
  await pitch.click({ position: { x: 150, y: 350 } });
  await pitch.click({ position: { x: 146, y: 150 } });
  await pitch.getByText('FULL').click();
  // The second half of a double tap hits the button of the next step, and must do nothing.
  await tapTwice(page.getByRole('button', { name: 'Save', exact: true }));
  await ground.click({ position: { x: 300, y: 300 } });
  await ground.click({ position: { x: 200, y: 100 } });
  await tap(page, 'Save');

  // The placement can be skipped; the ball counts all the same.
  await tap(page, '1');
  await tap(page, 'Save');
  await tap(page, 'Cancel');
  // Saving takes a moment, so the balls are read anew until they match. The clicks on the pitch
  // come back as 150;350 and 146;150, while the skipped ball has an empty map and `undefined`
  // three times.
  await expect
    .poll(async () => (await match.balls).map(({ runs, pitchMap, direction }) => [+runs, pitchMap, direction]))
    .toEqual([
      [4, '5-8-150;350-146;150', expect.stringMatching(/^2\d;3\d\d;3\d-1123\.53,5\d\d\.\d\d$/)],
      [1, '', 'undefined;undefined;undefined'],
    ]);

  await tap(page, 'Scorecard');
  await showTab(page, 'Wagon Wheel');
  // The skipped ball draws no line, and the other one ends at the x that was stored.
  await expect(ground.locator('line')).toHaveCount(1);
  await expect(ground.locator('line')).toHaveAttribute('x2', '1123.53');
});
