import type { Shelf } from './shelf';

/** A folder on the phone. */
export interface Files {
  list(): Promise<{ name: string; size: number }[]>;
  read(name: string): Promise<string>;
  write(name: string, text: string): Promise<void>;
  delete(name: string): Promise<void>;
}

/**
 * Keeps the store's texts as files. A change never overwrites a file: it writes a new one, named by the key, a rising
 * number and the length in bytes; the file before it stays as a spare. A crash or an empty battery can only leave a
 * file that is shorter than its name says. The next start deletes that file and reads the spare.
 */
export class FileShelf implements Shelf {
  private previousTurn: Promise<unknown> = Promise.resolve();
  private opened?: Promise<Folder>;
  private readonly files: Files | Promise<Files>;

  constructor(files: Files | Promise<Files>) {
    this.files = files;
  }

  read(key: string): Promise<string | undefined> {
    return this.inTurn((folder) => folder.read(key));
  }

  keys(): Promise<string[]> {
    return this.inTurn((folder) => folder.keys());
  }

  change(key: string, change: (text: string | undefined) => string | undefined): Promise<void> {
    return this.inTurn(async (folder) => {
      const text = change(await folder.read(key));
      await (text === undefined ? folder.remove(key) : folder.write(key, text));
    });
  }

  /**
   * Runs one task at a time, in the order in which they were asked for. Only one app uses these files, so no other lock
   * is needed.
   */
  private inTurn<T>(work: (folder: Folder) => T | Promise<T>): Promise<T> {
    const turn = this.previousTurn.then(async () => work(await this.open()));
    this.previousTurn = turn.catch(() => undefined);
    return turn;
  }

  private open(): Promise<Folder> {
    this.opened ??= Folder.open(this.files).catch((error: unknown) => {
      this.opened = undefined;
      throw error;
    });
    return this.opened;
  }
}

class Folder {
  /** The complete files of each key, the oldest first. */
  private readonly names = new Map<string, string[]>();
  private lastNumber = 0;
  private readonly files: Files;

  private constructor(files: Files) {
    this.files = files;
  }

  static async open(files: Files | Promise<Files>): Promise<Folder> {
    const folder = new Folder(await files);
    const found = (await folder.files.list()).map(({ name, size }) => ({ name, size, ...parseName(name) }));
    for (const file of found.sort((a, b) => a.number - b.number)) {
      folder.lastNumber = Math.max(folder.lastNumber, file.number);
      if (file.size === file.bytes) folder.namesOf(file.key).push(file.name);
      else await folder.files.delete(file.name);
    }
    return folder;
  }

  keys(): string[] {
    return [...this.names].filter(([, names]) => names.length > 0).map(([key]) => key);
  }

  async read(key: string): Promise<string | undefined> {
    const latest = this.namesOf(key).at(-1);
    return latest && this.files.read(latest);
  }

  async write(key: string, text: string): Promise<void> {
    const name = makeName(key, ++this.lastNumber, text);
    try {
      await this.files.write(name, text);
    } catch (error) {
      await this.files.delete(name).catch(() => undefined);
      throw error;
    }
    this.namesOf(key).push(name);
    // When this fails, the next change deletes the file.
    await this.deleteOldest(key, 2).catch(() => undefined);
  }

  remove(key: string): Promise<void> {
    return this.deleteOldest(key, 0);
  }

  /**
   * Deletes the oldest files first: if this is interrupted, the newest text is still there and no older one comes back.
   */
  private async deleteOldest(key: string, keep: number): Promise<void> {
    const names = this.namesOf(key);
    while (names.length > keep) {
      await this.files.delete(names[0]!);
      names.shift();
    }
  }

  private namesOf(key: string): string[] {
    const names = this.names.get(key) ?? [];
    this.names.set(key, names);
    return names;
  }
}

/** Some phones allow few signs in file names: all except letters, digits and hyphens are written as codes. */
function makeName(key: string, number: number, text: string): string {
  const safeKey = key.replace(/[^a-zA-Z0-9-]/gu, (sign) => `_${sign.codePointAt(0)!.toString(16)}_`);
  return `${safeKey}.${number}.${new TextEncoder().encode(text).length}`;
}

function parseName(name: string) {
  const [safeKey = '', number, bytes] = name.split('.');
  const key = safeKey.replace(/_([0-9a-f]+)_/g, (_, code: string) => String.fromCodePoint(parseInt(code, 16)));
  return { key, number: Number(number), bytes: Number(bytes) };
}
