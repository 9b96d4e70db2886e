/*
 * Fills a club's administration data with examples for spam review, mass mailer and sample page,
 * by adding to the lists and the map that the club already has.
 */
import { Club } from '../club';

export function addAdministration(club: Club): void {
  // The second team holds markup and a template expression: a page that took them for more than
  // text would show bold words or 49.
  club.suspects.teams.push(
    {
      id: 1,
      name: 'Cheap Watches FC',
      description: 'Best prices!!! Visit watches.example.com',
      owner: 'deals@example.com',
    },
    {
      id: 2,
      name: '</script><b>WIN BIG</b>',
      description: '<img src=x onerror="alert(1)"> {{ 7 * 7 }} free spins every day',
      owner: 'winner-of-the-week-every-single-week@example.com',
    },
    { id: 3, name: 'Tuesday Night Dodgeball', description: null, owner: 'noor@example.com' },
  );
  club.suspects.events.push(
    { id: 1, title: 'Claim your prize today', team: 'Cheap Watches FC', invited: 4800 },
    { id: 2, title: 'Season opener', team: 'Tuesday Night Dodgeball', invited: 64 },
  );
  club.teamSources.push(
    { id: 1, name: 'Harbourfront Hockey League', teams: ['harbour-herons'] },
    { id: 2, name: 'Riverside Soccer Association', teams: ['riverside-united'] },
  );
  club.mailings.push({ subject: 'Practice plans are here', count: 12, created: 'Mar 3, 2025, 9:30 AM' });
  club.switchedOn.set('subscription', ['reminders']);
}
