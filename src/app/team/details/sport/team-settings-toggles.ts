/*
 * Shows the settings part of the team form: one switch for each alert and one for whether the team
 * is open. The two kinds keep their state in different places. An alert switch hands its change to
 * `TeamAlerts`, whose list comes back through `entries`, while the open-team switch is bound
 * straight to a control of the shared form. Neither stores anything by itself. The alert rows
 * appear only when the age is known, since the youth level decides which alerts are offered.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { Loading } from '../../../core/loading/loading';
import { Activities } from '../../../core/sports/activity-service';
import { Subscription } from '../../team';
import { TeamRecords } from '../../team-records';
import { TEAM_FORM } from '../team-form';
import { TeamAlerts } from './team-alerts';

/** The sports whose alerts are explained. */
const explained: string[] = Object.values(Activities);

@Component({
  selector: 'qz-team-settings-toggles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, MatSlideToggle, ReactiveFormsModule],
  host: { class: 'stack' },
  template: `
    <h3>Settings</h3>
    <qz-loading [of]="alerts.stored" what="The alert settings" />
    @if (isAgeKnown()) {
      @for (entry of entries(); track entry.trainora_division.id) {
        <div>
          @let id = 'alert-' + entry.trainora_division.id;
          <p [id]="id">{{ sentence(entry) }}</p>
          <mat-slide-toggle
            aria-label="Practice Plan Tips"
            [aria-describedby]="id"
            [checked]="entry.is_subscribed"
            (change)="alerts.switch(entry, $event.checked)"
          />
        </div>
      }
      @if (isExplained()) {
        <small class="hint">
          @if (alerts.isNewTeam) {
            *By saying Yes, all players on the team will also be given the option to receive {{ plan() }} Plan Alerts &
            Pro Tips.
          } @else {
            *Turning-on/changing {{ plan() }} Plan Alerts or Pro Tips will result in your team being notified of the
            change.
          }
        </small>
      }
    }
    <div>
      <p>
        @if (isOpen.value) {
          Your team members will be able to find your team and apply to join.
        } @else {
          Your team won't be discoverable. You will have to add team members yourself.
        }
      </p>
      <mat-slide-toggle aria-label="Open Team Switch" [formControl]="isOpen">
        Open Team: {{ isOpen.value ? 'On' : 'Off' }}
      </mat-slide-toggle>
    </div>
  `,
  styles: `
    p {
      margin: 0 0 8px;
    }
  `,
})
export class TeamSettingsToggles {
  private readonly form = inject(TEAM_FORM);
  private readonly team = inject(TeamRecords).team;
  protected readonly alerts = inject(TeamAlerts);
  protected readonly isOpen = this.form.controls.team.controls.is_open;

  /**
   * The control doesn't emit on subscribing, hence the initial value. A group's value leaves out
   * disabled controls, and `TeamSport` disables `age_group` while the sport is empty, so the alert
   * rows go away then.
   */
  private readonly profile = toSignal(this.form.controls.profile.valueChanges, {
    initialValue: this.form.controls.profile.value,
  });
  protected readonly isAgeKnown = computed(() => {
    // "Youth" alone isn't enough: with no level yet this is false, while "Adult" gives true at
    // once.
    const { age_group, youth_age_group } = this.profile();
    return age_group === 'Youth' ? Boolean(youth_age_group) : Boolean(age_group);
  });
  protected readonly isExplained = computed(() => explained.includes(this.profile().activity ?? ''));
  /** Follows the stored sport, not the one being typed. */
  protected readonly plan = computed(() => (this.team().activity === Activities.FOOTBALL ? 'Session' : 'Practice'));
  /**
   * `toSorted` makes a new array but keeps the same entry objects. `TeamAlerts.switch` finds the
   * changed entry by identity, so copies of the entries here would make the switches do nothing.
   * Until the list is loaded there are no rows.
   */
  protected readonly entries = computed(() =>
    (this.alerts.subscriptions() ?? []).toSorted(
      (a, b) => a.trainora_division.order_number - b.trainora_division.order_number,
    ),
  );

  protected sentence({ is_subscribed, trainora_division: { name, short_name } }: Subscription): string {
    const start = is_subscribed ? 'Yes, I want to receive ad-free' : "No, I don't want to receive ad-free";
    return short_name === 'protips' ? `${start} ${name}.` : `${start} ${name} ${this.plan()} Plan Alerts.`;
  }
}
