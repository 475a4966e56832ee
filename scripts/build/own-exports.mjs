import { readFile } from 'node:fs/promises';
import { dirname, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Modules that export a whole package. Each delivers a line of code for every export. */
const MODULES = {
  async 'ionicons/icons'() {
    const icons = Object.entries(await import('ionicons/icons'));
    return icons.map(([name, icon]) => [name, `export const ${name} = ${JSON.stringify(icon)};`]);
  },
  /** This module consists of lines like `export{c as createAnimation,L as LogLevel}from"./file.js";`. */
  async '@ionic/core/components'(file) {
    const lines = (await readFile(file, 'utf8')).matchAll(/export\{([^}]*)\}from("[^"]*")/g);
    const found = [...lines].flatMap(([, names, from]) => names.split(',').map((name) => [name, from]));
    return found.map(([name, from]) => [name.split(' ').at(-1), `export{${name}}from${from};`]);
  },
};

export const hasOwnExports = (module) => module in MODULES;

/**
 * When the first page shows a single icon, a bundler puts the icons of all pages into the app's first file, because all
 * are in one module. So every file that imports such a module gets one of its own, with only the exports that it names.
 */
export const ownExports = {
  name: 'own exports',
  async setup({ onResolve, onLoad }) {
    for (const [module, list] of Object.entries(MODULES)) {
      const file = fileURLToPath(import.meta.resolve(module));
      const exports = await list(file);
      onResolve({ filter: new RegExp(`^${module}$`) }, ({ importer }) => ({
        path: `${module} of ${relative('', importer)}?`,
        namespace: module,
        pluginData: importer,
        sideEffects: false,
      }));
      onLoad({ filter: /./, namespace: module }, async ({ pluginData: importer }) => {
        const code = await readFile(importer, 'utf8');
        const named = exports.filter(([name]) => new RegExp(`\\b${name}\\b`).test(code));
        return { contents: named.map(([, line]) => line).join('\n'), resolveDir: dirname(file) };
      });
    }
  },
};
