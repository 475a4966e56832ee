/*
 * Drives the app as a scorer does and compares what the screen shows with what the phone has
 * stored and with the balls the service holds. ReadyMatch supplies the match, and begin() brings
 * in the players for the tests that need no questions about each ball. The network is cut by
 * aborting the calls to the service on the browser context, so a second tab of that context loses
 * it too. Order matters: the tests wait until a ball is sent, or until a four is stored, before
 * they cut the network or reload, because a tap alone proves neither.
 */
import { PEOPLE } from '../local-league/people.ts';
import type { LocalMatchRecord } from '../src/app/services/scoring/stored-matches.ts';
import { readDevice } from './device.ts';
import { expect, type Page, test } from './league.ts';
import { askNothing, ReadyMatch } from './replay/ready-match.ts';
import { button, menu, signIn, tap, tapTwice } from './steps.ts';

test.use({ viewport: { width: 360, height: 640 } });
/**
 * Looks for the region by its role, which skips what is hidden from screen readers. While a dialog
 * covers the page this therefore finds nothing, and one test relies on that.
 */
const score = (page: Page) => page.getByRole('region', { name: 'Score', exact: true });
/**
 * An item's text is the ball's number and its result without a gap: "0.24" is a four off ball 0.2.
 */
const thisOver = (page: Page) => page.getByRole('group', { name: 'This over' }).getByRole('listitem');

/**
 * Waits at the end until the dialog is gone, because the next tap could otherwise land in a dialog
 * that is still closing.
 */
async function choose(page: Page, prompt: string, player: string | undefined): Promise<void> {
  await tap(page, prompt);
  const dialog = page.locator('app-scoring-select-player-page');
  await dialog.getByText(player!, { exact: true }).click();
  await tap(page, 'Save');
  await expect(dialog).toHaveCount(0);
}

/** Batsmen and bowler are chosen, and the questions about a ball are off: the next tap enters a ball. */
async function begin(page: Page, address: string): Promise<ReadyMatch> {
  // The questions are turned off before the match is opened. The callers then tap a key straight
  // away, without the answer about the strike that the first test has to give.
  await signIn(page, 'sol');
  const ready = await ReadyMatch.create(address);
  const [batting, fielding] = ready.sides.map((side) => side.map((id) => ready.nameOf(id)));
  await askNothing(page);
  await ready.open(page);
  await choose(page, 'Select New Batsman', batting![0]);
  await choose(page, 'Select New Runner', batting![1]);
  // The bowler is the last of eleven on the fielding side; the batsmen are the first two of the
  // other side.
  await choose(page, 'Select New Bowler', fielding![10]);
  return ready;
}

/** Waits until the phone has stored a four: only then it is there after a new start of the app. */
const keepsFour = (page: Page, { match }: ReadyMatch) =>
  expect.poll(() => readDevice(page, `match-8936-${match.matchID}`)).toMatch(/"runs":"?4/);

/**
 * Finds the alert by its question, so that an answer cannot go to a different alert, and waits
 * until it has closed.
 */
async function answer(page: Page, question: string, word: string): Promise<void> {
  const alert = page.getByRole('alertdialog').filter({ hasText: question });
  await alert.getByRole('button', { name: word, exact: true }).click();
  await expect(alert).toHaveCount(0);
}

test('a scorer brings in the players and scores an over, and everybody sees it @phone', async ({ page, league }) => {
  await signIn(page, 'sol');
  const ready = await ReadyMatch.create(league.address);
  const [batting, fielding] = ready.sides.map((side) => side.map((id) => ready.nameOf(id)));
  const [ann, bea, cat] = batting!;
  await ready.open(page);

  await choose(page, 'Select New Batsman', ann);
  await choose(page, 'Select New Runner', bea);
  await choose(page, 'Select New Bowler', fielding![10]);
  await answer(page, `Is ${ann} on Strike?`, 'Yes');

  // The app asks where each ball went until the scorer turns that off.
  await tap(page, '1');
  await expect(page.locator('app-scoring-pitch-direction-page')).toBeVisible();
  // The phone has closed the app: after a new start the match is there, with the ball.
  await page.reload();
  // The ball was tapped while the question about its direction was still open, and it has to
  // survive the reload all the same.
  await answer(page, 'There are some unsaved balls', 'Yes');
  await expect(score(page)).toContainText('1/0 (0.1/20)');
  await tap(page, '0');
  // Cancel leaves the question but keeps the ball, so the undo that follows takes away this 0 and
  // not the single before it. The over still begins with "0.11" further down.
  await tap(page, 'Cancel');
  await tap(page, 'Undo the last ball');
  await tap(page, 'Actions');
  for (const step of ['Disable PitchMap', 'Disable Directions']) await page.getByText(step, { exact: true }).click();
  await tap(page, 'Done');

  // The four is entered with the phone on its side, so the keys must be within reach in a low
  // window too.
  await page.setViewportSize({ width: 640, height: 360 });
  await tap(page, '4');
  await page.setViewportSize({ width: 360, height: 640 });
  await tap(page, 'WD');
  await tap(page, 'WD+1');
  await tap(page, 'NB');
  // The dialog has a key with the same name as the one that opened it, hence the search inside the
  // dialog.
  await page.locator('app-scoring-extras-no-balls-page').getByRole('button', { name: 'NB', exact: true }).click();
  await tap(page, 'Wicket');
  // Neither screen readers nor the tab key reach the page under a dialog.
  await expect(score(page)).toHaveCount(0);
  await page.keyboard.press('Shift+Tab');
  // Shift+Tab would leave the dialog backwards if the focus were not held; exactly one focused
  // element has to be inside it.
  await expect(page.locator('app-scoring-wickets-page :focus')).toHaveCount(1);
  await page.getByLabel('Bowled', { exact: true }).check();
  await tap(page, 'Save');
  // Wide and no-ball do not use up a ball of the over, so both carry the number 0.3, and so does
  // the wicket that finally takes it.
  await expect(thisOver(page)).toHaveText(['0.11', '0.24', '0.3wd1', '0.3nb', '0.3W']);
  await choose(page, 'Select New Batsman', cat);
  await answer(page, `Is ${cat} on Strike?`, 'Yes');
  await tap(page, 'Extras');
  await tap(page, 'b2');
  await tap(page, '0');
  await tap(page, '0');

  // 1 + 4 + 2 for the wide with a run + 1 for the no-ball + 2 byes make 10. Six balls count: the
  // single, the four, the wicket, the byes and two dots.
  await expect(score(page)).toContainText('10/1 (1.0/20)');
  await expect(page.getByRole('button', { name: '+1 Ball' })).toBeVisible();
  await tap(page, 'Undo the last ball');
  // The undo reaches back over the end of the over: 1.0 becomes 0.5, and the runs stay because the
  // last ball was a dot.
  await expect(score(page).getByRole('status')).toHaveText('10/1 (0.5/20)');
  await tap(page, '6');
  await expect(score(page)).toContainText('16/1 (1.0/20)');
  // The six completes the over again, and the focus moves to what the scorer has to do next.
  await expect(button(page, 'Select New Bowler')).toBeFocused();
  await expect.poll(async () => (await ready.balls).some(({ runs }) => Number(runs) === 6)).toBe(true);

  await tap(page, 'Scorecard');
  await expect(page.locator('app-scorecard-info-page')).toContainText('16/1');
});

test('an hour without a network and a phone that dies cost no ball', async ({ page, league, context }) => {
  const ready = await begin(page, league.address);
  await tap(page, '1');
  await expect.poll(async () => (await ready.balls).length).toBe(1);
  // The first ball must be sent before the network goes; otherwise the count of unsent balls below
  // would be 3 and not 2.
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);

  await context.route(/\/(league|sport)\//, (route) => route.abort());
  // The double tap has to enter a single 2: the score after the reload is 1 + 2 + 4 = 7 from three
  // balls.
  await tapTwice(button(page, '2'));
  await tap(page, '4');
  await expect(thisOver(page)).toHaveText(['0.11', '0.22', '0.34']);
  // Reloading before the four is stored would test a lost tap and not a phone that dies.
  await keepsFour(page, ready);
  await page.reload();
  await expect(score(page)).toContainText('7/0 (0.3/20)');

  await page.goto('/local-storage');
  await expect(page.getByText('3 balls, 2 not sent')).toBeVisible();
  await context.unroute(/\/(league|sport)\//);
  await ready.open(page);
  // "Back" closes the question without an answer.
  await expect(page.getByRole('alertdialog')).toContainText('There are some unsaved balls');
  await page.goBack();
  // The balls are sent although the question got no answer, in the order they were bowled and none
  // of them twice.
  await expect.poll(async () => (await ready.balls).map(({ runs }) => Number(runs))).toEqual([1, 2, 4]);
});

test('a match that was scored without a network is sent by hand as soon as there is one', async ({
  page,
  league,
  context,
}) => {
  const ready = await begin(page, league.address);
  await context.route(/\/(league|sport)\//, (route) => route.abort());
  await tap(page, '4');
  await keepsFour(page, ready);
  await menu(page, 'Live Scoring');
  await expect(page.getByText('One ball is only on this phone').first()).toBeVisible();
  await page.goto('/local-storage');
  await page.getByRole('button', { name: '1 ball, 1 not sent' }).click();
  await tap(page, 'Upload');
  // The upload fails while the network is cut, and the ball must stay on the phone for the next
  // attempt.
  await answer(page, 'Match Data Not Uploaded! Please Try Again!', 'Ok');
  await context.unroute(/\/(league|sport)\//);

  // Meanwhile another phone has gone on with the match.
  const stored = await readDevice(page, `match-8936-${ready.match.matchID}`);
  const [four] = (JSON.parse(stored!) as LocalMatchRecord).balls;
  // Sends the same four under another clientId, so that the service holds it as a ball of its own
  // beside the one on this phone.
  await ready.add([{ ...four!, clientId: four!.clientId + 500 }]);
  await tap(page, 'Upload');
  await answer(page, 'they count twice', 'Cancel');
  // Cancel at the warning must leave the ball unsent and still available for upload.
  await expect(page.getByText('1 of 1 balls not sent')).toBeVisible();
  await tap(page, 'Upload');
  await answer(page, 'they count twice', 'Upload');
  await answer(page, '1 Ball(s) Saved.', 'Ok');
  // One four came from the other phone and one from this upload. No polling is needed, as the
  // alert has already reported the ball as saved.
  expect((await ready.balls).map(({ runs }) => Number(runs))).toEqual([4, 4]);
});

test('a scorer who goes on in a second tab finds each ball when he comes back to the first one', async ({
  page,
  league,
  context,
}) => {
  const ready = await begin(page, league.address);
  await tap(page, '1');
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);
  // A page of the same context shares its storage with the first one, as two tabs of one browser
  // do.
  const second = await context.newPage();
  await ready.open(second);
  await expect(thisOver(second)).toHaveText(['0.11']);
  await context.route(/\/(league|sport)\//, (route) => route.abort());
  await tap(second, '4');
  // Without a network the first tab can learn of this four only from the phone's storage, so it
  // has to be there before that tab gets the focus.
  await keepsFour(second, ready);

  await page.evaluate(() => dispatchEvent(new Event('focus')));
  await expect(thisOver(page)).toHaveText(['0.11', '0.24']);
  await tap(page, '2');
  await context.unroute(/\/(league|sport)\//);
  // The 4 from the second tab keeps its place between the two balls of the first tab.
  await expect.poll(async () => (await ready.balls).map(({ runs }) => Number(runs))).toEqual([1, 4, 2]);
});

test('a session that ends in mid-over is opened again beside the match, and no ball is missing', async ({
  page,
  league,
}) => {
  const ready = await begin(page, league.address);
  const refuse = '**/saveBallsDataPhone.do*';
  // Just the call that saves balls is refused, and with an answer in JSON: the network is fine,
  // but the service says no.
  await page.route(refuse, (route) => route.fulfill({ json: { errorMessage: 'There is no such match.' } }));
  await tap(page, '2');
  await answer(page, 'There is no such match.', 'Ok');
  // The next refusal in this over is silent, but a tap always gets an answer.
  await tap(page, '0');
  // The key counts what is waiting: the refused 2 and the 0 after it.
  await tap(page, /^2\sto send$/);
  await answer(page, 'There is no such match.', 'Ok');
  await page.unroute(refuse);
  // The same call now fails because of the token, which has to lead to the login and not to the
  // plain message.
  await page.route(refuse, (route) => route.fulfill({ json: { errorMessage: 'Invalid token' } }));
  await tap(page, '1');
  await answer(page, 'Your Session expired!', 'Login');
  await page.unroute(refuse);

  const { user, password } = PEOPLE.find(({ role }) => role === 'scorer')!;
  await page.getByPlaceholder('Username').fill(user.userName);
  await page.getByPlaceholder('Password').fill(password);
  await tap(page, 'LOGIN');
  // The match is not opened again here: after the login the keys must be back, with the three
  // unsent balls kept.
  await tap(page, '4');
  await expect.poll(async () => (await ready.balls).map(({ runs }) => Number(runs))).toEqual([2, 0, 1, 4]);
});

test('a chase that ends level is decided by the scorer, until a corrected ball decides it', async ({
  page,
  otherPage,
  league,
  context,
}) => {
  await signIn(page, 'sol');
  const ready = await ReadyMatch.create(league.address, { overs: 1, guestsBat: true });
  const [one, two] = ready.sides.map((side) => side.map((id) => ready.nameOf(id))) as [string[], string[]];
  await askNothing(page);
  await ready.open(page);
  // Takes the balls as a string and taps one key for each character, so this suits only results
  // with a key of one character.
  const innings = async (batting: string[], fielding: string[], balls: string) => {
    await choose(page, 'Select New Batsman', batting[0]);
    await choose(page, 'Select New Runner', batting[1]);
    await choose(page, 'Select New Bowler', fielding[10]);
    for (const ball of balls) await tap(page, ball);
  };
  // 4 + 1 + 0 + 0 + 1 + 0 = 6, so the other side needs 7 to win.
  await innings(one, two, '410010');
  await tap(page, 'Start Second Innings');
  await innings(two, one, '400');
  await expect(page.getByText('3 more runs in 3 balls (0.3 ov)')).toBeVisible();

  await context.route(/\/(league|sport)\//, (route) => route.abort());
  // The chase stands at 4 after three balls; 1 + 0 + 1 brings it to 6, level with the first
  // innings.
  for (const ball of '101') await tap(page, ball);
  await expect(page.getByRole('button', { name: 'Super Over' })).toBeVisible();
  await tap(page, 'End Match');
  await answer(page, 'There are some unsaved balls, can not end match.', 'Dismiss');
  await context.unroute(/\/(league|sport)\//);
  // The waiting balls go out by themselves once the network is back, and the match can be ended
  // only after that.
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);

  // Meanwhile somebody else has the summary open, to change something else.
  await otherPage.goto(league.address);
  await signIn(otherPage, 'asha');
  await menu(otherPage, 'Matches');
  await button(otherPage, /Mill Lane.*6\/0.*Harbour Kites.*6\/0/s).click();
  await tap(otherPage, 'Settings');
  await tap(otherPage, 'Update Match Summary');
  // The form must have loaded before the scorer ends the match, so that it holds the state without
  // a result when it is saved later.
  await expect(otherPage.getByLabel('Runs').last()).toHaveValue('6');

  await tap(page, 'End Match');
  await page.getByText('Split Points', { exact: true }).click();
  await tap(page, 'Save');
  await tap(page, 'Cancel');
  await expect(page.locator('app-scorecard-info-page')).toContainText('Match tied');

  await otherPage.getByLabel('Live Streaming Link:').fill('https://example.org/live');
  await tap(otherPage, 'Save');
  const read = otherPage.locator('app-scorecard-info-page');
  // Saving the older form may change the link but must not wipe out the tie that was decided in
  // the meantime.
  await expect(read).toContainText('Match tied');

  // The scorer notices later that the last ball was a four and not a single.
  await ready.open(page);
  await tap(page, 'Undo the last ball');
  // With a four in place of the last single the chase reaches 5 + 4 = 9, past the 7 it needed and
  // without a wicket lost.
  await tap(page, '4');
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);
  await tap(page, 'End Match');
  // No points are split this time, because the balls themselves now decide the match.
  await tap(page, 'Cancel');
  await expect(page.locator('app-scorecard-info-page')).toContainText('Harbour Kites won by 10 wickets');
  await otherPage.reload();
  await expect(read).toContainText('Harbour Kites won by 10 wickets');
});
