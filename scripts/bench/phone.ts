import type { Browser, BrowserContextOptions, CDPSession, Page } from '@playwright/test';

/** A cheap phone: a quarter of this machine's speed, on a weak 4G line. */
export async function newPhone(browser: Browser, options: BrowserContextOptions = {}) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, ...options });
  const page = await context.newPage();
  const chrome = await context.newCDPSession(page);
  await chrome.send('Network.enable');
  return { page, chrome };
}

export async function slowDown(chrome: CDPSession) {
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await chrome.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 1_600_000 / 8,
    uploadThroughput: 750_000 / 8,
    connectionType: 'cellular4g',
  });
}

/**
 * Milliseconds from the start of the page until the selector's element is visible. Playwright itself looks only every
 * half second.
 */
export const firstPaint = (page: Page, selector: string) =>
  page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const look = () => {
          const shows = document.querySelector(selector)?.checkVisibility({ opacityProperty: true });
          if (shows) setTimeout(() => resolve(performance.now()));
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
    selector,
  );

/** Milliseconds from the next tap until the page has more elements for the selector, by the page's own clock. */
export const untilShown = (page: Page, selector: string) =>
  page.evaluate((selector) => {
    const shown = () => document.querySelectorAll(selector).length;
    return new Promise<number>((resolve) => {
      const onTap = ({ timeStamp }: Event) => {
        const before = shown();
        const look = () => (shown() > before ? resolve(performance.now() - timeStamp) : requestAnimationFrame(look));
        requestAnimationFrame(look);
      };
      addEventListener('click', onTap, { capture: true, once: true });
    });
  }, selector);

/** How far elements have moved by themselves until now. Chrome doesn't count moves right after a tap. */
export const layoutShift = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const moves = (list: PerformanceEntry[]) =>
          (list as (PerformanceEntry & { value: number; hadRecentInput: boolean })[]).filter(
            ({ hadRecentInput }) => !hadRecentInput,
          );
        new PerformanceObserver((list) => {
          resolve(moves(list.getEntries()).reduce((sum, { value }) => sum + value, 0));
        }).observe({ type: 'layout-shift', buffered: true });
        setTimeout(resolve, 500, 0);
      }),
  );

export const median = (values: readonly number[]) => [...values].sort((a, b) => a - b)[values.length >> 1]!;

/** Prints one line of the result, and marks it when the aim was missed. */
export function tell(what: string, value: number, aim: number, unit = 'ms', digits = 0) {
  const line = `${what.padEnd(44)}${`${value.toFixed(digits)} ${unit}`.padStart(10)}   aim: ${aim} ${unit}`;
  console.log(value > aim ? `${line}   MISSED` : line);
}
