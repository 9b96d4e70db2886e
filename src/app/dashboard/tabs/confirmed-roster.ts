/*
 * Shows the faces of those who attend an event above a summary in numbers. The faces merge two
 * lists from the attendances that the parent passes in, and the summary gets just the event's id
 * and the team's token.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { EventAttendancePreview } from '../../attendance/figures/event-attendance-preview';
import { EventAttendanceSummary } from '../../attendance/figures/event-attendance-summary';
import { Loading } from '../../core/loading/loading';
import { Membership } from '../../team/members/membership';
import { TeamStore } from '../../team/team-store';
import { TabAttendances } from './tab-attendances';

/** Who is in for an event, by face and by number. */
@Component({
  selector: 'qz-confirmed-roster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendancePreview, EventAttendanceSummary, Loading],
  host: { class: 'stack' },
  template: `
    <qz-loading [of]="attendances().ofEvent" what="The roster" />
    @if (attendances().ofEvent.isKnown()) {
      <qz-event-attendance-preview
        [attendances]="everyone()"
        [activeTeamMemberships]="activeTeamMemberships()"
        [currentUserMemberships]="store.memberships()"
      />
    }
    <qz-event-attendance-summary type="small" [eventId]="eventId()" [teamToken]="store.token" />
  `,
})
export class ConfirmedRoster {
  readonly eventId = input.required<number>();
  readonly attendances = input.required<TabAttendances>();
  readonly activeTeamMemberships = input.required<readonly Membership[]>();

  protected readonly store = inject(TeamStore);
  /**
   * The Set drops a repeated object, not an equal copy, so somebody in both lists appears once
   * only if both hold the same object. Nothing here waits for `own`, so its value must be iterable
   * before it has loaded.
   */
  protected readonly everyone = computed(() => {
    const { ofEvent, own } = this.attendances();
    return [...new Set([...ofEvent.value(), ...own.value()])];
  });
}
