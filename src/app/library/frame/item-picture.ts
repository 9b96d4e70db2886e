import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { LibraryItem } from '../library-item';

/** An item's picture. It stays empty if there is none, or if it can't be loaded. */
@Component({
  selector: 'qz-item-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shown(); as picture) {
      <img loading="lazy" [src]="picture" [alt]="item().title ?? ''" (error)="shown.set(undefined)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      font-size: 0;
      object-fit: inherit;
      -webkit-user-drag: none;
    }
  `,
})
export class ItemPicture {
  readonly item = input.required<LibraryItem>();

  protected readonly shown = linkedSignal(() => this.item().thumbs?.s_4x3);
}
