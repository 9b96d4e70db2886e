interface Identified {
  id: number;
  version?: number;
}

/** Replaces the record with the same id, unless that is newer. A new record is added at the end. */
export const withRecord =
  <T extends Identified>(stored: T) =>
  (list: readonly T[]): T[] =>
    list.some(({ id }) => id === stored.id)
      ? list.map((held) => (held.id === stored.id && !isNewer(held, stored) ? stored : held))
      : [...list, stored];

export const withoutRecord =
  ({ id }: Identified) =>
  <T extends Identified>(list: readonly T[]): T[] =>
    list.filter((held) => held.id !== id);

const isNewer = ({ version: one }: Identified, { version: other }: Identified) =>
  one !== undefined && other !== undefined && one > other;
