import { existsSync, readFileSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';
import { PHONE_APPS } from './src/app/settings/phone-apps.ts';

/** Left by `npm run phone`, so that `cap sync` and `cap run` go on with the app that it has put into the projects. */
const CHOSEN = 'dist/phone-app';
const general = existsSync(CHOSEN) && readFileSync(CHOSEN, 'utf8') === 'general';
const { id, name } = general ? PHONE_APPS.general : PHONE_APPS.league;

/** The phone projects around the web app. `npm run phone` brings them up to date. */
const config: CapacitorConfig = {
  appId: id,
  appName: name,
  webDir: general ? 'dist/general' : 'dist/app',
  // Shown by phones whose web view is too old for the app.
  server: { errorPath: 'old-phone.html' },
  android: { minWebViewVersion: 114 },
  plugins: {
    // Dark signs on the brand's colour, which the app itself puts behind them.
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
    // The app hides it when its first page stands; should that never be, it goes by itself.
    SplashScreen: { launchShowDuration: 10_000 },
  },
};

export default config;
