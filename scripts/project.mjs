// Functions that the scripts share. They run first on a new machine, so they may use only Node.js 20: no packages, no
// TypeScript.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

// The project installs its own Node.js. Its folder comes first in the path, so that every tool runs on that version.
const path = join(process.cwd(), 'node_modules', '.bin') + delimiter + process.env.PATH;
const shell = process.platform === 'win32';

/** Runs a command to its end; false when it fails. The output is shown at once; with `quiet` only after a failure. */
export function run(command, args, { quiet = false, title = '' } = {}) {
  // Builds that run at the same time would delete each other's cache. With CI set they use none.
  const env = { ...process.env, PATH: path, ...(command === 'ng' && { CI: 'true' }) };
  const child = spawn(command, args, { env, shell, stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit' });
  const output = [Buffer.from(title)];
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (part) => output.push(part));
  return new Promise((resolve) => {
    child.once('error', (error) => output.push(Buffer.from(`${error.message}\n`)));
    child.once('close', (status) => {
      if (quiet && status !== 0) process.stderr.write(Buffer.concat(output));
      resolve(status === 0);
    });
  });
}

/**
 * Runs all steps at the same time: `{ Lint: (title) => run('eslint', ['.'], { quiet: true, title }) }`. Prints each
 * step when it is done, and at the end those that have failed.
 */
export async function doAll(steps) {
  const failed = [];
  const start = Date.now();
  const works = Object.entries(steps).map(async ([name, work]) => {
    const isDone = await work(`\n✘ ${name}\n`);
    if (isDone) console.log(`✔ ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
    else failed.push(name);
  });
  await Promise.all(works);
  if (failed.length) fail(`Failed: ${failed.join(', ')}.`);
}

/** Starts a command that runs as long as this process. When one such command ends, the others end too. */
export function start(command, args, more = {}) {
  const child = spawn(command, args, { env: { ...process.env, PATH: path, ...more }, shell, stdio: 'inherit' });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  child.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => child.kill());
}

export function fail(reason) {
  console.error(`\n${reason}`);
  process.exit(1);
}

/** Installs the packages, unless those of the lock file are there. */
export async function install() {
  if (isInstalled()) return;
  // On an older Node.js npm leaves out packages without which nothing can be built, and reports no error.
  const [major, minor] = process.versions.node.split('.').map(Number);
  const isRecent = major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
  if (!isRecent) fail(`Node.js ${process.version} is too old. Please install 20.19, 22.12 or a newer one.`);
  console.log('Installing packages …');
  // After Ctrl-C npm cleans up for some seconds. The next start has to wait for that, or its own npm would fail.
  const wait = () => console.log('\nStopping …');
  process.once('SIGINT', wait);
  const isDone = await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error']);
  process.off('SIGINT', wait);
  if (!isDone) fail('The packages could not be installed.');
}

/** Compares the lock file with the list that npm writes at the end of each installation. */
function isInstalled() {
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(list)) return false;
  const [wanted, found] = ['package-lock.json', list].map((file) => JSON.parse(readFileSync(file, 'utf8')).packages);
  // The first entry is the project itself. Optional packages may be for other systems only.
  return Object.entries(wanted).every(
    ([folder, { version, optional }]) => !folder || found[folder]?.version === version || (optional && !found[folder]),
  );
}

/** The files that the build reads. */
const SOURCES = [
  ...['src', 'public', 'scripts/build', '.browserslistrc', 'angular.json', 'ngsw-config.json'],
  ...['tsconfig.json', 'tsconfig.app.json', 'package-lock.json'],
];

/** Builds the app when it is missing or one of its sources has changed; false when that fails. */
export async function build(configuration, folder, title = '\nThe app could not be built.\n') {
  // This file holds a hash of the sources from which the app was built.
  const mark = `${folder}/.built`;
  const hash = createHash('sha256').update(SOURCES.flatMap(fingerprints).join('\n')).digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === hash) return true;
  console.log(`Building ${folder} …`);
  if (!(await run('ng', ['build', '-c', configuration], { quiet: true, title }))) return false;
  writeFileSync(mark, hash);
  return true;
}

function fingerprints(file) {
  const { mtimeMs, size } = statSync(file);
  if (!statSync(file).isDirectory()) return [`${file} ${size} ${mtimeMs}`];
  return readdirSync(file).flatMap((name) => fingerprints(join(file, name)));
}

export function onPath(name) {
  const folder = process.env.PATH.split(delimiter).find((folder) => existsSync(join(folder, name)));
  return folder && join(folder, name);
}

export const isRoot = process.getuid?.() === 0;

/** Installs Debian packages where that is possible, one call after the other, since apt-get can't run twice at once. */
export function installPackages(...names) {
  if (!isRoot || !onPath('apt-get')) return installing;
  return (installing = installing.then(async () => {
    console.log(`Installing ${names.join(', ')} …`);
    await run('apt-get', ['update'], { quiet: true });
    await run('apt-get', ['install', '-y', ...names], { quiet: true });
  }));
}
let installing = Promise.resolve();
