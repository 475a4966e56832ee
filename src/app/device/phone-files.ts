import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import type { Files } from './file-shelf';

const FOLDER = 'store';

/** The app's own folder: backed up with the phone, never cleared by the system, gone with the app. */
const directory = Directory.Library;
const at = (name: string) => ({ directory, path: `${FOLDER}/${name}` });

export const phoneFiles: Files = {
  async list() {
    // Fails when the folder is there already.
    await Filesystem.mkdir({ directory, path: FOLDER, recursive: true }).catch(() => undefined);
    return (await Filesystem.readdir({ directory, path: FOLDER })).files;
  },
  async read(name) {
    return (await Filesystem.readFile({ ...at(name), encoding: Encoding.UTF8 })).data as string;
  },
  async write(name, text) {
    await Filesystem.writeFile({ ...at(name), data: text, encoding: Encoding.UTF8 });
  },
  delete: (name) => Filesystem.deleteFile(at(name)),
};
