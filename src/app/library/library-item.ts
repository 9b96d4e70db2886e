/** Identifies an item. 1 and "1" are different items. */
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
  /** As the plan was read. `CompletionMarks` also knows later changes. */
  is_complete?: boolean;
  setup_contents?: TrainoraMediaItem[] | null;
  drill_contents?: TrainoraMediaItem[] | null;
}

export type ItemKind = 'mediaItem' | 'practicePlan';

export const isDocument = ({ primary_file_container }: LibraryItem): boolean => primary_file_container === 'pdf';

/** Where an item is in the library. The address says so, and so does the record of an event's item. */
export interface Place {
  activity: string;
  src_id: SrcId;
}

export type MediaPlace = Place & { category: string; filter: string };
export type PlanPlace = Place & { division: string };
