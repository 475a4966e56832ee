/*
 * Pins down how the first name filter matches, and what it returns without a text.
 */
import { FirstNameFilterPipe } from './first-name-filter';

it('finds people by a part of their first name alone', () => {
  // Bob's last name must not match "AN", and the empty record must not break the search.
  const people = [{ firstName: 'Anna' }, { firstName: 'Joanne' }, { firstName: 'Bob', lastName: 'Ann' }, {}];
  const find = (text?: string) => new FirstNameFilterPipe().transform(people, text);
  expect(find('AN')).toEqual([{ firstName: 'Anna' }, { firstName: 'Joanne' }]);
  expect(find('x')).toEqual([]);
  // Keyboards add a blank to a name that they suggest.
  expect(find('bob ')).toHaveLength(1);
  expect(new FirstNameFilterPipe().transform([{ firstName: 'Renée' }], 'renee')).toHaveLength(1);
  expect(find('')).toBe(people);
});
