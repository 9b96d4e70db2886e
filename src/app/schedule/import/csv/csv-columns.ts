/*
 * Names the columns of a schedule spreadsheet and reads a row's cells by those names, so that the
 * rest of the import needn't know the header texts.
 */
import { LeagueScheduleRow } from '../rows/schedule-row';
import { CsvScheduleRow } from './csv-schedule-file';

/**
 * Looked up letter for letter: a header with "Start date" doesn't supply "Start Date".
 */
export const CSVHeaderProperties = {
  DIVISION: 'Division',
  END_DATE: 'End Date',
  END_TIME: 'End Time',
  LOCATION_ADDRESS: 'Location Address',
  LOCATION_NAME: 'Location Name',
  START_DATE: 'Start Date',
  START_TIME: 'Start Time',
  TEAM_ONE: 'Team 1',
  TEAM_TWO: 'Team 2',
  TEAM_THREE: 'Team 3',
  TITLE: 'Title',
  TYPE: 'Type',
} as const;

const { TITLE, START_DATE, START_TIME, END_DATE, END_TIME, LOCATION_NAME, LOCATION_ADDRESS } = CSVHeaderProperties;
const { DIVISION, TEAM_ONE, TEAM_TWO, TEAM_THREE, TYPE } = CSVHeaderProperties;

/** In the order of the templates; a file may have them in any. */
export const teamColumns = [TITLE, START_DATE, START_TIME, END_DATE, END_TIME, LOCATION_NAME, LOCATION_ADDRESS];
export const leagueColumns = [...teamColumns, DIVISION, TEAM_ONE, TEAM_TWO, TEAM_THREE, TYPE];

/**
 * False for a row whose only filled cells lie in other columns, such as "error". An empty cell
 * counts as missing.
 */
export const hasAtleastOneEventProperty = (row: CsvScheduleRow): boolean => teamColumns.some((name) => row.get(name));

export const hasAtleastOneLeagueEventProperty = (row: CsvScheduleRow): boolean =>
  leagueColumns.some((name) => row.get(name));

/**
 * A missing column gives the same empty text as an empty cell.
 */
export const addressOf = (row: CsvScheduleRow): string => row.get(LOCATION_ADDRESS) ?? '';

/**
 * A field is undefined when the file lacks its column. The address is left out here and is read
 * through addressOf.
 */
export const textsOf = (row: CsvScheduleRow): LeagueScheduleRow => ({
  title: row.get(TITLE),
  locationName: row.get(LOCATION_NAME),
  startDate: row.get(START_DATE),
  startTime: row.get(START_TIME),
  endDate: row.get(END_DATE),
  endTime: row.get(END_TIME),
  division: row.get(DIVISION),
  teamOne: row.get(TEAM_ONE),
  teamTwo: row.get(TEAM_TWO),
  teamThree: row.get(TEAM_THREE),
  type: row.get(TYPE),
});
