import { build, fail, findBrowser, install, run } from './project.mjs';

install();
const steps = {
  Formatting: ['prettier', '--check', '--log-level', 'warn', '.'],
  Lint: ['eslint', '.'],
  Types: ['tsc', '--noEmit', '-p', 'tsconfig.spec.json'],
  'Types of the service, tests and scripts': ['tsc', '--noEmit', '-p', 'tsconfig.node.json'],
  'Unit tests of the app': ['ng', 'test'],
  'Tests of the service and the phone projects': ['node', '--test', '{local-league,scripts}/**/*.test.ts'],
};
const failed = Object.entries(steps).filter(([name, [command, ...args]]) => {
  console.log(`\n${name}`);
  return !run(command, args);
});
if (failed.length) fail(`Failed: ${failed.map(([name]) => name).join(', ')}.`);

build('production', 'dist/app');
build('production,general', 'dist/general');
process.env.CHROMIUM = findBrowser();
console.log('\nJourneys through the running app');
if (!run('playwright', ['test', ...process.argv.slice(2)]))
  fail('Journeys failed. What their screens showed lies in test-results/.');
