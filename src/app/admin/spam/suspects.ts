/** A team or an event that may be spam. The other fields come from the server and contain a stranger's texts. */
export interface Suspect {
  id: number | string;
  [field: string]: unknown;
}

/** One of the page's two lists. */
export interface Suspects {
  entries: Suspect[] | null;
  /** The columns' headings by the names of their fields. */
  columns: Record<string, string>;
  /** The buttons' texts by the names of their actions. */
  actions: Record<string, string>;
}
