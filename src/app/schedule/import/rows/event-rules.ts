/*
 * Checks a converted event and gives the text of the first broken rule, so the order of the tests
 * decides what the person reads. A league's event must pass the general rules before its own are
 * tried.
 */
import { ImportedEvent } from '../../../team/events/event-repository';

/** An event of a league's schedule; its teams are names. */
export interface LeagueEvent<Time = Date> extends ImportedEvent<Time> {
  division?: string;
  team_one?: string;
  team_two?: string;
  team_three?: string;
  type?: string;
}

/** The first rule that the event breaks; nothing when it is valid. */
export function getInvalidEventReason(event: ImportedEvent): string | undefined {
  const { title, event_location: place, start_time, end_time } = event;
  if (!title) return 'Event must have a title.';
  if (!place.address) return 'Event must have a location address.';
  if (!place.name) return 'Event must have a location name.';
  // Tests for numbers because 0 is a real coordinate. An empty timezone fails as well.
  if (!isNumber(place.lat) || !isNumber(place.lng) || !place.timezone) return 'Event must have a valid location.';
  // Both times must be checked before they are compared: a comparison with an invalid date is
  // false, so it would pass the rule below.
  if (!isTime(start_time)) return 'Invalid start time.';
  if (!isTime(end_time)) return 'Invalid end time.';
  // Equal times break the rule too.
  if (start_time >= end_time) return 'Event start time must be before the end time.';
  return undefined;
}

export function getInvalidLeagueEventReason(event: LeagueEvent): string | undefined {
  const reason = getInvalidEventReason(event);
  if (reason) return reason;
  if (!event.team_one && !event.team_two && !event.team_three) return 'A league event must include atleast one team.';
  return event.division ? undefined : 'A league event must have a division';
}

const isNumber = (value: unknown): boolean => typeof value === 'number' && !Number.isNaN(value);
const isTime = (value: unknown): boolean => value instanceof Date && !Number.isNaN(+value);
