import { Club } from '../club';
import { newPerson } from '../identity/new-person';

/** Someone who would like to join. */
export function addApplication(club: Club): void {
  const [herons] = club.teams;
  const newcomer = newPerson(club, 'Jules Okafor', 'jules@example.com');
  herons.applications.push({
    id: club.nextId(),
    name: newcomer.name,
    state: 0,
    status: 1,
    user: { id: newcomer.id, email: newcomer.email },
    positions: [{ name: 'Left Wing', priority: 0 }],
  });
}
