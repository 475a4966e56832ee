/*
 * Checks how replies of the service become values or failures. One part sends requests through a
 * pretend `fetch` to see what happens to nulls; the tables call `valueIn` and `madeBy` directly,
 * and the last test does so with `unlessRefused`. Some replies stand in both tables, since a
 * question and a change read them by different rules.
 */
import { NOT_THE_SERVICE, RequestFailure } from '../records/given';
import { madeBy, request, unlessRefused, valueIn } from './request';

describe('A reply', () => {
  const reply = '{"name":null,"innings":[{"runs":null,"ids":[7,null]}],"wickets":0}';
  beforeEach(() => vi.stubGlobal('fetch', () => Promise.resolve(new Response(reply))));
  afterEach(() => vi.unstubAllGlobals());

  // `toStrictEqual` tells a missing key from an undefined one, so `name` and `runs` must be gone.
  // In a list the null keeps its place: [7, null] still has two items.
  it('has no nulls but in its lists', async () => {
    expect(await request('/match').read()).toStrictEqual({ innings: [{ ids: [7, null] }], wickets: 0 });
  });

  it('keeps them for who sends them back', async () => {
    expect(await request('/report', { isRaw: true }).read()).toEqual(JSON.parse(reply));
  });
});

const rows = [{ id: 7 }];

// Rows count even beside `responseState: 0`, while a text beside a `FAILURE` becomes the reason.
// An empty list in `data` ends as undefined, but { pastFixtures: [] } is a record and stays.
it.each<[reply: unknown, value: unknown]>([
  [rows, rows],
  [{ DATA: rows }, rows],
  [{ responseState: 0, data: rows }, rows],
  [{ pastFixtures: [] }, { pastFixtures: [] }],
  [{ responseState: 1, data: 'success' }, 'success'],
  [{ STATUS: 'SUCCESS', DATA: 0 }, 0],
  [undefined, undefined],
  [{}, undefined],
  [[null], undefined],
  [{ responseState: 1, data: [] }, undefined],
  [{ STATUS: 'SUCCESS', MESSAGE: '' }, undefined],
  [{ STATUS: 'FAILURE', DATA: 'Invalid Request' }, undefined],
  [{ DATA: 'Invalid Request', MESSAGE: 'In neither team' }, new RequestFailure('In neither team')],
  [{ STATUS: 'FAILURE', DATA: 'Please Login' }, new RequestFailure('Please Login')],
  [{ responseState: 0, errorMessage: 'Not yet' }, new RequestFailure('Not yet')],
  [{ errorMessage: 'Please Login' }, new RequestFailure('Please Login')],
  [{ responseState: '0' }, new RequestFailure()],
  ['oops', new RequestFailure('', NOT_THE_SERVICE)],
])('A question answered with %j', (reply, value) => {
  expect(valueIn(reply)).toStrictEqual(value);
});

// A change needs a clear yes: {} means nothing found to a question, but is a failure here. The
// bare number 170203 gives true, whereas 41 in `data` is handed on.
it.each<[reply: unknown, made: unknown]>([
  [{ STATUS: 'SUCCESS', DATA: { id: 7 } }, { id: 7 }],
  [{ responseState: 1, data: 41 }, 41],
  [{ responseState: true }, true],
  [{ data: 'SUCCESS' }, 'SUCCESS'],
  [{ status: 'success', path: 'p/7.jpg' }, 'p/7.jpg'],
  ['success', true],
  [170_203, true],
  [undefined, new RequestFailure()],
  [{}, new RequestFailure()],
  [{ viewId: 1 }, new RequestFailure()],
  ['Not authorised to delete', new RequestFailure()],
  [{ responseState: 1, data: 'FAILURE' }, new RequestFailure()],
  [{ responseState: 0, data: 'Not yours' }, new RequestFailure('Not yours')],
  [{ STATUS: 'FAILURE', MESSAGE: 'No ground' }, new RequestFailure('No ground')],
  [{ MESSAGE: 'No ground' }, new RequestFailure('No ground')],
])('A change answered with %j', (reply, made) => {
  expect(madeBy(reply)).toStrictEqual(made);
});

it('A change whose reply has no fixed form is made unless the service refuses', () => {
  const made = [undefined, {}, { viewId: 1 }, 'OK', { responseState: 1, MESSAGE: 'Stored' }];
  expect(made.map(unlessRefused)).toStrictEqual(made.map(() => true));
  const refused = [{ responseState: 0 }, { STATUS: 'FAILURE', MESSAGE: 'Over' }, { MESSAGE: 'Please Login' }];
  expect(refused.map(unlessRefused)).toStrictEqual(['', 'Over', 'Please Login'].map((why) => new RequestFailure(why)));
});
