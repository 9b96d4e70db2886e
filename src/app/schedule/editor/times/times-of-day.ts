import { MatTimepickerOption } from '@angular/material/timepicker';
import { formatInZone } from '../../../core/dates/dates';
import { atWallClock, wallClock } from '../../../core/dates/wall-clock';

const STEP = 5 * 60_000;

/**
 * The times to choose from on a moment's day: all that the zone's clocks really show, so none that is skipped and both
 * of those that come twice. The moment itself is always among them.
 */
export function timesOfDay(time: Date, zone: string, earliest?: Date): MatTimepickerOption<Date>[] {
  const midnight = new Date(wallClock(time, zone).setUTCHours(0, 0, 0, 0));
  const end = +atWallClock(new Date(+midnight + 24 * 3_600_000), zone);
  const moments = [+time];
  for (let moment = +atWallClock(midnight, zone); moment < end; moment += STEP) {
    const isHeld = moment <= +time && +time < moment + 60_000;
    if (!isHeld && (!earliest || moment >= +earliest)) moments.push(moment);
  }
  const options = moments.sort((a, b) => a - b).map((moment) => option(moment, zone));
  const labels = options.map(({ label }) => label);
  return options.map((one) =>
    labels.indexOf(one.label) === labels.lastIndexOf(one.label)
      ? one
      : { ...one, label: formatInZone(one.value, zone, 'h:mm a z') },
  );
}

const option = (moment: number, zone: string): MatTimepickerOption<Date> => ({
  value: new Date(moment),
  label: formatInZone(moment, zone, 'h:mm a'),
});
