import { Branch, Path, Tree, childrenOf, pathOf, valueAt } from './tree';

/** A query as the client library writes it: the field to sort by, its lowest value, and how many of the last. */
export interface Query {
  i: string;
  sp?: number;
  l?: number;
}

/** A path or a query that a client follows. It remembers what the client knows, and so sends only what is new. */
export class Listen {
  readonly path: Path;
  private node: Tree | undefined;
  private told: Branch | undefined;

  constructor(
    readonly place: string,
    readonly query?: Query,
    private readonly tag?: number,
  ) {
    this.path = pathOf(place);
  }

  /** The message that brings the client up to date, if it isn't. */
  news(tree: Tree): object | undefined {
    const node = valueAt(tree, this.path);
    if (node === this.node) return undefined;
    this.node = node;
    if (!this.query) return { a: 'd', b: { p: this.place, d: node } };

    const [before, now] = [this.told, chosen(node, this.query)];
    this.told = now;
    const changes = before ? changesBetween(before, now) : now;
    if (before && Object.keys(changes).length === 0) return undefined;
    return { a: before ? 'm' : 'd', b: { p: this.place, d: changes, t: this.tag } };
  }
}

function chosen(node: Tree, { i: child, sp: least = -Infinity, l: last = Infinity }: Query): Branch {
  const rank = (entry: Tree) => Number(valueAt(entry, [child]));
  const entries = Object.entries(childrenOf(node))
    .filter(([, entry]) => rank(entry) >= least)
    .sort(([keyA, a], [keyB, b]) => rank(a) - rank(b) || (keyA < keyB ? -1 : 1));
  return Object.fromEntries(entries.slice(-last));
}

function changesBetween(before: Branch, now: Branch): Branch {
  const keys = Object.keys({ ...before, ...now }).filter((key) => before[key] !== now[key]);
  return Object.fromEntries(keys.map((key) => [key, now[key] ?? null]));
}
