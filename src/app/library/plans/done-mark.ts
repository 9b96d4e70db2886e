/*
 * Shows a check icon while a plan counts as done, and nothing otherwise. It asks the shared
 * completion marks rather than the plan's record alone.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import done from 'icons/check_circle-fill.svg';
import { Icon } from '../../core/icons/icon';
import { TrainoraPracticePlan } from '../library-item';
import { CompletionMarks } from './completion-marks';

@Component({
  selector: 'qz-done-mark',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon],
  host: { class: 'contents' },
  template: `
    @if (isComplete()) {
      <mat-icon label="Done" [svg]="icons.done" />
    }
  `,
  styles: `
    mat-icon {
      flex: none;
      width: 28px;
      height: 28px;
      color: var(--mat-sys-primary);
    }
  `,
})
export class DoneMark {
  readonly plan = input.required<TrainoraPracticePlan>();

  private readonly marks = inject(CompletionMarks);
  /**
   * Depends on the marks and on the input, so a change made elsewhere on the page shows here
   * without a new record.
   */
  protected readonly isComplete = computed(() => this.marks.isComplete(this.plan()));
  protected readonly icons = { done };
}
