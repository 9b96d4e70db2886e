/*
 * Joins the import and sample routes into one area and adds the list of left-out feed events to
 * each team's file.
 */
import type { WebCalImportEvent } from '../../../src/app/schedule/import/calendar/web-cal-import-event';
import { Area } from '../../area';
import { calendarImportRoutes } from './calendar-import';
import { sampleRoutes } from './samples';

declare module '../../club' {
  interface TeamFile {
    /** The events of feeds that a manager left out of an import. */
    removedFeedEvents: WebCalImportEvent[];
  }
}

/**
 * `teamData` makes a new array on every call, so that teams do not share one list.
 */
export const importArea: Area = {
  teamData: () => ({ removedFeedEvents: [] }),
  routes: [calendarImportRoutes, sampleRoutes],
  links: {
    '/local/samples/season.ics': 'A calendar to import, as a file or by this address as a feed',
    '/local/samples/team-schedule.csv': "A team's schedule to import",
    '/local/samples/league-schedule.csv': "A league's schedule to upload",
  },
};
