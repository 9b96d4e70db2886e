import { ChangeDetectionStrategy, Component, effect, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { injectNextEntry } from '../core/fields/next-entry';
import { FailureList } from '../core/telling/failure-list';
import { FormTask } from '../core/tasks/task';

/** A line of fields, given as content, with "Add" at its end and the reason of a refusal below. */
@Component({
  selector: 'qz-add-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, MatButton],
  template: `
    <form class="stack" autocomplete="off" novalidate (submit)="submit($event)">
      <div class="field-line" [inert]="task().running()">
        <ng-content />
        <div class="actions">
          <button
            matButton="filled"
            type="submit"
            disabledInteractive
            [attr.aria-label]="label()"
            [disabled]="!isComplete() || task().running()"
          >
            Add
          </button>
        </div>
      </div>
      <qz-failure-list [failure]="task().failure()" withStatus />
    </form>
  `,
  styles: `
    @media (max-width: 599px) {
      .actions {
        flex-basis: 100%;
      }
    }
  `,
})
export class AddForm {
  readonly task = input.required<FormTask<[]>>();
  readonly isComplete = input.required<boolean>();
  /** The button's name for screen readers. */
  readonly label = input<string>();

  constructor() {
    let wasRunning = false;
    const nextEntry = injectNextEntry(() => wasRunning || this.task().running());
    effect(() => {
      const isRunning = this.task().running();
      if (wasRunning && !isRunning && !this.task().failure()) nextEntry();
      wasRunning = isRunning;
    });
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.isComplete()) this.task().run();
  }
}
