import { Signal } from '@angular/core';
import { of } from 'rxjs';
import { read } from './read';

/**
 * Whether the last screen is still saving something, for at most 5 seconds. A screen that edits a store's record waits
 * for that: the store still holds the old record, and an edit of that would undo the save.
 */
export function injectStillSaving(): Signal<boolean> {
  // Its first request waits for saves, and asks the service nothing: so it loads exactly that long.
  return read({ stream: () => of(true) }).isLoading;
}
