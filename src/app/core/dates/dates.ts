import { TZDate, tzName } from '@date-fns/tz';
// Imported one by one, since the local service would otherwise read the whole library when it starts.
import { format } from 'date-fns/format';
import { formatDistanceToNow } from 'date-fns/formatDistanceToNow';
import { isValid } from 'date-fns/isValid';

export type Instant = Date | number | string;

/** Writes a time for the service. A `TZDate` alone would write itself with its offset. */
export const wireTime = (time: Date): string => new Date(+time).toISOString();

const DAY_ALONE = /^\d{4}-\d\d-\d\d$/;

/** "2018-03-07" is that day on every calendar, where `Date` would take it for midnight in UTC. */
const isDayAlone = (time: Instant): boolean => typeof time === 'string' && DAY_ALONE.test(time);

/** The moment that the service means. A day without a time begins when the device's does. */
export const readOnDevice = (time: Instant): Date => new Date(isDayAlone(time) ? `${time}T00:00` : time);

const zoneNames = new Map<string, string>();

/** The zone's short name, such as "EDT". It is slow to find, so it is kept for each zone and half hour. */
function shortZoneName(zone: string, time: Date): string {
  const key = `${zone} ${Math.floor(+time / 1_800_000)}`;
  const known = zoneNames.get(key) ?? tzName(zone, time, 'short');
  zoneNames.set(key, known);
  return known;
}

/**
 * The time as the zone's clocks show it; "" when anything is missing or no clock could show it. In the pattern, `z` is
 * the zone's short name.
 */
export function formatInZone(time: Instant | null | undefined, zone: string | null | undefined, pattern: string) {
  if (time === null || time === undefined || time === '' || !zone || !pattern) return '';
  const zoned = new TZDate(+new Date(time), isDayAlone(time) ? 'UTC' : zone);
  if (!isValid(zoned)) return '';
  return format(
    zoned,
    pattern.replace(/\bz\b/, () => `'${shortZoneName(zone, zoned)}'`),
  );
}

/** The time as the device's clock shows it; "" when anything is missing or no clock could show it. */
export function formatOnDevice(time: Instant | null | undefined, pattern: string): string {
  if (!time || !pattern) return '';
  const moment = readOnDevice(time);
  return isValid(moment) ? format(moment, pattern) : '';
}

/** "3 hours ago", "in 2 days". */
export function fromNow(time: Instant): string {
  const seconds = (Date.now() - +new Date(time)) / 1000;
  if (Math.abs(seconds) < 45) return seconds < 0 ? 'in a few seconds' : 'a few seconds ago';
  return formatDistanceToNow(new Date(time), { addSuffix: true }).replace(/about |almost |over /, '');
}
