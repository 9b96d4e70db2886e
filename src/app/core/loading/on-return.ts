import { DestroyRef, inject } from '@angular/core';

/**
 * For as long as its caller lives, does this each time the page comes back from where the phone or the browser had put
 * it to sleep: what it shows may be long over.
 */
export function onReturn(work: () => void): void {
  document.addEventListener('resume', work);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('resume', work));
}
