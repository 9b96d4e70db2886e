/*
 * Serves two spreadsheets and a calendar as sample downloads. The rows come from `season`, and the
 * team's file is the league's list cut down to one team. All dates go through `dayAfter`, so the
 * three files count from the same moment.
 */
import { leagueColumns, teamColumns } from '../../../src/app/schedule/import/csv/csv-columns';
import type { CsvScheduleRow } from '../../../src/app/schedule/import/csv/csv-schedule-file';
import { venues } from '../../places/venues';
import { Service } from '../../service';
import { dayAfter, gamesOf, season } from './sample-season';

/** Files to try the imports with. Their events lie ahead of the day on which the service was started. */
export function sampleRoutes({ app }: Service): void {
  // Takes a function, so the content is built anew for each request.
  const give = (name: string, type: string, content: () => string) =>
    app.get(`/local/samples/${name}`, (_, reply) => reply.type(`${type}; charset=utf-8`).send(content()));
  give('team-schedule.csv', 'text/csv', () => csvOf(teamColumns, gamesOf('Harbour Herons', season())));
  give('league-schedule.csv', 'text/csv', () => csvOf(leagueColumns, season()));
  give('season.ics', 'text/calendar', calendar);
}

export function csvOf(columns: string[], rows: CsvScheduleRow[]): string {
  // Quotes a cell only where needed and doubles the quotes inside: 5" puck, black becomes "5""
  // puck, black". A missing cell is left empty.
  const quoted = (cell = '') => (/[",\n]/.test(cell) ? `"${cell.replaceAll('"', '""')}"` : cell);
  const lines = rows.map((row) => columns.map((column) => quoted(row.get(column))).join(','));
  return [columns.join(','), ...lines, ''].join('\r\n');
}

/** A series with a week off, a game in another zone, a whole day, and something that is over. */
function calendar(): string {
  const day = (days: number) => dayAfter(days).replaceAll('-', '');
  // The series falls on days 7, 14, 21 and 28, and EXDATE takes out day 21. It must name the exact
  // start time to match. DTEND of a whole day is exclusive, so days 17 to 18 make one day.
  const events = [
    [
      'SUMMARY:Power skating',
      'DESCRIPTION:Full gear\\, no pucks.',
      `DTSTART;TZID=America/Toronto:${day(7)}T193000`,
      `DTEND;TZID=America/Toronto:${day(7)}T203000`,
      'RRULE:FREQ=WEEKLY;COUNT=4',
      `EXDATE;TZID=America/Toronto:${day(21)}T193000`,
      locationOf(venues.dufferinArena),
    ],
    [
      'SUMMARY:Maritime Cup opener',
      `DTSTART;TZID=/lakeshore.example.com/America/Halifax:${day(10)}T200000`,
      `DTEND;TZID=/lakeshore.example.com/America/Halifax:${day(10)}T213000`,
      locationOf(venues.halifaxForum),
    ],
    ['SUMMARY:Club open day', `DTSTART;VALUE=DATE:${day(17)}`, `DTEND;VALUE=DATE:${day(18)}`],
    ['SUMMARY:Tryouts', `DTSTART:${day(-30)}T230000Z`, `DTEND:${day(-30)}T235000Z`],
  ];
  const stamp = `DTSTAMP:${day(0)}T000000Z`;
  const lines = events.flatMap((event, index) => [
    'BEGIN:VEVENT',
    `UID:sample-${index}`,
    stamp,
    ...event,
    'END:VEVENT',
  ]);
  return ['BEGIN:VCALENDAR', 'VERSION:2.0', 'PRODID:-//Lakeshore//Season//EN', ...lines, 'END:VCALENDAR', ''].join(
    '\r\n',
  );
}

/**
 * Writes a backslash and an "n", the calendar format's escape for a line break, at which the
 * import splits name from address. Commas in the address need a backslash too.
 */
const locationOf = ({ name = '', address = '' }) => `LOCATION:${name}\\n${address.replaceAll(',', '\\,')}`;
