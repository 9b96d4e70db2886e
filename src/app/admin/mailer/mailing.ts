export interface Choice {
  id?: number | string | null;
  name: string;
}

/** What the recipients can be narrowed by. */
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
  /** Empty without a picture. */
  bannerImgPath: string;
  bodyImgPath: string | false;
}

/** An e-mail that was sent, or an export. */
export interface Mailing {
  subject: string | null;
  /** How many it went to, or lists. */
  count: number | null;
  /** When, as it is to be shown. */
  created: string | null;
  /** Where an export's file is. */
  csv_url?: string | null;
}
