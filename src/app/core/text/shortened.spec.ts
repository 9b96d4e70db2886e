/*
 * Limits texts to five UTF-16 units; a character that straddles the cut goes whole.
 */
import { shortened } from './shortened';

describe('shortened', () => {
  it.each([
    ['Heron', 'Heron'],
    ['Herons', 'Heron...'],
    ['Hero🏒s', 'Hero...'],
    ['Heroe\u0301s', 'Hero...'],
    [null, ''],
  ])('makes %s "%s"', (text, expected) => expect(shortened(text, 5)).toBe(expected));
});
