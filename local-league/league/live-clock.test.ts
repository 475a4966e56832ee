/*
 * Runs a live match against a faked clock and checks that its number of balls follows from the
 * time alone. The first test goes through the end of the match into its next beginning, the second
 * sets the clock back by a day.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Store } from '../store.ts';
import { League } from './league.ts';

const newStore = () => new Store(':memory:');

test('a live match goes on ball by ball, also while the service is off, and begins anew when it is over', ({
  mock,
}) => {
  mock.timers.enable({ apis: ['Date'], now: new Date('2027-04-10T23:40:00') });
  const store = newStore();
  // Each call makes a new League on the same store, as a restart of the service would, so only
  // what the store holds carries over.
  const live = () => new League(store).matches(702)[0]!;
  const bowled = () => live().balls.length;

  const start = bowled();
  mock.timers.tick(20_000);
  assert.equal(bowled(), start + 1);
  // 600 seconds at 20 a ball are 30 balls, on top of the one before.
  mock.timers.tick(10 * 60_000);
  assert.equal(bowled(), start + 31);

  while (!live().ended) mock.timers.tick(20_000);
  const all = bowled();
  mock.timers.tick(4 * 60_000);
  assert.equal(bowled(), all);
  const { day, time } = live().fixture;
  assert.deepEqual([day, time], ['2027-04-10', '10:40 pm'], 'midnight changes nothing');
  mock.timers.tick(4 * 60_000);
  assert.ok(bowled() < 10);
  assert.equal(live().fixture.day, '2027-04-11');
  store.close();
});

test('a live match survives that the clock is set back', ({ mock }) => {
  mock.timers.enable({ apis: ['Date'], now: new Date('2027-04-10T15:00:00') });
  const store = newStore();
  const league = new League(store);
  const balls = () => league.matches(702)[0]!.balls.length;
  const before = balls();
  // The stored start now lies in the future, so it is replaced and the head start counts anew.
  mock.timers.setTime(Number(new Date('2027-04-09T15:00:00')));
  assert.equal(balls(), before);
  mock.timers.tick(20_000);
  assert.equal(balls(), before + 1);
  store.close();
});
