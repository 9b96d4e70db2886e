import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
} from '@angular/core';
import { isStillAt } from '../../core/fields/lost-focus';
import { isInSight } from '../../core/layout/in-sight';
import { Failed, mayBeDone } from '../../core/requests/failure';
import { FailureList } from '../../core/requests/failure-list';

/** Why a form was not saved, or that nobody knows whether it was. */
@Component({
  selector: 'qz-write-failure',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList],
  host: { class: 'stack', '[hidden]': '!failure()' },
  template: `
    <qz-failure-list [failure]="failure()" />
    @if (isUnanswered()) {
      <p class="notice" role="status">
        This may have been saved all the same. If you save again, we look for it first.
      </p>
    }
  `,
  styles: `
    :host {
      scroll-margin-top: calc(84px - var(--qz-top-bar));
    }
  `,
})
export class WriteFailure {
  readonly failure = input.required<Failed | null>();

  protected readonly isUnanswered = computed(() => {
    const failure = this.failure();
    return failure !== null && mayBeDone(failure.reason);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone, "Save" is a screen further down.
    afterRenderEffect(() => {
      const form = this.failure() && host.closest('form');
      if (form && isStillAt(form) && isInSight(form)) host.scrollIntoView({ block: 'nearest' });
    });
  }
}
