/*
 * Builds the programme for each of the first seven days of May 2027 and fails at the first team or
 * ground that is found twice on one date.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { programmeOf } from './programme.ts';

test('no team and no ground has two matches on a day, whatever the day of the week', () => {
  for (let day = 1; day <= 7; day++) {
    // Programmes of neighbouring days may share dates, so each needs a set of its own.
    const taken = new Set<string>();
    for (const { day: date, teamOne, teamTwo, groundId } of programmeOf(
      new Date(2027, 4, day),
      new Map(),
    ).fixtures.values()) {
      for (const place of [`team ${teamOne}`, `team ${teamTwo}`, `ground ${groundId}`]) {
        const key = `${date}, ${place}`;
        assert.ok(!taken.has(key), key);
        taken.add(key);
      }
    }
  }
});
