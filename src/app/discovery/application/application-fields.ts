/*
 * Draws the inputs of an application and offers the positions and statuses that the team has. The
 * form belongs to the parent, and the inputs bind straight to its controls, so nothing has to be
 * handed back. Both lists are loaded together for the team's token, and a single notice with a
 * retry covers them if that fails.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { forkJoin } from 'rxjs';
import { FormFields } from '../../core/fields/form-fields';
import { SelectByTab } from '../../core/fields/select-by-tab';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { PositionRepository } from '../../team/positions/position-repository';
import { TeamRepository } from '../../team/team-repository';
import { ApplicationForm, LONGEST_MESSAGE } from './application-form';

/**
 * A position option carries the whole position object, while a status option carries only the
 * group's name. applicationOf relies on this difference when it turns the form into what is sent.
 */
@Component({
  selector: 'qz-application-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, LoadFailed, MatSelectModule, ReactiveFormsModule, SelectByTab],
  host: { class: 'stack' },
  template: `
    @let fields = form().controls;
    <div class="fields">
      <mat-form-field>
        <mat-label>Name</mat-label>
        <input matInput autocomplete="name" [formControl]="fields.name" />
        <mat-error>Name is required.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Email</mat-label>
        <input matInput type="email" autocomplete="email" [formControl]="fields.email" />
        @if (fields.email.hasError('required')) {
          <mat-error>Email is required.</mat-error>
        }
      </mat-form-field>
    </div>
    <div class="fields">
      <mat-form-field>
        <mat-label>Position</mat-label>
        <mat-select [formControl]="fields.position">
          @for (position of choices.value()?.positions; track position.id) {
            <mat-option [value]="position">{{ position.name }}</mat-option>
          }
        </mat-select>
        <mat-error>Position is required.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Status</mat-label>
        <mat-select [formControl]="fields.player_group">
          @for (group of activeGroups(); track group) {
            <mat-option [value]="group.name">{{ group.name }}</mat-option>
          }
        </mat-select>
        <mat-error>Status is required.</mat-error>
      </mat-form-field>
    </div>
    @if (choices.failure()) {
      <qz-load-failed what="The team's positions and statuses" (again)="choices.reload()" />
    }
    <mat-form-field>
      <mat-label>Message to Team Manager</mat-label>
      <textarea #message matInput rows="3" [formControl]="fields.message" qzSelectByTab></textarea>
      <mat-hint align="end">{{ message.value.length }} / {{ longestMessage }}</mat-hint>
      <mat-error class="count">{{ message.value.length }} / {{ longestMessage }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    /* A locked name and address are still what the team is told. */
    :host {
      --mat-form-field-outlined-disabled-input-text-color: var(--mat-sys-on-surface-variant);
      --mat-form-field-outlined-disabled-label-text-color: var(--mat-sys-on-surface-variant);
    }

    .count {
      text-align: end;
    }
  `,
})
export class ApplicationFields {
  readonly teamToken = input.required<string>();
  /**
   * Controls that applicationForm has disabled show up here as locked inputs; the styles below
   * keep their text readable.
   */
  readonly form = input.required<ApplicationForm>();

  private readonly positions = inject(PositionRepository);
  private readonly teams = inject(TeamRepository);

  /**
   * The same constant feeds the form's validator, so the counter and the error agree. The textarea
   * doesn't cut off longer text: one character too many shows as "151 / 150" and makes the form
   * invalid. Spaces at the ends count too, since trimming happens only on sending.
   */
  protected readonly longestMessage = LONGEST_MESSAGE;
  /**
   * The token signal itself is passed as params, so a different team brings its own choices.
   */
  protected readonly choices = read({
    params: this.teamToken,
    // forkJoin gives a value only after both requests have completed, and fails as soon as either
    // does. The template can therefore count on having both lists or neither, and a reload asks
    // for both again.
    stream: ({ params: token }) =>
      forkJoin({ positions: this.positions.of(token).all(), groups: this.teams.playerGroups(token) }),
  });
  /**
   * Leaves out groups with "inactive" anywhere in their name, in any case: "Inactive" and "Now
   * inactive" go, "Active" stays. Until the choices arrive this is undefined, and the select has
   * no options.
   */
  protected readonly activeGroups = computed(() =>
    this.choices.value()?.groups.filter(({ name }) => !/inactive/i.test(name)),
  );
}
