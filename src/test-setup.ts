// jsdom has no IndexedDB, where the store keeps its records.
import 'fake-indexeddb/auto';
import { beforeEach, vi } from 'vitest';
import { line } from './app/device/connectivity';
// Gives the compiler the names of the pages, which no test imports.
import type {} from './app/shell/page-registry';

// In milliseconds: long enough for a machine that is busy with other work.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

// jsdom lays nothing out, so there is nothing to scroll to.
Element.prototype.scrollIntoView = () => undefined;

// All test files share this state: a request that has failed in one must not look like a lost network in the next.
beforeEach(() => void Object.assign(line, { isOpen: true, hasFailed: false }));
