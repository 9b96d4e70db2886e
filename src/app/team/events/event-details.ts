import { StarType } from './stars';

/** The records that belong to one event, besides its own. */

export interface EventComment {
  value: string;
  created_at: string;
  member: { player_name: string; avatar_file_path?: string | null };
}

/** An entry of the event's activity or of its change log. */
export interface EventActivity {
  content: string;
  created_at: string;
  type?: string;
  event_title?: string;
}

export type EventNotification = string | { title: string; description: string };

export interface EventSummary {
  summary?: string;
}

export interface EventScore {
  your_score?: string;
  their_score?: string;
  outcome: 'Win' | 'Tie' | 'Loss';
}

export interface EventStar {
  id: number;
  star_type: StarType;
  member_id?: number;
  member_name?: string;
}

export interface EventAttendanceSummary {
  total_in_count: number;
  total_out_count: number;
  fulltime_members_in_count: number;
  total_fulltime_members: number;
  spare_members_in_count: number;
  total_spare_members: number;
  /** A `max` of 0 or none is no limit. */
  position_counts: { name: string; in_count: number; max?: number | null }[];
}

export interface AvailablePositions {
  /** Places still free; 0 or less is full. */
  count: number;
  positions: { name: string }[];
}

export interface OpenEventRegistration {
  name?: string;
  email?: string;
  position_name: string;
}

/** What people bring to an event. */
export interface DutySummary {
  name: string;
  assigned_memberships: string[];
}
