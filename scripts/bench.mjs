/*
 * Runs both benches on a new production build, and stops at the first step that fails.
 */
import { build, install, run } from './project.mjs';

await install();
const { fetchChromium } = await import('./browsers.mjs');
const isReady = (await build('production', 'dist/app')) && (await fetchChromium());
const isDone =
  isReady && (await run('node', ['scripts/bench/app.ts'])) && (await run('node', ['scripts/bench/ball.ts']));
process.exit(isDone ? 0 : 1);
