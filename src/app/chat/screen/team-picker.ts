/*
 * Shows the open channel's name on a button that opens a menu of channels, next to a mute button
 * for the open one. All of it is read from ChatStore. Choosing a channel only calls the store's
 * open, and the name, the marked menu item and the mute button follow from store.channel(). While
 * that is empty, there is no mute button.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import caret from 'icons/keyboard_arrow_down.svg';
import { Icon } from '../../core/icons/icon';
import { shortened } from '../../core/text/shortened';
import { ChatStore } from './chat-store';
import { MuteButton } from './mute-button';
import { UnreadBadge } from './unread-badge';

/** Replaces the list of channels on narrow screens. */
@Component({
  selector: 'qz-team-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatMenu, MatMenuItem, MatMenuTrigger, MuteButton, UnreadBadge],
  template: `
    <button type="button" class="picker plain-button" [matMenuTriggerFor]="teams">
      <span class="name">{{ shortened(store.channel()?.name(), 40) }}</span>
      <mat-icon [svg]="icons.caret" />
      <qz-unread-badge [count]="unreadElsewhere()" />
    </button>
    <mat-menu #teams="matMenu" aria-label="Teams">
      @for (channel of store.channels(); track channel.key) {
        <button
          mat-menu-item
          type="button"
          [attr.aria-current]="channel === store.channel()"
          (click)="store.open(channel)"
        >
          {{ shortened(channel.name(), 40) }}
          <qz-unread-badge [count]="channel.unread()" />
        </button>
      }
    </mat-menu>
    @if (store.channel(); as channel) {
      <qz-mute-button [channel]="channel" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 4px 8px;
    }

    .picker {
      display: flex;
      align-items: center;
      gap: 4px;
      min-width: 0;
      min-height: 44px;
      padding: 0 8px;
      border-radius: 12px;
      font: var(--mat-sys-title-medium);
      font-weight: 600;
    }

    .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    mat-icon {
      flex: none;
    }

    [aria-current='true'] {
      background: var(--mat-sys-secondary-container);
    }
  `,
})
export class TeamPicker {
  /**
   * The menu marks the open channel by comparing objects, not keys, so channel() has to be one of
   * the very objects in channels().
   */
  protected readonly store = inject(ChatStore);
  protected readonly icons = { caret };
  /**
   * A template reaches only the members of its class, so the imported function needs a field.
   */
  protected readonly shortened = shortened;
  /**
   * The sum runs over every channel, the open one included: 2, 0 and 3 unread give 5. New messages
   * don't raise it for a channel that is open, because JoinedChannel adds to unread only while its
   * host says that it isn't.
   */
  protected readonly unreadElsewhere = computed(() =>
    this.store.channels().reduce((sum, { unread }) => sum + unread(), 0),
  );
}
