// jsdom has no IndexedDB, where the store keeps its records.
import 'fake-indexeddb/auto';
import { vi } from 'vitest';
// Gives the compiler the names of the pages, which no test imports.
import type {} from './app/shell/page-registry';

// In milliseconds: long enough for a machine that is busy with other work.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

// jsdom lays nothing out, so there is nothing to scroll to, and no size changes.
Element.prototype.scrollIntoView = () => undefined;
window.ResizeObserver = class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};
