/*
 * Builds failures of each kind and looks for the decisive part of the sentence that `notice` makes
 * of them.
 */
import { TimeoutError } from 'rxjs';
import { Failure, failureOf } from './failure';

describe('Failure', () => {
  // The kind chooses between "could not be" and "may not have been", and the status can change
  // what follows. With 500, the service's "Row 7" gives way to the general text, while 503 keeps
  // its own words. An error that is no `Failure` counts as unsent.
  it.each<[string, Failure, string]>([
    ['the words', new Failure('refused', 409, 'Too long.'), 'could not be saved. Too long.'],
    ['the words for fields', new Failure('refused', 422, undefined, { a: 'One.', b: 'Two.' }), 'One. Two.'],
    ['a refusal without words', new Failure('refused', 422), 'could not be saved. An unrecoverable error'],
    ['a lost connection', new Failure('unsent'), 'could not be saved. The service could not be reached.'],
    ['words of an unclear answer', new Failure('unclear', 503, 'Not now.'), 'may not have been saved. Not now.'],
    ['a lost answer', new Failure('unclear', 504), 'may not have been saved. The service gave no clear answer'],
    ['a broken service', new Failure('unclear', 500, 'Row 7'), 'may not have been saved. An unrecoverable error'],
    ['an error of our own', failureOf(new TimeoutError()), 'could not be saved. An unrecoverable error'],
  ])('tells %s', (_, failure, text) => expect(failure.notice('Avery', 'saved')).toContain(text));
});
