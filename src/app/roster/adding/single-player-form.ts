import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { injectNextEntry } from '../../core/fields/next-entry';
import { ANY_POSITION } from '../../team/members/membership';
import { NewMembership } from '../../team/members/membership-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { positionNames } from '../position-names';

@Component({
  selector: 'qz-single-player-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatButton, MatSelectModule, MatSlideToggle, ReactiveFormsModule],
  template: `
    @let isCoach = form.controls.status.value === statuses.COACH;
    <form aria-label="New Player" [formGroup]="form" (ngSubmit)="confirmAdd()">
      <mat-slide-toggle formControlName="isManager">Manager</mat-slide-toggle>
      <mat-form-field class="text">
        <mat-label>Full Name</mat-label>
        <input
          matInput
          required
          autocomplete="off"
          formControlName="name"
          (beforeinput)="backSpacing.set($event.inputType.endsWith('Backward'))"
        />
      </mat-form-field>
      <mat-form-field class="text">
        <mat-label>Email</mat-label>
        <input matInput required type="email" autocomplete="off" formControlName="email" />
      </mat-form-field>
      @if (!isCoach) {
        <mat-form-field class="jersey">
          <input matInput autocomplete="off" aria-label="Jersey" placeholder="#" formControlName="jersey" />
        </mat-form-field>
      }
      <mat-form-field class="class">
        <mat-label>Class</mat-label>
        <mat-select formControlName="status">
          <mat-option [value]="statuses.FULLTIME">Full-time</mat-option>
          <mat-option [value]="statuses.SPARE">Spare</mat-option>
          <mat-option [value]="statuses.COACH">Coach</mat-option>
        </mat-select>
      </mat-form-field>
      @if (!isCoach) {
        <mat-form-field class="position">
          <mat-label>Primary</mat-label>
          <mat-select formControlName="position">
            @for (name of positions(); track name) {
              <mat-option [value]="name">{{ name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
      <button matButton="filled">Add</button>
    </form>
  `,
  styles: `
    form {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 16px 12px;
    }

    mat-form-field {
      min-width: 0;
    }

    .text {
      flex: 4 1 200px;
    }

    .jersey {
      flex: 0 0 64px;
    }

    .class {
      flex: 1 1 124px;
    }

    .position {
      flex: 1 1 156px;
    }

    button {
      margin-inline-start: auto;
    }

    @media (width < 600px) {
      .text {
        flex-basis: 100%;
      }
    }
  `,
})
export class SinglePlayerForm {
  readonly isBusy = input.required<boolean>();
  readonly entered = output<NewMembership>();

  private readonly team = inject(TeamStore);
  private readonly nextEntry = injectNextEntry(() => this.isBusy());
  private readonly shownForm = viewChild.required(FormGroupDirective);

  protected readonly statuses = MembershipStatusValues;
  protected readonly positions = computed(() => positionNames(this.team.positions.value(), ANY_POSITION));
  protected readonly form = inject(NonNullableFormBuilder).group({
    isManager: false,
    name: ['', filled],
    email: ['', [Validators.required, Validators.email]],
    jersey: '',
    status: MembershipStatusValues.FULLTIME as number,
    position: ANY_POSITION,
  });
  /** Someone has deleted the name: it isn't suggested again. */
  protected readonly backSpacing = signal(false);

  constructor() {
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.suggestName());
  }

  initNewMember(): void {
    this.shownForm().resetForm();
    this.backSpacing.set(false);
    this.nextEntry();
  }

  protected confirmAdd(): void {
    if (this.form.invalid) return;
    const { isManager, name, email, jersey, status, position } = this.form.getRawValue();
    this.entered.emit({
      type: isManager ? 'Managership' : 'Playership',
      primary_position: position,
      status,
      user: { email },
      player_name: name.trim(),
      ...(jersey && { player_jersey_number: jersey.trim() }),
    });
  }

  private suggestName(): void {
    const { name, email } = this.form.controls;
    if (!name.value && email.valid && !this.backSpacing()) name.setValue(email.value.split('@')[0]);
  }
}
