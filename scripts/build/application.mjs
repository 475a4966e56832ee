import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { relative, resolve } from 'node:path';
import { areaFiles } from './area-files.mjs';

const require = createRequire(import.meta.url);
// Without this, a second bundler would move everything that the app needs at its start into the main file, which
// changes with each release.
process.env.NG_BUILD_OPTIMIZE_CHUNKS = 'false';
const { buildApplication } = require('@angular/build');
const { createBuilder } = createRequire(require.resolve('@angular/build'))('@angular-devkit/architect');

/**
 * All icons are in one module. When the first page shows a single icon, a bundler puts the whole module into the app's
 * first file. So every file that imports icons gets a module of its own, with only these icons.
 */
const ownIcons = {
  name: 'own icons',
  async setup({ onResolve, onLoad }) {
    const icons = await import('ionicons/icons');
    onResolve({ filter: /^ionicons\/icons$/ }, ({ importer }) => ({
      path: `icons of ${relative('', importer)}?`,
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

/** Replaces Ionic's icon element; components/icon-element.ts tells why. */
const lightIcon = {
  name: 'light icon',
  setup({ onResolve }) {
    onResolve({ filter: /^ionicons\/components\/ion-icon\.js$/ }, () => ({
      path: resolve('src/app/components/icon-element.ts'),
    }));
  },
};

/**
 * Lets Chrome compile each script while the rest of it is still coming. By itself it compiles a function at its first
 * call. To other browsers this line is a comment.
 */
const compiledEarly = {
  name: 'compiled early',
  setup({ initialOptions }) {
    initialOptions.banner = { js: '//# allFunctionsCalledOnLoad' };
  },
};

/**
 * The page's icon becomes part of the app's first file, because browsers would otherwise ask for it with every page.
 */
async function withIcon(site) {
  const icon = await readFile('public/favicon.svg', 'utf8');
  return site.replace('"favicon.svg"', `"data:image/svg+xml,${encodeURIComponent(icon)}"`);
}

export default createBuilder(async function* (options, context) {
  const checked = await context.validateOptions(options, '@angular/build:application');
  const codePlugins = [areaFiles, ownIcons, lightIcon, compiledEarly];
  yield* buildApplication(checked, context, { codePlugins, indexHtmlTransformer: withIcon });
});
