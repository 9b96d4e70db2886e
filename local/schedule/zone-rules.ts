import { TZChange, TZDate, tzOffset, tzScan } from '@date-fns/tz';
import { startOfDay } from 'date-fns/startOfDay';
import { MINUTE } from '../../src/app/core/dates/durations';

/** How a zone's clocks go between two times, in the form of calendar files. */
export function zoneRules(zone: string, from: string, to: string): string {
  // Starts at midnight in the zone, because the scan goes by whole hours.
  const [start, end] = [startOfDay(new TZDate(from, zone)), new Date(to)];
  const changes = [{ date: start, change: 0, offset: tzOffset(zone, start) }, ...tzScan(zone, { start, end })];
  return ['BEGIN:VTIMEZONE', `TZID:${zone}`, ...changes.flatMap(observance), 'END:VTIMEZONE'].join('\r\n');
}

function observance({ date, change, offset }: TZChange): string[] {
  const kind = change > 0 ? 'DAYLIGHT' : 'STANDARD';
  const before = offset - change;
  const clock = new Date(+date + before * MINUTE).toISOString().replaceAll(/[-:]|\..*/g, '');
  return [
    `BEGIN:${kind}`,
    `DTSTART:${clock}`,
    `TZOFFSETFROM:${written(before)}`,
    `TZOFFSETTO:${written(offset)}`,
    `END:${kind}`,
  ];
}

/** An offset in minutes as calendar files write it: -210 is "-0330". */
function written(offset: number): string {
  const [hours, minutes] = [Math.abs(offset) / 60, Math.abs(offset) % 60];
  return `${offset < 0 ? '-' : '+'}${String(Math.floor(hours) * 100 + minutes).padStart(4, '0')}`;
}
