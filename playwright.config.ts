import { defineConfig, devices } from '@playwright/test';
import { findChromium } from './scripts/browsers.mjs';
import type { App } from './tests/league.ts';

/** The league's own app and the general one; on a phone what is marked "@phone"; and a few in an iPhone's engine. */
const projects = [
  { name: 'league app', testIgnore: ['**/*.general.spec.ts', '**/webkit/**'], use: { appFolder: 'dist/app' } },
  { name: 'phone', grep: /@phone/, use: { appFolder: 'dist/app', system: 'android' as const } },
  { name: 'general app', testMatch: '**/*.general.spec.ts', use: { appFolder: 'dist/general' } },
  { name: 'WebKit', testMatch: '**/webkit/*.spec.ts', use: { browserName: 'webkit' as const, launchOptions: {} } },
];

export default defineConfig<App>({
  testDir: 'tests',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: !!process.env.CI,
  // A busy machine can be late for once; a fault is late each time.
  retries: process.env.CI ? 2 : 0,
  reporter: process.env.CI ? 'line' : 'list',
  // Long enough for the longest journey on a machine with other work to do.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    // Replies are given by routing requests, which a service worker would answer first.
    serviceWorkers: 'block',
    // A tap that finds nothing is told at once, not at the journey's end.
    actionTimeout: 60_000,
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
  projects,
});
