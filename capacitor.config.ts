import { existsSync, readFileSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';
import { PHONE_APPS } from './src/app/settings/phone-apps.ts';

/**
 * `npm run phone` writes this file, so that `cap sync` and `cap run` use the same app, the league's or the general one.
 */
const CHOSEN = 'dist/phone-app';
const general = existsSync(CHOSEN) && readFileSync(CHOSEN, 'utf8') === 'general';
const { id, name } = general ? PHONE_APPS.general : PHONE_APPS.league;

/** The phone projects around the web app. `npm run phone` brings them up to date. */
const config: CapacitorConfig = {
  appId: id,
  appName: name,
  webDir: general ? 'dist/general' : 'dist/app',
  // Shown on phones whose web view is too old for the app.
  server: { errorPath: 'old-phone.html' },
  android: { minWebViewVersion: 114 },
  plugins: {
    // `LIGHT` means dark text and icons in the system's bars; the app draws the brand's colour behind them.
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
    // The app hides the start picture when its first page is ready. If that never happens, it disappears after this
    // time.
    SplashScreen: { launchShowDuration: 10_000 },
  },
};

export default config;
