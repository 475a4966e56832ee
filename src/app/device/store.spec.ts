/*
 * Runs the same expectations on both places where the store can keep its data, IndexedDB and a
 * phone's folder, and then tests the troubles that only one of them knows: tabs and silent
 * databases, or power cuts and full disks. `openStore` builds a new store over a given shelf,
 * while the database or folder beneath outlives it. Opening a second store on the same data
 * therefore plays a new start of the app, which can know only what was really saved.
 */
import { TestBed } from '@angular/core/testing';
import { IDBFactory } from 'fake-indexeddb';
import { BrowserShelf } from './browser-shelf';
import { type Files, FileShelf } from './file-shelf';
import type { Shelf } from './shelf';
import { SHELF, Store } from './store';

/** A phone's folder that can become full, and lose power during a write. */
class FakeFiles implements Files {
  readonly files = new Map<string, string>();
  trouble?: 'full' | 'power cut';

  list = () =>
    Promise.resolve([...this.files].map(([name, text]) => ({ name, size: new TextEncoder().encode(text).length })));
  read = (name: string) => Promise.resolve(this.files.get(name)!);
  write(name: string, text: string): Promise<void> {
    // In trouble only half of the text arrives: of the 17 characters of `{"balls":[1,2,3]}` the
    // first 8 are kept, so the size no longer matches the length in the file's name.
    this.files.set(name, this.trouble ? text.slice(0, text.length / 2) : text);
    if (this.trouble === 'full') return Promise.reject(new Error('No space left on device'));
    // After a power cut the write never settles. The shelf that asked for it waits for ever, so a
    // test must go on with a new one.
    return this.trouble ? new Promise(() => undefined) : Promise.resolve();
  }
  delete(name: string): Promise<void> {
    this.files.delete(name);
    return Promise.resolve();
  }
}

/** A store as a new start of the app, or another tab, has it. */
function openStore(shelf: Shelf): Store {
  // The store is a single instance per injector, so without the reset a second call could not get
  // a new one.
  TestBed.resetTestingModule();
  return TestBed.configureTestingModule({ providers: [{ provide: SHELF, useValue: shelf }] }).inject(Store);
}

interface Match {
  balls: number[];
}
const addBall = (ball: number) => (match?: Match) => ({ balls: [...(match?.balls ?? []), ball] });

describe.each([
  ['in a browser', () => new BrowserShelf()],
  [
    'on a phone',
    (() => {
      // Shelves made within one test share this folder, so a later store finds the files of an
      // earlier one. The function below reads the variable when called and gets the fresh folder.
      let files = new FakeFiles();
      beforeEach(() => (files = new FakeFiles()));
      return () => new FileShelf(files);
    })(),
  ],
])('the store %s', (_, newShelf) => {
  beforeEach(() => vi.stubGlobal('indexedDB', new IDBFactory()));
  afterEach(() => vi.unstubAllGlobals());

  it('keeps values across starts, under any key', async () => {
    const store = openStore(newShelf());
    // "ë" takes two bytes and "✓" three. If file names counted characters instead, the next start
    // would take this file for a broken one and delete it.
    await store.set('match-8936-12', { over: 3.4, bowler: 'Zoë ✓' });
    // On a phone this key becomes `a_2f_b_2e_c_5f_d_20_e` in the file name and must be turned back
    // exactly. The value `false` must not be mistaken for a missing one.
    await store.set('a/b.c_d e', false);
    await store.set('gone', 1);
    await store.remove('gone');

    const later = openStore(newShelf());
    expect((await later.keys()).sort()).toEqual(['a/b.c_d e', 'match-8936-12']);
    expect(await later.get('match-8936-12')).toEqual({ over: 3.4, bowler: 'Zoë ✓' });
    expect(await later.get('a/b.c_d e')).toBe(false);
    expect(await later.get('gone')).toBeUndefined();
  });

  it('keeps the order of writes and the value of the moment', async () => {
    const store = openStore(newShelf());
    const match = { balls: [1] };
    // Not awaited on purpose: the value must be turned into text during the call itself, before
    // the push below.
    void store.set('match', match);
    match.balls.push(2);
    expect(await store.get('match')).toEqual({ balls: [1] });

    await Promise.all([store.set('match', 'first'), store.remove('match'), store.set('match', 'last')]);
    expect(await store.get('match')).toBe('last');
  });

  it('lets several writers add to one record', async () => {
    const store = openStore(newShelf());
    // All five start at once. If reading and writing were separate steps, several could read the
    // same old record and balls would be lost.
    await Promise.all([1, 2, 3, 4, 5].map((ball) => store.update('match', addBall(ball))));
    expect(await store.get('match')).toEqual({ balls: [1, 2, 3, 4, 5] });
  });

  it('leaves the record alone when a change fails', async () => {
    const store = openStore(newShelf());
    await store.set('match', { balls: [1] });
    const failing = store.update('match', () => {
      throw new Error('not a ball');
    });
    await expect(failing).rejects.toThrow('not a ball');
    // The failed change must neither have written anything nor hold up the changes queued after
    // it.
    expect(await store.update('match', addBall(2))).toEqual({ balls: [1, 2] });
  });

  it('lets a new record take the place of a damaged one, of which it keeps the rest', async () => {
    const shelf = newShelf();
    // Written through the shelf because the store itself would only write complete JSON.
    await shelf.change('match', () => '{"balls":[1,');
    const store = openStore(shelf);
    await store.update('match', addBall(2));
    expect(await store.get('match')).toEqual({ balls: [2] });
    expect(await shelf.read('damaged-match')).toBe('{"balls":[1,');
  });
});

describe('the store in a browser', () => {
  afterEach(() => vi.unstubAllGlobals());

  it('keeps the balls of two tabs', async () => {
    vi.stubGlobal('indexedDB', new IDBFactory());
    const tabs = [openStore(new BrowserShelf()), openStore(new BrowserShelf())];
    // `ball % 2` gives balls 2 and 4 to the first tab, 1 and 3 to the second. Their order isn't
    // fixed, hence the sort below.
    await Promise.all([1, 2, 3, 4].map((ball) => tabs[ball % 2]!.update('match', addBall(ball))));
    const match = await tabs[0]!.get<Match>('match');
    expect(match?.balls.sort()).toEqual([1, 2, 3, 4]);
  });

  it('says so where the browser keeps nothing, and tries again', async () => {
    vi.stubGlobal('indexedDB', undefined);
    const store = openStore(new BrowserShelf());
    await expect(store.set('match', 1)).rejects.toThrow('keeps no data');

    vi.stubGlobal('indexedDB', new IDBFactory());
    await store.set('match', 2);
    expect(await store.get('match')).toBe(2);
  });

  it('doesn’t wait for ever where the browser’s database never answers', async () => {
    vi.useFakeTimers();
    vi.stubGlobal('indexedDB', { open: () => ({}) });
    // The expectation is attached before the clock moves, so the rejection is already handled when
    // it comes.
    const kept = expect(openStore(new BrowserShelf()).set('match', 1)).rejects.toThrow('keeps no data');
    await vi.advanceTimersByTimeAsync(5000);
    await kept;
    vi.useRealTimers();

    // It may also stop answering later, for example after a night in the background.
    vi.stubGlobal('indexedDB', new IDBFactory());
    const store = openStore(new BrowserShelf());
    await store.set('match', 1);
    const dead = { objectStore: () => ({ get: () => ({}) }), abort: () => undefined };
    // Only the next transaction is dead; later ones are real again, so the last write can show
    // that the store recovers.
    vi.spyOn(IDBDatabase.prototype, 'transaction').mockReturnValueOnce(dead as unknown as IDBTransaction);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const lost = expect(store.set('match', 2)).rejects.toThrow('does not answer');
    await vi.advanceTimersByTimeAsync(10_000);
    await lost;
    vi.useRealTimers();
    await store.set('match', 3);
    expect(await store.get('match')).toBe(3);
  });

  it('goes on in a tab of this build when another one has opened a newer', async () => {
    vi.stubGlobal('indexedDB', new IDBFactory());
    const store = openStore(new BrowserShelf());
    await store.set('match', 1);
    // A higher version opens only after the older connections to that database have closed, so
    // this waits until they let go. From then on, a request for version 1 would be refused.
    await new Promise((resolve) => (indexedDB.open('velmora', 2).onsuccess = resolve));
    await store.set('match', 2);
    expect(await store.get('match')).toBe(2);
  });
});

describe('the store on a phone', () => {
  it('falls back to the last whole record after a power cut', async () => {
    const files = new FakeFiles();
    const store = openStore(new FileShelf(files));
    await store.set('match', { balls: [1] });
    await store.set('match', { balls: [1, 2] });
    files.trouble = 'power cut';
    void store.set('match', { balls: [1, 2, 3] });
    // The write never resolves, so this waits for its file to appear: `match.1.13`, `match.2.15`
    // and the half-written `match.3.17`.
    await vi.waitFor(() => expect(files.files.size).toBe(3));

    files.trouble = undefined;
    const later = openStore(new FileShelf(files));
    expect(await later.get('match')).toEqual({ balls: [1, 2] });
    // The number 3 stays used although its file was deleted, so this becomes `match.4.15` and
    // sorts as the newest at the next start.
    await later.set('match', { balls: [1, 2, 4] });
    expect(await openStore(new FileShelf(files)).get('match')).toEqual({ balls: [1, 2, 4] });
  });

  it('rejects a write to a full phone and keeps the record', async () => {
    const files = new FakeFiles();
    const store = openStore(new FileShelf(files));
    await store.set('match', { balls: [1] });
    files.trouble = 'full';
    await expect(store.update('match', addBall(2))).rejects.toThrow('No space');
    expect(await store.get('match')).toEqual({ balls: [1] });
    // A new start knows only the folder, so this also shows that no half-written file took the
    // record's place.
    expect(await openStore(new FileShelf(files)).get('match')).toEqual({ balls: [1] });
  });
});
