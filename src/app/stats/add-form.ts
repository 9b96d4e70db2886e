/*
 * Frames a line of projected fields as a form and hands the entry over to the given Additions when
 * it is submitted. The form holds no values itself: the caller owns the fields and says through
 * isComplete when they may be sent. The same Additions feeds the ring in the button and the
 * element below the form.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { AddingRing } from '../core/adding/adding-ring';
import { Additions } from '../core/adding/additions';
import { NotAdded } from '../core/adding/not-added';

/** A line of fields, given as content, with "Add" at its end. */
@Component({
  selector: 'qz-add-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, MatButton, NotAdded],
  host: { class: 'stack' },
  template: `
    <form class="field-line" autocomplete="off" novalidate (submit)="submit($event)">
      <ng-content />
      <div class="actions">
        <button
          matButton="filled"
          type="submit"
          disabledInteractive
          [attr.aria-label]="label()"
          [disabled]="!isComplete()"
        >
          Add <qz-adding-ring [of]="additions()" />
        </button>
      </div>
    </form>
    <qz-not-added [of]="additions()" />
  `,
  styles: `
    @media (max-width: 599px) {
      .actions {
        flex-basis: 100%;
      }
    }
  `,
})
export class AddForm<E> {
  readonly additions = input.required<Additions<E>>();
  readonly isComplete = input.required<boolean>();
  /** The button's name for screen readers. */
  readonly label = input<string>();

  protected submit(event: Event): void {
    // Without this the browser would submit the form natively and load the page anew.
    event.preventDefault();
    // A disabledInteractive button is not natively disabled, so an incomplete form can still be
    // submitted, for instance with Enter.
    if (this.isComplete()) this.additions().add();
  }
}
