/**
 * Describes the records that are exchanged about a team's members: a membership, the accounts that
 * share it, and its telephones, emergency contacts and notes.
 */
export type MembershipType = 'Playership' | 'Managership';

/** A person's place on a team. A list that the service left out stays absent. */
export interface Membership {
  id: number;
  type: MembershipType;
  status: number;
  status_string?: string;
  is_manager: boolean;
  canResign?: boolean;
  has_unverified_user?: boolean;
  is_new_user?: boolean;
  player_name: string;
  player_jersey_number?: string;
  primary_position?: string;
  secondary_position?: string;
  rating?: number | null;
  /** MM/DD/YYYY */
  dob_string?: string | null;
  avatar_file_path?: string | null;
  /**
   * Moves on with a picture change too: the repository's avatar calls give back a new number.
   */
  version: number;
  users?: MembershipUser[];
  telephones?: MembershipTelephone[];
  emergency_contacts?: EmergencyContact[];
  public_note?: MembershipNote | null;
  /**
   * Titled "Manager Note" on screen.
   */
  private_note?: MembershipNote | null;
}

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
  emergency_contacts?: EmergencyContact[];
}

export interface MembershipTelephone {
  id?: number;
  name?: string;
  number?: string;
}

export interface EmergencyContact {
  id?: number;
  name?: string;
  telephone?: string;
  relationship?: string;
}

export interface MembershipNote {
  /**
   * Absent until the note is stored. The saving of notes goes by this: without an id it creates a
   * first note, with one it changes that note.
   */
  id?: number;
  text: string;
  is_private: boolean;
  version?: number;
}
