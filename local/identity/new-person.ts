/*
 * Builds person records in two steps: accountFor fills in a complete, activated account, and
 * newPerson turns that into an unfinished one and adds it to the club.
 */
import { Club, Person } from '../club';

/** A person with an account and the example club's password. */
export function accountFor(id: number, name: string, email: string, more: Partial<Person> = {}): Person {
  // The spread of `more` comes last, so that its fields win over these defaults: `is_activated:
  // false` replaces the true above it.
  return {
    id,
    name,
    email,
    password: 'teamspirit',
    status: 1,
    telephone: '',
    gender: '',
    dob_string: '',
    avatar_file_path: '',
    is_activated: true,
    activated_at: '2024-08-20T15:04:00Z',
    created_at: '2024-08-20T15:00:00Z',
    has_accepted_user_agreement: true,
    has_verified_telephone: false,
    is_facebook_connected: false,
    user_notification_settings: {
      should_receive_email: true,
      should_receive_marketing: false,
      should_receive_push: true,
      should_receive_sms: false,
    },
    emergency_contacts: [],
    subscriptions: [],
    ...more,
  };
}

/** A person without a password, who must still complete their account. */
export function newPerson(club: Club, name: string, email: string): Person {
  const added = accountFor(club.nextId(), name, email, {
    password: null,
    status: 2,
    is_activated: false,
    activated_at: null,
    created_at: new Date().toISOString(),
    has_accepted_user_agreement: false,
  });
  // The stored object itself is returned, so what a caller changes on it afterwards changes the
  // club's person.
  club.people.push(added);
  return added;
}
