/*
 * Plays a coach's practice session in a real browser, first from start to scorecard and then with
 * lost replies, a dead network and a second tab. Each test signs in, begins a session with the
 * same five players and enters balls by taps. What the app did is then read in two places: the
 * visible tables and strip of balls, and the requests that the page sent. Sending runs behind the
 * taps, so most checks poll until the expected state is there.
 */
import type { PracticeBallRecord } from '../src/app/cricket/practice-balls.ts';
import { expect, type Page, type Route, test } from './league.ts';
import { answer, button, menu, signIn, tap, tapTwice } from './steps.ts';

const pick = (page: Page, name: string) => page.getByRole('radiogroup').getByText(name, { exact: true }).click();
/** A text for each player, like "Ada Quill 4 1 0 1 0". A star marks the players whose turn it is. */
const table = async (page: Page, heading: 'Batting' | 'Bowling') => {
  // An earlier screen can still be in the page behind the present one, so hidden regions with the
  // same heading are left out.
  const rows = page.getByRole('region', { name: heading }).filter({ visible: true }).locator('.row');
  // All rows are read in one go, without waiting for them: a table that isn't there yet gives an
  // empty list. Callers therefore poll until the figures are right.
  const texts = await rows.evaluateAll((all) =>
    all.map((row) => {
      // The batting figures are runs, balls, dots, shots and outs. The bowling figures are runs,
      // balls, no balls, wides and wickets.
      const isNext = row.querySelector('[aria-pressed=true]') ? '*' : '';
      return isNext + [...row.querySelectorAll('span')].map((cell) => cell.textContent.trim()).join(' ');
    }),
  );
  return texts;
};
const strip = (page: Page) => page.getByRole('list', { name: 'Last Played Balls' }).filter({ visible: true });

/** Ada and Edwin bat, Eshan and Haroon bowl: for each place the first player in the list is chosen. */
async function beginSession(page: Page, trouble?: 'reply lost'): Promise<void> {
  for (const entry of ['Menu', 'Academy', 'Practice Scoring', 'Create Session']) await tap(page, entry);
  await expect(page.getByRole('button', { name: 'Start Practice' })).toBeDisabled();
  // Eshan is ticked, unticked and ticked again, so he is the last one.
  for (const name of ['Ada', 'Eshan', 'Haroon', 'Renée', 'Edwin', 'Eshan', 'Eshan']) {
    await page.getByRole('checkbox', { name }).click();
  }
  await expect(page.getByText('Players Selected: 5')).toBeVisible();
  // The request does reach the service and is carried out there, but the app sees a failed
  // connection. So a session exists of which the app knows nothing.
  const lose = (route: Route) => route.fetch().then(() => route.abort());
  // With one use the route is gone again, so the second try below gets its reply.
  if (trouble) await page.route('**/createSession*', lose, { times: 1 });
  // A double tap starts only one session.
  await page.getByRole('button', { name: 'Start Practice' }).dblclick();
  if (trouble) {
    await answer(page, 'Ok');
    await tap(page, 'Start Practice');
  }
  // No batsman is chosen yet, so the tap must lead to the request for one and not to a ball.
  await tap(page, 'SHOT');
  await expect(page.getByText('Please Select Batsman')).toBeVisible();
  // The dialog already has a player chosen, so Save is enough. The bowler who is added last bowls
  // first: that is Haroon, and Eshan follows.
  for (const role of ['Batsman', 'Batsman', 'Bowler', 'Bowler']) {
    await tap(page, `Add ${role}`);
    await tap(page, 'Save');
  }
}

async function askNothing(page: Page, leave = 'Done'): Promise<void> {
  await tap(page, 'ACTION');
  for (const question of ['Directions', 'PitchMap', 'Shot Type', 'Runs']) {
    // A switch that is already on stays on with check(), so this can be called again for a session
    // or tab that has the setting.
    await page.getByRole('switch', { name: `Disable ${question}` }).check();
  }
  await tap(page, leave);
}

test('a coach scores a practice session with one hand', async ({ page }) => {
  const sent: PracticeBallRecord[] = [];
  const begun: unknown[] = [];
  // The listener stands before the sign-in, so that no request is missed. A record that is sent
  // again, as after a new comment, is added to the list again.
  page.on('request', (request) => {
    if (request.url().includes('/saveBallsDataPhone')) sent.push(...(request.postDataJSON() as PracticeBallRecord[]));
    if (request.url().includes('/createSession')) begun.push(request.postDataJSON());
  });
  await signIn(page, 'cody');
  await beginSession(page);
  // One entry proves that the double tap made one request. The ids stand in the order of ticking,
  // with Eshan's 602 at the end because he was ticked anew.
  expect(begun).toEqual([{ programId: 1, batchId: 11, playerIds: [601, 603, 604, 605, 602] }]);

  await tap(page, 'SHOT');
  // The app asks in this order: pitch map, shot type, runs, direction. The taps must follow it.
  await page.locator('app-pitch-drawing').click({ position: { x: 150, y: 300 } });
  await tap(page, 'Save');
  await pick(page, 'COVER DRIVE');
  await tap(page, 'Save');
  await tap(page, '4');
  await page.locator('app-ground-drawing').click({ position: { x: 60, y: 200 } });
  await tap(page, 'Save');
  const players = { batsman: 601, runner: 605, bowler: 603 };
  // The list must have exactly this one record. The bowler 603 is Haroon, who has the 4 runs in
  // the bowling table below.
  await expect.poll(() => sent).toMatchObject([{ ...players, ballType: 'shot', runs: 4, comment: 'COVER DRIVE' }]);
  expect([sent[0]!.pitchMap, sent[0]!.direction]).not.toContain('');

  // The coach cancels the ball.
  await tap(page, 'SHOT');
  await tap(page, 'Save');
  await tap(page, 'Cancel');
  await askNothing(page);
  // Two quick taps must enter one ball: the strip further down has a single 0.
  await tapTwice(button(page, 'DOT BALL'));
  await tap(page, 'WIDE');
  await tap(page, 'WICKET');
  await pick(page, 'Bowled');
  await tap(page, 'Save');
  await tap(page, 'NO BALL');
  // Ada has the 4, the dot, the wicket and the no ball, which makes 4 balls; the wide isn't
  // counted as faced. One dot, one shot and one out follow. The cancelled ball left no trace.
  await expect.poll(() => table(page, 'Batting')).toEqual(['*Ada Quill 4 4 1 1 1', 'Edwin Thackray 0 0 0 0 0']);
  // The bowlers change after every ball. Haroon had the 4, the wide and the no ball: 4 runs, 3
  // balls, 1 no ball, 1 wide. Eshan had the dot and the wicket. The extras add no runs.
  expect(await table(page, 'Bowling')).toEqual(['*Eshan Kotwal 0 2 0 0 1', 'Haroon Qureishi 4 3 1 1 0']);
  // The question was turned off before this ball, so its record has no place at all.
  expect(sent[1]!.pitchMap).toBeUndefined();

  // Two quick taps take back one ball, the no ball. Haroon's balls go from 3 to 2, and it is his
  // turn again.
  await tapTwice(button(page, 'Undo the last ball'));
  await expect.poll(() => table(page, 'Bowling')).toEqual(['Eshan Kotwal 0 2 0 0 1', '*Haroon Qureishi 4 2 0 1 0']);
  await expect(strip(page)).toHaveText(/^\s*S\s*0\s*WD\s*W\s*$/);

  // A comment belongs to the last ball, here the wicket, and a second one is put behind the first
  // with a semicolon.
  for (const comment of ['Beaten', 'Well bowled']) {
    await tap(page, 'COMMENT');
    await page.getByLabel('Comments :').fill(comment);
    await tap(page, 'Save');
  }
  // Shot, dot and wide were sent before, so index 3 is the wicket. The same clientId afterwards
  // shows that the ball was changed and no new one made.
  const { clientId } = sent[3]!;
  await expect.poll(() => sent.at(-1)).toMatchObject({ clientId, ballType: 'wicket', comment: 'Beaten;Well bowled' });

  // The scorecard has the last ball, also when it is opened at once.
  const told = page.getByRole('tabpanel', { name: 'Ball By Ball' });
  // Holds the saving back until the scorecard is on the screen. Without this the ball could be at
  // the service before the scorecard is opened, and the test would prove nothing.
  await page.route('**/saveBallsDataPhone*', async (route) => {
    await told.waitFor();
    await route.continue();
  });
  await tap(page, 'DOT BALL');
  await tap(page, 'SUMMARY');
  // Four balls were left after the undo, and the held dot is the fifth.
  await expect(told.getByRole('listitem')).toHaveCount(5);
});

test('a practice session is taken up again, gets latecomers, and comes to its end', async ({ page, context }) => {
  await signIn(page, 'cody');
  await beginSession(page, 'reply lost');
  await askNothing(page);
  await tap(page, 'SHOT');
  await tap(page, 'DOT BALL');
  await tap(page, 'WIDE');

  // A ball has this mark while it waits on the phone. The session is left once all three are sent.
  await expect(strip(page).locator('.kept')).toHaveCount(0);
  await tap(page, 'Menu');
  await tap(page, 'Practice Scoring');
  const session = page.getByRole('button', { name: /^Winter Nets/ });
  // The lost reply left one session at the service and the second try made another. The first in
  // the list is the one that was scored.
  await expect(session).toHaveCount(2);
  await session.first().dblclick({ delay: 40 });
  await tap(page, 'Continue Scoring');
  await expect.poll(() => table(page, 'Batting')).toEqual(['*Ada Quill 0 2 1 1 0', 'Edwin Thackray 0 0 0 0 0']);
  // Left by Back instead of Done, the settings must hold as well: the next tap enters the no ball
  // without a question.
  await askNothing(page, 'Back');
  await tap(page, 'NO BALL');
  await expect(strip(page).getByRole('listitem')).toHaveCount(4);
  // The first screen is still open, and has the change too.
  await tap(page, 'Back');
  // Waits until the scoring screen is really gone, so that the next step back in the history
  // starts from the list.
  await expect(strip(page)).toHaveCount(0);
  await page.goBack();
  // The no ball from the other screen raises Ada's balls from 2 to 3.
  await expect.poll(() => table(page, 'Batting')).toEqual(['*Ada Quill 0 3 1 1 0', 'Edwin Thackray 0 0 0 0 0']);
  await tap(page, 'Undo the last ball');
  await expect.poll(() => table(page, 'Batting')).toEqual(['*Ada Quill 0 2 1 1 0', 'Edwin Thackray 0 0 0 0 0']);

  // First the service fails, then the phone is turned off. The balls wait on the phone, are marked there, and are sent
  // later by themselves.
  const unsent = strip(page).locator('.kept');
  // Only the addresses of the services fail. The app's own files still load, which the reload
  // below needs.
  await page.route(/\/(league|sport)\//, (route) => route.abort());
  await tap(page, 'DOT BALL');
  await tap(page, 'DOT BALL');
  await expect(button(page, '2 to send')).toBeVisible();
  // The reload empties the page's memory, so both balls must come back from what the phone has
  // stored.
  await page.reload();
  await expect(unsent).toHaveCount(2);
  // The two unsent dots count already: balls go from 2 to 4 and dots from 1 to 3.
  await expect.poll(() => table(page, 'Batting')).toEqual(['*Ada Quill 0 4 3 1 0', 'Edwin Thackray 0 0 0 0 0']);
  await page.unroute(/\/(league|sport)\//);
  // Nothing is tapped after the route is removed, so the app must send by itself.
  await expect(unsent).toHaveCount(0);

  // The coach goes on in a second tab, without a network, and comes back to the first one.
  const second = await context.newPage();
  await second.goto('/overview');
  await menu(second, 'Academy', 'Practice Scoring');
  await second
    .getByRole('button', { name: /^Winter Nets/ })
    .first()
    .click();
  await tap(second, 'Continue Scoring');
  await askNothing(second);
  // Set on the context, the route cuts off both tabs. On the page it would hold for the first tab
  // alone.
  await context.route(/\/(league|sport)\//, (route) => route.abort());
  await tap(second, 'DOT BALL');
  await expect(strip(second).locator('.kept')).toHaveCount(1);
  // The event plays the coach's return to this tab. The ball from the second tab must then be seen
  // here as unsent.
  await page.evaluate(() => dispatchEvent(new Event('focus')));
  await expect(unsent).toHaveCount(1);
  await context.unroute(/\/(league|sport)\//);
  await expect(unsent).toHaveCount(0);
  await second.close();

  await tap(page, 'ACTION');
  await tap(page, 'Add Players');
  await page.getByRole('checkbox', { name: 'Tara Zaveri' }).click();
  await tap(page, 'Save');
  await expect(page.getByText('Players Added')).toBeVisible();
  await tap(page, 'Add Bowler');
  await pick(page, 'Tara Zaveri');
  await tap(page, 'Save');
  // A bowler who joins late gets the next ball at once, before having any figures.
  expect(await table(page, 'Bowling')).toContain('*Tara Zaveri 0 0 0 0 0');

  await tap(page, 'ACTION');
  await tap(page, 'End Session');
  await answer(page, 'Ok');
  // Of the two sessions the ended one has left the list, and the one from the lost reply remains.
  await expect(session).toHaveCount(1);
});
