/*
 * Tests the phone check from end to end: it asks the test league for a code, reads it from the
 * console, and confirms it in ways that must pass or fail.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ConfirmedCodeReply, SentCodeReply } from '../src/app/records/registration.ts';
import { testLeague } from './test-league.ts';

const { ask } = testLeague();

test('a code proves its phone once, for a short while, and to nobody who guesses', async (t) => {
  const { mock } = t.mock.method(console, 'log', () => undefined);
  const send = async () => {
    const { verificationId } = await ask<SentCodeReply>('verification/send', {}, { phone: '+44 7700 900123' });
    // The code is taken from the last six characters of the latest logged line, so nothing else
    // may log between the request and this read.
    return { verificationId, code: String(mock.calls.at(-1)!.arguments[0]).slice(-6) };
  };
  const confirm = async (sent: object) => {
    const { confirmed, error } = await ask<ConfirmedCodeReply>('verification/confirm', {}, sent);
    return confirmed ?? error;
  };
  const wrong = 'This is not the code that was sent to you.';
  const expired = 'This code has expired, please ask for another one.';

  const first = await send();
  assert.equal(await confirm({ ...first, code: '' }), wrong);
  assert.equal(await confirm({ ...(await send()), code: first.code }), wrong, "another phone's code");
  assert.deepEqual([await confirm(first), await confirm(first)], [true, expired]);

  const guessed = await send();
  // Five wrong guesses use up the code, after which even the right one is answered as expired.
  for (let guess = 0; guess < 5; guess++) assert.equal(await confirm({ ...guessed, code: 'guess' }), wrong);
  assert.equal(await confirm(guessed), expired);

  const late = await send();
  // Only Date jumps ahead, by six minutes. Real timers keep running, so the request itself still
  // completes.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 6 * 60_000 });
  assert.equal(await confirm(late), expired);

  assert.match((await ask<SentCodeReply>('verification/send', {}, { phone: '07700 900123' })).error!, /country code/);
});
