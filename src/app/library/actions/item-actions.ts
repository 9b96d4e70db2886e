/*
 * Offers to share a library item and to like it. The item gives the texts, its kind selects the
 * word and the details page to share, and the place gives the activity and the route's parameters.
 * A click on Share gathers these into one object and hands it to the share dialog. The Share
 * button is left out when the settings say mobile, and the like button for visitors and for items
 * without a src_id.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService } from '@uirouter/angular';
import share from 'icons/share.svg';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { Icon } from '../../core/icons/icon';
import { injectSettings } from '../../core/settings/settings';
import { CurrentUser } from '../../identity/current-user';
import { ItemKind, LibraryItem, Place } from '../library-item';
import { TrainoraLikeAction } from './trainora-like-action';
import { TrainoraShareModal } from './trainora-share-modal';

/**
 * Ties an item's kind to the word for it in the shared texts and to the router state of its
 * details. With `as const` the words stay literal types, so they fit the type 'video' | 'content'
 * that the share dialog expects. A new kind needs an entry here.
 */
const SHARED_AS = {
  mediaItem: { type: 'video', state: 'mediaLibrary.mediaItems.details' },
  practicePlan: { type: 'content', state: 'practicePlanLibrary.practicePlans.details' },
} as const;

/** The row below an item's picture or video. */
@Component({
  selector: 'qz-item-actions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton, TrainoraLikeAction],
  template: `
    @if (!settings.isMobile) {
      <button matButton type="button" (click)="openShareModal()"><mat-icon [svg]="icons.share" />Share</button>
    }
    @if (!isVisitor() && item().src_id) {
      <qz-trainora-like-action [activity]="place().activity" [srcId]="item().src_id" />
    }
  `,
  styles: `
    :host(:not(:empty)) {
      display: flex;
      align-items: center;
      height: 52px;
      padding-inline: 4px 8px;
      border-block: 1px solid var(--mat-sys-outline-variant);
    }

    qz-trainora-like-action {
      margin-left: auto;
    }
  `,
})
export class ItemActions {
  readonly kind = input.required<ItemKind>();
  readonly item = input.required<LibraryItem>();
  readonly place = input.required<Place>();

  private readonly states = inject(StateService);
  private readonly openDialog = injectOpenDialog();
  protected readonly settings = injectSettings();
  protected readonly isVisitor = inject(CurrentUser).isVisitor;
  protected readonly icons = { share };

  protected openShareModal(): void {
    const { title, description_plain, thumbs, src_id } = this.item();
    const { type, state } = SHARED_AS[this.kind()];
    // The item's own src_id comes after the spread, so it wins over one in the place. The router
    // gives null when it can't build an address, and the empty string then leaves just the base.
    const path = this.states.href(state, { ...this.place(), src_id: String(src_id) }) ?? '';
    const data = {
      activity: this.place().activity,
      title: title ?? '',
      description: description_plain ?? '',
      image: thumbs?._720p ?? '',
      type,
      url: new URL(this.settings.cdnBaseURL + path, location.origin).href,
    };
    this.openDialog(TrainoraShareModal, { data, width: '400px', closedBy: ['escape', 'outside', 'leaving'] });
  }
}
