import { Signal, computed, inject } from '@angular/core';
import { deviceZone, knownZone } from '../core/dates/known-zone';
import { atWallClock, wallClock } from '../core/dates/wall-clock';
import { TeamStore } from '../team/team-store';

/** The time zone for the days of a team's statistics. */
export function injectStatsZone(): Signal<string> {
  const { team } = inject(TeamStore);
  return computed(() => knownZone(team().time_zone) || deviceZone());
}

/** The same time of day on another day of the zone's calendar. */
export function movedTo(day: Date, time: string, zone: string): Date {
  const wall = Date.parse(time) ? wallClock(time, zone) : new Date(0);
  wall.setUTCFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return atWallClock(wall, zone);
}
