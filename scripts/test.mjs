/*
 * Runs the checks, both builds and the fetching of the browsers at the same time. The journeys
 * follow only if all of that succeeds, because doAll ends the process after a failure.
 */
import { CHECKS } from './checks.mjs';
import { build, doAll, fail, install, run } from './project.mjs';

await install();
/**
 * Imported here, because an import at the top would be loaded before install() has run.
 */
const { fetchChromium, fetchWebKit } = await import('./browsers.mjs');
await doAll({
  ...CHECKS,
  "The league's own app": (title) => build('production', 'dist/app', title),
  'The general app': (title) => build('production,general', 'dist/general', title),
  Chromium: fetchChromium,
  WebKit: fetchWebKit,
});

console.log('\nJourneys through the running app');
if (!(await run('playwright', ['test', ...process.argv.slice(2)])))
  fail('Journeys failed. What their screens showed lies in test-results/.');
