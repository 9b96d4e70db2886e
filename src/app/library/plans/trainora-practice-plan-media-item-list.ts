/*
 * Lists media entries and opens the picked one in a dialog. The same input feeds the entries and
 * the notice that takes their place when the array is empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { Entries } from '../entries/entries';
import { NoEntries } from '../entries/no-entries';
import { TrainoraMediaItem } from '../library-item';
import { TrainoraMediaItemModal } from '../media/trainora-media-item-modal';

/** The media of one part of a plan. They open in a dialog, also for visitors. */
@Component({
  selector: 'qz-trainora-practice-plan-media-item-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entries, NoEntries],
  template: `
    <qz-entries kind="mediaItem" [items]="media()" (picked)="openMediaItem($event)" />
    @if (media().length === 0) {
      <qz-no-entries class="in-the-middle" kind="mediaItem" />
    }
  `,
  styleUrl: '../frame/middle.scss',
})
export class TrainoraPracticePlanMediaItemList {
  /**
   * Plays no part in drawing the list; it is only handed on to the dialog.
   */
  readonly activity = input.required<string>();
  readonly media = input.required<TrainoraMediaItem[]>();

  private readonly openDialog = injectOpenDialog();

  /**
   * Reads the activity at the time of the pick, so the dialog gets the current value together with
   * the item.
   */
  protected openMediaItem(item: TrainoraMediaItem): void {
    this.openDialog(TrainoraMediaItemModal, {
      data: { activity: this.activity(), item },
      ariaLabel: 'Trainora Media',
      width: '720px',
      maxWidth: '100vw',
      size: 'full-screen-when-narrow',
      closedBy: ['escape', 'leaving'],
    });
  }
}
