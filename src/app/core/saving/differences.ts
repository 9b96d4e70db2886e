/** The changes that differ from the record. Those of a field in `unsure` always count as different. */
export function differences<T extends object>(
  changes: Partial<T>,
  record: Partial<T>,
  unsure: Partial<T> = {},
): Partial<T> {
  const fields = Object.keys(changes) as (keyof T)[];
  const isDifferent = (field: keyof T) => field in unsure || !same(changes[field], record[field]);
  return Object.fromEntries(fields.filter(isDifferent).map((field) => [field, changes[field]])) as Partial<T>;
}

/** Whether a person sees no difference, such as between null and "", 15 and "15", or one moment in two time zones. */
export function same(one: unknown, other: unknown): boolean {
  if (isObject(one) && isObject(other)) {
    return Object.keys({ ...one, ...other }).every((key) => same(one[key], other[key]));
  }
  return plain(one) === plain(other);
}

function plain(value: unknown): string {
  const text = isObject(value) ? JSON.stringify(value) : String(value ?? '');
  return /^\d{4}-\d\d-\d\dT/.test(text) ? String(Date.parse(text) || text) : text;
}

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
