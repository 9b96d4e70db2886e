import { isStillAt } from './lost-focus';

type Field = HTMLElement & { select?: () => void };

const formIn = (place: HTMLElement) => place.querySelector('form');
const firstFieldIn = (place: HTMLElement) => formIn(place)?.querySelector<Field>('input, textarea, select, mat-select');

/** Puts the cursor into the first field of the form there, and selects its text. */
export function goToFirstField(place: HTMLElement): void {
  const field = firstFieldIn(place);
  field?.focus({ preventScroll: true });
  field?.select?.();
}

/** The same, unless the person has gone elsewhere. */
export function focusFirstField(place: HTMLElement): void {
  const form = formIn(place);
  if (form && isStillAt(form)) goToFirstField(place);
}
