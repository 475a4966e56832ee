/*
 * Takes players through registration, approval, claims, roles and profile changes, against a
 * league server whose data outlasts a page. Steps build on one another: a player must be approved
 * before a search finds her, and put into a team before she can bowl for it. Where two people are
 * involved, a second page acts for the other one, and what one saves is then looked for on the
 * other's screen. Single answers are replaced to bring about a refusal, an ended session or a
 * failed load; later requests reach the server again.
 */
import { expect, type Page, test } from './league.ts';
import { askNothing, ReadyMatch } from './replay/ready-match.ts';
import { answer, logIn, menu, openPage, signIn, tap } from './steps.ts';

/** Saves the form after the session has ended: it waits for the new sign-in. Delivers what was sent. */
async function saveProfile(page: Page): Promise<unknown> {
  const writes = '**/updateUserPlayerProfile.do*';
  const ended = { STATUS: 'FAILURE', MESSAGE: 'Please Login' };
  // With times set to 1 this answer is used up by the first save, so the second one below reaches
  // the server.
  await page.route(writes, (route) => route.fulfill({ json: ended }), { times: 1 });
  await tap(page, 'Save');
  await expect(page.getByRole('alertdialog').getByRole('button')).toHaveText(['Cancel', 'Login']);
  // Cancel leaves the form open with its contents, which the second save then sends.
  await answer(page, 'Cancel');

  // The wait begins before the tap, or a quick request could be gone before anyone listens for it.
  const sent = page.waitForRequest(writes);
  await tap(page, 'Save');
  return (await sent).postDataJSON();
}

test('who registers is approved, put into a team, scored for, and found in the figures', async ({
  page,
  otherPage: visitor,
  baseURL,
}) => {
  await page.goto('/overview');
  await menu(page, 'Register Player');
  await tap(page, 'Save');
  await expect(page.getByText('Missing')).toHaveCount(5);
  await page.getByLabel('First Name:').fill('Wren');
  await page.getByLabel('Last Name:').fill('Hathersage');
  await page.getByRole('radio', { name: 'Female' }).check();
  await page.getByLabel('Password:').fill('a&b+c#1%');
  // This address has no dot after the @ and the date below lies centuries ahead. Both fields are
  // filled, so they get past the check for missing values and meet the checks of their contents.
  await page.getByLabel('Email:').fill('Wren@Hathersage');
  await page.getByLabel('Date of Birth:').fill('2990-05-17');
  await tap(page, 'Save');
  await expect(page.getByText('Not an email address')).toBeVisible();
  await expect(page.getByText('In the future')).toBeVisible();
  await page.getByLabel('Email:').fill('Wren@Hathersage.example');
  await page.getByLabel('Date of Birth:').fill('1990-05-17');

  // After a refusal the form keeps its contents, and sends them again.
  const registrations = '**/app/player/createplayer*';
  const inUse = { responseState: 0, errorMessage: 'e-mail in use' };
  // Refuses one registration without asking the server, so no player is created by it and the
  // second attempt isn't a duplicate.
  await page.route(registrations, (route) => route.fulfill({ json: inUse }), { times: 1 });
  await tap(page, 'Save');
  await expect(page.getByText('Oops!!! Error: e-mail in use')).toBeVisible();
  await answer(page, 'Ok');
  const sent = page.waitForRequest(registrations);
  await tap(page, 'Save');
  // The form turns 1990-05-17 into 05/17/1990 and Female into F. The password has to arrive letter
  // for letter: &, +, # and % would be changed or cut off if it were put into an address
  // unescaped.
  expect((await sent).postDataJSON()).toEqual({
    playerId: 0,
    firstName: 'Wren',
    lastName: 'Hathersage',
    gender: 'F',
    email: 'Wren@Hathersage.example',
    password: 'a&b+c#1%',
    dateOfBirth: '05/17/1990',
    isActive: '1',
  });
  await expect(page.getByText('Player Registered Successfully')).toBeVisible();
  await expect(page).toHaveURL(/player-details\?/);
  // The next user of this phone must not find the password.
  await page.goBack();
  await expect(page.getByLabel('Password:')).toHaveValue('');

  await visitor.goto('/search-player');
  // Used before and after the approval with the same words, so a different result comes from the
  // approval and not from the search. The name is given in part and in small letters.
  const search = async () => {
    await visitor.getByLabel('Name:', { exact: true }).fill('wren hath');
    await visitor.getByLabel('Email:').fill('wren@hathersage.example');
    await tap(visitor, 'Search');
  };
  await visitor.getByText('Advance Player Search').click();
  await search();
  // Registered but not yet approved, she must not turn up in the search.
  await expect(visitor.getByText('No Players found !!!')).toBeVisible();

  await signIn(page, 'asha');
  await page.goto('/approve-players');
  await page.getByRole('button', { name: 'Wren Hathersage' }).click();
  await tap(page, 'Approve Player');
  await expect(page.getByText('Player Approved')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Wren Hathersage' })).toHaveCount(0);

  await menu(page, 'Teams');
  await page.getByRole('button', { name: 'Mill Lane' }).click();
  await tap(page, 'View Details');
  await tap(page, 'Add Player');
  await page.getByLabel('Player Name').fill('wren');
  await page.getByRole('button', { name: 'Wren Hathersage' }).click();
  await tap(page, 'Save');
  // The dialog closes once the team is saved. Searching earlier could still find her without a
  // team.
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await search();
  const found = visitor.getByRole('row', { name: 'Wren Hathersage' });
  await expect(found).toContainText('Mill Lane');
  await found.getByRole('button').click();
  await expect(visitor).toHaveURL(/player-details\?/);
  // A locator is looked up anew at each use, so the same one reads 0 here and 1 after the reload
  // further down.
  const wickets = visitor.getByRole('tabpanel', { name: 'INFO' }).getByRole('button', { name: 'Wickets' });
  await expect(wickets).toContainText('0');

  // In her first match the new player bowls, and takes a wicket with her second ball.
  await signIn(page, 'sol');
  await askNothing(page);
  const match = await ReadyMatch.create(baseURL!, { players: [11, 30] });
  await match.open(page);
  for (const place of ['Batsman', 'Runner', 'Bowler']) {
    await tap(page, `Select New ${place}`);
    const dialog = page.locator('app-scoring-select-player-page');
    // Batsman and runner are saved as the dialog offers them; the bowler has to be Wren, or the
    // wicket would go into someone else's figures.
    if (place === 'Bowler') await dialog.getByText('Wren Hathersage').click();
    await tap(page, 'Save');
    await expect(dialog).toHaveCount(0);
  }
  await tap(page, '4');
  await tap(page, 'Wicket');
  await page.getByLabel('Bowled', { exact: true }).check();
  await tap(page, 'Save');
  // Each entry is the ball followed by what happened: 0.1 and 4 for the four, 0.2 and W for the
  // wicket.
  await expect(page.getByRole('group', { name: 'This over' }).getByRole('listitem')).toHaveText(['0.14', '0.2W']);
  // Balls are sent after they are shown. The visitor reads the figures from the server, so nothing
  // may be left unsent before the reload.
  await expect(page.getByLabel('not sent yet')).toHaveCount(0);

  await visitor.reload();
  await expect(wickets).toContainText('1');
  await visitor.goto('/bowling');
  // Four runs and one wicket in two balls: the overs are 0.2, the average is 4 / 1 = 4.0, and the
  // economy is 4 / (2 / 6) = 12.0.
  await visitor.getByLabel('Select Series').selectOption('Spring T20');
  // The columns are matches, overs, wickets, average and economy.
  await expect(visitor.getByRole('row', { name: 'Wren Hathersage' })).toContainText(/1\s*0\.2\s*1\s*4\.0\s*12\.0/);

  await visitor.goto('/sign-in');
  // She registered with capitals in her address and signs in without them. The password shows that
  // its special characters were also stored unharmed.
  await visitor.getByPlaceholder('Username').fill('wren@hathersage.example');
  await visitor.getByPlaceholder('Password').fill('a&b+c#1%');
  await tap(visitor, 'LOGIN');
  // Waits for the sign-in to finish, since opening the next page at once could break it off.
  await visitor.waitForURL(/overview$/);
  await visitor.goto('/my-games');
  await visitor.getByRole('tab', { name: 'My Matches' }).click();
  await expect(visitor.getByRole('button', { name: /Harbour Kites.*Mill Lane.*LIVE/s })).toBeVisible();
});

test('who is no player learns that he has no matches of his own', async ({ page }) => {
  await page.goto('/my-games');
  await expect(page.getByText('Please Login')).toBeVisible();
  await signIn(page, 'sol');
  await page.goto('/my-games');
  await expect(page.getByText('You play in no league yet')).toBeVisible();
  for (const name of ['My Matches', 'My Schedule']) {
    await page.getByRole('tab', { name }).click();
    await expect(page.getByRole('tabpanel', { name }).getByText('No Data')).toBeVisible();
  }
});

test('an admin turns down a player and a claim, but not by mistake', async ({ page }) => {
  await signIn(page, 'asha');
  // The third value is the wording of the question, which differs between the two pages although
  // the button pressed is Reject Player on both.
  for (const [path, name, title] of [
    ['/approve-players', 'Meera Sathe', 'Delete Player'],
    ['/player-profile-claims', 'Daisy Jarrow', 'Reject Player'],
  ] as const) {
    await page.goto(path);
    // Also found below a question.
    const waiting = page.getByRole('button', { name, includeHidden: true });
    // Cancel comes first: the second round can click the same entry again only if it was left in
    // the list.
    for (const decision of ['Cancel', 'Ok']) {
      await waiting.click();
      await tap(page, 'Reject Player');
      await expect(page.getByText(`Are you sure you want to ${title}?`)).toBeVisible();
      // While the question is open nothing may have been removed yet.
      await expect(waiting).toHaveCount(1);
      await answer(page, decision);
    }
    await expect(page.getByText('Player Deleted')).toBeVisible();
    await expect(waiting).toHaveCount(0);
  }
  await expect(page.getByText('No open claims')).toBeVisible();
});

test('a player changes her profile, and signs in by her new name and password', async ({ page, request }) => {
  const account = { firstName: 'Ivy', lastName: 'Stone', gender: 'F', email: 'ivy@stone.example', password: 'old' };
  // Registers the player directly at the server, which gives her a fresh account. This test can
  // then change name and password without disturbing the accounts that others sign in with.
  const registered = await request.post('/sport/app/player/createplayer?clubId=8936', { data: account });
  const { data } = (await registered.json()) as { data: { playerId: number } };
  const profile = { playerId: data.playerId, clubId: 8936 };
  await logIn(page, 'ivy@stone.example', 'old');

  // A profile that was not loaded can't be saved.
  const reads = '**/getUserPlayerProfile.do*';
  // Fails the first load only, so Try again gets the real profile.
  await page.route(reads, (route) => route.fulfill({ status: 500 }), { times: 1 });
  await openPage(page, 'UpdatePlayerProfilePage', profile);
  await answer(page, 'Ok');
  // An empty form that could be saved would overwrite the stored profile with blanks.
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await tap(page, 'Try again');

  await expect(page.getByLabel('First Name:')).toHaveValue('Ivy');
  // The player sees no roles in her own profile. The value above has been waited for, so the form
  // is loaded when this count is taken.
  await expect(page.getByText('Access Roles :')).toHaveCount(0);
  await page.getByLabel('Last Name:').fill('');
  await tap(page, 'Profile');
  await tap(page, 'Save');
  // A save with an empty last name is held back and puts the focus into the field at fault.
  await expect(page.getByLabel('Last Name:')).toBeFocused();
  await page.getByLabel('Last Name:').fill('Quarry');
  await page.getByLabel('Bowling Style:').selectOption('Left Arm Leg Spin');
  await page.getByLabel('Date of Birth:').fill('1999-05-31');
  // Typed with a capital, the name comes back as ivy in the greeting and in the sign-in below.
  await page.getByLabel('UserName:').fill('Ivy');
  await page.getByLabel('Password:').fill('n&w+1');
  await page.getByRole('switch', { name: 'Weekly Summary' }).check();

  await tap(page, 'Edit favourite teams');
  await page.getByRole('checkbox', { name: 'India' }).click();
  await tap(page, 'Continue');
  // The favourite teams are stored by their own Continue, before the form around them is saved.
  await expect(page.getByText('Data Saved')).toBeVisible();
  await expect(page.getByRole('paragraph').filter({ hasText: 'India' })).toBeVisible();

  // Switches that are off are sent as 0, not left out. The date goes out with the month first, as
  // at registration.
  expect(await saveProfile(page)).toMatchObject({
    dateOfBirth: '05/31/1999',
    roles: [0, 0, 0, 0],
    weeklySummary: 1,
    news: 0,
  });
  await expect(page.getByText('Profile Updated Successfully')).toBeVisible();
  await page.goto('/overview');
  await expect(page.getByText('Welcome Back ivy!')).toBeVisible();

  // Signs in afresh with the new name and password, so the values that follow come from the server
  // and not from the open form.
  await logIn(page, 'ivy', 'n&w+1');
  await openPage(page, 'UpdatePlayerProfilePage', profile);
  await expect(page.getByLabel('Last Name:')).toHaveValue('Quarry');
  await expect(page.getByLabel('Date of Birth:')).toHaveValue('1999-05-31');
  await expect(page.getByRole('switch', { name: 'Weekly Summary' })).toBeChecked();
});

test('an admin gives a player a role, but no password', async ({ page, otherPage: player }) => {
  await signIn(page, 'asha');
  const cal = { playerId: 10101, clubId: 8936 };
  await openPage(page, 'UpdatePlayerProfilePage', cal);
  // Waits until the roles are loaded. The switch for Team Scorer is then added to one that is
  // already on.
  await expect(page.getByRole('switch', { name: 'Team Admin' })).toBeChecked();
  await expect(page.getByLabel('Password:')).toHaveCount(0);
  await page.getByRole('switch', { name: 'Team Scorer' }).check();

  // The player saves first. Both change only the fields that they have edited.
  await signIn(player, 'cal');
  await openPage(player, 'PlayerDetailsPage', cal);
  await tap(player, 'Edit');
  await player.getByLabel('Last Name:').fill('Thornbury-Hale');
  await tap(player, 'Save');
  await expect(player.getByText('Profile Updated Successfully')).toBeVisible();
  await expect(player.getByRole('heading', { name: 'Cal Thornbury-Hale', level: 1 })).toBeVisible();

  // The admin's form was opened before the player changed his last name, yet it must send the new
  // one. An older Thornbury in its place would undo his change. Two of the four roles are set, as
  // two switches are on.
  const both = { userName: 'cal', lastName: 'Thornbury-Hale', roles: [0, 2, 3, 0] };
  expect(await saveProfile(page)).toMatchObject(both);
  await expect(page.getByText('Profile Updated Successfully')).toBeVisible();
  // Opens the profile again to see the role as stored, not as it was left in the form.
  await openPage(page, 'UpdatePlayerProfilePage', cal);
  await expect(page.getByRole('switch', { name: 'Team Scorer' })).toBeChecked();
});
