import { EmergencyContact, UserStatuses } from '../../identity/user';

export type MembershipType = 'Playership' | 'Managership';

/** A person's place on a team. A list that the service left out or sent as null stays so. */
export interface Membership {
  id: number;
  type: MembershipType;
  status: number;
  status_string?: string;
  is_manager: boolean;
  /** The signed-in person may give this place up; false for a team's only manager. */
  canResign?: boolean;
  has_unverified_user?: boolean;
  /** Told after a creation: the address had no account yet. */
  is_new_user?: boolean;
  player_name: string | null;
  player_jersey_number?: string;
  primary_position?: string;
  secondary_position?: string;
  /** 1 to 5, for managers only. */
  rating?: number | null;
  /** MM/DD/YYYY */
  dob_string?: string | null;
  avatar_file_path?: string | null;
  version: number;
  users?: MembershipUser[] | null;
  telephones?: MembershipTelephone[] | null;
  emergency_contacts?: EmergencyContact[] | null;
  public_note?: MembershipNote | null;
  private_note?: MembershipNote | null;
}

/** What every member may know of it. */
export const withoutManagersPart = ({ rating, private_note, ...shown }: Membership): Partial<Membership> => shown;

/** An account that shares the membership. */
export interface MembershipUser {
  id: number;
  email: string;
  name?: string;
  telephone?: string;
  should_receive_sms_notifications?: boolean;
  is_activated?: boolean | null;
  status?: number;
  dob_string?: string;
  avatar_file_path?: string;
  emergency_contacts?: EmergencyContact[] | null;
}

export const isUnverified = ({ is_activated, status }: MembershipUser): boolean =>
  !is_activated || status === UserStatuses.NEW;

export interface MembershipTelephone {
  id: number;
  name?: string;
  number?: string;
}

export interface MembershipNote {
  id: number;
  text: string;
  is_private: boolean;
  version: number;
}

/** A member's two notes, as the list of all notes gives them. */
export interface MembershipNotesRow {
  id: number;
  player_name: string | null;
  avatar_file_path?: string | null;
  public_note?: string | null;
  public_note_id?: number | null;
  public_note_version?: number | null;
  private_note?: string | null;
  private_note_id?: number | null;
  private_note_version?: number | null;
}

/** What a team calls the position of someone without a particular one. */
export const ANY_POSITION = 'Any Position';
