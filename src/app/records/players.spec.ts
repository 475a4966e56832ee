/*
 * Pins down how names are built from either pair of fields, found by loosely typed text, and
 * numbered when two people share one.
 */
import { isNamed, nameOf, toldApart } from './players';

it.each([
  [{ firstName: 'Ada', lastName: 'Quill' }, 'Ada Quill'],
  [{ fName: 'Cody', lName: 'Marsh' }, 'Cody Marsh'],
  [{ firstName: 'Sunny', lastName: '' }, 'Sunny'],
  [{ lName: 'Marsh' }, 'Marsh'],
])('names whoever the service calls %o', (player, name) => expect(nameOf(player)).toBe(name));

// U+200C is an invisible sign inside the word; the blank within "jose o" does count.
it.each(['o’brien', "O'B", 'obrien ', 'jose o', 'jo\u200cse'])('finds José O\'Brien by "%s"', (typed) =>
  expect(isNamed("José O'Brien", typed)).toBe(true),
);

it('tells namesakes apart by their ids, which those who were typed in have not yet', () => {
  // Milliseconds since 1970 have 13 digits, above the limit of 10 for real ids.
  const typedIn = String(Date.now());
  expect(toldApart({ 7: 'Ravi Patel', 8: 'Ada Quill', 9: 'ravi patel', [typedIn]: 'Ravi Patel' })).toEqual({
    7: 'Ravi Patel (7)',
    8: 'Ada Quill',
    9: 'ravi patel (9)',
    [typedIn]: 'Ravi Patel',
  });
});
