/*
 * Takes a scorer from a fixture of today to the first balls, hands a match to another scorer, and
 * opens the list of matches without a network. Fixtures are made straight at the service before
 * the app is used, so that its lists already have them. The main test then moves between the phone
 * and the service: the setup survives a reload and three attempts to send it, balls are scored
 * offline, and the service is asked at the end whether they arrived.
 */
import { PEOPLE } from '../local-league/people.ts';
import type { MatchSetup } from '../src/app/records/scoring.ts';
import { expect, type Page, test } from './league.ts';
import { askNothing, ReadyMatch } from './replay/ready-match.ts';
import { answer, signIn, signInAgain, signInOver, tap } from './steps.ts';

/**
 * With exact, a tab whose name merely contains the given one doesn't match.
 */
const list = (page: Page, name: string) => page.getByRole('tabpanel', { name, exact: true });
const thisOver = (page: Page) => page.getByRole('group', { name: 'This over' }).getByRole('listitem');
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).last().click();
const openHub = async (page: Page) => {
  await openMenu(page);
  await tap(page, 'Live Scoring');
};

/** Adds a match of today. It has a time, so that it can be found among the series' other matches. */
async function newFixture(baseURL: string, leagueId: number, [teamOne, teamTwo] = [103, 107]): Promise<void> {
  // Only somebody who may manage the league can add a fixture, whoever the test itself signs in.
  // The exclamation mark relies on such a person being in PEOPLE.
  const { user, password } = PEOPLE.find(({ role }) => role === 'league admin')!;
  const login = new URLSearchParams({ username: user.userName, password }).toString();
  const session = await fetch(`${baseURL}/sport/app/user/login?${login}`, { method: 'POST' });
  const { data } = (await session.json()) as { data: { token: string } };
  // The token from the login goes into the address together with the club, not into a header.
  const keys = new URLSearchParams({ clubId: '8936', 'X-Auth-Token': data.token }).toString();
  // The date is written month first, as in 3/9/2030 for the 9th of March, and is today by the
  // clock of the test process.
  const fixture = { leagueId, teamOne, teamTwo, date: new Date().toLocaleDateString('en-US') };
  const body = JSON.stringify(fixture);
  await fetch(`${baseURL}/league/createUpdateFixtureAPI.do?${keys}`, { method: 'POST', body });
}

test.describe('From a fixture to its first ball', () => {
  test('a scorer sets his match up at home, and scores it at a ground without a network', async ({ page, baseURL }) => {
    // Comes before the sign-in, so that the match is there when the scorer's lists are loaded.
    await newFixture(baseURL!, 705);
    // It is the phone of a captain, who may not score.
    await signIn(page, 'cal');
    await openHub(page);
    await list(page, 'My Games').getByRole('button', { name: 'Login' }).click();
    await signInOver(page, 'sol');
    await page.getByRole('tab', { name: 'Ready To Score' }).click();
    const card = { name: /One Day Plate .*Northgate .* League$/ };
    await list(page, 'Ready To Score').getByRole('button', card).click();
    await tap(page, 'Start Live Scoring');
    await tap(page, 'Continue');

    const sides = page.getByRole('group');
    await page.getByRole('button', { name: 'Add New Player' }).first().click();
    await page.getByPlaceholder('*FirstName').fill('Ira');
    await page.goBack();
    // Going back with a name half typed asks first. After "Keep editing" the first name is still
    // there, so what Save complains about is the last name.
    await answer(page, 'Keep editing');
    await tap(page, 'Save');
    await expect(page.getByText('Please enter First Name and Last Name')).toBeVisible();
    await page.getByPlaceholder('*LastName').fill('Moss');
    await tap(page, 'Save');
    // In the first team Ira is listed before the others.
    for (const [side, first] of [1, 0].entries()) {
      const players = sides.nth(side).getByRole('checkbox');
      for (let player = first; player < 11; player++) await players.nth(player).click();
      await expect(players.nth(11)).toHaveAttribute('aria-disabled', 'true');
    }
    await page
      .getByLabel(/: Captain/)
      .first()
      .selectOption({ label: 'Ira Moss' });
    await page.getByLabel('How many overs per innings?').selectOption({ label: '25' });
    // The phone closes the app, and has everything when it opens again.
    await expect(page.getByText('Not saved yet, kept on this phone')).toBeVisible();
    await page.reload();
    await tap(page, 'Continue');
    await expect(page.getByRole('button', { name: /: 11 Selected/ })).toHaveCount(2);

    // Collects the setups as they were sent. The first one is accepted but its reply is lost, the
    // second is refused for want of a login, and the third goes through.
    const sent: MatchSetup[] = [];
    await page.route('**/saveSetupLiveScoringDataPhone.do*', async (route) => {
      sent.push(route.request().postDataJSON() as MatchSetup);
      // The service makes the match, but the reply is lost.
      if (sent.length === 1) {
        await route.fetch();
        await route.abort();
      } else if (sent.length === 2) await route.fulfill({ json: { STATUS: 'FAILURE', MESSAGE: 'Please Login' } });
      else await route.continue();
    });
    await page.goBack();
    await answer(page, 'Discard');
    await answer(page, 'Keep editing');
    // A double click must send one setup. The total of three below would be four if it sent two.
    await page.getByRole('button', { name: 'Create Match' }).dblclick();
    await expect(page.getByText('Something went wrong, please try again')).toBeVisible();
    await tap(page, 'Ok');
    // Set up before the last attempt, as the balls may be fetched as soon as the match exists. Its
    // address also gives the id of the match.
    const packed = page.waitForResponse(/\/getBallsInfo\b/);
    await tap(page, 'Create Match');
    // The scorer's session has ended.
    await signInAgain(page, 'sol');
    const own = list(page, 'My Games').getByRole('button', card);
    await expect(own).toHaveCount(1);
    expect(sent).toHaveLength(3);
    // The repeated setup has to equal the first one, including the id made up for the new player.
    // With the single card above, this shows that the repeat made no second match.
    expect(sent[2]).toEqual(sent[0]);
    expect(sent[0]).toMatchObject({
      team1Captain: sent[0]!.team1NewPlayers[0]!.newPlayerId,
      team1NewPlayers: [{ email: '' }],
      overs: '25',
    });
    // Ten and not eleven in the first team: Ira is sent among the new players instead.
    expect([sent[0]!.team1Players.length, sent[0]!.team2Players.length]).toEqual([10, 11]);

    const matchId = new URL((await packed).url()).searchParams.get('matchId')!;
    await askNothing(page);
    // From here on the service can't be reached, although the app itself still loads. The match
    // was fetched above, so the reload and the scoring have to do with what the phone has.
    await page.route(/\/(league|sport)\//, (route) => route.abort());
    await page.reload();
    await own.click();
    await tap(page, 'Continue Scoring');
    await page.getByRole('radiogroup', { name: 'Toss won by' }).getByText('Northgate Foxes').click();
    await page.getByRole('radiogroup', { name: 'Elected to' }).getByText('Bowling').click();
    await tap(page, 'Save');
    for (const place of ['Batsman', 'Runner', 'Bowler']) {
      await tap(page, `Select New ${place}`);
      await tap(page, 'Save');
    }
    await tap(page, '4');
    await tap(page, '1');
    // Both balls were accepted without the service and wait to be sent.
    await expect(page.getByRole('button', { name: '2 to send' })).toBeVisible();

    // Removes this one block and leaves the other handlers of the test in place.
    await page.unroute(/\/(league|sport)\//);
    await expect(page.getByLabel('not sent yet')).toHaveCount(0);
    // Asks the service directly, past the page and its routes, so the answer can't come from the
    // phone's copy.
    const info = () => page.request.get(`/league/getLiveMatchInfo.do?clubId=8936&matchId=${matchId}`);
    const told = expect.poll(async () => (await info()).json() as Promise<unknown>);
    // Northgate Foxes won the toss and chose to bowl, so Windle Park bats and becomes team one,
    // while tossWon still names the Foxes, team 103.
    await told.toMatchObject({ teamOneName: 'Windle Park', tossWon: 103 });
  });

  test('another scorer takes the match over, and goes on at the right ball', async ({
    page,
    otherPage: asha,
    baseURL,
  }) => {
    const card = { name: /Two-Day Cup/ };
    await newFixture(baseURL!, 703, [102, 104]);
    await ReadyMatch.create(baseURL!, { seriesType: 'Test' });
    await signIn(page, 'sol');
    await askNothing(page);
    await openHub(page);
    const own = list(page, 'My Games').getByRole('button', card);
    await own.click();
    await tap(page, 'Continue Scoring');
    for (const place of ['Batsman', 'Runner', 'Bowler']) {
      await tap(page, `Select New ${place}`);
      await tap(page, 'Save');
    }
    await tap(page, '4');
    await tap(page, '1');
    // The text runs the ball and its runs together: 0.14 is a 4 from ball 0.1, and 0.21 is a 1
    // from ball 0.2.
    await expect(thisOver(page)).toHaveText(['0.14', '0.21']);
    // The other scorer gets the balls from the service, so they must have been sent before the
    // match is handed over.
    await expect(page.getByLabel('not sent yet')).toHaveCount(0);
    await page.goBack();

    await own.click();
    await tap(page, 'Change Scorer');
    const name = page.getByLabel('Scorer Name');
    await name.fill('sol');
    await tap(page, 'Sol Pennington');
    await expect(name).toHaveValue('Sol Pennington');
    // Typing again undoes the earlier choice. Letters alone don't name a scorer, so Save is
    // refused until somebody is picked from the suggestions.
    await name.fill('ash');
    await tap(page, 'Save');
    await expect(page.getByText('Please enter Scorer Name')).toBeVisible();
    await tap(page, 'Asha Merriweather');
    await tap(page, 'Save');
    // Whoever gives a match away loses it from his own list.
    await expect(own).toHaveCount(0);

    await signIn(asha, 'asha');
    await openHub(asha);
    await list(asha, 'My Games').getByRole('button', card).click();
    await tap(asha, 'Continue Scoring');
    // The second page starts with nothing from the first, so these two balls have come through the
    // service.
    await expect(thisOver(asha)).toHaveText(['0.14', '0.21']);
  });

  test('without a network a scorer still gets back to his match', async ({ page }) => {
    await signIn(page, 'sol');
    await openHub(page);
    const matches = page.locator('app-match-card');
    // Taken while the service answers, to compare it with what the phone shows after the reload.
    const known = await matches.first().textContent();
    await page.route(/\/(league|sport)\//, (route) => route.abort());
    await page.reload();
    await expect(page.getByText('No Network Connection').first()).toBeAttached();
    await expect(matches.first()).toHaveText(known!);
    await openMenu(page);
    await expect(page.getByText('sol@larkmoor.example')).toBeVisible();

    // Who signs in after him on this phone doesn't get his matches.
    await page.unrouteAll();
    // Her own matches can't be loaded, so anything in the list would have to be what the phone
    // kept for the scorer before her.
    await page.route('**/getScoringSchedule*', (route) => route.abort());
    await signIn(page, 'uma');
    await openHub(page);
    await expect(page.getByRole('alertdialog')).toContainText('unable to load Scoring Matches');
    await expect(matches).toHaveCount(0);
  });
});
