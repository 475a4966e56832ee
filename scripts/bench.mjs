import { build, findBrowser, install, run } from './project.mjs';

install();
build('production', 'dist/app');
process.env.CHROMIUM = findBrowser();
process.exit(run('node', ['scripts/bench/app.ts']) && run('node', ['scripts/bench/ball.ts']) ? 0 : 1);
