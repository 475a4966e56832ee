/**
 * How light and fast the production build is, in Chromium with the processor slowed four times: the median of five
 * runs, each with a browser that has never seen the app.
 */
import { chromium, type Browser, type BrowserContextOptions, type Page } from '@playwright/test';
import { startService } from '../../service/service.ts';
import { readSettings } from '../../service/settings.ts';

const RUNS = 5;
const SLOWED = 4;
const PAGES_OPENED = 50;

const service = await startService(readSettings({ ...process.env, PORT: '8195', DATA: '.data/bench.db' }, ['--fresh']));
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

const runs: Awaited<ReturnType<typeof measure>>[] = [];
for (let i = 0; i < RUNS; i++) runs.push(await measure(browser));

const median = (pick: (run: (typeof runs)[number]) => number) => runs.map(pick).sort((a, b) => a - b)[RUNS >> 1]!;
const rows = [
  ['over the wire until the home shows', `${Math.round(median((run) => run.bytes) / 1000)} kB`, '250 kB'],
  ['first result row', `${Math.round(median((run) => run.firstRow))} ms`, '1500 ms'],
  ['menu tap to the page', `${Math.round(median((run) => run.menuTap))} ms`, '300 ms'],
  [`memory left after ${PAGES_OPENED} pages`, `${(median((run) => run.memory) / 1e6).toFixed(1)} MB`, 'no growth'],
  [`page elements left after them`, `${median((run) => run.nodes)}`, 'none'],
];
for (const [what, measured, aim] of rows) console.log(`${what!.padEnd(36)}${measured!.padStart(9)}   (aim: ${aim})`);

await browser.close();
await service.close();

async function measure(browser: Browser) {
  const { page, chrome } = await newPhone(browser);
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  await chrome.send('Network.enable');
  let received = 0;
  chrome.on('Network.loadingFinished', ({ encodedDataLength }) => (received += encodedDataLength));

  const started = performance.now();
  await page.goto(service.address, { waitUntil: 'commit' });
  await page.locator('app-result-row').first().waitFor();
  const firstRow = performance.now() - started;
  const bytes = received;

  const menuTap = await openFeedback(page);
  await page.context().close();
  return { bytes, firstRow, menuTap, ...(await growthAfterPages(browser)) };
}

async function newPhone(browser: Browser, options: BrowserContextOptions = {}) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, ...options });
  const page = await context.newPage();
  return { page, chrome: await context.newCDPSession(page) };
}

/** The time from the tap on the menu's entry until the page shows, by the page's own clock. */
async function openFeedback(page: Page) {
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  const entry = page.getByRole('button', { name: 'Feedback', exact: true });
  await entry.hover();
  const shown = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const shows = () => document.querySelector('app-feedback-page:not(.ion-page-invisible) ion-title');
        const onTap = ({ timeStamp }: Event) => {
          const look = () => (shows() ? resolve(performance.now() - timeStamp) : requestAnimationFrame(look));
          look();
        };
        addEventListener('click', onTap, { capture: true, once: true });
      }),
  );
  await entry.click();
  return shown;
}

async function growthAfterPages(browser: Browser) {
  // Without transitions, which take time and no memory.
  const { page, chrome } = await newPhone(browser, { reducedMotion: 'reduce' });
  await page.goto(service.address);
  const openAndClose = async (times: number) => {
    for (let i = 0; i < times; i++) {
      await openFeedback(page);
      await page.getByRole('button', { name: 'Back', exact: true }).click();
      await page.locator('app-feedback-page').waitFor({ state: 'detached' });
    }
  };
  const held = async () => {
    await chrome.send('HeapProfiler.collectGarbage');
    const { usedSize } = await chrome.send('Runtime.getHeapUsage');
    return { memory: usedSize, nodes: (await chrome.send('Memory.getDOMCounters')).nodes };
  };
  // The first few load code and fill caches that stay.
  await openAndClose(20);
  const before = await held();
  await openAndClose(PAGES_OPENED);
  const after = await held();
  await page.context().close();
  return { memory: after.memory - before.memory, nodes: after.nodes - before.nodes };
}
