import { formatInZone } from '../../../core/dates/dates';
import { DAY, MINUTE } from '../../../core/dates/durations';
import { atWallClock, wallClock } from '../../../core/dates/wall-clock';

const STEP = 5 * MINUTE;

export interface TimeOfDay {
  moment: Date;
  label: string;
}

/**
 * The times to choose from on a moment's day: all that the zone's clocks really show, so none that is skipped and both
 * of those that come twice.
 */
export function timesOfDay(time: Date, zone: string, earliest?: Date): TimeOfDay[] {
  const midnight = new Date(wallClock(time, zone).setUTCHours(0, 0, 0, 0));
  const start = +(earliest ?? atWallClock(midnight, zone));
  const end = +atWallClock(new Date(+midnight + DAY), zone);
  const moments = Array.from({ length: (end - start) / STEP }, (_, index) => new Date(start + index * STEP));
  const labels = moments.map((moment) => formatInZone(moment, zone, 'h:mm a'));
  return moments.map((moment, index) => {
    const label = labels[index];
    const comesTwice = labels.indexOf(label) !== labels.lastIndexOf(label);
    return { moment, label: comesTwice ? formatInZone(moment, zone, 'h:mm a z') : label };
  });
}
