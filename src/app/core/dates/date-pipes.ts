import { Pipe, PipeTransform } from '@angular/core';
import { Instant, formatInZone, formatOnDevice } from './dates';

/** {{ event.start_time | qzFormatTimezone: zone : 'h:mm a z' }} */
@Pipe({ name: 'qzFormatTimezone' })
export class FormatTimezone implements PipeTransform {
  transform(date: Instant | null | undefined, timezone: string | null | undefined, pattern: string): string {
    return formatInZone(date, timezone, pattern);
  }
}

/** The time on the device's own clock: {{ row.start | qzFormatDateTime: 'MMM d, yyyy' }} */
@Pipe({ name: 'qzFormatDateTime' })
export class FormatDateTime implements PipeTransform {
  transform(date: Instant | null | undefined, pattern: string): string {
    return formatOnDevice(date, pattern);
  }
}
