/*
 * Makes the example accounts, starting from a complete, activated one and replacing what differs
 * for a person. Other example code picks people by their position, so their order matters.
 */
import type { NotificationSettings } from '../../src/app/identity/user';
import { Person } from '../club';

/**
 * People without settings of their own share this one object, so a change made in place would
 * reach them all.
 */
const everything: NotificationSettings = {
  should_receive_email: true,
  should_receive_marketing: false,
  should_receive_push: true,
  should_receive_sms: false,
};

export function person(id: number, name: string, email: string, more: Partial<Person> = {}): Person {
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
    user_notification_settings: everything,
    ...more,
  };
}

/**
 * A function, so that each call makes new records. Priya is the one whose account is not activated
 * yet.
 */
export const examplePeople = (): Person[] => [
  person(1, 'Morgan Reyes', 'morgan@example.com', {
    telephone: '416 555 0101',
    gender: 'Female',
    dob_string: '04/12/1986',
  }),
  person(2, 'Sam Okafor', 'sam@example.com', { telephone: '416 555 0102', gender: 'Male', dob_string: '11/30/1991' }),
  person(3, 'Priya Raman', 'priya@example.com', { is_activated: false, activated_at: null }),
];
