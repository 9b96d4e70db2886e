/*
 * Collects the details of one new player and adds them in two steps. Submitting a valid form only
 * emits the player; the parent has that confirmed and then calls `additions.add`, which sends the
 * entry through PlayerAdditions. The same `additions` object feeds the ring on the button and the
 * list of players that weren't added. Both steps convert the form's values with asMember, so what
 * is confirmed and what is sent have the same shape. While the email is being typed, an empty name
 * is filled in from it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { AddingRing } from '../../core/adding/adding-ring';
import { Additions } from '../../core/adding/additions';
import { NotAdded } from '../../core/adding/not-added';
import { reactiveEntry } from '../../core/adding/reactive-entry';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { newAddress } from '../../identity/new-address';
import { ANY_POSITION } from '../../team/members/membership';
import { NewMembership } from '../../team/members/membership-repository';
import { MembershipStatusValues } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { positionNames } from '../position-names';
import { PlayerAdditions } from './player-additions';

/**
 * The raw value of the form below. The keys must match the names of its controls, since asMember
 * reads them by these names.
 */
interface Entered {
  isManager: boolean;
  name: string;
  email: string;
  jersey: string;
  status: number;
  position: string;
}

@Component({
  selector: 'qz-single-player-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, FormFields, MatButton, MatSelectModule, MatSlideToggle, NotAdded, ReactiveFormsModule],
  host: { class: 'stack' },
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
      <button matButton="filled">Add <qz-adding-ring [of]="additions" /></button>
    </form>
    <qz-not-added [of]="additions" />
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
  /** Someone wants to add this player. Call `additions.add` once they have confirmed it. */
  readonly entered = output<NewMembership>();

  private readonly team = inject(TeamStore);
  private readonly players = inject(PlayerAdditions);
  /**
   * Exists only once the view has been created; reading it earlier throws.
   */
  private readonly shownForm = viewChild.required(FormGroupDirective);

  protected readonly statuses = MembershipStatusValues;
  /**
   * Computed, so the choices follow the team's positions when these arrive or change after the
   * form is shown.
   */
  protected readonly positions = computed(() => positionNames(this.team.positions.value(), ANY_POSITION));
  /**
   * The controls are non-nullable, so a reset brings back these values and not null: the next
   * player starts again as Full-time in any position. The cast widens the type of the status
   * control, so that it can hold the other classes too.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    isManager: false,
    name: ['', filled],
    email: ['', newAddress()],
    jersey: '',
    status: MembershipStatusValues.FULLTIME as number,
    position: ANY_POSITION,
  });
  /** Someone has deleted the name: it isn't suggested again. */
  protected readonly backSpacing = signal(false);

  /**
   * The functions written out here come after the spread, so they replace any of the same name
   * that reactiveEntry supplies.
   */
  readonly additions = new Additions({
    ...reactiveEntry(() => this.form),
    // Resetting through the directive also clears its submitted state. With only the values reset,
    // the emptied required fields would show as errors at once. Lowering the flag lets a name be
    // suggested for the next player, even if the last one's was deleted.
    clear: () => {
      this.shownForm().resetForm();
      this.backSpacing.set(false);
    },
    nameOf: ({ name }) => name.trim(),
    // Sends the entry handed in and not the form's present content, which may already belong to
    // the next player.
    send: (player) => this.players.addMember(asMember(player)),
  });

  constructor() {
    // Listens to the whole group, since a change of either the name or the email can call for a
    // suggestion. Without an argument, takeUntilDestroyed needs an injection context, so this has
    // to stay in the constructor or a field initializer.
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.suggestName());
  }

  protected confirmAdd(): void {
    // An invalid form emits nothing. The raw value is used because its type has every field, while
    // `value` is typed as partial.
    if (this.form.valid) this.entered.emit(asMember(this.form.getRawValue()));
  }

  private suggestName(): void {
    const { name, email } = this.form.controls;
    if (!name.value && email.valid && !this.backSpacing()) name.setValue(email.value.split('@')[0]);
  }
}

/**
 * An empty jersey adds no key at all, rather than an empty number; " 7 " is sent as "7".
 */
const asMember = ({ isManager, name, email, jersey, status, position }: Entered): NewMembership => ({
  type: isManager ? 'Managership' : 'Playership',
  primary_position: position,
  status,
  user: { email },
  player_name: name.trim(),
  ...(jersey && { player_jersey_number: jersey.trim() }),
});
