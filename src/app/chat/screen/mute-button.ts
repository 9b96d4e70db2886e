/*
 * Lets people silence one channel. The button keeps no state of its own: the pressed state and the
 * icon both follow the channel's isSilenced, and a click only asks ChatStore to toggle it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import muted from 'icons/volume_off.svg';
import speaker from 'icons/volume_up.svg';
import { Icon } from '../../core/icons/icon';
import { ChatStore } from './chat-store';
import { JoinedChannel } from './joined-channel';

/**
 * The label says "Mute" in both states, because aria-pressed already tells which of them holds.
 */
@Component({
  selector: 'qz-mute-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon],
  template: `
    <button
      type="button"
      class="plain-icon"
      [attr.aria-label]="'Mute ' + channel().name()"
      [attr.aria-pressed]="channel().isSilenced()"
      (click)="store.toggleSilence(channel())"
    >
      <mat-icon [svg]="channel().isSilenced() ? icons.muted : icons.speaker" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }
  `,
})
export class MuteButton {
  readonly channel = input.required<JoinedChannel>();

  protected readonly store = inject(ChatStore);
  protected readonly icons = { muted, speaker };
}
