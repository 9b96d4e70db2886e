/** The database's content. A change replaces all objects on the way to it, so an object itself never changes. */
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

/** Sets a value. Null removes it, and also branches that are empty then. */
export function withValueAt(tree: Tree, [key, ...rest]: Path, value: Tree): Tree {
  if (key === undefined) return value;
  const child = withValueAt(valueAt(tree, [key]), rest, value);
  const { [key]: _former, ...others } = childrenOf(tree);
  if (child !== null) return { ...others, [key]: child };
  return Object.keys(others).length > 0 ? others : null;
}

/** Replaces each request for the server's time by the time. */
export function stamped(value: Tree, now: number): Tree {
  if (typeof value !== 'object' || value === null) return value;
  if (value['.sv'] === 'timestamp') return now;
  return Object.fromEntries(Object.entries(value).map(([key, child]) => [key, stamped(child, now)]));
}
