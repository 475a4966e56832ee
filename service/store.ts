/*
 * Keeps JSON records and binary files in one SQLite database, through synchronous calls. The
 * constructor readies the tables and the statements for records, which the collections share. A
 * collection is just a `kind` bound to those statements, so two with the same kind see the same
 * rows. `together` joins several writes into one transaction.
 */
import { mkdirSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type StatementSync } from 'node:sqlite';

/** Records of one kind, found by their key, in the order in which they first came. */
export interface Collection<T> {
  get(key: string | number): T | undefined;
  set(key: string | number, value: T): void;
  delete(key: string | number): void;
  all(): T[];
}

export interface StoredFile {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** What people wrote. A write has reached the disk when its call returns, and is there whole or not at all. */
export class Store {
  /** Nobody has written anything yet. */
  readonly isNew: boolean;
  private readonly database: DatabaseSync;
  private readonly records: Record<'get' | 'all' | 'remove' | 'set', StatementSync>;

  constructor(file: string, fresh = false) {
    // The journal has to go as well: SQLite could otherwise take a leftover one for unfinished
    // work on the new file.
    if (fresh) for (const part of [file, `${file}-journal`]) rmSync(part, { force: true });
    mkdirSync(dirname(file), { recursive: true });
    this.database = new DatabaseSync(file);
    this.database.exec(`
      PRAGMA synchronous = FULL;
      PRAGMA busy_timeout = 2000;
      CREATE TABLE IF NOT EXISTS records (
        place INTEGER PRIMARY KEY, kind TEXT, key TEXT, value TEXT NOT NULL, UNIQUE (kind, key)
      );
      CREATE TABLE IF NOT EXISTS files (id INTEGER PRIMARY KEY AUTOINCREMENT, type TEXT NOT NULL, bytes BLOB NOT NULL);
    `);
    // Looks at records alone, not at files, and is settled once, when the store opens.
    this.isNew = !this.database.prepare('SELECT 1 FROM records LIMIT 1').get();
    this.records = {
      get: this.database.prepare('SELECT value FROM records WHERE kind = ? AND key = ?'),
      all: this.database.prepare('SELECT value FROM records WHERE kind = ? ORDER BY place'),
      remove: this.database.prepare('DELETE FROM records WHERE kind = ? AND key = ?'),
      set: this.database.prepare(
        'INSERT INTO records (kind, key, value) VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET value = excluded.value',
      ),
    };
  }

  collection<T>(kind: string): Collection<T> {
    const { get, all, remove, set } = this.records;
    const read = (row: Record<string, unknown>) => JSON.parse(String(row.value)) as T;
    return {
      // Keys are compared as text, so 7 and '7' find the same record.
      get: (key) => {
        const row = get.get(kind, String(key));
        return row && read(row);
      },
      // Setting an existing key changes its value and keeps its `place`, hence its position in
      // `all`. A key deleted and set again moves to the end.
      set: (key, value) => void set.run(kind, String(key), JSON.stringify(value)),
      delete: (key) => void remove.run(kind, String(key)),
      all: () => all.all(kind).map(read),
    };
  }

  /** Everything written inside is kept, or, when it throws, nothing of it. */
  together<T>(write: () => T): T {
    const writing = () => this.database.isTransaction;
    // A nested call joins the transaction already running, so the outermost call decides whether
    // its writes are kept.
    if (writing()) return write();
    // Takes the write lock at the start instead of at the first write. `write` must be
    // synchronous: with a promise, COMMIT would run before the writes that follow its first
    // `await`.
    this.database.exec('BEGIN IMMEDIATE');
    try {
      const result = write();
      this.database.exec('COMMIT');
      return result;
    } catch (error) {
      // A full disk has undone it already.
      if (writing()) this.database.exec('ROLLBACK');
      throw error;
    }
  }

  addFile(file: StoredFile): number {
    const add = this.database.prepare('INSERT INTO files (type, bytes) VALUES (?, ?)');
    // AUTOINCREMENT never gives a removed file's id to a later one, so an old id can't lead to
    // another file.
    return Number(add.run(file.type, file.bytes).lastInsertRowid);
  }

  file(id: number): StoredFile | undefined {
    const row = this.database.prepare('SELECT type, bytes FROM files WHERE id = ?').get(id);
    return row as StoredFile | undefined;
  }

  removeFile(id: number): void {
    this.database.prepare('DELETE FROM files WHERE id = ?').run(id);
  }

  close(): void {
    this.database.close();
  }
}
