import { differences, same } from './differences';

/** A record as a form opened it, and as it stands there now. */
export interface Edits<T extends object> {
  opened: T;
  edited: T;
  /** The form itself, where `opened` is made anew for each of its saves. */
  form?: object;
  /** Fields that only make sense together: whoever has changed one has decided on all. */
  together?: readonly (readonly (keyof T)[])[];
  /** Lists of which each entry is a choice of its own. */
  lists?: readonly (keyof T)[];
  /** What every save carries. It is no edit, and others' values don't replace it. */
  always?: object;
}

/** What a person has changed. Where an earlier save may be stored, whatever they have now counts as changed. */
export function changesOf<T extends object>(
  { opened, edited, together = [] }: Edits<T>,
  sent: Partial<T> = {},
): Partial<T> {
  const changed = Object.keys({ ...differences(edited, opened), ...sent }) as (keyof T)[];
  const affected = together.filter((fields) => fields.some((field) => changed.includes(field))).flat();
  return Object.fromEntries([...changed, ...affected].map((field) => [field, edited[field]])) as Partial<T>;
}

/** The stored record with changes laid over it. Of a list, only the entries that were added or removed count. */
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

/**
 * What was there, also in what was sent last, but isn't stored was removed by others. What is stored but was in neither
 * was added by them.
 */
function mergedList(versions: unknown[][]): unknown[] {
  const isIn = (list: unknown[]) => (entry: unknown) => list.some((other) => same(entry, other));
  const [isStored, wasThere, wasSent, isThere] = versions.map(isIn);
  const [stored, , , now] = versions;
  const kept = now.filter((entry) => isStored(entry) || !wasThere(entry) || !wasSent(entry));
  return [...kept, ...stored.filter((entry) => !isThere(entry) && !wasThere(entry) && !wasSent(entry))];
}
