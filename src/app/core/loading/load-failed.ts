import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';

/** Stands where something could not be loaded: <qz-load-failed what="The players" (again)="players.reload()" /> */
@Component({
  selector: 'qz-load-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  template: `
    <p class="row" role="alert">
      {{ what() }} could not be loaded.
      <button matButton type="button" (click)="again.emit()">Try again</button>
    </p>
  `,
  styles: `
    p {
      margin: 0;
    }
  `,
})
export class LoadFailed {
  readonly what = input.required<string>();
  readonly again = output();
}
