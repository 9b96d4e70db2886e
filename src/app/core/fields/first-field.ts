import { isStillAt } from './lost-focus';

/** Puts the cursor into the first field of the form there, and selects its text, unless the person has gone elsewhere. */
export function focusFirstField(place: HTMLElement): void {
  const form = place.querySelector('form');
  const field = form?.querySelector<HTMLElement & { select?: () => void }>('input, textarea, select, mat-select');
  if (!form || !field || !isStillAt(form)) return;
  field.focus({ preventScroll: true });
  field.select?.();
}
