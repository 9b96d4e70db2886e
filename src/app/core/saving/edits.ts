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
  const before = { ...opened, ...sent };
  const merged = lists
    .filter((field) => field in changes)
    .map((field) => [field, mergedList(stored[field], before[field], changes[field])]);
  return { ...stored, ...always, ...changes, ...Object.fromEntries(merged) };
}

function mergedList(...versions: unknown[]): unknown[] {
  const [stored, before, now] = versions.map((list) => (list ?? []) as unknown[]);
  const isIn = (list: unknown[]) => (entry: unknown) => list.some((other) => same(entry, other));
  const [isStored, wasThere, isThere] = [isIn(stored), isIn(before), isIn(now)];
  const kept = now.filter((entry) => isStored(entry) || !wasThere(entry));
  return [...kept, ...stored.filter((entry) => !isThere(entry) && !wasThere(entry))];
}
