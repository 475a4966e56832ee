import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import type { Files } from './file-shelf';

/** The app's own folder: the phone backs it up, the system never clears it, and it is deleted with the app. */
const STORE = { directory: Directory.Library, folder: 'store' };
/**
 * The session stays on this phone, so its folder is not backed up. The Android project names the folders to back up.
 */
const SESSION = { directory: Directory.LibraryNoCloud, folder: 'session' };
const OF_SESSION = /^(damaged-)?(user|firebaseToken)\./;

function at(name: string) {
  const { directory, folder } = OF_SESSION.test(name) ? SESSION : STORE;
  return { directory, path: `${folder}/${name}` };
}

async function filesOf({ directory, folder }: typeof STORE) {
  // `mkdir` fails when the folder exists already.
  await Filesystem.mkdir({ directory, path: folder, recursive: true }).catch(() => undefined);
  return (await Filesystem.readdir({ directory, path: folder })).files;
}

export const phoneFiles: Files = {
  async list() {
    return (await Promise.all([STORE, SESSION].map(filesOf))).flat();
  },
  async read(name) {
    return (await Filesystem.readFile({ ...at(name), encoding: Encoding.UTF8 })).data as string;
  },
  async write(name, text) {
    await Filesystem.writeFile({ ...at(name), data: text, encoding: Encoding.UTF8 });
  },
  delete: (name) => Filesystem.deleteFile(at(name)),
};
