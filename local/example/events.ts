/*
 * Gives each team a new, empty list of events.
 */
import { Club } from '../club';

export function addEvents(club: Club): void {
  for (const file of club.teams) file.events = [];
}
