// Draws the icons and start pictures of the phone apps. `npm run phone` copies those of the chosen app into the projects.
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { install } from './project.mjs';

await install();
const { chromium } = await import('@playwright/test');
const { fetchChromium, findChromium } = await import('./browsers.mjs');
(await fetchChromium()) || process.exit(1);

/** Each app's mark, and the colour of its ground. */
const apps = {
  league: { mark: 'public/favicon.svg', ground: '#d25e24' },
  general: { mark: 'scripts/phone-pictures/general.svg', ground: '#2b2522' },
};
/** The ground of the start pictures: the colour in which both apps open. */
const start = '#d25e24';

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

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
for (const [app, { mark, ground }] of Object.entries(apps)) {
  const source = `data:image/svg+xml;base64,${readFileSync(mark, 'base64')}`;
  for (const { file, side, part } of pictures) {
    const colour = file.includes('splash') ? start : ground;
    await page.setViewportSize({ width: side, height: side });
    await page.setContent(`<body style="margin: 0; height: 100vh; display: grid; place-content: center; background: ${colour}">
      <img src="${source}" style="width: ${side * part}px" />`);
    const path = `scripts/phone-pictures/${app}/${file}`;
    mkdirSync(dirname(path), { recursive: true });
    await page.screenshot({ path });
  }
}
await browser.close();
