/*
 * Draws the delete button of a row and removes that row's item when it is pressed. It doesn't
 * change the list itself: the repository announces the removal and attachedList drops the row, so
 * after a failure the row stays. Each button has its own task, which disables only that button.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import remove from 'icons/delete.svg';
import { Icon } from '../../core/icons/icon';
import { Deletes } from '../../core/tasks/deletes';
import { task } from '../../core/tasks/task';
import { LibraryItem } from '../library-item';
import { EventContentRepository, EventList } from './event-content-repository';

/** Takes one item off an event's list. Others can be taken off meanwhile. */
@Component({
  selector: 'qz-unattach-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, Icon, MatIconButton],
  template: `
    <button
      matIconButton
      type="button"
      aria-label="Delete Content"
      [qzDeletes]="item().title"
      [disabled]="removal.running()"
      (click)="removal.run()"
    >
      <mat-icon [svg]="icons.remove" />
    </button>
  `,
})
export class UnattachButton {
  readonly list = input.required<EventList>();
  readonly item = input.required<LibraryItem>();

  private readonly repository = inject(EventContentRepository);

  protected readonly icons = { remove };
  /**
   * The inputs are read inside the function because a required input has no value yet while the
   * fields are being initialized.
   */
  protected readonly removal = task('The item', 'removed', () => this.repository.unattach(this.list(), this.item()), {
    says: {
      success: 'Successfully removed Trainora content from event',
      failure: 'An error occured while removing that item, please try again later.',
    },
  });
}
