import { globSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';

/**
 * Gathers what the app loads later in few files, whose names stay while their content does.
 *
 * A bundler makes a file for each group of modules that the same pages use: here some three hundred small ones, of which
 * a browser asks for six at a time. So an area's pages come as one file, and what they build on as two:
 *
 * - the base: what the app starts with, but for its shell and its first pages;
 * - the shared components. Few pages need the charts and the drawings of grounds, which stay by themselves.
 *
 * Every later file imports the base, and every area the components too, even where it doesn't need all of them: thus the
 * bundler finds that they belong together. No file imports the main one, which names all others: after a release it is
 * new, and besides what has changed and what builds on that.
 */
export const areaFiles = {
  name: 'area files',
  async setup({ esbuild, onResolve, onLoad }) {
    const start = await importedAtStart(esbuild);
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
      // Two packages may have files of the same name. The question mark keeps loaders away that look at a name's end.
      const name = area ?? relative('', resolve(resolveDir, path));
      return { path: `${name}?`, namespace: 'later', pluginData: { path, resolveDir, area } };
    });
    onLoad({ filter: /./, namespace: 'later' }, ({ pluginData: { path, resolveDir, area } }) => {
      const pages = globSync(`src/app/pages/${area}/**/*-page.ts`).filter((file) => !start.files.includes(file));
      const [used, wanted] = area ? [[...base, ...components], pages.map(whole)] : [base, [path]];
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

/** Nothing while the code has faults: the build itself tells of them. */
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
