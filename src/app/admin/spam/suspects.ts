/** A team or an event that may be spam. Its other fields are the server's, and hold a stranger's words. */
export interface Suspect {
  id: number | string;
  [field: string]: unknown;
}

/** What the page says of one list. */
export interface Suspects {
  entries: Suspect[] | null;
  /** Headings by the fields that they stand over. */
  columns: Record<string, string>;
  /** The buttons' texts by the names of their actions. */
  actions: Record<string, string>;
}
