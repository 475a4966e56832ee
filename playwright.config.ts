import { defineConfig, devices } from '@playwright/test';

const PORT = Number(process.env.JOURNEYS_PORT || 8191);

/** The league's own app and the general one, each with a service and a league of its own. */
const apps = [
  { name: 'league app', port: PORT, folder: 'dist/app', testIgnore: '**/*.general.spec.ts' },
  { name: 'general app', port: PORT + 1, folder: 'dist/general', testMatch: '**/*.general.spec.ts' },
];

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  // A busy machine can be late for once; a fault is late each time.
  retries: process.env.CI ? 2 : 0,
  reporter: process.env.CI ? 'line' : 'list',
  timeout: 30_000,
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    // Replies are given by routing requests, which a service worker would answer first.
    serviceWorkers: 'block',
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: process.env.CHROMIUM || '/usr/bin/chromium' },
    screenshot: 'only-on-failure',
  },
  projects: apps.map(({ name, port, testMatch, testIgnore }) => ({
    name,
    testMatch,
    testIgnore,
    use: { baseURL: `http://localhost:${port}` },
  })),
  webServer: apps.map(({ port, folder }) => ({
    command: 'node service/main.ts --fresh',
    env: { PORT: String(port), DIST: folder, DATA: `.data/journeys-${port}.db` },
    url: `http://localhost:${port}/`,
  })),
});
