/*
 * Shows the position of a member who is in as a select, which only managers can use. The options
 * come from the team, the selected one from the held record, and both layouts share one template
 * of options. A choice goes through `assign` to the held attendance; a stored record is then
 * announced and recorded, and a failure is told in a toast.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { ApplicationEvents } from '../../core/events/application-events';
import { FormFields } from '../../core/fields/form-fields';
import { SettledChoice } from '../../core/saved-fields/settled-choice';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamStore } from '../../team/team-store';
import { HeldAttendance } from '../held-attendance';
import { AttendanceAnalyticsService } from './attendance-analytics-service';

/** The position that a member who is in will play. Managers choose it, and it is saved at once. */
@Component({
  selector: 'qz-attendance-position',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, NgTemplateOutlet, SettledChoice],
  host: { '[hidden]': '!isIn()' },
  template: `
    @if (isIn()) {
      @if (showLabel() && team.isManager()) {
        <mat-form-field floatLabel="always">
          <mat-label>Position</mat-label>
          <select matNativeControl aria-label="Position Select" #choice (qzSettledChoice)="assign(choice.value)">
            <ng-container [ngTemplateOutlet]="choices" />
          </select>
        </mat-form-field>
      } @else {
        <label>
          @if (showLabel()) {
            <span class="hint">Position</span>
          }
          <select
            class="plain-field"
            aria-label="Position Select"
            #choice
            [disabled]="!team.isManager()"
            (qzSettledChoice)="assign(choice.value)"
          >
            <ng-container [ngTemplateOutlet]="choices" />
          </select>
        </label>
      }
    }
    <ng-template #choices>
      @if (!isOffered()) {
        <option selected disabled hidden>{{ team.positions.isKnown() ? '' : current() }}</option>
      }
      @for (position of team.positions.value(); track position.id) {
        <option [value]="position.name" [selected]="position.name === current()">{{ position.name }}</option>
      }
    </ng-template>
  `,
  styles: `
    :host {
      max-width: 360px;
    }

    mat-form-field,
    label {
      display: flex;
    }

    label {
      align-items: center;
      gap: 12px;
    }

    .plain-field {
      flex: 1;
      width: 100%;
      text-overflow: ellipsis;
    }

    select:disabled {
      appearance: none;
      color: inherit;
      opacity: 1;
    }
  `,
})
export class AttendancePosition {
  /**
   * The computed values below read its `status()` and `record()`, so the view follows the held
   * record and not a copy taken at the start.
   */
  readonly attendance = input.required<HeldAttendance>();
  /**
   * The bare attribute is enough to turn it on. Managers then get a Material field, others a hint
   * beside the disabled select.
   */
  readonly showLabel = input(false, { transform: booleanAttribute });

  protected readonly team = inject(TeamStore);
  private readonly events = inject(ApplicationEvents);
  private readonly analytics = inject(AttendanceAnalyticsService);
  private readonly toasts = inject(ToastService);

  /**
   * Decides about the content and also about the `hidden` property of the host.
   */
  protected readonly isIn = computed(() => this.attendance().status() === 'in');
  protected readonly current = computed(() => this.attendance().record().position_name);
  /**
   * False for a member without a position, and for a position that is not in the team's list. The
   * template then adds a hidden, disabled option, as the browser would otherwise show the first
   * position as if it had been chosen. That option is blank once the positions are known; until
   * then it has the current name.
   */
  protected readonly isOffered = computed(() =>
    this.team.positions.value().some(({ name }) => name === this.current()),
  );

  protected assign(name: string): void {
    // Put together before the save, so that a later failure still names the member whose position
    // was chosen.
    const what = `The position of ${this.attendance().record().member_name || 'the player'}`;
    this.attendance()
      .assignPosition(name, (failure) => this.toasts.failure(what, 'saved', failure))
      .subscribe((stored) => {
        // Passes on the record that came back from the save, not the name that was chosen.
        this.events.announce('qz.attendance.positionAssigned', stored);
        this.analytics.recordPositionChange(stored);
      });
  }
}
