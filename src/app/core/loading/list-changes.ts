interface Identified {
  id: number;
  version?: number;
}

/** Puts a stored record in its place, or at the end when it is new; never over a newer version of itself. */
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
