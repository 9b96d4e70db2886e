/*
 * Lets the user choose whether, how often and until when an event repeats, all within one
 * `EventDraft`. The kind of repetition and the custom interval are form controls of the draft,
 * while the end of the series is part of its `times`. That end depends on the start and the zone,
 * so it goes through `pickRepeatUntil` instead of a control. The chosen kind decides what else is
 * shown: "custom" adds the interval fields, and everything but "none" adds the last day.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import repeat from 'icons/repeat.svg';
import { DayField } from '../../../core/dates/day-field';
import { FormFields } from '../../../core/fields/form-fields';
import { ReadableNumber } from '../../../core/fields/readable-number';
import { Icon } from '../../../core/icons/icon';
import { EventDraft } from '../event-draft';
import { pickRepeatUntil } from '../times/event-times';

/**
 * The template compares with "none" and "custom" by their exact text, so a change of these two
 * values has to be made there as well.
 */
const repeatType = [
  { name: "Don't Repeat", value: 'none' },
  { name: 'Daily', value: 'daily' },
  { name: 'Weekly', value: 'weekly' },
  { name: 'Monthly', value: 'monthly' },
  { name: 'Yearly', value: 'yearly' },
  { name: 'Custom', value: 'custom' },
];

/**
 * Units for the custom interval only. Every second week is "custom" in `repeat`, 2 in
 * `repeat_every` and "weeks" in `repeat_unit`.
 */
const customRepeatChoices = [
  { name: 'Hours', value: 'hours' },
  { name: 'Days', value: 'days' },
  { name: 'Weeks', value: 'weeks' },
  { name: 'Months', value: 'months' },
  { name: 'Years', value: 'years' },
];

/**
 * Fields that are hidden by the choice keep the values of their controls, because the template
 * only removes the inputs. Going from "custom" to "daily" and back shows the same interval again.
 */
@Component({
  selector: 'qz-repeat-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DayField, FormFields, Icon, MatSelectModule, ReactiveFormsModule, ReadableNumber],
  template: `
    <h2 class="with-icon"><mat-icon [svg]="icons.repeat" />Repeat Settings</h2>
    <div class="fields">
      <mat-form-field>
        <mat-label>Repeat Event</mat-label>
        <mat-select [formControl]="controls().repeat">
          @for (type of repeatType; track type.value) {
            <mat-option [value]="type.value">{{ type.name }}</mat-option>
          }
        </mat-select>
        <mat-hint>You can create multiple copies of this event.</mat-hint>
      </mat-form-field>
      @if (controls().repeat.value === 'custom') {
        <mat-form-field>
          <mat-label>Interval</mat-label>
          <input
            matInput
            qzReadableNumber
            type="number"
            min="1"
            placeholder="Repeat Value"
            [formControl]="controls().repeat_every"
          />
          <mat-hint>How often should this event repeat?</mat-hint>
        </mat-form-field>
        <mat-form-field>
          <mat-label>Interval Type</mat-label>
          <mat-select [formControl]="controls().repeat_unit">
            @for (choice of customRepeatChoices; track choice.value) {
              <mat-option [value]="choice.value">{{ choice.name }}</mat-option>
            }
          </mat-select>
          <mat-hint>How often should this event repeat?</mat-hint>
        </mat-form-field>
      }
      @if (controls().repeat.value !== 'none') {
        <qz-day-field
          label="Repeat Until"
          clearable
          [earliest]="draft().times().start"
          [time]="draft().times().repeatUntil"
          [zone]="draft().zone()"
          (picked)="pickUntil($event)"
        >
          @if (draft().times().lostRepeatUntil) {
            <span class="error" role="alert">
              Your start time has changed which made the repeat end time invalid, please update the repeat end time if
              needed.
            </span>
          }
          Optionally, you can indicate when the repetition ends. Vantreo Zave will create many events of your recurring
          schedule now; beyond that, Vantreo Zave will create the next event a few days after your most recent event
          ends.
        </qz-day-field>
      }
    </div>
  `,
  styles: `
    .fields {
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 320px), 1fr));
    }

    qz-day-field:has(.error) {
      --mat-form-field-outlined-outline-color: var(--mat-sys-error);
      --mat-form-field-outlined-label-text-color: var(--mat-sys-error);
    }

    .error {
      display: block;
      color: var(--mat-sys-error);
    }
  `,
})
export class RepeatSettings {
  readonly draft = input.required<EventDraft>();
  protected readonly icons = { repeat };
  /**
   * Only another draft changes this. The times and the zone are signals of their own, which the
   * template reads directly.
   */
  protected readonly controls = computed(() => this.draft().fields.controls);
  protected readonly repeatType = repeatType;
  protected readonly customRepeatChoices = customRepeatChoices;

  /**
   * Takes the calendar day from the day field, or null when it was cleared. July 11 in Toronto
   * becomes 11:59:59.999 PM of that day there, so that an event on July 11 still belongs to the
   * series. Null leaves the series without an end.
   */
  protected pickUntil(day: Date | null): void {
    const { times, zone } = this.draft();
    // Builds on the held times, so the start and end stay as they are. Each pick, null included,
    // also resets `lostRepeatUntil`, which removes the alert about the lost end.
    times.update((held) => pickRepeatUntil(held, day, zone()));
  }
}
