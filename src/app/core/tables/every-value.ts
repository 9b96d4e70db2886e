/** All values in a record, at any depth, as a text to search. Each value has its own line. */
export const everyValue = (value: unknown): string =>
  typeof value === 'object' && value ? Object.values(value).map(everyValue).join('\n') : String(value ?? '');
