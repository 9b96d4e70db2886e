/*
 * Shows a row for each entry that waits in Additions, with its notice and two ways out: back into
 * the form, or away. While any wait, the host carries the class that Angular gives to changed
 * forms.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Additions } from './additions';

/** For the place directly below a form that adds one thing after another: says what isn't added, and why. */
@Component({
  selector: 'qz-not-added',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  host: { '[class.ng-dirty]': 'of().waiting().length > 0' },
  template: `
    @for (one of of().waiting(); track one) {
      <div class="failures" role="group" [attr.aria-label]="one.notice">
        <span>{{ one.notice }}</span>
        <button matButton type="button" (click)="of().takeBack(one)">Edit</button>
        <button matButton type="button" (click)="of().dismiss(one)">Dismiss</button>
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
      flex-wrap: wrap;
      align-items: center;
      justify-content: end;
      gap: 8px;
    }

    span {
      flex: 1 1 240px;
    }

    button {
      margin-block: -4px;
    }
  `,
})
export class NotAdded<E> {
  /**
   * Rows are tracked, and handed back to takeBack and dismiss, as the very objects in waiting.
   * Additions finds them by identity, so two entries with equal values stay apart.
   */
  readonly of = input.required<Additions<E>>();
}
