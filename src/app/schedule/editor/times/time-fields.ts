import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { formatInZone } from '../../../core/dates/dates';
import { DayField } from '../../../core/dates/day-field';
import { FormFields } from '../../../core/fields/form-fields';
import { EventDraft } from '../event-draft';
import { earliestTime, pickEnd, pickEndDay, pickStart, pickStartDay } from './event-times';
import { TimeField } from './time-field';

/** When the event starts and ends. */
@Component({
  selector: 'qz-time-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DayField, FormFields, TimeField],
  template: `
    @if (draft().isPast) {
      @for (text of pastTexts(); track text.label) {
        <mat-form-field>
          <mat-label>{{ text.label }}</mat-label>
          <input matInput readonly [value]="text.value" />
          @if (text.hint) {
            <mat-hint>{{ text.hint }}</mat-hint>
          }
        </mat-form-field>
      }
    } @else {
      <qz-day-field
        label="Start Date"
        [earliest]="now"
        [hasButton]="hasPlace()"
        [time]="times().start"
        [zone]="zone()"
        (picked)="pickStartDay($event)"
      >
        {{ hints().start }}
      </qz-day-field>
      <qz-time-field
        label="Start Time"
        [earliest]="earliestStart()"
        [hasButton]="hasPlace()"
        [time]="times().start"
        [zone]="zone()"
        (picked)="pickStart($event)"
      />
      <qz-day-field
        label="End Date"
        [earliest]="times().start"
        [hasButton]="hasPlace()"
        [time]="times().end"
        [zone]="zone()"
        (picked)="pickEndDay($event)"
      >
        {{ hints().end }}
      </qz-day-field>
      <qz-time-field
        label="End Time"
        [earliest]="earliestEnd()"
        [hasButton]="hasPlace()"
        [time]="times().end"
        [zone]="zone()"
        (picked)="pickEnd($event)"
      />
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

  protected readonly now = new Date();
  protected readonly times = computed(() => this.draft().times());
  protected readonly zone = computed(() => this.draft().zone());
  protected readonly hasPlace = computed(() => this.draft().place.hasPlace());
  protected readonly earliestStart = computed(() => earliestTime(this.times().start, this.now, this.zone()));
  protected readonly earliestEnd = computed(() => earliestTime(this.times().end, this.times().start, this.zone()));

  protected readonly hints = computed(() => ({
    start: this.zone() && `The start time will be recorded in the ${this.zone()} timezone.`,
    end: this.zone() && `The end time will be recorded in the ${this.zone()} timezone.`,
  }));
  protected readonly pastTexts = computed(() => {
    const { start, end } = this.times();
    const day = (time: Date) => formatInZone(time, this.zone(), 'EEEE, MMMM d, yyyy');
    const time = (time: Date) => formatInZone(time, this.zone(), 'h:mm a z');
    return [
      { label: 'Start Date', value: day(start), hint: this.hints().start },
      { label: 'Start Time', value: time(start) },
      { label: 'End Date', value: day(end), hint: this.hints().end },
      { label: 'End Time', value: time(end) },
    ];
  });

  protected pickStartDay(day: Date | null): void {
    if (day) this.draft().times.update((times) => pickStartDay(times, day, this.zone()));
  }

  protected pickStart(time: Date): void {
    this.draft().times.update((times) => pickStart(times, time));
  }

  protected pickEndDay(day: Date | null): void {
    if (day) this.draft().times.update((times) => pickEndDay(times, day, this.zone()));
  }

  protected pickEnd(time: Date): void {
    this.draft().times.update((times) => pickEnd(times, time));
  }
}
