/** The signed-in person's record. Other fields that the service adds are sent back with each save. */
export interface User {
  id?: number;
  name?: string;
  email?: string;
  telephone?: string;
  has_verified_telephone?: boolean;
  gender?: string;
  /** MM/DD/YYYY */
  dob_string?: string;
  avatar_file_path?: string;
  status: number;
  is_activated?: boolean;
  activated_at?: string | null;
  created_at?: string;
  is_facebook_connected?: boolean;
  has_accepted_user_agreement?: boolean;
  user_notification_settings?: NotificationSettings;
  /** If the service sends this after a save, the client opens it. */
  vade_link_redirect?: string;
  /** The person has no account yet. */
  isInitialSignup?: boolean;
}

export interface NotificationSettings {
  should_receive_email: boolean;
  should_receive_marketing: boolean;
  should_receive_push: boolean;
  should_receive_sms: boolean;
}

export interface EmergencyContact {
  id: number;
  name?: string;
  telephone?: string;
  relationship?: string;
}

export const UserStatuses = { OK: 1, NEW: 2, BOUNCING: 3 } as const;

export const UserGenders = { FEMALE: 'Female', MALE: 'Male', NON_BINARY: 'Non-binary' } as const;

/** The record that is used while nobody is signed in. */
export const visitor: User = { isInitialSignup: true, status: UserStatuses.NEW };
