/*
 * Appends four people to the club's list, built by accountFor, so that they share its password and
 * differ in the fields given here.
 */
import { Club } from '../club';
import { accountFor } from './new-person';

/** The people to sign in as. */
export function addPeople({ people }: Club): void {
  // Morgan goes first: addLeagues takes the first entry of club.people as a league's
  // administrator.
  people.push(
    accountFor(1, 'Morgan Reyes', 'morgan@example.com', {
      telephone: '416 555 0101',
      gender: 'Female',
      dob_string: '04/12/1986',
    }),
    accountFor(2, 'Sam Okafor', 'sam@example.com', {
      telephone: '416 555 0102',
      gender: 'Male',
      dob_string: '11/30/1991',
      emergency_contacts: [{ id: 21, name: 'Ada Okafor', telephone: '416 555 0172', relationship: 'Wife' }],
    }),
    accountFor(3, 'Priya Raman', 'priya@example.com', { is_activated: false, activated_at: null }),
    // On no team yet.
    accountFor(8, 'Wren Adeyemi', 'wren@example.com'),
  );
}
