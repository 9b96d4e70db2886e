/*
 * Turns a failure into the lines of an alert, and drops the line about a field once its control in
 * the surrounding form emits a value. An effect subscribes to the controls that the failure names
 * and notes each change, and the computed lines leave those fields out.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import { ControlContainer } from '@angular/forms';
import { Failure } from '../failures/failure';
import { Tells } from './tells';

/** The alert of a `qz-failure-list`. Only lists with a failure have one, as a page may have hundreds of lists. */
@Component({
  selector: 'qz-failure-alert',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: Tells, inputs: ['qzTells: failure'] }],
  template: `
    @if (lines().length > 0) {
      <ul class="failures">
        @for (line of lines(); track $index) {
          <li>{{ line }}</li>
        }
      </ul>
    }
  `,
})
export class FailureAlert {
  readonly failure = input.required<Failure>();
  readonly withStatus = input.required<boolean>();

  private readonly form = inject(ControlContainer, { optional: true });
  /**
   * Empties itself with each new failure, so a field that was changed after the last one can show
   * its new line.
   */
  private readonly changedFields = linkedSignal<unknown, string[]>({ source: this.failure, computation: () => [] });

  protected readonly lines = computed(() => {
    const { fields, lines, message, status } = this.failure();
    const ofFields = Object.entries(fields);
    // With a message, or without fields, the general lines count. Lines about fields thus never
    // get the status.
    if (message || ofFields.length === 0) return this.withStatus() && status ? [...lines, status] : lines;
    return ofFields.filter(([field]) => !this.changedFields().includes(field)).map(([, words]) => words);
  });

  constructor() {
    effect((onCleanup) => {
      for (const field of Object.keys(this.failure().fields)) {
        const change = () => this.changedFields.update((fields) => [...fields, field]);
        const changes = this.form?.control?.get(field)?.valueChanges.subscribe(change);
        onCleanup(() => changes?.unsubscribe());
      }
    });
  }
}
