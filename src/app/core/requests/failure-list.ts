/*
 * Turns a failure into lines of text and hides those whose form field has since been changed. An
 * effect listens to the controls named in the failure and notes the changed ones in
 * `changedFields`, from which `lines` is computed again. The element is also registered with
 * `FailurePlaces` for as long as the component lives.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { ControlContainer } from '@angular/forms';
import { Failed, failureLines, failureStatus, fieldErrors } from './failure';
import { FailurePlaces } from './told-failure';

/**
 * Says why something failed; empty while there is no failure. On or inside a [formGroup], what the service said about a
 * field goes once that field is changed.
 */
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

  /**
   * Null outside a form; the messages about fields then stay until the failure changes.
   */
  private readonly form = inject(ControlContainer, { optional: true });
  /**
   * Starts empty again with each new failure object, even if it names the same fields.
   */
  private readonly changedFields = linkedSignal<unknown, string[]>({ source: this.failure, computation: () => [] });

  protected readonly lines = computed(() => {
    const failure = this.failure();
    if (!failure) return [];
    const ofFields = Object.entries(fieldErrors(failure.reason));
    // Returns even when the filter leaves nothing, so no general text appears once the last of the
    // fields is changed.
    if (ofFields.length > 0)
      return ofFields.filter(([field]) => !this.changedFields().includes(field)).map(([, message]) => message);
    // A status of 0, when no answer came, is falsy and adds no line.
    const status = this.withStatus() && failureStatus(failure.reason);
    return status ? [...failureLines(failure.reason), status] : failureLines(failure.reason);
  });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(DestroyRef).onDestroy(inject(FailurePlaces).add(element, this.failure));
    // A new failure first ends the subscriptions for the old one. A field without a control gives
    // none, and a field noted twice does no harm, because `lines` only asks whether it is
    // included.
    effect((onCleanup) => {
      for (const field of Object.keys(fieldErrors(this.failure()?.reason))) {
        const change = () => this.changedFields.update((fields) => [...fields, field]);
        const changes = this.form?.control?.get(field)?.valueChanges.subscribe(change);
        onCleanup(() => changes?.unsubscribe());
      }
    });
  }
}
