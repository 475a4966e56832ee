import { installPackages, onPath, run } from './project.mjs';

const check =
  (command, ...args) =>
  (title) =>
    run(command, args, { quiet: true, title });

/** The Android project's build files are written in Groovy. */
async function testNode(title) {
  if (!onPath('groovy')) await installPackages('groovy');
  if (!onPath('groovy')) console.log("- The Android project's build files are not checked: that takes Groovy.");
  return check('node', '--test', '{local-league,scripts}/**/*.test.ts')(title);
}

/** What can be told without a browser. The longest come first. */
export const CHECKS = {
  Lint: check('eslint', '.'),
  'Unit tests of the app': check('ng', 'test'),
  Types: check('tsc', '--noEmit', '-p', 'tsconfig.spec.json'),
  'Types of the service, tests and scripts': check('tsc', '--noEmit', '-p', 'tsconfig.node.json'),
  Formatting: check('prettier', '--check', '--log-level', 'warn', '.'),
  'Tests of the service and the phone projects': testNode,
};
