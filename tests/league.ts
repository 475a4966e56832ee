import { test as base, expect, type Page } from '@playwright/test';
import { spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Phone, type System } from './phone.ts';

export { expect, type Page, type Request, type Route } from '@playwright/test';

export interface App {
  /** The folder of the build that the journey uses. */
  appFolder: string;
  /** Set to use a pretend phone: the app's pages then come from the phone, and everything else from another site. */
  system: System | undefined;
}

interface League {
  address: string;
  /** The output of the league's console so far. It has the text messages, for example. */
  said: () => string;
}

/** The driver is faster than a person, so it has to wait where the app needs a short moment. */
export async function inNoHurry(page: Page): Promise<void> {
  // The app ignores taps for a moment after a dialog has closed.
  await page.addLocatorHandler(page.locator('.tap-shield').first(), () => Promise.resolve());
  // The app goes back in its history when a dialog closes, which stops a `goto` that has just begun: this tries it again.
  const goto = page.goto.bind(page);
  page.goto = (...to) =>
    goto(...to).catch((error: unknown) => {
      if (String(error).includes('ERR_ABORTED')) return goto(...to);
      throw error;
    });
}

/** Most journeys have no service worker, so the app's files needn't all be fetched in advance. */
const fetchLittle = (page: Page) => page.context().route('**/ngsw.json', (route) => route.abort());

/** Each journey has its own league, so that none sees what another one has written. */
export const test = base.extend<App & { league: League; phone: Phone; otherPage: Page }>({
  appFolder: ['dist/app', { option: true }],
  system: [undefined, { option: true }],

  league: async ({ appFolder }, use) => {
    const folder = await mkdtemp(join(tmpdir(), 'league-'));
    const env = { ...process.env, PORT: '0', DIST: appFolder, DATA: join(folder, 'league.db') };
    const service = spawn(process.execPath, ['local-league/main.ts'], { env, stdio: ['ignore', 'pipe', 'inherit'] });
    const closed = new Promise((resolve) => service.once('exit', resolve));
    let said = '';
    const address = await new Promise<string>((resolve, reject) => {
      service.stdout.on('data', (text) => {
        said += String(text);
        const [found] = /http:\S+/.exec(said) ?? [];
        if (found) resolve(found);
      });
      service.once('exit', () => reject(new Error('The league could not start.')));
    });
    await use({ address, said: () => said });
    service.kill('SIGKILL');
    await closed;
    await rm(folder, { recursive: true, force: true });
  },

  baseURL: ({ league, system }, use) => use(system ? 'https://localhost' : league.address),

  phone: [
    async ({ context, league, system }, use) => {
      const phone = new Phone(context);
      if (system) await phone.install(league.address, system);
      await use(phone);
      expect(phone.refused).toEqual([]);
      if (system) await context.unrouteAll({ behavior: 'ignoreErrors' });
    },
    { auto: true },
  ],

  page: async ({ page, serviceWorkers }, use) => {
    await inNoHurry(page);
    if (serviceWorkers === 'block') await fetchLittle(page);
    await use(page);
  },

  /** The phone of a second person. */
  otherPage: async ({ browser }, use) => {
    const page = await browser.newPage();
    await inNoHurry(page);
    await fetchLittle(page);
    await use(page);
    await page.close();
  },
});
