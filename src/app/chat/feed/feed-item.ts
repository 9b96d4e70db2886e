import { EventComment } from '../../team/events/event-details';
import { ActivityLogEntry } from '../activity-log-repository';
import { Vivev } from '../chat-records';

/** One row of the feed: an entry, a comment or a message. */
export interface FeedItem {
  key: string;
  /** In milliseconds, by the device's clock; 0 when the service gave none. */
  time: number;
  entry?: ActivityLogEntry;
  comment?: EventComment;
  vivev?: Vivev;
}

export const sortByCreatedAt = (a: FeedItem, b: FeedItem): number => a.time - b.time;
