/*
 * Draws a row for each refused entry, with its notice. "Edit" hands that same entry to takeBack,
 * and is left out once the entry is marked as back. Unlike NotAdded, it offers no way to dismiss
 * one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Tells } from '../telling/tells';
import { Additions } from './additions';

/** For the place above a form that adds one thing after another: says which entries were refused, and why. */
@Component({
  selector: 'qz-refused-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, Tells],
  host: { '[class.ng-dirty]': 'of().refused().length > 0' },
  template: `
    @for (one of of().refused(); track one) {
      <div class="failures" [qzTells]="one.failure">
        <span>{{ one.notice }}</span>
        @if (!one.isBack) {
          <button matButton type="button" (click)="of().takeBack(one)">Edit</button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
    }

    :host:empty {
      display: none;
    }

    .failures {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 16px;
    }

    button {
      flex: none;
      margin-block: -8px;
    }
  `,
})
export class RefusedEntries<E> {
  /**
   * With no rows the host is hidden, so it takes up no gap in the layout around it. The comment
   * nodes that Angular leaves there don't count for :empty.
   */
  readonly of = input.required<Additions<E>>();
}
