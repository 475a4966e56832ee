/*
 * Checks the page of a match against replies made up in the tests, so that each figure on the
 * screen can be worked out from the numbers given here. openMatch sets the replies through
 * answerWith, loads the app and chooses the match; openTab then moves between its tabs. A test can
 * call answerWith again to let the match go on, since Playwright asks the newest route first.
 * Tests about reading again install the page's clock and move it past the half minute between two
 * requests. Other tests cover swipes and keys, failed loading, links in the commentary and a lost
 * network.
 */
import { expect, type Page, test } from './league.ts';
import { signIn, swipe } from './steps.ts';

/**
 * A match under way with no innings yet; the tests spread it and add totals. isFollowon is a
 * string while isDls is a number, and in JavaScript the string '0' is truthy.
 */
const TWENTY20 = {
  matchID: 9001,
  seriesType: 'Twenty20',
  isComplete: 0,
  result: '',
  winner: 0,
  timeSinceLastUpdate: 'just now',
  overs: 20,
  teamOne: 11,
  teamTwo: 12,
  teamOneName: 'Harbour Kites',
  teamTwoName: 'Mill Lane',
  isFollowon: '0',
  isDls: 0,
  manOfTheMatch: 0,
  players2: Array(13).fill({}),
};

/**
 * Team two needs 151 and has 100 after 90 of 120 balls. That leaves 51 runs in 30 balls, or 10.2
 * an over, with 6 wickets in hand.
 */
const CHASE = { ...TWENTY20, t1total: 150, t1wickets: 7, t1balls: 120, t2total: 100, t2wickets: 4, t2balls: 90 };

const player = (playerID: number, lastName: string) => ({ playerID, firstName: 'Ana', lastName });
/**
 * One batsman at the crease. The teamId tells which side is batting, 11 for Harbour Kites or 12
 * for Mill Lane.
 */
const inFor = (innings: number, teamId: number) => [
  { ...player(1, 'Brook'), innings, teamId, runsScored: 30, ballsFaced: 20, fours: 3, sixers: 1 },
];

/**
 * Counts on through all tests of this file in one worker, so that balls with equal over and ball
 * numbers still have different ids.
 */
let ballId = 0;
const ball = (runsDisplay: string, runs = 0, ballType = 'Good Ball') => ({
  ballId: ++ballId,
  over: 14,
  ball: 3,
  ballType,
  runs,
  runsDisplay,
  commentary: `Ball ${runsDisplay}`,
});

/** Replaces the service's replies. */
async function answerWith(page: Page, match: object, replies: { balls?: object; scorecard?: object } = {}) {
  // The results list and both detailed replies carry the same match object, so the score agrees
  // wherever the app takes it from.
  await page.route('**/getAllResults.do*', (route) => route.fulfill({ json: [match] }));
  // The given balls are spread last and replace the empty maps, which are there for tests that
  // need no names or overs.
  await page.route('**/getBallByBall.do*', (route) =>
    route.fulfill({ json: { matchInfo: match, playersMap: {}, overMap: {}, ...replies.balls } }),
  );
  await page.route('**/getScorecard.do*', (route) =>
    route.fulfill({ json: { matchInfo: match, ...replies.scorecard } }),
  );
}

/**
 * Takes the same arguments as answerWith after the page. The replies have to be set before the app
 * loads, or its first requests would pass them by.
 */
async function openMatch(page: Page, ...answers: [match: object, replies?: { balls?: object; scorecard?: object }]) {
  await answerWith(page, ...answers);
  await page.goto('/');
  await chooseMatch(page);
}

/**
 * Needs the list of matches on the screen, as it is after loading the app or after signIn.
 */
const chooseMatch = (page: Page) => page.getByRole('button', { name: /Harbour Kites.*Mill Lane/ }).click();

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

test.describe('A match', () => {
  test('is followed ball by ball, and somebody signed in sees the par score', async ({ page }) => {
    // 87 balls are 14.3 overs, and 46 runs are missing from 33 balls: 104 / 87 * 6 gives 7.2, 46 /
    // 33 * 6 gives 8.4.
    const match = { ...CHASE, t1total: 149, t2total: 104, t2wickets: 6, t2balls: 87 };
    // The over's own rate takes the total after 15 full overs, 104 / 15 = 6.9, which differs from
    // the 7.2 of the innings.
    const over = { overNumber: 14, runs: 5, matchTotal: 104, matchWickets: 6, batsman1: 1, batsman2: 2, bowler1: 3 };
    // Newest first. The partnership counts back to the wicket: 4 + 0 + 1 runs from three balls,
    // "5(3)". The automatic comment is no ball faced.
    const team2Balls = [ball('4', 4), ball('', 0, 'Auto Comment Ball'), ball('0'), ball('1', 1), ball('W')];
    const balls = {
      latestBatting: inFor(1, 12),
      team2Balls,
      overMap: { '2-14': over },
      playersMap: { 1: 'Ana Brook' },
    };

    await openMatch(page, match, { balls });
    for (const text of [
      '104/6 (14.3/20)',
      'CRR : 7.2 | RRR : 8.4',
      'Current Partnership : 5(3)',
      'Target : 46 runs in 5.3 overs 4 wkts',
      'Over 15 (5 Runs)',
      'Run Rate: 6.9',
    ]) {
      await expect(page.getByText(text)).toBeVisible();
    }
    // Comes after the texts above, because on a page still loading the button would be hidden in
    // any case.
    await expect(page.getByRole('button', { name: 'ParScore Chart' })).toBeHidden();

    // The routes belong to the page and outlast the sign-in, so the same match can be chosen once
    // more.
    await signIn(page, 'asha');
    await chooseMatch(page);
    await expect(page.getByRole('button', { name: 'ParScore Chart' })).toBeVisible();
    await page.getByRole('button', { name: 'Settings' }).click();
    await expect(page.getByRole('button', { name: 'Update Match Summary' })).toBeVisible();
  });

  // In each case the texts follow from the numbers. The first innings has 87 runs from 63 balls,
  // 8.3 an over. The revised chase gives its overs in balls, 102 being 17.0, and its target as the
  // runs needed to win: 140 - 100 = 40 runs in 12 balls. With five balls to an over, 75 balls are
  // 15.0 overs and 25 remain, so the rates equal those of the plain chase. In the last case, the
  // best player is the striker of a ball in team one's innings, which places him with Harbour
  // Kites.
  for (const { name, match, batting = inFor(1, 12), team1Balls, texts } of [
    {
      name: 'who plays and who won the toss before anybody is in',
      match: { ...TWENTY20, t1total: 0, t1balls: 0, tossWon: 12, battingFirst: 11 },
      batting: [],
      texts: ['Harbour Kites', 'Mill Lane won the Toss and elected to Bowl'],
    },
    {
      name: 'the toss and the first batsmen before a ball is bowled',
      match: { ...TWENTY20, t1total: 0, t1balls: 0 },
      batting: inFor(1, 11),
      team1Balls: [{ ...ball('', 0, 'Auto Comment Ball'), commentary: 'Mill Lane won the toss' }],
      texts: ['Mill Lane won the toss', 'Ana Brook'],
    },
    {
      name: 'the task of a side that comes out to bat',
      match: { ...CHASE, t2total: 0, t2wickets: 0, t2balls: 0 },
      texts: ['Target : 151 runs in 20.0 overs 10 wkts'],
    },
    {
      name: 'a first innings with where it is heading',
      match: { ...TWENTY20, t1total: 87, t1wickets: 2, t1balls: 63 },
      batting: inFor(1, 11),
      texts: ['87/2 (10.3/20)', 'CRR : 8.3 | Projected Score : 161'],
    },
    {
      name: 'a chase',
      match: CHASE,
      texts: ['100/4 (15.0/20)', 'CRR : 6.7 | RRR : 10.2', 'Target : 51 runs in 5.0 overs 6 wkts'],
    },
    {
      name: 'a revised chase',
      match: { ...CHASE, isDls: 1, t2Target: 140, t2RevisedOvers: 102 },
      texts: ['100/4 (15.0/17.0)', 'CRR : 6.7 | RRR : 20.0', 'Target : 40 runs in 2.0 overs 6 wkts'],
    },
    {
      name: 'overs of five balls',
      match: { ...CHASE, seriesType: '100b', t1balls: 100, t2balls: 75 },
      texts: ['100/4 (15.0/20)', 'CRR : 6.7 | RRR : 10.2', 'Target : 51 runs in 5.0 overs 6 wkts'],
    },
    {
      name: 'its best player with the team of that day',
      match: { ...CHASE, isComplete: 1, manOfTheMatch: 10203 },
      team1Balls: [{ ...ball('4', 4), striker: 10203 }],
      texts: ['Pia Lindqvist (Harbour Kites)'],
    },
  ]) {
    test(`shows ${name}`, async ({ page }) => {
      // A case without team1Balls passes undefined, which JSON leaves out of the reply altogether.
      await openMatch(page, match, { balls: { latestBatting: batting, team1Balls } });
      // The same text may stand in several places, and Playwright refuses a locator with more than
      // one match; the last one is enough here.
      for (const text of texts) await expect(page.getByText(text).last()).toBeVisible();
    });
  }

  test('of four innings has six tabs, and its order of innings when a side follows on', async ({ page }) => {
    // Team two bats second and third because it follows on. Its 148 and 241 make 389, so team one
    // needs 78 to pass that with its 312.
    const match = {
      ...TWENTY20,
      seriesType: 'Test',
      isComplete: 1,
      isFollowon: '1',
      ...{ t1_1total: 312, t1_1wickets: 10, t1_1balls: 592, t2_1total: 148, t2_1wickets: 10, t2_1balls: 331 },
      ...{ t2_2total: 241, t2_2wickets: 10, t2_2balls: 402, t1_2total: 78, t1_2wickets: 2, t1_2balls: 70 },
    };
    await openMatch(page, match);
    // The list is complete and in order, so it also shows that a match of this type has no "Overs"
    // tab.
    await expect(page.getByRole('tab')).toHaveText(['Live', 'Scorecard', 'Info', 'Highlights', 'Charts', 'Gallery']);

    await openTab(page, 'Scorecard');
    // All four innings are open at once. Balls become overs of six: 592 are 98.4 and 70 are 11.4.
    await expect(page.getByRole('tabpanel', { name: 'Scorecard' }).getByRole('button', { expanded: true })).toHaveText([
      /Harbour Kites - 1\s*312\/10 \(98.4 Overs\)/,
      /Mill Lane - 1\s*148\/10 \(55.1 Overs\)/,
      /Mill Lane - 2\s*241\/10 \(67.0 Overs\)/,
      /Harbour Kites - 2\s*78\/2 \(11.4 Overs\)/,
    ]);
  });

  test('tells who batted, who did not, and how the wickets fell', async ({ page }) => {
    const batted = { runsScored: 59, ballsFaced: 63, fours: 4, sixers: 0 };
    // What isOut holds decides the place: 0 is not out, '1' is out, and null or nothing at all
    // means he did not bat. The player with ID 0 appears nowhere. Of the wickets, '1-1' belongs to
    // the other innings and '2-2' is empty, so one row is left, numbered 1 although its key ends
    // in 10.
    const scorecard = {
      team2Batting: [
        { ...player(1, 'Brook'), ...batted, isOut: 0, outStringNoLink: 'not <b onclick="alert(1)">out</b>' },
        { ...player(2, 'Vale'), ...batted, runsScored: 0, isOut: '1', outStringNoLink: 'run out' },
        { ...player(0, 'Filler') },
        { ...player(3, 'Lark'), isOut: null },
        player(4, 'Moss'),
      ],
      team1Bowling: [{ ...player(5, 'Pike'), balls: 13, maidens: 0, runs: 20, wickets: 1, wides: 2, noBalls: 1 }],
      partnershipMap: {
        '1-1': [{ outPlayerId: 9, teamTotal: 8, overNumber: 1, ballNumber: 1 }],
        '2-10': [{ outPlayerId: 2, teamTotal: 45, overNumber: 9, ballNumber: 2 }],
        '2-2': [],
      },
    };
    // The extras of team two's innings come from both sides' fields: wides from t1, byes and
    // penalty from t2. Together 3 + 2 + 5 = 10, where the penalty counts in the sum but has no
    // entry of its own.
    await openMatch(page, { ...CHASE, t1Wides: 3, t2byes: 2, t2penalty: 5 }, { scorecard });
    await openTab(page, 'Scorecard');
    const tab = page.getByRole('tabpanel', { name: 'Scorecard' });
    const rows = [
      'Batsman R B 4s 6s SR',
      'Ana Brook 59 63 4 0 93.7',
      'not out',
      'Ana Vale 0 63 4 0 0.00',
      'run out',
      'Bowler O M R W ER',
      'Ana Pike 2.1 0 20 1 9.2',
      '(2w 1nb)',
      'Fall Of Wickets Score (Over)',
      '1 Ana Vale 45 (9.2)',
    ];
    // The inner text keeps a space between cells, which the plain text content would run together.
    // Tags in the words on how a batsman got out don't appear. A strike rate is 59 / 63 * 100 =
    // 93.7, and 13 balls for 20 runs are 2.1 overs at 9.2.
    await expect(tab.getByRole('row')).toHaveText(rows, { useInnerText: true });
    await expect(tab.getByRole('definition')).toHaveText([
      '10 (b2, lb0, w3, nb0) RR : 6.7',
      '100/4 (15.0/20)',
      'Ana Lark, Ana Moss',
    ]);
  });

  test('is read again every half minute, but only while somebody looks', async ({ page }) => {
    // Installed before the app loads, so that the timers it sets follow this clock.
    await page.clock.install();
    const asked: string[] = [];
    // Notes finished requests in their order; the matched part of the address is enough to tell
    // the two services apart.
    page.on('requestfinished', (request) => {
      const name = /get(Scorecard|BallByBall)\.do/.exec(request.url())?.[1];
      if (name) asked.push(name);
    });
    const team1Batting = [{ ...player(1, 'Brook'), isOut: '', outStringNoLink: 'not out' }];
    await openMatch(page, CHASE, { scorecard: { team1Batting, team2Batting: team1Batting } });
    // A tab that is left before it has loaded makes no request.
    await expect.poll(() => asked).toHaveLength(1);
    await openTab(page, 'Scorecard');
    const name = page.getByRole('button', { name: 'Ana Brook' });
    await expect(name).toBeVisible();
    const first = page.getByRole('button', { name: 'Harbour Kites 150/7' });
    await first.click();
    await page.clock.runFor(31_000);
    // The second "Scorecard" is the reading after half a minute. "BallByBall" doesn't come again,
    // since its tab was left.
    await expect.poll(() => asked).toEqual(['BallByBall', 'Scorecard', 'Scorecard']);
    await page.clock.runFor(30_000);
    await expect.poll(() => asked).toHaveLength(4);
    // An innings that somebody reads stays open.
    await expect(name).toHaveCount(2);
    // Folds the first innings again. Besides checking that, it leaves a single button with this
    // name, which the click further down needs.
    await first.click();
    await expect(name).toHaveCount(1);

    await page.route('**/getPlayerNew.do*', (route) => route.fulfill({ json: { player: player(1, 'Brook') } }));
    await name.click();
    await expect(page.getByRole('heading', { name: 'Ana Brook', level: 1 })).toBeVisible();
    // Longer than two rounds. The player's page covers the match, so the count must stay at 4.
    await page.clock.runFor(65_000);
    expect(asked).toHaveLength(4);

    // When the page is in front again, or the phone wakes up, it loads at once and not after half a minute.
    await page.goBack();
    // A trial click waits until the button can be clicked but doesn't click it, which tells that
    // the match is in front again.
    await name.click({ trial: true });
    await expect.poll(() => asked).toHaveLength(5);
    await page.clock.runFor(31_000);
    await expect.poll(() => asked).toHaveLength(6);

    for (const isAsleep of [true, false])
      await page.evaluate((isAsleep) => {
        // Without "configurable", the second round could not define the property anew. Hiding the
        // page makes no request; showing it makes the seventh.
        Object.defineProperty(document, 'hidden', { value: isAsleep, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, isAsleep);
    await expect.poll(() => asked).toHaveLength(7);
  });

  test('opens a tab at the second try when the network kept its page back', async ({ page }) => {
    const file = '**/scorecard-*.js';
    // Set before the app loads, so that no early request for the file can slip through.
    await page.route(file, (route) => route.abort());
    await openMatch(page, CHASE);
    await expect(page.getByRole('button', { name: /100\/4/ })).toBeVisible();
    await openTab(page, 'Info');
    await page.getByRole('button', { name: 'Cancel' }).click();
    // After "Cancel" the tab keeps a button of its own. It fails too while the route stands, and
    // asks again in a dialog.
    await page.getByRole('tabpanel', { name: 'Info' }).getByRole('button', { name: 'Try again' }).click();
    const again = page.getByRole('alertdialog').getByRole('button', { name: 'Try again' });
    await expect(again).toBeVisible();
    // From here the file can load, so the next try is the one that works.
    await page.unroute(file);
    await again.click();
    const squads = page.getByRole('heading', { name: 'Squads' });
    // After a failure, older browsers load a file again only after a reload of the app, which opens the first tab.
    const info = page.getByRole('tab', { name: 'Info', selected: false });
    await expect(squads.or(info)).toBeVisible();
    // isVisible answers at once without waiting. That is enough, because the line above has waited
    // until one of the two is there.
    if (await info.isVisible()) await info.click();
    await expect(squads).toBeVisible();
  });

  test('goes from tab to tab by a swipe and by the arrow keys', async ({ page }) => {
    await openMatch(page, CHASE);
    const chosen = page.getByRole('tab', { selected: true });
    await expect(page.getByRole('button', { name: /100\/4/ })).toBeVisible();
    await page.getByRole('tab', { name: 'Live' }).focus();
    for (const name of ['Scorecard', 'Info']) {
      await page.keyboard.press('ArrowRight');
      // Waits for the content of each panel, so that the next key is not pressed while the tab is
      // still opening.
      await expect(page.getByRole('tabpanel', { name }).getByText('Mill Lane').first()).toBeVisible();
      await expect(chosen).toBeFocused();
    }

    // A finger moving left leads to the next tab, here from "Info" to "Overs".
    await swipe(page, 300, 100);
    await expect(chosen).toHaveText('Overs');
    // When there is a tab on the left, a swipe from near the edge leads to it.
    for (const [name, from] of [
      ['Info', 40],
      ['Scorecard', 100],
      ['Live', 40],
      ['Live', 100],
    ] as const) {
      // Starts at 40 or 100 and moves right, to the tab before. The last swipe finds no tab on the
      // left and has to leave "Live" chosen.
      await swipe(page, from, 300);
      await expect(chosen).toHaveText(name);
    }
  });

  test('stays where people read while balls come in, and shows the next innings at its top', async ({ page }) => {
    await page.clock.install();
    // Ninety balls in bowling order, six to an over: index 26 is over 4, ball 3. They are made
    // once, so a ball keeps its id from one reply to the next.
    const bowled = Array.from({ length: 90 }, (_, i) => ({
      ...ball('1', 1),
      over: Math.floor(i / 6),
      ball: (i % 6) + 1,
    }));
    const newestFirst = (count: number) => bowled.slice(0, count).reverse();
    const first = { ...TWENTY20, t1total: 60, t1balls: 60 };
    await openMatch(page, first, { balls: { latestBatting: inFor(1, 11), team1Balls: newestFirst(60) } });
    const line = page.getByText('4.3', { exact: true });
    await line.scrollIntoViewIfNeeded();
    // Rounded, since a box may lie on a fraction of a pixel.
    const place = async () => Math.round((await line.boundingBox())!.y);
    const before = await place();

    // Lets the match go on: newer replies take over, then the clock passes the half minute. The
    // wait for the response begins before the clock moves, or a quick reply could be missed.
    const goOn = async (match: object, balls: object) => {
      await answerWith(page, match, { balls });
      const reply = page.waitForResponse('**/getBallByBall.do*');
      await page.clock.runFor(31_000);
      await reply;
    };
    const innings = page.getByRole('button', { name: /Harbour Kites|Mill Lane/, expanded: true });
    await goOn({ ...first, t1balls: 75 }, { latestBatting: inFor(1, 11), team1Balls: newestFirst(75) });
    await expect(innings).toHaveText(/12.3/);
    // 75 balls less the 60 known before.
    await expect(page.locator('.fresh')).toHaveCount(15);
    await expect(page.getByRole('status').filter({ hasText: 'Harbour Kites' })).toContainText('(12.3/20)');
    // The second innings begins while somebody reads the first, so both stay open. Six balls of it
    // contain no second "4.3", which keeps the line above unique.
    await goOn(CHASE, { latestBatting: inFor(1, 12), team1Balls: newestFirst(90), team2Balls: newestFirst(6) });
    await expect(innings).toHaveText([/Harbour Kites/, /Mill Lane/]);
    // Checked after both replies are on the screen; new balls and a new innings above the line
    // must not have moved it.
    expect(await place()).toBe(before);

    // Ionic scrolls an element inside the shadow root of ion-content, so it is reached from there.
    // At the top nobody is reading an old ball, and the next reply may fold the first innings.
    await page
      .locator('ion-content:visible')
      .evaluate((content) => content.shadowRoot!.querySelector('.inner-scroll')!.scrollTo(0, 0));
    await goOn(CHASE, { latestBatting: inFor(1, 12), team1Balls: newestFirst(90), team2Balls: newestFirst(7) });
    await expect(innings).toHaveText([/Mill Lane/]);
  });

  test("keeps a scorer's words in their place, and their links outside the app", async ({ page, context }) => {
    const link = (text: string) => `<a href="https://elsewhere.example/">${text}</a>`;
    // The class is the one Ionic gives its own pages, whose styles would lay the words over the
    // whole screen.
    const commentary = `Pictures: <div class="ion-page">${link('Log in again')}</div>`;
    // Routed on the context, because the link opens another page, to which routes of this page
    // don't apply.
    await context.route('https://elsewhere.example/', (route) => route.fulfill({ body: 'Elsewhere' }));
    await openMatch(page, CHASE, {
      balls: { latestBatting: inFor(1, 12), team2Balls: [{ ...ball('1'), commentary }] },
    });
    const innings = page.getByRole('button', { name: /100\/4/ });
    // Two clicks fold and unfold the innings. Playwright clicks only what isn't covered, so they
    // also show that the commentary stays in its place.
    await innings.click();
    await innings.click();
    const opened = context.waitForEvent('page');
    await page.getByRole('link', { name: 'Log in again' }).click();
    await expect((await opened).getByText('Elsewhere')).toBeVisible();
    await expect(innings).toBeVisible();
  });

  test('left before its reply came is not asked for again', async ({ page }) => {
    await page.clock.install();
    await answerWith(page, CHASE);
    let asked = 0;
    // Does nothing until a request arrives; from then on it releases the reply held back for the
    // latest request.
    let answer: () => void = () => undefined;
    await page.route('**/getBallByBall.do*', async (route) => {
      asked++;
      await new Promise<void>((resolve) => (answer = resolve));
      await route.fulfill({ json: { matchInfo: CHASE } });
    });
    await page.goto('/');
    await chooseMatch(page);
    await expect.poll(() => asked).toBe(1);
    const scorecard = page.waitForResponse('**/getScorecard.do*');
    await openTab(page, 'Scorecard');
    await scorecard;
    await expect(page.getByRole('button', { name: /100\/4/ })).toBeVisible();
    // The late reply comes while another tab is open. It must not start the half-minute reading of
    // the tab that was left.
    answer();
    await page.clock.runFor(31_000);
    expect(asked).toBe(1);

    await openTab(page, 'Live');
    // The second request is never answered, so these figures are ones the app already had.
    await expect(page.getByRole('button', { name: /100\/4/ })).toBeVisible();
    await expect.poll(() => asked).toBe(2);
  });

  test('keeps its figures without a network, and says so', async ({ page, context }) => {
    await openMatch(page, CHASE);
    await openTab(page, 'Scorecard');
    const tab = page.getByRole('tabpanel', { name: 'Scorecard' });
    await expect(tab.getByRole('button', { name: /100\/4/ })).toBeVisible();

    await page.clock.install();
    // Replies from routes need no network and would still arrive offline, so they have to go
    // first.
    await page.unrouteAll();
    await context.setOffline(true);
    // The clock was installed after loading and doesn't move timers set earlier. Leaving the tab
    // and coming back lets the wait begin on the new clock.
    await openTab(page, 'Live');
    await openTab(page, 'Scorecard');
    await page.clock.runFor(31_000);
    await expect(tab.getByText('No Network Connection')).toBeVisible();
    // The failed reading adds its message and leaves the last known score standing.
    await expect(tab.getByRole('button', { name: /100\/4/ })).toBeVisible();

    await context.setOffline(false);
    // Four runs more than before, so "104/4" can only come from the new reply.
    await page.route('**/getScorecard.do*', (route) =>
      route.fulfill({ json: { matchInfo: { ...CHASE, t2total: 104 } } }),
    );
    await tab.getByRole('button', { name: 'Try again' }).click();
    await expect(tab.getByRole('button', { name: /104\/4/ })).toBeVisible();
    await expect(tab.getByText('No Network Connection')).toBeHidden();
  });
});
