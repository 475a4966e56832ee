// Compares both phone projects with the templates of the installed Capacitor, read as Gradle and Xcode read them. So
// changes in a new release of Capacitor are found here.
import { JSDOM } from 'jsdom';
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, globSync, mkdirSync, mkdtempSync, readFileSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { after, test } from 'node:test';
import { onPath } from './project.mjs';

const read = (file: string) => readFileSync(file, 'utf8');
const { DOMParser } = new JSDOM().window;

/**
 * Both templates are unpacked here under the names of their projects. So one path, such as
 * android/variables.gradle, leads to the project's file as it stands, and to the template's when
 * joined to this folder.
 */
const folder = mkdtempSync(join(tmpdir(), 'phone-'));
after(() => rmSync(folder, { recursive: true }));
for (const [project, template] of Object.entries({ android: 'android', ios: 'ios-spm' })) {
  mkdirSync(join(folder, project));
  const archive = `node_modules/@capacitor/cli/assets/${template}-template.tar.gz`;
  execFileSync('tar', ['-xzf', archive, '-C', join(folder, project)]);
}

/** One line for each value: "objects.504EC3.name: App". */
function linesOf(value: unknown, place = ''): string[] {
  // At the place ".a", { files: [1, 2] } gives ".a.files: 1" and ".a.files: 2". The items of a
  // list share the place of the list, so a new item doesn't change the lines of the others. An
  // empty object or list gives no line.
  if (typeof value !== 'object' || !value) return [`${place}: ${String(value)}`];
  return Object.entries(value).flatMap(([name, inside]) =>
    linesOf(inside, Array.isArray(value) ? place : `${place}.${name}`),
  );
}

/**
 * Repeats are kept: a line that stands twice in the first list and nowhere in the second comes
 * back twice. How often the second list holds it doesn't matter.
 */
const onlyIn = (lines: string[], others: string[]) => lines.filter((line) => !others.includes(line));

/** Xcode writes `{ name = App; files = ( 1, 2, ); }`. */
function readProject(file: string): unknown {
  // The file becomes JSON by exchanging its signs and quoting its bare words. The example above
  // turns into { "name" : "App", "files" : [ "1", "2", ], }. Quoted strings are matched as a
  // whole, so the signs inside them stay as they are.
  const signs: Record<string, string> = { '=': ':', ';': ',', '(': '[', ')': ']' };
  const json = read(file)
    .replace(/^\/\/.*|\/\*.*?\*\//gm, '')
    .replace(/"(?:[^"\\]|\\.)*"|[\w./]+|[=;()]/g, (part) => signs[part] ?? (part.startsWith('"') ? part : `"${part}"`));
  // Each semicolon is a comma by now. Without this check a forgotten one before a closing brace
  // would go unnoticed, because JSON wants no comma there.
  assert.doesNotMatch(json, /[^,{\s]\s*\}/, 'a semicolon is missing');
  // JSON allows no comma before a closing brace or bracket, but after the exchange nearly every
  // object and list ends with one.
  return JSON.parse(json.replace(/,(?=\s*[}\]])/g, ''));
}

const readXml = (file: string) => new DOMParser().parseFromString(read(file), 'text/xml');

/**
 * Turns a property list into plain objects, lists and texts, which linesOf can compare.
 */
function readPlist(file: string): unknown {
  const valueOf = (element: Element): unknown => {
    const inside = [...element.children];
    if (element.tagName === 'array') return inside.map(valueOf);
    // An element like <true/> has no text, so the name of its tag stands for the value.
    if (element.tagName !== 'dict') return element.textContent || element.tagName;
    // In a dict keys and values take turns, so the keys have the even places. If a value is
    // missing, the check below fails, where otherwise a key would be taken for the value of
    // another.
    const keys = inside.filter((_, index) => index % 2 === 0);
    assert.ok(keys.every(({ tagName }) => tagName === 'key') && inside.length === keys.length * 2, file);
    return Object.fromEntries(keys.map((key) => [key.textContent, valueOf(key.nextElementSibling!)]));
  };
  return valueOf(readXml(file).querySelector('plist > *')!);
}

test('the files that are nobody’s but Capacitor’s are those of its template', () => {
  const gradle = [
    'settings.gradle',
    'variables.gradle',
    'gradle.properties',
    'gradle/wrapper/gradle-wrapper.properties',
  ];
  const swift = ['App.swift', 'AppDelegate.swift', 'CapacitorView.swift', 'SceneDelegate.swift'];
  for (const file of [...gradle.map((name) => `android/${name}`), ...swift.map((name) => `ios/App/App/${name}`)])
    assert.equal(read(file), read(join(folder, file)), file);
});

test('Xcode can read its files, and they lack nothing that the template sets', () => {
  // Gives the names of the settings whose line the project lacks, be it that the setting is
  // missing or that it has another value. The template's ".a.MARKETING_VERSION: 1.0" is reported
  // as MARKETING_VERSION.
  const missing = (file: string, reader: (file: string) => unknown) =>
    onlyIn(linesOf(reader(join(folder, file))), linesOf(reader(file))).map((line) => /\w+(?=: )/.exec(line)![0]);
  // "npm run phone" writes the app's names and version into App.xcconfig.
  const written = ['CURRENT_PROJECT_VERSION', 'MARKETING_VERSION', 'PRODUCT_BUNDLE_IDENTIFIER'];
  // The first three names are expected twice, because the template sets each of them in two places
  // and onlyIn reports both.
  assert.deepEqual(
    missing('ios/App/App.xcodeproj/project.pbxproj', readProject).sort(),
    [...written, ...written, 'OTHER_SWIFT_FLAGS'].sort(),
  );
  assert.deepEqual(missing('ios/App/App/Info.plist', readPlist), [
    'CFBundleDisplayName',
    'UIRequiredDeviceCapabilities',
  ]);
  // There is no comparison for this file. Reading it is the test, since readPlist fails when a key
  // lacks its value.
  readPlist('ios/App/App/PrivacyInfo.xcprivacy');
});

test('Android’s manifest lacks nothing that the template sets', () => {
  const attributes = (file: string) =>
    [...readXml(file).querySelectorAll('*')].flatMap(({ tagName, attributes }) =>
      [...attributes].map(({ name, value }) => `${tagName} ${name}=${value}`),
    );
  const file = 'android/app/src/main/AndroidManifest.xml';
  // These are the template's attributes that the project leaves out or sets to something else. Any
  // further one fails the test.
  assert.deepEqual(onlyIn(attributes(join(folder, file)), attributes(file)), [
    'application android:label=@string/app_name',
    'application android:roundIcon=@mipmap/ic_launcher_round',
    'application android:theme=@style/AppTheme',
    'activity android:label=@string/title_activity_main',
  ]);
});

const groovy = onPath('groovy');
test('Gradle can configure the Android project', { skip: !groovy }, () => {
  // A copy of the project's build files gets a package.json and a configuration with invented
  // values. That these turn up in the result below proves that the build files read them from
  // there.
  const project = join(folder, 'velmora');
  for (const file of globSync('android/{.,app}/*.gradle')) cpSync(file, join(project, file));
  writeFileSync(join(project, 'package.json'), '{ "version": "12.3.45", "buildNumber": 67 }');
  const assets = join(project, 'android/app/src/main/assets');
  mkdirSync(assets, { recursive: true });
  writeFileSync(join(assets, 'capacitor.config.json'), '{ "appId": "example.app", "appName": "App" }');
  // The template gets the project's list of plugins, so that this file makes no difference between
  // the two.
  cpSync('android/app/capacitor.build.gradle', join(folder, 'android/app/capacitor.build.gradle'));

  // Debian's Groovy looks for Java only in one place, where it may be missing.
  const java = process.platform === 'linux' && onPath('java');
  // A java in the path is often a link. Its real path ends with bin/java, and two folders up is
  // the home: /opt/jdk/bin/java gives /opt/jdk. A JAVA_HOME that is already set takes precedence.
  const JAVA_HOME = process.env.JAVA_HOME ?? (java ? dirname(dirname(realpathSync(java))) : undefined);
  const order = ['scripts/gradle-settings.groovy', join(folder, 'android'), join(project, 'android')];
  const reply = execFileSync(groovy!, order, { env: { ...process.env, JAVA_HOME }, encoding: 'utf8' });
  // The lists come in the order of the folders in the call: first the template's, then the
  // project's.
  const [theirs, ours] = JSON.parse(reply) as [string[], string[]];
  assert.deepEqual(onlyIn(ours, theirs), [
    'android.namespace: example.velmora',
    'android.defaultConfig.applicationId: example.app',
    'android.defaultConfig.versionName: 12.3.45',
    'android.defaultConfig.versionCode: 67',
    'android.defaultConfig.manifestPlaceholders: [appName:App]',
  ]);
  // In this direction only the part before the first colon counts. A setting with another value is
  // no loss, and its new value is already in the list above.
  const places = (lines: string[]) => [...new Set(lines.map((line) => line.split(':')[0]!))];
  assert.deepEqual(onlyIn(places(theirs), places(ours)), [
    'android.defaultConfig.testInstrumentationRunner',
    'dependencies.testImplementation',
    'dependencies.androidTestImplementation',
  ]);
});
