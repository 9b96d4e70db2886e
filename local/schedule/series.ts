import { TZDate } from '@date-fns/tz';
import { add } from 'date-fns/add';
import { wireTime } from '../../src/app/core/dates/dates';
import { DAY } from '../../src/app/core/dates/durations';
import { atWallClock, wallClock } from '../../src/app/core/dates/wall-clock';
import type { TeamEvent } from '../../src/app/team/events/event';

/** How many copies are made at once, at most. */
const RUN = 60;

const steps = {
  daily: { days: 1 },
  weekly: { weeks: 1 },
  monthly: { months: 1 },
  yearly: { years: 1 },
};

function step({ repeat, repeat_every, repeat_unit }: TeamEvent): Partial<Record<string, number>> | undefined {
  if (!repeat || repeat === 'none') return undefined;
  return repeat === 'custom' ? { [repeat_unit ?? 'weeks']: repeat_every ?? 1 } : steps[repeat];
}

/** The times of an event's copies. They begin at the same time of day, also when the clocks change in between. */
export function copiesOf(event: TeamEvent, zone: string): Pick<TeamEvent, 'start_time' | 'end_time'>[] {
  const every = step(event);
  if (!every) return [];
  const times = Array.from({ length: RUN }, (_, index) => ({
    start_time: later(event.start_time, zone, every, index + 1),
    end_time: later(event.end_time, zone, every, index + 1),
  }));
  return times.filter(({ start_time }) => !event.repeat_until || start_time <= event.repeat_until);
}

function later(time: string, zone: string, every: Partial<Record<string, number>>, times: number): string {
  const by = Object.fromEntries(Object.entries(every).map(([unit, count]) => [unit, (count ?? 0) * times]));
  if (by['hours']) return wireTime(add(new Date(time), by));
  return wireTime(atWallClock(add(new TZDate(+wallClock(time, zone), 'UTC'), by), zone));
}

/** Moves the start of another event of the series by as many days as one was moved, and to the same time of day. */
export function movedAlike(start: string, moved: TeamEvent, before: TeamEvent, zone: string): string {
  if (moved.start_time === before.start_time) return start;
  const [wall, from, to] = [start, before.start_time, moved.start_time].map((time) => +wallClock(time, zone));
  const severalADay = moved.repeat === 'custom' && moved.repeat_unit === 'hours';
  const target = severalADay ? wall + to - from : day(wall) + to - day(from);
  return wireTime(atWallClock(new Date(target), zone));
}

const day = (wall: number) => wall - (wall % DAY);
