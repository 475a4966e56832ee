import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { resolve } from 'node:path';
import { areaFiles } from './area-files.mjs';

const require = createRequire(import.meta.url);
// A second bundler after the first would gather all that the app starts with in its main file, which changes each time.
process.env.NG_BUILD_OPTIMIZE_CHUNKS = 'false';
const { buildApplication } = require('@angular/build');
const { createBuilder } = createRequire(require.resolve('@angular/build'))('@angular-devkit/architect');

/**
 * All icons come as one module, which a bundler puts whole into the app's first file as soon as a single one is shown
 * there. So every file that imports icons gets a module of its own, with those it names.
 */
const ownIcons = {
  name: 'own icons',
  async setup({ onResolve, onLoad }) {
    const icons = await import('ionicons/icons');
    onResolve({ filter: /^ionicons\/icons$/ }, ({ importer }) => ({
      path: `icons of ${importer}?`,
      namespace: 'icons',
      pluginData: importer,
      sideEffects: false,
    }));
    onLoad({ filter: /./, namespace: 'icons' }, async ({ pluginData: importer }) => {
      const code = await readFile(importer, 'utf8');
      const named = Object.keys(icons).filter((name) => new RegExp(`\\b${name}\\b`).test(code));
      return { contents: named.map((name) => `export const ${name} = ${JSON.stringify(icons[name])};`).join('\n') };
    });
  },
};

/** See there for what is wrong with Ionic's own. */
const lightIcon = {
  name: 'light icon',
  setup({ onResolve }) {
    onResolve({ filter: /^ionicons\/components\/ion-icon\.js$/ }, () => ({
      path: resolve('src/app/components/icon-element.ts'),
    }));
  },
};

/** A browser asks for a page's icon with every page that is opened, unless it stands in the app's first file. */
async function withIcon(site) {
  const icon = await readFile('public/favicon.svg', 'utf8');
  return site.replace('"favicon.svg"', `"data:image/svg+xml,${encodeURIComponent(icon)}"`);
}

export default createBuilder(async function* (options, context) {
  const checked = await context.validateOptions(options, '@angular/build:application');
  const codePlugins = [areaFiles, ownIcons, lightIcon];
  yield* buildApplication(checked, context, { codePlugins, indexHtmlTransformer: withIcon });
});
