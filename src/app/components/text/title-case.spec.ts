/*
 * Checks the pipe on small letters, capitals, mixed names, digits and a missing name.
 */
import { TitleCase } from './title-case';

it.each([
  ['ada', 'Ada'],
  ['ADA QUILL', 'Ada Quill'],
  ['anne-marie McAllan', 'Anne-Marie McAllan'],
  ['Under 13 XI', 'Under 13 XI'],
  [undefined, ''],
])('writes %s as %s', (name, shown) => expect(new TitleCase().transform(name)).toBe(shown));
