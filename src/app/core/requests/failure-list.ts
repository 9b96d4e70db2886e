import { Component, computed, input } from '@angular/core';
import { failureLines } from './failure';

/** The lines of a refused request; nothing while there is no failure. */
@Component({
  selector: 'qz-failure-list',
  template: `
    @if (lines().length > 0) {
      <ul class="failures" role="alert">
        @for (line of lines(); track $index) {
          <li>{{ line }}</li>
        }
      </ul>
    }
  `,
})
export class FailureList {
  /** Null while nothing has failed: a failure itself may be undefined. */
  readonly failure = input.required<{ reason: unknown } | null>();
  protected readonly lines = computed(() => {
    const failure = this.failure();
    return failure ? failureLines(failure.reason) : [];
  });
}
