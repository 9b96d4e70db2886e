import { DAY } from '../../../src/app/core/dates/durations';
import { CSVHeaderProperties as Header } from '../../../src/app/schedule/import/csv/csv-columns';
import type { CsvScheduleRow } from '../../../src/app/schedule/import/csv/csv-schedule-file';
import { venues } from '../../places/venues';

const divisions = [
  {
    name: 'Harbour',
    rink: venues.harbourRink,
    teams: ['Harbour Herons', 'Island Ferries', 'Don Valley Foxes', 'Beaches Breakers'],
  },
  {
    name: 'Uptown',
    rink: venues.dufferinArena,
    teams: ['Junction Jets', 'Annex Owls', 'Leaside Lynx', 'Humber Otters'],
  },
];
/** The teams that meet in each round, by their places in the division. */
const rounds = [
  [
    [0, 1],
    [2, 3],
  ],
  [
    [2, 0],
    [3, 1],
  ],
  [
    [0, 3],
    [1, 2],
  ],
];
const slots = [
  ['7:30 pm', '8:45 pm'],
  ['9:00 pm', '10:15 pm'],
];

/** All days count from this moment, so that files, leagues and journeys still agree after midnight. */
const start = Date.now();

/** "2027-01-05" */
export const dayAfter = (days: number): string => new Date(start + days * DAY).toISOString().slice(0, 10);

/** A league's games as the rows of a spreadsheet: a round a week, the first so many days after the start. */
export function season(weeks = 6, firstDay = 8): CsvScheduleRow[] {
  return Array.from({ length: weeks }, (_, week) =>
    divisions.flatMap((division) => roundOf(division, week, dayAfter(firstDay + week * 7))),
  ).flat();
}

export const gamesOf = (team: string, rows: CsvScheduleRow[]): CsvScheduleRow[] =>
  rows.filter((row) => row.get(Header.TEAM_ONE) === team || row.get(Header.TEAM_TWO) === team);

function roundOf({ name, rink, teams }: (typeof divisions)[number], week: number, day: string): CsvScheduleRow[] {
  return rounds[week % rounds.length].map((pair, slot) => {
    const [home, away] = (week < rounds.length ? pair : [...pair].reverse()).map((place) => teams[place]);
    return new Map([
      [Header.TITLE, `${home} vs. ${away}`],
      [Header.START_DATE, day],
      [Header.START_TIME, slots[slot][0]],
      [Header.END_DATE, day],
      [Header.END_TIME, slots[slot][1]],
      [Header.LOCATION_NAME, rink.name ?? ''],
      [Header.LOCATION_ADDRESS, rink.address ?? ''],
      [Header.DIVISION, name],
      [Header.TEAM_ONE, home],
      [Header.TEAM_TWO, away],
      [Header.TYPE, 'Game'],
    ]);
  });
}
