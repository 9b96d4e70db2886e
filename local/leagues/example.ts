/*
 * Fills the club with two example leagues. Rows of a sample season pass through the same functions
 * as an imported CSV file and become league events, which addSchedule puts into the first league.
 */
import { withUtcTexts } from '../../src/app/leagues/schedules/utc-texts';
import { addressOf, textsOf } from '../../src/app/schedule/import/csv/csv-columns';
import type { CsvScheduleRow } from '../../src/app/schedule/import/csv/csv-schedule-file';
import { getLeagueEventFromRawData } from '../../src/app/schedule/import/rows/schedule-row';
import { Club, Person } from '../club';
import { accountFor } from '../identity/new-person';
import { venues } from '../places/venues';
import { dayAfter, season } from '../schedule/import/sample-season';
import { LeagueFile } from './leagues';
import { addSchedule } from './schedules';

/** Morgan and Dana administer a league with two schedules. Dana has another, which has published none. */
export function addLeagues(club: Club): void {
  // The first person must already be there, so the example people have to be added before the
  // leagues.
  const [morgan] = club.people;
  const dana = accountFor(club.nextId(), 'Dana Whitfield', 'dana@example.com');
  // The entry has an id of its own; `user_id` is what points to the person.
  const admin = ({ id, name }: Person, created_at: string) => ({
    id: club.nextId(),
    user_id: id,
    user_name: name,
    created_at,
  });
  const lakeshore: LeagueFile = {
    league: { id: 1, token: 'lakeshore-league', name: 'Lakeshore Recreational Hockey League' },
    place: { country: 'Canada', state: 'Ontario', city: 'Toronto' },
    admins: [admin(dana, '2024-09-03T16:00:00Z'), admin(morgan, '2025-03-05T16:00:00Z')],
    schedules: [],
  };
  // addSchedule returns the stored schedule, so its creation time can be overwritten here with one
  // relative to today.
  addSchedule(lakeshore, 'Regular Season', season().map(eventOf)).created_at = daysAgo(23);
  addSchedule(lakeshore, 'Spring Cup', season(3, 64).map(eventOf)).created_at = daysAgo(4);
  club.people.push(dana);
  club.leagues.push(lakeshore, {
    league: { id: 2, token: 'coastal-league', name: 'Coastal Youth Soccer League' },
    place: { country: 'Canada', state: 'British Columbia', city: 'Vancouver' },
    admins: [admin(dana, '2025-06-12T16:00:00Z')],
    schedules: [],
  });
}

/**
 * The minus sign turns dayAfter backwards: `daysAgo(4)` asks for `dayAfter(-4)` and adds 16:00
 * UTC.
 */
const daysAgo = (days: number) => `${dayAfter(-days)}T16:00:00Z`;

function eventOf(row: CsvScheduleRow) {
  // The venue is found by an exact match of its address. A row without a match is still converted,
  // with an empty place.
  const place = Object.values(venues).find(({ address }) => address === addressOf(row));
  return withUtcTexts(getLeagueEventFromRawData(textsOf(row), place ?? {}));
}
