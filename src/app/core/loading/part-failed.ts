import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadFailed } from './load-failed';

/**
 * For the `@error` of a part that loads after its page. The browser loads its program again only with the whole page.
 */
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
