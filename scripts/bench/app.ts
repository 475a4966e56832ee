/**
 * Measures the size and speed of the production build on a cheap phone with 4G: the median of five first visits. Then
 * it measures how much the app needs while it is open.
 */
import { type Browser, chromium, type Page } from '@playwright/test';
import { findChromium } from '../browsers.mjs';
import { startService } from '../../local-league/service.ts';
import { readSettings } from '../../local-league/settings.ts';
import { firstPaint, layoutShift, median, newPhone, slowDown, tell, untilShown } from './phone.ts';

const VISITS = 5;
const PAGES_OPENED = 50;
/** In milliseconds. People who look for a score tap it as soon as it shows; others look at a page for a while. */
const [AT_ONCE, LOOK] = [200, 2000];
const OPEN_FOR = 30_000;

const service = await startService(readSettings({ ...process.env, PORT: '8195', DATA: '.data/bench.db' }, ['--fresh']));
const browser = await chromium.launch({ executablePath: findChromium() });

/** The service worker loads one file after the other. */
const lastFile = await fetch(`${service.address}/ngsw.json`)
  .then((answer) => answer.json() as Promise<{ assetGroups: { urls: string[] }[] }>)
  .then(({ assetGroups }) => assetGroups.at(-1)!.urls.at(-1)!);

// The service compresses each file at its first request, so this first visit isn't counted.
await visit(browser);
const visits: Awaited<ReturnType<typeof visit>>[] = [];
while (visits.length < VISITS) visits.push(await visit(browser));
const typical = (pick: (one: (typeof visits)[number]) => number) => median(visits.map(pick));

tell('over the wire until the first result row', typical(({ bytes }) => bytes) / 1000, 200, 'kB');
tell(
  'first result row',
  typical(({ firstRow }) => firstRow),
  1500,
);
tell(
  'a match tapped at once',
  typical(({ match }) => match),
  700,
);
tell(
  'the same match again',
  typical(({ again }) => again),
  250,
);
tell(
  'layout shift, home and match',
  typical(({ shift }) => shift),
  0.02,
  '',
  3,
);
tell(
  "an innings' longest frame",
  typical(({ frame }) => frame),
  200,
);
tell(
  'a page of the menu, first time',
  typical(({ menuPage }) => menuPage),
  900,
);
const kept = [await timeToKeep(browser), await timeToKeep(browser), await timeToKeep(browser)];
tell('the whole app on the device', median(kept) / 1000, 12, 's');

tell('processor, home open', await load(browser, () => Promise.resolve()), 1, '%', 1);
tell('processor, live match open', await load(browser, (page) => openMatch(page, 0)), 1, '%', 1);

const { memory, nodes } = await growthAfterPages(browser);
tell(`memory left after ${PAGES_OPENED} pages`, memory / 1e6, 1, 'MB', 1);
tell('page elements left after them', nodes, 0, '');

await browser.close();
await service.close();

async function visit(browser: Browser) {
  const { page, chrome } = await newPhone(browser);
  await slowDown(chrome);
  let received = 0;
  chrome.on('Network.loadingFinished', ({ encodedDataLength }) => (received += encodedDataLength));

  await page.goto(service.address, { waitUntil: 'commit' });
  const firstRow = await firstPaint(page, 'app-result-row');
  const bytes = received;

  await page.waitForTimeout(AT_ONCE);
  const match = await openMatch(page, 1);
  await page.waitForTimeout(LOOK);
  const shift = await layoutShift(page);
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForTimeout(LOOK);
  const again = await openMatch(page, 1);
  await page.waitForTimeout(LOOK);
  const frame = await longestFrame(page, () => page.locator('app-innings-head button').first().click());
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  const menuPage = await openEntry(page, 'Points Table', 'app-points-table-page tbody tr');
  await page.context().close();
  return { bytes, firstRow, match, shift, again, frame, menuPage };
}

/** The time until everything is stored, for a user who only reads the first page: a tap would delay the other files. */
async function timeToKeep(browser: Browser) {
  const { page, chrome } = await newPhone(browser);
  await slowDown(chrome);
  const started = performance.now();
  await page.goto(service.address);
  await untilKept(page);
  await page.context().close();
  return performance.now() - started;
}

async function untilKept(page: Page) {
  while (!(await page.evaluate(async (file) => !!(await caches.match(file)), lastFile))) await page.waitForTimeout(500);
}

/** The first match of the home is a live one. */
async function openMatch(page: Page, index: number) {
  const shown = untilShown(page, 'app-scorecard-ball-by-ball-page app-innings-head');
  await page.locator('app-result-row button').nth(index).click();
  return shown;
}

async function openEntry(page: Page, name: string, content: string) {
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  const entry = page.getByRole('button', { name, exact: true });
  await entry.hover();
  const shown = untilShown(page, content);
  await entry.click();
  return shown;
}

async function longestFrame(page: Page, act: () => Promise<void>) {
  const longest = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const started = performance.now();
        let [before, longest] = [started, 0];
        const next = () => {
          const now = performance.now();
          longest = Math.max(longest, now - before);
          before = now;
          if (now - started < 2000) requestAnimationFrame(next);
          else resolve(longest);
        };
        requestAnimationFrame(next);
      }),
  );
  await act();
  return longest;
}

/** How much of a processor core an untouched page needs, in percent. */
async function load(browser: Browser, open: (page: Page) => Promise<unknown>) {
  const { page } = await newPhone(browser);
  await page.goto(service.address);
  await page.locator('app-result-row').first().waitFor();
  await open(page);
  await untilKept(page);
  // The sign of a live match blinks a few times first.
  await page.waitForTimeout(15_000);
  const system = await browser.newBrowserCDPSession();
  const used = async () => {
    const { processInfo } = await system.send('SystemInfo.getProcessInfo');
    return processInfo.filter(({ type }) => type === 'renderer').reduce((sum, { cpuTime }) => sum + cpuTime, 0);
  };
  const before = await used();
  await page.waitForTimeout(OPEN_FOR);
  const share = ((await used()) - before) / (OPEN_FOR / 1000);
  await page.context().close();
  return share * 100;
}

async function growthAfterPages(browser: Browser) {
  // Transitions are turned off: they take time, but no memory.
  const { page, chrome } = await newPhone(browser, { reducedMotion: 'reduce' });
  await page.goto(service.address);
  const openAndClose = async (times: number) => {
    for (let i = 0; i < times; i++) {
      await openEntry(page, 'Feedback', 'app-feedback-page:not(.ion-page-invisible) h1');
      // The arrow would take a second quick tap for a double tap.
      await page.evaluate(() => history.back());
      await page.locator('app-feedback-page').waitFor({ state: 'detached' });
    }
  };
  const held = async () => {
    // Timers hold the last page a little longer.
    await page.waitForTimeout(LOOK);
    await chrome.send('HeapProfiler.collectGarbage');
    const { usedSize } = await chrome.send('Runtime.getHeapUsage');
    return { memory: usedSize, nodes: (await chrome.send('Memory.getDOMCounters')).nodes };
  };
  // The first few pages load code and fill caches that stay in memory.
  await openAndClose(20);
  const before = await held();
  await openAndClose(PAGES_OPENED);
  const after = await held();
  await page.context().close();
  return { memory: after.memory - before.memory, nodes: after.nodes - before.nodes };
}
