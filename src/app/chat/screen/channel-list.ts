/*
 * Lists the store's channels, each with its unread count and a mute button, and opens the one that
 * is clicked. Which row is open comes from the store, by comparing the channel objects themselves.
 * When the number of rows changes, the list scrolls to the open one if it lies below the first
 * screenful.
 */
import { ChangeDetectionStrategy, Component, ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { ChatStore } from './chat-store';
import { MuteButton } from './mute-button';
import { UnreadBadge } from './unread-badge';

@Component({
  selector: 'qz-channel-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MuteButton, UnreadBadge],
  host: { class: 'teams-list', role: 'list', 'aria-label': 'Teams' },
  template: `
    @for (channel of store.channels(); track channel.key) {
      @let isOpen = channel === store.channel();
      <div role="listitem" [class.open]="isOpen">
        <button type="button" class="plain-button" [attr.aria-current]="isOpen" (click)="store.open(channel)">
          <span class="name">{{ channel.name() }}</span>
          <qz-unread-badge [count]="channel.unread()" />
        </button>
        <qz-mute-button [channel]="channel" />
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      max-height: 300px;
      padding-inline: 8px;
      overflow-y: auto;
    }

    [role='listitem'] {
      display: flex;
      align-items: center;
      border-radius: 12px;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      &.open {
        background: var(--mat-sys-secondary-container);
        color: var(--mat-sys-on-secondary-container);
        font-weight: 600;
      }
    }

    button {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 8px;
      min-width: 0;
      min-height: 44px;
      padding: 8px 0 8px 8px;
      border-radius: 12px;
      outline-offset: -2px;
    }

    .name {
      flex: 1;
      overflow-wrap: anywhere;
    }
  `,
})
export class ChannelList {
  protected readonly store = inject(ChatStore);
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Reduced to a number, so that a new list of the same length doesn't move the scroll position
    // under the person's hand.
    const rows = computed(() => this.store.channels().length);
    // Runs after rendering, because the row has to be in the page before it can be found and
    // measured.
    afterRenderEffect(() => rows() && this.showOpenChannel());
  }

  private showOpenChannel(): void {
    const row = this.list.querySelector<HTMLElement>('.open');
    // The offset counts from the top of the list, which is why the host is positioned. In a list
    // 300 pixels high, a row at 440 with a height of 44 ends at 484, so the list scrolls to 440; a
    // row that ends at 300 or above leaves it alone.
    if (row && row.offsetTop + row.offsetHeight > this.list.clientHeight) this.list.scrollTop = row.offsetTop;
  }
}
