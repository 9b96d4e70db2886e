/*
 * Gets the person's own answers for one event from `AttendanceStore` and draws a toggle for each.
 * The failure and the value of the reading are shown independently, so the notice with its retry
 * doesn't take the place of toggles that are there.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input } from '@angular/core';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { AttendanceStore } from '../attendance-store';
import { AttendanceToggle } from './attendance-toggle';

/** The signed-in person's own buttons for an event: with names, when they answer for more than one member. */
@Component({
  selector: 'qz-current-user-attendance-toggles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttendanceToggle, LoadFailed],
  template: `
    @if (attendances.failure()) {
      <qz-load-failed what="Your answer" [compact]="small()" (again)="attendances.reload()" />
    }
    @for (attendance of attendances.value(); track attendance) {
      <qz-attendance-toggle [attendance]="attendance" [small]="small()" [showMemberName]="$count > 1" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
})
export class CurrentUserAttendanceToggles {
  readonly eventId = input.required<number>();
  readonly teamToken = input.required<string>();
  readonly small = input(false, { transform: booleanAttribute });

  private readonly store = inject(AttendanceStore);

  protected readonly attendances = read({
    params: () => ({ teamToken: this.teamToken(), eventId: this.eventId() }),
    // `own` also marks these answers as the person's, which keeps a later reading of the event's
    // list from overwriting them.
    stream: ({ params }) => this.store.own(params.teamToken, params.eventId),
    defaultValue: [],
  });
}
