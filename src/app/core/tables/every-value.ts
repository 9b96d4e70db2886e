/** All that a record holds, at any depth, as a text to search. Each value has a line of its own. */
export const everyValue = (value: unknown): string =>
  typeof value === 'object' && value ? Object.values(value).map(everyValue).join('\n') : String(value ?? '');
