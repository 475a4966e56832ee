import { globSync } from 'node:fs';
import { relative, resolve } from 'node:path';

/**
 * A bundler puts what is imported at a distance into files by who uses it, here some three hundred small ones. A phone
 * asks for four at a time: so the pages of an area come as one file, and what all areas build on as one each:
 *
 * - what the app starts with, but for its pages and its shell;
 * - the shared components. Few pages need charts and the drawings of grounds, which stay by themselves.
 *
 * Each later file imports these, whether it needs all of them or not, and so the bundler finds that they belong
 * together. Nothing imports the app's main file, which alone names all others: a release renames what has changed, what
 * imports that, and the main file.
 */
export const areaFiles = {
  name: 'area files',
  async setup({ esbuild, onResolve, onLoad }) {
    const atStart = await filesAtStart(esbuild);
    const base = atStart.filter((file) => /^src\/app\/(?!pages|shell)/.test(file));
    const shared = globSync('src/app/components/**/*.ts').filter(
      (file) => !/\/(charts|placement)\/|-elements\.ts$|\.(spec|testing)\.ts$/.test(file),
    );
    onResolve({ filter: /./ }, ({ kind, path, resolveDir }) => {
      if (kind !== 'dynamic-import') return undefined;
      const area = /\/pages\/([a-z-]+)\/.*-page$/.exec(path)?.[1];
      // Two packages may have files of the same name. The question mark keeps loaders away that look at a name's end.
      const name = area ?? relative('', resolve(resolveDir, path));
      return { path: `${name}?`, namespace: 'later', pluginData: { path, resolveDir, area } };
    });
    onLoad({ filter: /./, namespace: 'later' }, ({ pluginData: { path, resolveDir, area } }) => {
      const pages = globSync(`src/app/pages/${area}/**/*-page.ts`).filter((file) => !atStart.includes(file));
      const contents = area
        ? [...[...base, ...shared].map(bring), ...pages.map(handOn)]
        : [...base.map(bring), `export * from '${path}';`];
      return { contents: contents.join('\n'), resolveDir };
    });
  },
};

const bring = (file) => `import ${JSON.stringify(resolve(file))};`;
const handOn = (file) => `export * from ${JSON.stringify(resolve(file))};`;

/** None while the code has faults: the build itself tells of them. */
const filesAtStart = (esbuild) =>
  esbuild
    .build({
      entryPoints: ['src/main.ts'],
      bundle: true,
      packages: 'external',
      plugins: [{ name: 'start', setup: ({ onResolve }) => onResolve({ filter: /./ }, leaveOut) }],
      metafile: true,
      write: false,
      logLevel: 'silent',
    })
    .then(({ metafile }) => Object.keys(metafile.inputs))
    .catch(() => []);

const leaveOut = ({ kind }) => (kind === 'dynamic-import' ? { external: true } : undefined);
