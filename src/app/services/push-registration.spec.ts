/*
 * Runs four calls against a pretend `fetch` that fails once and then succeeds. The third call
 * sends nothing, since the second has stored the token 'one'; 'two' then names 'one' as the token
 * that it replaces.
 */
import { TestBed } from '@angular/core/testing';
import { PushRegistration } from './push-registration';

it('registers a push token until the service has it, then no more', async () => {
  const fetch = vi.fn<typeof globalThis.fetch>().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  fetch.mockImplementation(() => Promise.resolve(new Response('{"STATUS":"SUCCESS"}')));
  vi.stubGlobal('fetch', fetch);
  const push = TestBed.inject(PushRegistration);
  for (const token of ['one', 'one', 'one', 'two']) await push.sendPushNotificationInfo(token, 'a start');
  vi.unstubAllGlobals();

  const sent = fetch.mock.calls.map(([, init]) => JSON.parse(init!.body as string) as Record<string, unknown>);
  expect(sent.map(({ token, previousToken }) => [token, previousToken])).toEqual([
    ['one', null],
    ['one', null],
    ['two', 'one'],
  ]);
});
