import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TrainoraMediaItem } from '../library-item';
import { beginningOf } from './beginning';

@Component({
  selector: 'qz-trainora-media-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <img loading="lazy" width="72" height="72" [attr.src]="item().thumbs?.s_4x3" [alt]="item().title ?? ''" />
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
  `,
})
export class TrainoraMediaListItem {
  readonly item = input.required<TrainoraMediaItem>();

  protected readonly beginning = computed(() => beginningOf(this.item(), 80));
}
