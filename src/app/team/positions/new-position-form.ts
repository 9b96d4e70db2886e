/*
 * Draws the form for a new position and sends what was entered through `PositionChanges`. A valid
 * submit calls `additions.add()`; the `Additions` object is given functions to empty the form,
 * name the entry and send it. The ring in the button and the element below the form get that same
 * object, so they follow the same additions. `PositionChanges` isn't provided in the root, so a
 * surrounding injector has to supply it.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, FormGroupDirective, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { AddingRing } from '../../core/adding/adding-ring';
import { Additions } from '../../core/adding/additions';
import { NotAdded } from '../../core/adding/not-added';
import { reactiveEntry } from '../../core/adding/reactive-entry';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { ReadableNumber } from '../../core/fields/readable-number';
import { Draft } from '../../core/requests/record-list';
import { Position } from '../team';
import { PositionChanges } from './position-changes';

/**
 * `disabledInteractive` keeps the button focusable by leaving out the native `disabled` attribute.
 * Enter in a field can therefore submit an invalid form, and the `form.valid` test in `ngSubmit`
 * is what stops it.
 */
@Component({
  selector: 'qz-new-position-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, FormFields, MatButton, NotAdded, ReactiveFormsModule, ReadableNumber],
  host: { class: 'stack' },
  template: `
    <form aria-label="New Position" [formGroup]="form" (ngSubmit)="form.valid && additions.add()">
      <mat-form-field class="name" floatLabel="always">
        <mat-label>Position</mat-label>
        <input matInput required autocomplete="off" placeholder="Name" formControlName="name" />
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
          />
        </mat-form-field>
      }
      <button matButton="filled" disabledInteractive [disabled]="form.invalid">
        Add <qz-adding-ring [of]="additions" />
      </button>
    </form>
    <qz-not-added [of]="additions" />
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
  /**
   * The directive is needed, not just the group: its `resetForm` also forgets that the form was
   * submitted. Otherwise the emptied name field would show its error straight after an addition.
   */
  private readonly shownForm = viewChild.required(FormGroupDirective);

  /**
   * Each `field` is a control's name in `form` and also the key under which the count is sent, so
   * the names must change together.
   */
  protected readonly counts = [
    { field: 'min_players', label: 'Minimum Players', placeholder: 'No Minimum' },
    { field: 'max_players', label: 'Maximum Players', placeholder: 'No Maximum' },
  ] as const;
  /**
   * A reset gives the name '' and not null, so `trim()` keeps working. The counts go back to null,
   * which a number field that was emptied by hand gives, too.
   */
  protected readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: filled }),
    min_players: new FormControl<number | null>(null),
    max_players: new FormControl<number | null>(null),
  });
  protected readonly additions = new Additions({
    ...reactiveEntry(() => this.form),
    // It stands after the spread, so it wins over a `clear` in there. The arrow function puts off
    // reading `shownForm`, which would throw before the view exists.
    clear: () => this.shownForm().resetForm(),
    nameOf: ({ name }) => name.trim(),
    // ' Goalie ' with no minimum and a maximum of 2 is sent as `{ name: 'Goalie', max_players: 2
    // }`. Only null is dropped, so a typed 0 is sent.
    send: (entered) => this.changes.add(asPosition(entered)),
  });
}

/** Numbers that nobody has typed aren't sent. */
const asPosition = ({ name, ...counts }: Draft<Position>): Draft<Position> => ({
  name: name.trim(),
  ...Object.fromEntries(Object.entries(counts).filter(([, count]) => count !== null)),
});
