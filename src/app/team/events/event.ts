import { IntervalUnit } from '../../core/dates/interval-choices';

export interface EventLocation {
  name?: string;
  address?: string;
  google_maps_place_id?: string;
  lat?: number;
  lng?: number;
  timezone?: string;
}

/** A game, a practice or anything else on a team's schedule. Times are ISO texts in UTC. */
export interface TeamEvent {
  id: number;
  title: string;
  description?: string;
  start_time: string;
  end_time: string;
  event_location?: EventLocation | null;
  location?: string;
  address?: string;
  /** Read only: never sent back. */
  date?: string;
  team?: { token: string; name: string; time_zone: string };
  is_open?: boolean;
  is_open_event?: boolean;
  min_players?: number | null;
  max_players?: number | null;
  spare_enabled?: boolean;
  position_count_enabled?: boolean;
  notification_interval?: number | null;
  notification_unit?: IntervalUnit;
  spare_rsvp_interval?: number | null;
  spare_rsvp_unit?: IntervalUnit;
  reminder_interval?: number | null;
  reminder_units?: IntervalUnit;
  manager_report_interval?: number | null;
  manager_report_unit?: IntervalUnit;
  are_attendance_change_notifications_enabled?: boolean;
  repeat?: 'none' | 'daily' | 'weekly' | 'monthly' | 'yearly' | 'custom';
  repeat_every?: number | null;
  repeat_unit?: 'hours' | 'days' | 'weeks' | 'months' | 'years';
  repeat_until?: string | null;
  /** The first event of the series that this one belongs to. */
  parent?: { id: number } | null;
  isSeedEvent?: boolean;
  is_attendance_sent?: boolean;
  was_post_event_summary_sent?: boolean;
}
