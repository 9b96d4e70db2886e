import { DestroyRef, inject } from '@angular/core';

/** Runs each time that the page comes back after the phone or the browser had put it to sleep. */
export function onReturn(work: () => void): void {
  document.addEventListener('resume', work);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('resume', work));
}
