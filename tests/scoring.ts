/**
 * Scores a whole real match through the app, as at the ground, and compares the result with what a spectator's phone
 * shows: `npx node tests/scoring.ts local-league/matches/t20-05.json [--bad-day]`. On a bad day the network comes and
 * goes, each key is tapped twice, and the app is killed now and then. Needs a build (`npx ng build`).
 */
import { chromium } from '@playwright/test';
import { findChromium } from '../scripts/browsers.mjs';
import { startService } from '../local-league/service.ts';
import { readSettings } from '../local-league/settings.ts';
import { askNothing, ReadyMatch } from './replay/ready-match.ts';
import { readMatch } from './replay/real-match.ts';
import { differences, HOUSE_RULES } from './replay/scorecards.ts';
import { seenScorecards, shownPart } from './replay/spectator.ts';
import { Thumb } from './replay/thumb.ts';
import { signIn } from './steps.ts';

const [file = 'local-league/matches/t20-05.json', ...options] = process.argv.slice(2);
const isBadDay = options.includes('--bad-day');
const real = readMatch(file);
/**
 * A type that is not in this table is scored as a Twenty20.
 */
const seriesType = { '100b': '100b', Test: 'Test', MDM: 'Test' }[real.type] ?? 'Twenty20';

/**
 * The environment is spread last, so a PORT or DATA set there wins over these defaults.
 */
const settings = readSettings({ PORT: '8197', DATA: '.data/scoring.db', ...process.env }, ['--fresh']);
const service = await startService(settings);
const { address } = service;
const browser = await chromium.launch({ executablePath: findChromium() });
const phone = await browser.newContext({
  baseURL: address,
  viewport: { width: 360, height: 640 },
  hasTouch: true,
  serviceWorkers: 'block',
  reducedMotion: 'reduce',
});

/**
 * ReadyMatch gets the side that bats first as its first side, whichever number it has in the real
 * match.
 */
const players = real.innings[0]!.batting === 1 ? real.players : ([real.players[1], real.players[0]] as const);
const ready = await ReadyMatch.create(address, { seriesType, overs: real.overs ?? 0, players });
const names = new Map<number, string>();
ready.sides.forEach((side, index) => {
  // The teams are numbered 1 and 2, so 3 minus one of them is the other.
  const team = index === 0 ? real.innings[0]!.batting : 3 - real.innings[0]!.batting;
  // A player's number is 100 times the team plus the place counted from 1: the third player of
  // team 2 is 203.
  side.forEach((id, place) => names.set(100 * team + place + 1, ready.nameOf(id)));
});
const nameOf = (player: number) => names.get(player) ?? '';
const idOf = (name: string) => [...names].find(([, other]) => other === name)?.[0] ?? 0;

let isOffline = false;
// The flag is read at each request, so changing it cuts or restores the network at once. The route
// belongs to the context and so also covers the page opened after a kill.
await phone.route(/\/(league|sport)\//, (route) => (isOffline ? route.abort() : route.continue()));
let page = await phone.newPage();
await signIn(page, 'sol');
await askNothing(page);
const thumb = new Thumb(page, nameOf, isBadDay);
await openMatch();

let [balls, kills, slowest] = [0, 0, 0];
const started = Date.now();
for (const [index, innings] of real.innings.entries()) {
  // The callback lets Thumb bring the network back for the start of an innings, even if the last
  // one ended offline.
  await thumb.startInnings(index, real, () => (isOffline = false));
  for (const ball of innings.deliveries) {
    // With a chance of 1 in 10 at each ball, a stretch with or without a network lasts about ten
    // balls on average.
    if (isBadDay && Math.random() < 0.1) isOffline = !isOffline;
    // Noted before the ball is entered, because after a kill watchAgain() needs to know how things
    // stood without it.
    const before = { score: (await thumb.look()).score, lastOver: thumb.lastOver };
    const from = Date.now();
    await thumb.watch(ball);
    slowest = Math.max(slowest, Date.now() - from);
    if (isBadDay && Math.random() < 0.05) {
      // Waits up to 100 ms first, so that the kill can hit different moments of storing and
      // sending.
      await killPhone(100 * Math.random());
      await thumb.watchAgain(ball, before);
      kills++;
    }
    if (++balls % 30 === 0) console.log(`${balls} balls, ${(await thumb.look()).score}`);
  }
}
isOffline = false;
console.log(
  `${balls} balls in ${Math.round((Date.now() - started) / 1000)} s, the slowest ${slowest} ms, ${kills} kills`,
);
// A spectator sees only what the service has, so the comparison has to wait until no ball is
// marked as kept or waiting to be sent.
await page.locator('app-scoring-page .kept').first().waitFor({ state: 'detached' });
await page.getByText('to send').waitFor({ state: 'detached' });

const seen = await seenScorecards(browser, address, ready.match.matchID, { ballsPerOver: real.ballsPerOver, idOf });
const found = real.innings.flatMap((innings, index) => {
  // The house rules change the card they are given, so they work on a copy.
  const expected = structuredClone(innings.scorecard);
  for (const apply of Object.values(HOUSE_RULES)) apply(expected, innings, real.ballsPerOver);
  const card = seen[index];
  const different = card ? differences(card, shownPart(expected)) : ['it is missing'];
  return different.map((difference) => `innings ${index + 1}: ${difference}`);
});
console.log(found.length ? found.join('\n') : 'A spectator sees the scorecard as it was.');
// The exit code lets a script that calls this one notice a difference.
process.exitCode = found.length ? 1 : 0;
await browser.close();
await service.close();

async function openMatch(): Promise<void> {
  await thumb.setAside();
  await ready.open(page);
  await page.locator('app-scoring-page footer').waitFor();
}

/** Closes the app suddenly, whatever it is doing. */
async function killPhone(after: number): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, after));
  // The crash also breaks off the navigation that causes it, so its error is expected and
  // swallowed.
  await page.goto('chrome://crash').catch(() => undefined);
  await page.close();
  page = await phone.newPage();
  // Thumb holds its own reference to the page and would go on tapping the closed one.
  thumb.page = page;
  await openMatch();
}
