import { Instant, formatInZone } from '../../core/dates/dates';
import { LeagueEvent } from './rows/event-rules';

/** From a spreadsheet or from the service, which may leave anything out. */
export type ShownEvent = Partial<LeagueEvent<Instant>>;

export interface EventColumn {
  title: string;
  text(event: ShownEvent): string | undefined;
  /** What it is sorted by, where that isn't its text. */
  order?(event: ShownEvent): number;
}

const timeColumn = (title: string, field: 'start_time' | 'end_time'): EventColumn => ({
  title,
  text: (event) => formatInZone(event[field], event.event_location?.timezone, "MMM do, yyyy '@' h:mm a z"),
  order: (event) => +new Date(event[field] ?? NaN),
});

export const titleColumn: EventColumn = { title: 'Title', text: ({ title }) => title };

export const placeAndTimeColumns: EventColumn[] = [
  { title: 'Location Name', text: ({ event_location }) => event_location?.name },
  { title: 'Location Address', text: ({ event_location }) => event_location?.address },
  timeColumn('Start Time', 'start_time'),
  timeColumn('End Time', 'end_time'),
];
