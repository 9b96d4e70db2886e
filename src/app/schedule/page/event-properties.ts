/*
 * Turns an event and its team into the flat properties that are recorded with analytics. Both sets
 * spread the same `common` part and write days and times in the event's zone, not that of the
 * browser.
 */
import { Properties } from '../../core/analytics/analytics';
import { Instant, formatInZone } from '../../core/dates/dates';
import { TeamEvent } from '../../team/events/event';
import { eventZone } from '../../team/events/event-dates';
import { Team } from '../../team/team';

/** What analytics are told of an event by its page and its roster. */
export function eventProperties(event: TeamEvent, team: Team): Properties {
  // The address and the name come from the nested `event_location`, which may be absent. Because
  // of `||`, an empty string also becomes 'N/A'.
  return {
    ...common(event, team),
    'event address': event.event_location?.address || 'N/A',
    'event location': event.event_location?.name || 'N/A',
    'event start time': formatInZone(event.start_time, eventZone(event, team), 'M/d/yyyy h:mm a z'),
  };
}

/** The same for the report, the notifications, the message and the print. */
export function eventPropertiesV2(event: TeamEvent, team: Team, day: Instant = event.date || Date.now()): Properties {
  const zone = eventZone(event, team);
  // Day and time are separate here: 2018-03-08T00:30Z in EST gives '3/7/2018' and '7:30 PM EST'.
  return {
    v2: true,
    ...common(event, team),
    'event address': event.address || 'N/A',
    'event location': event.location || 'N/A',
    'event start date': formatInZone(day, zone, 'M/d/yyyy'),
    'event start time': formatInZone(event.start_time, zone, 'h:mm a z'),
  };
}

function common(event: TeamEvent, team: Team): Properties {
  // `is_open` has no fallback, so a closed event is told as false and not as 'N/A'.
  return {
    'team token': team.token,
    'event id': event.id,
    'event name': event.title,
    'rsvp open': event.is_open,
    'event description': event.description || 'N/A',
  };
}
