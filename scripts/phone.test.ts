// Checks that the parts of the phone projects fit together, without Android Studio or Xcode.
import { JSDOM } from 'jsdom';
import assert from 'node:assert/strict';
import { existsSync, globSync, type GlobOptionsWithoutFileTypes, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { test } from 'node:test';

const read = (file: string) => readFileSync(file, 'utf8');
/**
 * Gives what the first group of the pattern found in each match. The pattern needs the g flag, or
 * matchAll throws.
 */
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found!);
/** The paths have slashes, also on Windows. */
const find = (pattern: string | string[], options: GlobOptionsWithoutFileTypes = {}) =>
  globSync(pattern, options).map((file) => file.replaceAll(sep, '/'));
const { DOMParser } = new JSDOM().window;

const RESOURCES = 'android/app/src/main/res';
const MANIFEST = read('android/app/src/main/AndroidManifest.xml');
const INFO = read('ios/App/App/Info.plist');
/**
 * The app's whole code as one text, in which the tests look for plugins and for the uses in NEEDS.
 * The specs are left out, since a call in a spec is no use by the app.
 */
const APP_CODE = find('src/app/**/*.ts', { exclude: ['**/*.spec.ts'] })
  .map(read)
  .join('\n');

/** Plugins that work without being called. */
const SILENT = ['keyboard'];

/** Code that needs a permission, and the permission's name in each of the two projects. */
const NEEDS: [use: RegExp, android: string[], ios: string[]][] = [
  [/\bfetch\(/, ['INTERNET'], []],
  [/navigator\.onLine/, ['ACCESS_NETWORK_STATE'], []],
  [/getUserMedia\(\{[^}]*video/, ['CAMERA'], ['Camera']],
  [/getUserMedia\(\{[^}]*audio/, ['RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS'], ['Microphone']],
  [/navigator\.geolocation/, ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION'], ['LocationWhenInUse']],
  [/navigator\.vibrate/, ['VIBRATE'], []],
];

test('both projects hold just the plugins that the app calls', () => {
  const installed = Object.keys((JSON.parse(read('package.json')) as { dependencies: object }).dependencies)
    .filter((name) => existsSync(`node_modules/${name}/android/build.gradle`) && name !== '@capacitor/android')
    .map((name) => name.replace('@capacitor/', ''))
    .sort();
  const called = new Set(all(APP_CODE, /'@capacitor\/(?!core)([\w-]+)'/g));
  // A plugin in SILENT must not be called as well: it would stand here twice, and the comparison
  // would fail.
  assert.deepEqual([...called, ...SILENT].sort(), installed);
  // Gradle's two files and the Swift package each name the plugins once more. The lists must be
  // equal, so a plugin left over after its removal fails just like a missing one.
  assert.deepEqual(all(read('android/app/capacitor.build.gradle'), /':capacitor-(.+)'/g).sort(), installed);
  assert.deepEqual(all(read('android/capacitor.settings.gradle'), /@capacitor\/([\w-]+)\/android'/g).sort(), installed);
  const swift = read('ios/App/CapApp-SPM/Package.swift');
  assert.deepEqual(all(swift, /@capacitor\/(?!ios)([\w-]+)"/g).sort(), installed);
});

test('each permission has a use, and each use its permission', () => {
  // The patterns in NEEDS must do without the g flag, with which test() would start its next
  // search where the last one ended.
  const used = NEEDS.filter(([use]) => use.test(APP_CODE));
  // Nothing removes repeats here. If two uses in NEEDS named the same permission, it would be
  // expected twice in the manifest.
  const android = used.flatMap(([, permissions]) => permissions);
  const ios = used.flatMap(([, , permissions]) => permissions);
  assert.deepEqual(all(MANIFEST, /uses-permission android:name="android\.permission\.(\w+)"/g).sort(), android.sort());
  // NSCameraUsageDescription gives "Camera", but only when a text follows that explains the use to
  // the user. A key with an empty text counts as missing.
  assert.deepEqual(all(INFO, /<key>NS(\w+)UsageDescription<\/key>\s*<string>\w[^<]+<\/string>/g).sort(), ios.sort());
});

test('the files are well-formed, and what they name is there', () => {
  const files = find(['android/app/src/main/**/*.xml', 'ios/App/**/*.{plist,storyboard,xcprivacy}']);
  for (const file of files) {
    // The parser doesn't throw on malformed XML, but returns a document with a parsererror
    // element. Its text then appears in the message of the failed test.
    const [wrong] = new DOMParser().parseFromString(read(file), 'text/xml').getElementsByTagName('parsererror');
    assert.equal(wrong?.textContent, undefined, file);
  }

  // `npm run phone` copies the pictures of one app into the projects.
  const picturesOf = (app: string) => find('**/*.png', { cwd: `scripts/phone-pictures/${app}` }).sort();
  const pictures = picturesOf('league');
  // Copying overwrites files but deletes none. If one app lacked a picture, the other app's would
  // stay in the project after a change of app.
  assert.deepEqual(picturesOf('general'), pictures);

  const xml = files.filter((file) => file.startsWith('android')).map(read);
  const resources = [...find(`${RESOURCES}/{xml,drawable,mipmap}*/*.xml`), ...pictures];
  const here = new Set(
    [
      ...resources.flatMap((file) => [...file.matchAll(/(\w+?)(-[\w-]+)?\/(\w+)\.\w+$/g)]),
      ...xml.flatMap((text) => [...text.matchAll(/<(color|style)()\s+name="([\w.]+)"/g)]),
    ].map(([, kind, , name]) => `@${kind}/${name}`),
  );
  for (const name of all(xml.join(), /"?(@(?:xml|drawable|mipmap|color|style)\/[\w.]+)/g))
    assert.ok(here.has(name), name);

  // Each Contents.json names pictures in its own folder, so its path with the file name exchanged
  // must be among the pictures of the apps.
  for (const list of find('ios/App/App/Assets.xcassets/*/Contents.json')) {
    for (const picture of all(read(list), /"filename" : "(.+)"/g)) {
      assert.ok(pictures.includes(list.replace('Contents.json', picture)), picture);
    }
  }
});

test("Xcode's project names files that are there or come with the web app, and nothing that it doesn't define", () => {
  const project = read('ios/App/App.xcodeproj/project.pbxproj');
  const ignored = read('ios/.gitignore');
  // A file may be absent if ios/.gitignore lists it. The line break in the comparison makes the
  // entry end there, so that a mere beginning of a longer name doesn't count.
  for (const path of all(project, /isa = PBXFileReference;.* path = "?([^";]+)"?; sourceTree = "<group>"/g)) {
    assert.ok(existsSync(`ios/App/App/${path}`) || ignored.includes(`App/App/${path}\n`), path);
  }
  // An object is defined on a line with two tabs, its id of 24 hexadecimal digits and an opening
  // brace. Every such id in the file must be among these, so a reference left behind by a deleted
  // object is found.
  const defined = new Set(all(project, /^\t\t([0-9A-F]{24})(?: \/\*.*?\*\/)? = \{/gm));
  for (const id of all(project, /\b([0-9A-F]{24})\b/g)) assert.ok(defined.has(id), id);
});

test('no request leaves a phone in the clear', () => {
  // The rule in the XML file has an effect only if the manifest refers to that file, so both are
  // checked.
  assert.match(MANIFEST, /networkSecurityConfig="@xml\/network_security_config"/);
  assert.match(
    read(`${RESOURCES}/xml/network_security_config.xml`),
    /<base-config cleartextTrafficPermitted="false" \/>/,
  );
  assert.match(INFO, /<key>NSAllowsArbitraryLoads<\/key>\s*<false\/>/);
});

test('the phone apps have the version that the app tells', () => {
  const { version } = JSON.parse(read('package.json')) as { version: string };
  // Comparing with a list of one also makes sure that the version stands there exactly once.
  assert.deepEqual(all(read('src/app/settings/settings.ts'), /apiVersion: '(.+)'/g), [version]);
  // Android's build takes the version from package.json itself, so it is enough that the line
  // which reads it is there.
  assert.match(read('android/app/build.gradle'), /appVersion = .*package\.json'\)\)\.version/);
});
