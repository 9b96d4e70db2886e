import { EventLocation } from '../../../team/events/event';
import { ImportedEvent } from '../../../team/events/event-repository';
import { LeagueEvent, getInvalidEventReason, getInvalidLeagueEventReason } from './event-rules';
import { isValidEventDateString, isValidEventTimeString, readDateTime } from './row-times';

/** The texts of a spreadsheet's row; the place's address has been looked up already. */
export interface ScheduleRow {
  title?: string;
  locationName?: string;
  startDate?: string;
  startTime?: string;
  endDate?: string;
  endTime?: string;
}

export interface LeagueScheduleRow extends ScheduleRow {
  division?: string;
  teamOne?: string;
  teamTwo?: string;
  teamThree?: string;
  type?: string;
}

/** Why a row can't be imported. */
export interface RowFailure {
  error: string;
  /** The look-up of its place failed. The next one may work. */
  canRetry?: true;
}

export const rowFailure = (error: string): RowFailure => ({ error });

/** Throws a `RowFailure` with the first fault of the row. */
export function getEventFromRawData(row: ScheduleRow, place: EventLocation): ImportedEvent {
  const fault = faultyTime(row);
  if (fault) throw rowFailure(fault);

  const zone = place.timezone ?? '';
  const event: ImportedEvent = {
    title: row.title ?? '',
    start_time: readDateTime(row.startDate, row.startTime, zone),
    end_time: readDateTime(row.endDate, row.endTime, zone),
    event_location: { ...place, name: row.locationName },
  };
  const reason = getInvalidEventReason(event);
  if (reason) throw rowFailure(reason);
  return event;
}

/** Throws a `RowFailure` with the first fault of the row. */
export function getLeagueEventFromRawData(row: LeagueScheduleRow, place: EventLocation): LeagueEvent {
  const event: LeagueEvent = {
    ...getEventFromRawData(row, place),
    division: row.division,
    team_one: row.teamOne,
    team_two: row.teamTwo,
    team_three: row.teamThree,
    type: row.type,
  };
  const reason = getInvalidLeagueEventReason(event);
  if (reason) throw rowFailure(reason);
  return event;
}

function faultyTime({ startDate, startTime, endDate, endTime }: ScheduleRow): string | undefined {
  const dates = 'please use "YYYY/MM/DD" or "YYYY-MM-DD"';
  const times = 'please use "h:mm a"';
  if (!isValidEventDateString(endDate)) return `Invalid end date format, ${dates}`;
  if (!isValidEventTimeString(endTime)) return `Invalid end time format, ${times}`;
  if (!isValidEventDateString(startDate)) return `Invalid start date format, ${dates}`;
  if (!isValidEventTimeString(startTime)) return `Invalid start time format, ${times}`;
  return undefined;
}
