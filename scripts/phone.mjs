// Puts the web app into both phone projects: the league's own app, or with the argument "general" the general one.
import { cpSync, readFileSync, writeFileSync } from 'node:fs';
import { build, fail, install, run } from './project.mjs';

await install();
const general = process.argv.includes('general');
const isBuilt = await (general ? build('production,general', 'dist/general') : build('production', 'dist/app'));
if (!isBuilt) process.exit(1);

// From now on all commands of Capacitor use this app; see capacitor.config.ts.
const app = general ? 'general' : 'league';
writeFileSync('dist/phone-app', app);
console.log('Updating the phone projects …');
if (!(await run('cap', ['sync'], { quiet: true }))) fail('The phone projects could not be updated.');
cpSync(`scripts/phone-pictures/${app}`, '.', { recursive: true });

// The Android project reads these values from the two files by itself.
const { appId, appName } = JSON.parse(readFileSync('ios/App/App/capacitor.config.json', 'utf8'));
const { version, buildNumber } = JSON.parse(readFileSync('package.json', 'utf8'));
const settings = {
  APP_NAME: appName,
  PRODUCT_BUNDLE_IDENTIFIER: appId,
  MARKETING_VERSION: version,
  CURRENT_PROJECT_VERSION: buildNumber,
};
const lines = Object.entries(settings).map(([name, value]) => `${name} = ${value}\n`);
writeFileSync('ios/App/App/App.xcconfig', lines.join(''));

console.log(
  `${appName} ${version}, build ${buildNumber}, is ready. Open it with "npx cap open android" or "npx cap open ios".`,
);
