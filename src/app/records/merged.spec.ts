/*
 * Checks the merge rule on one form: against a record that somebody else has saved meanwhile,
 * without one, and after a lost reply.
 */
import { merged } from './merged';

test('what was changed in the form wins, and the rest is as somebody else has saved it', () => {
  const before = { id: 7, name: 'Kites', groups: 1, date: '05/01/2027', time: '', info: 'Old' };
  const now = { id: 7, name: 'Red Kites', groups: 2, date: '05/08/2027', time: '9:30 am', info: 'New' };
  // '1' equals the old 1 and undefined the old '', so the stored values replace both; null differs
  // from the old date, so the removal stands.
  const filledIn = { id: 7, name: 'Black Kites', groups: '1', date: null, time: undefined };
  expect(merged(filledIn, before, now)).toEqual({ ...filledIn, groups: 2, time: '9:30 am' });
  expect(merged(filledIn, before)).toEqual(filledIn);
  // The reply to the first save was lost, and its name is put back.
  const lost = [{ name: 'Red Kites', groups: 1 }];
  // Without `lost`, "Kites" would look untouched and give way to "Red Kites".
  expect(merged({ name: 'Kites', groups: 1 }, before, now, lost)).toEqual({ name: 'Kites', groups: 2 });
});
