/*
 * Shows a media item in a dialog. The opener hands over the sport and the item as data, which the
 * template passes on to the media content with downloads enabled on phones too. The like button is
 * projected into that content, and only for people who aren't visitors and items whose src_id is
 * neither missing, empty nor 0.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogContent } from '@angular/material/dialog';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { CurrentUser } from '../../identity/current-user';
import { TrainoraLikeAction } from '../actions/trainora-like-action';
import { TrainoraMediaItem } from '../library-item';
import { MediaContent } from './media-content';

/** Shows one of a plan's media items over the plan. */
@Component({
  selector: 'qz-trainora-media-item-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, MatDialogContent, MediaContent, TrainoraLikeAction],
  template: `
    <qz-dialog-bar>{{ data.item.title }}</qz-dialog-bar>
    <mat-dialog-content>
      <qz-media-content [item]="data.item" [activity]="data.activity" [downloadsOnPhones]="true">
        @if (!isVisitor() && data.item.src_id) {
          <div class="actions"><qz-trainora-like-action [activity]="data.activity" [srcId]="data.item.src_id" /></div>
        }
      </qz-media-content>
    </mat-dialog-content>
  `,
  styles: `
    mat-dialog-content {
      --mat-dialog-content-padding: 8px;
      --mat-dialog-supporting-text-color: var(--mat-sys-on-surface);

      @media (min-width: 960px) {
        max-height: calc(100dvh - 128px);
      }
    }

    .actions {
      padding: 4px 8px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class TrainoraMediaItemModal extends Dialog<{ activity: string; item: TrainoraMediaItem }> {
  /**
   * Keeps the function rather than its result, so the template asks anew on each check. It is
   * called as a member of this dialog, so it must not rely on "this" being the CurrentUser.
   */
  protected readonly isVisitor = inject(CurrentUser).isVisitor;
}
