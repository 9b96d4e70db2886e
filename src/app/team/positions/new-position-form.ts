import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, FormGroupDirective, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { injectNextEntry } from '../../core/fields/next-entry';
import { ReadableNumber } from '../../core/fields/readable-number';
import { FailureList } from '../../core/telling/failure-list';
import { Draft } from '../../core/requests/record-list';
import { formTask } from '../../core/tasks/task';
import { Position } from '../team';
import { PositionChanges } from './position-changes';

@Component({
  selector: 'qz-new-position-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, FormFields, MatButton, ReactiveFormsModule, ReadableNumber],
  host: { class: 'stack' },
  template: `
    <qz-failure-list [failure]="adding.failure()" withStatus />
    <form aria-label="New Position" [formGroup]="form" (ngSubmit)="add()">
      <mat-form-field class="name" floatLabel="always">
        <mat-label>Position</mat-label>
        <input
          matInput
          required
          autocomplete="off"
          placeholder="Name"
          formControlName="name"
          [readonly]="adding.running()"
        />
        <mat-error>The position name is required.</mat-error>
      </mat-form-field>
      @for (count of counts; track count.field) {
        <mat-form-field floatLabel="always">
          <mat-label>{{ count.label }}</mat-label>
          <input
            matInput
            qzReadableNumber
            type="number"
            [placeholder]="count.placeholder"
            [formControlName]="count.field"
            [readonly]="adding.running()"
          />
        </mat-form-field>
      }
      <button matButton="filled" disabledInteractive [disabled]="form.invalid || adding.running()">Add</button>
    </form>
  `,
  styles: `
    form {
      /* As pale as in the rows below: "No Minimum" is no value. */
      --mat-form-field-outlined-input-text-placeholder-color: #757575;
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      align-items: start;
      gap: 16px;

      @media (min-width: 720px) {
        grid-template-columns: 2fr 1fr 1fr auto;
      }
    }

    button {
      margin-top: 4px;
    }

    @media (width < 720px) {
      .name,
      button {
        grid-column: 1 / -1;
      }

      button {
        justify-self: end;
        margin: 0;
      }
    }
  `,
})
export class NewPositionForm {
  private readonly changes = inject(PositionChanges);
  private readonly nextEntry = injectNextEntry(() => this.adding.running());
  private readonly shownForm = viewChild.required(FormGroupDirective);

  protected readonly counts = [
    { field: 'min_players', label: 'Minimum Players', placeholder: 'No Minimum' },
    { field: 'max_players', label: 'Maximum Players', placeholder: 'No Maximum' },
  ] as const;
  protected readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: filled }),
    min_players: new FormControl<number | null>(null),
    max_players: new FormControl<number | null>(null),
  });
  protected readonly adding = formTask(
    ({ name }) => name,
    'saved',
    (position: Draft<Position>) => this.changes.add(position),
    {
      done: () => {
        this.shownForm().resetForm();
        this.nextEntry();
      },
    },
  );

  /** Numbers that nobody has touched aren't sent. */
  protected add(): void {
    if (this.form.invalid) return;
    const { name, min_players, max_players } = this.form.controls;
    this.adding.run({
      name: name.value.trim(),
      ...(min_players.dirty && { min_players: min_players.value }),
      ...(max_players.dirty && { max_players: max_players.value }),
    });
  }
}
