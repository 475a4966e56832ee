/*
 * Reads and writes the app's stored records straight in the browser's IndexedDB, without going
 * through its screens. Values are kept as text: the writer turns an object into JSON, and the
 * reader hands back the text unparsed.
 */
import type { Page } from '@playwright/test';

/** The text that the app has stored in the browser under a key. Undefined on a phone, which stores files. */
export const readDevice = (page: Page, key: string): Promise<string | undefined> =>
  page.evaluate(async (key) => {
    // Opening a missing database would create it without the "records" store, and the transaction
    // would then throw.
    if (!(await indexedDB.databases()).length) return undefined;
    const opening = indexedDB.open('velmora');
    await new Promise((resolve) => (opening.onsuccess = resolve));
    const value = opening.result.transaction('records').objectStore('records').get(key);
    await new Promise((resolve) => (value.onsuccess = resolve));
    opening.result.close();
    // A key without a record gives an empty text, not undefined.
    return String(value.result ?? '');
  }, key);

/**
 * Needs the "records" store to exist. It waits for the whole transaction, so the value is in place
 * when the promise resolves.
 */
export const writeDevice = (page: Page, key: string, value: object): Promise<void> =>
  page.evaluate(
    async ([key, text]) => {
      const opening = indexedDB.open('velmora');
      await new Promise((resolve) => (opening.onsuccess = resolve));
      const transaction = opening.result.transaction('records', 'readwrite');
      transaction.objectStore('records').put(text, key);
      await new Promise((resolve) => (transaction.oncomplete = resolve));
      opening.result.close();
    },
    [key, JSON.stringify(value)] as const,
  );
