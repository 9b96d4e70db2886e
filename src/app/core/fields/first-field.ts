import { isStillAt } from './lost-focus';

const FIELDS = 'input, textarea, select, mat-select';

const formIn = (place: HTMLElement) => place.querySelector('form');

/** Puts the cursor into the first field of the form there, and selects its text. */
export function goToFirstField(place: HTMLElement): void {
  const field = formIn(place)?.querySelector<HTMLElement & { select?: () => void }>(FIELDS);
  field?.focus({ preventScroll: true });
  field?.select?.();
}

/** The same, unless the person has gone elsewhere. */
export function focusFirstField(place: HTMLElement): void {
  const form = formIn(place);
  if (form && isStillAt(form)) goToFirstField(place);
}
