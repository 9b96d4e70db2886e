/*
 * Shows one calendar event as a table row and lets the user edit its texts. The row receives the
 * event's signal rather than its value, so what is typed goes straight into the list that will be
 * imported, without an output. The date and times are derived from the same signal, and whatever
 * is missing among the required fields is shown as "Required".
 */
import {
  ChangeDetectionStrategy,
  Component,
  WritableSignal,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { isValid } from 'date-fns/isValid';
import remove from 'icons/delete.svg';
import edit from 'icons/edit.svg';
import { formatInZone, formatOnDevice } from '../../../core/dates/dates';
import { FocusWhen } from '../../../core/fields/focus-when';
import { TypedText } from '../../../core/fields/typed-text';
import { Icon } from '../../../core/icons/icon';
import { Deletes } from '../../../core/tasks/deletes';
import { TeamStore } from '../../../team/team-store';
import { WebCalImportEvent, readCalendarTime } from './web-cal-import-event';

/**
 * While the row is open, the title, description, location name and address can be typed, but not
 * the date or times. A row that lacks one of those can therefore only be removed before an import.
 * The Remove button is hidden until the row is closed again.
 */
@Component({
  selector: 'qz-importer-event-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, FocusWhen, Icon, TypedText],
  host: { role: 'row' },
  template: `
    @let shown = event()();
    <span role="cell" [class.required]="!times().date">{{ times().date || 'Required' }}</span>
    <span role="cell" [class.required]="!times().start">{{ times().start || 'Required' }}</span>
    @if (isOpen()) {
      <span class="text" role="rowheader">
        <input
          class="plain-field"
          aria-label="Title"
          placeholder="title"
          required
          [qzFocusWhen]="true"
          [attr.aria-invalid]="!shown.title"
          [qzTypedText]="shown.title"
          (typed)="change({ title: $event })"
        />
      </span>
      <span class="text" role="cell">
        <input
          class="plain-field"
          aria-label="Description"
          placeholder="description"
          [qzTypedText]="shown.description"
          (typed)="change({ description: $event })"
        />
      </span>
      <span class="text" role="cell">
        <input
          class="plain-field"
          aria-label="Location name"
          placeholder="Enter a location name"
          [qzTypedText]="shown.location"
          (typed)="change({ location: $event })"
        />
        <span class="hint">at</span>
        <input
          class="plain-field"
          aria-label="Location address"
          placeholder="Address to display map"
          [qzTypedText]="shown.location_address"
          (typed)="change({ location_address: $event })"
        />
      </span>
    } @else {
      <span class="text title" role="rowheader" [class.required]="!shown.title">{{ shown.title || 'Required' }}</span>
      <span class="text" role="cell">{{ shown.description }}</span>
      <span class="text" role="cell">{{ shown.location_address }}</span>
    }
    <span class="buttons" role="cell">
      <button
        class="plain-icon"
        type="button"
        [class.worded]="isOpen()"
        [title]="isOpen() ? '' : 'Edit'"
        (click)="isOpen.set(!isOpen())"
      >
        @if (isOpen()) {
          Update
        } @else {
          <mat-icon class="wide-only" [svg]="icons.edit" /><span class="narrow-only">Edit</span>
        }
      </button>
      <button
        class="plain-icon"
        type="button"
        title="Remove"
        [qzDeletes]="shown.title"
        [hidden]="isOpen()"
        (click)="removed.emit()"
      >
        <mat-icon class="wide-only" [svg]="icons.remove" /><span class="narrow-only">Remove</span>
      </button>
    </span>
    @if (times().ofTeam && !isOpen()) {
      <span class="team-time hint" role="cell">Team Timezone: {{ times().ofTeam }}</span>
    }
  `,
  styleUrl: './importer-event-row.scss',
})
export class ImporterEventRow {
  /**
   * An input that holds a signal, which is why the template calls it twice: first for the signal,
   * then for the event in it.
   */
  readonly event = input.required<WritableSignal<WebCalImportEvent>>();
  /**
   * Carries no value, since the list knows which row it put the listener on.
   */
  readonly removed = output();

  private readonly store = inject(TeamStore);

  protected readonly icons = { edit, remove };
  /**
   * Closing the row saves nothing, as every change was written when it was typed. There is no
   * earlier text to go back to either.
   */
  protected readonly isOpen = signal(false);
  /**
   * Each entry is either a text to show or something falsy, which the template turns into
   * "Required" or, for the team's time, leaves out. The start is formatted twice from one moment:
   * in the device's time, and in the team's zone if the event was marked with showTeamTime.
   */
  protected readonly times = computed(() => {
    const { date, start_time, end_time, showTeamTime } = this.event()();
    const start = readCalendarTime(start_time);
    return {
      date: formatOnDevice(readCalendarTime(date), 'yyyy/MM/dd'),
      // The end isn't shown, but an event without one can't be imported either.
      start: isValid(readCalendarTime(end_time)) && formatOnDevice(start, 'h:mm a'),
      ofTeam: showTeamTime && formatInZone(start, this.store.team().time_zone, "yyyy/MM/dd '@' h:mm a z"),
    };
  });

  protected change(edited: WebCalImportEvent): void {
    // Puts a new object into the signal, so that its readers notice the change. Fields that
    // weren't typed are carried over: with { title: 'Practice' } only the title differs, and the
    // times and any unnamed fields stay.
    this.event().update((event) => ({ ...event, ...edited }));
  }
}
