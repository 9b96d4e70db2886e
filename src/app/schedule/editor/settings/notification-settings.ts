/*
 * Shows when the invitations, the reminder and the manager report of an event are sent, and
 * whether managers hear of later attendance changes. Each time is a pair of controls, a number and
 * its unit, taken from the given `EventFields` and handed to an interval field. Edits land
 * directly in that shared form, so this component has no state or output of its own.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import notifications from 'icons/notifications.svg';
import { IntervalField } from '../../../core/dates/interval-field';
import { Icon } from '../../../core/icons/icon';
import { SpareAssistantLink } from '../../../team/event-defaults/spare-assistant-link';
import { EventFields } from '../event-fields';
import { SwitchField } from './switch-field';

/**
 * Both controls of a pair must belong to the same notification, as nothing here checks that they
 * match. Mind the names: the reminder's unit is `reminder_units`, while the other three end in
 * `_unit`.
 */
@Component({
  selector: 'qz-notification-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, IntervalField, SpareAssistantLink, SwitchField],
  template: `
    <h2 class="with-icon"><mat-icon [svg]="icons.notifications" />Notification Settings</h2>
    <div class="fields">
      <qz-interval-field
        label="Full-Time Invitation"
        [interval]="controls().notification_interval"
        [unit]="controls().notification_unit"
      >
        When Full-Time players are invited.
      </qz-interval-field>
      <qz-interval-field
        label="Spare Invitation"
        [interval]="controls().spare_rsvp_interval"
        [unit]="controls().spare_rsvp_unit"
      >
        When your Spare players are invited. <qz-spare-assistant-link />
      </qz-interval-field>
      <qz-interval-field
        label="Event Reminder"
        [interval]="controls().reminder_interval"
        [unit]="controls().reminder_units"
      >
        When attending players are reminded of their event.
      </qz-interval-field>
      <qz-interval-field
        label="Manager Report"
        [interval]="controls().manager_report_interval"
        [unit]="controls().manager_report_unit"
      >
        When Manager Reports are sent.
      </qz-interval-field>
    </div>
    <qz-switch-field
      label="Attendance Notifications"
      [control]="controls().are_attendance_change_notifications_enabled"
    >
      When ON, managers will be sent a notification when an attendance status changes after the manager report has been
      sent.
    </qz-switch-field>
  `,
})
export class NotificationSettings {
  readonly fields = input.required<EventFields>();
  protected readonly icons = { notifications };
  /**
   * Computed from the input, so all fields move to the new controls together when another
   * `EventFields` is passed in.
   */
  protected readonly controls = computed(() => this.fields().controls);
}
