/*
 * Draws a media item as the content of a list row: its picture, its title and the beginning of its
 * description.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ItemPicture } from '../frame/item-picture';
import { TrainoraMediaItem } from '../library-item';
import { beginningOf } from './beginning';

@Component({
  selector: 'qz-trainora-media-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemPicture],
  template: `
    <qz-item-picture [item]="item()" />
    <span>
      <strong>{{ item().title }}</strong>
      <span class="hint">{{ beginning() }}</span>
    </span>
  `,
  styleUrl: './entry.scss',
  styles: `
    :host {
      align-items: center;
    }

    qz-item-picture {
      width: 72px;
      height: 72px;
    }
  `,
})
export class TrainoraMediaListItem {
  readonly item = input.required<TrainoraMediaItem>();

  /**
   * Passes 80 as the length for the description, and the dots are added after it. Being computed,
   * the text is worked out again only when the item changes.
   */
  protected readonly beginning = computed(() => beginningOf(this.item(), 80));
}
