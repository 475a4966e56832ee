/*
 * Checks a player's page: the figures worked out from his series, his password and his pictures.
 * The helpers at the top open a profile and read one tab of it, and the tests differ in who looks:
 * a visitor, the player himself or an admin. The password and the pictures go to the league
 * server, while the figures come from a made-up answer so that each sum is known.
 */
import { expect, type Page, test } from './league.ts';
import { answer, signIn } from './steps.ts';

/**
 * Panels of the same name may exist in pages that are still in the document but hidden, so the
 * visible one is picked.
 */
const slide = (page: Page, name: string) => page.getByRole('tabpanel', { name, exact: true }).filter({ visible: true });
/**
 * The cells of one row, found by its exact heading. There is one for each type of series, hence
 * the pairs of values expected below.
 */
const figure = (page: Page, tab: string, name: string) =>
  slide(page, tab)
    .getByRole('row')
    .filter({ has: page.getByRole('rowheader', { name, exact: true }) })
    .getByRole('cell');

/** Opens the first batsman in a series' table. */
async function openBestBatsman(page: Page) {
  await page.goto('/series');
  await page.getByRole('button', { name: 'More Floodlit Shield' }).click();
  await page.getByRole('tab', { name: 'Batting' }).click();
  await page.locator('tbody th button').first().click();
}

/** Opens the signed-in user's own profile from the menu, by his name there. */
async function openOwnProfile(page: Page, userName: string, name: string) {
  await signIn(page, userName);
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('button', { name: 'My player page' }).click();
  await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
}

test('what a player has done, added up and for each type of series', async ({ page }) => {
  // The load fails at first. The route set further down for the same address takes over from this
  // one, since Playwright asks the latest route first.
  await page.route('**/getPlayerNew.do*', (route) => route.abort());
  await openBestBatsman(page);
  await page.getByRole('button', { name: 'Ok', exact: true }).click();
  await page.route('**/getPlayerNew.do*', (route) =>
    route.fulfill({
      json: {
        player: { playerID: 7, firstName: 'Arjun', lastName: 'Wetherby', teamName: 'Mill Lane' },
        playerBatting: [
          { seriesType: 'Twenty20', matches: 10, innings: 8, notOuts: 8, runsScored: 300, ballsFaced: 240 },
          { seriesType: '100b', matches: 6, innings: 5, notOuts: 1, runsScored: 120, ballsFaced: 100 },
        ],
        playerBowling: [
          { seriesType: 'Twenty20', balls: 120, runs: 90, wickets: 12 },
          { seriesType: '100b', balls: 50, runs: 60, wickets: 3 },
        ],
      },
    }),
  );
  const info = slide(page, 'INFO');
  await info.getByRole('button', { name: 'Try again' }).click();
  // Both types of series are added up: 10 + 6 matches, 300 + 120 runs, 12 + 3 wickets.
  await expect(info.getByRole('button')).toHaveText([/16\s*Matches/, /420\s*Runs/, /15\s*Wickets/]);

  await info.getByRole('button', { name: 'Wickets' }).click();
  await expect(page.getByRole('tab', { name: 'BOWLING' })).toHaveAttribute('aria-selected', 'true');
  // Runs by wickets: 90 / 12 = 7.5 and 60 / 3 = 20.0.
  await expect(figure(page, 'BOWLING', 'Average')).toHaveText(['7.5', '20.0']);
  // 120 balls are 20 overs of six, so 90 / 20 = 4.5. 50 balls are 10 overs of five, so 60 / 10 =
  // 6.0; with six to the over it would be 7.2.
  await expect(figure(page, 'BOWLING', 'Eco'), 'an over of 100 balls has five').toHaveText(['4.5', '6.0']);
  await page.getByRole('tab', { name: 'BATTING' }).click();
  // The average divides by the times he was out. In 8 innings with 8 not outs that is zero, shown
  // as dashes; in the other series it is 120 / (5 - 1) = 30.0.
  await expect(figure(page, 'BATTING', 'Average')).toHaveText(['--.--', '30.0']);
});

test('a player changes his own password, but leaves the pictures to the admins', async ({ page }) => {
  await openOwnProfile(page, 'pia', 'Pia Lindqvist');
  await page.getByRole('button', { name: 'Change password' }).click();
  const dialog = page.getByRole('alertdialog');
  // Inside this test the name hides the imported answer: this one fills the three password fields
  // in order and saves.
  const answer = async (texts: [old: string, next: string, again: string]) => {
    const names = ['*Old Password', '*New Password', '*Confirm Password'];
    for (const [i, text] of texts.entries()) await dialog.getByPlaceholder(names[i]!).fill(text);
    await dialog.getByRole('button', { name: 'Save' }).click();
  };
  // The first case also has two different new passwords, which shows that the old one is asked for
  // first. In the third the new ones agree, both being empty, and must still be refused.
  const refused: [Parameters<typeof answer>[0], string][] = [
    [['', 'abc1', 'abc2'], 'Please enter Old Password'],
    [['cover-drive', 'abc1', 'abc2'], 'New Password and Confirm Password did not match'],
    [['cover-drive', '', ''], 'Please enter New Password'],
  ];
  for (const [texts, reason] of refused) {
    await answer(texts);
    await expect(page.getByText(reason)).toBeVisible();
  }
  // The fields are in order here, but the old password is wrong.
  await answer(['square-cut', 'abc1', 'abc1']);
  await expect(dialog).toContainText('Please check the Old Password you entered');
  await dialog.getByRole('button', { name: 'Ok', exact: true }).click();

  // Changes the password back, since other journeys sign in as this player.
  await page.getByRole('button', { name: 'Change password' }).click();
  // Old and new are the same, so the change succeeds and the password stays what it was.
  await answer(['cover-drive', 'cover-drive', 'cover-drive']);
  await expect(page.getByText('Password Changed Successfully')).toBeVisible();

  await page.getByRole('tab', { name: 'GALLERY' }).click();
  await expect(slide(page, 'GALLERY').getByText('No Data')).toBeVisible();
  // Counted after the gallery has shown that it is empty, or the button might merely not be there
  // yet.
  await expect(page.getByRole('button', { name: 'Add Photos' })).toHaveCount(0);
});

test("an admin gives a player a picture, but can't change his password", async ({ page }) => {
  await signIn(page, 'asha');
  await openBestBatsman(page);
  await page.getByRole('button', { name: 'Change password' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('You can only change your own password');
  await page.getByRole('button', { name: 'Ok', exact: true }).click();

  // A page header is far wider than it is high, which the check of the shape at the end relies on.
  const buffer = await page.locator('ion-header').filter({ visible: true }).last().screenshot();
  // The listener stays for the whole test and serves both uploads, the portrait and the gallery
  // photo.
  page.on('filechooser', (chooser) => void chooser.setFiles({ name: 'him.png', mimeType: 'image/png', buffer }));
  const choose = async () => {
    await page.getByRole('button', { name: 'Gallery', exact: true }).click();
    await page.getByRole('button', { name: 'Use picture' }).click();
  };
  await page.getByRole('button', { name: 'Change the picture' }).click();
  await choose();
  await expect(page.getByText('Photo Uploaded')).toBeVisible();
  await expect(slide(page, 'INFO').locator('img')).toHaveAttribute('src', /files/);

  await page.getByRole('tab', { name: 'GALLERY' }).click();
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await choose();
  await expect(page.getByPlaceholder('Title')).toBeVisible();
  await page.goBack();
  // Going back with an unsaved photo raises a question; Keep returns to the form, where the title
  // can still be filled in.
  await answer(page, 'Keep');
  await page.getByPlaceholder('Title').fill('Late cut');
  await page.getByRole('button', { name: 'Save' }).click();
  const added = slide(page, 'GALLERY').getByRole('button', { name: 'Late cut' });
  // A picture that has not loaded yet measures 0 by 0, which gives NaN. That is not greater than
  // 2, so the poll goes on; a picture cut to a square would stay at 1 and fail.
  const shape = () =>
    added.locator('img').evaluate((picture: HTMLImageElement) => picture.naturalWidth / picture.naturalHeight);
  await expect.poll(shape, 'the whole picture, not a square of it').toBeGreaterThan(2);
  await added.click();
  await expect(page).toHaveURL(/show-photos$/);
});
