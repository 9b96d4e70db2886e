/*
 * Shows a failed write above or beside a form, and adds a hint when the outcome is unclear.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Failure } from '../../core/failures/failure';
import { FailureList } from '../../core/telling/failure-list';

/** Why a form was not saved, or that nobody knows whether it was. */
@Component({
  selector: 'qz-write-failure',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList],
  host: { class: 'stack', '[hidden]': '!failure()' },
  template: `
    <qz-failure-list [failure]="failure()" />
    @if (failure()?.kind === 'unclear') {
      <p class="notice" role="status">
        This may have been saved all the same. If you save again, we look for it first.
      </p>
    }
  `,
})
export class WriteFailure {
  /**
   * Null means that nothing went wrong: the whole element is then hidden. The input is required,
   * so a form has to pass null explicitly.
   */
  readonly failure = input.required<Failure | null>();
}
