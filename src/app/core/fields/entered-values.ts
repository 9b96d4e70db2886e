import { FormGroup } from '@angular/forms';

/** The values of the changed fields, without blanks at their ends. A wrong field gives undefined: it isn't sent. */
export function enteredValues<F extends FormGroup>(form: F): Partial<ReturnType<F['getRawValue']>> {
  const entries = Object.entries(form.controls)
    .filter(([, { dirty, invalid }]) => dirty || invalid)
    .map(([name, { invalid, value }]) => [name, invalid ? undefined : trimmed(value)]);
  return Object.fromEntries(entries);
}

export const trimmed = <T>(value: T): T => (typeof value === 'string' ? (value.trim() as T) : value);
