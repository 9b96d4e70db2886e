/*
 * Shows a date and a time for each end of the event, built from the two rows that `ends` derives
 * from the draft. A picked value goes to `pick` together with its row's change function, and the
 * result replaces the draft's `times`. As `ends` reads that signal, a change to one end also
 * refreshes the limits of the other. A draft in the past gets read-only inputs, which pick
 * nothing.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormatTimezone } from '../../../core/dates/date-pipes';
import { DayField } from '../../../core/dates/day-field';
import { FormFields } from '../../../core/fields/form-fields';
import { EventDraft } from '../event-draft';
import { EventTimes, earliestTime, pickEnd, pickEndDay, pickStart, pickStartDay } from './event-times';
import { TimeField } from './time-field';

/** When the event starts and ends. */
@Component({
  selector: 'qz-time-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DayField, FormFields, FormatTimezone, TimeField],
  template: `
    @for (end of ends(); track end.name) {
      @let hint = zone() && 'The ' + end.name.toLowerCase() + ' time will be recorded in the ' + zone() + ' timezone.';
      @if (draft().isPast) {
        <mat-form-field>
          <mat-label>{{ end.name }} Date</mat-label>
          <input matInput readonly [value]="end.time | qzFormatTimezone: zone() : 'EEEE, MMMM d, yyyy'" />
          @if (hint) {
            <mat-hint>{{ hint }}</mat-hint>
          }
        </mat-form-field>
        <mat-form-field>
          <mat-label>{{ end.name }} Time</mat-label>
          <input matInput readonly [value]="end.time | qzFormatTimezone: zone() : 'h:mm a z'" />
        </mat-form-field>
      } @else {
        <qz-day-field
          [label]="end.name + ' Date'"
          [earliest]="end.earliestDay"
          [hasButton]="hasPlace()"
          [time]="end.time"
          [zone]="zone()"
          (picked)="pick(end.pickDay, $event)"
        >
          {{ hint }}
        </qz-day-field>
        <qz-time-field
          [label]="end.name + ' Time'"
          [earliest]="end.earliestTime"
          [hasButton]="hasPlace()"
          [time]="end.time"
          [zone]="zone()"
          (picked)="pick(end.pickTime, $event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr;
      align-items: start;
      gap: 16px;
    }

    @media (min-width: 600px) {
      :host {
        grid-template-columns: minmax(0, 5fr) minmax(0, 3fr);
      }
    }

    @media (min-width: 1200px) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 5fr) minmax(0, 3fr));
      }
    }
  `,
})
export class TimeFields {
  readonly draft = input.required<EventDraft>();

  /**
   * Taken once, so the earliest start doesn't move with the clock while the editor is open.
   */
  private readonly now = new Date();
  protected readonly zone = computed(() => this.draft().zone());
  protected readonly hasPlace = computed(() => this.draft().place.hasPlace());
  /**
   * The start is limited by `now`, and the end by the start: once the start moves from May 12 to
   * May 14, the end's earliest day is May 14 as well. `name` is both the track key and the
   * beginning of the labels, so it must differ between the rows.
   */
  protected readonly ends = computed(() => {
    const { start, end } = this.draft().times();
    return [
      {
        name: 'Start',
        time: start,
        earliestDay: this.now,
        earliestTime: earliestTime(start, this.now, this.zone()),
        pickDay: pickStartDay,
        pickTime: pickStart,
      },
      {
        name: 'End',
        time: end,
        earliestDay: start,
        earliestTime: earliestTime(end, start, this.zone()),
        pickDay: pickEndDay,
        pickTime: pickEnd,
      },
    ];
  });

  protected pick(change: (times: EventTimes, picked: Date, zone: string) => EventTimes, picked: Date | null): void {
    // A null leaves the times as they are. `update` passes in the current times, so a pick builds
    // on those before it.
    if (picked) this.draft().times.update((times) => change(times, picked, this.zone()));
  }
}
