import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadFailed } from './load-failed';

/** For the `@error` of a part that loads behind its page. Only a new start of the page asks for its program again. */
@Component({
  selector: 'qz-part-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed],
  template: `<qz-load-failed [what]="what()" (again)="location.reload()" />`,
})
export class PartFailed {
  readonly what = input.required<string>();
  protected readonly location = location;
}
