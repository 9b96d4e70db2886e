import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  WritableSignal,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import remove from 'icons/delete.svg';
import edit from 'icons/edit.svg';
import { formatInZone, formatOnDevice } from '../../../core/dates/dates';
import { FocusWhen } from '../../../core/fields/focus-when';
import { Icon } from '../../../core/icons/icon';
import { TeamStore } from '../../../team/team-store';
import { WebCalImportEvent, readCalendarTime } from './web-cal-import-event';

@Component({
  selector: 'qz-importer-event-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusWhen, Icon],
  host: { role: 'row' },
  template: `
    @let shown = event()();
    <span role="cell" [class.required]="!times().date">{{ times().date || 'Required' }}</span>
    <span role="cell" [class.required]="!times().start">{{ times().start || 'Required' }}</span>
    @if (opened(); as opened) {
      <span class="text" role="cell">
        <input
          class="plain-field"
          aria-label="Title"
          placeholder="title"
          required
          [qzFocusWhen]="true"
          [attr.aria-invalid]="!shown.title"
          [value]="opened.title ?? ''"
          (input)="change('title', $event)"
        />
      </span>
      <span class="text" role="cell">
        <input
          class="plain-field"
          aria-label="Description"
          placeholder="description"
          [value]="opened.description ?? ''"
          (input)="change('description', $event)"
        />
      </span>
      <span class="text" role="cell">
        <input
          class="plain-field"
          aria-label="Location name"
          placeholder="Enter a location name"
          [value]="opened.location ?? ''"
          (input)="change('location', $event)"
        />
        <span class="hint">at</span>
        <input
          class="plain-field"
          aria-label="Location address"
          placeholder="Address to display map"
          [value]="opened.location_address ?? ''"
          (input)="change('location_address', $event)"
        />
      </span>
    } @else {
      <span class="text title" role="cell" [class.required]="!shown.title">{{ shown.title || 'Required' }}</span>
      <span class="text" role="cell">{{ shown.description }}</span>
      <span class="text" role="cell">{{ shown.location_address }}</span>
    }
    <span class="buttons" role="cell">
      <button
        #first
        class="plain-icon"
        type="button"
        [class.worded]="opened()"
        [title]="opened() ? '' : 'Edit'"
        (click)="opened.set(opened() ? null : shown)"
      >
        @if (opened()) {
          Update
        } @else {
          <mat-icon class="wide-only" [svg]="icons.edit" /><span class="narrow-only">Edit</span>
        }
      </button>
      <button class="plain-icon" type="button" title="Remove" [hidden]="opened()" (click)="removed.emit()">
        <mat-icon class="wide-only" [svg]="icons.remove" /><span class="narrow-only">Remove</span>
      </button>
    </span>
    @if (times().ofTeam && !opened()) {
      <span class="team-time hint" role="cell">Team Timezone: {{ times().ofTeam }}</span>
    }
  `,
  styleUrl: './importer-event-row.scss',
})
export class ImporterEventRow {
  readonly event = input.required<WritableSignal<WebCalImportEvent>>();
  readonly removed = output();

  private readonly store = inject(TeamStore);
  private readonly firstButton = viewChild.required<ElementRef<HTMLElement>>('first');

  protected readonly icons = { edit, remove };
  /** The event as it was when its fields opened: they hold what is typed, the event holds it trimmed. */
  protected readonly opened = signal<WebCalImportEvent | null>(null);
  protected readonly times = computed(() => {
    const { date, start_time, showTeamTime } = this.event()();
    const start = readCalendarTime(start_time);
    return {
      date: formatOnDevice(readCalendarTime(date), 'yyyy/MM/dd'),
      start: formatOnDevice(start, 'h:mm a'),
      ofTeam: showTeamTime && formatInZone(start, this.store.team().time_zone, "yyyy/MM/dd '@' h:mm a z"),
    };
  });

  focus(): void {
    this.firstButton().nativeElement.focus({ preventScroll: true });
  }

  protected change(field: 'title' | 'description' | 'location' | 'location_address', { target }: Event): void {
    this.event().update((event) => ({ ...event, [field]: (target as HTMLInputElement).value.trim() }));
  }
}
