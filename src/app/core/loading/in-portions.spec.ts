/*
 * Follows a list of five through portions of two: the count goes 2, 4, 6 and then stops.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { inPortions } from './in-portions';

describe('inPortions', () => {
  it('grows to the whole list, stays so through a change, and starts over for a search', async () => {
    const list = signal([...'abcde']);
    const query = signal('');
    const shown = TestBed.runInInjectionContext(() => inPortions(list, 2, query));
    expect(shown().join('')).toBe('ab');
    await vi.waitFor(() => expect(shown().join('')).toBe('abcde'));

    list.set([...'edcba']);
    // The count is still 6, because neither the query nor whether the list is empty has changed.
    expect(shown().join('')).toBe('edcba');

    query.set('a');
    // The query only resets the count to 2; filtering is left to the caller.
    expect(shown().join('')).toBe('ed');
    await vi.waitFor(() => expect(shown().join('')).toBe('edcba'));
  });
});
