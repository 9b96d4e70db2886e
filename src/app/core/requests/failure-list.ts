import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { Failed, failureLines, failureStatus } from './failure';
import { FailurePlaces } from './told-failure';

/** Says why something failed; empty while there is no failure. */
@Component({
  selector: 'qz-failure-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (lines().length > 0) {
      <div role="alert">
        <ul class="failures">
          @for (line of lines(); track $index) {
            <li>{{ line }}</li>
          }
        </ul>
      </div>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
  `,
})
export class FailureList {
  readonly failure = input.required<Failed | null>();
  /** Adds a line with the answer's status. */
  readonly withStatus = input(false, { transform: booleanAttribute });

  protected readonly lines = computed(() => {
    const failure = this.failure();
    if (!failure) return [];
    const status = this.withStatus() && failureStatus(failure.reason);
    return status ? [...failureLines(failure.reason), status] : failureLines(failure.reason);
  });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(DestroyRef).onDestroy(inject(FailurePlaces).add(element, this.failure));
  }
}
