/*
 * Shows the player limits and the attendance switches of an event and binds each of them to a
 * control of the given `EventFields`. Nothing is copied or kept here: an edit goes straight into
 * the shared form, where the owner of the form reads it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import groups from 'icons/groups.svg';
import { FormFields } from '../../../core/fields/form-fields';
import { ReadableNumber } from '../../../core/fields/readable-number';
import { Icon } from '../../../core/icons/icon';
import { SpareAssistantLink } from '../../../team/event-defaults/spare-assistant-link';
import { EventFields } from '../event-fields';
import { SwitchField } from './switch-field';

/**
 * With `ReactiveFormsModule`, `min="0"` is also a validator: -1 makes the control invalid, while 0
 * stays valid, which the hints need as their value for no limit. An empty field passes this check
 * too.
 */
@Component({
  selector: 'qz-attendance-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Icon, ReactiveFormsModule, ReadableNumber, SpareAssistantLink, SwitchField],
  template: `
    <h2 class="with-icon"><mat-icon [svg]="icons.groups" />Attendance Settings</h2>
    <div class="fields">
      <mat-form-field>
        <mat-label>Min Players</mat-label>
        <input matInput qzReadableNumber type="number" min="0" [formControl]="controls().min_players" />
        <mat-hint>The minimum number of players you need for your event. Set 0 for no minimum required.</mat-hint>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Max Players</mat-label>
        <input matInput qzReadableNumber type="number" min="0" [formControl]="controls().max_players" />
        <mat-hint>The maximum number of players you need for your event. Set 0 for no maximum required.</mat-hint>
      </mat-form-field>
    </div>
    <div class="fields">
      <qz-switch-field label="Spares" [control]="controls().spare_enabled">
        When ON, spare players will be automatically invited to events with fewer than the minimum number of players
        attending. <qz-spare-assistant-link />
      </qz-switch-field>
      <qz-switch-field label="Positions" [control]="controls().position_count_enabled">
        When ON, position requirements are enforced.
      </qz-switch-field>
      <qz-switch-field label="Open Event" [control]="controls().is_open_event">
        When ON, anyone with an event url can RSVP and join the event. When OFF, events are private to invited team
        members.
      </qz-switch-field>
    </div>
  `,
})
export class AttendanceSettings {
  /**
   * The whole group is passed rather than single controls, so the names used in the template must
   * exist in `EventFields`.
   */
  readonly fields = input.required<EventFields>();
  protected readonly icons = { groups };
  /**
   * Follows the input, so another `EventFields` binds all inputs to the controls of the new form.
   */
  protected readonly controls = computed(() => this.fields().controls);
}
