/*
 * Checks what the app shows of practice sessions that are already scored. The first test creates a
 * team's session by taps, posts six made-up balls directly to the service and compares each tab of
 * the scorecard with them. The ids of players and session come from the page's own request and its
 * reply, so the session must be created before the balls are posted. The second test goes through
 * the list of an academy's sessions and opens one without a network.
 */
import { expect, type Page, test } from './league.ts';
import { openPage, signIn } from './steps.ts';

const slide = (page: Page, name: string) => page.getByRole('tabpanel', { name, exact: true });
const show = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

test('a team goes to the nets, and its scorecard tells each ball, the figures and where the balls went', async ({
  page,
}) => {
  await signIn(page, 'sol');
  await page.goto('/practice-session');
  await page.getByRole('button', { name: /^Mill Lane/ }).click();
  const start = page.getByRole('button', { name: 'Start Practice' });
  await start.click();
  // Here the button can be pressed without a player, and a message answers.
  await expect(page.getByText('Please select at least one player to continue')).toBeVisible();
  const players = page.getByRole('group', { name: 'Players' }).getByRole('checkbox');
  // Reading the texts doesn't wait for the list, so the fourth player must be seen first.
  await expect(players.nth(3)).toBeVisible();
  const names = (await players.allInnerTexts()).slice(0, 4).map((name) => name.trim());
  for (const place of [0, 1, 2, 3]) await players.nth(place).click();
  // The waiting begins before the tap, or a quick request could pass unnoticed.
  const asked = page.waitForRequest('**/createSession*');
  await start.click();
  const request = await asked;
  const { playerIds } = request.postDataJSON() as { playerIds: number[] };
  const { data: sessionId } = (await (await request.response())!.json()) as { data: number };
  await expect(page).toHaveURL(/practice-scoring$/);

  // The players were ticked from the top, so these ids belong to names[0] to names[3] in the same
  // order.
  const [ana, bea, cat, dee] = playerIds;
  // Two numbers are found again on the maps: 150.5 as the cx of a circle, and 1560.25 as the x2 of
  // a line.
  const placed = { pitchMap: '5-8-150.5;340.2-148;190', direction: '46;799;79-1560.25,330.50' };
  // The balls cover each kind once, with a comment that looks like markup and a shot of minus one
  // run. An empty direction and a missing one both occur.
  const balls = [
    { batsman: ana, bowler: cat, ballType: 'shot', runs: 4, comment: 'COVER DRIVE;<i>Lovely</i>', ...placed },
    { batsman: ana, bowler: cat, ballType: 'wicket', outMethod: 'b', ...placed, direction: '' },
    { batsman: bea, bowler: dee, ballType: 'dot', ...placed },
    { batsman: bea, bowler: dee, ballType: 'wide', ...placed, direction: '' },
    { batsman: bea, bowler: cat, ballType: 'noBall' },
    { batsman: bea, bowler: dee, ballType: 'shot', runs: -1 },
  ].map((ball, index) => ({ runs: 0, comment: '', ...ball, clientId: index + 1 }));
  // The page's own keys are used again, so the post comes from the same signed-in user, with the
  // session added.
  const keys = new URL(request.url()).searchParams;
  keys.set('sessionId', String(sessionId));
  await page.request.post(`/league/saveBallsDataPhone.do?${keys}`, { data: balls });

  // The script runs at the next load of a page, so it must be set before the scorecard is opened.
  // It puts the shared message into the title, where the test can read it.
  await page.addInitScript(() => {
    navigator.share = (message) => Promise.resolve(void (document.title = JSON.stringify(message)));
  });
  await openPage(page, 'PracticeSessionScorecardPage', { sessionData: { sessionId } });
  const told = slide(page, 'Ball By Ball');
  // Six entries must appear in this order. The tags of the comment must be seen as plain text.
  await expect(told.getByRole('listitem')).toHaveText([
    /^4.* 4 runs, cover drive. <i>Lovely<\/i>$/,
    /^W.* OUT, bowled$/,
    /^0.* no runs/,
    /^WD.* wide/,
    /^NB.* no ball/,
    /^S.* -1 runs/,
  ]);
  // The second player faced four of the six balls. That two remain shows that the tap takes this
  // player's balls out of the list.
  await told.getByRole('button', { name: names[1] }).click();
  await expect(told.getByRole('listitem')).toHaveCount(2);

  await show(page, 'Summary');
  const figures = (name: string) => slide(page, 'Summary').getByRole('row', { name }).getByRole('cell');
  // Ana's shot and wicket make 4 runs from 2 balls, with no dot, 1 shot and 1 out.
  await expect(figures(names[0]!)).toHaveText(['4', '2', '0', '1', '1']);
  // Bea's wide isn't counted as a ball faced: the dot, the no ball and the shot make 3.
  await expect(figures(names[1]!)).toHaveText(['-1', '3', '1', '1', '0']);
  // Cat bowled the 4, the wicket and the no ball: 4 runs, 3 balls, 1 no ball, no wide, 1 wicket.
  // For a bowler the wide does count as a ball, as Dee's 3 below show.
  await expect(figures(names[2]!)).toHaveText(['4', '3', '1', '0', '1']);
  await expect(figures(names[3]!)).toHaveText(['-1', '3', '0', '1', '0']);
  await show(page, 'Info');
  await expect(slide(page, 'Info').getByText('Mill Lane')).toBeVisible();

  // A player who is chosen on one map is chosen on the others too.
  await show(page, 'Pitch Map');
  const pitched = slide(page, 'Pitch Map');
  const wheel = slide(page, 'Wagon Wheel');
  // The first four balls have a place on the pitch. The lines of the wheel need a direction, which
  // only the 4 and the dot have.
  await expect(pitched.locator('.ball')).toHaveCount(4);
  await expect(wheel.locator('.shots line')).toHaveCount(2);
  await pitched.getByLabel('Bowler').selectOption({ label: names[3]! });
  // Dee's dot and wide are left. Her last ball has no place on the pitch.
  await expect(pitched.locator('.ball')).toHaveCount(2);
  await show(page, 'Shots Map');
  const shots = slide(page, 'Shots Map');
  // The choice of Dee holds here too. Exactly one circle may match, her dot ball, though the wide
  // has the same place.
  await expect(shots.locator('circle[cx="150.5"]')).toHaveClass(['dot']);
  await shots.getByLabel('Batsman').selectOption({ label: names[0]! });
  await show(page, 'Wagon Wheel');
  // Ana faced no ball from Dee, so both choices together leave nothing.
  await expect(wheel.locator('.shots line')).toHaveCount(0);
  await wheel.getByLabel('Bowler').selectOption('ALL');
  // With all bowlers again, Ana's 4 has the one line; her wicket has no direction.
  await expect(wheel.locator('.shots line')).toHaveAttribute('x2', '1560.25');

  await page.getByRole('button', { name: 'Share' }).click();
  await expect(page).toHaveTitle(/"title":"Match Scorecard"/);
  await expect(page).toHaveTitle(new RegExp(`academy/viewScorecard\\.do\\?&sessionId=${sessionId}&clubId=8936"`));
});

test('an academy’s sessions stand under their programs, and come when the network is back', async ({ page }) => {
  await page.goto('/practice-sessions-list');
  const sessions = page.locator('app-session-list').getByRole('button');
  await expect(sessions.first()).toContainText('Winter Nets');
  // A program without sessions must say so and not keep the list of the one before.
  await page.getByLabel('Select Program').selectOption('First Bat');
  await expect(page.getByText('No Data')).toBeVisible();
  await page.getByLabel('Select Program').selectOption('Spin Lab');
  await sessions.first().click();
  await expect(page.getByRole('heading', { name: 'Spin Lab' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Batting Data' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();

  // The network goes before the scorecard is opened, so its data can't be loaded.
  await page.context().setOffline(true);
  await sessions.nth(1).click();
  await expect(slide(page, 'Ball By Ball')).toContainText('No Network Connection');
  await page.context().setOffline(false);
  // No tap comes in between: the scorecard must load by itself once the network is back.
  await expect(page.getByRole('heading', { name: 'Batting Data' })).toBeVisible();
});
