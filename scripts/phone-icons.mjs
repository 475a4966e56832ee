// Draws the icons and start pictures of the phone projects from the app's mark, public/favicon.svg.
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { install } from './project.mjs';

await install();
const { chromium } = await import('@playwright/test');
const { fetchChromium, findChromium } = await import('./browsers.mjs');
(await fetchChromium()) || process.exit(1);

const android = 'android/app/src/main/res';
const ios = 'ios/App/App/Assets.xcassets';
/** The sizes in pixels, and the part of them that the mark fills: Android crops an icon to its middle two thirds. */
const pictures = [
  ...Object.entries({ mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 }).map(([density, scale]) => ({
    file: `${android}/mipmap-${density}/ic_launcher_foreground.png`,
    side: 108 * scale,
    part: 2 / 3,
  })),
  { file: `${android}/drawable-xxhdpi/splash.png`, side: 288 * 3, part: 2 / 3 },
  { file: `${ios}/AppIcon.appiconset/icon.png`, side: 1024, part: 1 },
  { file: `${ios}/Splash.imageset/splash@2x.png`, side: 192 * 2, part: 1 },
  { file: `${ios}/Splash.imageset/splash@3x.png`, side: 192 * 3, part: 1 },
];

const mark = `data:image/svg+xml;base64,${readFileSync('public/favicon.svg', 'base64')}`;
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
for (const { file, side, part } of pictures) {
  await page.setViewportSize({ width: side, height: side });
  await page.setContent(`<body style="margin: 0; height: 100vh; display: grid; place-content: center; background: #d25e24">
    <img src="${mark}" style="width: ${side * part}px" />`);
  mkdirSync(dirname(file), { recursive: true });
  await page.screenshot({ path: file });
}
await browser.close();
