/*
 * Shows up to three notes on a chosen file: why it was refused, what to beware of, and an offer to
 * look up places again, whose button calls `retry` on the schedule. With none of them the host
 * holds no elements and `:host:empty` hides it, so it leaves no gap.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ChosenSchedule } from './chosen-schedule';

/** What there is to say about a chosen file as a whole. */
@Component({
  selector: 'qz-schedule-file-notes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  host: { class: 'stack' },
  template: `
    @if (schedule().objection(); as objection) {
      <p class="failures" role="alert">{{ objection }}</p>
    }
    @if (schedule().warning(); as warning) {
      <p class="notice" role="alert">{{ warning }}</p>
    }
    @if (schedule().canRetry()) {
      <p class="notice row" role="alert">
        Some places could not be looked up.
        <button matButton type="button" (click)="schedule().retry()">Try again</button>
      </p>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
  `,
})
export class ScheduleFileNotes<T> {
  readonly schedule = input.required<ChosenSchedule<T>>();
}
