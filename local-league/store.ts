import { mkdirSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type StatementSync } from 'node:sqlite';

/** Records of one kind by key, in the order in which they were first written. Callers must not change them in place. */
export interface Collection<T> {
  get(key: string | number): T | undefined;
  set(key: string | number, value: T): void;
  delete(key: string | number): void;
  /** Delivers the same list until the next write. */
  all(): readonly T[];
  keys(): string[];
}

export interface StoredFile {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

type Statements = Record<'all' | 'remove' | 'set', StatementSync>;

/**
 * Stores what people write. When a write returns it is on the disk, whole. After a crash a write is there whole or not
 * at all.
 */
export class Store {
  /** True when the file had no data yet. */
  readonly isNew: boolean;
  private readonly database: DatabaseSync;
  private readonly statements: Statements;
  private readonly collections = new Map<string, KeptCollection<unknown>>();

  constructor(file: string, fresh = false) {
    this.database = open(file, fresh);
    this.database.exec(`
      CREATE TABLE IF NOT EXISTS records (
        place INTEGER PRIMARY KEY, kind TEXT, key TEXT, value TEXT NOT NULL, UNIQUE (kind, key)
      );
      CREATE TABLE IF NOT EXISTS files (id INTEGER PRIMARY KEY AUTOINCREMENT, type TEXT NOT NULL, bytes BLOB NOT NULL);
    `);
    this.isNew = !this.database.prepare('SELECT 1 FROM records LIMIT 1').get();
    this.statements = {
      all: this.database.prepare('SELECT key, value FROM records WHERE kind = ? ORDER BY place'),
      remove: this.database.prepare('DELETE FROM records WHERE kind = ? AND key = ?'),
      set: this.database.prepare(
        'INSERT INTO records (kind, key, value) VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET value = excluded.value',
      ),
    };
  }

  collection<T>(kind: string): Collection<T> {
    const known = this.collections.get(kind) ?? new KeptCollection(kind, this.statements);
    this.collections.set(kind, known);
    return known as Collection<T>;
  }

  /** Keeps all writes of the callback, or none of them when it throws. */
  together<T>(write: () => T): T {
    const writing = () => this.database.isTransaction;
    if (writing()) return write();
    this.database.exec('BEGIN IMMEDIATE');
    try {
      const result = write();
      this.database.exec('COMMIT');
      return result;
    } catch (error) {
      // When the disk is full, SQLite has already rolled back.
      if (writing()) this.database.exec('ROLLBACK');
      for (const collection of this.collections.values()) collection.forget();
      throw error;
    }
  }

  /**
   * A number that was never used before, not even by deleted records or by a league that was deleted: phones and
   * browsers still remember those.
   */
  newId(): number {
    const ids = this.collection<number>('last id');
    const id = (ids.get('') ?? Math.floor((Date.now() - Date.UTC(2026, 0)) / 1000)) + 1;
    ids.set('', id);
    return id;
  }

  addFile(file: StoredFile): number {
    return this.together(() => {
      const id = this.newId();
      this.database.prepare('INSERT INTO files (id, type, bytes) VALUES (?, ?, ?)').run(id, file.type, file.bytes);
      return id;
    });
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

/** Reads from the disk once, since no other process writes there. */
class KeptCollection<T> implements Collection<T> {
  private readonly kind: string;
  private readonly statements: Statements;
  private records?: Map<string, T>;
  private list?: readonly T[];

  constructor(kind: string, statements: Statements) {
    this.kind = kind;
    this.statements = statements;
  }

  get(key: string | number): T | undefined {
    return this.read().get(String(key));
  }

  set(key: string | number, value: T): void {
    const text = JSON.stringify(value);
    this.statements.set.run(this.kind, String(key), text);
    this.read().set(String(key), JSON.parse(text) as T);
    this.list = undefined;
  }

  delete(key: string | number): void {
    this.statements.remove.run(this.kind, String(key));
    this.read().delete(String(key));
    this.list = undefined;
  }

  all(): readonly T[] {
    return (this.list ??= [...this.read().values()]);
  }

  keys(): string[] {
    return [...this.read().keys()];
  }

  forget(): void {
    this.records = undefined;
    this.list = undefined;
  }

  private read(): Map<string, T> {
    if (!this.records) {
      const rows = this.statements.all.all(this.kind);
      this.records = new Map(rows.map(({ key, value }) => [String(key), JSON.parse(String(value)) as T]));
    }
    return this.records;
  }
}

/** The error codes of SQLite that `open` explains. */
const [BUSY, READ_ONLY, CORRUPT, NOT_A_DATABASE] = [5, 8, 11, 26];

/** Locks the file: two leagues with the same file would overwrite each other's records. */
function open(file: string, fresh: boolean): DatabaseSync {
  mkdirSync(dirname(file), { recursive: true });
  const database = new DatabaseSync(file);
  try {
    database.exec(`
      PRAGMA busy_timeout = 2000;
      PRAGMA locking_mode = EXCLUSIVE;
      PRAGMA synchronous = FULL;
      BEGIN EXCLUSIVE;
      ${fresh ? 'DROP TABLE IF EXISTS records; DROP TABLE IF EXISTS files;' : ''}
      COMMIT;
    `);
  } catch (error) {
    const code = (error as { errcode?: number }).errcode;
    if (code === READ_ONLY && !fresh) return database;
    database.close();
    if (code === BUSY) throw new Error(`another league is using ${file}. DATA=other.db npm start takes another file.`);
    if (code !== CORRUPT && code !== NOT_A_DATABASE) throw error;
    if (!fresh) throw new Error(`${file} is damaged. "npm start -- --fresh" begins again without it.`);
    rmSync(file);
    return open(file, false);
  }
  return database;
}
