import { build, install, start } from './project.mjs';

install();
build('production', 'dist/app');
start('node', ['local-league/main.ts', ...process.argv.slice(2)]);
