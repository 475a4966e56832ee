// jsdom has no IndexedDB, where the store keeps its records.
import 'fake-indexeddb/auto';
