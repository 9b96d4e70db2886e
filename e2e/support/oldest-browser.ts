/** Runs in a page, before its scripts: takes away what the oldest browsers in `.browserslistrc` don't have. */
export function forgetNewFunctions(): void {
  const missing: [owner: object, names: string[]][] = [
    [AbortSignal, ['any']],
    [Array, ['fromAsync']],
    [Map, ['groupBy']],
    [Object, ['groupBy']],
    [Promise, ['try', 'withResolvers']],
    [Set.prototype, ['difference', 'intersection', 'isSubsetOf', 'isSupersetOf', 'symmetricDifference', 'union']],
    // The journeys' own sockets need `URL.parse`.
    [URL, ['canParse']],
  ];
  for (const [owner, names] of missing) for (const name of names) Reflect.deleteProperty(owner, name);
}
