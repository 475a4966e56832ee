import type { Collection } from './store.ts';

/** Calls `make` again only when one of its arguments has changed. */
export function remember<From extends readonly unknown[], T>(make: (...from: From) => T): (...from: From) => T {
  let last: { from: From; made: T } | undefined;
  return (...from) => {
    if (!last?.from.every((part, index) => part === from[index])) last = { from, made: make(...from) };
    return last.made;
  };
}

/** A record that somebody added or changed. Without `record` it is removed. */
interface Written<T> {
  id: number;
  record?: T;
}

/** The invented records of a new league, with everything that people have changed since. */
export class Records<T> {
  /** Delivers the same map until something changes. */
  readonly all: () => ReadonlyMap<number, T>;
  private readonly written: Collection<Written<T>>;

  constructor(written: Collection<Written<T>>, invented: () => ReadonlyMap<number, T>) {
    this.written = written;
    const merge = remember((first: ReadonlyMap<number, T>, changes: readonly Written<T>[]) => {
      const all = new Map(first);
      for (const { id, record } of changes) {
        if (record) all.set(id, record);
        else all.delete(id);
      }
      return all;
    });
    this.all = () => merge(invented(), written.all());
  }

  get(id: number): T | undefined {
    return this.all().get(id);
  }

  save(id: number, record: T): void {
    this.written.set(id, { id, record });
  }

  remove(id: number): void {
    this.written.set(id, { id });
  }
}
