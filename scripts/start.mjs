/*
 * Builds the league's app if necessary, then runs the league service with the arguments given
 * here.
 */
import { build, install, start } from './project.mjs';

await install();
(await build('production', 'dist/app')) || process.exit(1);
start('node', ['local-league/main.ts', ...process.argv.slice(2)]);
