// What the scripts share. They are the first thing that runs on a new machine, so they need nothing but Node.js 20:
// no packages, no TypeScript.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

// The project brings its own Node.js; with its folder first on the path, every tool runs on that one.
const path = join(process.cwd(), 'node_modules', '.bin') + delimiter + process.env.PATH;
const shell = process.platform === 'win32';

/** Runs a command to its end; false when it fails. Its output shows, or comes back when `quiet`. */
export function run(command, args, { quiet = false } = {}) {
  const { status, stdout, stderr } = spawnSync(command, args, {
    env: { ...process.env, PATH: path },
    shell,
    stdio: quiet ? 'pipe' : 'inherit',
  });
  if (quiet && status !== 0)
    process.stderr.write(Buffer.concat([stdout ?? Buffer.alloc(0), stderr ?? Buffer.alloc(0)]));
  return status === 0;
}

/** Starts a command that goes on until this process ends, and ends with it. */
export function start(command, args, more = {}) {
  const child = spawn(command, args, { env: { ...process.env, PATH: path, ...more }, shell, stdio: 'inherit' });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  child.on('exit', (code) => process.exit(code ?? 0));
  return child;
}

export function fail(reason) {
  console.error(`\n${reason}`);
  process.exit(1);
}

/** Installs the packages when they are missing or the lock file has changed. */
export function install() {
  onceFor('node_modules/.installed', readFileSync('package-lock.json'), () => {
    console.log('Installing packages …');
    if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error']))
      fail('The packages could not be installed.');
  });
}

/** Builds the app when it is missing or something that goes into it has changed. */
export function build(configuration, folder) {
  const sources = ['src', 'public', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package-lock.json'];
  onceFor(`${folder}/.built`, sources.flatMap(fingerprints).join('\n'), () => {
    console.log('Building the app …');
    if (!run('ng', ['build', '-c', configuration], { quiet: true })) fail('The app could not be built.');
  });
}

/** Does the work unless it was done for the same input before; the mark is left when it is done. */
function onceFor(mark, input, work) {
  const hash = createHash('sha256').update(input).digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === hash) return;
  work();
  mkdirSync(join(mark, '..'), { recursive: true });
  writeFileSync(mark, hash);
}

function fingerprints(file) {
  const { mtimeMs, size } = statSync(file);
  if (!statSync(file).isDirectory()) return [`${file} ${size} ${mtimeMs}`];
  return readdirSync(file).flatMap((name) => fingerprints(join(file, name)));
}

/** The browser for the journeys and the bench: the machine's own, or Debian's where it may be installed. */
export function findBrowser() {
  const names = ['chromium', 'chromium-browser', 'google-chrome'];
  const found = () => [process.env.CHROMIUM, ...names.map(onPath)].find((path) => path && existsSync(path));
  if (!found() && process.getuid?.() === 0 && onPath('apt-get')) {
    console.log('Installing Chromium …');
    run('apt-get', ['update'], { quiet: true });
    run('apt-get', ['install', '-y', 'chromium'], { quiet: true });
  }
  return found() ?? fail('No Chromium on this machine. Install it, or set CHROMIUM to its path.');
}

function onPath(name) {
  const folder = process.env.PATH.split(delimiter).find((folder) => existsSync(join(folder, name)));
  return folder && join(folder, name);
}
