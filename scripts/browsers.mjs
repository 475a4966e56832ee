// Finds the browsers for the journeys and the bench on this machine, or fetches them.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium, webkit } from '@playwright/test';
import { installPackages, isRoot, onPath, run } from './project.mjs';

/** An installed Chromium or Chrome, else the test runner's own. */
export function findChromium() {
  const { CHROMIUM, LOCALAPPDATA, PROGRAMFILES } = process.env;
  const places = [
    CHROMIUM,
    ...['chromium', 'google-chrome', 'chromium-browser'].map(onPath),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
    ...[PROGRAMFILES, LOCALAPPDATA].map((programs) => `${programs}\\Google\\Chrome\\Application\\chrome.exe`),
    chromium.executablePath(),
  ];
  return places.find((place) => place && existsSync(place));
}

export const fetchChromium = (title) =>
  fetchBrowser('chromium', findChromium, {
    title,
    packages: ['chromium'],
    advice: 'Install Chromium or Chrome, or set CHROMIUM to its path.',
  });

/** The engine of every iPhone. */
export const fetchWebKit = (title) =>
  fetchBrowser('webkit', () => hasOwnWebKit() || hasDebianWebKit(), {
    title,
    packages: WEBKIT_PACKAGES,
    advice:
      'Install WebKit: "npx playwright install --with-deps webkit", or on Debian and Ubuntu as root ' +
      `"apt-get install ${WEBKIT_PACKAGES.join(' ')}".`,
  });

/** Installs Debian's package where that is possible, else fetches the test runner's; false when neither works. */
async function fetchBrowser(name, isThere, { title, packages, advice }) {
  if (!isThere()) await installPackages(...packages);
  if (!isThere())
    await run('playwright', ['install', ...(isRoot ? ['--with-deps'] : []), name], { quiet: true, title });
  if (!isThere()) console.error(advice);
  return !!isThere();
}

/** Whether the test runner's own WebKit is installed. */
export const hasOwnWebKit = () => existsSync(webkit.executablePath());

/** The packages that tests/webkit/view.py needs. */
const WEBKIT_PACKAGES = ['xvfb', 'python3-gi', 'gir1.2-webkit2-4.1'];

function hasDebianWebKit() {
  const use = "import gi; gi.require_version('WebKit2', '4.1')";
  return !!onPath('Xvfb') && spawnSync('/usr/bin/python3', ['-c', use]).status === 0;
}
