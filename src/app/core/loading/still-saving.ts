import { Signal } from '@angular/core';
import { of } from 'rxjs';
import { read } from './read';

/**
 * Whether the last screen is still saving something while this one opens. For screens that edit what a store holds: it
 * doesn't know of that save yet, which an edit of the old record would undo.
 */
export function injectStillSaving(): Signal<boolean> {
  return read({ stream: () => of(true) }).isLoading;
}
