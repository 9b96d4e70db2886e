/** The database's content. It is replaced along the way to a change, so what is the same object hasn't changed. */
export type Tree = string | number | boolean | null | Branch;

export interface Branch {
  [key: string]: Tree;
}

export type Path = string[];

export const pathOf = (text: string): Path => text.split('/').filter(Boolean);

export const childrenOf = (tree: Tree): Branch => (typeof tree === 'object' && tree) || {};

export function valueAt(tree: Tree, path: Path): Tree {
  return path.reduce((node, key) => (Object.hasOwn(childrenOf(node), key) ? childrenOf(node)[key] : null), tree);
}

/** Null removes; a branch that is left empty goes too. */
export function withValueAt(tree: Tree, [key, ...rest]: Path, value: Tree): Tree {
  if (key === undefined) return value;
  const child = withValueAt(valueAt(tree, [key]), rest, value);
  const { [key]: _former, ...others } = childrenOf(tree);
  if (child !== null) return { ...others, [key]: child };
  return Object.keys(others).length > 0 ? others : null;
}

/** Puts the time wherever a client asked for the server's. */
export function stamped(value: Tree, now: number): Tree {
  if (typeof value !== 'object' || value === null) return value;
  if (value['.sv'] === 'timestamp') return now;
  return Object.fromEntries(Object.entries(value).map(([key, child]) => [key, stamped(child, now)]));
}
