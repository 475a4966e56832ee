import { type ChangeReply, isMade, reasonOf } from '../records/given';
import { request } from './request';

describe('A reply', () => {
  const reply = '{"name":null,"innings":[{"runs":null,"ids":[7,null]}],"wickets":0}';
  beforeEach(() => vi.stubGlobal('fetch', () => Promise.resolve(new Response(reply))));
  afterEach(() => vi.unstubAllGlobals());

  it('has no nulls but in its lists', async () => {
    expect(await request('/match').reply('error')).toStrictEqual({ innings: [{ ids: [7, null] }], wickets: 0 });
  });

  it('keeps them for who sends them back', async () => {
    expect(await request('/report', { isRaw: true }).reply('error')).toEqual(JSON.parse(reply));
  });
});

it.each<[ChangeReply, reason: string | undefined]>([
  [{ STATUS: 'SUCCESS', MESSAGE: 'Saved' }, undefined],
  [{ STATUS: 'FAILURE', MESSAGE: 'No ground' }, 'No ground'],
  [{ STATUS: 'FAILURE' }, ''],
  [{ responseState: 1 }, undefined],
  [{ responseState: true, data: 'SUCCESS' }, undefined],
  [{ responseState: 0, errorMessage: 'Token is gone' }, 'Token is gone'],
  [{ responseState: 0, data: 'Not yours' }, 'Not yours'],
  [[7], undefined],
  [{}, ''],
  [false, ''],
  ['error', ''],
  ['noNetwork', ''],
])('reads from %j whether a change was refused', (reply, reason) => {
  expect(isMade(reply) ? undefined : reasonOf(reply)).toBe(reason);
});
