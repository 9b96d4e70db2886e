import { wireTime } from '../../../src/app/core/dates/dates';
import { HOUR, MINUTE } from '../../../src/app/core/dates/durations';
import { atWallClock, wallClock } from '../../../src/app/core/dates/wall-clock';
import type { EventLocation, TeamEvent } from '../../../src/app/team/events/event';
import { Club, TeamFile } from '../../club';
import { venues } from '../../places/venues';
import { create } from '../changes';

/** A season around today: what was played, what comes next, and practices that go on across the clock change. */
export function addEvents(club: Club): void {
  // Long enough to cross a clock change, whenever it starts.
  const season: Partial<TeamEvent> = { repeat: 'weekly', repeat_until: wireTime(saturday(36 * 7)) };
  const [herons, riverside] = club.teams as [TeamFile, TeamFile];
  const heronsGames: [number, string, EventLocation][] = [
    [-42, 'Harbour Herons vs. Junction Jets', venues.harbourRink],
    [-28, 'Lakeside Lynx vs. Harbour Herons', venues.eastGardens],
    [-14, 'Harbour Herons vs. Mill Street Muskrats', venues.harbourRink],
    [7, 'Harbour Herons vs. Lakeside Lynx', venues.harbourRink],
    [21, 'Citadel Cup: Harbour Herons vs. Fog City Foghorns', venues.halifaxForum],
    [35, 'Prairie Invitational: Harbour Herons vs. Northern Lights', venues.winnipegDome],
    [49, 'Junction Jets vs. Harbour Herons', venues.eastGardens],
  ];
  for (const [days, title, place] of heronsGames) {
    schedule(club, herons, title, place, saturday(days), '19:30', 90, {
      description: 'Dark jerseys. Be there 30 minutes early.',
    });
  }
  schedule(club, herons, 'Tuesday practice', venues.harbourRink, saturday(-11), '20:00', 60, season);
  schedule(club, herons, 'Team dinner and skate sharpening', venues.eastGardens, saturday(12), '18:00', 150);
  schedule(club, riverside, 'Saturday training', venues.riversidePark, saturday(-7), '10:00', 75, season);
  schedule(club, riverside, 'Riverside United vs. Harbourview Rovers', venues.riversidePark, saturday(8), '13:00', 90);
  // The service holds such events too: one without a place, and one in a zone that no device knows.
  schedule(club, riverside, 'Parents’ meeting', null, saturday(10), '19:00', 60);
  schedule(club, riverside, 'Friendly at Riverside Park', venues.riversidePark, saturday(15), '13:00', 90, {
    event_location: { ...venues.riversidePark, timezone: 'Pacific Standard Time' },
  });
}

/** For the person with twelve teams: something on most days of the coming weeks. */
export function addBusyWeeks(club: Club): void {
  const weekly: Partial<TeamEvent> = { repeat: 'weekly', repeat_until: wireTime(saturday(6 * 7)) };
  const plans: [string, string, number, string, number, Partial<TeamEvent>][] = [
    ['team-900', 'Old-timers’ shinny', -6, '21:00', 80, weekly],
    ['team-902', 'Friday night floorball', -1, '19:00', 90, weekly],
    ['team-905', 'U-9 skills and skating', -7, '08:30', 60, weekly],
    ['team-908', 'Lunchtime pickup game', -3, '12:00', 50, weekly],
    ['team-907', 'Lakehead Invitational weekend', 13, '17:00', 47 * 60, {}],
  ];
  for (const [token, title, days, time, minutes, more] of plans) {
    const file = club.teams.find(({ team }) => team.token === token);
    if (file) schedule(club, file, title, venues.eastGardens, saturday(days), time, minutes, more);
  }
}

/** For long lists: gives the first team "Session 1" and so on, each an hour long, so many milliseconds apart. */
export function addEventsFrom(club: Club, first: number, count: number, apart: number): void {
  for (let index = 0; index < count; index++) {
    const start = first + index * apart;
    const times = { start_time: wireTime(new Date(start)), end_time: wireTime(new Date(start + HOUR)) };
    create({ ...club.teams[0], club }, { title: `Session ${index + 1}`, event_location: venues.harbourRink, ...times });
  }
}

function schedule(
  club: Club,
  file: TeamFile,
  title: string,
  place: EventLocation | null,
  day: Date,
  time: string,
  minutes: number,
  more: Partial<TeamEvent> = {},
): void {
  const [hour, minute] = time.split(':').map(Number);
  const start = atWallClock(new Date(day.setUTCHours(hour, minute, 0, 0)), place?.timezone ?? file.team.time_zone);
  const event = {
    title,
    start_time: wireTime(start),
    end_time: wireTime(new Date(+start + minutes * MINUTE)),
    event_location: place,
    location: place?.name,
    address: place?.address,
    ...invitations,
    ...more,
  };
  create({ ...file, club }, event);
}

const invitations: Partial<TeamEvent> = {
  min_players: 8,
  max_players: 16,
  spare_enabled: true,
  notification_interval: 5,
  notification_unit: 'days',
  spare_rsvp_interval: 2,
  spare_rsvp_unit: 'days',
  reminder_interval: 24,
  reminder_units: 'hours',
  manager_report_interval: 3,
  manager_report_unit: 'hours',
  are_attendance_change_notifications_enabled: true,
};

/** The Saturday of this week, moved by some days; its UTC fields hold the day. */
function saturday(days: number): Date {
  const today = wallClock(new Date(), 'America/Toronto');
  return new Date(today.setUTCDate(today.getUTCDate() + 6 - today.getUTCDay() + days));
}
