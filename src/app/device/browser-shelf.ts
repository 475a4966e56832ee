import type { Shelf } from './shelf';

const RECORDS = 'records';

/** Keeps the store's texts in IndexedDB, whose transactions also protect them from other tabs. */
export class BrowserShelf implements Shelf {
  private database?: Promise<IDBDatabase>;

  async read(key: string): Promise<string | undefined> {
    const { records, transaction } = await this.begin('readonly');
    return this.answered(transaction, answer(records.get(key) as IDBRequest<string | undefined>));
  }

  async keys(): Promise<string[]> {
    const { records, transaction } = await this.begin('readonly');
    return (await this.answered(transaction, answer(records.getAllKeys()))) as string[];
  }

  async change(key: string, change: (text: string | undefined) => string | undefined): Promise<void> {
    const { records, transaction } = await this.begin('readwrite');
    const written = new Promise<void>((resolve, reject) => {
      let failure: Error | undefined;
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(failure ?? transaction.error!);

      const found = records.get(key) as IDBRequest<string | undefined>;
      found.onsuccess = () => {
        try {
          const text = change(found.result);
          if (text === undefined) records.delete(key);
          else records.put(text, key);
        } catch (error) {
          failure = error as Error;
          transaction.abort();
        }
      };
    });
    return this.answered(transaction, written);
  }

  /** After a failure the next call opens the database anew: a phone may have ended it in the background. */
  private async answered<T>(transaction: IDBTransaction, answer: Promise<T>): Promise<T> {
    try {
      return await inTime(answer, ANSWERING_TIME);
    } catch (error) {
      this.database = undefined;
      // What comes too late must not replace something newer.
      if (error instanceof LateAnswer) transaction.abort();
      throw error;
    }
  }

  private async begin(mode: IDBTransactionMode) {
    const database = await this.open();
    const transaction = database.transaction(RECORDS, mode, { durability: 'strict' });
    return { transaction, records: transaction.objectStore(RECORDS) };
  }

  private open(): Promise<IDBDatabase> {
    this.database ??= openDatabase(() => (this.database = undefined)).catch((error: unknown) => {
      this.database = undefined;
      throw new Error('This browser keeps no data for Velmora. A private window or its settings may forbid it.', {
        cause: error,
      });
    });
    return this.database;
  }
}

/** In milliseconds. Some browsers never answer when the database is opened; after this time nothing counts as kept. */
const OPENING_TIME = 5000;
/** In milliseconds: a slow phone may need seconds for a long match. */
const ANSWERING_TIME = 10_000;
class LateAnswer extends Error {}

async function openDatabase(onClose: () => void): Promise<IDBDatabase> {
  // Opens whatever version exists: a newer build in another tab may have changed it.
  const opening = indexedDB.open('velmora');
  opening.onupgradeneeded = () => opening.result.createObjectStore(RECORDS);
  const opened = answer(opening);
  const database = await inTime(opened, OPENING_TIME).catch((error: unknown) => {
    void opened.then((late) => late.close()).catch(() => undefined);
    throw error;
  });
  database.onclose = onClose;
  database.onversionchange = () => {
    database.close();
    onClose();
  };
  return database;
}

function inTime<T>(answer: Promise<T>, ms: number): Promise<T> {
  let limit: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    // The error is made only when it is needed. For one made while the app starts, Chrome parses the whole script again.
    limit = setTimeout(() => reject(new LateAnswer('The database does not answer.')), ms);
  });
  return Promise.race([answer, late]).finally(() => clearTimeout(limit));
}

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error!);
  });
}
