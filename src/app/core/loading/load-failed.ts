import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';

/**
 * Stands where something could not be loaded: <qz-load-failed what="The players" (again)="players.reload()" />
 * Its content follows the button.
 */
@Component({
  selector: 'qz-load-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  template: `
    <p class="row" role="alert">
      <span [class.visually-hidden]="compact()">{{ what() }} could not be loaded. </span>
      <button matButton type="button" (click)="again.emit()">Try again</button>
      <ng-content />
    </p>
  `,
  styles: `
    p {
      margin: 0;
      column-gap: 20px;
    }

    /* On a line of its own, the button's words begin exactly below the text. */
    :not(.visually-hidden) + button {
      margin-inline-start: -12px;
    }
  `,
})
export class LoadFailed {
  readonly what = input.required<string>();
  /** For a table's cell: only the button shows. */
  readonly compact = input(false, { transform: booleanAttribute });
  readonly again = output();
}
