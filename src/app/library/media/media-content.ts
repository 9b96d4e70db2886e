/*
 * Picks the presentation of an item by its file type: 'pdf' gets a picture and a Download button,
 * 'mp4' gets the player, and another or missing type gets neither. The title and description are
 * shown in each case, and projected content such as action buttons stands between the medium and
 * the texts.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Markup } from '../../core/links/markup';
import { WindowOpener } from '../../core/links/window-opener';
import { ItemPicture } from '../frame/item-picture';
import { TrainoraMediaItem, isDocument } from '../library-item';
import { TrainoraVideoPlayer } from './trainora-video-player';

/** A media item: its sheet or video, what is given as content, and its texts. */
@Component({
  selector: 'qz-media-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemPicture, Markup, MatButton, TrainoraVideoPlayer],
  template: `
    @if (isSheet()) {
      <qz-item-picture [item]="item()" />
    } @else if (item().primary_file_container === 'mp4') {
      <qz-trainora-video-player [item]="item()" [activity]="activity()" />
    }
    <ng-content />
    <div class="columns">
      <div>
        <h2>{{ item().title }}</h2>
        <qz-markup [markup]="item().description" />
      </div>
      @if (isSheet()) {
        <button matButton="filled" type="button" [class.wide-only]="!downloadsOnPhones()" (click)="downloadPDF()">
          Download
        </button>
      }
    </div>
  `,
  styleUrl: '../frame/item.scss',
  styles: `
    @media (max-width: 599px) {
      .columns {
        flex-direction: column;
        align-items: stretch;
        gap: 8px;
      }
    }
  `,
})
export class MediaContent {
  readonly item = input.required<TrainoraMediaItem>();
  /**
   * Passed on to the video player, which names the sport in its report.
   */
  readonly activity = input.required<string>();
  /**
   * By default the Download button carries the class wide-only; true takes the class away.
   */
  readonly downloadsOnPhones = input(false);

  private readonly opener = inject(WindowOpener);
  protected readonly isSheet = computed(() => isDocument(this.item()));

  /**
   * Offered for sheets only. The address is read at the press, so it belongs to the item shown at
   * that moment.
   */
  protected downloadPDF(): void {
    this.opener.open(this.item().publish_uri ?? '');
  }
}
