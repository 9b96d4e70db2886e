/** Computes once for each value: the rows of a long table repeat few of them. */
export function remembered<V, R>(compute: (value: V) => R): (value: V) => R {
  const known = new Map<V, R>();
  return (value) => {
    let result = known.get(value);
    if (result === undefined) known.set(value, (result = compute(value)));
    return result;
  };
}
