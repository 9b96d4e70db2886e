export interface Choice {
  id?: number | string | null;
  name: string;
}

/** The lists by which the recipients can be filtered. */
export interface FilterLists {
  activities?: Choice[] | null;
  countries?: Choice[] | null;
  team_scraper_source_organizations?: Choice[] | null;
}

/** The ids of what was chosen. An empty filter matches everybody. */
export type RecipientFilter = Partial<
  Record<'activity' | 'country' | 'team_scraper_source_organization', Choice['id']>
>;

export interface Email {
  subject: string;
  /** Markup. */
  content: string;
  content2: string;
  /** Empty if there is no picture. */
  bannerImgPath: string;
  bodyImgPath: string | false;
}

/** An e-mail that was sent, or an export. */
export interface Mailing {
  subject: string | null;
  /** How many people got the e-mail or are in the export. */
  count: number | null;
  /** The time, as a text to show. */
  created: string | null;
  /** The address of an export's file. */
  csv_url?: string | null;
}
