import { IntervalUnit } from '../core/dates/interval-choices';
import { Country } from '../core/places/place';
import { TrainoraDivision } from '../core/sports/trainora-activity';

export interface Team {
  id: number;
  /** The key of the team in every address. */
  token: string;
  name: string;
  /** The service answers with the country's name; a form that changed it sends the country's record. */
  country: string | Country;
  city: string;
  province: string;
  time_zone: string;
  webcal: string;
  is_open: boolean;
  organization_id?: number | null;
  banner_file_path?: string | null;
  activity: string;
  sport?: string;
  min_players?: number | null;
  max_players?: number | null;
  reserve_release_enabled?: boolean;
  position_count_enabled?: boolean;
  events_are_open?: boolean;
  are_attendance_change_notifications_enabled?: boolean;
  manager_report_interval?: number | null;
  manager_report_unit?: IntervalUnit;
  notification_interval?: number | null;
  notification_unit?: IntervalUnit;
  reminder_interval?: number | null;
  reminder_unit?: IntervalUnit;
  spare_rsvp_interval?: number | null;
  spare_rsvp_unit?: IntervalUnit;
}

export const countryName = (country: Team['country'] | undefined): string =>
  typeof country === 'string' ? country : (country?.name ?? '');

/** One of the signed-in person's teams, as lists and menus show it. */
export interface TeamListItem {
  id: number;
  token: string;
  name: string;
  banner_file_path?: string | null;
  organization_id?: number | null;
  activity: string;
  country?: Team['country'];
  is_manager: boolean;
  team_type?: string;
  ability?: string;
  youth_age_group?: string | number | null;
}

/** What people who look for a team find of this one. */
export interface TeamProfile {
  id?: number;
  /** Absent until the profile was first saved. */
  version?: number;
  team_name?: string;
  activity?: string;
  ability?: string;
  age_group?: string;
  youth_age_group?: string | number | null;
  gender?: string;
  description?: string;
  post_code?: string;
  lat?: number;
  lng?: number;
}

export interface TeamFeature {
  name: string;
  value: boolean;
  display_name?: string;
  description?: string;
  faq_link?: string;
}

export interface EventDefaults {
  invite_interval?: number | null;
  invite_unit?: IntervalUnit;
  spare_interval?: number | null;
  spare_unit?: IntervalUnit;
  reminder_interval?: number | null;
  reminder_unit?: IntervalUnit;
  manager_interval?: number | null;
  manager_unit?: IntervalUnit;
  min_players?: number | null;
  max_players?: number | null;
  /** Also change the events that are already scheduled. */
  propagate?: boolean;
}

/** Whether a team gets alerts for a division's new training content. */
export interface Subscription {
  trainora_division: TrainoraDivision;
  is_subscribed: boolean;
}

export interface Organization {
  id: number;
  name: string;
}

/** A playing position. Other records refer to it by its name. */
export interface Position {
  id: number;
  name: string;
  min_players?: number | null;
  max_players?: number | null;
  /** One of the service's own, which nobody edits. */
  is_default?: boolean;
}

/** Both dates are the first instant of their day in the team's time zone. */
export interface Season {
  id: number;
  name: string;
  start_date: string;
  end_date: string;
}

/** Members of one class, such as "Full-Time". */
export interface PlayerGroup {
  name: string;
}
