import { differences } from './differences';

/** A record as a form opened it, and as it stands there now. */
export interface Edits<T extends object> {
  opened: T;
  edited: T;
  /** Fields that only make sense together: whoever has changed one has decided on all. */
  together?: readonly (readonly (keyof T)[])[];
}

/** The stored record with the person's own changes laid over it. A record that is gone is sent as they have it. */
export function withEdits<T extends object>(stored: T | undefined, { opened, edited, together = [] }: Edits<T>): T {
  if (!stored) return edited;
  const changes = differences(edited, opened);
  const affected = together.filter((fields) => fields.some((field) => field in changes)).flat();
  return { ...stored, ...changes, ...Object.fromEntries(affected.map((field) => [field, edited[field]])) };
}
