import { defineConfig, devices } from '@playwright/test';
import { findChromium } from './scripts/browsers.mjs';
import type { App } from './tests/league.ts';

/**
 * The journeys run in the league's own app and in the general one. Those with "@phone" in their name also run on a
 * pretend phone, and a few in the engine of an iPhone.
 */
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
  // On a busy machine a journey may fail by chance; a real fault fails each time.
  retries: process.env.CI ? 2 : 0,
  reporter: process.env.CI ? 'line' : 'list',
  // In milliseconds: long enough for the longest journey on a busy machine.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    // The journeys replace replies by routing requests. A service worker would answer these first.
    serviceWorkers: 'block',
    // When an element is missing, a tap fails after this time, and not at the end of the journey.
    actionTimeout: 60_000,
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
  projects,
});
