import type { Club } from '../../club';
import { drillOf, planOf } from '../catalogue';

/** The hockey team's practices have something to play; its games have nothing yet. */
export function addAttachments(club: Club): void {
  const [herons] = club.teams;
  for (const { id } of herons.events.filter(({ title }) => title === 'Tuesday practice')) {
    herons.eventDrills.set(id, [drillOf(club, 'give-go'), drillOf(club, 'passing-lanes')]);
    herons.eventPlans.set(id, [planOf(club, 'atom-1')]);
  }
}
