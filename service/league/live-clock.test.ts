/*
 * Runs a live match on a mocked clock, from a few balls in to its end and new beginning.
 */
import assert from 'node:assert/strict';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { Store } from '../store.ts';
import { figuresOf } from './match.ts';
import { League } from './league.ts';

test('a live match goes on ball by ball, also while the service is off, and begins anew when it is over', ({
  mock,
}) => {
  mock.timers.enable({ apis: ['Date'], now: new Date('2027-04-10T15:00:00') });
  const store = new Store(join(mkdtempSync(join(tmpdir(), 'league-')), 'league.db'));
  // A new League for each look stands for a restart of the service. Just the store carries over.
  const live = () => new League(store).matches(702)[0]!;
  const bowled = () => live().balls.length;

  const start = bowled();
  mock.timers.tick(20_000);
  assert.equal(bowled(), start + 1);
  mock.timers.tick(10 * 60_000);
  // Ten minutes at 20 seconds a ball make 30 more.
  assert.equal(bowled(), start + 31);

  while (!figuresOf(live()).complete) mock.timers.tick(20_000);
  const all = bowled();
  // Twelve ball times, within the 15 for which the result stands. The next minute adds the last
  // three.
  mock.timers.tick(4 * 60_000);
  assert.equal(bowled(), all);
  mock.timers.tick(60_000);
  assert.equal(bowled(), 0);
  store.close();
});
