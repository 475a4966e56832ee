/*
 * Drives the app through the tabs of a finished match: the overs of a chosen bowler, the choice of
 * the player of the match, and the upload and deletion of pictures and videos. Each test puts one
 * match into the results with openMatch and then works inside the panel that openTab returns. The
 * first test also makes up the ball-by-ball reply, while the others change something and look for
 * the change in the same test. Signing in comes before openMatch, which loads the app anew and
 * leads from the results to the match.
 */
import { expect, type Page, test } from './league.ts';
import { answer, signIn } from './steps.ts';

/** Opens one of the league's finished matches from the club's results. */
async function openMatch(page: Page, matchID: number) {
  const teams = { teamOne: 1, teamTwo: 2, teamOneName: 'Home', teamTwoName: 'Away' };
  const match = { matchID, seriesType: 'Twenty20', isComplete: 1, ...teams };
  // Puts this one match in place of the results, so the button pressed below is found by its two
  // team names. The route stays on the page; a second call adds a newer one, which Playwright asks
  // first.
  await page.route('**/getAllResults.do*', (route) => route.fulfill({ json: [match] }));
  await page.goto('/');
  await page.getByRole('button', { name: /Home.*Away/ }).click();
}

/**
 * The panel comes back as a locator, which is looked up afresh at each use, so it still works
 * after openMatch has loaded the app again.
 */
async function openTab(page: Page, name: string) {
  await page.getByRole('tab', { name, exact: true }).click();
  return page.getByRole('tabpanel', { name, exact: true });
}

/** Every file chooser gets this file. */
function give(page: Page, name: string, mimeType: string, buffer: Buffer) {
  // The handler stays on the page and must be set before the click that opens a chooser.
  page.on('filechooser', (chooser) => void chooser.setFiles({ name, mimeType, buffer }));
}

test('the overs of one bowler, with his figures', async ({ page }) => {
  // Overs count from 0 here, so over 2 appears as "Over 3".
  const ball = (over: number, bowler: number, runsDisplay: string, ballType = 'Good Ball') => {
    return { over, ball: 1, bowler, runs: 0, runsDisplay, ballType };
  };
  // Both bowlers get equal maidens, runs and wickets, so only the balls tell their figures apart:
  // 26 balls are 4 overs and 2 balls, shown as "4.2".
  const over = (overNumber: number, bowler1: number, bowler1Balls: number) => {
    const bowling = { bowler1, bowler1Balls, bowler1maidens: 1, bowler1Runs: 25, bowler1Wickets: 2 };
    return { overNumber, runs: 4, matchTotal: 30 + overNumber, matchWickets: 2, ...bowling };
  };
  // The balls stand newest first. The automatic comment in over 2 names bowler 8, although overMap
  // gives that over to bowler 7, so it must not bring "Over 3" into the list of bowler 8.
  const reply = {
    matchInfo: { seriesType: 'Twenty20', isComplete: 1, teamTwoName: 'Mill Lane', t2total: 32, t2balls: 18 },
    team2Balls: [
      ball(2, 8, '', 'Auto Comment Ball'),
      ball(2, 7, 'W', 'No Count Ball'),
      ball(1, 8, '4'),
      ball(0, 7, '0'),
    ],
    overMap: { '2-2': over(2, 7, 12), '2-1': over(1, 8, 26), '2-0': over(0, 7, 6) },
    playersMap: { 7: 'Ana Brook', 8: 'Bea Cole' },
  };
  await page.route('**/getBallByBall.do*', (route) => route.fulfill({ json: reply }));
  await openMatch(page, 9001);
  const overs = await openTab(page, 'Overs');
  await expect(overs.getByText(/^Over \d$/)).toHaveText(['Over 3', 'Over 2', 'Over 1']);
  await expect(overs.getByRole('img', { name: 'Wicket' })).toBeVisible();

  const choose = (bowler: string) => overs.getByLabel('Select Bowler').selectOption(bowler);
  await choose('Bea Cole');
  await expect(overs.getByText('4.2-1-25-2')).toBeVisible();
  await expect(overs.getByText(/^Over \d$/)).toHaveText(['Over 2']);
  await choose('Ana Brook');
  // Bowler 7 has 6 balls after over 0 and 12 after over 2, and the later count holds: 2 overs.
  // Without "exact", the text "4.2-1-25-2" of the bowler before would match as well.
  await expect(overs.getByText('2-1-25-2', { exact: true })).toBeVisible();
  await expect(overs.getByText(/^Over \d$/)).toHaveText(['Over 3', 'Over 1']);
});

test('the admin chooses another player of the match', async ({ page }) => {
  await signIn(page, 'asha');
  await openMatch(page, 170202);
  const live = await openTab(page, 'Live');
  await live.getByRole('button', { name: 'Edit' }).click();

  const candidates = page.getByRole('radio');
  await expect(candidates).toHaveCount(3);
  await expect(candidates.first()).toBeChecked();
  const others = page.getByRole('checkbox', { name: 'Others' });
  await others.click();
  await expect(candidates.nth(4)).toBeAttached();
  // The names are read while all candidates are unfolded, so that names[4] belongs to the radio
  // clicked next.
  const names = await page.getByRole('radiogroup').locator('.name').allTextContents();
  await candidates.nth(4).click();
  // Folding the list hides the fifth candidate again, and the choice must survive that until it is
  // saved.
  await others.click();
  await expect(candidates).toHaveCount(3);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(live.getByRole('button', { name: names[4] }).last()).toContainText('Runs Scored');
  // Opening the choice again doesn't change it.
  await live.getByRole('button', { name: 'Edit' }).click();
  await expect(page.getByRole('radio', { name: names[4] })).toBeChecked();
  await page.getByRole('button', { name: 'Cancel' }).click();

  const mvp = await openTab(page, 'MVP');
  // The array fixes number and order: five rows, in the same order as the candidates, whoever was
  // chosen.
  await expect(mvp.getByRole('rowheader')).toHaveText(names.slice(0, 5));
});

test('a picture of a ball stands in the gallery and with its ball, until it is deleted @phone', async ({ page }) => {
  await signIn(page, 'asha');
  await openMatch(page, 170203);
  const gallery = await openTab(page, 'Gallery');
  give(page, 'cut.png', 'image/png', await page.screenshot());
  await gallery.getByRole('button', { name: 'Add Photos' }).click();
  await page.getByRole('button', { name: 'Gallery', exact: true }).click();
  await page.getByRole('button', { name: 'Use picture' }).click();
  await page.getByPlaceholder('Title').fill('Late cut past gully!');
  await page.getByRole('button', { name: 'Save' }).click();
  // "Back" asks before the picture is lost.
  await expect(page.getByLabel('Over Number:')).toBeVisible();
  await page.goBack();
  await answer(page, 'Keep');
  await page.getByLabel('Over Number:').fill('0');
  await page.getByLabel('Ball Number:').fill('3');
  // Waiting starts before the click, or the request could be gone before anybody listens. Over 0
  // is a real over and must be sent like any other number.
  const sent = page.waitForRequest(/saveImage.*ballNum=3&overNum=0/);
  await page.getByRole('button', { name: 'Next' }).click();
  await sent;
  await expect(page.getByText('Photo Uploaded')).toBeVisible();
  const picture = gallery.getByRole('button', { name: 'Late cut past gully! ... Over: 0, Ball: 3' });
  await expect(picture).toBeVisible();

  // Loading the app again shows that the picture comes with the match and not from what the upload
  // left on the page.
  await openMatch(page, 170203);
  const live = await openTab(page, 'Live');
  await live.getByRole('button', { expanded: false }).first().click();
  await expect(live.getByRole('img', { name: 'Picture of ball 0.3' })).toHaveCount(1);

  await openTab(page, 'Gallery');
  // This button shows that the session was renewed. Only then may the picture be deleted.
  await expect(gallery.getByRole('button', { name: 'Add Photos' })).toBeVisible();
  await picture.click();
  await gallery.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('Image Deleted')).toBeVisible();
  // An empty gallery also means that this match had no picture besides the one added here.
  await expect(gallery.getByText('No Data')).toBeVisible();
});

test('a video that did not get through is sent again, and only its uploader can delete it @phone', async ({ page }) => {
  await signIn(page, 'pia');
  await openMatch(page, 170204);
  const gallery = await openTab(page, 'Gallery');
  give(page, 'six.mp4', 'video/mp4', Buffer.from('\0\0\0\x18ftypmp42\0\0\0\0mp42isom', 'latin1'));
  await gallery.getByRole('button', { name: 'Add Video' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  // Fails the first upload alone; "times: 1" removes the route after one use, so "Try again" gets
  // through. It has to be in place before the chooser opens, because picking the file starts the
  // upload.
  await page.route('**/saveVideo?*', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'Gallery', exact: true }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Video Saved Succesfully')).toBeVisible();
  const remove = gallery.getByRole('button', { name: 'Delete video' });
  await expect(remove.first()).toBeVisible();

  await signIn(page, 'sol');
  await openMatch(page, 170204);
  await openTab(page, 'Gallery');
  // A button that has not loaded yet counts as hidden too. Seeing a video first makes the next
  // check mean something.
  await expect(gallery.getByLabel('Video', { exact: true }).first()).toBeVisible();
  await expect(remove).toBeHidden();
});
