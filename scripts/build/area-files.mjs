import { globSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';

/**
 * Puts the code that the app loads later into a few files. A file keeps its name while its content stays the same.
 *
 * By itself the bundler makes a file for each group of modules that the same pages use. That would be three hundred small
 * files, of which a browser loads six at a time. With this plugin each area's pages are one file. What they share is in
 * two more:
 *
 * - the base: everything that the app needs at its start, except its shell and its first pages;
 * - the shared components, except charts and the drawings of grounds, which only a few pages need.
 *
 * All later files import the whole base, and all areas import all components, also where they don't need everything: only
 * then does the bundler keep these together. No file imports the main one, because its name changes with each release,
 * and so would the names of all files that import it.
 */
export const areaFiles = {
  name: 'area files',
  async setup({ esbuild, onResolve, onLoad }) {
    const start = await importedAtStart(esbuild);
    const atStart = start.files.map(whole);
    const firstPages = start.files.filter((file) => file.endsWith('-page.ts')).map(dirname);
    const base = [
      ...start.packages,
      ...start.files.filter((file) => /^src\/app\/(?!shell\/)/.test(file) && !isIn(firstPages, file)).map(whole),
    ];
    const components = globSync('src/app/components/**/*.ts', { exclude: ['**/charts/**', '**/placement/**'] })
      .filter((file) => !/-elements\.ts$|\.(spec|testing)\.ts$/.test(file))
      .map(whole);

    onResolve({ filter: /./ }, ({ kind, path, resolveDir }) => {
      if (kind !== 'dynamic-import') return undefined;
      const area = /\/pages\/([a-z-]+)\/.*-page$/.exec(path)?.[1];
      // The whole path, since two packages may have files of the same name. Because of the question mark, no loader takes
      // the file by its ending.
      const name = area ?? relative('', resolve(resolveDir, path));
      return { path: `${name}?`, namespace: 'later', pluginData: { path, resolveDir, area } };
    });
    onLoad({ filter: /./, namespace: 'later' }, ({ pluginData: { path, resolveDir, area } }) => {
      const pages = globSync(`src/app/pages/${area}/**/*-page.ts`)
        .map(whole)
        .filter((file) => !atStart.includes(file));
      const [used, wanted] = area ? [[...base, ...components], pages] : [base, [path]];
      const contents = [
        ...used.map((file, i) => `import * as used${i} from ${JSON.stringify(file)};`),
        ...wanted.map((file) => `export * from ${JSON.stringify(file)};`),
      ];
      return { contents: contents.join('\n'), resolveDir };
    });
  },
};

const whole = (file) => resolve(file);
const isIn = (folders, file) => folders.some((folder) => file.startsWith(`${folder}/`));

/** Empty when the code has errors: the build itself reports them. */
async function importedAtStart(esbuild) {
  const leaveForLater = ({ kind }) => (kind === 'dynamic-import' ? { external: true } : undefined);
  const built = await esbuild
    .build({
      entryPoints: ['src/main.ts'],
      bundle: true,
      format: 'esm',
      packages: 'external',
      plugins: [{ name: 'start', setup: ({ onResolve }) => onResolve({ filter: /./ }, leaveForLater) }],
      metafile: true,
      write: false,
      logLevel: 'silent',
    })
    .catch(() => undefined);
  if (!built) return { files: [], packages: [] };
  const { inputs, outputs } = built.metafile;
  const imports = Object.values(outputs).flatMap((output) => output.imports);
  const packages = imports.filter(({ kind, path }) => kind === 'import-statement' && path !== 'ionicons/icons');
  return { files: Object.keys(inputs), packages: [...new Set(packages.map(({ path }) => path))] };
}
