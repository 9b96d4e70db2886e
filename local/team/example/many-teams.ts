import { Club } from '../../club';
import { accountFor } from '../../identity/new-person';
import { member } from '../../roster/new-member';
import { teamFile } from '../new-team';

const names = [
  'Northern Lights Old-Timers Hockey Club of Greater Thunder Bay',
  'Ravens',
  'Saint Bartholomew’s Parish Friday Night Floorball Association, Second Division',
  'Llanfairpwllgwyngyllgogerychwyrndrobwllllantysiliogogogoch Rovers',
  'Lakeside Curling',
  'U-9 Comets',
  'U-11 Comets',
  'U-13 Comets (Travelling Team)',
  'Wednesday Lunch Basketball',
  'The Association of Retired Firefighters’ Slow-Pitch Softball League All-Stars',
  'Beach Volleyball',
  'Paddlers',
];

/** Someone with twelve teams, some of them with names that no menu has room for. */
export function addPersonWithManyTeams(club: Club): void {
  const alex = accountFor(9, 'Alexandria Featherstonehaugh-Castellanos', 'alex@example.com');
  club.people.push(alex);
  names.forEach((name, index) => {
    // The ids include 43: the page at /vivev shows the chat of that team.
    const id = 40 + index;
    const team = {
      id,
      token: `team-${900 + index}`,
      name,
      city: 'Thunder Bay',
      country: 'Canada',
      time_zone: 'America/Toronto',
    };
    const members = [member(9000 + index * 10, alex, { type: index % 5 === 0 ? 'Managership' : 'Playership' })];
    club.teams.push(teamFile(club, { ...team, activity: 'Ice Hockey' }, { members }));
  });
}
