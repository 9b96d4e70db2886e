/** Two records are the same item when this is the same in value and type. */
export type SrcId = string | number;

/** What media items and practice plans have in common. */
export interface LibraryItem {
  src_id: SrcId;
  title?: string | null;
  /** Markup. */
  description?: string | null;
  description_plain?: string | null;
  thumbs?: { s_4x3?: string; _720p?: string } | null;
  /** The video or the document. */
  publish_uri?: string | null;
  /** Its file type: "mp4" or "pdf". */
  primary_file_container?: string | null;
  /** The sport's short name. */
  activity?: string;
}

/** A video or a drill sheet. */
export interface TrainoraMediaItem extends LibraryItem {
  category?: string;
  filter?: string;
}

export interface TrainoraPracticePlan extends LibraryItem {
  division?: string;
  theme?: string | null;
  time?: string | null;
  bring?: string | null;
  warm_up_title?: string | null;
  warm_up_summary?: string | null;
  /** As it was when the plan was read; `CompletionMarks` knows what was marked since. */
  is_complete?: boolean;
  setup_contents?: TrainoraMediaItem[] | null;
  drill_contents?: TrainoraMediaItem[] | null;
}

export type ItemKind = 'mediaItem' | 'practicePlan';

export const isDocument = ({ primary_file_container }: LibraryItem): boolean => primary_file_container === 'pdf';

/** Where an item stands in the library. Its address says so, and so does the record of one that an event has. */
export interface Place {
  activity: string;
  src_id: SrcId;
}

export type MediaPlace = Place & { category: string; filter: string };
export type PlanPlace = Place & { division: string };
