/*
 * Finds an event by the id in a request's path, and keeps what gathers around it in a map under
 * that id.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import type {
  EventActivity,
  EventComment,
  EventScore,
  EventStar,
  EventSummary,
} from '../../src/app/team/events/event-details';
import type { TeamFile } from '../club';
import { refuse } from '../refusal';
import type { TeamCall } from '../service';

/** What the service holds of one event beside its record. */
export interface EventFile {
  comments: EventComment[];
  activity: EventActivity[];
  changes: EventActivity[];
  stars: EventStar[];
  score?: EventScore;
  summary?: EventSummary;
}

/**
 * Stores the empty file on first use, so that what callers push into it lasts.
 */
export function eventFile({ eventFiles }: TeamFile, { id }: TeamEvent): EventFile {
  const file = eventFiles.get(id) ?? { comments: [], activity: [], changes: [], stars: [] };
  eventFiles.set(id, file);
  return file;
}

/**
 * Text that is no number becomes NaN, which equals no id, and ends in the 404.
 */
export function eventOf({ events, params }: Pick<TeamCall, 'events' | 'params'>): TeamEvent {
  const event = events.find(({ id }) => id === Number(params['event']));
  if (!event) throw refuse(404, 'There is no such event.');
  return event;
}
