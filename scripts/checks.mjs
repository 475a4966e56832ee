import { run } from './project.mjs';

const check =
  (command, ...args) =>
  (title) =>
    run(command, args, { quiet: true, title });

/** What can be told without a browser. The longest come first. */
export const CHECKS = {
  Lint: check('eslint', '.'),
  'Unit tests of the app': check('ng', 'test'),
  Types: check('tsc', '--noEmit', '-p', 'tsconfig.spec.json'),
  'Types of the service, tests and scripts': check('tsc', '--noEmit', '-p', 'tsconfig.node.json'),
  Formatting: check('prettier', '--check', '--log-level', 'warn', '.'),
  'Tests of the service and the phone projects': check('node', '--test', '{local-league,scripts}/**/*.test.ts'),
};
