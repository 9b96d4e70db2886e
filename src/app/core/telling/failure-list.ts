import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { Failure } from '../failures/failure';
import { FailureAlert } from './failure-alert';

/**
 * Says why something failed; empty while there is no failure. On or inside a [formGroup], what the service said about a
 * field goes once that field is changed.
 */
@Component({
  selector: 'qz-failure-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureAlert],
  template: `
    @if (failure(); as shown) {
      <qz-failure-alert [failure]="shown" [withStatus]="withStatus()" />
    }
  `,
  styles: `
    /* Its alert is empty once all refused fields were changed. */
    :host:empty,
    :host:has(> :empty) {
      display: none;
    }
  `,
})
export class FailureList {
  readonly failure = input.required<Failure | null>();
  /** Adds a line with the answer's status, unless the lines are about fields. */
  readonly withStatus = input(false, { transform: booleanAttribute });
}
