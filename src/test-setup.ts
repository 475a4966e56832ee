// jsdom has no IndexedDB, where the store keeps its records.
import 'fake-indexeddb/auto';
import { vi } from 'vitest';
// Tells the compiler the pages' names, which no test imports by itself.
import type {} from './app/shell/page-registry';

// Long enough for a machine with other work to do.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
