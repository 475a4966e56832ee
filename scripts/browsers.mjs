// The browsers for the journeys and the bench: this machine's own, or fetched.
import { existsSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { installPackages, isRoot, onPath, run } from './project.mjs';

/** Chromium or Chrome where people have it, else the test runner's own. */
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

/** Debian's where that may be installed, else the test runner's; false when neither can be had. */
export async function fetchChromium(title) {
  if (!findChromium()) await installPackages('chromium');
  if (!findChromium())
    await run('playwright', ['install', ...(isRoot ? ['--with-deps'] : []), 'chromium'], { quiet: true, title });
  if (!findChromium()) console.error('Install Chromium or Chrome, or set CHROMIUM to its path.');
  return !!findChromium();
}
