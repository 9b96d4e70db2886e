import { differences, same } from './differences';

/** What a form gives when it saves: its record as it was when the form opened, and as it is in the form now. */
export interface Edits<T extends object> {
  /** A copy if a store holds the record: what the form has sent is remembered with this object. */
  opened: T;
  edited: T;
  /** Stands for the form in place of `opened`, if that is a new object for each save. */
  form?: object;
  /** Fields that are one decision, such as an amount and its currency: if one was changed, all are sent. */
  together?: readonly (readonly (keyof T)[])[];
  /** Lists that are merged entry by entry, so that an entry that someone else has added stays. */
  lists?: readonly (keyof T)[];
  /** Values that are added to the stored record in every save. */
  always?: object;
}

/** The fields that a person has changed, and those in `sent`, which an earlier save may have stored. */
export function changesOf<T extends object>(
  { opened, edited, together = [] }: Edits<T>,
  sent: Partial<T> = {},
): Partial<T> {
  const changed = Object.keys(differences(edited, opened, sent)) as (keyof T)[];
  const affected = together.filter((fields) => fields.some((field) => changed.includes(field))).flat();
  return Object.fromEntries([...changed, ...affected].map((field) => [field, edited[field]])) as Partial<T>;
}

/** The record to send: what is stored now, with the person's changes laid over it. */
export function withChanges<T extends object>(
  stored: T,
  changes: Partial<T>,
  { opened, lists = [], always }: Edits<T>,
  sent: Partial<T> = {},
): T {
  const versions = [stored, opened, { ...opened, ...sent }, changes];
  const merged = lists
    .filter((field) => field in changes)
    .map((field) => [field, mergedList(versions.map((record) => (record[field] ?? []) as unknown[]))]);
  return { ...stored, ...always, ...changes, ...Object.fromEntries(merged) };
}

/** The list in the form, without what others have removed since it opened, and with what they have added. */
function mergedList(versions: unknown[][]): unknown[] {
  const isIn = (list: unknown[]) => (entry: unknown) => list.some((other) => same(entry, other));
  const [isStored, wasThere, wasSent, isThere] = versions.map(isIn);
  const [stored, , , now] = versions;
  const kept = now.filter((entry) => isStored(entry) || !wasThere(entry) || !wasSent(entry));
  return [...kept, ...stored.filter((entry) => !isThere(entry) && !wasThere(entry) && !wasSent(entry))];
}
