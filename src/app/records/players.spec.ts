import { isNamed, nameOf } from './players';

it.each([
  [{ firstName: 'Ada', lastName: 'Quill' }, 'Ada Quill'],
  [{ fName: 'Cody', lName: 'Marsh' }, 'Cody Marsh'],
  [{ firstName: 'Sunny', lastName: '' }, 'Sunny'],
  [{ lName: 'Marsh' }, 'Marsh'],
])('names whoever the service calls %o', (player, name) => expect(nameOf(player)).toBe(name));

it.each(['o’brien', "O'B", 'obrien ', 'jose o'])('finds José O\'Brien by "%s"', (typed) =>
  expect(isNamed("José O'Brien", typed)).toBe(true),
);
