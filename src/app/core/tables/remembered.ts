/** Remembers the result for each value, since the rows of a long table have few different ones. */
export function remembered<V, R>(compute: (value: V) => R): (value: V) => R {
  const known = new Map<V, R>();
  return (value) => {
    let result = known.get(value);
    if (result === undefined) known.set(value, (result = compute(value)));
    return result;
  };
}
