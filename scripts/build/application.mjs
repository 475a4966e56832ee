import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { resolve } from 'node:path';
import { areaFiles } from './area-files.mjs';
import { ownExports } from './own-exports.mjs';

const require = createRequire(import.meta.url);
// Without this, a second bundler would move everything that the app needs at its start into the main file, which
// changes with each release.
process.env.NG_BUILD_OPTIMIZE_CHUNKS = 'false';
const { buildApplication } = require('@angular/build');
const { createBuilder } = createRequire(require.resolve('@angular/build'))('@angular-devkit/architect');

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
  const codePlugins = [areaFiles, ownExports, lightIcon, compiledEarly];
  yield* buildApplication(checked, context, { codePlugins, indexHtmlTransformer: withIcon });
});
