/*
 * Draws a button and, while the line is being saved, a busy text over it in the same grid cell, so
 * the line keeps its layout. It removes nothing itself: a click emits an event, and the parent
 * does the work and reports back through the inputs.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Busy } from '../../core/loading/busy';
import { Deletes } from '../../core/tasks/deletes';

/** The button at the end of a line that removes it. It also shows that the line is being saved. */
@Component({
  selector: 'qz-remove-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Deletes, MatButton],
  template: `
    <button
      matButton
      type="button"
      [class.busy]="isBusy()"
      [disabled]="disabled()"
      [qzDeletes]="what()"
      (click)="removed.emit()"
    >
      Remove
    </button>
    @if (isBusy()) {
      <qz-busy class="small">Saving...</qz-busy>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
    }
    button,
    qz-busy {
      grid-area: 1 / 1;
    }
    button {
      --mat-button-text-container-height: 36px;
    }
    /* It stays, so that it keeps the focus. */
    .busy {
      --mat-button-text-label-text-color: transparent;
      --mat-button-text-disabled-label-text-color: transparent;
    }
    qz-busy {
      pointer-events: none;
    }
  `,
})
export class RemoveButton {
  /** The line's text, for screen readers. */
  readonly what = input.required<string | null | undefined>();
  /**
   * The transform lets a bare "disabled" attribute in a template count as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Changes only the looks. A parent that wants no second click meanwhile has to set disabled as
   * well.
   */
  readonly isBusy = input(false);
  readonly removed = output();
}
