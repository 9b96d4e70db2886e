/*
 * Makes open teams that a search can find. `addOpenTeams` adds 36 of them in eight cities under
 * one new manager, and `addManyOpenTeams` adds any number under the club's first person. Both
 * leave the work to `addOpenTeam`, which derives name, sport, profile and place from the town and
 * an index. Nothing is random, so the same input gives the same names, sports and places.
 */
import { Club, Person } from '../club';
import { freeKey } from '../free-key';
import { accountFor } from '../identity/new-person';
import { member } from '../roster/new-member';
import { teamFile } from '../team/new-team';

const ontario = { province: 'Ontario', time_zone: 'America/Toronto' };
/**
 * `teams` is how many teams the town gets. Above nine, names would repeat within the town.
 */
const towns = [
  { city: 'Toronto', ...ontario, lat: 43.7, lng: -79.42, teams: 9 },
  { city: 'Mississauga', ...ontario, lat: 43.58, lng: -79.66, teams: 3 },
  { city: 'Hamilton', ...ontario, lat: 43.25, lng: -79.85, teams: 4 },
  { city: 'Kingston', ...ontario, lat: 44.23, lng: -76.48, teams: 2 },
  { city: 'Ottawa', ...ontario, lat: 45.41, lng: -75.7, teams: 5 },
  { city: 'Montréal', province: 'Quebec', time_zone: 'America/Toronto', lat: 45.51, lng: -73.59, teams: 5 },
  { city: 'Halifax', province: 'Nova Scotia', time_zone: 'America/Halifax', lat: 44.65, lng: -63.58, teams: 3 },
  {
    city: 'Vancouver',
    province: 'British Columbia',
    time_zone: 'America/Vancouver',
    lat: 49.25,
    lng: -123.12,
    teams: 5,
  },
];

/**
 * Runs parallel to `sports`, with nine entries each, so that a name suits its sport: index 7 gives
 * "Stones" and curling. Keep the order and the length of both the same.
 */
const names = ['Nighthawks', 'Rovers', 'Lynx', 'Spikers', 'Flatballers', 'Old Boots', 'Hawks', 'Stones', 'Sluggers'];
const sports = [
  {
    activity: 'Ice Hockey',
    positions: ['Goalie', 'Defence', 'Forward'],
    description: 'Late ice, good company. We are short of a goalie.',
  },
  {
    activity: 'Football ( Soccer )',
    positions: ['Keeper', 'Defender', 'Midfielder', 'Forward'],
    description: 'Seven a side on Sunday mornings.',
  },
  { activity: 'Ice Hockey', positions: ['Goalie', 'Skater'], description: '' },
  {
    activity: 'Volleyball',
    positions: ['Setter', 'Hitter', 'Libero'],
    description: 'Indoors in winter, on sand in summer.',
  },
  { activity: 'Ultimate', positions: ['Handler', 'Cutter'], description: 'Bring a light and a dark shirt.' },
  { activity: 'Football ( Soccer )', positions: ['Keeper', 'Outfield'], description: 'Over forty, and still running.' },
  { activity: 'Basketball', positions: ['Guard', 'Forward', 'Centre'], description: '' },
  { activity: 'Curling', positions: ['Lead', 'Second', 'Third'], description: 'We lend brooms and sliders.' },
  { activity: 'Softball', positions: ['Pitcher', 'Infield', 'Outfield'], description: 'Slow pitch, May to September.' },
];
/**
 * Four entries here and five in `abilities`, so a pair comes back only after 20 teams. Index 7
 * gives "Co-ed" and "Recreational".
 */
const genders = ["Men's", 'Co-ed', "Women's", 'Co-ed'];
const abilities = ['Competitive', 'Recreational', 'Recreational', 'any', 'Competitive'];

/** Teams to be found in several cities. Robin manages them all, and so gets their applications. */
export function addOpenTeams(club: Club): void {
  // Made once and shared by all the teams, so that one account manages every one of them.
  const robin = accountFor(club.nextId(), 'Robin Tremblay', 'robin@example.com');
  club.people.push(robin);
  for (const town of towns) {
    for (let index = 0; index < town.teams; index++) addOpenTeam(club, robin, town, index);
  }
}

/** Adds so many teams in Toronto, for measuring. */
export function addManyOpenTeams(club: Club, count: number): void {
  // The index in the city keeps the names apart after the nine endings have been used up: index 9
  // gives "Ward 9 Nighthawks". All lie around the first town's centre.
  for (let index = 0; index < count; index++)
    addOpenTeam(club, club.people[0], { ...towns[0], city: `Ward ${index}` }, index);
}

function addOpenTeam(club: Club, manager: Person, town: (typeof towns)[number], index: number): void {
  // Takes out what doesn't belong to the team's own record: the coordinates go into the profile,
  // and `teams` is only a count.
  const { lat, lng, teams, ...place } = town;
  const { activity, positions, description } = sports[index % sports.length];
  const name = `${place.city} ${names[index % names.length]}`;
  // `replace` with a string changes the first é only, which is enough for Montréal, the one town
  // here that has an accent.
  const token = freeKey(name.replace('é', 'e'), 'team', []);
  const file = teamFile(club, { ...place, id: club.nextId(), token, name, activity, country: 'Canada', is_open: true });
  // The search reads the place from this profile and passes over teams without one. Sine and
  // cosine keep the shift within 0.04 degrees of latitude and 0.06 of longitude: index 0 in
  // Toronto lands at 43.7 and -79.36.
  file.profile = {
    id: club.nextId(),
    version: 1,
    team_name: name,
    activity,
    description,
    age_group: 'Adult',
    gender: genders[index % genders.length],
    ability: abilities[index % abilities.length],
    // Scattered around the town's centre.
    lat: lat + Math.sin(index * 2) * 0.04,
    lng: lng + Math.cos(index * 3) * 0.06,
  };
  // Added to whatever positions the new file already has, each with its own id.
  file.positions.push(
    ...positions.map((position) => ({
      id: club.nextId(),
      name: position,
      min_players: null,
      max_players: null,
      is_default: false,
    })),
  );
  file.members.push(member(club.nextId(), manager, { type: 'Managership' }));
  club.teams.push(file);
}
