/*
 * Shows a slide toggle with a sentence beside it that puts the current answer into words. The
 * parent hands in the division and shares the on/off value both ways: moving the toggle writes
 * that value, and the sentence is worked out from it again.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { Subscription } from '../team/team';

/** A switch for a new member: whether they want alerts about their team's training content. */
@Component({
  selector: 'qz-subscription-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatSlideToggle],
  template: `
    @let id = 'alert-' + division().id;
    <mat-slide-toggle
      aria-label="Practice Plan Tips"
      [aria-describedby]="id"
      [checked]="isOn()"
      (change)="isOn.set($event.checked)"
    />
    <span [id]="id">{{ caption() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }
  `,
})
export class SubscriptionSwitch {
  readonly division = input.required<Subscription['trainora_division']>();
  readonly isOn = model.required<boolean>();

  protected readonly caption = computed(() => {
    const { name, short_name } = this.division();
    const wish = `${this.isOn() ? 'Yes, I want' : 'No, I do not want'} to receive ad-free ${name}`;
    // For 'protips' the sentence ends after the division's name; for other divisions it goes on to
    // say who sends the alerts.
    return short_name === 'protips' ? `${wish}.` : `${wish} Practice Plan Alerts from my Team Manager / Coach.`;
  });
}
