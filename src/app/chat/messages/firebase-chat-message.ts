/*
 * Splits a message into pictures and text and draws the pictures first, each inside a link to
 * itself, then the text. The same address may stand in a message twice, so the pictures are
 * tracked by their index.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { LinkedText } from '../../core/links/linked-text';
import { OutsideLinks } from '../../core/links/outside-links';
import { messageParts } from './message-parts';

/** A message's text with its pictures and links. */
@Component({
  selector: '[qzFirebaseChatMessage]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LinkedText, OutsideLinks],
  template: `
    @for (address of parts().pictures; track $index) {
      <div class="chat-image-wrapper" qzOutsideLinks>
        <a [href]="address" target="_blank" rel="noopener noreferrer">
          <img [src]="address" alt="" referrerpolicy="no-referrer" (load)="pictureLoaded.emit()" />
          {{ address }}
        </a>
      </div>
    }
    <p><qz-linked-text [text]="parts().text" /></p>
  `,
  styles: `
    .chat-image-wrapper {
      margin-block: 4px;
      font: var(--mat-sys-body-small);
    }

    img {
      display: block;
      max-width: min(100%, 360px);
      max-height: 240px;
      margin-bottom: 4px;
      border-radius: 12px;
    }

    p {
      margin: 0;
    }
  `,
})
export class FirebaseChatMessage {
  readonly content = input.required<string | undefined>();
  /**
   * Emitted once for each picture that loads. The row grows at that moment, so a scrolling parent
   * may have to adjust its position.
   */
  readonly pictureLoaded = output();

  protected readonly parts = computed(() => messageParts(String(this.content() ?? '')));
}
